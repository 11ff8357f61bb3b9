/*
 * Draws one position of a panel, either as a breaker that can be pressed or as a free place with a
 * dashed border. Both are wrapped in the same cell, which sets the height from a number of rows
 * and puts the position numbers on the left or right. The record decides which face is shown
 * inside, and a press hands that same record to the navigation.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { InsetShadow } from '@/legacy/components/InsetShadow';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useAppDispatch } from '@/store/hooks';
import { i18n } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { type BreakerInformation, isOdd, navigate } from './breakers';
import { CircuitFace, HardwareFace } from './Faces';

/**
 * Height that one row takes up, margins included. A single breaker is 132 - 10 = 122 high and a
 * double one 264 - 10 = 254, which is two singles plus the 10 between them, so the left and right
 * columns stay level.
 */
const ROW = 132;
/**
 * Taken off the height twice and given back as the margin above and below, so both places must use
 * the same value.
 */
const MARGIN = 5;

interface PanelBreakerSpaceProps {
  record: BreakerInformation;
  disabled?: boolean;
}

/** A position with a breaker in it. */
export function PanelBreakerSpace({ record, disabled = false }: PanelBreakerSpaceProps) {
  const dispatch = useAppDispatch();
  // Hardware other than an inverter or storage also gets the circuit face, with its model as the
  // name and no state.
  const { name, state, power, amperage, double, breakers = [], oddBreaker } = record;
  return (
    <Cell numbers={breakers} rows={double ? 2 : 1} isLeft={oddBreaker}>
      <InsetShadow
        height="100%"
        borderRadius={10}
        yOffset={1}
        lightShadow={PaletteTavelin.gray2000}
        enableInsetLightShadow
      >
        <TouchableOpacity
          accessibilityRole="button"
          activeOpacity={0.6}
          disabled={disabled}
          onPress={() => navigate(dispatch, record)}
          style={styles.card}
          testID={`panel-breaker-${breakers[0]}`}
        >
          {record.isSolarInverter || record.isStorageSystem ? (
            <HardwareFace
              type={record.isSolarInverter ? 'SOLAR_INVERTER' : 'STORAGE_HARDWARE'}
              model={name ?? ''}
            />
          ) : (
            <CircuitFace
              name={name ?? ''}
              state={state}
              power={power ?? 0}
              amperage={amperage ?? ''}
            />
          )}
        </TouchableOpacity>
      </InsetShadow>
    </Cell>
  );
}

/** A free position. A row that is free on both sides takes half the room. */
export const EmptyPanelBreaker = (props: { position: number; isFullRow: boolean }) => (
  <Cell numbers={[props.position]} rows={props.isFullRow ? 1 : 0.5} isLeft={isOdd(props.position)}>
    <View style={styles.free} testID={`empty-panel-breaker-${props.position}`}>
      <Text maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.freeText}>
        {i18n.t('screens.PanelsScreen.empty')}
      </Text>
    </View>
  </Cell>
);

interface CellProps {
  numbers: readonly number[];
  /**
   * May be a fraction: a free position with nothing beside it has 0.5, which gives 66 - 10 = 56.
   * Its neighbour across must then have 0.5 too, or the rows below would no longer line up.
   */
  rows: number;
  /**
   * Turns the row direction round, so the strip of numbers comes first in the left column and last
   * in the right one.
   */
  isLeft: boolean;
  children: ReactNode;
}

/** The numbers stand on the outer side, as on the panel itself. */
const Cell = ({ numbers, rows, isLeft, children }: CellProps) => (
  <View
    style={[styles.cell, isLeft ? styles.left : styles.right, { height: rows * ROW - 2 * MARGIN }]}
  >
    <View style={styles.strip}>
      {numbers.map((number) => (
        <Text key={number} allowFontScaling={false} style={styles.number}>
          {number}
        </Text>
      ))}
    </View>
    <View style={styles.body}>{children}</View>
  </View>
);

/**
 * The strip and the body share the width as 13% and 87%. In a double breaker the strip spreads its
 * two numbers over the height, so each stands near its own row.
 */
const styles = StyleSheet.create({
  cell: { marginVertical: MARGIN },
  left: { flexDirection: 'row', paddingRight: MARGIN },
  right: { flexDirection: 'row-reverse', paddingLeft: MARGIN },
  strip: { width: '13%', alignItems: 'center', justifyContent: 'space-around' },
  number: { ...TextStyles.labelSmall, color: PaletteTavelin.white100 },
  body: { width: '87%' },
  card: {
    flex: 1,
    justifyContent: 'space-between',
    padding: 12,
    borderRadius: 10,
    backgroundColor: PaletteTavelin.black200,
  },
  free: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: PaletteTavelin.black200,
    borderRadius: 10,
  },
  freeText: { ...TextStyles.body, color: PaletteTavelin.gray600, opacity: 0.7 },
});
