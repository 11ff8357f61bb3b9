import { PaletteTavelin } from '@/legacy/components/theme';
import { openOutside } from '@/platform/openOutside';
import { ExternalRoutes } from '@/shell/routes';
import { DriveHardwareState, type DriveHwLed, EVSE_CHARGE_MODE } from '@/store/enums';
import type { WexoDriveData } from '@/store/wexoDrive';

type ChargeMode = NonNullable<WexoDriveData['selectedChargeMode']>;

/** The charge modes in which the light that runs to the vehicle is white. The others charge from the sun. */
export const chargeModesWithWhiteLine: readonly ChargeMode[] = [
  EVSE_CHARGE_MODE.SCHEDULE_OFF_PEAK,
  EVSE_CHARGE_MODE.SPEED_FAST,
  EVSE_CHARGE_MODE.SPEED_NORMAL,
];

const solarModes: readonly ChargeMode[] = [
  EVSE_CHARGE_MODE.SOURCE_SOLAR,
  EVSE_CHARGE_MODE.SOURCE_EXCESS_SOLAR,
  EVSE_CHARGE_MODE.SOLAR_CHARGING,
];

export const isSolarMode = (mode?: ChargeMode | null): boolean =>
  !!mode && solarModes.includes(mode);

/** What a charger does right now, as far as its pictures show it. */
export interface Charging {
  isCharging: boolean;
  isOffGrid: boolean;
  hasStorage: boolean;
  watts: number;
  chargeMode?: ChargeMode | null;
  /** The current that the charger offers the vehicle. */
  advertisedCurrentA: number;
  sunshineEnabled: boolean;
  /** Whether the grid adds to a solar charge: beyond the sun's power, or during the top-up hours. */
  isToppedUp: boolean;
}

export type LineSpeed = 'slow' | 'fast' | 'superFast';

/** The light that runs from the panel to the vehicle. */
export interface LineAnimation {
  speed: LineSpeed;
  color: string;
}

const FAST_FROM_WATTS = 2400;
const SUPER_FAST_FROM_WATTS = 9600;

const solarColor = ({ sunshineEnabled, isToppedUp }: Charging): string =>
  sunshineEnabled && isToppedUp ? PaletteTavelin.purple100 : PaletteTavelin.yellow100;

/** None while no energy flows to the vehicle. */
export function getAvatarLineAnimation(charging: Charging): LineAnimation | undefined {
  const { isCharging, isOffGrid, hasStorage, watts, chargeMode, advertisedCurrentA } = charging;
  if (!isCharging) return undefined;
  if (isOffGrid) {
    const speed = watts < FAST_FROM_WATTS ? 'slow' : 'fast';
    return hasStorage ? { speed, color: PaletteTavelin.white100 } : undefined;
  }
  if (advertisedCurrentA <= 0) return undefined;
  const isWhite = !!chargeMode && chargeModesWithWhiteLine.includes(chargeMode);
  return {
    speed: watts < FAST_FROM_WATTS ? 'slow' : watts < SUPER_FAST_FROM_WATTS ? 'fast' : 'superFast',
    color: isWhite ? PaletteTavelin.white100 : solarColor(charging),
  };
}

/** The colour of the line that feeds the panel. Red means that nothing can: an outage without a battery. */
export function leftLineColor(charging: Charging): string {
  const { isCharging, isOffGrid, hasStorage, chargeMode, advertisedCurrentA } = charging;
  if (isOffGrid && !hasStorage) return PaletteTavelin.red100;
  if (!isCharging) return PaletteTavelin.black200;
  if (!isSolarMode(chargeMode)) return PaletteTavelin.white100;
  return advertisedCurrentA > 0 ? solarColor(charging) : PaletteTavelin.black200;
}

export function powerUnitValueColor(charging: Charging): string {
  const { isCharging, chargeMode, advertisedCurrentA } = charging;
  if (!isCharging) return PaletteTavelin.gray900;
  return isSolarMode(chargeMode) && advertisedCurrentA > 0
    ? solarColor(charging)
    : PaletteTavelin.white100;
}

export const carIconColor = (personalization?: WexoDriveData['personalization']): string =>
  personalization ? PaletteTavelin.white100 : PaletteTavelin.gray1600;

/** The charger's status light. */
export const driveHwLedToColor: Readonly<Record<DriveHwLed, string>> = {
  AMBER: PaletteTavelin.amber,
  GREEN: PaletteTavelin.green100,
  WHITE: PaletteTavelin.white100,
  BLUE: PaletteTavelin.blue700,
  PURPLE: PaletteTavelin.purple100,
  RED: PaletteTavelin.red100,
};

/** What a press on the padlock asks for. */
export const getNewDriveHardwareState = (state?: DriveHardwareState | null): DriveHardwareState =>
  state === DriveHardwareState.LOCK ? DriveHardwareState.UNLOCK : DriveHardwareState.LOCK;

export const openGenericDriveFAQs = () => openOutside(ExternalRoutes.WEXO_DRIVE_FAQ_URL);
export const openChargeWithSunshineFAQs = () =>
  openOutside(ExternalRoutes.CHARGE_WITH_SUNSHINE_FAQ_URL);
