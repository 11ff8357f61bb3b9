import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SentryService } from '@/core/crashReports';
import {
  GET_PANEL_CONNECTIONS,
  getPanelConnections,
} from '@/legacy/api/operations/getPanelConnections';
import { useRouteParams } from '@/shell/hooks';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  isConnectedToNetworkSelector,
  mostUpstreamPanelIdSelector,
  specificPanelSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { page } from '../styles';
import { ConnectionListItem } from './ConnectionListItem';

const translate = buildTranslate('screens.PanelConnections');

/** The three ways on which a panel reaches the internet. */
export function PanelConnections() {
  const { panelId: chosenId, fromOnboarding = false } = useRouteParams(Routes.PANEL_CONNECTIONS);
  const mainPanelId = useAppSelector(mostUpstreamPanelIdSelector);
  const panelId = chosenId || mainPanelId;
  const isPhoneOnline = useAppSelector(isConnectedToNetworkSelector);
  const links = useConnectivity(panelId);
  const navigateWifi = navigateTo(Routes.PANEL_CONNECTION_SETTINGS, { fromOnboarding, panelId });
  const connected = translate('connectedState');

  return (
    <ScrollView style={page.screen} contentContainerStyle={styles.rows}>
      {links && isPhoneOnline ? (
        <>
          <ConnectionListItem
            label={translate('wifiLabel')}
            connection={(links.wifi && links.wifiSsid) || undefined}
            onPress={navigateWifi}
            testID="wifi-connection"
          />
          <ConnectionListItem
            label={translate('ethernetLabel')}
            connection={links.ethernet ? connected : undefined}
            disabled
            testID="ethernet-connection"
          />
          <ConnectionListItem
            label={translate('cellularLabel')}
            connection={links.cellular ? connected : undefined}
            disabled
            testID="cellular-connection"
          />
        </>
      ) : (
        <View style={styles.loading}>
          <LoadingIndicator size={40} testID="panel-connections-loading-indicator" />
        </View>
      )}
    </ScrollView>
  );
}

/** What is known, asked for again each time the screen comes to the front. */
function useConnectivity(panelId: string) {
  const dispatch = useAppDispatch();
  useFocusEffect(
    useCallback(() => {
      // A link can open the screen before the home is loaded.
      if (!panelId) return;
      const variables = { panelId };
      const onError = (error: unknown) =>
        SentryService.captureExceptionWithScope(error, { query: GET_PANEL_CONNECTIONS, variables });
      dispatch(getPanelConnections({ variables, onError }));
    }, [dispatch, panelId]),
  );
  return useAppSelector((state) => specificPanelSelector(panelId)(state)?.networkConnectivity);
}

const styles = StyleSheet.create({ rows: { paddingTop: 16 }, loading: { height: 260 } });
