import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { CustomIcon } from '@/legacy/components/CustomIcon';
import { STEP_MARGIN } from '@/legacy/components/funnel/measures';
import { Text } from '@/legacy/components/Text';
import { TextStyles } from '@/legacy/components/theme';
import { useCoSFunnelContext, useReturnToStep } from './context';
import {
  chargeOnScheduleFunnelStepColors as colors,
  FunnelStepNumberArray,
  FunnelStepsTitle,
  getFunnelStepColor,
  type StepScreens,
  StepScreensOrder,
} from './steps';

/** The four steps in a row. Those already taken lead back. */
export function StepIndicator() {
  const currentIndex = StepScreensOrder.indexOf(useCoSFunnelContext().currentStep);
  return (
    <View role="tablist" style={styles.steps}>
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
  number: number;
  stepText: string;
  stepScreen: StepScreens;
  color?: string;
  numberSize?: number;
}

function ChargeOnScheduleFunnelStep({
  number,
  stepText,
  stepScreen,
  color = colors.futureStep,
  numberSize = 20,
}: StepProps) {
  const returnTo = useReturnToStep();
  return (
    <TouchableOpacity
      role="tab"
      aria-selected={color === colors.currentStep}
      disabled={color !== colors.pastStep}
      onPress={() => returnTo(stepScreen)}
      style={styles.step}
    >
      <CustomIcon iconKey={FunnelStepNumberArray[number]} size={numberSize} color={color} />
      <Text numberOfLines={1} style={[styles.title, { color }]}>
        {stepText}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  steps: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: STEP_MARGIN },
  step: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  title: { ...TextStyles.label, flexShrink: 1 },
});
