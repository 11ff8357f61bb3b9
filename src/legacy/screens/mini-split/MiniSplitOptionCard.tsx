/*
 * Draws one maker as a pressable card, with an icon tile, the title and subtitle, and an arrow
 * badge. It keeps no state and hands presses to the onPress it was given.
 */
import { StyleSheet, View } from 'react-native';
import { ButtonWithShadow } from '@/legacy/components/ButtonWithShadow';
import { AppliancesIconKey, CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { CustomLinearGradient } from '@/legacy/components/CustomLinearGradient';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import type { MiniSplitOption } from './miniSplitOptions';

/**
 * A title is split at its line breaks into separate Text elements: "A\nB" becomes two, keyed "A"
 * and "B", so the lines of one title have to differ. The test id is derived from the title too, so
 * "Mitsubishi" yields mini-split-option-mitsubishi.
 */
export function MiniSplitOptionCard({ title, subtitle, onPress }: MiniSplitOption) {
  return (
    <ButtonWithShadow
      onPress={onPress}
      innerContainerStyle={styles.card}
      testID={`mini-split-option-${title.toLowerCase().replace(' ', '-')}`}
    >
      <CustomLinearGradient style={styles.tile}>
        <CustomIcon iconKey={AppliancesIconKey.airConditioner} />
      </CustomLinearGradient>
      <View style={styles.texts}>
        {title.split('\n').map((line) => (
          <Text key={line} style={styles.title}>
            {line}
          </Text>
        ))}
        <Text style={styles.subtitle}>{subtitle}</Text>
      </View>
      <View style={styles.badge}>
        <CustomIcon iconKey={CustomIconKey.RIGHT} size={16} />
      </View>
    </ButtonWithShadow>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * The badge is a circle because its radius of 16 is half its side of 32.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', columnGap: 16, padding: 16 },
  tile: { ...centred, width: 64, height: 64, borderRadius: 12 },
  texts: { flex: 1 },
  title: { ...TextStyles.labelLarge, color: PaletteTavelin.white100 },
  subtitle: { ...TextStyles.paragraphSmall, marginTop: 4, color: PaletteTavelin.gray600 },
  badge: {
    ...centred,
    width: 32,
    height: 32,
    borderRadius: 16,
    backgroundColor: PaletteTavelin.black200,
  },
});
