import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { smartcarData } from '@/legacy/api/operations/getSmartcarData';
import { wexoDriveInformation } from '@/legacy/api/operations/getWexoDriveInformation';
import { openRetryConnectModal } from '@/legacy/components/vehicle-connection/retryModals';
import {
  getSmartCarAuthUrlForDrive,
  smartcarConnect,
} from '@/legacy/components/vehicle-connection/smartcar';
import type { SmartcarAnswers } from '@/legacy/components/vehicle-connection/useSmartcarSubmitCodeListener';
import { canShowInApp } from '@/platform/WebPage';
import { isUnanswered, tellUnsaved } from '@/shell/graphql/requestErrors';
import { useLatestCallback } from '@/shell/hooks';
import { AnalyticsService } from '@/shell/services/analytics';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { setLoading } from '@/store/app';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  buildingIdSelector,
  loadingSelector,
  mostUpstreamPanelIdSelector,
} from '@/store/selectors';
import { updateSelectedWexoDrive } from '@/store/wexoDrive';
import { useStepStackContext } from '../funnel/StepStackContext';

const record = (action: AnalyticsAction, properties: Record<string, unknown>) =>
  AnalyticsService.trackEvent(AnalyticsObject.SMARTCAR_CONNECTION, action, properties);

/** Connects the vehicle's account, from the sign-in page's address to the end of the funnel. */
export function useVehicleConnection(openBrowser: (address: string) => void, onManual: () => void) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { hardwareId, finish } = useStepStackContext();
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const buildingId = useAppSelector(buildingIdSelector);
  const isConnecting = !!useAppSelector(loadingSelector('connectingToSmartCar'));
  const continueManually = useLatestCallback(onManual);

  // If an earlier funnel was left while connecting, its flag would still hide the list of this one.
  useEffect(() => void dispatch(setLoading({ connectingToSmartCar: false })), [dispatch]);
  const endConnecting = () => void dispatch(setLoading({ connectingToSmartCar: false }));

  const showSignIn = (address: string) => {
    openBrowser(address);
    // The app doesn't learn when a page outside it is closed, so the list returns at once.
    if (!canShowInApp(address) || !navigation.isFocused()) endConnecting();
  };

  // The list returns at once: the modal can be closed without any of its buttons.
  const offerRetry = (retry: () => void, error?: Error) => {
    endConnecting();
    if (navigation.isFocused()) openRetryConnectModal(retry, continueManually, error);
  };

  const begin = () => dispatch(setLoading({ connectingToSmartCar: true }));
  const connect = (brand?: string) =>
    askForSignIn({ panelId, hardwareId, brand }, { begin, showSignIn, offerRetry });

  const onConnected = (hasSmartcarConnection?: string | null) => {
    dispatch(updateSelectedWexoDrive({ hardwareId, data: { hasSmartcarConnection } }));
    dispatch(
      wexoDriveInformation.getWexoDriveInformationOnce({
        variables: { buildingId },
        alerts: 'never',
      }),
    );
    dispatch(smartcarData.getSmartcarDataOnce({ variables: { panelId }, alerts: 'never' }));
    record(AnalyticsAction.SUCCEEDED, { success: true });
    // If the user has left the step meanwhile, no other screen may open.
    if (navigation.isFocused()) finish();
    endConnecting();
  };

  const answers: SmartcarAnswers = {
    onCode(code) {
      if (!code || !panelId || !hardwareId) return endConnecting();
      smartcarConnect({ code, panelId, hardwareId }, onConnected, (error) => {
        // No retry if the vehicle may be connected already, or if the user has left the step.
        if (isUnanswered(error) || !navigation.isFocused()) {
          endConnecting();
          tellUnsaved(error);
        } else offerRetry(() => connect(), error);
        record(AnalyticsAction.FAILED, { success: false, error: String(error) });
      });
    },
    onError: (answer) => openRetryConnectModal(() => connect(), undefined, answer),
  };

  return { isConnecting, connect, answers };
}

interface Attempt {
  begin: () => void;
  showSignIn: (address: string) => void;
  offerRetry: (retry: () => void, error?: Error) => void;
}

/** A second attempt names no make: the user then chooses it on the vehicle service's own pages. */
function askForSignIn(
  variables: Parameters<typeof getSmartCarAuthUrlForDrive>[0],
  attempt: Attempt,
) {
  const { begin, showSignIn, offerRetry } = attempt;
  const retry = () => askForSignIn({ ...variables, brand: undefined }, attempt);
  begin();
  getSmartCarAuthUrlForDrive(variables, { alerts: 'never' }).then(
    (address) => (address ? showSignIn(address) : offerRetry(retry)),
    (error) => offerRetry(retry, error),
  );
}
