/*
 * Draws the circuit's status on its dashboard: a state label, with a note while the owning panel
 * is offline, and the power it uses now. Both components take just a space id and read everything
 * else from the store. A circuit that isn't heard overrides what was last stored in both of them:
 * the label shows the unheard state and the power figure disappears.
 */
import { StyleSheet, View } from 'react-native';
import { StateLabel } from '@/legacy/components/cards/StateLabel';
import { MeasurementValue } from '@/legacy/components/MeasurementValue';
import { Row } from '@/legacy/components/Row';
import { PaletteTavelin } from '@/legacy/components/theme';
import { getSpaceState, type MeasurementUnit, SpaceState } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import {
  isCircuitHeardSelector,
  isPanelOfflineSelector,
  isSelectedCircuitActiveSelector,
  panelIdThatOwnsSpaceSelector,
  selectedCircuitSelector,
} from '@/store/selectors';
import { PanelOfflineNote } from '../PanelOfflineNote';

export function CircuitState({ spaceId }: { spaceId: string }) {
  // Selects the finished state instead of the circuit, so a new reading that leaves the state as
  // it was causes no redraw here.
  const shown = useAppSelector((state) => {
    const circuit = selectedCircuitSelector(spaceId)(state);
    return isCircuitHeardSelector(spaceId)(state)
      ? getSpaceState(circuit.state, circuit.kizControlState)
      : SpaceState.UNHEARD;
  });
  // Being offline belongs to the panel, so the circuit's panel is looked up first.
  const isOffline = useAppSelector((state) =>
    isPanelOfflineSelector(panelIdThatOwnsSpaceSelector(spaceId)(state))(state),
  );
  return (
    <Row style={styles.state}>
      <StateLabel state={shown} testID="circuit-dashboard-state-label" />
      {isOffline && <PanelOfflineNote />}
    </Row>
  );
}

/** Keeps its room while the circuit is off, so that switching moves nothing below. */
export function LivePower({ spaceId }: { spaceId: string }) {
  const isActive = useAppSelector(isSelectedCircuitActiveSelector(spaceId));
  const { latestMeasurement } = useAppSelector(selectedCircuitSelector(spaceId));
  const isHeard = useAppSelector(isCircuitHeardSelector(spaceId));
  // Without a measurement both are undefined and nothing is drawn. The check below asks for a
  // number, not for a truthy value, so a reading of 0 still appears.
  const { value, unit } = latestMeasurement ?? {};
  return (
    <View style={styles.power}>
      {isHeard && isActive && typeof value === 'number' && !!unit && (
        <MeasurementValue
          measurement={{ value, unit: unit as MeasurementUnit }}
          numberSize={32}
          unitSize={18}
          customStyleMeasure={styles.figure}
          customStyleUnit={styles.unit}
          testID="circuit-dashboard-measurement-value"
        />
      )}
    </View>
  );
}

/**
 * Digits of equal width keep the figure from shifting sideways as readings change.
 */
const styles = StyleSheet.create({
  state: { minHeight: 18, marginBottom: 4 },
  power: { minHeight: 44, justifyContent: 'center' },
  figure: { color: PaletteTavelin.green100, fontVariant: ['tabular-nums'] },
  unit: { color: PaletteTavelin.green100, marginBottom: 4 },
});
