import { spanOf, type TimeWindow } from '../home/windows';
import type { Home, RatePlan } from '../homes/build';
import type { Account, World } from '../world';
import { batteryOf } from './battery';
import { circuitOf } from './circuits';
import { notificationsOf } from './notifications';
import { buildingConnectionOf, gridOf, panelOf, solarOf } from './panels';

export function buildingOf(home: Home): Record<string, unknown> {
  const { definition } = home;
  const first = home.panels[0];
  return {
    buildingId: home.id,
    name: home.name,
    streetLine: home.street,
    secondaryLine: null,
    city: home.city,
    state: home.state,
    zipcode: home.zipcode,
    accepted: home.accepted,
    utilityRatePlan: home.tariffId,
    buildingUtilityRatePlan: home.ratePlan && ratePlanOf(home.ratePlan),
    assistantLink: null,
    hasWexoDrive: home.chargers.length > 0,
    hasSolar: Boolean(definition.solar),
    hasStorage: Boolean(definition.battery),
    applianceMonitoringState: 'INELIGIBLE',
    buildingConnection: () => buildingConnectionOf(home),
    solar: () => solarOf(home),
    battery: () => batteryOf(home),
    grid: () => gridOf(home),
    gridFuelMix: ({ duration }: { duration: TimeWindow['duration'] }) => fuelMixOf(home, duration),
    multiPanels: () => home.panels.map(panelOf),
    specificPanel: ({ panelId }: { panelId: string }) => {
      const panel = home.panels.find((one) => one.id === panelId);
      return panel ? panelOf(panel) : null;
    },
    panel: () => first && panelOf(first),
    rooms: () => home.rooms.map((room) => roomOf(home, room.id)),
    users: (_: unknown, { world }: { world: World }) => usersOf(home, world),
    homeAppBranding: {
      name: 'Wexo',
      brandingId: 'wexo',
      logoKey: 'wexo',
      primaryColorHex: '#1F1F1F',
      iconLightMode: true,
    },
    notifications: (page: Parameters<typeof notificationsOf>[1]) => notificationsOf(home, page),
  };
}

export function roomOf(home: Home, roomId: string) {
  const room = home.rooms.find((one) => one.id === roomId);
  if (!room) return null;
  const circuits = home.panels.flatMap((panel) => panel.circuits);
  return {
    roomId: room.id,
    name: room.name,
    spaces: () => circuits.filter((circuit) => room.circuits.includes(circuit.id)).map(circuitOf),
  };
}

export function userOf(account: Account) {
  return {
    userId: account.id,
    email: account.email,
    fullName: account.fullName,
    shortName: account.fullName.split(' ')[0],
    phoneNumber: account.phoneNumber,
    alexaEnabled: account.alexaEnabled,
    cognitoUserStatus: account.definition.temporaryPassword ? 'FORCE_CHANGE_PASSWORD' : 'CONFIRMED',
    acceptedHomeownerTos: {
      valid: account.acceptedTermsAt !== null,
      acceptedAt: account.acceptedTermsAt && new Date(account.acceptedTermsAt).toISOString(),
    },
    notificationPreferences: () =>
      [...account.preferences].map(([notificationCategoryId, preference]) => ({
        notificationCategoryId,
        slug: notificationCategoryId,
        preference,
      })),
    buildings: () => account.homes().map(buildingOf),
    specificBuilding: ({ buildingId }: { buildingId: string }) => {
      const home = account.homes().find((one) => one.id === buildingId);
      return home ? buildingOf(home) : null;
    },
  };
}

function usersOf(home: Home, world: World) {
  const owners = world.accounts.filter(
    ({ definition }) => definition.email === home.owner || home.members.includes(definition.email),
  );
  const invited = home.members.filter((email) => !owners.some((owner) => owner.email === email));
  return [
    ...owners.map(userOf),
    ...invited.map((email) => ({
      userId: `invited:${email}`,
      email,
      fullName: null,
      shortName: null,
      phoneNumber: null,
      cognitoUserStatus: 'FORCE_CHANGE_PASSWORD',
    })),
  ];
}

export function ratePlanOf(plan: RatePlan) {
  return plan.kind === 'FLAT_RATE'
    ? { flatRatePlan: { type: plan.kind, flatRate: plan.rate }, timeOfUsePlan: null }
    : { flatRatePlan: null, timeOfUsePlan: { type: plan.kind, periods: plan.periods } };
}

/** The generation mix of the region's grid, in percent; they add up to 100. */
const FUELS = {
  NATURAL_GAS: 38,
  SOLAR: 21,
  HYDRO: 14,
  WIND: 11,
  NUCLEAR: 9,
  COAL: 3,
  PETROLEUM: 1,
  OTHER: 3,
};

function fuelMixOf({ model }: Home, duration: TimeWindow['duration']) {
  const { from, to } = spanOf({ duration }, model.now, model.definition.timezone);
  const hours = (Math.min(to, model.now) - from) / 3_600_000;
  return Object.entries(FUELS).map(([fuelSource, percent]) => ({
    balancingAuthority: 'CISO',
    timestamp: new Date(from).toISOString(),
    valueMegawattHours: percent * 260 * hours,
    valueFractionOfTotal: percent,
    fuelSource,
  }));
}
