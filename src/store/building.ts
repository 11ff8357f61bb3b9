/*
 * Keeps the state of the home that is open: its ids, address, members and rooms, and the energy
 * data of its grid, solar and battery. `setBuildingData` merges partial data into the state before
 * it, while the room actions touch `rooms` alone. Adding, removing or changing a room has no
 * effect until a list of rooms is there. `logout` resets the whole state, and
 * `clearAfterBuildingChange` does the same but keeps the id of the newly opened home.
 */
import { createSlice, original, type PayloadAction } from '@reduxjs/toolkit';
import { mergeArrayByKey, mergeAvoidingArrayFields, mergeShallow } from '@/core/utilities/merge';
import { ApplianceMonitoringState, type BatterySoeState } from './enums';
import type { Measurement, PeriodMeasurements } from './measurements';
import type { FuelSource, UtilityRatePlanType } from './schemaEnums';
import { clearAfterBuildingChange, logout } from './sharedActions';

export { clearAfterBuildingChange };

export type RoomSpace = {
  spaceId: string;
  name?: string | null;
  state?: string | null;
  latestMeasurement?: Measurement | null;
};

export type Room = {
  roomId: string;
  name: string;
  spaces: RoomSpace[];
  buildingId?: string;
};

export type HomeMember = {
  userId: string;
  fullName?: string | null;
  email?: string | null;
  phoneNumber?: string | null;
  shortName?: string | null;
  cognitoUserStatus?: string | null;
};

export type GridFuelShare = {
  balancingAuthority?: string | null;
  timestamp?: string | null;
  valueMegawattHours?: number | null;
  valueFractionOfTotal?: number | null;
  /**
   * The template literal type takes the enum's values as plain strings, so raw text from a
   * response fits without a cast.
   */
  fuelSource?: `${FuelSource}` | null;
};

export type GridFuelMix = {
  todayFuel: GridFuelShare[];
  weekFuel: GridFuelShare[];
  monthFuel: GridFuelShare[];
  yearFuel: GridFuelShare[];
};

export type TimeOfUsePeriod = {
  fromDay: number;
  toDay: number;
  fromHour: number;
  toHour: number;
  rate: number;
};

export type BuildingUtilityRatePlan = {
  flatRatePlan?: { type?: `${UtilityRatePlanType}` | null; flatRate?: number | null } | null;
  timeOfUsePlan?: {
    type?: `${UtilityRatePlanType}` | null;
    periods?: TimeOfUsePeriod[] | null;
  } | null;
};

export type BuildingConnection = {
  latestMeasurement?: Measurement | null;
  gridLatestMeasurement?: Measurement | null;
  batteryLatestMeasurement?: Measurement | null;
  solarLatestMeasurement?: Measurement | null;
} & PeriodMeasurements<'Total' | 'DOLLARS' | 'Battery' | 'Grid' | 'Solar' | 'Comparative'>;

export type Grid = {
  latestMeasurement?: Measurement | null;
  returningSolarLatestMeasurement?: Measurement | null;
  returningBatteryLatestMeasurement?: Measurement | null;
  consumingLatestMeasurement?: Measurement | null;
} & PeriodMeasurements<'In' | 'Out' | 'ComparativeConsuming'>;

export type Solar = {
  latestMeasurement?: Measurement | null;
} & PeriodMeasurements<'Total' | 'Battery' | 'Grid' | 'Home' | 'Comparative'>;

/** How long the battery lasts, in milliseconds: from its present charge ("Remaining") or from a full one. */
export type BatteryPredictions = {
  totalTime?: number | null;
  totalTimeRemaining?: number | null;
  lowPriorityTime?: number | null;
  highPriorityTime?: number | null;
  lowPriorityTimeRemaining?: number | null;
  highPriorityTimeRemaining?: number | null;
};

type ChargeAt = { startTime?: string | null; value?: number | null };

export type Battery = {
  name?: string | null;
  capacity?: number | null;
  reserveCapacity?: number | null;
  predictions?: BatteryPredictions | null;
  chargeAtSunriseSunset?: { sunset?: ChargeAt | null; sunrise?: ChargeAt | null } | null;
  soeState?: BatterySoeState | null;
  latestMeasurementPower?: Measurement | null;
  latestMeasurementStateOfEnergy?: Measurement | null;
  latestMeasurementAll?: Measurement | null;
  latestMeasurementDischarging?: Measurement | null;
  latestMeasurementChargingGrid?: Measurement | null;
  latestMeasurementChargingSolar?: Measurement | null;
} & PeriodMeasurements<'In' | 'Out'>;

/**
 * Each required field needs a starting value in `initialState`, or the slice doesn't compile.
 */
