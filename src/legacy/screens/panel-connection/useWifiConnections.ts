import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard } from 'react-native';
import { useStore } from 'react-redux';
import { SentryService } from '@/core/crashReports';
import { emptyCallback, sleep } from '@/core/utilities';
import { GET_OUTSTANDING_ONBOARDING } from '@/legacy/api/operations/createAccount';
import { SET_PANEL_WIFI, setPanelWifi } from '@/legacy/api/operations/setPanelWifi';
import { navigateNextScreen, sortOnboardingSteps } from '@/legacy/navigation/navigateNextScreen';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { showGenericErrorAlert } from '@/shell/alerts';
import type {
  getAvailableWifiQuery,
  getAvailableWifiQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest, recordedAs, usePolling } from '@/shell/graphql/request';
import { tellLostConnection } from '@/shell/graphql/requestErrors';
import { useBackHandler } from '@/shell/hooks';
import { ModalHandler } from '@/shell/modals';
import { AnalyticsService } from '@/shell/services/analytics';
import { NavigationService } from '@/shell/services/navigation';
import type { RootState } from '@/store';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { outstandingOnboardingSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import type { Network } from './WifiEntry';

const REFRESH_INTERVAL = 15_000;

export const GET_AVAILABLE_WIFI = gql<getAvailableWifiQuery, getAvailableWifiQueryVariables>`
  query getAvailableWifi($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      availableWiFi {
        networkName
        secured
        signalStrength
        connected
      }
    }
  }
`;

const byName = (a: Network, b: Network) =>
  Number(a.networkName > b.networkName) - Number(a.networkName < b.networkName);

function tellAboutUnsecuredNetwork() {
  showAlertModal(
    AlertModalTypes.ALERT_ERROR,
    {
      title: i18n.t('screens.PanelConnection.unsecuredWifiModal.title'),
      text: i18n.t('screens.PanelConnection.unsecuredWifiModal.subtitle'),
    },
    'wifi-connections-list-unsecured-wifi-alert-modal',
    [
      {
        text: i18n.t('common.buttons.goBack'),
        buttonType: ModalButtonType.PRIMARY,
        callback: () => ModalHandler.close(),
      },
    ],
  );
}

/** The networks that the panel sees, and what moves it to another of them. */
export function useWifiConnections(panelId: string, fromOnboarding: boolean) {
  const store = useStore<RootState>();
  const { dispatch } = store;
  const [selected, setSelected] = useState<Network | undefined>(undefined);
  const [joined, setJoined] = useState<string | undefined>(undefined);
  const [password, setPassword] = useState('');
  const [error, setError] = useState('');
  const [isSubmitting, setSubmitting] = useState(false);
  const [isAnswered, setAnswered] = useState<boolean>();
  const [panel, startPolling, stopPolling] = usePolling(
    {
      document: GET_AVAILABLE_WIFI,
      variables: { panelId },
      context: {
        // The first refusal after an answer opens an alert, but not while a password is typed.
        alerts: isAnswered && !selected ? 'ifRefused' : 'never',
        ...recordedAs(AnalyticsObject.WIFI_LIST, AnalyticsAction.LOADED),
      },
      onComplete: (answer) => setAnswered(!!answer),
      onError: () => setAnswered(false),
    },
    REFRESH_INTERVAL,
  );
  const start = useEffectEvent(startPolling);
  useEffect(() => start(), []);

  // The panel takes a while to report the network that it has just joined.
  const marked = (network: Network): Network =>
    joined ? { ...network, connected: network.networkName === joined } : network;
  const networks = selected ? [selected] : panel?.availableWiFi.slice().sort(byName);

  useBackHandler(true, () => {
    if (isSubmitting) return;
    if (selected) setSelected(undefined);
    else if (!fromOnboarding) NavigationService.goBack();
  });

  function press(network: Network) {
    if (!network.secured) {
      tellAboutUnsecuredNetwork();
      return;
    }
    setPassword('');
    setError('');
    setSelected(selected ? undefined : network);
  }

  function fail(failure?: unknown) {
    if (failure) {
      SentryService.captureExceptionWithScope(failure, { query: SET_PANEL_WIFI });
      AnalyticsService.trackEvent(AnalyticsObject.WIFI_CONNECTION, AnalyticsAction.UPDATED, {
        error: String(failure),
        success: false,
      });
    }
    // A panel that changes its network may lose the connection before it has answered.
    const isTold = failure && tellLostConnection(failure);
    if (!isTold) showGenericErrorAlert(i18n.t('errors.panelNotUpdated'));
    setSelected(undefined);
  }

  /** If this fails, the flow goes on with the stored steps, since the panel has joined its network. */
  async function readNextSteps(): Promise<readonly string[]> {
    const panel = await makeRequest({
      document: GET_OUTSTANDING_ONBOARDING,
      variables: { panelId },
      context: { alerts: 'never' },
      onError: emptyCallback,
    });
    if (!panel) return outstandingOnboardingSelector(store.getState());
    return sortOnboardingSteps(panel.outstandingOnboarding);
  }

  async function succeed(networkName: string) {
    setJoined(networkName);
    await sleep(600);
    setSelected(undefined);
    if (fromOnboarding) {
      await sleep(1000);
      await navigateNextScreen(await readNextSteps(), dispatch);
    }
    stopPolling();
  }

  function submit() {
    if (!selected || isSubmitting) return;
    if (!password) {
      setError(i18n.t('errors.wrongPassword'));
      return;
    }
    setSubmitting(true);
    Keyboard.dismiss();
    dispatch(
      setPanelWifi({
        panelId,
        password,
        currentNetwork: selected,
        fromOnboarding,
        onComplete: (networkName) => void succeed(networkName),
        onError: fail,
        onEnd: () => setSubmitting(false),
        alerts: 'never',
      }),
    );
  }

  return {
    networks: networks?.map(marked),
    hasFailed: isAnswered === false && !networks,
    press,
    isSubmitting,
    entry: selected && {
      canSubmit: !isSubmitting && !!password && !error,
      submit,
      field: {
        value: password,
        onChangeText: (text: string) => {
          setError('');
          setPassword(text);
        },
        onFocus: () => setError(''),
        onSubmitEditing: submit,
        error: !!error,
        errorMessage: error,
      },
    },
  };
}
