/*
 * Starts the app and decides what it shows. Loading this module wires the parts together; mounting
 * `Root` then runs `startUp` and shows a loading screen until that settles. Success leads to the
 * navigators inside their providers and hosts, failure to the error boundary within the same
 * providers.
 */
import { DarkTheme, NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { LogBox, StyleSheet, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { PersistGate } from 'redux-persist/integration/react';
import { FeatureFlagProvider } from '@/core/featureFlags';
import { isLogBoxDisabled } from '@/platform/environment';
import { PhoneRoot } from '@/platform/PhoneRoot';
import { withUpdates } from '@/platform/updates';
import { graphQLNetworkErrorCallback } from '@/shell/alerts';
import { useEventListener } from '@/shell/hooks/eventListener';
import { ModalButtonEventEmitter, ModalButtonEvents } from '@/shell/modals';
import { queryClient } from '@/shell/queryClient';
import { NavigationService } from '@/shell/services/navigation';
import { persistor, store } from '@/store';
import { fontFamilies } from '@/ui-kit/fonts';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { WexoThemeProvider } from '@/ui-kit/theme';
import { ErrorBoundary } from './ErrorBoundary';
import { DropdownAlertWithSafeArea } from './hosts/DropdownAlertHost';
import { ModalHost } from './hosts/ModalHost';
import { SheetHost } from './hosts/SheetHost';
import { ToastHost } from './hosts/ToastHost';
import { KeyboardDismiss } from './KeyboardDismiss';
import { RootNavigator } from './RootNavigator';
import { startUp } from './startUp';
import { wireUp } from './wiring';

LogBox.ignoreLogs(['Warning', 'must be called with a host component']);
if (isLogBoxDisabled) LogBox.ignoreAllLogs();

// Runs while the module loads, so the wiring is in place before `Root` renders and before its
// effect calls `startUp`.
wireUp();

function Root() {
  const [isReady, setReady] = useState(false);
  // Starts as true and can only turn false here, since nothing sets it back. Once the start has
  // reported a missing connection, the navigator keeps `connected` as false until `Root` is
  // mounted anew.
  const [isConnected, setConnected] = useState(true);
  const [failure, setFailure] = useState<unknown>();

  useEventListener(ModalButtonEventEmitter, ModalButtonEvents.GRAPHQL_NETWORK_ERROR, () =>
    graphQLNetworkErrorCallback(),
  );

  useEffect(() => {
    let stop: (() => void) | undefined;
    let isGone = false;
    // `startUp` hands over its end function only when it is done. If `Root` is unmounted before
    // that, the cleanup finds `stop` still undefined, and the end function is called here instead.
    // If it is unmounted later, the cleanup calls it. `setFailure` is the second argument of
    // `then`, so it receives a rejection of `startUp` itself.
    startUp(() => setConnected(false)).then((end) => {
      stop = end;
      if (isGone) end();
      else setReady(true);
    }, setFailure);
    return () => {
      isGone = true;
      stop?.();
    };
  }, []);

  // A failure ends the waiting too, although `isReady` stays false. `PersistGate` holds back its
  // children until the saved store is restored, so the screens and the error fallback both wait
  // for that as well.
  if (!isReady && !failure) return <LoadingScreen />;
  return (
    <PhoneRoot>
      <QueryClientProvider client={queryClient}>
        <WexoThemeProvider mode="dark" fontFamily={fontFamilies.regular}>
          <Provider store={store}>
            <PersistGate persistor={persistor}>
              <ErrorBoundary>
                {failure ? <Rethrow error={failure} /> : <Screens isConnected={isConnected} />}
              </ErrorBoundary>
            </PersistGate>
          </Provider>
        </WexoThemeProvider>
      </QueryClientProvider>
    </PhoneRoot>
  );
}

/**
 * Brings its own theme and safe area because the providers in `Root` aren't mounted yet. It uses
 * neither the store nor the query client.
 */
function LoadingScreen() {
  return (
    <WexoThemeProvider mode="dark">
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <StatusBar />
        <View style={styles.centred}>
          <LoadingIndicator testID="app-loading-indicator" />
        </View>
      </SafeAreaProvider>
    </WexoThemeProvider>
  );
}

/**
 * The modal and sheet hosts lie inside the navigation container, so their content can use
 * navigation. Alerts and toasts come after it as siblings and are therefore drawn over the
 * screens.
 */
function Screens({ isConnected }: { isConnected: boolean }) {
  return (
    <>
      <StatusBar style={isConnected ? 'dark' : 'light'} />
      <FeatureFlagProvider>
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <NavigationContainer
            ref={(container) => NavigationService.setTopLevelNavigator(container)}
            onReady={() => NavigationService.onReadyNavigation()}
            onStateChange={() => NavigationService.onStateChange(store.dispatch)}
            theme={DarkTheme}
            documentTitle={{ enabled: false }}
            // Screens above the tabs open a screen inside a tab by its name alone.
            navigationInChildEnabled
          >
            <KeyboardDismiss>
              <ModalHost>
                <SheetHost>
                  <RootNavigator connected={isConnected} />
                </SheetHost>
              </ModalHost>
            </KeyboardDismiss>
          </NavigationContainer>
          <DropdownAlertWithSafeArea />
          <ToastHost />
        </SafeAreaProvider>
      </FeatureFlagProvider>
    </>
  );
}

/** Hands a failed start-up to the error boundary. */
function Rethrow({ error }: { error: unknown }): never {
  // An error boundary catches what is thrown during rendering, not the rejection of a promise.
  // That is why the error goes through state and is thrown again here, below the boundary.
  throw error;
}

const styles = StyleSheet.create({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#0A0A0A' },
});

/**
 * With updates switched off or without a key, this is `Root` itself, as it is in a browser.
 */
export const App = withUpdates(Root);
