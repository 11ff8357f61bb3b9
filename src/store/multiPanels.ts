/*
 * Keeps the panels of a home in one flat list and folds each new answer about them into the entry
 * with the same panelId. The reducers take the plain list out of the draft with original, pass it
 * to pure helpers and return what those give back, so no draft is changed in place. Whichever
 * reducer an answer comes through, a panel that is already stored goes through mergePanel, which
 * decides field by field what survives. Logging out or changing the building empties the list.
 */
import { createSlice, original, type PayloadAction } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { getMostUpstreamPanel } from '@/core/utilities';
import { keepList, mergeArrayByKey, mergeShallow } from '@/core/utilities/merge';
import type { VelmarGroupInfo, VelmarUnitInfo } from './miniSplits';
import {
  type BatteryOperatingMode,
  type FaultSeverity,
  type GridTransitionDisabledReason,
  type HardwareLocation,
  type HardwareType,
  MessageCode,
  type PanelState,
  type PanelType,
  type StorageUnit,
  type TeslaVersion,
} from './schemaEnums';
import { clearAfterBuildingChange, logout } from './sharedActions';
import type { Branch } from './spaces';

/** A battery, charger, inverter or meter. */
export type PanelHardware = {
  /**
   * The key by which mergePanel matches incoming hardware with stored hardware, so it has to stay
   * the same for a device from one answer to the next.
   */
  hardwareId: string;
  brand?: string | null;
  model?: string | null;
  type?: `${HardwareType}` | null;
  location?: `${HardwareLocation}` | null;
  branches?: Partial<Branch>[] | null;
  storageCapacity?: number | null;
  storageCapacityQty?: number | null;
  storageCapacityKwh?: number | null;
  storageCapacityUnit?: `${StorageUnit}` | null;
  additionalInfo?: {
    serialNumber?: string | null;
    partNumber?: string | null;
    teslaGatewayPassword?: string | null;
    hardwareLabelBarcodeData?: string | null;
    batteryBackupReservePct?: number | null;
    batteryOperatingMode?: `${BatteryOperatingMode}` | null;
    teslaVersion?: `${TeslaVersion}` | null;
  } | null;
};

export type FaultMessage = {
  title?: string | null;
  content?: string | null;
  severity?: `${FaultSeverity}` | null;
  key?: string | null;
  messageCode?: string | null;
  linkPath?: string | null;
};

export type ConfigurableServiceLimit = {
  /** One of the load-management messages' numbered sources. */
  source: number;
  enablementStatus?: number;
  isActive?: boolean;
  currentLimitMilliamps?: number;
};

/** The panel's load management. */
export type KindraInfo = {
  isEnabled?: boolean;
  /** A load-management event is running, since the start time below. */
  isKindraActive?: boolean;
  ongoingKizEventStartTimeMsec?: string;
  requestHomeownerConfig?: boolean;
  configurableServiceLimits?: ConfigurableServiceLimit[];
};

/**
 * Only panelId is required, because answers bring different parts of a panel. A reader has to
 * expect both undefined and null in most other fields.
 */
export type MultiPanelData = {
  panelId: string;
  name?: string | null;
  serialNumber?: string | null;
  type?: `${PanelType}` | null;
  timezone?: string | null;
  firmwareVersion?: string | null;
  state?: `${PanelState}` | null;
  /** Whether the service reached the panel when the connection screen last asked. */
  isConnected?: boolean | null;
  /** The panel's connection screen is open. For the main panel, it asks again when the app is reopened. */
  updatePanelState?: boolean;
  outstandingOnboarding?: string[] | null;
  hardware?: PanelHardware[] | null;
  capabilities?: {
    manualGridTransition?: {
      enabled: boolean;
      disabledReason?: `${GridTransitionDisabledReason}` | null;
    } | null;
  } | null;
  /** The panel that feeds this one; null for the main panel, which the grid feeds. */
  upstreamPanel?: { panelId: string } | null;
  downstreamPanels?: { panelId: string }[] | null;
  faultMessages?: FaultMessage[] | null;
  supportPhone?: string | null;
  mainBreakerA?: number | null;
  networkConnectivity?: {
    wifi?: boolean | null;
    ethernet?: boolean | null;
    cellular?: boolean | null;
    wifiSsid?: string | null;
    wifiRssi?: number | null;
    cellRssi?: number | null;
  } | null;
  kindraInfo?: KindraInfo | null;
  velmarGroupInfo?: VelmarGroupInfo;
  velmarUnitInfo?: VelmarUnitInfo;
};

