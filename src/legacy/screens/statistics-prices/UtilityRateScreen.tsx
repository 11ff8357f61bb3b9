/*
 * Lets the homeowner choose between a flat rate and a rate by time of use, fill in the matching
 * form and save it. The stored plan sets the first choice and the starting values of both forms.
 * Both stay mounted and only one is visible, so switching the type loses no entries. Each form
 * reports its changes to the screen, which turns them into a plan ready to send, or into
 * undefined, and the save bar gets the plan of the chosen type.
 */
import { useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isSmallerScreen } from '@/core/screenSize';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import { openDollarsInAppFAQs } from '@/legacy/navigation/openDollarsInAppFAQs';
import type { BuildingUtilityRatePlanInput } from '@/shell/graphql/generated/graphql';
import type { BuildingUtilityRatePlan } from '@/store/building';
import { useAppSelector } from '@/store/hooks';
import { UtilityRatePlanType } from '@/store/schemaEnums';
import { Button, Selectable, Text } from '@/ui-kit';
import { KeyboardAwareScrollableScreen } from '@/ui-kit/containers';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { FlatRate } from './FlatRate';
import { Step } from './Step';
import { TimeOfUseRate } from './TimeOfUseRate';
import { translate } from './texts';
import { parseTimeOfUseRatePlan, type TimeOfUsePeriod, timePeriods } from './timeOfUse';
import { useSaveUtilityRate } from './useSaveUtilityRate';

/**
 * Added below the fields on Android only; other platforms get 0.
 */
const KEYBOARD_AWARE_SCROLL_VIEW_EXTRA_HEIGHT = 250;
const { FLAT_RATE, TIME_OF_USE } = UtilityRatePlanType;

/**
 * A flat rate above 0 wins even if there is a time-of-use plan too. A rate of 0 counts as none:
 * with a time-of-use plan beside it the result is TIME_OF_USE, without one it is undefined and
 * neither form is shown.
 */
function typeOf(plan?: BuildingUtilityRatePlan | null) {
  if ((plan?.flatRatePlan?.flatRate ?? 0) > 0) return FLAT_RATE;
  return plan?.timeOfUsePlan ? TIME_OF_USE : undefined;
}

/** Asks for the price of electricity, on which the costs of the statistics rest. */
export function UtilityRateScreen() {
  // Read once: a plan that loads later must not change a form that the homeowner is filling in.
  const [stored] = useState(useAppSelector(({ building }) => building.buildingUtilityRatePlan));
  // Undefined while no type is chosen; the save bar then gets no plan, whatever the forms have
  // reported.
  const [type, setType] = useState(typeOf(stored));
  // Each form has a plan to save only while it is valid.
  const [flatPlan, setFlatPlan] = useState<BuildingUtilityRatePlanInput>();
  // Starts without a plan, and a form reports only when something changes, so a form that is
  // merely looked at can't be saved.
  const [timeOfUsePlan, setTimeOfUsePlan] = useState<BuildingUtilityRatePlanInput>();

  // The form works with text, while the plan needs a number: "0.31" is stored as 0.31.
  const takeFlatRate = (isInvalid: boolean, price: string) =>
    setFlatPlan(
      isInvalid ? undefined : { flatRatePlan: { type: FLAT_RATE, flatRate: Number(price) } },
    );
  // The periods are built only from a form that passed its checks, so timePeriods isn't run on
  // half-filled answers.
  const takeTimeOfUse = (isInvalid: boolean, form: TimeOfUsePeriod) =>
    setTimeOfUsePlan(
      isInvalid ? undefined : { timeOfUsePlan: { type: TIME_OF_USE, periods: timePeriods(form) } },
    );

  return (
    <View style={styles.screen} testID="utility-rate-screen">
      {!isSmallerScreen && <Heading />}
      <KeyboardAwareScrollableScreen
        style={styles.screen}
        contentContainerStyle={styles.content}
        bottomOffset={MARGIN}
        extraKeyboardSpace={Platform.OS === 'android' ? KEYBOARD_AWARE_SCROLL_VIEW_EXTRA_HEIGHT : 0}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        {/* On a small screen the heading scrolls away, to leave room for the form. */}
        {isSmallerScreen && (
          <View style={styles.scrollingHeading}>
            <Heading />
          </View>
        )}
        <Introduction />
        <PlanType type={type} onChange={setType} />
        <FlatRate
          flatRate={stored?.flatRatePlan?.flatRate ?? 0}
          isVisible={type === FLAT_RATE}
          setSaveButtonState={takeFlatRate}
        />
        <TimeOfUseRate
          timeOfUsePeriod={parseTimeOfUseRatePlan(stored?.timeOfUsePlan)}
          isVisible={type === TIME_OF_USE}
          timeOfUseSaveRateCallback={takeTimeOfUse}
        />
      </KeyboardAwareScrollableScreen>
      <SaveBar plan={type && (type === FLAT_RATE ? flatPlan : timeOfUsePlan)} />
    </View>
  );
}

