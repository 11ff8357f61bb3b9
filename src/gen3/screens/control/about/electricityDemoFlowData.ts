/*
 * Builds the frames that `DemoFlow` plays in this order, each with its amperages and description.
 * Ten frames of 3 seconds make a round of half a minute.
 */
import { gen3Texts } from '@/texts/gen3';
import type { ElectricityFlowData } from '../electricity-flow/flowData';

export interface ElectricityDemoFlowFrame extends ElectricityFlowData {
  isKindra: boolean;
  description: string;
}

/**
 * Read once, when the module loads, so the texts must be ready by then and a later change of
 * language doesn't reach the frames.
 */
const { breakers, steps } = gen3Texts.t('kindra.aboutKindra.kindraExample', {
  returnObjects: true,
});

/**
 * Only breakers that have a label in the texts can be used as keys.
 */
type Amps = { [Name in keyof typeof breakers]?: number };

const toBreakers = (amps: Amps) =>
  Object.entries(amps).map(([name, amperage]) => ({
    label: breakers[name as keyof Amps],
    amperage,
  }));

/**
 * The chart's total is the top breakers plus `remaining`: 35 + 23 + 19 + 2 makes 79 of the 100
 * amps in the frame near the setpoint.
 */
const frame = (
  description: string,
  top: Amps,
  {
    remaining = 2,
    isKindra = false,
    paused,
  }: { remaining?: number; isKindra?: boolean; paused?: Amps } = {},
): ElectricityDemoFlowFrame => ({
  setpoint: 100,
  topBreakers: toBreakers(top),
  remainingAmperage: remaining,
  pausedBreakers: paused && toBreakers(paused),
  isKindra,
  description,
});

/**
 * For frames in which the drive is missing from the top breakers and is listed as paused at 0 amps
 * instead.
 */
const drivePaused = { isKindra: true, paused: { drive: 0 } };

/**
 * `as const` makes this a tuple, so its first frame is known to exist and can serve as the
 * fallback in `DemoFlow`.
 */
export const electricityDemoFlowData = [
  frame(steps.chart, { bedroom: 3, livingRoom: 3, garage: 2 }),
  frame(steps.highFlow, { dryer: 19, bedroom: 3, livingRoom: 1 }),
  frame(steps.highFlow, { waterHeater: 23, dryer: 19, bedroom: 3 }),
  frame(steps.nearSetpoint, { drive: 35, waterHeater: 23, dryer: 19 }),
  frame(steps.holding, { drive: 25, waterHeater: 23, dryer: 19 }, { isKindra: true }),
  frame(
    steps.holding,
    { waterHeater: 23, dryer: 19, bedroom: 3 },
    { ...drivePaused, remaining: 6 },
  ),
  frame(
    steps.holding,
    { waterHeater: 23, dryer: 19, bedroom: 3 },
    { ...drivePaused, remaining: 5 },
  ),
  frame(steps.unpausing, { dryer: 19, bedroom: 3, livingRoom: 1 }, drivePaused),
  frame(steps.turningOn, { drive: 44, bedroom: 3, livingRoom: 1 }),
  frame(steps.chart, { drive: 19, bedroom: 3, livingRoom: 1 }),
] as const;
