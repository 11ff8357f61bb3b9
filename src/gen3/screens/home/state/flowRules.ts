/*
 * Turns power figures into flow states, and a flow state into a status. `getHomeEnergyFlowState`
 * does the first step for the whole home; `getFlowStatus` and `getDriveFlowStatus` do the second
 * for a single flow and differ only in which direction counts as producing.
 */
import { EnergyFlowState, getEnergyFlowState } from '@/gen3/state/units';
import type { HomeStateData } from './homeStateData';

/**
 * 'disabled' covers both an idle flow and an unknown one, so the status alone can't tell them
 * apart.
 */
export type FlowStatus = 'producing' | 'consuming' | 'disabled';

export type HomeEnergyFlowState = ReturnType<typeof getHomeEnergyFlowState>;

/**
 * Missing data goes in as undefined for each power, so the result has all five states even before
 * the first reading.
 */
export const getHomeEnergyFlowState = (data?: HomeStateData) => ({
  solarFlowState: getEnergyFlowState(data?.solarPower),
  gridFlowState: getEnergyFlowState(data?.gridPower),
  homeFlowState: getEnergyFlowState(data?.homePower),
  batteryFlowState: getEnergyFlowState(data?.batteryPower),
  driveFlowState: getEnergyFlowState(data?.drivePower),
});

export const isFlowStateDisabled = (flowState: EnergyFlowState): boolean =>
  flowState === EnergyFlowState.IDLE || flowState === EnergyFlowState.UNKNOWN;

export function getFlowStatus(flowState: EnergyFlowState): FlowStatus {
  if (isFlowStateDisabled(flowState)) return 'disabled';
  return flowState === EnergyFlowState.EXPORT ? 'producing' : 'consuming';
}

/** A charger is metered as a load: its positive power leaves the home, where a source's enters it. */
export function getDriveFlowStatus(flowState: EnergyFlowState): FlowStatus {
  if (isFlowStateDisabled(flowState)) return 'disabled';
  return flowState === EnergyFlowState.EXPORT ? 'consuming' : 'producing';
}
