/*
 * Draws a text in a rounded bubble with a small tail below it, at the left side or, with `right`,
 * mirrored at the right.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

/**
 * Body and tail share this colour, so that they look like one shape.
 */
const FILL = PaletteTavelin.black500;

/** Something that can be said to Alexa. */
export function SpeechBubble({ text, right = false }: { text: string; right?: boolean }) {
  // The tail's upright edge faces outwards: at x = 0 on the left, and at x = 14 on the right.
  return (
    <View style={[styles.place, right && styles.right]}>
      <View style={styles.bubble}>
        <Text style={styles.text}>{text}</Text>
      </View>
      <Svg width={14} height={10} viewBox="0 0 14 10" style={styles.tail} aria-hidden>
        <Path d={right ? 'M0 0h14v10Q4 7 0 0Z' : 'M14 0H0v10Q10 7 14 0Z'} fill={FILL} />
      </Svg>
    </View>
  );
}

/**
 * The tail's margin of -1 makes it overlap the body, so no seam shows between them.
 */
const styles = StyleSheet.create({
  place: { maxWidth: '94%', alignSelf: 'flex-start', alignItems: 'flex-start' },
  right: { alignSelf: 'flex-end', alignItems: 'flex-end' },
  bubble: { paddingHorizontal: 16, paddingVertical: 12, borderRadius: 16, backgroundColor: FILL },
  text: { ...TextStyles.paragraph, fontStyle: 'italic', color: PaletteTavelin.white100 },
  tail: { marginHorizontal: 18, marginTop: -1 },
});
