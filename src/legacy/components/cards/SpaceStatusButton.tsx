/*
 * Draws a circuit's row: its name and, if wanted, its panel on the left, and its state or its
 * share on the right. The button part handles the press and looks up the panel, then hands the
 * rest to the content part, which can also be used without a frame. Which figures appear depends
 * on whether a state is given and on the flag for the share alone.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import type { SpaceState } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import { isMultiPanelBuildingSelector, specificPanelSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import {
  CircuitStateAndConsumptionDetails,
  consumptionStyles,
  drawsNoPower,
} from './CircuitStateAndConsumptionDetails';
import { ROW_RADIUS, RowFrame, type RowFrameProps } from './RowFrame';
import { ValueUnit } from './ValueUnit';

interface StateDataProps {
  name: string;
  panelName?: string;
  /**
   * Counts as 0 if it isn't given. Next to a state it is hidden when it rounds to 0: 0.4 is left
   * out, 0.6 is shown.
   */
  power?: number;
  /** A circuit shows either its state or its share. */
  state?: SpaceState;
  /**
   * Not read when there is a state. A missing share shows as 0 percent.
   */
  percent?: number;
  pctColor?: string;
  /** The share without the power. */
  onlyPct?: boolean;
  unit?: string;
  /**
   * This and forceDecimalPlaces affect the power beside a share, not the one beside a state.
   */
  decimalPlaces?: number;
  forceDecimalPlaces?: boolean;
  testID?: string;
}

/**
 * The panel's name is left out of the props because the row finds it from panelId. The testID goes
 * to the frame; the content has a fixed one.
 */
interface SpaceStatusButtonProps extends Omit<StateDataProps, 'panelName'>, RowFrameProps {
  /** The panel whose name the row shows, if the home has several. */
  panelId?: string;
}

/** A circuit as a row that can be pressed. */
export const SpaceStatusButton = memo(function SpaceStatusButton({
  panelId = '',
  onPress,
  disabled,
  style,
  testID,
  ...data
}: SpaceStatusButtonProps) {
  const panel = useAppSelector(specificPanelSelector(panelId));
  // With a single panel, its name would tell nothing apart, so it is dropped even if panelId is
  // given.
  const isMultiPanel = useAppSelector(isMultiPanelBuildingSelector);
  // A row with the share alone is 48 high instead of 75. The caller's style follows and can still
  // change that.
  return (
    <RowFrame
      onPress={onPress}
      disabled={disabled}
      style={[data.onlyPct && styles.low, style]}
      testID={testID}
    >
      <StateData
        {...data}
        panelName={(isMultiPanel && panel?.name) || ''}
        testID="space-state-data"
      />
    </RowFrame>
  );
});

/** The content of a circuit's row. */
export function StateData({
  name,
  panelName,
  power = 0,
  state,
  percent,
  pctColor = PaletteTavelin.blue700,
  onlyPct = false,
  unit = 'W',
  decimalPlaces,
  forceDecimalPlaces,
  testID,
}: StateDataProps) {
  // The name moves to the top only when share and power are stacked on the right, so that it lines
  // up with the share. Beside a state or a lone share it is centred.
  return (
    <View style={styles.data} testID={testID}>
      <View style={[styles.names, !state && !onlyPct && styles.atTop]}>
        <Text numberOfLines={2} maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.name}>
          {name}
        </Text>
        {!!panelName && (
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
            style={styles.panelName}
            testID="panel-name"
          >
            {panelName}
          </Text>
        )}
      </View>
      {state ? (
        <CircuitStateAndConsumptionDetails
          state={state}
          power={power}
          unit={unit}
          displayPower={!drawsNoPower(state) && Math.round(power) !== 0}
          testID="circuit-state-and-consumption-details"
        />
      ) : (
        <View style={[styles.share, onlyPct && styles.centred]}>
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
            style={[styles.percent, { color: pctColor }]}
          >
            {i18n.t('common.percent', { percent: percent ?? 0 })}
          </Text>
          {!onlyPct && (
            <ValueUnit
              animated
              value={power}
              unit={unit}
              maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
              valueStyles={consumptionStyles.value}
              unitStyles={consumptionStyles.unit}
              decimalPlaces={decimalPlaces}
              forceDecimalPlaces={forceDecimalPlaces}
            />
          )}
        </View>
      )}
    </View>
  );
}

/**
 * In the low row, the padding of 12 above and below leaves 24 for the text. The digits of the
 * share have equal widths, so the figure doesn't shift sideways as it changes.
 */
const styles = StyleSheet.create({
  low: { height: 48 },
  data: {
    flex: 1,
    flexDirection: 'row',
    columnGap: 16,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: ROW_RADIUS,
    backgroundColor: PaletteTavelin.black200,
  },
  names: { flex: 1, justifyContent: 'center' },
  atTop: { justifyContent: 'flex-start' },
  name: { ...TextStyles.label, color: PaletteTavelin.white100, lineHeight: 20 },
  panelName: { ...TextStyles.caption, color: PaletteTavelin.gray600, lineHeight: 14 },
  share: { alignItems: 'flex-end', justifyContent: 'space-between' },
  centred: { justifyContent: 'center' },
  percent: { ...TextStyles.labelLarge, fontVariant: ['tabular-nums'] },
});
