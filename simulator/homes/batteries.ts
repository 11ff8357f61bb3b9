/*
 * Sets up accounts whose homes differ in their battery, and the faults that a battery connection
 * can raise on a panel. The definitions are mapleStreet with some battery fields replaced. A
 * running calibration or a fault is state of a built Home and not part of its definition, so the
 * prepare functions set it there.
 */
import type { Home } from './build';
import type { HomeDefinition } from './define';
import { type AccountDefinition, person } from './defineAccount';
import { raiseFault } from './faults';
import { mapleStreet } from './maple-street';

export const GATEWAY_PASSWORD = 'Gateway-Local-1';
export const WRONG_PASSWORD_FAULT = 'PT_BATTERY_TESLA_AUTH_ERROR_V2_RESET';

const linkTo = (destination: string) => `?destinationKey=${destination}&buildingId=CURRENT`;

/**
 * Puts the fault on the first panel only; a home without panels is left as it is.
 */
export function refusePassword({ panels: [panel] }: Home): void {
  if (panel) raiseFault(panel, { code: WRONG_PASSWORD_FAULT, linkPath: linkTo('POWERWALL') });
}

function loseBattery({ panels: [panel] }: Home, linkPath: string | null): void {
  if (panel) raiseFault(panel, { code: 'PT_BATTERY_CONNECTION_LOST_V2', linkPath });
}

/**
 * Replaces top-level battery fields whole, so a gateway given here must be complete. If
 * mapleStreet had no battery, the result would have none either.
 */
const withBattery = (battery: Partial<HomeDefinition['battery']>): HomeDefinition => ({
  ...mapleStreet,
  battery: mapleStreet.battery && { ...mapleStreet.battery, ...battery },
});

/**
 * Names no gateway, so whatever mapleStreet's battery holds under that key is kept.
 */
const enphase = { brand: 'Enphase', model: 'IQ Battery 10', capacity: 10, reserve: 3 };

const powerwall2 = withBattery({
  model: 'Powerwall 2',
  gateway: {
    version: 'GATEWAY_2',
    serialNumber: 'sim00000004k7',
    label: 'WIFI:T:WPA;S:TEG-4K7;P:MAPLELABEL;; P:0000000-00-A:S:SIM00000004K7',
  },
});

const firstGateway = withBattery({
  model: 'Powerwall 2',
  gateway: {
    version: 'GATEWAY_1',
    serialNumber: 'sim00000002b9',
    label: 'P1118431-00-A:SIM00000002B9',
  },
});

const flags = { ENABLE_LINK_PATH_USAGE: true, ENABLE_MANUAL_GRID_STATE_UPDATES: true };

function startCalibrating(home: Home) {
  home.isBatteryCalibrating = true;
}

export const accounts: AccountDefinition[] = [
  {
    ...person,
    email: 'calibrating@example.com',
    homes: [withBattery(enphase)],
    prepare: startCalibrating,
  },
  {
    ...person,
    email: 'slow-calibration@example.com',
    homes: [withBattery({ ...enphase, calibrationTime: 22_000 })],
    prepare: startCalibrating,
  },
  { ...person, email: 'gateway@example.com', homes: [powerwall2], flags, prepare: refusePassword },
  { ...person, email: 'first-gateway@example.com', homes: [firstGateway], flags },
  {
    ...person,
    email: 'lost-battery@example.com',
    homes: [powerwall2],
    flags,
    prepare: (home) => loseBattery(home, linkTo('BACKUP_COMMUNICATION_LOST')),
  },
  {
    ...person,
    email: 'lost-battery-no-link@example.com',
    homes: [powerwall2],
    flags,
    // The same fault as above, but with null in place of the link.
    prepare: (home) => loseBattery(home, null),
  },
];
