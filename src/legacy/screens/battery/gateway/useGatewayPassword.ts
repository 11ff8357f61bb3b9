import { useEffect, useEffectEvent, useReducer, useRef } from 'react';
import { Keyboard } from 'react-native';
import { useStore } from 'react-redux';
import { MessageCode } from '@/core/constants';
import { getHardware } from '@/legacy/api/operations/getHardware';
import { showGenericErrorAlert } from '@/shell/alerts';
import type {
  UpdateTeslaGatewayPasswordMutation,
  UpdateTeslaGatewayPasswordMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest } from '@/shell/graphql/request';
import { useBusyAction } from '@/shell/hooks';
import type { RootState } from '@/store';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  batteryHardwareSelector,
  mostUpstreamPanelIdSelector,
  multiPanelsFaultMessagesSingleCodeSelector,
  multiPanelsSelector,
  teslaGatewayPasswordSelector,
} from '@/store/selectors';
import { reportFailedSave } from '../helpers';
import {
  createPowerwallReducer,
  initialReducerState,
  setLoadingAction,
  setPasswordAction,
  setPasswordCorrectAction,
  setSavingAction,
} from './reducer';
import { startVerification, type Verification } from './verification';

export const UPDATE_TESLA_GATEWAY_PASSWORD = gql<
  UpdateTeslaGatewayPasswordMutation,
  UpdateTeslaGatewayPasswordMutationVariables
>`
  mutation UpdateTeslaGatewayPassword(
    $panelId: ID!
    $hardwareId: ID!
    $teslaGatewayPassword: String
  ) {
    data: updateTeslaGatewayPassword(
      panelId: $panelId
      hardwareId: $hardwareId
      teslaGatewayPassword: $teslaGatewayPassword
    )
  }
`;

const authErrorsSelector = multiPanelsFaultMessagesSingleCodeSelector(
  MessageCode.PT_BATTERY_TESLA_AUTH_ERROR_V2_RESET,
);
const authErrorCountSelector = (state: RootState) => authErrorsSelector(state).length;
const areFaultsKnownSelector = (state: RootState) =>
  multiPanelsSelector(state).some(({ faultMessages }) => faultMessages !== undefined);

/**
 * The password, and whether the gateway accepts it. Only the panel's faults show that, and the home
 * screen polls them.
 */
export function useGatewayPassword() {
  const store = useStore<RootState>();
  const dispatch = useAppDispatch();
  const [state, change] = useReducer(createPowerwallReducer, undefined, initialReducerState);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const hardwareId = useAppSelector(batteryHardwareSelector)?.hardwareId;
  const storedPassword = useAppSelector(teslaGatewayPasswordSelector);
  const authErrorCount = useAppSelector(authErrorCountSelector);
  const areFaultsKnown = useAppSelector(areFaultsKnownSelector);
  const verification = useRef<Verification>(undefined);

  const load = useEffectEvent(() => {
    const onError = () => showGenericErrorAlert();
    const onEnd = () => change(setLoadingAction(false));
    dispatch(getHardware({ variables: { panelId }, onError, onEnd, alerts: 'never' }));
  });
  useEffect(() => {
    load();
    return () => verification.current?.cancel();
  }, []);

  useEffect(() => {
    if (storedPassword) change(setPasswordAction(storedPassword));
  }, [storedPassword]);

  const followFaults = useEffectEvent((count: number) => {
    if (state.isSaving) verification.current?.faultsChanged();
    else change(setPasswordCorrectAction(count === 0));
  });
  useEffect(() => followFaults(authErrorCount), [authErrorCount]);

  const [handleSave] = useBusyAction(async () => {
    Keyboard.dismiss();
    if (!panelId || !hardwareId) return;
    verification.current?.cancel();
    change(setSavingAction(true));
    const started = startVerification({
      onVerdict: () =>
        change(setPasswordCorrectAction(authErrorCountSelector(store.getState()) === 0)),
      onEnd: () => change(setSavingAction(false)),
    });
    verification.current = started;
    await makeRequest({
      document: UPDATE_TESLA_GATEWAY_PASSWORD,
      variables: { panelId, hardwareId, teslaGatewayPassword: state.password },
      context: { alerts: 'always' },
      onComplete: started.passwordSaved,
      onError: (error) => {
        started.cancel();
        reportFailedSave('UpdateTeslaGatewayPasswordSaveError', error);
      },
    });
  });

  return {
    ...state,
    isLoading: state.isLoading || !areFaultsKnown,
    setPassword: (text: string) => change(setPasswordAction(text)),
    handleSave,
  };
}
