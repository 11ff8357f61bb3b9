/*
 * Turns circuits from the store into what the event screen shows: entries for the cards, and plain
 * names for the sentence about limited and powered-up circuits. Missing names, icons, states and
 * measurements get their defaults here. The input arrays are left unchanged.
 */
import { AppliancesIconKey } from '@/legacy/components/CustomIcon';
import { MeasurementUnit, SpaceState } from '@/store/enums';
import type { SpaceData } from '@/store/spaces';

/** One card of the list of managed circuits. */
export interface ManagedCircuit {
  /**
   * Unique within the list: circuit 7 with two appliances yields '7 0' and '7 1', which share
   * their spaceId.
   */
  key: string;
  spaceId: string;
  text: string;
  icon: AppliancesIconKey;
  state: SpaceState;
  power: number;
  unit: string;
}

type Named = Pick<SpaceData, 'name'>;

const MOST_POWERED = 3;

const nameOf = ({ name }: Named): string => name ?? '';

function entriesOf(circuit: SpaceData): ManagedCircuit[] {
  const { spaceId, appliances, state, latestMeasurement } = circuit;
  // The single undefined makes a circuit without appliances still yield one entry, with the power
  // icon.
  const icons = appliances?.length ? appliances.map(({ icon }) => icon) : [undefined];
  return icons.map((icon, place) => ({
    key: `${spaceId} ${place}`,
    spaceId,
    text: nameOf(circuit),
    icon: (icon ?? AppliancesIconKey.power) as AppliancesIconKey,
    state: state ?? SpaceState.ACTIVE,
    power: latestMeasurement?.value ?? 0,
    unit: latestMeasurement?.unit ?? MeasurementUnit.WATT,
  }));
}

const isThrottled = ({ state }: ManagedCircuit) => state === SpaceState.THROTTLED;

/** An entry for each appliance, and for each circuit without any. The throttled ones come first. */
export function getManagedCircuitsList(circuits: SpaceData[]): ManagedCircuit[] {
  const entries = circuits.flatMap(entriesOf);
  return [...entries.filter(isThrottled), ...entries.filter((entry) => !isThrottled(entry))];
}

export const getLimitedCircuits = (circuits: Named[]): string[] => circuits.map(nameOf);

/**
 * Empty places are dropped before the cut, so they don't use up one of the three. Nothing is
 * sorted here: the input must already be in order of power.
 */
export const getPoweredUpCircuits = (byPower: (Named | null | undefined)[]): string[] =>
  byPower.flatMap((circuit) => (circuit ? [nameOf(circuit)] : [])).slice(0, MOST_POWERED);
