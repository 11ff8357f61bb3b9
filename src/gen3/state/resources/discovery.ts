import isEqual from 'fast-deep-equal';
import { shallow } from 'zustand/shallow';
import type { GetSitesForUserResponse } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { dataStore, TraitService } from '@/trait-client/gen3';
import { appState } from '../appState';
import {
  allPanelResourcesSelector,
  currentSiteIdSelector,
  panelIdSelector,
  panelIdsSelector,
} from '../selectors';
import { resourceIdsOf } from '../slices/site';
import {
  deviceDescriptionInstanceSelector,
  panelInstanceSelector,
} from '../traits/deviceSelectors';
import { siteInstanceSelector, siteTopologyInstanceSelector } from '../traits/siteSelectors';
import { getPanelResources } from './getPanelResources';

/**
 * Accepted homes come first. The app opens the first home, and anybody can invite the user to one,
 * which must not open in place of the user's own.
 */
export const getSiteIds = ({ sitesWithAcceptance: sites }: GetSitesForUserResponse): string[] =>
  [
    ...sites.filter(({ hasAccepted }) => hasAccepted),
    ...sites.filter(({ hasAccepted }) => !hasAccepted),
  ].flatMap(({ site }) => site?.siteId || []);

/** Subscribes the user's sites, and forgets any former ones. An empty list changes nothing. */
export function adoptSites(siteIds: string[]): void {
  if (!siteIds.length) {
    console.error('Site IDs not found');
    return;
  }
  const { sites, setKnownSitesIds } = appState.getState().siteState;
  const lost = Object.entries(sites).filter(([siteId]) => !siteIds.includes(siteId));
  setKnownSitesIds(siteIds);
  TraitService.setResourceIds(siteIds);
  TraitService.removeResourceIds(lost.flatMap(([siteId, site]) => resourceIdsOf(siteId, site)));
}

function readCurrentSite() {
  const siteId = currentSiteIdSelector(appState.getState());
  const site = siteInstanceSelector(siteId)(dataStore.getState());
  const topology = siteTopologyInstanceSelector(siteId)(dataStore.getState());
  return siteId && site && topology ? { siteId, site, topology } : undefined;
}

/** Makes the current home's first panel the current one again. */
export function closePanel(): void {
  const state = appState.getState();
  const [firstPanelId = ''] = panelIdsSelector(state);
  state.panelState.returnToPanel(firstPanelId);
}

/** Works out what the site consists of, and subscribes that. */
function adoptSite({ siteId, site, topology }: Present<typeof readCurrentSite>): void {
  const state = appState.getState();
  const before = allPanelResourcesSelector(state);
  const found = getPanelResources(topology.state, siteId).panels;
  // An outage gives the site a new revision too. If its panels are the same, the lists of devices
  // needn't redraw.
  const panels = isEqual(Object.entries(found), Object.entries(before)) ? before : found;
  state.siteState.setSiteResource(siteId, { name: site.state.name, panels });

  // A panel that the user has opened stays current, so that the toggle on an open breaker's page
  // goes on switching that breaker.
  const { isPanelOpen, panelResourceId } = state.panelState;
  if (!isPanelOpen || !(panelResourceId in panels)) closePanel();

  TraitService.setResourceIds(state.siteState.getCurrentResourceIds());
}

function readCurrentPanel() {
  const panelId = panelIdSelector(appState.getState());
  const description = deviceDescriptionInstanceSelector(panelId)(dataStore.getState());
  const panel = panelInstanceSelector(panelId)(dataStore.getState());
  return panelId && description && panel ? { panelId, description, panel } : undefined;
}

function adoptPanel({ panelId, description, panel }: Present<typeof readCurrentPanel>): void {
  const { state, traitMetadata, traitInstanceId: id } = panel;
  appState.getState().panelState.setPanelState({
    panelResourceId: panelId,
    panels: {
      [panelId]: {
        serialNumber: description.state.serialNumber,
        panelName: state.name,
        panelTraitInfo: { traitMetadata, traitInstanceId: { id } },
      },
    },
  });
}

type Present<Read extends () => unknown> = NonNullable<ReturnType<Read>>;

/** Reacts whenever the inputs are all there and one of them is new. Returns the functions that stop it. */
function watch<Inputs>(read: () => Inputs | undefined, react: (inputs: Inputs) => void) {
  let latest: Inputs | undefined;
  function check() {
    const inputs = read();
    if (shallow(latest, inputs)) return;
    latest = inputs;
    if (inputs) react(inputs);
  }
  const stops = [appState.subscribe(check), dataStore.subscribe(check)];
  check();
  return stops;
}

/**
 * Keeps the current site's resources and the current panel's record in step with the devices. It
 * listens to the stores directly, so that no screen is drawn with a new home but the old panel.
 */
export function followCurrentSite(): () => void {
  const stops = [...watch(readCurrentSite, adoptSite), ...watch(readCurrentPanel, adoptPanel)];
  return () => {
    for (const stop of stops) stop();
  };
}
