/*
 * Draws the funnel's steps as a row of tabs, coloured by their position relative to the current
 * step in the context. `getFunnelStepColor` turns the two positions into a colour, and each tab
 * reads its own state back from that colour. Pressing a past step goes through `useReturnToStep`,
 * which lowers the loading flags before it navigates.
 */
import { StyleSheet, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { CustomIcon } from '@/legacy/components/CustomIcon';
import { STEP_MARGIN } from '@/legacy/components/funnel/measures';
import { Text } from '@/legacy/components/Text';
import { TextStyles } from '@/legacy/components/theme';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { useCoSFunnelContext, useReturnToStep } from './context';
import {
  chargeOnScheduleFunnelStepColors as colors,
  FunnelStepNumberArray,
  FunnelStepsTitle,
  getFunnelStepColor,
  type StepScreens,
  StepScreensOrder,
} from './steps';

/** On a screen this narrow the four titles only just fit, so they can't grow with the font size. */
const useIsNarrow = () => useWindowDimensions().width < 380;

/** The four steps in a row. Those already taken lead back. */
export function StepIndicator() {
  // Follows `currentStep`, which each screen sets when it gains focus, so the row also changes
  // when the homeowner goes back.
  const currentIndex = StepScreensOrder.indexOf(useCoSFunnelContext().currentStep);
  return (
    <View role="tablist" style={[styles.steps, useIsNarrow() && styles.close]}>
      {StepScreensOrder.map((step, index) => (
        <ChargeOnScheduleFunnelStep
          key={step}
          number={index}
          stepText={FunnelStepsTitle[step]}
          stepScreen={step}
          color={getFunnelStepColor(currentIndex, index)}
          numberSize={16}
        />
      ))}
    </View>
  );
}

interface StepProps {
  /**
   * Counts from zero, as the index into `FunnelStepNumberArray`.
   */
  number: number;
  stepText: string;
  stepScreen: StepScreens;
  color?: string;
  numberSize?: number;
}

/**
 * The colour doubles as the state: `currentStep` marks the tab as selected, and any colour but
 * `pastStep` disables it. The colours must therefore stay distinct, or a future step could be
 * pressed. A tab given no colour counts as a future one.
 */
function ChargeOnScheduleFunnelStep({
  number,
  stepText,
  stepScreen,
  color = colors.futureStep,
  numberSize = 20,
}: StepProps) {
  const returnTo = useReturnToStep();
  // At a width of 375 the factor is 1, so the title keeps its base size whatever the system's font
  // setting; from 380 on it may grow up to `MAX_TIGHT_MULTIPLIER`.
  const maxFontSizeMultiplier = useIsNarrow() ? 1 : MAX_TIGHT_MULTIPLIER;
  return (
    <TouchableOpacity
      role="tab"
      aria-selected={color === colors.currentStep}
      disabled={color !== colors.pastStep}
      onPress={() => returnTo(stepScreen)}
      style={styles.step}
    >
      <CustomIcon iconKey={FunnelStepNumberArray[number]} size={numberSize} color={color} />
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={maxFontSizeMultiplier}
        style={[styles.title, { color }]}
      >
        {stepText}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  steps: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: STEP_MARGIN },
  close: { paddingHorizontal: 20 },
  step: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44 },
  title: { ...TextStyles.label, flexShrink: 1 },
});
