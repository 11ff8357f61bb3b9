/*
 * Keeps the home's circuits in a record keyed by `spaceId` and merges partial answers into it. The
 * three actions that update circuits end in `addOrMergeSpaces`, which works on the plain state
 * beneath Immer's draft and hands back the same object if nothing changed, so an answer that
 * brings no news causes no redraw. Appliance updates write to the draft instead. Actions built
 * with `askedFor` carry `askedAt` in `meta`, while the reducers here read just the payload.
 * Circuits leave the record all at once, on a logout or a change of building.
 */
import { createSlice, original, type PayloadAction } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { keepUnchanged, mergeArrayByKey, mergeAvoidingArrayFields } from '@/core/utilities/merge';
import { buildTranslate } from '@/texts/legacy';
import type { BatteryPredictions } from './building';
import {
  type ApplianceMonitoringState,
  type BranchAlwaysOnChangeDisabledReason,
  type BreakerLocation,
  type BreakerType,
  type KindraControlState,
  type SpaceOffGridPriority,
  type SpacePriorityChangeDisabledReasons,
  SpaceState,
  type SpaceStateChangeDisabledReasons,
} from './enums';
import type { Measurement, PeriodMeasurements } from './measurements';
import type { ApplianceType, HardwareLocation, HardwareType } from './schemaEnums';
import { clearAfterBuildingChange, logout } from './sharedActions';
import type { WexoDriveDevice } from './wexoDrive';

export type Appliance = {
  applianceId: string;
  name?: string | null;
  icon?: string | null;
  programEnrollmentData?: {
    /**
     * The template type takes the values as plain strings, so an answer's 'OTHER' fits without
     * conversion.
     */
    type?: `${ApplianceType}` | null;
    brand?: string | null;
    model?: string | null;
    year?: number | null;
    applianceMonitoringState?: ApplianceMonitoringState | null;
    /** The homeowner's answers, by the question's key. */
    additionalInfo?: unknown;
  } | null;
  additionalInfo?: unknown;
};

export type Branch = {
  branchId: string;
  /** The breaker's position in the panel. A breaker with two poles also covers the next but one. */
  tabNumber?: number | null;
  dipole?: boolean | null;
  location?: BreakerLocation | null;
  breakerRatingKey?: string | null;
  breakerRatingA?: number | null;
  breakerType?: BreakerType | null;
};

export type Capability<Reason extends string> = {
  enabled: boolean;
  disabledReason?: Reason | null;
};

export type SpaceHardware = {
  hardwareId: string;
  type?: `${HardwareType}` | null;
  brand?: string | null;
  model?: string | null;
  location?: `${HardwareLocation}` | null;
  branches?: Partial<Branch>[] | null;
  additionalInfo?: { serialNumber?: string | null } | null;
  wexoDrive?: WexoDriveDevice | null;
};

/** A circuit. */
export type SpaceData = {
  spaceId: string;
  panelId: string;
  name?: string | null;
  category?: string | null;
  appliances?: Appliance[] | null;
  branch?: Branch | null;
  state?: SpaceState | null;
  kizControlState?: KindraControlState | null;
  offGridPriority?: SpaceOffGridPriority | 'UNKNOWN' | null;
  alwaysOn?: boolean | null;
  isSheddable?: boolean | null;
  isNeverBackup?: boolean | null;
  capabilities?: {
    branchStateChange?: Capability<SpaceStateChangeDisabledReasons> | null;
    branchPriorityChange?: Capability<SpacePriorityChangeDisabledReasons> | null;
    branchAlwaysOnChange?: Capability<BranchAlwaysOnChangeDisabledReason> | null;
  } | null;
  latestMeasurement?: Measurement | null;
  hasWexoDrive?: boolean | null;
  hardware?: SpaceHardware[] | null;
  batteryTimeRemainingPossibilities?:
    | {
        [P in SpaceOffGridPriority]?: BatteryPredictions | null;
      }
    | null;
} & PeriodMeasurements<'' | 'DOLLARS'>;

/** What an operation delivers of a circuit. */
export type SpaceUpdate = Partial<SpaceData> & Pick<SpaceData, 'spaceId'>;

/**
 * The key must equal the circuit's own `spaceId`, because merging looks up the stored circuit by
 * it.
 */
export type SpacesState = Record<string, SpaceData>;
const initialState: SpacesState = {};

/** Stands in for a circuit that isn't stored. */
export const initialSelectedSpaceState: SpaceData = {
  panelId: '',
  spaceId: '',
  state: SpaceState.DISABLED,
  capabilities: {
    branchStateChange: { enabled: false, disabledReason: undefined },
    branchPriorityChange: { enabled: false, disabledReason: undefined },
    branchAlwaysOnChange: { enabled: false, disabledReason: undefined },
  },
  hasWexoDrive: false,
  hardware: [],
};

/**
 * Shared by whole-circuit updates and `updateSpecificAppliance`, so both treat an appliance's
 * fields alike.
 */
const mergeAppliance = (stored: Partial<Appliance>, incoming: Appliance): Appliance =>
  mergeAvoidingArrayFields(stored, incoming, {
    // The homeowner's answers are replaced whole, so that one they have taken back is gone.
    additionalInfo: keepUnchanged,
  });

/**
 * `addOrMergeSpaces` compares the result with `stored` by identity, so a field rule that returned
 * a fresh array for equal data could make an unchanged circuit count as changed.
 */
