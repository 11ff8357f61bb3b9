/*
 * Collects from the store what one circuit's card shows: its name, whether it can be moved, and
 * the estimates for both directions.
 */
import { shallowEqual, useSelector } from 'react-redux';
import type { RootState } from '@/store';
import {
  batteryPredictionSelector,
  batteryReservePercentage,
  isChargeUnknownSelector,
  remainingBatteryPercentageSelector,
} from '@/store/selectors';
import { initialSelectedSpaceState } from '@/store/spaces';
import { getChangingPriorityEstimations } from '../estimations';
import { isMovable } from '../positions';
import { Charge } from '../scenario/charge';

function selectCard(state: RootState, spaceId: string, selectedCharge: Charge) {
  // A circuit that is not in the store gets the initial state, so the card can still render.
  const circuit = state.spaces[spaceId] ?? initialSelectedSpaceState;
  const [previousPriorityEstimation, nextPriorityEstimation] = getChangingPriorityEstimations(
    circuit,
    {
      isChargeUnknown: isChargeUnknownSelector(state),
      batteryPercentage: remainingBatteryPercentageSelector(state),
      backupReserve: batteryReservePercentage()(state),
      batteryPredictions: batteryPredictionSelector(state),
      isFullCharge: selectedCharge === Charge.FULL_CHARGE,
    },
  );
  // A new object is built on each store update, and `shallowEqual` compares it field by field.
  // Keep the fields primitive: a fresh array or object here would redraw the card each time.
  return {
    spaceName: circuit.name ?? '',
    enable: isMovable(circuit),
    disabledReason: circuit.capabilities?.branchPriorityChange?.disabledReason,
    previousPriorityEstimation,
    nextPriorityEstimation,
  };
}

export type Card = ReturnType<typeof selectCard>;

/** What a circuit's card says. A new reading of its power redraws nothing. */
export const useCard = (spaceId: string, selectedCharge: Charge): Card =>
  useSelector((state: RootState) => selectCard(state, spaceId, selectedCharge), shallowEqual);
