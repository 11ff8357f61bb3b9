/*
 * Draws one column of the carousel: a coloured header with a title and a subtitle, and below it
 * the children that the caller passes in. The header's height is also a part of FIRST_SLOT_Y in
 * the layout, so a card meets the first slot only while the header keeps exactly that height.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { HEADER_HEIGHT, utilsObject } from '../layout';

type BucketProps = PropsWithChildren<{ title: string; subtitle: string; headerColor: string }>;

export const Bucket = ({ title, subtitle, headerColor, children }: BucketProps) => (
  <View role="group" aria-label={title} style={styles.column}>
    <View style={[styles.header, { backgroundColor: headerColor }]}>
      <Text
        role="heading"
        numberOfLines={1}
        maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
        style={styles.title}
      >
        {title}
      </Text>
      <Text numberOfLines={1} maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.subtitle}>
        {subtitle}
      </Text>
    </View>
    {children}
  </View>
);

/**
 * Both header texts stay on one line because the header's height is fixed. The hidden overflow
 * cuts the header's square corners to the column's radius of 20.
 */
const styles = StyleSheet.create({
  column: {
    flex: 1,
    width: utilsObject.priorityCardWidth,
    marginHorizontal: utilsObject.priorityCardHorizontalMargin,
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: PaletteTavelin.black600,
  },
  header: { height: HEADER_HEIGHT, justifyContent: 'center', gap: 2, paddingHorizontal: 20 },
  title: { ...TextStyles.titleStrong, color: PaletteTavelin.black1000 },
  subtitle: { ...TextStyles.label, color: PaletteTavelin.black1000, opacity: 0.85 },
});