export type MultiPanelsState = MultiPanelData[];
const initialState: MultiPanelsState = [];

/**
 * Typed as a list of unknown so that includes accepts a messageCode that is null, undefined or any
 * other string.
 */
const LOST_PANEL_CODES: readonly unknown[] = [
  MessageCode.PT_OFFLINE,
  MessageCode.PT_DISCONNECTED_FROM_NETWORK,
];
/**
 * A missing list tells of no loss, just as an empty one does; isAnswerOutdated therefore checks
 * separately whether a list came at all.
 */
const tellsOfLostPanel = (faults?: FaultMessage[] | null) =>
  faults?.some(({ messageCode }) => LOST_PANEL_CODES.includes(messageCode)) ?? false;

/** Whether the service has lost the panel, by its last answer about the connection or by faults. */
export const isPanelLost = ({ isConnected, faultMessages }: MultiPanelData): boolean =>
  isConnected == null ? tellsOfLostPanel(faultMessages) : !isConnected;

/**
 * Tells whether new faults overrule the stored isConnected. Stored true without a loss fault, then
 * PT_OFFLINE arrives: isLost is true, differs from before and equals isConnected, which
 * contradicts it, so the answer is outdated. Faults that merely repeat the earlier picture change
 * nothing, since the connection may have been asked about after them. With isConnected null or
 * undefined the last comparison fails and the result is false.
 */
function isAnswerOutdated(
  { isConnected, faultMessages }: MultiPanelData,
  incoming: Partial<MultiPanelData>,
): boolean {
  const isLost = tellsOfLostPanel(incoming.faultMessages);
  // An empty list passes the first check, so a loss fault that has gone also overrules a stored
  // false; an update without faultMessages never does.
  return (
    !!incoming.faultMessages && isLost !== tellsOfLostPanel(faultMessages) && isLost === isConnected
  );
}

/**
 * The order of the keys matters. The stored isConnected stands before the spread, so an incoming
 * one wins; hardware and the three info objects stand after it, so their merged values replace the
 * raw incoming ones. Null or missing hardware keeps the stored list, and null kindraInfo spreads
 * to nothing and keeps the stored fields. Inside the info objects the merge is one level deep: a
 * new configurableServiceLimits replaces the old list whole.
 */
const mergePanel = (stored: MultiPanelData, incoming: Partial<MultiPanelData>): MultiPanelData =>
  mergeShallow(stored, {
    // Dropped when a fault that has come or gone since says the opposite.
    isConnected: isAnswerOutdated(stored, incoming) ? undefined : stored.isConnected,
    ...incoming,
    hardware: incoming.hardware
      ? mergeArrayByKey(stored.hardware, incoming.hardware, 'hardwareId')
      : stored.hardware,
    kindraInfo: { ...stored.kindraInfo, ...incoming.kindraInfo },
    velmarGroupInfo: incoming.velmarGroupInfo
      ? { ...stored.velmarGroupInfo, ...incoming.velmarGroupInfo }
      : stored.velmarGroupInfo,
    velmarUnitInfo: incoming.velmarUnitInfo
      ? { ...stored.velmarUnitInfo, ...incoming.velmarUnitInfo }
      : stored.velmarUnitInfo,
  });

const isStored = (panels: MultiPanelsState, panelId?: string) =>
  panels.some((panel) => panel.panelId === panelId);

/**
 * Changes the entry whose id matches and hands the others on as the same objects. An update with
 * an unknown or missing panelId matches nothing and adds nothing.
 */
