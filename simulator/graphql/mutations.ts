/*
 * Changes the simulated homes and accounts in memory. A mutation typically finds its object
 * through the request's context, writes to that object directly, and answers with fields built
 * from it, with a plain value or with true. Since the found object is the stored one, a change
 * needs no separate save step. Arguments left out usually keep the old value, while lists usually
 * replace the old list whole. Finished setup steps are struck off a panel's outstanding list by
 * done.
 */
import { randomUUID } from 'node:crypto';
import type { ChargeMode, ChargeSchedule } from '../home/charger';
import type { BatteryModel, Priority } from '../home/model';
import type { Appliance, ChargerRecord, RatePeriod } from '../homes/build';
import { batteryOf } from './battery';
import { buildingOf, ratePlanOf, roomOf, userOf } from './buildings';
import { VEHICLES } from './catalogues';
import { circuitOf } from './circuits';
import { tell } from './notifications';
import { panelOf } from './panels';
import { ApiError, type Context, findCircuit, findHome, findPanel } from './queries';

interface OfPanel {
  panelId: string;
}
/**
 * Circuits and hardware are addressed together with their panel, because their lookups start from
 * the panel's id.
 */
interface OfCircuit extends OfPanel {
  spaceId: string;
}
interface OfHardware extends OfPanel {
  hardwareId: string;
}
interface OfHome {
  buildingId: string;
}

/**
 * Returns the very record it was given, so callers can write to the result. Only undefined, which
 * find gives for no match, raises the error; null would pass through.
 */
const own = <T>(record: T | undefined, what: string): T => {
  if (record === undefined) throw new ApiError(`${what} not found`, 'NOT_FOUND');
  return record;
};

/**
 * Chargers are listed on the home, so the id of any panel in that home leads to the same charger.
 */
function findCharger(context: Context, { panelId, hardwareId }: OfHardware): ChargerRecord {
  const { home } = findPanel(context, panelId);
  return own(
    home.chargers.find(({ charger }) => charger.id === hardwareId),
    'Charger',
  );
}

