import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { getRatePlanDetails } from '@/legacy/api/operations/getRatePlanDetails';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import { useEventListener } from '@/shell/useEventListener';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  mostUpstreamPanelIdSelector,
  ratePlanMasterTariffIdSelector,
  utilityRatePlanSelector,
} from '@/store/selectors';

/** While the screen is in front, loads the details of the home's rate plan if the store lacks them. */
export function useRatePlanDetails() {
  const dispatch = useAppDispatch();
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const masterTariffId = useAppSelector(ratePlanMasterTariffIdSelector);
  const hasDetails = useAppSelector((state) => Boolean(utilityRatePlanSelector(state)));
  const load = useCallback(() => {
    if (!masterTariffId || hasDetails) return;
    dispatch(getRatePlanDetails({ variables: { panelId, masterTariffId } }));
  }, [dispatch, panelId, masterTariffId, hasDetails]);
  useFocusEffect(load);
  useEventListener(ReconnectEventEmitter, ReconnectEvents.REFETCH_ACTIVE_QUERIES, load);
}
