/*
 * Reads the app state for the components, as plain functions from the whole state to the part that
 * one of them needs. A panel is found in two places: its devices in the current site's entry, its
 * name and trait info in the panel slice. Both may lack the panel while messages are still to
 * come, so lookups end in undefined, an empty value or the shared empty record. Several selectors
 * build a new object on each call, which a comparison by identity takes for a change.
 */
import type { TraitInstanceMetadata } from '@/messages/io/wexo/services/common/common';
import { extendSelector } from '@/trait-client/gen3';
import type { AppState } from './appState';
import {
  type BackupSystem,
  type BackupSystemResource,
  type DeviceResource,
  type DriveResource,
  type PanelResources,
  type SolarInverter,
  SolarType,
} from './resources/resourceModel';
import { findActiveBanner } from './slices/banner';

/** One object for all calls, since a new empty one would redraw the components that read it. */
const NONE: Record<string, never> = Object.freeze({});

// The site

export const currentSiteIdSelector = ({ siteState }: AppState) => siteState.currentSiteId;

/**
 * Gives undefined when there is no entry for the id, hence the `?.` in the selectors that build on
 * it.
 */
const currentSite = ({ siteState }: AppState) => siteState.sites[siteState.currentSiteId ?? ''];

export const currentSiteResourceSelector = (state: AppState) => ({
  currentSiteId: currentSiteIdSelector(state),
  currentSiteResource: currentSite(state),
});

export const siteNameSelector = (state: AppState): string => currentSite(state)?.name ?? '';

/**
 * Keys list in the order in which they were added, except that whole-number keys would come first.
 * The tests rely on this order to see the user's own homes before invitations.
 */
export const siteIdsSelector = ({ siteState }: AppState): string[] => Object.keys(siteState.sites);

export const setSiteResourcesSelector = ({ siteState }: AppState) => ({
  currentSiteId: siteState.currentSiteId,
  getCurrentResourceIds: siteState.getCurrentResourceIds,
  setKnownSitesIds: siteState.setKnownSitesIds,
  setSiteResource: siteState.setSiteResource,
  setCurrentSiteId: siteState.setCurrentSiteId,
});

// The site's panels

export const allPanelResourcesSelector = (state: AppState): Record<string, PanelResources> =>
  currentSite(state)?.panels ?? NONE;

/**
 * The same function under a second name, so both hand back the same object.
 */
export const currentSitePanelResourcesSelector = allPanelResourcesSelector;

/** Of the whole home, its first panel first. */
export const panelIdsSelector = (state: AppState): string[] =>
  Object.keys(allPanelResourcesSelector(state));

export const panelIdSelector = ({ panelState }: AppState): string => panelState.panelResourceId;

/**
 * Looks in the panel slice, not in the site's panels that currentPanel reads. It stays undefined
 * until the panel's states have arrived, even though the panel's id is already set.
 */
const currentPanelData = ({ panelState }: AppState) =>
  panelState.panels[panelState.panelResourceId];

export const panelNameSelector = (state: AppState) => ({
  panelName: currentPanelData(state)?.panelName,
});

/**
 * While the data is missing, the name and the trait instance id are undefined but the panel's id
 * and the actions are there. One `?.` is enough for the instance id, because stored trait info has
 * all its fields.
 */
export function panelStateSelector(state: AppState) {
  const { panelState } = state;
  const data = currentPanelData(state);
  return {
    panelResourceId: panelState.panelResourceId,
    panelName: data?.panelName,
    panelTraitInstanceId: data?.panelTraitInfo.traitInstanceId,
    panels: panelState.panels,
    setPanelResourceId: panelState.setPanelResourceId,
    setPanelState: panelState.setPanelState,
    sendSetPanelNameRequest: panelState.sendSetPanelNameRequest,
    setPanelNameRequestState: panelState.setPanelNameRequestState,
    resetSetPanelNameRequestState: panelState.resetSetPanelNameRequestState,
  };
}

/**
 * The state goes from Pending through InProgress to Complete or Failed, or straight to Canceled if
 * no panel is current. The reset takes it back to Pending and makes a running request's outcome
 * count no more.
 */
export const sendBreakerMapSelector = ({ panelState }: AppState) => ({
  breakerMapRequestState: panelState.breakerMapRequestState,
  sendBreakerMapRequest: panelState.sendBreakerMapRequest,
  resetSendBreakerMapRequestState: panelState.resetSendBreakerMapRequestState,
});

// The panels' devices

const currentPanel = (state: AppState) => allPanelResourcesSelector(state)[panelIdSelector(state)];

/** Of a device that hangs on two panels, the later panel's entry stays. */
function ofAllPanels<Device>(
  state: AppState,
  getDevices: (panel: PanelResources) => Record<string, Device>,
): Record<string, Device> {
  const panels = Object.values(allPanelResourcesSelector(state));
  // Flattens each panel's record to id and device pairs, in the order of the panels.
  const entries = panels.flatMap((panel) => Object.entries(getDevices(panel)));
  // If main and garage both list the drive car, fromEntries keeps garage's entry. A result with
  // devices is a new record on each call; only the empty one is shared.
  return entries.length ? Object.fromEntries(entries) : NONE;
}

/**
 * Covers the current panel only, and is empty while there is none. The selector below covers the
 * whole home.
 */
export const driveResourcesSelector = (state: AppState): Record<string, DriveResource> =>
  currentPanel(state)?.drives ?? NONE;

export const allDriveResourcesSelector = (state: AppState) =>
  ofAllPanels(state, ({ drives }) => drives);