export const mutations = {
  updateUser(
    args: {
      userId: string;
      acceptedTos?: boolean;
      email?: string;
      phoneNumber?: string;
      fullName?: string;
    },
    { account, world }: Context,
  ) {
    if (args.userId !== account.id) throw new ApiError('Not allowed', 'FORBIDDEN');
    // A missing or null argument keeps the stored value, while an empty string replaces it.
    account.fullName = args.fullName ?? account.fullName;
    account.phoneNumber = args.phoneNumber ?? account.phoneNumber;
    account.email = args.email ?? account.email;
    // Passing false does not withdraw an earlier acceptance; passing true again moves the time
    // forward.
    if (args.acceptedTos) account.acceptedTermsAt = world.clock.now();
    return userOf(account);
  },

  acceptBuilding({ buildingId }: OfHome, context: Context) {
    findHome(context, buildingId).accepted = true;
    return buildingId;
  },

  // A failed attempt is no error: the panel stays on its old network and the answer is that
  // network's name. A caller learns the outcome by comparing the answer with the name it asked
  // for.
  setPanelWifi(args: OfPanel & { networkName: string; password: string }, context: Context) {
    const panel = findPanel(context, args.panelId);
    const network = panel.networks.find(({ networkName }) => networkName === args.networkName);
    // An open network accepts any password and a secured one needs at least 8 characters, so 7
    // fail and 8 join. A name that is not among the panel's networks never joins.
    const joins = network && (!network.secured || args.password.length >= 8);
    if (joins) {
      panel.network = args.networkName;
      done(panel.outstandingOnboarding, 'SETUP_INTERNET_CONNECTION');
    }
    return panel.network;
  },

  setSpaceState(args: OfCircuit & { state: 'ENABLED' | 'DISABLED' }, context: Context) {
    const circuit = findCircuit(context, args.panelId, args.spaceId);
    const { load, panel } = circuit;
    // The check comes before the write, so a refused request leaves the load as it was.
    if (load.alwaysOn || load.charger) {
      throw new ApiError('This circuit can’t be switched.', 'CIRCUIT_LOCKED', true);
    }
    // This has to precede the feed entry, whose text reads the new state.
    load.on = args.state === 'ENABLED';
    tell(
      panel.home,
      'CIRCUIT_SWITCHED',
      `**{{circuit}}** was switched ${load.on ? 'on' : 'off'}.`,
      {
        circuit: circuit.name,
        panelName: panel.name,
      },
    );
    return circuitOf(circuit);
  },

  updateSpace(
    args: OfCircuit & { name?: string; appliances?: Partial<Appliance>[] },
    context: Context,
  ) {
    const circuit = findCircuit(context, args.panelId, args.spaceId);
    circuit.name = args.name ?? circuit.name;
    // The list given replaces the old one, so an appliance left out is removed and an empty list
    // removes them all. An entry without an id gets a new one, and its other missing fields become
    // null, even if the appliance had them before. To change single fields, updateAppliance merges
    // instead.
    if (args.appliances) {
      circuit.appliances = args.appliances.map((appliance) => ({
        applianceId: appliance.applianceId ?? randomUUID(),
        name: appliance.name ?? null,
        icon: appliance.icon ?? null,
        programEnrollmentData: appliance.programEnrollmentData ?? null,
      }));
    }
    return circuitOf(circuit);
  },

  setSpacePriority(args: OfCircuit & { offGridPriority: Priority }, context: Context) {
    const circuit = findCircuit(context, args.panelId, args.spaceId);
    circuit.load.priority = args.offGridPriority;
    return circuitOf(circuit);
  },

  swapSpacePriorities(args: OfCircuit & { swapWithSpaceId: string }, context: Context) {
    const circuit = findCircuit(context, args.panelId, args.spaceId);
    const other = findCircuit(context, args.panelId, args.swapWithSpaceId);
    // The first priority is kept aside because the next line overwrites it. Both circuits are
    // looked up before either is changed, and both in the same panel.
    const { priority } = circuit.load;
    circuit.load.priority = other.load.priority;
    other.load.priority = priority;
    return circuitOf(circuit);
  },

  setAlwaysOnSpaces({ panelId, spaceIds }: OfPanel & { spaceIds: string[] }, context: Context) {
    const panel = findPanel(context, panelId);
    // The ids are the complete set: a circuit not named loses its always-on mark, and an empty
    // list clears the mark on the whole panel.
    for (const { id, load } of panel.circuits) load.alwaysOn = spaceIds.includes(id);
    done(panel.outstandingOnboarding, 'SETUP_INTERNET_LOCATIONS');
    return panelOf(panel);
  },

  updateBuilding(
    args: OfHome & {
      name?: string;
      zipcode?: string;
      streetLine?: string;
      city?: string;
      state?: string;
      utilityRatePlan?: string;
    },
    context: Context,
  ) {
    const home = findHome(context, args.buildingId);
    home.name = args.name ?? home.name;
    home.zipcode = args.zipcode ?? home.zipcode;
    home.street = args.streetLine ?? home.street;
    home.city = args.city ?? home.city;
    home.state = args.state ?? home.state;
    home.tariffId = args.utilityRatePlan ?? home.tariffId;
    // Each panel keeps its own list of outstanding steps, so naming the home has to strike the
    // step from all of them.
    if (args.name) {
      for (const panel of home.panels) done(panel.outstandingOnboarding, 'SETUP_NAME_YOUR_HOME');
    }
    return buildingOf(home);
  },

  createRoom(args: OfHome & { name: string; spaceIds?: string[] }, context: Context) {
    const home = findHome(context, args.buildingId);
    const id = randomUUID();
    // The room must be in the list before roomOf is called, since that gets only the home and the
    // new id.
    home.rooms.push({ id, name: args.name, circuits: args.spaceIds ?? [] });
    return roomOf(home, id);
  },

  updateRoom(
    args: OfHome & { roomId: string; name?: string; spaceIds?: string[] },
    context: Context,
  ) {
    const home = findHome(context, args.buildingId);
    const room = own(
      home.rooms.find(({ id }) => id === args.roomId),
      'Room',
    );
    room.name = args.name ?? room.name;
    // A given list replaces the room's circuits; an empty one empties the room, and leaving it out
    // keeps them.
    room.circuits = args.spaceIds ?? room.circuits;
    return roomOf(home, room.id);
  },

  removeRoom({ buildingId, roomId }: OfHome & { roomId: string }, context: Context) {
    const home = findHome(context, buildingId);
    // An unknown id removes nothing and still answers true. The filter makes a new array, so a
    // reference to the old one would still hold the room.
    home.rooms = home.rooms.filter(({ id }) => id !== roomId);
    return true;
  },

  updatePanel({ panelId, name }: OfPanel & { name?: string }, context: Context) {
    const panel = findPanel(context, panelId);
    panel.name = name ?? panel.name;
    return panelOf(panel);
  },

  setPanelDriveChargeConfig(
    args: OfPanel & {
      panelDriveChargeConfigurationId?: string;
      chargeMode: ChargeMode;
      gridChargeSchedule?: ChargeSchedule;
      fallbackOnGrid?: boolean;
    },
    context: Context,
  ) {
    const { home } = findPanel(context, args.panelId);
    // The configuration's id begins with its charger's; without one the only charger is meant.
    const record = own(
      home.chargers.find(({ charger }) =>
        args.panelDriveChargeConfigurationId?.startsWith(charger.id),
      ) ?? home.chargers[0],
      'Charger',
    );
    // An id that matches no charger also falls back to the home's first one, so the error arises
    // only in a home without chargers. The mode is replaced on each call, while the schedule and
    // the fallback keep their values when left out; false counts as given.
    record.charger.mode = args.chargeMode;
    record.charger.schedule = args.gridChargeSchedule ?? record.charger.schedule;
    record.charger.fallbackOnGrid = args.fallbackOnGrid ?? record.charger.fallbackOnGrid;
    return true;
  },

  createWexoDrivePersonalization: personalise,
  updateWexoDrivePersonalization: personalise,

  setDriveHardwareState(
    args: OfHardware & { state?: 'LOCK' | 'PAUSE' | 'START' | 'UNLOCK' },
    context: Context,
  ) {
    const { charger } = findCharger(context, args);
    // One argument drives two independent flags: LOCK and UNLOCK leave paused alone, PAUSE and
    // START leave locked alone. Without a state nothing changes.
    if (args.state === 'LOCK' || args.state === 'UNLOCK') charger.locked = args.state === 'LOCK';
    if (args.state === 'PAUSE' || args.state === 'START') charger.paused = args.state === 'PAUSE';
    return true;
  },

  updateBatterySettings(
    args: OfHardware & {
      batteryOperatingMode?: BatteryModel['mode'] | 'UNKNOWN';
      batteryBackupReservePct?: number;
      currentBatterySoePct?: number;
    },
    context: Context,
  ) {
    const panel = findPanel(context, args.panelId);
    const { home } = panel;
    const battery = own(home.definition.battery, 'Battery');
    // UNKNOWN is treated like a missing mode and keeps the current one.
    if (args.batteryOperatingMode && args.batteryOperatingMode !== 'UNKNOWN') {
      battery.mode = args.batteryOperatingMode;
    }
    // The reserve is stored as energy, not as a percentage: 20 percent of a capacity of 10 becomes
    // 2. The test is for undefined, not truthiness, so that a reserve of 0 can be set.
    if (args.batteryBackupReservePct !== undefined) {
      battery.reserve = (battery.capacity * args.batteryBackupReservePct) / 100;
    }
    // The percentage is turned into energy in the same way, so 80 with a capacity of 10 passes 8
    // to the model. Correcting the level also clears the home's battery fault.
    if (args.currentBatterySoePct !== undefined) {
      home.model.correctStateOfEnergy((battery.capacity * args.currentBatterySoePct) / 100);
      home.batteryFault = null;
    }
    // The answer is worked out from the stored values, so it also shows settings that this call
    // left alone. A reserve of 2 in 10 goes back to 20 percent, rounded to a whole number.
    return {
      completedAtUtc: new Date(home.model.now).toISOString(),
      hardware: {
        hardwareId: args.hardwareId,
        type: 'STORAGE_HARDWARE',
        additionalInfo: {
          batteryBackupReservePct: Math.round((battery.reserve / battery.capacity) * 100),
          batteryOperatingMode: battery.mode,
        },
        panel: { ...panelOf(panel), battery: () => batteryOf(home) },
      },
    };
  },

  // Nothing is scheduled in the simulator; the call only looks up the panel.
  sendBreakerSchedule: ({ panelId }: OfPanel, context: Context) =>
    Boolean(findPanel(context, panelId)),

  updateAppliance(
    args: { applianceId: string; appliancesInput: Partial<Appliance> },
    { account }: Context,
  ) {
    // The arguments name no home or panel, so the search runs through all circuits of the
    // account's own homes and takes the first match.
    const appliances = account
      .homes()
      .flatMap((home) => home.panels)
      .flatMap((panel) => panel.circuits)
      .flatMap((circuit) => circuit.appliances);
    const appliance = own(
      appliances.find(({ applianceId }) => applianceId === args.applianceId),
      'Appliance',
    );
    const { name, icon, programEnrollmentData } = args.appliancesInput;
    appliance.name = name ?? appliance.name;
    appliance.icon = icon ?? appliance.icon;
    // Only the keys given are replaced: stored a=1, b=2 with a new b=3 becomes a=1, b=3. The merge
    // is one level deep, so a nested object is replaced whole. If nothing was stored yet,
    // spreading null adds nothing.
    if (programEnrollmentData) {
      appliance.programEnrollmentData = {
        ...appliance.programEnrollmentData,
        ...programEnrollmentData,
      };
    }
    return appliance;
  },

  setBuildingUtilityRatePlan(
    args: OfHome & {
      buildingUtilityRatePlan: {
        flatRatePlan?: { flatRate?: number };
        timeOfUsePlan?: { periods?: RatePeriod[] };
      };
    },
    context: Context,
  ) {
    const home = findHome(context, args.buildingId);
    const { flatRatePlan, timeOfUsePlan } = args.buildingUtilityRatePlan;
    // A time-of-use plan wins if both kinds are given. With neither, the home gets a flat rate of
    // 0. The previous plan is replaced, not merged.
    home.ratePlan = timeOfUsePlan
      ? { kind: 'TIME_OF_USE', periods: timeOfUsePlan.periods ?? [] }
      : { kind: 'FLAT_RATE', rate: flatRatePlan?.flatRate ?? 0 };
    return ratePlanOf(home.ratePlan);
  },

  smartcarConnect(args: OfHardware & { code: string }, context: Context) {
    const record = findCharger(context, args);
    // Each call issues a new random id, which replaces the one from an earlier connection.
    record.smartcarId = randomUUID();
    return record.smartcarId;
  },

  smartcarDisconnect(args: OfHardware, context: Context) {
    findCharger(context, args).smartcarId = null;
    return true;
  },

  registerDevice: () => true,
  deregisterDevice: () => true,

  requestPanelHeartbeat: ({ panelId }: OfPanel, context: Context) =>
    Boolean(findPanel(context, panelId)),

  setPanelState({ panelId, state }: OfPanel & { state: 'ISLANDED' | 'ON_GRID' }, context: Context) {
    const panel = findPanel(context, panelId);
    // The grid state belongs to the home's model, so setting it through one panel changes it for
    // all panels of that home.
    panel.home.model.islanded = state === 'ISLANDED';
    return panelOf(panel);
  },

  updateTeslaGatewayPassword(
    args: OfHardware & { teslaGatewayPassword?: string },
    context: Context,
  ) {
    const { home } = findPanel(context, args.panelId);
    // Leaving the password out clears the stored one. The filter below drops just the fault with
    // the sign-in code and keeps the others.
    home.batteryPassword = args.teslaGatewayPassword ?? null;
    home.faults = home.faults.filter(
      ({ messageCode }) => messageCode !== 'PT_BATTERY_TESLA_AUTH_ERROR_V2_RESET',
    );
    return true;
  },

  updatePlmSettings(
    args: OfPanel & { plmSettings: { spaceId: string; plmPriority?: number | null }[] },
    context: Context,
  ) {
    // Settings are applied one after another, so an error at a later circuit would leave the
    // earlier ones changed. A missing or null priority removes the circuit's rank, and circuits
    // without a rank sort last.
    return args.plmSettings.map(({ spaceId, plmPriority }) => {
      const circuit = findCircuit(context, args.panelId, spaceId);
      circuit.plmPriority = plmPriority ?? null;
      return { spaceId, plmPriority: circuit.plmPriority };
    });
  },

  setNotificationPreferences(
    args: {
      userId: string;
      userNotificationPreferences: {
        notificationCategoryId: string;
        preference: 'OPT_IN' | 'OPT_OUT';
      }[];
    },
    { account }: Context,
  ) {
    if (args.userId !== account.id) throw new ApiError('Not allowed', 'FORBIDDEN');
    // Categories not mentioned keep their preference; if one is listed twice, the last entry wins.
    for (const { notificationCategoryId, preference } of args.userNotificationPreferences) {
      account.preferences.set(notificationCategoryId, preference);
    }
    return true;
  },

  addHomeowner({ email, buildingId }: OfHome & { email: string }, context: Context) {
    const home = findHome(context, buildingId);
    // The comparison is exact, so a different spelling or letter case counts as another person.
    if (home.members.includes(email)) {
      throw new ApiError('This person is already a member of the home.', 'CONFLICT', true);
    }
    home.members.push(email);
    // The id has the same form as the one that usersOf gives to a member without an account.
    return { userId: `invited:${email}`, email };
  },

  alexaEnable(_: unknown, { account }: Context) {
    account.alexaEnabled = true;
    return true;
  },

  alexaDisable(_: unknown, { account }: Context) {
    account.alexaEnabled = false;
    return true;
  },
};

