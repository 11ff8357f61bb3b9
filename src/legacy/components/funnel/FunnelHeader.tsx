/*
 * Draws the fixed bar with the back button and the title of the current step. The title is a
 * polite live region, so a screen reader can announce the new one when the step changes. An empty
 * box as wide as the arrow stands at the right, which keeps the title in the middle.
 */
import { StyleSheet, View } from 'react-native';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { ARROW_SIZE, STEP_MARGIN } from './measures';

interface FunnelHeaderProps {
  title: string;
  /**
   * Used just as the key of the back button, so it must differ from one step to the next.
   */
  step: string;
  onBack: () => void;
}

/** The bar above a funnel's steps. */
export const FunnelHeader = ({ title, step, onBack }: FunnelHeaderProps) => (
  <View style={styles.bar}>
    {/* The button ignores further presses for a second. The key gives each step a new button. */}
    <NavigationBackButton key={step} size={ARROW_SIZE} onPress={onBack} style={styles.side} />
    <Text
      role="heading"
      aria-live="polite"
      numberOfLines={1}
      maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
      style={styles.title}
    >
      {title}
    </Text>
    <View style={styles.side} />
  </View>
);

/**
 * The bar's height is fixed, which is why the title stays on one line and its scaling is limited.
 */
const styles = StyleSheet.create({
  bar: {
    height: 56,
    marginTop: 8,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: STEP_MARGIN,
  },
  side: { width: ARROW_SIZE, marginLeft: 0 },
  title: {
    ...TextStyles.title,
    flex: 1,
    paddingHorizontal: 8,
    color: PaletteTavelin.white100,
    textAlign: 'center',
  },
});
