/*
 * Derives the battery's charge, reserve and remaining time from the home's single battery record
 * and the main panel's fault messages. The remaining time depends on a chain:
 * isChargeUnknownSelector decides whether predictions are passed on, and the times are worked out
 * from those. Percentages don't pass through that check. The selectors that take a panelId ignore
 * it.
 */
import { getTimeNumbers } from '@/core/utilities';
import type { Battery } from '../building';
import { BatterySoeState } from '../enums';
import type { RootState } from '../rootReducer';
import { MessageCode } from '../schemaEnums';
import { createSelector } from './createSelector';
import {
  mostUpstreamPanelFaultMessagesSelector,
  storageCommsLostFaultMessageSelector,
} from './panels';

/**
 * May be missing. A missing battery alone doesn't make the charge unknown, because
 * isChargeUnknownSelector asks for a measurement that is exactly null.
 */
const battery = (state: RootState) => state.building.battery;

/**
 * One shared object, so that the fallback is the same reference on each call and doesn't look like
 * a change.
 */
const noChargeAtSunriseSunset: NonNullable<Battery['chargeAtSunriseSunset']> = {};

export const batteryCapacitySelector = (_panelId?: string) => (state: RootState) =>
  battery(state)?.capacity;
export const batteryChargeAtSunriseSunsetSelector = (_panelId?: string) => (state: RootState) =>
  battery(state)?.chargeAtSunriseSunset ?? noChargeAtSunriseSunset;
export const soeStateSelector = (_panelId?: string) => (state: RootState) =>
  battery(state)?.soeState;
export const isBatteryCalibratingSelector = (_panelId?: string) => (state: RootState) =>
  battery(state)?.soeState === BatterySoeState.SOE_UNKNOWN_CALIBRATING_ESTIMATE;

/** The main panel's message that it has lost its battery, or that the cloud has lost the panel itself. */
export const chargeFaultMessageSelector = (state: RootState) =>
  storageCommsLostFaultMessageSelector(state) ??
  mostUpstreamPanelFaultMessagesSelector(state).find(
    ({ messageCode }) => messageCode === MessageCode.PT_OFFLINE,
  );

/** Whether the battery calibrates, can't be reached or hasn't reported its charge for minutes. */
export const isChargeUnknownSelector = (state: RootState) =>
  isBatteryCalibratingSelector()(state) ||
  chargeFaultMessageSelector(state) !== undefined ||
  battery(state)?.latestMeasurementStateOfEnergy === null;

/**
 * Missing or zero values give 0, which also rules out a division by zero. An energy of 4.5 with a
 * capacity of 13.5 gives 33.
 */
const percentage = (energy?: number | null, capacity?: number | null) =>
  energy && capacity ? Math.round((energy / capacity) * 100) : 0;

/**
 * A null measurement yields 0, just like an empty battery; ask isChargeUnknownSelector to tell the
 * two apart.
 */
export const remainingBatteryPercentageSelector = (state: RootState) =>
  percentage(battery(state)?.latestMeasurementStateOfEnergy?.value, battery(state)?.capacity);

export const batteryReservePercentage = (_panelId?: string) => (state: RootState) =>
  percentage(battery(state)?.reserveCapacity, battery(state)?.capacity);

/** How long the battery lasts; undefined while its charge is unknown. */
export const batteryPredictionSelector = (state: RootState) =>
  isChargeUnknownSelector(state) ? undefined : battery(state)?.predictions;

export const remainingTotalBatteryTimeSelector = createSelector(
  [batteryPredictionSelector],
  (predictions) => {
    // Without predictions each time stays undefined. With predictions, a single missing duration
    // counts as 0.
    const timeOf = (duration?: number | null) => predictions && getTimeNumbers(duration ?? 0);
    return {
      totalTimeRemaining: timeOf(predictions?.totalTimeRemaining) ?? undefined,
      lowPriorityTimeRemaining: timeOf(predictions?.lowPriorityTimeRemaining) ?? undefined,
      highPriorityTimeRemaining: timeOf(predictions?.highPriorityTimeRemaining) ?? undefined,
    };
  },
);
