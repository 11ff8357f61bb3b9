/*
 * Holds the chargers of one home together with the dismissed banners, a rate plan and the padlock
 * animations. A full list goes through the bulk update, which decides which chargers are handed on
 * for storing, while the update of a selected charger patches one that is already held. Both read
 * the stored list with original, so the merge helpers work on plain objects and not on Immer
 * drafts. Logout, a change of building and the clear action put everything back to the initial
 * state, in which the charger list is undefined and not empty.
 */
import { createSlice, original, type PayloadAction } from '@reduxjs/toolkit';
import { keepList, mergeShallow } from '@/core/utilities/merge';
import type { DriveHardwareState, DriveHwLed } from './enums';
import type { Measurement } from './measurements';
import type {
  EvseChargeMode,
  EvseChargeModeStatus,
  SmartcarResolution,
  SmartcarStatus,
} from './schemaEnums';
import { clearAfterBuildingChange, logout } from './sharedActions';
import type { SpaceData } from './spaces';

export type ChargeSchedule = {
  fromHour?: number | null;
  toHour?: number | null;
  /** Monday 1 to Sunday 7. */
  observeOnDays?: number[] | null;
};

/**
 * WexoDriveDevice holds values of this type under any key that ends in ChargeConfiguration,
 * whatever comes before it, so a configuration under a new prefix needs no change to the types.
 */
export type ChargeConfiguration = {
  panelDriveChargeConfigurationId?: string | null;
  /**
   * The template literal type stands for the string values, so a plain string literal fits without
   * loading the enum at run time.
   */
  chargeMode?: `${EvseChargeMode}` | null;
  gridChargeSchedule?: ChargeSchedule | null;
  fallbackOnGrid?: boolean | null;
};

export type SmartcarError = {
  type?: string | null;
  code?: string | null;
  description?: string | null;
  resolution?: `${SmartcarResolution}` | null;
  reauthenticationUrl?: string | null;
};

/** What a circuit's `hardware` holds about a charger. */
export type WexoDriveDevice = {
  selectedChargeMode?: `${EvseChargeMode}` | null;
  chargeModeStatus?: `${EvseChargeModeStatus}` | null;
  hardwareState?: DriveHardwareState | null;
  solarChargeModeAvailability?: { enabled: boolean } | null;
  personalization?: {
    drivePersonalizationId: string;
    make?: string | null;
    model?: string | null;
    year?: number | null;
    version?: string | null;
  } | null;
  driveHwLed?: DriveHwLed | null;
  softwareVersion?: string | null;
  advertisedCurrentA?: number | null;
  /** The id of the vehicle's connection, null without one. */
  hasSmartcarConnection?: string | null;
} & { [Alias in `${string}ChargeConfiguration`]?: ChargeConfiguration | null };

/**
 * hardwareId is the only required field at the top level, as the reducers match chargers by it.
 * The others can be missing until some update brings them.
 */
export type WexoDriveData = WexoDriveDevice & {
  hardwareId: string;
  serialNumber?: string | null;
  /** From the charger's circuit. */
  spaceId?: string;
  spaceName?: string;
  latestMeasurementPower?: Measurement | null;
  /**
   * Looked up from SpaceData, so the two types cannot drift apart.
   */
  offGridPriority?: SpaceData['offGridPriority'];
  breakerRatingA?: number | null;
  breakerRatingKey?: string | null;
  /**
   * NonNullable strips null and undefined from capabilities first, since TypeScript refuses to
   * look up a member on a type that may be either.
   */
  priorityCapability?: NonNullable<SpaceData['capabilities']>['branchPriorityChange'];
  /** From the vehicle's maker. */
  latestMeasurementPercent?: Measurement | null;
  latestMeasurementRange?: Measurement | null;
  smartcar?: {
    smartcarId?: string | null;
    status?: `${SmartcarStatus}` | null;
    error?: SmartcarError | null;
  } | null;
};

/** Where the padlock of a charger stands in its animation. */
export const CoSFunnelGenericTypes = {
  LOCKED: 'LOCKED',
  UNLOCKED: 'UNLOCKED',
  LOADING: 'LOADING',
  FINISHING_LOADING: 'FINISHING_LOADING',
  ANIMATION_IN_PROGRESS: 'ANIMATION_IN_PROGRESS',
} as const;
/**
 * Shares its name with the object above, so one import gives both the values and the type. The
 * union is built from the keys, which is right only while each key equals its value.
 */
export type CoSFunnelGenericTypes = keyof typeof CoSFunnelGenericTypes;

export type LockAnimation = { hardwareId: string; animationState: CoSFunnelGenericTypes };

export type RatePlan = {
  name?: string | null;
  code?: string | null;
  company?: string | null;
  startTime?: string | null;
  endTime?: string | null;
  observeOnDays?: number[] | null;
};

/**
 * Describes one home at a time: every field, the dismissed banners included, is reset when the
 * building changes.
 */
