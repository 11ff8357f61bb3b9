import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { getRatePlanDetails } from '@/legacy/api/operations/getRatePlanDetails';
import { useEventListener } from '@/shell/hooks';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  mostUpstreamPanelIdSelector,
  ratePlanMasterTariffIdSelector,
  utilityRatePlanSelector,
} from '@/store/selectors';

/**
 * While the screen is in front, loads the details of the home's rate plan if the store lacks them.
 * A failure raises no alert: a screen that needs the details shows it in their place
 * (`showsFailure`), and the others do without them.
 */
export function useRatePlanDetails({ showsFailure = false } = {}) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const masterTariffId = useAppSelector(ratePlanMasterTariffIdSelector);
  const hasDetails = useAppSelector((state) => Boolean(utilityRatePlanSelector(state)));
  const [hasFailed, setFailed] = useState(false);
  const load = useCallback(() => {
    if (!masterTariffId || hasDetails) return;
    setFailed(false);
    const variables = { panelId, masterTariffId };
    const onError = () => setFailed(true);
    dispatch(getRatePlanDetails({ variables, onError, alerts: 'never' }));
  }, [dispatch, panelId, masterTariffId, hasDetails]);
  useFocusEffect(load);
  useEventListener(ReconnectEventEmitter, ReconnectEvents.REFETCH_ACTIVE_QUERIES, () => {
    if (!showsFailure && navigation.isFocused()) load();
  });
  return { hasFailed: hasFailed && !hasDetails, load };
}
