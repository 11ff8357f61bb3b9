import { Text as Run, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import type { TextRun } from '@/core/utilities';
import { MAX_FONT_SIZE_MULTIPLIER } from '@/ui-kit/textScaling';
import { Text } from './Text';
import { FontsTavelin } from './theme';

interface BoldableTextProps {
  allText: readonly TextRun[];
  style?: StyleProp<TextStyle>;
  testID?: string;
}

/** One paragraph in which some runs are bold. */
export const BoldableText = ({ allText, style, testID }: BoldableTextProps) => (
  <Text adjustsFontSizeToFit={false} style={style} testID={testID}>
    {allText.map(({ text, bold }, place) => (
      <Run
        // biome-ignore lint/suspicious/noArrayIndexKey: a sentence can say the same thing twice.
        key={place}
        maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
        style={bold && styles.bold}
      >
        {text}
      </Run>
    ))}
  </Text>
);

const styles = StyleSheet.create({ bold: { fontFamily: FontsTavelin.bold } });
