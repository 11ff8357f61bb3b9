/*
 * Renders query hooks under the real provider, with access denied at first and granted later, and
 * checks which calls reach the scripted frontend. The realtime library, the device information and
 * the transport are replaced, while the path from hook to client is the app's own. Each render
 * gets a new query cache, which keeps one test's answers from the next.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { FeatureFlagContext, LaunchDarklyService } from '@/core/featureFlags';
import { frontend } from '../testing/frontend';
import { TraitServiceProvider, useGetSitesForUser, useListDispatches } from '.';

jest.mock('ably', () => require('../testing/realtime'));
jest.mock('@/platform/deviceInformation', () => ({
  deviceInformation: {},
  getDeviceId: async () => 'device',
}));
// The order of the spreads matters: exports of the test frontend win over the real ones of the
// same name.
jest.mock('../shared/transport', () => ({
  ...jest.requireActual('../shared/transport'),
  ...require('../testing/frontend'),
}));

const config = {
  enableDevLogging: false,
  errorLogger: () => {},
  breadcrumbLogger: () => {},
  host: 'frontend',
  getToken: async () => 'Bearer token',
  ablyEnabled: () => false,
  subscribeTraitsWithCallbacks: [],
};

beforeEach(frontend.reset);

function renderWithAccess<Result>(useQueries: () => Result) {
  // Unused entries are never collected, so no collection timer outlives a test.
  const queryClient = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } });
  let hasAccess = false;
  const wrapper = ({ children }: { children: ReactNode }) => {
    const flags = { ...LaunchDarklyService.getAllFlagValues(), GEN3_ACCESS_ENABLED: hasAccess };
    return (
      <QueryClientProvider client={queryClient}>
        <FeatureFlagContext value={flags}>
          <TraitServiceProvider config={config} initCondition={hasAccess}>
            {children}
          </TraitServiceProvider>
        </FeatureFlagContext>
      </QueryClientProvider>
    );
  };
  const view = renderHook(useQueries, { wrapper });
  const grantAccess = () => {
    // The wrapper reads this variable on every render, so the flag and initCondition turn true
    // together on the rerender.
    hasAccess = true;
    view.rerender({});
  };
  return { ...view, grantAccess };
}

test('queries start with the access, and equal ones share a call', async () => {
  frontend.answers.GetSitesForUser = () => ({ sitesWithAcceptance: [{ hasAccepted: true }] });
  const { result, grantAccess } = renderWithAccess(() => [
    useGetSitesForUser(),
    useGetSitesForUser(),
  ]);
  expect(result.current[0]?.fetchStatus).toBe('idle');
  grantAccess();
  await waitFor(() => expect(result.current[1]?.data?.sitesWithAcceptance).toHaveLength(1));
  expect(frontend.callsOf('GetSitesForUser')).toHaveLength(1);
});

test('dispatches are not asked for without a site', async () => {
  const { result, grantAccess } = renderWithAccess(() => ({
    sites: useGetSitesForUser(),
    dispatches: useListDispatches({ siteId: '' }, { enabled: true }),
  }));
  grantAccess();
  // Once the sites have arrived, the access has reached both queries, so a missing ListDispatches
  // call is no matter of timing.
  await waitFor(() => expect(result.current.sites.isSuccess).toBe(true));
  expect(frontend.callsOf('ListDispatches')).toEqual([]);
});
