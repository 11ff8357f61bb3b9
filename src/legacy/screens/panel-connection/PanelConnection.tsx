import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { emptyCallback } from '@/core/utilities';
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
import type { RootState } from '@/store';
import { useAppSelector } from '@/store/hooks';
import { addOrUpdatePanelData } from '@/store/multiPanels';
import { mostUpstreamPanelIdSelector, specificPanelSelector } from '@/store/selectors';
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
  const { isChecking, isConnected } = usePanelConnected(panelId);
  useStatusBarStyle('light-content');

  if (isChecking) return <LoadingView />;
  const Content = isConnected ? WifiConnectionsList : NoConnectionPanel;
  return <Content key={panelId} panelId={panelId} fromOnboarding={fromOnboarding} />;
}

export const LoadingView = () => (
  <View style={styles.screen}>
    <LoadingIndicator testID="panel-connection-loading-indicator" />
  </View>
);

/** In milliseconds. A panel in reach answers sooner. */
const HEARTBEAT_TIME_LIMIT = 5000;

async function isPanelConnected(panelId: string): Promise<boolean> {
  // The service may know of the panel though this fails.
  await makeRequest({
    document: PANEL_HEARTBEAT,
    variables: { panelId },
    context: { isQuiet: true, timeLimit: HEARTBEAT_TIME_LIMIT },
    onError: emptyCallback,
  });
  const panel = await makeRequest({ document: GET_PANEL_CONNECTED, variables: { panelId } });
  return panel?.isConnected === true;
}

/** Asks for a sign of life each time the screen or the app comes to the front. */
function usePanelConnected(panelId: string) {
  const store = useStore<RootState>();
  const [isChecking, setChecking] = useState(true);
  const [isConnected, setConnected] = useState(false);

  const check = useLatestCallback(async () => {
    setChecking(true);
    try {
      setConnected(await isPanelConnected(panelId));
    } catch {
      // The request layer has told about a refusal; the last result stays.
    }
    setChecking(false);
  });

  useFocusEffect(
    useCallback(() => {
      if (!panelId) return;
      store.dispatch(addOrUpdatePanelData({ panelId, updatePanelState: true }));
      check();
      return () => {
        // After a change of home the panel is gone, and must not come back into the new one.
        if (!specificPanelSelector(panelId)(store.getState())) return;
        store.dispatch(addOrUpdatePanelData({ panelId, updatePanelState: false }));
      };
    }, [store, panelId, check]),
  );
  useEventListener(panelConnectionEventEmitter, PanelConnectionEvents.UPDATE, () => check());

  return { isChecking, isConnected };
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PaletteTavelin.black1000,
  },
});
