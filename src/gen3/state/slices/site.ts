import type { SiteResource } from '../resources/resourceModel';
import type { PanelSlice } from './panel';
import { stateResetFunctions, type Update } from './slice';

interface Sites {
  sites: Record<string, SiteResource>;
  currentSiteId: string | undefined;
}

const siteInitialState: Sites = { sites: {}, currentSiteId: undefined };

export interface SiteSlice extends Sites {
  /** The current site, then each of its panels with the devices on it. */
  getCurrentResourceIds(): string[];
  /** Adds the sites that are new, and makes the first of the list current. */
  setKnownSitesIds(siteIds: string[]): void;
  /** Ignored for a site that isn't known. */
  setSiteResource(siteId: string, resource: SiteResource): void;
  setCurrentSiteId(siteId: string): void;
}

type State = { siteState: SiteSlice; panelState: PanelSlice };

function makeCurrent({ siteState, panelState }: State, siteId: string | undefined): void {
  if (siteState.currentSiteId === siteId) return;
  siteState.currentSiteId = siteId;
  // Or the breakers of the home just left would stay in command.
  panelState.panelResourceId = '';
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
      if (!site) return [];
      const deviceIds = Object.entries(site.panels).flatMap(([panelId, panel]) => [
        panelId,
        ...Object.keys(panel.drives),
        ...Object.keys(panel.backupSystems),
        ...Object.keys(panel.solarSystems),
      ]);
      return [currentSiteId, ...deviceIds];
    },
    setKnownSitesIds: (siteIds) =>
      set((state) => {
        for (const id of siteIds) state.siteState.sites[id] ??= { name: '', panels: {} };
        makeCurrent(state, siteIds[0]);
      }),
    setSiteResource: (siteId, resource) =>
      set(({ siteState }) => {
        if (siteState.sites[siteId]) siteState.sites[siteId] = resource;
      }),
    setCurrentSiteId: (siteId) => set((state) => makeCurrent(state, siteId)),
  };
}
