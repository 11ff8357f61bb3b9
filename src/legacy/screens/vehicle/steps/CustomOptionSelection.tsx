/*
 * Lets the owner type a make or a model and passes it to goOn under the matching field. One
 * component serves both routes, and the keyboard's return key and the button below share one
 * handler. After a typed make the funnel asks for a typed model as well, then for the year.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { STEP_MARGIN } from '@/legacy/components/funnel/measures';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';
import { useStepStackContext } from '../funnel/StepStackContext';
import { PersonalizationSteps, stepTitles } from '../funnel/steps';
import { StepInput } from './StepInput';

const LONGEST_NAME = 20;
const CHARACTER_WIDTH = 16;

export const CarCustomMakeSelection = () => (
  <CustomOptionSelection step={PersonalizationSteps.CAR_CUSTOM_MAKE_SELECTION} field="make" />
);

export const CarCustomModelSelection = () => (
  <CustomOptionSelection step={PersonalizationSteps.CAR_CUSTOM_MODEL_SELECTION} field="model" />
);

interface CustomOptionSelectionProps {
  step: PersonalizationSteps;
  field: 'make' | 'model';
}

/** Takes a make or a model that no list has. */
function CustomOptionSelection({ step, field }: CustomOptionSelectionProps) {
  const { goOn } = useStepStackContext();
  const [text, setText] = useState('');
  const { width } = useWindowDimensions();
  // At least half the window, then 16 for each character: in a window 390 wide the line is 195 up
  // to 12 characters and 208 at 13. The style's maxWidth stops it at the width of its parent.
  const lineWidth = Math.max(width / 2, text.length * CHARACTER_WIDTH);
  const growing = useAnimatedStyle(() => ({ width: withTiming(lineWidth, { duration: 200 }) }));

  const next = () => {
    // Empty text does nothing. isCustomModel also holds for a typed make, since its model must be
    // typed next; isCustomMake was already set when "Other" was chosen in the list of makes.
    if (text) goOn(step, { [field]: text, isCustomModel: true });
  };

  return (
    <View style={styles.step}>
      <View style={styles.entry}>
        <StepInput
          aria-label={stepTitles[step]}
          value={text}
          onChangeText={setText}
          onSubmitEditing={next}
          maxLength={LONGEST_NAME}
          returnKeyType="next"
          selectionColor={PaletteTavelin.white100}
          style={styles.field}
          testID={`vehicle-${field}-input`}
        />
        <Animated.View style={[styles.line, growing]} />
      </View>
      <TextOnlyButton
        text={i18n.t('screens.WexoDrive2_3_X.Personalization.next')}
        textColor={PaletteTavelin.gray600}
        textStyle={TextStyles.labelLarge}
        onPress={next}
        style={styles.next}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  step: { flex: 1, marginTop: 20, marginHorizontal: STEP_MARGIN },
  entry: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  field: { fontSize: 28, color: PaletteTavelin.white100 },
  line: { height: 2, maxWidth: '100%', backgroundColor: PaletteTavelin.black100 },
  next: { height: 56, padding: 0, alignItems: 'center', justifyContent: 'center' },
});
