/*
 * Edits a plan with an off-peak and an on-peak price, together with the days and hours of the
 * peak. One form object holds all the answers. Each control sends only the fields it changes to a
 * single function, which merges them, keeps the result and tells the parent whether it may be
 * saved. The prop gives the form its first values and later serves as the measure of whether
 * anything has changed.
 */
import isEqual from 'fast-deep-equal';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PaletteTavelin } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';
import { Selectable, Text } from '@/ui-kit';
import { HoursDropDown, HoursDropDownVariant } from './HoursDropDown';
import { formatPeakPeriodTime, isFromAndToTimeRangeValid, isToHour } from './hours';
import { PriceField } from './PriceField';
import { type TOUFormErrorType, validateOffPeakRate, validateOnPeakRate } from './prices';
import { Step } from './Step';
import { timeOfUseTexts as texts } from './texts';
import { DaySelectedType, isTimeOfUseRateInputsValid, type TimeOfUsePeriod } from './timeOfUse';

/**
 * Step 1, the choice of the plan type, belongs to the screen around this form.
 */
const TOU_SECOND_STEP = 2;
const TOU_THIRD_STEP = 3;
/** Where the wheels stand while no hour is chosen: 4 pm to 9 pm. */
const FROM_HOUR_DEFAULT_SELECTED = 16;
/**
 * An end hour is the last hour that still counts, so 20 stands for a peak that runs until 9 pm.
 */
const TO_HOUR_DEFAULT_SELECTED = 20;
const COMMON_MARGIN = 10;

const outOfRange = i18n.t('errors.invalidFlatDollarUnitRate');
/**
 * The Record type demands an entry for each kind of error. NO_ERROR has no text, and PriceField
 * then shows a marked price as accepted. The check takes both prices, so a change of the off-peak
 * price can raise or clear the problem under the on-peak field.
 */
const onPeakProblems: Record<TOUFormErrorType, string | undefined> = {
  OUT_OF_RANGE_ERROR: outOfRange,
  OFF_PEAK_GREATER_THAN_ON_PEAK_ERROR: i18n.t('errors.onPeakGreaterThanOffPeakError'),
  NO_ERROR: undefined,
};

interface TimeOfUseRateProps {
  /** What the form starts from. */
  timeOfUsePeriod: TimeOfUsePeriod;
  /** While hidden, the form keeps what was entered. */
  isVisible: boolean;
  /**
   * Called on every change, so that the shown form is the one to be saved. An unchanged form isn't
   * saved: it has only two prices, and the stored plan may have more.
   */
  timeOfUseSaveRateCallback: (isSaveDisabled: boolean, form: TimeOfUsePeriod) => void;
}

export function TimeOfUseRate({
  timeOfUsePeriod,
  isVisible,
  timeOfUseSaveRateCallback,
}: TimeOfUseRateProps) {
  // Later values of the prop don't replace what was entered.
  const [form, setForm] = useState(timeOfUsePeriod);
  // Has to stay below the hook, which must run on each render whether the form is visible or not.
  if (!isVisible) return null;

  // Merges into the form of the last render, so fields that change together belong in one call.
  const change = (changes: Partial<TimeOfUsePeriod>) => {
    const changed = { ...form, ...changes };
    // Compared by content, because the parent parses the plan anew on each render and passes a new
    // object. Typing another price and then the old one again makes the two equal, and saving is
    // disabled once more.
    const isAsBefore = isEqual(changed, timeOfUsePeriod);
    setForm(changed);
    // Passes on the merged object and not the state, which still holds the old form until the next
    // render.
    timeOfUseSaveRateCallback(isAsBefore || !isTimeOfUseRateInputsValid(changed), changed);
  };

  return (
    <>
      <Step
        number={TOU_SECOND_STEP}
        title={texts('offPeakRateTitle')}
        description={texts('offPeakRateSubTitle')}
      >
        <PriceField
          placeholder={texts('offPeakRatePlaceHolder')}
          price={form.offPeakRate}
          onChange={(offPeakRate) => change({ offPeakRate })}
          isMarked={!!form.offPeakRate}
          problem={validateOffPeakRate(form.offPeakRate) ? undefined : outOfRange}
          testID="off-peak-rate-input"
        />
      </Step>
      <Step number={TOU_THIRD_STEP} title={texts('onPeakRateTitle')}>
        <PriceField
          placeholder={texts('onPeakRatePlaceHolder')}
          price={form.onPeakRate}
          onChange={(onPeakRate) => change({ onPeakRate })}
          isMarked={!!form.onPeakRate}
          problem={onPeakProblems[validateOnPeakRate(form.offPeakRate, form.onPeakRate)]}
          testID="on-peak-rate-input"
        />
        <OnPeakDays form={form} onChange={change} />
        <OnPeakHours form={form} onChange={change} />
      </Step>
    </>
  );
}

