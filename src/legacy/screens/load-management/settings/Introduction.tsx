/*
 * Renders the heading and the description that stand above the rows of the settings list.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { buildTranslate } from '@/texts/legacy';
import { EVENT_PREFERENCES_HEIGHT, getDescriptionsHeight, SIDE_MARGIN } from './constants';

const translate = buildTranslate('screens.KindraSettings');

/**
 * With several panels the description uses smaller text and a lower minimum height, 64 instead of
 * 100. Padding counts towards that height, so 64 - 16 leaves 48, room for three lines of 16. These
 * are minimums, so longer or enlarged text still pushes the rows down.
 */
export const Introduction = ({ isMultiPanelBuilding }: { isMultiPanelBuilding: boolean }) => (
  <View style={styles.introduction}>
    <View style={styles.heading}>
      <Text role="heading" style={styles.title}>
        {translate('eventPreferences')}
      </Text>
    </View>
    <View style={{ minHeight: getDescriptionsHeight(isMultiPanelBuilding), paddingBottom: 16 }}>
      <Text
        style={[isMultiPanelBuilding ? styles.narrow : TextStyles.paragraph, styles.description]}
      >
        {translate('description')}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  introduction: { paddingHorizontal: SIDE_MARGIN },
  heading: { minHeight: EVENT_PREFERENCES_HEIGHT, justifyContent: 'center' },
  title: { ...TextStyles.titleSmall, color: PaletteTavelin.white100 },
  narrow: { ...TextStyles.paragraphSmall, lineHeight: 16 },
  description: { color: PaletteTavelin.gray600 },
});
