/** The direction of the power at one node of the home. */
export enum EnergyFlowState {
  UNKNOWN = 0,
  IDLE = 1,
  /** The node takes power. */
  IMPORT = 2,
  /** The node gives power. */
  EXPORT = 3,
}

/** A meter reads up to this much on a line that carries nothing. */
const METER_NOISE_WATTS = 2;

export const milliWattsToWatts = (milliwatts: number): number => Math.round(milliwatts / 1000);

export const milliAmperageToAmperage = (milliamps: number): number => Math.round(milliamps / 1000);

/** Lifetime counters have 64 bits, and so arrive as text. */
export const deciMillWattHoursToWattHours = (energy: string | number): number =>
  Math.round(Number.parseInt(String(energy), 10) / 10_000);

export const validPowerRange = (watts: number): number =>
  Math.abs(watts) > METER_NOISE_WATTS ? watts : 0;

export function getEnergyFlowState(milliwatts: number | undefined): EnergyFlowState {
  if (milliwatts === undefined) return EnergyFlowState.UNKNOWN;
  const watts = validPowerRange(milliWattsToWatts(milliwatts));
  if (watts === 0) return EnergyFlowState.IDLE;
  return watts > 0 ? EnergyFlowState.EXPORT : EnergyFlowState.IMPORT;
}
