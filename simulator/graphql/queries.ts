/*
 * Answers the read-only queries of the graph and holds the lookups and the error type they use. A
 * resolver takes the account from the context, finds the object by id among the account's homes
 * and passes it to a function that builds the fields. Catalogue queries skip the lookup and answer
 * from constants.
 */
import { DateTime } from 'luxon';
import { pointsOf, type TimeWindow } from '../home/windows';
import type { Circuit, Home, Panel } from '../homes/build';
import type { Account, World } from '../world';
import { userOf } from './buildings';
import { APPLIANCE_BRANDS, SMARTCAR_MAKES, UTILITIES, VEHICLES } from './catalogues';
import { circuitOf } from './circuits';
import { CATEGORIES } from './notifications';
import { panelOf } from './panels';

/** Who asks, and the world that answers. */
export interface Context {
  world: World;
  account: Account;
}

/**
 * Carries a code for the app besides the message. `display` is false unless set, so a plain 'Panel
 * not found' is not marked as fit to show.
 */
export class ApiError extends Error {
  constructor(
    message: string,
    readonly code: string,
    /** Whether the app may show the message. */
    readonly display = false,
  ) {
    super(message);
  }

  /**
   * GraphQL copies the `extensions` of a thrown error into the response, which is how code and
   * display flag reach the app.
   */
  get extensions() {
    return { code: this.code, display: this.display };
  }
}

/** Only what belongs to the account can be found. */
export function findPanel({ account }: Context, panelId: string): Panel {
  // The search starts from the account, so a panel of another account gives the same error as an
  // id that doesn't exist.
  const panel = account
    .homes()
    .flatMap((home) => home.panels)
    .find((one) => one.id === panelId);
  if (!panel) throw new ApiError('Panel not found', 'NOT_FOUND');
  return panel;
}

/**
 * Searches one panel only, so a valid circuit id together with the wrong panel id is not found.
 */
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