const mergeSpace = (stored: SpaceData, incoming: SpaceUpdate): SpaceData =>
  mergeAvoidingArrayFields(stored, incoming, {
    // A null or missing list means "not delivered" here, not "none": the stored appliances stay.
    // The same goes for `hardware`.
    appliances: (before: SpaceData['appliances'], after: SpaceData['appliances']) =>
      after ? mergeArrayByKey(before, after, 'applianceId', mergeAppliance) : before,
    hardware: (before: SpaceData['hardware'], after: SpaceData['hardware']) =>
      after ? mergeArrayByKey(before, after, 'hardwareId') : before,
  });

/**
 * Copies on the first change only. With s1 stored and [s1 unchanged, s2 new] incoming, the result
 * is a new record in which s1 is still the same object; an empty list returns `stored` itself.
 */
function addOrMergeSpaces(stored: SpacesState = initialState, incoming: SpaceUpdate[]) {
  let spaces = stored;
  for (const space of incoming) {
    // Read from `spaces`, not `stored`, so that a circuit listed twice has its second update
    // merged onto the first.
    const before = spaces[space.spaceId];
    // A new circuit is stored as it came. Despite the cast, required fields such as `panelId` can
    // be absent until a later update brings them.
    const after = before ? mergeSpace(before, space) : (space as SpaceData);
    if (after === before) continue;
    // `stored` is the live state and must not be written to; the two are identical only until this
    // first copy.
    if (spaces === stored) spaces = { ...stored };
    spaces[space.spaceId] = after;
  }
  return spaces;
}

/**
 * Belongs to the module, not the store, so a logout doesn't reset it.
 */
let last = 0;

/** The time now, but always later than the last result, even if the phone's clock is set back. */
export function nextMoment(): number {
  // With `last` at 1000, a clock showing 1000 or 900 gives 1001, and one showing 5000 gives 5000.
  last = Math.max(last + 1, Date.now());
  return last;
}

/** An answer that reports circuits' states needs `askedAt`, the moment when it was asked for. */
const askedFor = <Circuits>(payload: Circuits, askedAt?: number) => ({
  payload,
  meta: { askedAt },
});

type Answer<Circuits> = PayloadAction<Circuits, string, { askedAt?: number }>;

const translate = buildTranslate('errors');

/**
 * Only logs and reports, never throws by design of its body, so the calling reducer has to return
 * by itself and leave the state as it was.
 */
function reportMissing(
  what: 'spaceNotFound' | 'applianceNotFound',
  scope: Record<string, unknown>,
) {
  const message = translate(what);
  console.error(message);
  SentryService.captureExceptionWithScope(new Error(message), scope);
}

const spaces = createSlice({
  name: 'spaces',
  initialState,
  reducers: {
    bulkUpdateSpacesData: {
      prepare: askedFor<SpaceUpdate[]>,
      // `original` gives the plain objects, whose identities can be compared. Immer forbids
      // changing the draft and also returning another value, so the draft stays untouched here.
      reducer: (state, { payload }: Answer<SpaceUpdate[]>) =>
        addOrMergeSpaces(original(state), payload),
    },
    addOrUpdateSpaceData: {
      prepare: askedFor<SpaceUpdate>,
      reducer: (state, { payload }: Answer<SpaceUpdate>) =>
        addOrMergeSpaces(original(state), [payload]),
    },
    updateSpaceData: {
      prepare: askedFor<SpaceUpdate>,
      reducer(state, { payload }: Answer<SpaceUpdate>) {
        const spacesState = original(state);
        // Unlike `addOrUpdateSpaceData`, this won't create a circuit: an unknown id is reported
        // and the state stays.
        if (spacesState?.[payload.spaceId]) return addOrMergeSpaces(spacesState, [payload]);
        reportMissing('spaceNotFound', { spacesState, spaceData: payload });
      },
    },
    updateSpecificAppliance(
      state,
      { payload }: PayloadAction<Partial<Appliance> & { spaceId: string; applianceId: string }>,
    ) {
      // `spaceId` is split off so that it isn't merged into the appliance as a field.
      const { spaceId, ...appliance } = payload;
      const spacesState = original(state);
      const space = spacesState?.[spaceId];
      if (!space) {
        reportMissing('spaceNotFound', { spacesState, spaceData: { spaceId } });
        return;
      }
      const { applianceId } = appliance;
      const spaceAppliances = space.appliances ?? [];
      // Checked first because the `map` below would pass over an unknown id without a word.
      if (!spaceAppliances.some((candidate) => candidate.applianceId === applianceId)) {
        reportMissing('applianceNotFound', { spaceAppliances, applianceId });
        return;
      }
      // Always makes a new circuit object and list, even if the merge changes nothing; the other
      // circuits and appliances keep their identity.
      state[spaceId] = {
        ...space,
        appliances: spaceAppliances.map((candidate) =>
          candidate.applianceId === applianceId ? mergeAppliance(candidate, appliance) : candidate,
        ),
      };
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(logout, () => initialState)
      .addCase(clearAfterBuildingChange, () => initialState);
  },
});

export const {
  bulkUpdateSpacesData,
  addOrUpdateSpaceData,
  updateSpaceData,
  updateSpecificAppliance,
} = spaces.actions;
export const spacesReducer = spaces.reducer;
