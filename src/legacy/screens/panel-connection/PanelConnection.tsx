import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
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
import {
  useEventListener,
  useLatestCallback,
  useRouteParams,
  useStatusBarStyle,
} from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { addOrUpdatePanelData, updatePanelData } from '@/store/multiPanels';
import {
  isConnectedToNetworkSelector,
  isPanelLostSelector,
  mostUpstreamPanelIdSelector,
  specificPanelSelector,
} from '@/store/selectors';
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
  useStatusBarStyle('light-content');

  // A link can open the screen before the home is loaded.
  if (!panelId) return <LoadingView />;
  return <WayToPanel key={panelId} panelId={panelId} fromOnboarding={fromOnboarding} />;
}

function WayToPanel(panel: { panelId: string; fromOnboarding?: boolean }) {
  const { isChecking, isConnected, check } = usePanelConnected(panel.panelId);

  // The steps stay visible during a check, since the homeowner may be following them.
  if (isConnected === false) return <NoConnectionPanel {...panel} />;
  if (isChecking) return <LoadingView />;
  if (isConnected) return <WifiConnectionsList {...panel} />;
  return (
    <View style={styles.screen}>
      <NotLoaded message={i18n.t('screens.PanelConnections.notLoaded')} onTryAgain={check} />
    </View>
  );
}

export const LoadingView = () => (
  <View style={[styles.screen, styles.centred]}>
    <LoadingIndicator testID="panel-connection-loading-indicator" />
  </View>
);

/** In milliseconds. A panel in reach answers sooner. */
const HEARTBEAT_TIME_LIMIT = 5000;

/** Returns nothing if the service gives no answer. */
async function isPanelConnected(panelId: string): Promise<boolean | undefined> {
  // The service may know whether the panel is connected even if the heartbeat fails.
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

/**
 * Checks whether the panel is connected each time the screen comes to the front. An `UPDATE` asks
 * for another check, for example when the user returns to the app.
 */
function usePanelConnected(panelId: string) {
  const dispatch = useAppDispatch();
  const isLost = useAppSelector(isPanelLostSelector(panelId));
  const lastAnswer = useAppSelector((state) => specificPanelSelector(panelId)(state)?.isConnected);
  const [isChecking, setChecking] = useState(true);
  const isPhoneOnline = useAppSelector(isConnectedToNetworkSelector);
  const [isConnected, setConnected] = useState(
    // If the phone is offline too, the steps to a lost panel show at once: the check can take long.
    isLost && !isPhoneOnline ? false : (lastAnswer ?? undefined),
  );

  const check = useLatestCallback(async () => {
    setChecking(true);
    // On the panel's access point the phone has no internet, but the user still needs the steps.
    const answer = (await isPanelConnected(panelId)) ?? (isLost ? false : undefined);
    if (answer !== undefined) dispatch(updatePanelData({ panelId, isConnected: answer }));
    setConnected((known) => answer ?? known);
    setChecking(false);
  });

  useFocusEffect(
    useCallback(() => {
      dispatch(addOrUpdatePanelData({ panelId, updatePanelState: true }));
      check();
      return () => void dispatch(updatePanelData({ panelId, updatePanelState: false }));
    }, [dispatch, panelId, check]),
  );
  useEventListener(panelConnectionEventEmitter, PanelConnectionEvents.UPDATE, () => check());

  // The panel may reconnect only after the user has returned to this screen: then check again.
  const endSteps = useEffectEvent(() => {
    if (isConnected === false) check();
  });
  useEffect(() => {
    if (!isLost) endSteps();
  }, [isLost]);

  return { isChecking, isConnected, check };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  centred: { alignItems: 'center', justifyContent: 'center' },
});
