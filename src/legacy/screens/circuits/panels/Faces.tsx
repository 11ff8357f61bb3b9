/*
 * Draws what is inside a breaker's card: a circuit with its name, rating, state and power, or a
 * solar or battery unit with its title and model. The circuit face works from its props alone. The
 * battery face also reads the charge from the store, so it follows that value without a new record
 * from the panel. Names and models share one text style, cut off after two lines.
 */
import { StyleSheet, View } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { BatteryIndicator } from '@/legacy/components/cards/BatteryIndicator';
import {
  consumptionStyles,
  drawsNoPower,
} from '@/legacy/components/cards/CircuitStateAndConsumptionDetails';
import { StateLabel } from '@/legacy/components/cards/StateLabel';
import { useIsChargeUnknown } from '@/legacy/components/cards/useIsChargeUnknown';
import { ValueUnit } from '@/legacy/components/cards/ValueUnit';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import type { SpaceState } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import { remainingBatteryPercentageSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';

const translate = buildTranslate('screens.PanelsScreen');
const { blue800, gray600, gray900, white100, yellow100 } = PaletteTavelin;

interface CircuitFaceProps {
  name: string;
  /** Missing for a charger or meter without a circuit, whose state isn't known. */
  state?: SpaceState | null;
  /**
   * In watts. The caller passes 0 when there is no measurement, and 0 is not drawn, so a missing
   * reading and a zero one look alike.
   */
  power: number;
  /**
   * Spaces are taken out before it is shown, so "20 A" becomes "20A". An empty text leaves its
   * side of the row blank.
   */
  amperage: string;
}

/**
 * The label and the reading are decided separately: a circuit that is on but uses 0 W has a label
 * without a number.
 */
export const CircuitFace = ({ name, state, power, amperage }: CircuitFaceProps) => (
  <>
    <Name>{name}</Name>
    <Row alignItems="flex-end" justifyContent="space-between">
      <Text numberOfLines={1} allowFontScaling={false} style={styles.amperage}>
        {amperage.replace(/\s/g, '')}
      </Text>
      <View style={styles.reading}>
        {!!state && <StateLabel state={state} />}
        {!drawsNoPower(state) && power !== 0 && (
          <ValueUnit
            animated
            value={power}
            unit="W"
            valueStyles={consumptionStyles.value}
            unitStyles={consumptionStyles.unit}
          />
        )}
      </View>
    </Row>
  </>
);

/**
 * The caller must sort out other kinds of hardware first, since whatever isn't solar is titled and
 * drawn as a battery here.
 */
type Source = 'SOLAR_INVERTER' | 'STORAGE_HARDWARE';

export const getHardwareTitle = (type: Source): string =>
  translate(type === 'SOLAR_INVERTER' ? 'solar' : 'battery');

export function HardwareFace({ type, model }: { type: Source; model: string }) {
  const isSolar = type === 'SOLAR_INVERTER';
  return (
    <View>
      <Row alignItems="center" justifyContent="space-between" style={styles.titleRow}>
        <Text
          maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
          style={[TextStyles.labelLarge, { color: isSolar ? yellow100 : blue800 }]}
        >
          {getHardwareTitle(type)}
        </Text>
        {isSolar ? (
          <CustomIcon iconKey={CustomIconKey.SOLAR} size={28} color={yellow100} />
        ) : (
          <BatteryLevel />
        )}
      </Row>
      <Name>{model}</Name>
    </View>
  );
}

/**
 * The selector takes no hardware id, so two batteries in a panel show the same level.
 */
function BatteryLevel() {
  const percentage = useAppSelector(remainingBatteryPercentageSelector);
  const isChargeUnknown = useIsChargeUnknown();
  // An unknown charge is drawn as 0 in gray, which tells it apart from a battery that is really
  // empty, drawn as 0 in blue.
  return (
    <BatteryIndicator
      size={30}
      value={isChargeUnknown ? 0 : percentage}
      color={isChargeUnknown ? gray900 : blue800}
    />
  );
}

const Name = ({ children }: { children: string }) => (
  <Text numberOfLines={2} maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.name}>
    {children}
  </Text>
);

/**
 * The minimum height keeps the title row equally tall with the solar icon of 28 and the battery of
 * 30.
 */
const styles = StyleSheet.create({
  name: { ...TextStyles.label, lineHeight: 20, color: white100 },
  amperage: { ...TextStyles.caption, flexShrink: 1, color: gray600 },
  reading: { alignItems: 'flex-end', rowGap: 4 },
  titleRow: { minHeight: 45 },
});
