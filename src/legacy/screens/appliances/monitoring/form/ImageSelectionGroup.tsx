/*
 * Draws the picture choices as a group of radio tiles. The parent holds the selection: a press
 * reports the tile's key, and the tile is marked once that key comes back as `selectedImage`.
 */
import { StyleSheet, View } from 'react-native';
import { isSmallerScreen } from '@/core/screenSize';
import { ButtonWithShadow } from '@/legacy/components/ButtonWithShadow';
import { CustomIcon } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import type { ImageKey, ImageShortcutAnswer } from '../state/imageShortcuts';

interface ImageSelectionGroupProps {
  images: readonly ImageShortcutAnswer[];
  /**
   * Neither `null` nor `undefined` equals a key, so with either no tile is marked.
   */
  selectedImage?: ImageKey | null;
  changeSelectedImage: (image: ImageKey) => void;
}

/** Pictures of the designs that an appliance can have, as tiles, two in a row. */
export const ImageSelectionGroup = ({
  images,
  selectedImage,
  changeSelectedImage,
}: ImageSelectionGroupProps) => (
  <View role="radiogroup" style={styles.group}>
    {images.map(({ key, icon, caption }) => (
      <View key={key} style={styles.place}>
        <ButtonWithShadow
          isChecked={key === selectedImage}
          displayShadow={false}
          onPress={() => changeSelectedImage(key)}
          containerStyle={[styles.tile, key === selectedImage && styles.chosen]}
          innerContainerStyle={styles.content}
        >
          <CustomIcon iconKey={icon} size={isSmallerScreen ? 64 : 96} />
          <Text
            numberOfLines={2}
            maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
            style={styles.caption}
          >
            {caption}
          </Text>
        </ButtonWithShadow>
      </View>
    ))}
  </View>
);

/**
 * Each tile is padded by half the gap, so neighbours are 6 + 6 = 12 apart, and the group's margin
 * of -6 cancels the padding along its outer edge. A real `gap` beside two widths of 50% would
 * exceed the row and push the second tile to the next line.
 */
const HALF_GAP = 6;

/**
 * A tile has its 3-point border in both states and only the colour changes, so choosing one moves
 * nothing.
 */
const styles = StyleSheet.create({
  group: { flexDirection: 'row', flexWrap: 'wrap', margin: -HALF_GAP },
  place: { width: '50%', padding: HALF_GAP },
  tile: { aspectRatio: 1, borderWidth: 3, borderColor: PaletteTavelin.black500 },
  chosen: { borderColor: PaletteTavelin.green100 },
  content: { alignItems: 'center', gap: 8, paddingHorizontal: 8, paddingTop: 8 },
  caption: {
    ...TextStyles.paragraphSmall,
    minHeight: 36,
    textAlign: 'center',
    color: PaletteTavelin.white100,
  },
});
