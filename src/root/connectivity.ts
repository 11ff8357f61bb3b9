import { getSelectedEnvironment } from '@/platform/environment';
import { listenToReachability, type Reachability } from '@/platform/reachability';
import { hideSplashScreen } from '@/platform/splashScreen';
import { checkNetworkReachability } from '@/shell/reachability';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import { store } from '@/store';
import { setLastConnectionStatus } from '@/store/app';
import { ConnectionStatus } from '@/store/enums';

/**
 * Records for the life of the process whether the internet is there. `onOfflineStart` is called when
 * a fresh start finds none.
 */
export function followConnectivity(onOfflineStart: () => void): void {
  let newest = 0;

  async function record(isReachable: Reachability) {
    newest += 1;
    const event = newest;
    const { currentStatus, config } = store.getState().app;
    if (isReachable === false && currentStatus === 'active' && config.freshStart) {
      hideSplashScreen();
      onOfflineStart();
    }
    const isConnected = isReachable || (await checkNetworkReachability());
    // A probe may end after a later event has told better.
    if (event !== newest) return;
    if (
      isConnected &&
      store.getState().app.lastConnectionStatus === ConnectionStatus.DISCONNECTED
    ) {
      ReconnectEventEmitter.emit(ReconnectEvents.REFETCH_ACTIVE_QUERIES);
    }
    store.dispatch(
      setLastConnectionStatus(
        isConnected ? ConnectionStatus.CONNECTED : ConnectionStatus.DISCONNECTED,
      ),
    );
  }

  listenToReachability(getSelectedEnvironment().API_REACHABILITY_URL, record);
}
