import { AppState, type AppStateStatus } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { getMostUpstreamPanel } from '@/core/utilities';
import {
  PanelConnectionEvents,
  panelConnectionEventEmitter,
} from '@/legacy/screens/panel-connection/panelConnectionEvents';
import { refreshReachability } from '@/platform/reachability';
import { sendNotificationOSAnalytics } from '@/shell/services/notificationPermission';
import { CodePushService, DISABLED_CODEPUSH_SCREENS, UpdateState } from '@/shell/services/updates';
import { store } from '@/store';
import { updateCodePushData, updateCurrentStatus } from '@/store/app';

/** Follows the app into the background and back; returns a function that ends this. */
export function followAppState(): () => void {
  // The stored status may date from a push message that loaded the code before the app was opened.
  store.dispatch(updateCurrentStatus(AppState.currentState));
  const subscription = AppState.addEventListener('change', onAppStateChange);
  return () => subscription.remove();
}

let newestStatus: AppStateStatus;

async function onAppStateChange(status: AppStateStatus): Promise<void> {
  newestStatus = status;
  const wasAway = ['inactive', 'background'].includes(store.getState().app.currentStatus);
  try {
    if (wasAway && status === 'active') await comeToForeground();
  } catch (error) {
    SentryService.captureException(error);
  }
  // The user may have left the app again meanwhile.
  store.dispatch(updateCurrentStatus(newestStatus));
}

async function comeToForeground(): Promise<void> {
  const { app, user } = store.getState();
  const route = app.navigation.currentRoute?.name;
  const isConnectionScreenOpen = isUpstreamPanelAwaited();
  refreshReachability();
  if (user.userId) {
    await sendNotificationOSAnalytics(
      store.dispatch,
      app.deviceNotificationStatus,
      app.lastTimeOSNotificationStateSent,
      route,
    );
  }
  const hasPendingUpdate = await CodePushService.getUpdateMetadata(UpdateState.PENDING);
  if (hasPendingUpdate && route && !DISABLED_CODEPUSH_SCREENS.includes(route)) {
    store.dispatch(updateCodePushData({ updated: false }));
    await CodePushService.installPendingUpdate();
  }
  if (isConnectionScreenOpen) panelConnectionEventEmitter.emit(PanelConnectionEvents.UPDATE);
}

function isUpstreamPanelAwaited(): boolean {
  try {
    return Boolean(getMostUpstreamPanel(store.getState().multiPanels)?.updatePanelState);
  } catch {
    // Thrown for a home without a panel that is marked as the most upstream one.
    return false;
  }
}
