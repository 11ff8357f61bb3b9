import { createContext, type PropsWithChildren, use, useEffect, useReducer } from 'react';
import { useAppState } from '@/gen3/state/appState';
import {
  bannerActionsSelector,
  driveResourcesSelector,
  panelIdSelector,
} from '@/gen3/state/selectors';
import type { BannerItem } from '@/gen3/state/slices/banner';
import {
  applianceLoadsSelector,
  circuitBreakersSelector,
  circuitsSelector,
  switchLoadsSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { SwitchLoadManagementTrait_SwitchCloseEvent as SwitchCloseEvent } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { ApplianceLoadManagementTrait_ApplianceStateChangeEvent as ApplianceStateChangeEvent } from '@/messages/io/wexo/traits/load_management/load_management';
import { navigateTo } from '@/shell/navigateTo';
import { gen3Texts } from '@/texts/gen3';
import { mergeSelectors } from '@/trait-client/selectors';
import { useTraitEvent } from '@/trait-client/traitEvents';
import { INITIAL_KIZ_EVENT_PROVIDER_STATE, kizEventProviderStateReducer } from './kizEventReducer';
import { INITIAL_KIZ_EVENT_CONTEXT_STATE, type KizEvent } from './kizEvents';

const KizEventContext = createContext(INITIAL_KIZ_EVENT_CONTEXT_STATE);

export const useKizEvent = () => use(KizEventContext);

const kizEventTraitsDataSelector = (panelId: string) =>
  mergeSelectors({
    allSwitchLoads: switchLoadsSelector(panelId),
    allCircuitBreakers: circuitBreakersSelector(panelId),
    allCircuits: circuitsSelector(panelId),
  });

const toBanner = ({ eventType, eventLabel }: KizEvent): BannerItem => ({
  icon: 'kindraBlack',
  label: gen3Texts.t(`kindra.banner.labels.${eventType}`, { breakerName: eventLabel }),
  onPress: navigateTo('Tabs', { screen: 'ControlTab' }),
});

/** Raises the banners that say which load Kindra took last, and which has come back. */
export function KizEventProvider({ children }: PropsWithChildren) {
  const [state, dispatch] = useKizEventState();
  const { latestActiveEvent, transientEvent } = state;
  const { showBanner, removeBanner } = useAppState(bannerActionsSelector);

  const isLive = !useConnectionLoss();
  useEffect(() => {
    if (!latestActiveEvent || !isLive) return;
    const banner = showBanner('kindra', toBanner(latestActiveEvent));
    return () => removeBanner(banner);
  }, [latestActiveEvent, isLive, showBanner, removeBanner]);

  useEffect(() => {
    if (!transientEvent) return;
    showBanner('ephemeral', toBanner(transientEvent));
    dispatch({ type: 'transientEventShown' });
  }, [transientEvent, showBanner, dispatch]);

  return <KizEventContext value={state}>{children}</KizEventContext>;
}

function useKizEventState() {
  const [state, dispatch] = useReducer(
    kizEventProviderStateReducer,
    INITIAL_KIZ_EVENT_PROVIDER_STATE,
  );
  const panelId = useAppState(panelIdSelector);
  const driveResources = useAppState(driveResourcesSelector);
  const panelTraits = useTraitData(kizEventTraitsDataSelector(panelId));
  const allApplianceLoads = useTraitData(applianceLoadsSelector(Object.keys(driveResources)));

  useEffect(() => {
    const traitsData = { ...panelTraits, allApplianceLoads };
    dispatch({ type: 'traitsUpdated', traitsData, driveResources });
  }, [panelTraits, allApplianceLoads, driveResources]);

  useTraitEvent(
    SwitchCloseEvent,
    ({ resourceId, traitInstanceId }) => {
      if (resourceId !== panelId) return;
      dispatch({ type: 'switchCloseEventReceived', switchLoadId: traitInstanceId.id });
    },
    [panelId],
  );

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
