/*
 * Takes the year of the vehicle and decides whether the funnel ends here. A complete text goes to
 * useSubmitYear, which looks up the versions of the model and then either opens the version step
 * or saves the vehicle. The spinner follows a flag in the store, which this step raises but which
 * the version step or save lowers when all goes well.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { STEP_MARGIN } from '@/legacy/components/funnel/measures';
import { PaletteTavelin } from '@/legacy/components/theme';
import { setLoading } from '@/store/app';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { loadingSelector } from '@/store/selectors';
import { type VehicleOption, VehiclePersonalizationFields } from '../funnel/options';
import { useStepStackContext } from '../funnel/StepStackContext';
import { PersonalizationSteps, stepTitles } from '../funnel/steps';
import { StepInput } from './StepInput';
import { StepLoading } from './StepLoading';

/**
 * The field starts with these digits, so two more complete a year. They can be deleted like any
 * others.
 */
const CENTURY = '20';
const DIGITS = 4;

export function CarYearSelection() {
  // Kept here and not in the input, which is unmounted while the spinner shows, so the typed year
  // is still there after a failure.
  const [text, setText] = useState(CENTURY);
  const isBusy = useAppSelector(loadingSelector('updatingDriveYearPersonalization'));
  const submitYear = useSubmitYear();
  const isComplete = text.length === DIGITS;
  const color = isComplete ? PaletteTavelin.white100 : PaletteTavelin.gray1800;

  const submit = () => {
    // Shorter text is ignored. "2019" gives 2019, while four characters with another sign among
    // them, as in "20*1", give null, and the funnel goes on without a year.
    if (isComplete) submitYear(/^\d+$/.test(text) ? Number(text) : null);
  };

  return (
    <View style={styles.step}>
      {isBusy ? (
        <StepLoading testID="car-year-selection-loading-indicator" />
      ) : (
        <>
          <StepInput
            aria-label={stepTitles.CAR_YEAR_SELECTION}
            value={text}
            onChangeText={setText}
            onSubmitEditing={submit}
            placeholder={CENTURY}
            placeholderTextColor={PaletteTavelin.gray1800}
            maxLength={DIGITS}
            keyboardType={Platform.OS === 'android' ? 'phone-pad' : 'number-pad'}
            returnKeyType={isComplete ? 'done' : undefined}
            selectionColor={color}
            style={[styles.field, { color }]}
            testID="vehicle-year-input"
          />
          <View style={[styles.line, { backgroundColor: color }]} />
        </>
      )}
    </View>
  );
}

/** The year ends the funnel, unless the model comes in several versions. */
function useSubmitYear() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { personalization, options, goOn, save } = useStepStackContext();
  const { make, model, isCustomMake, isCustomModel } = personalization;
  const setBusy = (updatingDriveYearPersonalization: boolean) =>
    void dispatch(setLoading({ updatingDriveYearPersonalization }));

  return (year: number | null) => {
    const decide = (versions: VehicleOption[]) => {
      // A user who has gone back meanwhile wants to choose another vehicle.
      if (!navigation.isFocused()) return setBusy(false);
      // Two or more versions need a choice, and the flag then stays raised until the version step
      // lowers it. A single version is taken without asking, and an empty list gives null.
      if (versions.length > 1) return goOn(PersonalizationSteps.CAR_YEAR_SELECTION, { year });
      const version = versions[0]?.field ?? null;
      save(
        { year, version },
        {
          flag: 'updatingDriveYearPersonalization',
          namesCircuit: true,
          isInFront: navigation.isFocused,
        },
      );
    };
    setBusy(true);
    // A typed vehicle has no list of versions to ask for, so it goes straight to the save with
    // version null.
    if (isCustomMake || isCustomModel) return decide([]);
    options
      .load(VehiclePersonalizationFields.VERSION, { make, model }, { alerts: 'always' })
      .then(decide, (error) => {
        // A failed list is not cached, so submitting the year again sends a new request.
        console.warn("The vehicle's version options failed", error);
        setBusy(false);
      });
  };
}

const styles = StyleSheet.create({
  step: { flex: 1, alignItems: 'center', justifyContent: 'center', marginHorizontal: STEP_MARGIN },
  field: { fontSize: 60, fontVariant: ['tabular-nums'] },
  line: { width: '60%', height: 2 },
});
