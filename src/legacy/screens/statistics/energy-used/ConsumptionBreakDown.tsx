/*
 * Shows a row of icons with percentages for solar, battery and grid. The caller supplies the
 * percentages; they are rounded one by one for display and not made to add up to a hundred, so
 * that has to be settled beforehand. Solar and battery can be left out, while grid is always
 * drawn. Each pair goes through Share, which takes its width and text style from `sizes`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { BatteryIndicator } from '@/legacy/components/cards/BatteryIndicator';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { buildTranslate, i18n } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';

/**
 * The keys also index `sizes`, so a new variant needs an entry there too.
 */
export const ConsumptionBreakDownVariant = { SMALL: 'SMALL', MEDIUM: 'MEDIUM' } as const;
type Variant = keyof typeof ConsumptionBreakDownVariant;

interface ConsumptionBreakDownProps {
  solarConsumptionPercent: number;
  /**
   * Also passed to the battery icon as its value, so the icon follows the share of energy and not
   * the charge.
   */
  batteryConsumptionPercent: number;
  gridConsumptionPercent: number;
  /**
   * Hiding a source drops its pair and leaves the other shares as they are: with solar 40, battery
   * 10 and grid 50, hiding solar shows 10% and 50%.
   */
  hideSolar?: boolean;
  hideBattery?: boolean;
  variant?: Variant;
}

const ICON_SIZE = 18.97;

/** Where some energy came from, as a share beside the icon of each source. */
export function ConsumptionBreakDown({
  solarConsumptionPercent: solar,
  batteryConsumptionPercent: battery,
  gridConsumptionPercent: grid,
  hideSolar,
  hideBattery,
  variant = ConsumptionBreakDownVariant.SMALL,
}: ConsumptionBreakDownProps) {
  const { yellow100, blue900, purple100 } = PaletteTavelin;
  return (
    <View style={styles.row} testID="consumption-breakdown">
      {!hideSolar && (
        <Share source="solar" percent={solar} variant={variant}>
          <CustomIcon iconKey={CustomIconKey.SOLAR} size={ICON_SIZE} color={yellow100} />
        </Share>
      )}
      {!hideBattery && (
        <Share source="battery" percent={battery} variant={variant}>
          <BatteryIndicator size={ICON_SIZE} value={battery} color={blue900} />
        </Share>
      )}
      <Share source="grid" percent={grid} variant={variant}>
        <CustomIcon iconKey={CustomIconKey.GRID} size={ICON_SIZE} color={purple100} />
      </Share>
    </View>
  );
}

interface ShareProps {
  source: 'solar' | 'battery' | 'grid';
  percent: number;
  variant: Variant;
  children: ReactNode;
}

/**
 * The icons carry no text, so screen readers get their names from the texts that the tab buttons
 * use as well.
 */
const nameOf = buildTranslate('screens.SettingsTab.buttons');

/**
 * The width is a minimum, so that short figures keep their columns while a longer or enlarged one
 * can still grow.
 */
function Share({ source, percent, variant, children }: ShareProps) {
  const { minWidth, type } = sizes[variant];
  return (
    <View style={[styles.share, { minWidth }]} testID={`consumption-breakdown-${source}`}>
      <View accessible role="img" aria-label={nameOf(source)} style={styles.icon}>
        {children}
      </View>
      <Text maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={[type, styles.percent]}>
        {i18n.t('common.percent', { percent: Math.round(percent) })}
      </Text>
    </View>
  );
}

const sizes = {
  SMALL: { minWidth: 50, type: TextStyles.labelSmall },
  MEDIUM: { minWidth: 60, type: TextStyles.labelLarge },
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', columnGap: 8 },
  share: { flexDirection: 'row', alignItems: 'center', columnGap: 2 },
  icon: { width: ICON_SIZE, alignItems: 'center' },
  percent: { color: PaletteTavelin.white100, fontVariant: ['tabular-nums'] },
});
