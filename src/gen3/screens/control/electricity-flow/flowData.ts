import type { ColorToken } from '@/ui-kit';

export interface ElectricityFlowBreaker {
  label: string;
  amperage: number;
}

/** All in amps. */
export interface ElectricityFlowData {
  /** What the whole width of the bar stands for. */
  setpoint: number;
  topBreakers: ElectricityFlowBreaker[];
  remainingAmperage: number;
  pausedBreakers?: ElectricityFlowBreaker[];
}

const RANKING_COLORS = ['neutral.550', 'neutral.400', 'neutral.250'] as const;
export const EVERYTHING_ELSE_COLOR: ColorToken = 'neutral.000';

export const largestFirst = (breakers: ElectricityFlowBreaker[]): ElectricityFlowBreaker[] =>
  [...breakers].sort((a, b) => b.amperage - a.amperage);

export const sumAmperage = (breakers: ElectricityFlowBreaker[]): number =>
  breakers.reduce((sum, { amperage }) => sum + amperage, 0);

/** The top breakers, largest first. A colour belongs to a place in this order, not to a breaker. */
export function rankBreakers(breakers: ElectricityFlowBreaker[]) {
  const ordered = largestFirst(breakers);
  return RANKING_COLORS.flatMap((color, place) => {
    const breaker = ordered[place];
    return breaker ? [{ ...breaker, color, place }] : [];
  });
}