/**
 * Searches all panels of the home, so a drive is found even if another panel is current. The first
 * panel that has it decides, and an unknown id gives undefined. Each call with an id makes a new
 * selector function.
 */
export const driveDetailsSelector =
  (driveId: string) =>
  (state: AppState): DriveResource | undefined =>
    Object.values(allPanelResourcesSelector(state))
      .map(({ drives }) => drives[driveId])
      .find(Boolean);

/**
 * Hands back the stored record itself, so its identity changes only when the state's does.
 */
export const batteryResourcesSelector = (state: AppState): Record<string, BackupSystemResource> =>
  currentPanel(state)?.backupSystems ?? NONE;

export const allBatteryResourcesSelector = (state: AppState) =>
  ofAllPanels(state, ({ backupSystems }) => backupSystems);

/**
 * The current panel's battery, or else the site's, so that a look at a second panel doesn't hide
 * the battery.
 */
export const batteryResourceIdSelector = (state: AppState): string | undefined =>
  Object.keys(batteryResourcesSelector(state))[0] ??
  Object.keys(allBatteryResourcesSelector(state))[0];

/** Of the current panel only. */
export const allSolarResourcesSelector = (state: AppState): PanelResources['solarSystems'] =>
  currentPanel(state)?.solarSystems ?? NONE;

/** The devices on the feed-through lugs, directly or in a panel group behind them. */
const onFeedThroughLugs = <Device>(devices: Record<string, DeviceResource<Device>>): Device[] =>
  Object.values(devices).flatMap((device) =>
    device.connectionType === 'downstreamDirectFTL' ||
    device.connectionType === 'downstreamNonWexoPanelGroup'
      ? [device as Device]
      : [],
  );

/** Resource ids. */
export const allFTLBatteryResourcesSelector = (state: AppState): string[] =>
  onFeedThroughLugs<BackupSystem>(batteryResourcesSelector(state)).flatMap(
    ({ backupSystemTraitInfo }) => backupSystemTraitInfo.resourceId?.id ?? [],
  );

/** Trait instance ids, of the inverters whose trait lives on the site's resource. */
export const allFTLSolarResourcesSelector = (state: AppState): number[] =>
  onFeedThroughLugs<SolarInverter>(allSolarResourcesSelector(state)).flatMap((solar) =>
    solar.type === SolarType.INTERNAL
      ? (solar.solarInverterTraitInfo.traitInstanceId?.id ?? [])
      : [],
  );

// The breaker being viewed

export const breakerDetailsSelector = ({
  panelState,
  userState,
  breakerDetailsState,
}: AppState) => ({
  panelResourceId: panelState.panelResourceId,
  tabNumber: breakerDetailsState.tabNumber,
  skipBreakerSafetyWallModal: userState.skipBreakerSafetyWallModal,
  setBreakerTabNumber: breakerDetailsState.setBreakerTabNumber,
  setBreakerDetailsData: breakerDetailsState.setBreakerDetailsData,
  resetBreakerDetailsData: breakerDetailsState.resetBreakerDetailsData,
});

/**
 * The first function picks stored parts of the state, and the second derives from these what isn't
 * stored. Circuits named Oven and Hob give the list Oven, Hob in the same order; before the
 * details are set the list is empty.
 */
export const editCircuitNameSelector = extendSelector(
  ({ panelState, breakerDetailsState: { tabNumber, breakerDetailsData } }: AppState) => ({
    panelId: panelState.panelResourceId,
    tabNumber,
    breakerDetailsData,
  }),
  ({ panelId, tabNumber, breakerDetailsData }) => ({
    tabNumber,
    breakerDetailsData,
    breakerType: breakerDetailsData?.breakerType,
    circuitNameList: breakerDetailsData?.circuitsData.map(({ name }) => name) ?? [],
    // Addresses the breaker's trait on the panel's resource: the resource id comes from the
    // current panel, the rest from the breaker. It uses the values from when the selector ran, not
    // those at the time of the call.
    getRequestMetaData(): TraitInstanceMetadata {
      // Without details both values are undefined, and the result names the panel alone.
      const { traitMetadata, traitInstanceId } = breakerDetailsData?.circuitBreakerTraitInfo ?? {};
      return { traitMetadata, instanceMetadata: { resourceId: { id: panelId }, traitInstanceId } };
    },
  }),
);

/**
 * Gives the action only; the stored choice is read through breakerDetailsSelector.
 */
export const userStateSelector = ({ userState }: AppState) => ({
  setSkipBreakerSafetyWallModal: userState.setSkipBreakerSafetyWallModal,
});

// Banners

export const activeBannerSelector = ({ banner }: AppState) => findActiveBanner(banner);

/**
 * The actions can be taken off the slice like this because they are closures and don't use `this`.
 */
export const bannerActionsSelector = ({ banner: { showBanner, removeBanner } }: AppState) => ({
  showBanner,
  removeBanner,
});

/**
 * Stored rather than worked out here: the banner slice sets it anew whenever a banner is shown or
 * removed.
 */
export const statusBarStyleSelector = ({ banner }: AppState) => banner.statusBarStyle;

// Insights

export const insightListSelector = ({ insightsState }: AppState) => insightsState.insights;

/**
 * Stays true when the list grows from two insights to three, so a reader of this alone sees no
 * change.
 */
export const areInsightsPresentSelector = (state: AppState): boolean =>
  insightListSelector(state).length > 0;

export const insightsStateActionsSelector = ({ insightsState }: AppState) => ({
  updateInsightList: insightsState.updateInsightList,
  resetAllInsights: insightsState.resetAllInsights,
});