export const queries = {
  currentUser: (_: unknown, { account }: Context) => userOf(account),

  getUser({ userId }: { userId: string }, { account }: Context) {
    // Another user's id is answered as unknown rather than forbidden.
    if (userId !== account.id) throw new ApiError('User not found', 'NOT_FOUND');
    return userOf(account);
  },

  getPanel: ({ panelId }: { panelId: string }, context: Context) =>
    panelOf(findPanel(context, panelId)),

  getSpace: ({ panelId, spaceId }: { panelId: string; spaceId: string }, context: Context) =>
    circuitOf(findCircuit(context, panelId, spaceId)),

  // The addresses go out with `{{redirectUri}}` still in them, for the receiver to fill in.
  getAlexaUrl: () => ({
    alexaApp: 'https://alexa.example.com/link?redirect_uri={{redirectUri}}',
    lwaFallback: 'https://alexa.example.com/login?redirect_uri={{redirectUri}}',
  }),

  // Encoding keeps the id a single parameter: 'a&b' becomes 'a%26b' and 'h:1' becomes 'h%3A1'.
  getSmartcarAuthUrlForDrive: ({ hardwareId }: { hardwareId: string }) =>
    `/vehicle-connection?charger=${encodeURIComponent(hardwareId)}`,

  getRatePlanDetails({ masterTariffId }: { masterTariffId: string }) {
    // Goes through the utilities instead of a flat list of plans because the answer also needs the
    // utility's name. The first plan with the id wins, and an unknown id gives null.
    for (const { name, plans } of UTILITIES) {
      const plan = plans.find((one) => one.masterTariffId === masterTariffId);
      if (plan) {
        return {
          tariffName: plan.name,
          tariffCode: plan.code,
          utilityName: name,
          startTime: `${String(plan.from).padStart(2, '0')}:00`,
          endTime: `${String(plan.to).padStart(2, '0')}:00`,
          observeOnDays: [1, 2, 3, 4, 5, 6, 7],
        };
      }
    }
    return null;
  },

  // The simulator stands in for no outside service, so it has no keys to hand out.
  getThirdPartyApiKey: () => [],

  getApplianceMonitoringEnrollmentQuestions: () => ({
    brands: APPLIANCE_BRANDS,
    enrollmentQuestions: [
      {
        title: 'About how old is it, in years?',
        responseKey: 'age',
        responseType: 'NUMBER',
        options: null,
        defaults: null,
      },
      {
        title: 'Does it have an energy label?',
        responseKey: 'label',
        responseType: 'BOOLEAN',
        options: null,
        defaults: null,
      },
    ],
  }),

  getVehiclePersonalizationOptions({
    filter,
  }: {
    filter?: { make?: string | null; model?: string | null } | null;
  }) {
    const supportSmartcar = (make: string) => SMARTCAR_MAKES.includes(make);
    const { make, model } = filter ?? {};
    // An empty make counts as none and lists the makes.
    if (!make) {
      return Object.keys(VEHICLES).map((one) => ({
        make: one,
        supportSmartcar: supportSmartcar(one),
      }));
    }
    // An unknown make gives an empty list. Without a model all models of the make are listed,
    // otherwise only the exact match.
    return (VEHICLES[make] ?? [])
      .filter((one) => !model || one === model)
      .map((one) => ({ make, model: one, supportSmartcar: supportSmartcar(make) }));
  },

  // The pattern covers the whole string, so '02139' passes while '2139' and '02139-1234' give an
  // empty list.
  getUtilitiesByZipcode: ({ zipcode }: { zipcode: string }) =>
    /^\d{5}$/.test(zipcode) ? UTILITIES.map(({ utilityId, name }) => ({ utilityId, name })) : [],

  getRatePlansByUtility: ({ utilityId }: { utilityId: string }) =>
    UTILITIES.find((utility) => utility.utilityId === utilityId)?.plans ?? [],

  // Gives the energy of one measurable as base64 CSV, with a row for each hour of the window that
  // has begun. The type and id are first turned into meter names, whose energy is then added up
  // for each hour.
  getMeasurementHistoryCsv(
    args: { panelId: string; measurableId: string; measurableType: string; window: TimeWindow },
    context: Context,
  ) {
    const { home } = findPanel(context, args.panelId);
    const { model } = home;
    const zone = model.definition.timezone;
    const meters = csvMeters(home, args.measurableType, args.measurableId);
    // The resolution comes after the spread, so it overrides the one in the caller's window. Hours
    // that start at or after the model's present are dropped, while the running hour stays.
    const rows = pointsOf({ ...args.window, resolution: 'HOURLY' }, model.now, zone)
      .filter(({ from }) => from < model.now)
      .map(({ from, to }) => {
        // Two meters with 0.5 and 0.25 give 0.7500. Without meters the sum stays 0.
        const energy = meters.reduce((sum, meter) => sum + model.energy(meter, from, to), 0);
        return `${DateTime.fromMillis(from, { zone }).toISO()},${energy.toFixed(4)}`;
      });
    return Buffer.from(['start,kWh', ...rows].join('\n')).toString('base64');
  },

  getKumoCloudAuthUrl: () => '/mini-split-sign-in',

  getNotificationCategories: () => CATEGORIES,
};

/**
 * Names the flows or loads that make up a measurable. The four sources use the home's flows and
 * ignore the id. For the battery only energy given out counts, and for the grid only energy drawn.
 */
function csvMeters(home: Home, type: string, id: string): string[] {
  switch (type) {
    case 'SOLAR':
      return ['solarToHome', 'solarToBattery', 'solarToGrid'];
    case 'GRID':
      return ['gridToHome', 'gridToBattery'];
    case 'BATTERY':
      return ['batteryToHome', 'batteryToGrid'];
    case 'BUILDING_CONNECTION':
      return ['solarToHome', 'batteryToHome', 'gridToHome'];
    default:
      // A circuit is named by itself or by its breaker position.
      return home.model.loads.filter((load) => id.startsWith(load.id)).map((load) => load.id);
  }
}
