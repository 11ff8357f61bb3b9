import type { SiteResource } from '../resources/resourceModel';
import { type BannerSlice, dropPassingBanners } from './banner';
import type { BreakerDetailsSlice } from './breakerDetails';
import { type PanelSlice, replacePanel } from './panel';
import { stateResetFunctions, type Update } from './slice';

interface Sites {
  sites: Record<string, SiteResource>;
  currentSiteId: string | undefined;
}

const siteInitialState: Sites = { sites: {}, currentSiteId: undefined };

export interface SiteSlice extends Sites {
  /** The ids of the current site, its panels and their devices. */
  getCurrentResourceIds(): string[];
  /** Keeps the current site for as long as the list has it; otherwise the first becomes current. */
  setKnownSitesIds(siteIds: string[]): void;
  /** Ignored for a site that isn't known. */
  setSiteResource(siteId: string, resource: SiteResource): void;
  setCurrentSiteId(siteId: string): void;
}

type State = {
  banner: BannerSlice;
  siteState: SiteSlice;
  panelState: PanelSlice;
  breakerDetailsState: BreakerDetailsSlice;
};

function makeCurrent(state: State, siteId: string | undefined): void {
  if (state.siteState.currentSiteId === siteId) return;
  state.siteState.currentSiteId = siteId;
  // Otherwise the app would go on switching breakers of the home that the user has just left.
  replacePanel(state, '');
  dropPassingBanners(state.banner);
}

/** The site, then each of its panels with the devices on it. */
export function resourceIdsOf(siteId: string, { panels }: SiteResource): string[] {
  const deviceIds = Object.entries(panels).flatMap(([panelId, panel]) => [
    panelId,
    ...Object.keys(panel.drives),
    ...Object.keys(panel.backupSystems),
    ...Object.keys(panel.solarSystems),
  ]);
  return [siteId, ...deviceIds];
}

export function createSiteSlice(set: Update<State>, get: () => State): SiteSlice {
  stateResetFunctions.add(() =>
    set(({ siteState }) => void Object.assign(siteState, siteInitialState)),
  );

  return {
    ...siteInitialState,
    getCurrentResourceIds() {
      const { sites, currentSiteId = '' } = get().siteState;
      const site = sites[currentSiteId];
      return site ? resourceIdsOf(currentSiteId, site) : [];
    },
    setKnownSitesIds: (siteIds) =>
      set((state) => {
        const { siteState } = state;
        siteState.sites = Object.fromEntries(
          siteIds.map((id) => [id, siteState.sites[id] ?? { name: '', panels: {} }]),
        );
        const { currentSiteId = '' } = siteState;
        makeCurrent(state, siteIds.includes(currentSiteId) ? currentSiteId : siteIds[0]);
      }),
    setSiteResource: (siteId, resource) =>
      set(({ siteState }) => {
        if (siteState.sites[siteId]) siteState.sites[siteId] = resource;
      }),
    setCurrentSiteId: (siteId) => set((state) => makeCurrent(state, siteId)),
  };
}
