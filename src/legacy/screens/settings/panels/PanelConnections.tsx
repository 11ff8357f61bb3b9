/*
 * Shows whether a panel is connected by Wi-Fi, ethernet or cellular, and lets the user open the
 * Wi-Fi settings. The hook at the end asks for the connections whenever the screen gains focus,
 * and the screen reads them from the store. What is drawn depends on the phone's own connection,
 * on whether the panel is lost and on whether loading failed with nothing to show.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SentryService } from '@/core/crashReports';
import {
  GET_PANEL_CONNECTIONS,
  getPanelConnections,
} from '@/legacy/api/operations/getPanelConnections';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { useLatestCallback, useRouteParams } from '@/shell/hooks';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  isConnectedToNetworkSelector,
  isPanelLostSelector,
  mostUpstreamPanelIdSelector,
  specificPanelSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { page } from '../styles';
import { ConnectionListItem } from './ConnectionListItem';

const translate = buildTranslate('screens.PanelConnections');

/** The three connections by which a panel can reach the internet. */
export function PanelConnections() {
  const { panelId: chosenId, fromOnboarding = false } = useRouteParams(Routes.PANEL_CONNECTIONS);
  const mainPanelId = useAppSelector(mostUpstreamPanelIdSelector);
  // The resolved id is used for loading and for the Wi-Fi screen alike, so both concern the same
  // panel.
  const panelId = chosenId || mainPanelId;
  const isPhoneOnline = useAppSelector(isConnectedToNetworkSelector);
  const { links, isLost, isNotLoaded, load } = useConnectivity(panelId);
  // While the phone is offline, links kept in the store are withheld instead of being passed off
  // as the present state. A lost panel's Wi-Fi row then reads as disconnected.
  const shown = isPhoneOnline ? links : undefined;
  const navigateWifi = navigateTo(Routes.PANEL_CONNECTION_SETTINGS, { fromOnboarding, panelId });
  const connected = translate('connectedState');

  // Offline with a lost panel, the Wi-Fi row stands without a loading indicator. Online with a
  // lost panel and no links yet, the row and the indicator appear together. Once loading has
  // failed without links, NotLoaded takes the indicator's place.
  return (
    <ScrollView style={page.screen} contentContainerStyle={styles.rows}>
      {/* For a lost panel this row leads to the steps to reconnect it, which need no internet. */}
      {(shown || isLost) && (
        <ConnectionListItem
          label={translate('wifiLabel')}
          connection={(shown?.wifi && shown.wifiSsid) || undefined}
          onPress={navigateWifi}
          testID="wifi-connection"
        />
      )}
      {shown && (
        <>
          <ConnectionListItem
            label={translate('ethernetLabel')}
            connection={shown.ethernet ? connected : undefined}
            disabled
            testID="ethernet-connection"
          />
          <ConnectionListItem
            label={translate('cellularLabel')}
            connection={shown.cellular ? connected : undefined}
            disabled
            testID="cellular-connection"
          />
        </>
      )}
      {!shown && !isNotLoaded && (isPhoneOnline || !isLost) && (
        <View style={styles.loading}>
          <LoadingIndicator size={40} testID="panel-connections-loading-indicator" />
        </View>
      )}
      {isNotLoaded && <NotLoaded message={translate('notLoaded')} onTryAgain={load} />}
    </ScrollView>
  );
}

/** The panel's connections from the store, loaded again each time the screen comes to the front. */
function useConnectivity(panelId: string) {
  const dispatch = useAppDispatch();
  const links = useAppSelector(
    (state) => specificPanelSelector(panelId)(state)?.networkConnectivity,
  );
  const isLost = useAppSelector(isPanelLostSelector(panelId));
  const [hasFailed, setFailed] = useState(false);
  // Needs a stable identity, because the focus effect depends on it and would otherwise load again
  // after each render. Clearing the failure first brings the loading indicator back on a new try.
  const load = useLatestCallback(() => {
    setFailed(false);
    const variables = { panelId };
    const onError = (error: unknown) => {
      setFailed(true);
      SentryService.captureExceptionWithScope(error, { query: GET_PANEL_CONNECTIONS, variables });
    };
    // Without links the screen itself tells of the failure through NotLoaded, so no alert is
    // needed. With links NotLoaded stays away, and a refusal is left to an alert.
    dispatch(getPanelConnections({ variables, onError, alerts: links ? 'ifRefused' : 'never' }));
  });
  // Since panelId is a dependency, an id that arrives while the screen is in front starts the load
  // that was skipped before.
  useFocusEffect(
    useCallback(() => {
      // A link can open the screen before the home is loaded.
      if (panelId) load();
    }, [panelId, load]),
  );
  // A failed reload doesn't count as not loaded while earlier links exist, so those rows stay.
  return { links, isLost, isNotLoaded: !links && hasFailed, load };
}

const styles = StyleSheet.create({ rows: { paddingTop: 16 }, loading: { height: 260 } });
