import { LaunchDarklyService } from '@/core/featureFlags';
import { root } from '@/legacy/api/rootWatcher';
import { otherSagas } from '@/legacy/navigation/otherSagas';
import { identity } from '@/platform/identity';
import { setAlertModalView } from '@/shell/alertModal';
import { getRequestHeaders, graphQLRequest } from '@/shell/graphql/request';
import { lazyComponent } from '@/shell/lazyComponent';
import { AnalyticsService } from '@/shell/services/analytics';
import { logOutOfDeadSession } from '@/shell/services/authentication/logout';
import { CustomerIOService } from '@/shell/services/customerMessaging';
import { NavigationService } from '@/shell/services/navigation';
import { runWatcher, store } from '@/store';
import { connectRequestCache } from '@/store/requestCache';

const AlertModal = lazyComponent(
  async () => (await import('@/legacy/components/AlertModal')).AlertModal,
);

/**
 * Hands each floor what it needs of the floors above it. This is a function and no side effect of
 * an import, because a bundle runs a module only when something of it is first used.
 */
export function wireUp(): void {
  connectRequestCache({ graphQLRequest, getRequestHeaders });
  identity.onSessionRefused(logOutOfDeadSession);
  setAlertModalView(AlertModal);
  AnalyticsService.setup(store);
  NavigationService.init(store.dispatch, (name, params) =>
    CustomerIOService.trackScreen(name, params),
  );
  runWatcher(root, otherSagas);
  // Last: the store reads a flag while it is created, and would call this function before there is a store.
  LaunchDarklyService.setLastKnown(() => ({
    GEN3_ACCESS_ENABLED: store.getState().app.wasInGen3,
  }));
}
