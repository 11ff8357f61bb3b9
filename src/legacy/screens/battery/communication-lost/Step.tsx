import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { TextStyles } from '@/legacy/components/theme';
import { page } from '../styles';
import { RoundedIndex } from './RoundedIndex';

const BADGE_SIZE = 16;

/** A sentence with its number beside the first line. */
export function Step({ index, text }: { index: number; text: string }) {
  // Measured, as a phone may enlarge the text. A browser doesn't, and reports no lines.
  const [lineHeight, setLineHeight] = useState<number>(TextStyles.paragraph.lineHeight);
  return (
    <View style={styles.step}>
      <View style={{ marginTop: (lineHeight - BADGE_SIZE) / 2 }}>
        <RoundedIndex index={index} size={BADGE_SIZE} />
      </View>
      <Text
        style={[page.paragraph, styles.text]}
        onTextLayout={({ nativeEvent }) =>
          setLineHeight(nativeEvent.lines[0]?.height ?? lineHeight)
        }
      >
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  step: { flexDirection: 'row', gap: 7, marginTop: 18 },
  text: { flex: 1 },
});
