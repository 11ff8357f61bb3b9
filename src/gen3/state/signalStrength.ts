/**
 * Sorts a signal percentage into four grades by inclusive lower bounds: 75 is EXCELLENT, 74 is
 * GOOD.
 */
export enum SignalStrength {
  POOR = 'POOR',
  FAIR = 'FAIR',
  GOOD = 'GOOD',
  EXCELLENT = 'EXCELLENT',
}

export function getSignalStrength(percent: number): SignalStrength {
  if (percent >= 75) return SignalStrength.EXCELLENT;
  if (percent >= 50) return SignalStrength.GOOD;
  return percent >= 25 ? SignalStrength.FAIR : SignalStrength.POOR;
}
