/*
 * Frames the steps of the funnel with a header and keeps the state that both need. The answers
 * live in `useFunnel` and reach the steps through context, while the stack reports its current
 * step through `onStep`. That step gives the header its title and decides where going back leads.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardAvoidingView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FunnelHeader } from '@/legacy/components/funnel/FunnelHeader';
import { PaletteTavelin } from '@/legacy/components/theme';
import { NavigationService } from '@/shell/services/navigation';
import { setShowWexoDriveWelcome } from '@/store/app';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { showWexoDriveWelcomeSelector } from '@/store/selectors';
import { StepStack } from './funnel/StepStack';
import { StepStackContext } from './funnel/StepStackContext';
import { getPreviousStep, PersonalizationSteps, stepTitles } from './funnel/steps';
import { useFunnel } from './funnel/useFunnel';

/** Asks which vehicle charges at a charger: make, model, year and, if there are several, version. */
export function PersonalizationFunnel() {
  const { bottom } = useSafeAreaInsets();
  const funnel = useFunnel();
  // Follows the stack and does not steer it: setting this alone would change the header, not the
  // step on show.
  const [step, setStep] = useState<PersonalizationSteps>(PersonalizationSteps.CAR_MAKE_SELECTION);
  useEndWelcome();

  const goBack = () => {
    // The way back depends on the answers so far as well as on the step. Where no step comes
    // before, going back leaves the funnel.
    const previous = getPreviousStep(step, funnel.personalization);
    if (previous) NavigationService.navigate(previous);
    else NavigationService.goBack();
  };

  return (
    <View style={[styles.screen, { paddingBottom: bottom }]}>
      <FunnelHeader title={stepTitles[step]} step={step} onBack={goBack} />
      <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.steps}>
        <StepStackContext value={funnel}>
          <StepStack onStep={setStep} />
        </StepStackContext>
      </KeyboardAvoidingView>
    </View>
  );
}

/** Ends the welcome to a new charger, which the user has seen before this screen. */
function useEndWelcome() {
  const dispatch = useAppDispatch();
  const isDue = useAppSelector(showWexoDriveWelcomeSelector);
  useEffect(() => {
    // Dispatched only while the welcome is due. The change makes `isDue` false, and the effect
    // then runs once more without doing anything.
    if (isDue) dispatch(setShowWexoDriveWelcome(false));
  }, [dispatch, isDue]);
}

/**
 * The steps take whatever height the header leaves.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black500 },
  steps: { flex: 1 },
});
