/*
 * Checks that the limit is counted per panel, with one panel below it and one at it.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { appState } from '@/gen3/state/appState';
import { putBreaker } from '@/gen3/state/traits/testing';
import { SwitchLoadManagementConfig_ShedPolicy as ShedPolicy } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { useFullPanels } from './useFullPanels';

jest.mock('@/platform/storage');

/**
 * useFullPanels also reads pending commands from the query client. A new client has none, so the
 * counts here come from the traits alone.
 */
const WithQueries = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={new QueryClient()}>{children}</QueryClientProvider>
);

test('each panel may have five critical breakers', () => {
  const { setKnownSitesIds, setSiteResource } = appState.getState().siteState;
  const panel = { drives: {}, backupSystems: {}, solarSystems: {} };
  setKnownSitesIds(['site']);
  setSiteResource('site', { name: 'Home', panels: { panel, guest: panel } });
  const load = { config: { shedPolicy: ShedPolicy.IS_ALWAYS_ON } };
  // Four in one panel and five in the other: nine in the home, but only 'panel' is full. The tab
  // numbers overlap, so the panel id has to be part of the count.
  for (const tab of [1, 2, 3, 4]) putBreaker('guest', tab, { load });
  for (const tab of [1, 2, 3, 4, 5]) putBreaker('panel', tab, { load });
  expect(renderHook(useFullPanels, { wrapper: WithQueries }).result.current).toEqual(['panel']);
});
