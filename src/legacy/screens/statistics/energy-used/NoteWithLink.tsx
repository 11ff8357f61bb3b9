/*
 * Sets a grey note and an underlined link side by side, with the link moving to the next line when
 * there is no room. Only the link reacts to a press.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

interface NoteWithLinkProps {
  note: string;
  link: string;
  onPress: () => void;
}

/** Small print that ends in a link. */
export const NoteWithLink = ({ note, link, onPress }: NoteWithLinkProps) => (
  <View style={styles.line}>
    <Text style={styles.note}>{note.trim()}</Text>
    <TouchableOpacity accessibilityRole="link" hitSlop={12} onPress={onPress}>
      <Text style={[styles.note, styles.link]}>{link}</Text>
    </TouchableOpacity>
  </View>
);

/**
 * The gap of 4 separates note and link, so the note is trimmed to keep stray spaces from widening
 * it. `flexShrink` lets a long note wrap within the line's width.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
  note: { ...TextStyles.paragraphSmall, flexShrink: 1, color: PaletteTavelin.gray600 },
  link: { color: PaletteTavelin.white100, textDecorationLine: 'underline' },
});