/**
 * Stands above the scroll view or inside it, depending on the screen size, so it brings its own
 * side padding. Its text grows with the font setting only up to a limit.
 */
const Heading = () => (
  <>
    <View style={styles.heading}>
      <Text maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={[styles.title, styles.beta]}>
        {translate('beta')}
      </Text>
      <Text
        role="heading"
        maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
        color="neutral.000"
        style={styles.title}
      >
        {translate('title')}
      </Text>
    </View>
    <SectionSeparator />
  </>
);

/**
 * The link is a Text within the Text, so it flows and wraps as part of the sentence.
 */
const Introduction = () => (
  <Text variant="secondaryContentText" color="neutral.350">
    {translate('savingSimulatorEstimate')}
    {translate('visit')}
    <Text
      role="link"
      onPress={openDollarsInAppFAQs}
      variant="secondaryContentHighlight"
      color="neutral.000"
      textDecorationLine="underline"
    >
      {translate('wexoFaqs')}
    </Text>
  </Text>
);

interface PlanTypeProps {
  type?: UtilityRatePlanType;
  /**
   * Called with undefined when the chosen type is turned off.
   */
  onChange: (type?: UtilityRatePlanType) => void;
}

/**
 * Both options read the one type, so at most one is selected. Pressing the selected one again
 * clears the type, which hides both forms and disables saving but keeps their entries.
 */
const PlanType = ({ type, onChange }: PlanTypeProps) => (
  <Step number={1} title={translate('planType')} description={translate('description')}>
    <Selectable
      flavor="mint"
      text={translate('flatRateSelectable')}
      selected={type === FLAT_RATE}
      onSelected={(isOn) => onChange(isOn ? FLAT_RATE : undefined)}
      testID="flat-rate-selectable"
    />
    <Selectable
      flavor="mint"
      text={translate('timeOfUnitRateSelectable')}
      selected={type === TIME_OF_USE}
      onSelected={(isOn) => onChange(isOn ? TIME_OF_USE : undefined)}
      testID="time-of-use-rate-selectable"
    />
  </Step>
);

/**
 * Lies outside the scroll view, so it stays in sight while the form scrolls. The button is
 * disabled without a plan, and the check in onPress also narrows the type for save.
 */
function SaveBar({ plan }: { plan?: BuildingUtilityRatePlanInput }) {
  // Added to the margin to keep the button clear of the system's bottom area: an inset of 34 gives
  // a padding of 54.
  const { bottom } = useSafeAreaInsets();
  const { save, isSaving } = useSaveUtilityRate();
  return (
    <View style={[styles.saveBar, { paddingBottom: MARGIN + bottom }]}>
      <Button
        variant="primary"
        label={translate('save')}
        disabled={!plan}
        loading={isSaving}
        onPress={() => plan && save(plan)}
        testID="utility-rate-save-button"
      />
    </View>
  );
}

/**
 * Must come before the styles, which read it as the module loads. The components above read it
 * only when they render, so for them the order doesn't matter.
 */
const MARGIN = 20;

/**
 * The negative margins of scrollingHeading cancel the padding of content, so that the heading and
 * its separator reach the edges of the screen there too.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  scrollingHeading: { marginTop: -MARGIN, marginHorizontal: -MARGIN },
  heading: { paddingHorizontal: MARGIN, paddingBottom: 16 },
  title: { fontFamily: FontsTavelin.semiBold, fontSize: 28, lineHeight: 34, letterSpacing: -0.4 },
  beta: { color: PaletteTavelin.mint400 },
  // The room at the end is for an error under the last field.
  content: { padding: MARGIN, paddingBottom: 48, rowGap: 24 },
  saveBar: { padding: MARGIN, backgroundColor: PaletteTavelin.black700 },
});
