/*
 * Chooses the translation keys for what is said about the home's usage: how high it is, which
 * large appliances are on, and where power comes from or goes. The functions are pure and return
 * keys, not texts; undefined or an empty object means that there is nothing to say. Whoever
 * translates a breaker key has to pass the appliance's name and the count along.
 */
import type { CircuitLabelData } from '@/gen3/state/breakerDisplay';
import { EnergyFlowState } from '@/gen3/state/units';
import { VoltageRating } from '@/messages/io/wexo/traits/common/electrical/electrical';
import type { HomeEnergyFlowState } from './flowRules';
import type { HomeStateData } from './homeStateData';

/** Milliwatts. */
const MEDIUM_USAGE = 1_000_000;
const HIGH_USAGE = 8_000_000;

/**
 * The keys are joined from these prefixes as literal types, so a caller gets the exact keys and
 * not just `string`.
 */
const LEVEL = 'home.homeState.energyConsumptionLevels';
const DESCRIPTION = 'home.homeState.energyUsageDescription';
const FLOW = 'home.homeState.energyUsageFlow';

/** The chargers count as usage, though the diagram shows them apart from the home. */
export function getEnergyUsageLevelKey(data?: HomeStateData) {
  // The chargers' power alone would understate the total, so there is no level without the home's
  // figure.
  if (data?.homePower === undefined) return undefined;
  // 4 kW in the home and 4 kW at the chargers make 8,000,000, which isn't below `HIGH_USAGE` and
  // so reads high.
  const total = data.homePower + (data.drivePower ?? 0);
  if (total < MEDIUM_USAGE) return `${LEVEL}.low` as const;
  return total < HIGH_USAGE ? (`${LEVEL}.medium` as const) : (`${LEVEL}.high` as const);
}

export interface EnergyUsageBreakerKeyData {
  energyUsageKey?: `${typeof DESCRIPTION}.${'one240vBreaker' | 'multiple240vBreakers' | 'no240vBreakers'}`;
  applianceName?: string;
  otherApplianceCount?: number;
}

export function getEnergyUsageBreakerKeyData(
  switchedOn: readonly CircuitLabelData[],
): EnergyUsageBreakerKeyData {
  if (!switchedOn.length) return {};
  // The first 240 V circuit in the given order is named, the rest are only counted: dryer, oven,
  // oven gives the dryer and 2 others.
  const [first, ...others] = switchedOn.filter(
    ({ voltageRatingVolts }) => voltageRatingVolts === VoltageRating.VOLTAGE_RATING_240V,
  );
  if (!first) return { energyUsageKey: `${DESCRIPTION}.no240vBreakers` };
  const applianceName = first.circuitName;
  if (!others.length) return { energyUsageKey: `${DESCRIPTION}.one240vBreaker`, applianceName };
  return {
    energyUsageKey: `${DESCRIPTION}.multiple240vBreakers`,
    applianceName,
    otherApplianceCount: others.length,
  };
}

export function getEnergyUsageFlowKey({
  gridFlowState,
  solarFlowState,
  batteryFlowState,
}: HomeEnergyFlowState) {
  // Only a source that gives power is named; a battery that charges counts the same as an idle or
  // unknown one.
  const solar = solarFlowState === EnergyFlowState.EXPORT;
  const battery = batteryFlowState === EnergyFlowState.EXPORT;

  // `gridFlowState` is the grid's own: the grid imports what the home exports.
  if (gridFlowState === EnergyFlowState.IMPORT) {
    if (solar && battery) return `${FLOW}.exportingSolarAndBattery` as const;
    if (battery) return `${FLOW}.exportingBattery` as const;
    return solar ? (`${FLOW}.exportingSolar` as const) : undefined;
  }
  if (gridFlowState === EnergyFlowState.EXPORT) {
    if (solar && battery) return `${FLOW}.importingGridUsingBatteryAndSolar` as const;
    if (solar) return `${FLOW}.importingGridAndProducingSolar` as const;
    // A battery that helps without solar isn't mentioned: grid 2, solar 0, battery 1 reads as the
    // grid alone.
    return `${FLOW}.importingGrid` as const;
  }
  // Here the grid neither gives nor takes power, or isn't known. Solar without the battery has no
  // text, so 0, 3, 0 gives undefined.
  if (solar && battery) return `${FLOW}.outageUsingBatteryAndSolar` as const;
  return battery ? (`${FLOW}.outageUsingBattery` as const) : undefined;
}