/**
 * Serves both creating and updating: each field comes from the arguments, then from the stored
 * personalization, then from a default. The id survives updates and is random the first time.
 */
function personalise(
  args: OfHardware & {
    make?: string;
    model?: string;
    year?: number;
    version?: string;
    validate: boolean;
  },
  context: Context,
) {
  const record = findCharger(context, args);
  const known = record.personalization;
  // The new values are gathered in a separate object and stored only after the check, so a
  // rejected vehicle leaves the old personalization in place.
  const personalization = {
    drivePersonalizationId: known?.drivePersonalizationId ?? randomUUID(),
    make: args.make ?? known?.make ?? '',
    model: args.model ?? known?.model ?? '',
    year: args.year ?? known?.year ?? null,
    version: args.version ?? known?.version ?? null,
  };
  // A make or model that the owner typed, instead of picking it from the lists, goes unchecked.
  if (args.validate && !VEHICLES[personalization.make]?.includes(personalization.model)) {
    // A make that is not in the catalogue ends here too, because its missing list of models counts
    // as no match.
    throw new ApiError('Unknown vehicle', 'INVALID_VEHICLE');
  }
  record.personalization = personalization;
  return personalization;
}

/**
 * Edits the array in place, so the panel's own list changes. Repeating a finished step is harmless
 * thanks to the index check: without it, splice with -1 would remove the last step instead.
 */
function done(outstanding: string[], step: string): void {
  const at = outstanding.indexOf(step);
  if (at >= 0) outstanding.splice(at, 1);
}