export type BuildingState = {
  buildingId: string;
  mostUpstreamPanelId: string;
  assistantLink?: string | null;
  name?: string | null;
  multiPanels: unknown[];
  streetLine?: string | null;
  secondaryLine?: string | null;
  city?: string | null;
  state?: string | null;
  zipcode?: string | null;
  users: HomeMember[];
  accepted: boolean;
  createdAt: string;
  /** Undefined until the rooms are loaded. */
  rooms?: Room[];
  hasSolar: boolean;
  hasStorage: boolean;
  hasWexoDrive: boolean;
  gridFuelMix: GridFuelMix;
  homeAppBranding?: object | null;
  applianceMonitoringState?: ApplianceMonitoringState | null;
  /** The tariff's id, null without one. */
  utilityRatePlan: string | null;
  buildingUtilityRatePlan?: BuildingUtilityRatePlan | null;
  buildingConnection?: BuildingConnection | null;
  grid?: Grid | null;
  solar?: Solar | null;
  battery?: Battery | null;
};

/**
 * Serves as the state at start, after `logout` and, but for the id, after a change of home.
 * `rooms` is absent rather than empty, because an empty list would mean that the rooms are loaded
 * and there are none.
 */
const initialState: BuildingState = {
  buildingId: '',
  mostUpstreamPanelId: '',
  assistantLink: undefined,
  name: undefined,
  multiPanels: [],
  streetLine: '',
  secondaryLine: '',
  city: '',
  state: '',
  zipcode: '',
  users: [],
  accepted: false,
  createdAt: '',
  hasSolar: false,
  hasStorage: false,
  hasWexoDrive: false,
  gridFuelMix: { todayFuel: [], weekFuel: [], monthFuel: [], yearFuel: [] },
  homeAppBranding: undefined,
  applianceMonitoringState: ApplianceMonitoringState.UNKNOWN,
  utilityRatePlan: null,
};

const building = createSlice({
  name: 'building',
  initialState,
  reducers: {
    // The merge gets the plain state from before this action, through `original`, instead of
    // Immer's draft. Its result is returned as the new state, so the draft must not be changed
    // here as well: Immer throws when a reducer does both.
    setBuildingData(state, { payload }: PayloadAction<Partial<BuildingState>>) {
      return mergeAvoidingArrayFields<BuildingState>(original(state), payload, {
        // A plan's parts are replaced whole: no field of an old flat rate may stay in a new one.
        buildingUtilityRatePlan: (before, after) => after && mergeShallow(before, after),
      });
    },
    // Changes the two ids and leaves all other data in place; emptying the rest is the work of
    // `clearAfterBuildingChange`.
    setSelectedBuilding(
      state,
      { payload }: PayloadAction<{ buildingId: string; mostUpstreamPanelId: string }>,
    ) {
      state.buildingId = payload.buildingId;
      state.mostUpstreamPanelId = payload.mostUpstreamPanelId;
    },
    addRoom(state, { payload }: PayloadAction<Room>) {
      // A poll may have brought the new room before the answer to its creation arrived.
      if (state.rooms?.some(({ roomId }) => roomId === payload.roomId)) return;
      // Before the rooms are loaded this does nothing, so that `rooms` stays undefined. A list
      // with just the new room would pass for the complete one.
      state.rooms?.push(payload);
    },
    // An unknown id removes nothing, and a list that isn't loaded stays undefined.
    removeRoom(state, { payload }: PayloadAction<{ roomId: string }>) {
      state.rooms = state.rooms?.filter((room) => room.roomId !== payload.roomId);
    },
    // The payload replaces the room whole, without a merge: a field that it lacks, such as
    // `buildingId`, is gone afterwards. An id that isn't in the list adds no room.
    changeRoom(state, { payload }: PayloadAction<Room>) {
      state.rooms = state.rooms?.map((room) => (room.roomId === payload.roomId ? payload : room));
    },
    updateRooms(state, { payload }: PayloadAction<Room[] | null | undefined>) {
      // Rooms are matched by `roomId`, against the plain list from before rather than draft
      // objects. A null or undefined payload counts as an empty list.
      state.rooms = mergeArrayByKey(original(state)?.rooms, payload ?? [], 'roomId');
    },
    /** For a charge that is minutes old: the battery may hold much more or less by now. */
    forgetCharge({ battery }) {
      // `battery` is taken out of the draft but is still a part of it, so the assignment reaches
      // the state. The other battery readings stay, and a home without a battery is left as it is.
      if (battery) battery.latestMeasurementStateOfEnergy = null;
    },
    setHasWexoDrive(state, { payload }: PayloadAction<boolean>) {
      state.hasWexoDrive = payload;
    },
  },
  // These actions come from `./sharedActions`, so other slices can answer the same ones. After a
  // change of home `mostUpstreamPanelId` is empty again until an action of this slice sets it.
  extraReducers: (builder) => {
    builder
      .addCase(logout, () => initialState)
      .addCase(clearAfterBuildingChange, (_, { payload }) => ({
        ...initialState,
        buildingId: payload.building.buildingId,
      }));
  },
});

export const {
  setBuildingData,
  setSelectedBuilding,
  addRoom,
  removeRoom,
  changeRoom,
  updateRooms,
  forgetCharge,
  setHasWexoDrive,
} = building.actions;
export const buildingReducer = building.reducer;
