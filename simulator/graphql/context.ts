import type { ChargerRecord, Circuit, Home, Panel } from '../homes/build';
import type { Account, World } from '../world';

/** What every resolver gets: the account that asks, and the simulated world. */
export interface Context {
  world: World;
  account: Account;
  /** The simulator's address as the caller sees it, to build links that lead back to it. */
  origin: string;
}

export class ApiError extends Error {
  constructor(
    message: string,
    readonly code: string,
    /** Whether the app may show the message. */
    readonly display = false,
  ) {
    super(message);
  }

  get extensions() {
    return { code: this.code, display: this.display };
  }
}

/** Finds only panels of the account's own homes, so that no account reaches another's. */
export function findPanel({ account }: Context, panelId: string): Panel {
  const panel = account
    .homes()
    .flatMap((home) => home.panels)
    .find((one) => one.id === panelId);
  if (!panel) throw new ApiError('Panel not found', 'NOT_FOUND');
  return panel;
}

export function findCircuit(context: Context, panelId: string, spaceId: string): Circuit {
  const circuit = findPanel(context, panelId).circuits.find((one) => one.id === spaceId);
  if (!circuit) throw new ApiError('Circuit not found', 'NOT_FOUND');
  return circuit;
}

export function findHome({ account }: Context, buildingId: string): Home {
  const home = account.homes().find((one) => one.id === buildingId);
  if (!home) throw new ApiError('Home not found', 'NOT_FOUND');
  return home;
}

export interface OfPanel {
  panelId: string;
}
export interface OfCircuit extends OfPanel {
  spaceId: string;
}
export interface OfHardware extends OfPanel {
  hardwareId: string;
}
export interface OfHome {
  buildingId: string;
}

export const own = <T>(record: T | undefined, what: string): T => {
  if (record === undefined) throw new ApiError(`${what} not found`, 'NOT_FOUND');
  return record;
};

export function findCharger(context: Context, { panelId, hardwareId }: OfHardware): ChargerRecord {
  const { home } = findPanel(context, panelId);
  return own(
    home.chargers.find(({ charger }) => charger.id === hardwareId),
    'Charger',
  );
}