const updatePanel = (
  panels: MultiPanelsState,
  incoming: Partial<MultiPanelData>,
): MultiPanelsState =>
  keepList(
    panels,
    panels.map((panel) =>
      panel.panelId === incoming.panelId ? mergePanel(panel, incoming) : panel,
    ),
  );

/**
 * A new panel goes to the end just as it came, without passing through mergePanel.
 */
const addOrUpdatePanel = (panels: MultiPanelsState, incoming: MultiPanelData): MultiPanelsState =>
  isStored(panels, incoming.panelId) ? updatePanel(panels, incoming) : [...panels, incoming];

/** Panels that the update doesn't name stay in front, the updated ones follow in its order. */
function updatePanels(panels: MultiPanelsState, incoming: MultiPanelData[]): MultiPanelsState {
  // Stays untouched during the loop, so every merge starts from what was stored before this
  // update. If the update names a panel twice, its last entry counts, merged with that earlier
  // state.
  const before = new Map(panels.map((panel) => [panel.panelId, panel]));
  const after = new Map(before);
  for (const panel of incoming) {
    const stored = before.get(panel.panelId);
    // A Map keeps a key's first position when it is set again, so the key is removed first to move
    // it to the end. Stored A, B, C with an update of C, A gives B, C, A.
    after.delete(panel.panelId);
    after.set(panel.panelId, stored ? mergePanel(stored, panel) : panel);
  }
  return keepList(panels, [...after.values()]);
}

const multiPanels = createSlice({
  name: 'multiPanels',
  initialState,
  reducers: {
    bulkUpdateMultiPanelsData(
      state,
      { payload }: PayloadAction<{ multipanelData: MultiPanelData[]; buildingId?: string }>,
    ) {
      // Panels that the update leaves out remain stored; this action never removes one.
      return updatePanels(original(state) ?? [], payload.multipanelData);
    },
    addOrUpdatePanelData(state, { payload }: PayloadAction<MultiPanelData>) {
      return addOrUpdatePanel(original(state) ?? [], payload);
    },
    /** For late answers: a panel that isn't stored isn't added, since another home may be open. */
    updatePanelData(state, { payload }: PayloadAction<MultiPanelData>) {
      return updatePanel(original(state) ?? [], payload);
    },
    updateMostUpstreamPanelData(state, { payload }: PayloadAction<Partial<MultiPanelData>>) {
      const panels = original(state) ?? [];
      try {
        const { panelId } = getMostUpstreamPanel(panels);
        // The payload is spread last, so a panelId of its own would take the place of the one
        // found here.
        return addOrUpdatePanel(panels, { panelId, ...payload });
      } catch (error) {
        console.error((error as Error).message);
        SentryService.captureException(error);
        // Reached when the main panel can't be determined, among other errors: the update is
        // dropped and the list stays as it was.
        return panels;
      }
    },
    updatePanelHardwareData(state, { payload }: PayloadAction<MultiPanelData>) {
      const panels = original(state) ?? [];
      // Without hardware the whole payload is ignored, its other fields included. An empty list
      // still counts as hardware and goes on to the merge.
      return payload.hardware ? addOrUpdatePanel(panels, payload) : panels;
    },
    updateSpecificPanelTraitsData(
      state,
      {
        payload,
      }: PayloadAction<
        Pick<MultiPanelData, 'panelId' | 'kindraInfo' | 'velmarGroupInfo' | 'velmarUnitInfo'>
      >,
    ) {
      // Works on stored panels only, like updatePanelData, and the info objects it carries are
      // merged into the stored ones, so a partial one is enough.
      return updatePanel(original(state) ?? [], payload);
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(logout, () => initialState)
      .addCase(clearAfterBuildingChange, () => initialState);
  },
});

export const {
  bulkUpdateMultiPanelsData,
  addOrUpdatePanelData,
  updatePanelData,
  updateMostUpstreamPanelData,
  updatePanelHardwareData,
  updateSpecificPanelTraitsData,
} = multiPanels.actions;
export const multiPanelsReducer = multiPanels.reducer;
