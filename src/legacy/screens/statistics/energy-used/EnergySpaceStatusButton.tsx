/*
 * Draws a pressable row with a name on one side and a figure on the other. EnergySpaceStatusButton
 * gives the press handling and outer style to RowFrame and passes the rest to EnergyStateData,
 * which does the layout. The unit steers that layout: dollars keep their subtitle, while other
 * units show the energy's sources in its place when the feature flag is on.
 */
import { StyleSheet, View } from 'react-native';
import { LDFlags } from '@/core/featureFlags';
import { ROW_RADIUS, RowFrame, type RowFrameProps } from '@/legacy/components/cards/RowFrame';
import { ValueUnit } from '@/legacy/components/cards/ValueUnit';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { type Measurement, MeasurementUnitSign } from '@/store/measurements';
import { ConsumptionBreakDown } from './ConsumptionBreakDown';
import { getSourcePercents, translate } from './costs';

interface EnergyStateDataProps {
  spaceName: string;
  value?: number;
  unit?: string;
  valueColor?: string;
  decimalPlaces?: number;
  forceDecimalPlaces?: boolean;
  /** Shown under the value, unless the energy's sources are shown instead. */
  subtitle?: string;
  percentConsumption?: Measurement['percentConsumption'];
  /**
   * If this and hideBattery are both set, grid is taken as the sole source, whatever
   * percentConsumption says.
   */
  hideSolar?: boolean;
  hideBattery?: boolean;
  testID?: string;
}

interface EnergySpaceStatusButtonProps
  extends Omit<EnergyStateDataProps, 'spaceName'>,
    RowFrameProps {
  name: string;
}

/**
 * Limits how far the name, value and subtitle follow the system's text size: at a setting of 1.5
 * they still grow only by 1.2. The source shares have a limit of their own.
 */
const FONT_SIZE_MULTIPLIER = 1.2;

/** A circuit with what it used or cost, as a row that can be pressed. */
export function EnergySpaceStatusButton({
  name,
  unit = MeasurementUnitSign.KILO_WATT_HOUR,
  onPress,
  disabled,
  style,
  testID,
  ...data
}: EnergySpaceStatusButtonProps) {
  // The caller's testID goes to the frame, so the content inside gets a fixed one.
  return (
    <RowFrame onPress={onPress} disabled={disabled} style={style} testID={testID}>
      <EnergyStateData {...data} spaceName={name} unit={unit} testID="energy-space-state-data" />
    </RowFrame>
  );
}

/**
 * The default unit here is dollars, but the button always passes a unit: kilowatt hours if its
 * caller gave none. A missing value is shown as 0.
 */
function EnergyStateData({
  spaceName,
  value = 0,
  unit = MeasurementUnitSign.USD,
  valueColor: color,
  decimalPlaces,
  forceDecimalPlaces,
  subtitle,
  percentConsumption: sources,
  hideSolar,
  hideBattery,
  testID,
}: EnergyStateDataProps) {
  const { ENERGY_SOURCES_ENABLED } = useLaunchDarklyFlags([LDFlags.ENERGY_SOURCES_ENABLED]);
  const isCost = unit === MeasurementUnitSign.USD;
  // A cost row keeps its subtitle even with the flag on, because that is where its possible
  // savings stand.
  const showsSources = ENERGY_SOURCES_ENABLED && !isCost;
  // Recognised by comparing translated texts, so the subtitle has to come from the same
  // translation key, as it does in spaceSavingsForCostBreakdown. A text from elsewhere would lose
  // the light italic style.
  const isOffPeak = subtitle === translate('spaceSavingSubtitleAlreadyOffPeak');
  return (
    <View style={styles.data} testID={testID}>
      <Text
        // With the sources below it, the name has room for one line only.
        numberOfLines={showsSources ? 1 : 2}
        adjustsFontSizeToFit={false}
        maxFontSizeMultiplier={FONT_SIZE_MULTIPLIER}
        style={styles.name}
      >
        {spaceName}
      </Text>
      <View style={styles.figures}>
        <ValueUnit
          value={value}
          unit={unit}
          decimalPlaces={decimalPlaces}
          forceDecimalPlaces={forceDecimalPlaces}
          maxFontSizeMultiplier={FONT_SIZE_MULTIPLIER}
          valueStyles={[TextStyles.labelLarge, { color }]}
          unitStyles={[isCost ? TextStyles.labelLarge : TextStyles.caption, { color }]}
        />
        {!showsSources && (
          <Text
            maxFontSizeMultiplier={FONT_SIZE_MULTIPLIER}
            style={[styles.subtitle, isOffPeak && styles.offPeak]}
          >
            {subtitle}
          </Text>
        )}
      </View>
      {showsSources && (
        <View style={styles.sources}>
          <ConsumptionBreakDown
            {...getSourcePercents(hideSolar && hideBattery ? { grid: 1 } : sources)}
            hideSolar={hideSolar}
            hideBattery={hideBattery}
          />
        </View>
      )}
    </View>
  );
}

/**
 * `sources` is taken out of the layout and pinned to the lower right corner, so it takes no width
 * from the name. Its offsets of 16 and 12 repeat the padding of `data`; change them together.
 */
const styles = StyleSheet.create({
  data: {
    flex: 1,
    flexDirection: 'row',
    columnGap: 8,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: ROW_RADIUS,
    backgroundColor: PaletteTavelin.black200,
  },
  name: { ...TextStyles.label, flex: 1, color: PaletteTavelin.white100, lineHeight: 20 },
  figures: { alignItems: 'flex-end', justifyContent: 'space-between' },
  sources: { position: 'absolute', right: 16, bottom: 12 },
  subtitle: { ...TextStyles.labelSmall, color: PaletteTavelin.white100 },
  offPeak: { fontFamily: FontsTavelin.light, fontStyle: 'italic' },
});