type QuestionProps = {
  form: TimeOfUsePeriod;
  onChange: (changes: Partial<TimeOfUsePeriod>) => void;
};

/**
 * Each name is both the key of the text and the start of the test ID.
 */
const dayChoices = [
  { name: 'weekdays', days: DaySelectedType.WEEKDAY },
  { name: 'everyday', days: DaySelectedType.EVERY_DAY },
] as const;

/**
 * Both choices read the one daysSelection, so turning one on turns the other off. With weekdays
 * chosen, pressing "everyday" stores EVERY_DAY; pressing that again stores NOT_SELECTED.
 */
const OnPeakDays = ({ form, onChange }: QuestionProps) => (
  <>
    <Text variant="secondaryContentText" color="neutral.600">
      {texts('whichDaysOnPeakCharges')}
    </Text>
    <View
      role="group"
      aria-label={texts('whichDaysOnPeakCharges')}
      style={[styles.pair, styles.days]}
    >
      {dayChoices.map(({ name, days }) => (
        <View key={name} style={styles.half}>
          <Selectable
            flavor="mint"
            text={texts(name)}
            selected={form.daysSelection === days}
            onSelected={(isOn) =>
              onChange({ daysSelection: isOn ? days : DaySelectedType.NOT_SELECTED })
            }
            testID={`${name}-selectable`}
          />
        </View>
      ))}
    </View>
  </>
);

/**
 * The range is judged only when both hours are there, so a half-filled question shows no error.
 * When it fails, both fields get the warning, as either hour may be the one to change.
 */
function OnPeakHours({ form: { fromHour, toHour }, onChange }: QuestionProps) {
  // Compared with undefined because hour 0, midnight, is a real choice that a truthiness test
  // would drop. The defaults of the wheels use ?? for the same reason: a stored 0 opens the wheel
  // at 0, not at 16.
  const areChosen = fromHour !== undefined && toHour !== undefined;
  const isError = areChosen && !isFromAndToTimeRangeValid(fromHour, toHour);
  return (
    <>
      <Text variant="secondaryContentText" color="neutral.600">
        {texts('onPeakHours')}
      </Text>
      <View role="group" aria-label={texts('onPeakHours')} style={styles.pair}>
        <HoursDropDown
          variant={HoursDropDownVariant.START_TIME}
          title={texts('SelectTime', { variant: 'start' })}
          placeholder={texts('startTime')}
          selected={formatPeakPeriodTime(fromHour)}
          defaultTimeIndex={fromHour ?? FROM_HOUR_DEFAULT_SELECTED}
          isError={isError}
          onValueChange={(hour) => onChange({ fromHour: hour })}
        />
        <HoursDropDown
          variant={HoursDropDownVariant.END_TIME}
          title={texts('SelectTime', { variant: 'end' })}
          placeholder={texts('endTime')}
          selected={formatPeakPeriodTime(toHour, isToHour)}
          defaultTimeIndex={toHour ?? TO_HOUR_DEFAULT_SELECTED}
          isError={isError}
          onValueChange={(hour) => onChange({ toHour: hour })}
        />
      </View>
      {isError && (
        <Text
          role="alert"
          variant="secondaryContentText"
          style={styles.problem}
          testID="time-error-text-view"
        >
          {texts('invalidTimeError')}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', columnGap: COMMON_MARGIN },
  half: { flex: 1 },
  days: { marginBottom: 12 },
  problem: { color: PaletteTavelin.red100 },
});
