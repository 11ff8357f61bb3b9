/*
 * Turns trait data and trait events into banners and shares the resulting state through a context.
 * useKizEventState feeds one reducer from two sides: the selected traits whenever they change, and
 * the events for a closed switch or a changed appliance state as they arrive. KizEventProvider
 * keeps a 'kindra' banner up for latestActiveEvent and shows an 'ephemeral' one for
 * transientEvent, after which it tells the reducer that the event has been shown. Descendants read
 * the state with useKizEvent.
 */
import { createContext, type PropsWithChildren, use, useEffect, useReducer } from 'react';
import { useAppState } from '@/gen3/state/appState';
import {
  allDriveResourcesSelector,
  bannerActionsSelector,
  panelIdsSelector,
} from '@/gen3/state/selectors';
import type { BannerItem } from '@/gen3/state/slices/banner';
import {
  applianceLoadsSelector,
  circuitBreakersSelector,
  circuitsSelector,
  switchLoadsSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { byResourceSelector } from '@/gen3/state/traits/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { usePanelLabels } from '@/gen3/state/usePanelLabels';
import { SwitchLoadManagementTrait_SwitchCloseEvent as SwitchCloseEvent } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { ApplianceLoadManagementTrait_ApplianceStateChangeEvent as ApplianceStateChangeEvent } from '@/messages/io/wexo/traits/load_management/load_management';
import { navigateTo } from '@/shell/navigateTo';
import { gen3Texts } from '@/texts/gen3';
import { useTraitEvent } from '@/trait-client/gen3/traitEvents';
import { INITIAL_KIZ_EVENT_PROVIDER_STATE, kizEventProviderStateReducer } from './kizEventReducer';
import { INITIAL_KIZ_EVENT_CONTEXT_STATE, type KizEvent } from './kizEvents';

/**
 * A component outside the provider gets the initial state: a count of 0 and no events.
 */
const KizEventContext = createContext(INITIAL_KIZ_EVENT_CONTEXT_STATE);

export const useKizEvent = () => use(KizEventContext);

function toBanner(
  { eventType, eventLabel, panelId = '' }: KizEvent,
  panelLabels: ReturnType<typeof usePanelLabels>,
): BannerItem {
  // The text key is built from the event type, so a new KizEventType needs a text under
  // kindra.banner.labels. The panel's label is added only if panelLabels has one, as in "Sauna
  // paused (Guest house)".
  const text = gen3Texts.t(`kindra.banner.labels.${eventType}`, { breakerName: eventLabel });
  const panel = panelLabels[panelId];
  return {
    icon: 'kindraBlack',
    // A banner has one line. The panel's name comes last, where it may be cut off.
    label: panel ? `${text} (${panel})` : text,
    onPress: navigateTo('Tabs', { screen: 'ControlTab' }),
  };
}

/** Shows the banners that say which load Kindra has paused or throttled last, and which it has released. */
export function KizEventProvider({ children }: PropsWithChildren) {
  const [state, dispatch] = useKizEventState();
  const { latestActiveEvent, transientEvent } = state;
  const { showBanner, removeBanner } = useAppState(bannerActionsSelector);

  const panelLabels = usePanelLabels();
  // When a connection loss is reported for the event's panel, the effect below runs its cleanup
  // and shows nothing until the loss is over.
  const isLive = !useConnectionLoss(latestActiveEvent?.panelId);
  useEffect(() => {
    if (!latestActiveEvent || !isLive) return;
    const banner = showBanner('kindra', toBanner(latestActiveEvent, panelLabels));
    // Takes down exactly the banner that this run put up, before the next one is shown and on
    // unmount. Without it, banners for earlier events would stay.
    return () => removeBanner(banner);
  }, [latestActiveEvent, panelLabels, isLive, showBanner, removeBanner]);

  useEffect(() => {
    // There is no cleanup here, since the dispatch below clears transientEvent and a cleanup would
    // remove the banner at once.
    if (!transientEvent) return;
    showBanner('ephemeral', toBanner(transientEvent, panelLabels));
    // Clearing the event keeps a later change of panelLabels from showing the same banner again.
    dispatch({ type: 'transientEventShown' });
  }, [transientEvent, panelLabels, showBanner, dispatch]);

  return <KizEventContext value={state}>{children}</KizEventContext>;
}

function useKizEventState() {
  const [state, dispatch] = useReducer(
    kizEventProviderStateReducer,
    INITIAL_KIZ_EVENT_PROVIDER_STATE,
  );
  const panelIds = useAppState(panelIdsSelector);
  const driveResources = useAppState(allDriveResourcesSelector);
  const allSwitchLoads = useTraitData(byResourceSelector(panelIds, switchLoadsSelector));
  const allCircuitBreakers = useTraitData(byResourceSelector(panelIds, circuitBreakersSelector));
  const allCircuits = useTraitData(byResourceSelector(panelIds, circuitsSelector));
  // These loads are keyed by drive id, unlike the three selections above, which are grouped by
  // panel.
  const allApplianceLoads = useTraitData(applianceLoadsSelector(Object.keys(driveResources)));

  // Also runs on mount. The reducer returns its old state if the summary is the same, so frequent
  // trait updates need not renew the context value.
  useEffect(() => {
    const traitsData = { allSwitchLoads, allCircuitBreakers, allCircuits, allApplianceLoads };
    dispatch({ type: 'traitsUpdated', traitsData, driveResources });
  }, [allSwitchLoads, allCircuitBreakers, allCircuits, allApplianceLoads, driveResources]);

  useTraitEvent(
    SwitchCloseEvent,
    ({ resourceId: panelId, traitInstanceId }) => {
      // Events can also arrive for panels outside this home. The listener depends on panelIds so
      // that it checks against the current list.
      if (!panelIds.includes(panelId)) return;
      dispatch({ type: 'switchCloseEventReceived', panelId, switchLoadId: traitInstanceId.id });
    },
    [panelIds],
  );

  // Unknown chargers are not filtered out here: their driveData is undefined, and the reducer
  // ignores a charger for which it has no valid load.
  useTraitEvent(
    ApplianceStateChangeEvent,
    ({ resourceId, event }) =>
      dispatch({
        type: 'applianceStateChangeEventReceived',
        resourceId,
        newState: event.newApplianceState,
        driveData: driveResources[resourceId],
      }),
    [driveResources],
  );

  return [state, dispatch] as const;
}
