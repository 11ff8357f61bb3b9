import { getSelectedEnvironment } from '@/platform/environment';
import { listenToReachability, type Reachability } from '@/platform/reachability';
import { hideSplashScreen } from '@/platform/splashScreen';
import { checkNetworkReachability } from '@/shell/reachability';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import { store } from '@/store';
import { setLastConnectionStatus } from '@/store/app';
import { ConnectionStatus } from '@/store/enums';

/** The platform can report late or wrongly, so the app probes for itself while no internet is reported. */
const PAUSE_BETWEEN_PROBES = 5000;

/**
 * Records for the life of the process whether the internet is there. `onOfflineStart` is called if
 * the platform reports none at a fresh start in the foreground.
 */
export function followConnectivity(onOfflineStart: () => void): void {
  let newest = 0;
  /** True from the first sign of a lost connection: even a short loss may have kept data from loading. */
  let isGapOpen = false;

  function record(isConnected: boolean) {
    if (isConnected && isGapOpen) {
      ReconnectEventEmitter.emit(ReconnectEvents.REFETCH_ACTIVE_QUERIES);
    }
    isGapOpen = !isConnected;
    store.dispatch(
      setLastConnectionStatus(
        isConnected ? ConnectionStatus.CONNECTED : ConnectionStatus.DISCONNECTED,
      ),
    );
  }

  async function probe(event: number) {
    // A newer event was received. It starts its own probes if it needs any.
    if (event !== newest) return;
    const isConnected = await checkNetworkReachability();
    if (event !== newest) return;
    record(isConnected);
    setTimeout(() => probe(event), PAUSE_BETWEEN_PROBES);
  }

  async function onEvent(isReachable: Reachability) {
    newest += 1;
    if (isReachable) return record(true);
    const { currentStatus, config } = store.getState().app;
    if (isReachable === false) {
      isGapOpen = true;
      if (currentStatus === 'active' && config.freshStart) {
        hideSplashScreen();
        onOfflineStart();
      }
    }
    await probe(newest);
  }

  listenToReachability(getSelectedEnvironment().API_REACHABILITY_URL, onEvent);
}
