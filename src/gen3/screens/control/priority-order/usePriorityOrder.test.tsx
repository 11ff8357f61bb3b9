/*
 * Runs the hook against a home with two breakers and a command that times out. The test swaps the
 * breakers, saves, and checks that the failure appears on the priorities sheet while the draft
 * survives.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { TimeoutError } from '@/core/utilities/waiting';
import { appState } from '@/gen3/state/appState';
import { putBreaker, putTrait } from '@/gen3/state/traits/testing';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import { queryClient } from '@/shell/queryClient';
import { sheetState } from '@/shell/sheets';
import { i18n } from '@/texts/legacy';
import { TraitService } from '@/trait-client/gen3';
import { usePriorityOrder } from './usePriorityOrder';

jest.mock('@/platform/storage');

const Wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

test('a save without an answer is told by the order’s own sheet, and can be tried again', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(TraitService, 'sendTraitCommandRequest').mockRejectedValue(new TimeoutError());
  const { setKnownSitesIds, setSiteResource } = appState.getState().siteState;
  const panel = { drives: {}, backupSystems: {}, solarSystems: {} };
  setKnownSitesIds(['site']);
  setSiteResource('site', { name: 'Home', panels: { panel } });
  putTrait('site', SiteTrait);
  // Default ranks 1 and 2 give the panel a known order, so swapping the two is a real change to
  // save.
  for (const tab of [1, 2]) {
    putBreaker('panel', tab, { load: { config: { defaultDisconnectRank: tab } } });
  }

  const { result } = await renderHook(usePriorityOrder, { wrapper: Wrapper });
  const [first, second] = result.current.order;
  if (!first || !second) throw new Error('The order is incomplete');
  await act(async () => result.current.reorder([second, first], { moved: first, isStep: false }));
  // `result.current` is read again because `save` works on the order of the render that made it,
  // and the earlier one knows nothing of the swap.
  await act(async () => void result.current.save());

  // The list must match in length too, so this also shows that the swap itself opened no warning.
  expect(sheetState.getState().stack).toMatchObject([
    { name: 'KindraPrioritiesWarnings', params: { subtitle: i18n.t('errors.unanswered') } },
  ]);
  expect(result.current.saveButtonEnableState).toBe(true);
  // The client is shared through its module and would keep the failed mutation.
  queryClient.clear();
});
