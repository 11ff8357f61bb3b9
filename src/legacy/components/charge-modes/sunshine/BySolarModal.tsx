/*
 * Picks the content of the solar card by feature flag. In the form with two questions, both are
 * rendered side by side in a row wider than the card, and a shared value from the context shifts
 * that row. The answers go into the context's configuration and come back as props, while
 * `chargeConfigStep` tells which question can be reached.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useFeatureFlagContext } from '@/core/featureFlags';
import { ChargeBySunshineSteps } from '../chargeConfig';
import { useWexoDriveChargeConfigContext } from '../chargeConfigContext';
import { CONTENT_WIDTH, SECOND_SCREEN_MARGIN_LEFT } from '../measures';
import { ChargeBySolar } from './ChargeBySolar';
import { ChargeBySunshineStep } from './ChargeBySunshineStep';
import { getStepsContentProps } from './steps';

const { PRIORITIZATION_STEP, GRID_USAGE_STEP } = ChargeBySunshineSteps;

/** Charging from the sun: with an overnight top-up, or in its older form of two questions. */
export function BySolarModal() {
  const { DRIVE_ON_SUNSHINE_ENABLED } = useFeatureFlagContext();
  return (
    <View style={styles.card}>
      {DRIVE_ON_SUNSHINE_ENABLED ? <ChargeBySolar /> : <SunshineSteps />}
    </View>
  );
}

function SunshineSteps() {
  const {
    chargeConfiguration: { chargeMode, fallbackOnGrid },
    chargeConfigStep,
    chargeWithSunshineAnimation,
    chargeWithSunshineValue,
    updateChargeConfiguration,
  } = useWexoDriveChargeConfigContext();
  // Without a shared value the shift is 0, which leaves the first question in view.
  const slide = useAnimatedStyle(() => ({
    transform: [{ translateX: chargeWithSunshineValue?.get() ?? 0 }],
  }));
  const steps = getStepsContentProps({
    chargeMode,
    fallbackOnGrid,
    // Mode and step go in one update, so the second question becomes reachable together with the
    // answer that its title depends on.
    setPriorityStep: (mode) =>
      updateChargeConfiguration({ chargeMode: mode, chargeConfigStep: GRID_USAGE_STEP }),
    setGridUsageStep: (usesGrid) => updateChargeConfiguration({ fallbackOnGrid: usesGrid }),
    chargeWithSunshineAnimation,
  });

  return (
    <Animated.View style={[styles.steps, slide]}>
      {[PRIORITIZATION_STEP, GRID_USAGE_STEP].map((step) => (
        <ChargeBySunshineStep key={step} {...steps[step]} isInView={step === chargeConfigStep} />
      ))}
    </Animated.View>
  );
}

/**
 * The gap is part of the row's width, so each of the two steps gets exactly (2 * CONTENT_WIDTH +
 * gap - gap) / 2 = CONTENT_WIDTH.
 */
const styles = StyleSheet.create({
  card: { width: CONTENT_WIDTH },
  steps: {
    width: 2 * CONTENT_WIDTH + SECOND_SCREEN_MARGIN_LEFT,
    flexDirection: 'row',
    gap: SECOND_SCREEN_MARGIN_LEFT,
  },
});
