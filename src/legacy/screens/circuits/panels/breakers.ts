import type { Dispatch } from '@reduxjs/toolkit';
import { HardwareType } from '@/core/constants';
import { navigateToCircuit } from '@/legacy/navigation/circuitNavigation';
import {
  navigateToQuantifiedHome,
  TabsQuantifiedHome,
} from '@/legacy/navigation/statisticsNavigation';
import { BreakerLocation, type SpaceState } from '@/store/enums';
import type { PanelHardware } from '@/store/multiPanels';
import type { SpaceData } from '@/store/spaces';

/** Odd positions form the left column, even ones the right. A double breaker at p also covers p + 2. */
export const POSITIONS = Array.from({ length: 32 }, (_, index) => index + 1);

export const isOdd = (position: number) => position % 2 === 1;

/** What is wired to one position of a panel. */
export interface BreakerInformation {
  /** Empty for hardware. */
  spaceId: string;
  hasWexoDrive: boolean;
  exist: boolean;
  /** The breaker above covers this position too. */
  isSecondPartOfDipoleOrHardware: boolean;
  name?: string | null;
  power?: number | null;
  amperage?: string | null;
  state?: SpaceState | null;
  double?: boolean | null;
  oddBreaker: boolean;
  /** The position numbers that are shown beside the breaker. */
  breakers?: number[];
  isSolarInverter: boolean;
  isStorageSystem: boolean;
}

export const defaultBreakerInformation: BreakerInformation = {
  spaceId: '',
  hasWexoDrive: false,
  exist: true,
  isSecondPartOfDipoleOrHardware: false,
  oddBreaker: false,
  isSolarInverter: false,
  isStorageSystem: false,
};

const defaultAt = (position: number) => ({
  ...defaultBreakerInformation,
  oddBreaker: isOdd(position),
});

export const processSpaceInfo = (
  { spaceId, name, state, hasWexoDrive, latestMeasurement, branch }: SpaceData,
  position: number,
  dipole?: boolean | null,
): BreakerInformation => ({
  ...defaultAt(position),
  spaceId,
  name,
  state,
  hasWexoDrive: !!hasWexoDrive,
  power: latestMeasurement?.value,
  amperage: branch?.breakerRatingKey,
  double: dipole,
  breakers: dipole ? [position, position + 2] : [position],
});

export const processHardwareInfo = (
  { model, type }: PanelHardware,
  position: number,
): BreakerInformation => ({
  ...defaultAt(position),
  name: model,
  double: true,
  breakers: [position, position + 2],
  isSolarInverter: type === HardwareType.SOLAR_INVERTER,
  isStorageSystem: type === HardwareType.STORAGE_HARDWARE,
});

/** The home's live figures list a panel's hardware without its `branches`, which are loaded separately. */
export const isWiringKnown = (hardware: readonly PanelHardware[]): boolean =>
  hardware.every(({ branches }) => branches !== undefined);

/** One record for each position, or none for a panel of which nothing is known. */
export function parseBreakersInformation(
  spaces: readonly SpaceData[] = [],
  hardware: readonly PanelHardware[] = [],
): BreakerInformation[] {
  if (!spaces.length && !hardware.length) return [];
  const inPanel = hardware.filter(({ branches }) =>
    branches?.some(({ location }) => location === BreakerLocation.IN_PANEL),
  );
  const spaceAt = (position: number) => spaces.find(({ branch }) => branch?.tabNumber === position);
  const deviceAt = (position: number) =>
    inPanel.find(({ branches }) => branches?.some(({ tabNumber }) => tabNumber === position));

  return POSITIONS.map((position) => {
    const space = spaceAt(position);
    if (space) return processSpaceInfo(space, position, space.branch?.dipole);
    const device = deviceAt(position);
    if (device) return processHardwareInfo(device, position);
    return spaceAt(position - 2)?.branch?.dipole || deviceAt(position - 2)
      ? { ...defaultAt(position), isSecondPartOfDipoleOrHardware: true }
      : { ...defaultAt(position), exist: false };
  });
}

/** A circuit opens its dashboard, hardware the statistics. */
export function navigate(
  dispatch: Dispatch,
  { spaceId, hasWexoDrive, isStorageSystem }: BreakerInformation,
): void {
  const { BATTERY, SOLAR } = TabsQuantifiedHome;
  if (spaceId) navigateToCircuit(dispatch, spaceId, { checkCharger: hasWexoDrive });
  else navigateToQuantifiedHome(isStorageSystem ? BATTERY : SOLAR);
}
