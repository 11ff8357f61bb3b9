import { randomUUID } from 'node:crypto';
import type { ChargerRecord } from '../homes/build';
import { service as vehicleCloud } from '../services/vehicleCloud';
import { VEHICLES } from './catalogues';
import { ApiError, type Context } from './context';

/** The versions of each vehicle model. A model that isn't listed has none. */
export const VERSIONS: Record<string, string[]> = {
  'Model 3': ['Standard Range', 'Long Range', 'Performance'],
  'Model Y': ['Long Range', 'Performance'],
  'Mustang Mach-E': ['Select', 'Premium', 'GT'],
  'IONIQ 5': ['SE', 'SEL', 'Limited'],
  R1T: ['Dual Motor', 'Quad Motor'],
  LEAF: ['SV Plus'],
};

/** What can go wrong with a vehicle's connection, by what the owner has to do about it. */
export const VEHICLE_ERRORS = {
  REAUTHENTICATE: {
    code: 'SIGN_IN_EXPIRED',
    description: 'Your vehicle account has signed you out. Sign in again to see charge and range.',
  },
  DISCONNECT_RECONNECT: {
    code: 'PERMISSION_WITHDRAWN',
    description: 'Your vehicle no longer shares its data. Disconnect it and connect it again.',
  },
  RESOLVE_OUTSIDE_WEXO: {
    code: 'SUBSCRIPTION_ENDED',
    description: "Your vehicle's connected services have ended. Renew them in its maker's app.",
  },
  NO_RESOLUTION_FYI_ONLY: {
    code: 'VEHICLE_ASLEEP',
    description: 'Your vehicle is asleep. Its charge and range will update when it wakes.',
  },
};

export type Resolution = keyof typeof VEHICLE_ERRORS;

/** The make of the vehicle that is connected to each charger, and the connection's error, if any. */
const connections = new WeakMap<ChargerRecord, { make: string; error?: Resolution }>();

export const signInAddress = (origin: string, { charger }: ChargerRecord, brand?: string | null) =>
  vehicleCloud.address(origin, {
    charger: charger.id,
    state: randomUUID(),
    ...(brand && { brand }),
  });

/** The owner has one vehicle of each make, and each can be connected to one charger. */
export function connectVehicle(record: ChargerRecord, brand?: string | null): string {
  const known = record.personalization;
  const make = brand ?? known?.make ?? 'Tesla';
  const others = record.circuit.panel.home.chargers.filter((other) => other !== record);
  if (others.some((other) => connections.get(other)?.make === make)) {
    throw new ApiError('Vehicle already linked to another WEXO Drive', 'CONFLICT', true);
  }
  if (known?.make !== make) {
    record.personalization = {
      drivePersonalizationId: known?.drivePersonalizationId ?? randomUUID(),
      make,
      model: VEHICLES[make]?.[0] ?? '',
      year: 2023,
      version: null,
    };
  }
  connections.set(record, { make });
  record.smartcarId ??= randomUUID();
  return record.smartcarId;
}

export function disconnectVehicle(record: ChargerRecord): void {
  connections.delete(record);
  record.smartcarId = null;
}

/** Gives the vehicle's connection an error; without one, ends the present error. */
export function setVehicleError(record: ChargerRecord, error?: Resolution): void {
  const connection = connections.get(record);
  if (connection) connection.error = error;
}

export function smartcarOf(record: ChargerRecord, { origin }: Context) {
  const { smartcarId } = record;
  const resolution = connections.get(record)?.error;
  if (!resolution) return { smartcarId, status: smartcarId ? 'CONNECTED' : 'NOT_CONNECTED' };
  const error = {
    type: 'VEHICLE',
    ...VEHICLE_ERRORS[resolution],
    resolution,
    reauthenticationUrl: resolution === 'REAUTHENTICATE' ? signInAddress(origin, record) : null,
  };
  return { smartcarId, status: 'ERROR', error };
}
