import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { emptyCallback } from '@/core/utilities';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { PaletteTavelin } from '@/legacy/components/theme';
import type {
  RequestPanelHeartBeatMutation,
  RequestPanelHeartBeatMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { asDocument, gql } from '@/shell/graphql/gql';
import { makeRequest } from '@/shell/graphql/request';
import { useLatestCallback, useRouteParams, useStatusBarStyle } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { useEventListener } from '@/shell/useEventListener';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { addOrUpdatePanelData, updatePanelData } from '@/store/multiPanels';
import { mostUpstreamPanelIdSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit';
import { NoConnectionPanel } from './NoConnectionPanel';
import { PanelConnectionEvents, panelConnectionEventEmitter } from './panelConnectionEvents';
import { WifiConnectionsList } from './WifiConnectionsList';

export const PANEL_HEARTBEAT = gql<
  RequestPanelHeartBeatMutation,
  RequestPanelHeartBeatMutationVariables
>`
  mutation RequestPanelHeartBeat($panelId: ID!) {
    requestPanelHeartbeat(panelId: $panelId)
  }
`;

export const GET_PANEL_CONNECTED = asDocument<
  { data: { panelId: string; isConnected: boolean | null } | null },
  { panelId: string }
>(`
  query getPanel($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      panelId
      isConnected
    }
  }
`);

/** Leads to the panel's Wi-Fi networks, or, when the panel is offline, to its own access point. */
export function PanelConnection() {
  const { panelId: wantedPanelId, fromOnboarding } = useRouteParams(Routes.PANEL_CONNECTION);
  const mainPanelId = useAppSelector(mostUpstreamPanelIdSelector);
  const panelId = wantedPanelId || mainPanelId;
  const { isChecking, isConnected, check } = usePanelConnected(panelId);
  useStatusBarStyle('light-content');

  if (isChecking) return <LoadingView />;
  if (isConnected === undefined) {
    return (
      <View style={styles.screen}>
        <NotLoaded message={i18n.t('screens.PanelConnections.notLoaded')} onTryAgain={check} />
      </View>
    );
  }
  const Content = isConnected ? WifiConnectionsList : NoConnectionPanel;
  return <Content key={panelId} panelId={panelId} fromOnboarding={fromOnboarding} />;
}

export const LoadingView = () => (
  <View style={[styles.screen, styles.centred]}>
    <LoadingIndicator testID="panel-connection-loading-indicator" />
  </View>
);

/** In milliseconds. A panel in reach answers sooner. */
const HEARTBEAT_TIME_LIMIT = 5000;

/** Nothing if the service can't tell. */
async function isPanelConnected(panelId: string): Promise<boolean | undefined> {
  // The service may know of the panel though this fails.
  await makeRequest({
    document: PANEL_HEARTBEAT,
    variables: { panelId },
    context: { alerts: 'never', timeLimit: HEARTBEAT_TIME_LIMIT },
    onError: emptyCallback,
  });
  const panel = await makeRequest({
    document: GET_PANEL_CONNECTED,
    variables: { panelId },
    context: { alerts: 'never' },
    onError: emptyCallback,
  });
  return panel ? panel.isConnected === true : undefined;
}

/** Asks for a sign of life each time the screen or the app comes to the front. */
function usePanelConnected(panelId: string) {
  const dispatch = useAppDispatch();
  const [isChecking, setChecking] = useState(true);
  const [isConnected, setConnected] = useState<boolean>();

  const check = useLatestCallback(async () => {
    setChecking(true);
    const answer = await isPanelConnected(panelId);
    // On the panel's own access point the phone has no internet, and needs the instructions still.
    setConnected((known) => answer ?? known);
    setChecking(false);
  });

  useFocusEffect(
    useCallback(() => {
      if (!panelId) return;
      dispatch(addOrUpdatePanelData({ panelId, updatePanelState: true }));
      check();
      return () => void dispatch(updatePanelData({ panelId, updatePanelState: false }));
    }, [dispatch, panelId, check]),
  );
  useEventListener(panelConnectionEventEmitter, PanelConnectionEvents.UPDATE, () => check());

  return { isChecking, isConnected, check };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  centred: { alignItems: 'center', justifyContent: 'center' },
});
