/*
 * Takes a zip code in a local form, checks it, and requests the utilities that serve it. The zip
 * code enters the shared state only together with a list of utilities that isn't empty, after
 * which the funnel moves to the next step. An incorrect code shows an error under the input and
 * sends no request, and a look-up without a usable answer opens a modal.
 */
import { useState } from 'react';
import { Platform, ScrollView, StyleSheet, TextInput } from 'react-native';
import { STEP_MARGIN } from '@/legacy/components/funnel/measures';
import { Text } from '@/legacy/components/Text';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { ENV, Environment } from '@/platform/environment';
import { useAppSelector } from '@/store/hooks';
import { mostUpstreamPanelIdSelector, zipcodeSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { MAX_FONT_SIZE_MULTIPLIER } from '@/ui-kit/textScaling';
import { useCoSFunnelContext, useCurrentStep } from './context';
import { getUtilitiesByZipcode, type Utilities } from './lookUps';
import { showZipcodeNotSupportedModal } from './modals';
import { FunnelStepsTitle, navigateToNextCoSFunnelScreen, StepScreens } from './steps';
import { useLookUp } from './useLookUp';
import { checkZipcodeIsCorrect, getInitialData, ZIPCODE_LENGTH } from './zipcode';

/**
 * An unknown environment counts as development too, so the note below shows there as well as in
 * integration.
 */
const isDevelopment = ENV === Environment.UNKNOWN || ENV === Environment.INTEGRATION;
const DEVELOPMENT_NOTE =
  '(Development hack: The Zip code 00000 will show the UI when zip code no available)';

/** Asks for the home's zip code, and looks up the utilities that serve it. */
export function ZipcodeStep() {
  const { currentZipcode, hardwareId, fromSettings, setCoSFunnelData } = useCoSFunnelContext();
  const homeZipcode = useAppSelector(zipcodeSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  // The initializer runs on the first render alone, so a later change of the home's zip code in
  // the store doesn't overwrite what is being typed.
  const [form, setForm] = useState(() => getInitialData(homeZipcode, currentZipcode));
  const { isLoading, waitFor } = useLookUp('isZipcodeLoading');
  useCurrentStep(StepScreens.ZIPCODE_STEP);

  const { zipcode, zipcodeError, autofocusTextInput } = form;
  // Worked out from the text on each render, so the button and the return key follow every edit.
  const isCorrect = checkZipcodeIsCorrect(zipcode);

  // Called by the button and by the keyboard's submit. The button is disabled for an incorrect
  // code but the keyboard isn't, so the check has to be made here as well.
  const submit = () => {
    const error = isCorrect ? '' : i18n.t('errors.invalidZipcode');
    // The input is unmounted while the look-up runs and mounted again if the homeowner stays on
    // this step. With `autofocusTextInput` lowered, that second mount doesn't open the keyboard by
    // itself. An error set here lasts until the text is next edited.
    setForm({ zipcode, zipcodeError: error, autofocusTextInput: false });
    if (!isCorrect) return;
    const answer = waitFor<Utilities>({
      isUsable: (utilities) => utilities?.length > 0,
      onFound(zipcodeUtilities) {
        // Stores the zip code that was submitted along with its own utilities, so the next step
        // can't show a list that belongs to another code. A code that failed never replaces the
        // one stored before.
        setCoSFunnelData({ currentZipcode: zipcode, zipcodeUtilities });
        navigateToNextCoSFunnelScreen(StepScreens.ZIPCODE_STEP);
      },
      onUnavailable: () => showZipcodeNotSupportedModal({ hardwareId, fromSettings }),
    });
    getUtilitiesByZipcode(zipcode, panelId, answer);
  };

  // Replaces the input, but the text survives because `form` belongs to this component and not to
  // the input.
  if (isLoading) return <LoadingIndicator testID="zip-code-step-loading-indicator" />;
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.step}>
      <TextInput
        aria-label={FunnelStepsTitle.ZIPCODE_STEP}
        value={zipcode}
        onChangeText={(text) => setForm({ ...form, zipcode: text, zipcodeError: '' })}
        onSubmitEditing={submit}
        submitBehavior="submit"
        maxLength={ZIPCODE_LENGTH}
        keyboardType={Platform.OS === 'android' ? 'phone-pad' : 'number-pad'}
        returnKeyType={isCorrect ? 'done' : undefined}
        autoComplete="postal-code"
        autoFocus={autofocusTextInput}
        maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
        style={styles.input}
        testID="zipcode-input"
      />
      {!!zipcodeError && <Text role="alert" style={styles.error}>{` ${zipcodeError}`}</Text>}
      {isDevelopment && <Text style={styles.note}>{DEVELOPMENT_NOTE}</Text>}
      <TextOnlyButton
        text={i18n.t('common.buttons.next')}
        textStyle={[styles.next, !isCorrect && styles.dimmed]}
        disabled={!isCorrect}
        onPress={submit}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  step: { alignItems: 'center', gap: 16, paddingTop: 72, paddingHorizontal: STEP_MARGIN },
  input: {
    width: 240,
    paddingVertical: 8,
    fontFamily: FontsTavelin.regular,
    fontSize: 40,
    letterSpacing: 8,
    textAlign: 'center',
    color: PaletteTavelin.white100,
    borderBottomWidth: 1,
    borderColor: PaletteTavelin.gray600,
    outlineWidth: 0,
  },
  error: {
    ...TextStyles.paragraph,
    width: 240,
    padding: 8,
    borderRadius: 8,
    overflow: 'hidden',
    textAlign: 'center',
    color: PaletteTavelin.white100,
    backgroundColor: PaletteTavelin.red200,
  },
  note: { ...TextStyles.paragraphSmall, textAlign: 'center', color: PaletteTavelin.gray1000 },
  next: { ...TextStyles.titleSmall, color: PaletteTavelin.blue275 },
  dimmed: { opacity: 0.5 },
});
