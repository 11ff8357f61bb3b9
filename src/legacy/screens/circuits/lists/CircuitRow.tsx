import { StyleSheet } from 'react-native';
import { SpaceStatusButton } from '@/legacy/components/cards/SpaceStatusButton';
import { navigateToCircuit } from '@/legacy/navigation/circuitNavigation';
import { getSpaceState, SpaceState } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  availableWexoDrivesSpaceIdSelector,
  isCircuitHeardSelector,
  selectedCircuitSelector,
} from '@/store/selectors';

export const ROW_HEIGHT = 64;
const ROW_MARGIN = 5;
/** From one row's top to the next one's. */
export const ROW_PITCH = ROW_HEIGHT + ROW_MARGIN;

interface CircuitRowProps {
  spaceId: string;
  /** Shows what load management does to the circuit, and whether the circuit's charger is missing. */
  showsActivity?: boolean;
  testID: string;
}

/** A circuit in a list. It reads its own figures, so that a new reading redraws this row alone. */
export function CircuitRow({ spaceId, showsActivity = false, testID }: CircuitRowProps) {
  const dispatch = useAppDispatch();
  const { name, panelId, state, kizControlState, latestMeasurement, hasWexoDrive } = useAppSelector(
    selectedCircuitSelector(spaceId),
  );
  const isHeard = useAppSelector(isCircuitHeardSelector(spaceId));
  const isChargerMissing = useAppSelector(
    (store) =>
      showsActivity &&
      !!hasWexoDrive &&
      !availableWexoDrivesSpaceIdSelector(store)?.includes(spaceId),
  );
  return (
    <SpaceStatusButton
      name={name ?? ''}
      panelId={panelId}
      power={latestMeasurement?.value ?? 0}
      state={
        isHeard
          ? getSpaceState(state, showsActivity ? kizControlState : undefined)
          : SpaceState.UNHEARD
      }
      disabled={isChargerMissing}
      onPress={() => navigateToCircuit(dispatch, spaceId, { checkCharger: !!hasWexoDrive })}
      style={[styles.row, isChargerMissing && styles.dimmed]}
      testID={testID}
    />
  );
}

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, marginBottom: ROW_MARGIN },
  dimmed: { opacity: 0.4 },
});