export type WexoDriveState = {
  /** Absent until the home's first load, and in a home without a charger. */
  wexoDrives?: WexoDriveData[];
  /** Chargers whose new-charger banner was dismissed. */
  newWexoDriveBannerBlacklist: string[];
  /**
   * Null until a plan is set, and again after clearRatePlan.
   */
  utilityRatePlan: RatePlan | null;
  /**
   * A list and not a record, so nothing in its shape keeps a hardwareId from appearing more than
   * once.
   */
  lockAnimations: LockAnimation[];
};

/**
 * Also the value that the three resets return. Reducers write to an Immer draft, so this object
 * itself stays as it is.
 */
const initialState: WexoDriveState = {
  wexoDrives: undefined,
  newWexoDriveBannerBlacklist: [],
  utilityRatePlan: null,
  lockAnimations: [],
};

const wexoDrive = createSlice({
  name: 'wexoDrive',
  initialState,
  reducers: {
    // Assigns without merging. Keys absent from the payload keep their value, but a list given
    // here replaces the stored one whole, and a key present with the value undefined overwrites
    // too.
    setWexoDrives(state, { payload }: PayloadAction<Partial<WexoDriveState>>) {
      Object.assign(state, payload);
    },
    bulkUpdateWexoDrives(
      state,
      { payload }: PayloadAction<{ wexoDrives?: WexoDriveData[] | null }>,
    ) {
      // Null or absence means no news and keeps the stored chargers. An empty array passes,
      // because it is truthy.
      if (!payload.wexoDrives) return;
      // Undefined before the first load; every charger in the payload then counts as new and is
      // taken as it came.
      const stored = original(state)?.wexoDrives;
      // The list is built from the payload, in its order, so a stored charger that the payload
      // lacks is not carried over. With A and B stored and a payload of B and C, keepList receives
      // merged B, then C.
      state.wexoDrives = keepList(
        stored,
        payload.wexoDrives.map((drive) => {
          // Matched by id and not by position, so the payload may list the chargers in another
          // order.
          const before = stored?.find(({ hardwareId }) => hardwareId === drive.hardwareId);
          return before ? mergeShallow(before, drive) : drive;
        }),
      );
    },
    // Patches one charger and never adds one. With an unknown hardwareId the mapping passes every
    // charger on unchanged.
    updateSelectedWexoDrive(
      state,
      { payload }: PayloadAction<{ hardwareId: string; data: Partial<WexoDriveData> }>,
    ) {
      const stored = original(state)?.wexoDrives;
      // Leaves the list undefined before the first load; an empty array would look like a list
      // that had been loaded.
      if (!stored) return;
      // Chargers other than the selected one are passed on by reference, so only the merged one
      // can differ from what is stored.
      state.wexoDrives = keepList(
        stored,
        stored.map((drive) =>
          drive.hardwareId === payload.hardwareId ? mergeShallow(drive, payload.data) : drive,
        ),
      );
    },
    addWexoDriveToBannerBlacklist(state, { payload: hardwareId }: PayloadAction<string>) {
      // Appended without a check, so an id dismissed twice is held twice. That makes no difference
      // to a test of whether the id is in the list.
      state.newWexoDriveBannerBlacklist.push(hardwareId);
    },
    updateRatePlan(state, { payload }: PayloadAction<RatePlan>) {
      // Replaces the whole plan: fields that the new one lacks do not survive from the old one.
      state.utilityRatePlan = payload;
    },
    clearRatePlan(state) {
      state.utilityRatePlan = null;
    },
    bulkUpdateLockAnimations(state, { payload }: PayloadAction<LockAnimation[]>) {
      // Appends and does not replace: a charger sent a second time gets a second entry, in spite
      // of the action's name. An empty payload changes nothing.
      state.lockAnimations.push(...payload);
    },
    // Changes existing entries only. An animation has to be added with bulkUpdateLockAnimations
    // first, or this does nothing.
    updateLockAnimation(state, { payload }: PayloadAction<LockAnimation>) {
      // Runs through the whole list without stopping at the first match, so repeated entries of
      // one charger stay in the same state.
      for (const entry of state.lockAnimations) {
        if (entry.hardwareId === payload.hardwareId) entry.animationState = payload.animationState;
      }
    },
    clearWexoDrives: () => initialState,
  },
  // These actions come from outside the slice, so other slices can answer the same dispatch. The
  // charger list belongs to one home, hence the reset on a change of building as well as on
  // logout.
  extraReducers: (builder) => {
    builder
      .addCase(logout, () => initialState)
      .addCase(clearAfterBuildingChange, () => initialState);
  },
});

export const {
  setWexoDrives,
  bulkUpdateWexoDrives,
  updateSelectedWexoDrive,
  addWexoDriveToBannerBlacklist,
  updateRatePlan,
  clearRatePlan,
  bulkUpdateLockAnimations,
  updateLockAnimation,
  clearWexoDrives,
} = wexoDrive.actions;
export const wexoDriveReducer = wexoDrive.reducer;
