import { act, renderHook } from '@testing-library/react-native';
import { TraitMetadata } from '@/messages/io/wexo/traits/common/common';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { storage } from '@/platform/storage';
import { queryClient } from '@/shell/queryClient';
import { AppStorage } from '@/shell/services/storage';
import { GrpcFrontendService, TraitService } from '@/trait-client/gen3';
import { frontend } from '@/trait-client/testing/frontend';
import { traitInfo } from '@/trait-client/testing/messages';
import { appState, useAppState } from './appState';
import { BreakerType } from './breakerType';
import { RequestState } from './requestState';
import {
  activeBannerSelector,
  editCircuitNameSelector,
  panelNameSelector,
  statusBarStyleSelector,
} from './selectors';
import { EPHEMERAL_MILLIS } from './slices/banner';
import { resetAllStates } from './slices/slice';

jest.mock('@/platform/storage');
// The testing exports are spread last, so they win over the real ones of the same name. The
// modules are required inside the factory because Jest hoists this call above the imports.
jest.mock('@/trait-client/shared/transport', () => ({
  ...jest.requireActual('@/trait-client/shared/transport'),
  ...require('@/trait-client/testing/frontend'),
}));

/**
 * Call it anew for every read: a change makes new state objects, so a kept result goes stale.
 */
const state = appState.getState;

afterEach(() => {
  jest.restoreAllMocks();
  act(resetAllStates);
  queryClient.clear();
});

describe('the choice to skip the safety sheet', () => {
  // Imitates a restart by loading a second copy of the store, which knows nothing but what the
  // storage holds.
  async function isSkippedAfterRestart(): Promise<boolean> {
    let restarted = appState;
    jest.isolateModules(() => {
      // Hands the copy the same storage object; in its isolated registry it would otherwise load
      // its own. `doMock` isn't hoisted, so it may refer to `storage`.
      jest.doMock('@/platform/storage', () => ({ storage }));
      restarted = require('./appState').appState;
    });
    // The storage is read asynchronously, so before this has ended the copy may still show its
    // initial values.
    await restarted.persist.rehydrate();
    // Functions aren't saved. Finding this one shows that the saved part was merged into the built
    // slice and didn't replace it.
    expect(restarted.getState().userState.setSkipBreakerSafetyWallModal).toBeDefined();
    expect(restarted.getState().siteState.sites).toEqual({});
    return restarted.getState().userState.skipBreakerSafetyWallModal;
  }

  test('alone survives a restart, until the state is reset', async () => {
    state().siteState.setKnownSitesIds(['home']);
    state().userState.setSkipBreakerSafetyWallModal();
    expect(await isSkippedAfterRestart()).toBe(true);
    resetAllStates();
    expect(await isSkippedAfterRestart()).toBe(false);
  });

  test('is forgotten by a sign-out that comes before any of these screens has loaded', async () => {
    state().userState.setSkipBreakerSafetyWallModal();
    // `resetAllStates` isn't called here: clearing the storage must be enough.
    await AppStorage.clear();
    expect(await isSkippedAfterRestart()).toBe(false);
  });

  test('is not written again when something else changes', () => {
    // Brings the stored text in line with the reset state before the spy starts. The changes below
    // then produce the same text, which must not be written.
    resetAllStates();
    const setItem = jest.spyOn(storage, 'setItem');
    state().siteState.setKnownSitesIds(['home']);
    resetAllStates();
    expect(setItem).not.toHaveBeenCalled();
  });

  test('is not made by a text that cannot be read', async () => {
    // JSON that is cut off, so parsing it throws; the store has to come up with its initial values
    // all the same.
    await storage.setItem('appState-store', '{"state":');
    expect(await isSkippedAfterRestart()).toBe(false);
  });
});

describe('banners', () => {
  const show = (priority: 'ephemeral' | 'kindra', label: string) =>
    state().banner.showBanner(priority, { icon: 'check', label });
  const shown = () => [activeBannerSelector(state())?.label, statusBarStyleSelector(state())];

  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('a short-lived one hides the newest lasting one, and the bar stays dark over either', () => {
    const first = show('kindra', 'first');
    show('ephemeral', 'short');
    // Comes after the short one and still doesn't displace it: the priority counts before the age.
    // Among the lasting ones the newest goes first.
    const second = show('kindra', 'second');
    jest.advanceTimersByTime(EPHEMERAL_MILLIS - 1);
    expect(shown()).toEqual(['short', 'dark-content']);
    jest.advanceTimersByTime(1);
    expect(shown()).toEqual(['second', 'dark-content']);
    state().banner.removeBanner(second);
    expect(shown()).toEqual(['first', 'dark-content']);
    state().banner.removeBanner(first);
    expect(shown()).toEqual([undefined, 'light-content']);
  });

  test('a short-lived one is not shown over the next home', () => {
    state().siteState.setKnownSitesIds(['home', 'cabin']);
    show('ephemeral', 'The dryer is back');
    // The fake clock stands still here, so it is the change of site that removes the banner, not
    // its timer.
    state().siteState.setCurrentSiteId('cabin');
    expect(shown()).toEqual([undefined, 'light-content']);
  });

  test('the timer of a banner from before a reset does not cut a later one short', () => {
    show('ephemeral', 'old');
    jest.advanceTimersByTime(EPHEMERAL_MILLIS - 1);
    resetAllStates();
    show('ephemeral', 'new');
    // The moment at which the old timer would have fired, while the new banner has been up for
    // just 1 ms.
    jest.advanceTimersByTime(1);
    expect(shown()).toEqual(['new', 'dark-content']);
  });
});

describe('requests', () => {
  const panel = () => state().panelState;
  const traitMetadata = TraitMetadata.create(traitInfo(PanelTrait).traitMetadata);
  // Replaces the panels with a single one and makes it current. Every panel made here is called
  // "Garage", so a name that lands on the wrong one shows.
  const makeCurrent = (id: string) =>
    panel().setPanelState({
      panelResourceId: id,
      panels: {
        [id]: {
          serialNumber: '1',
          panelName: 'Garage',
          panelTraitInfo: { traitMetadata, traitInstanceId: { id: 7 } },
        },
      },
    });

  /** Starts a rename, and returns a function that answers in the panel's place. */
  function rename() {
    const send = jest.spyOn(TraitService, 'sendTraitSetRequest');
    // The promise runs its executor at once, so `resolve` is the real function before the request
    // goes out.
    let resolve: (response: never) => void = () => {};
    send.mockReturnValue(new Promise((arrive) => (resolve = arrive)));
    const done = panel().sendSetPanelNameRequest('Cellar');
    // Returns the promise of the request, so that awaiting an answer also waits until the store
    // has dealt with it.
    const answer = (kind: 'responseOk' | 'responseError') => {
      const standardResponse = { resp: { oneofKind: kind, [kind]: {} } };
      resolve({ responseType: { oneofKind: 'standardResponse', standardResponse } } as never);
      return done;
    };
    return { send, answer };
  }

  const outcome = () => [panel().setPanelNameRequestState, panelNameSelector(state()).panelName];

  beforeEach(() => {
    jest.spyOn(console, 'error').mockImplementation();
    frontend.reset();
    GrpcFrontendService.setup('frontend', async () => 'Bearer token');
    makeCurrent('panel');
  });

  test('nothing is sent without a current panel', async () => {
    panel().setPanelResourceId('');
    // This rename is neither answered nor awaited: it has to end as Canceled without a reply.
    const { send } = rename();
    await panel().sendBreakerMapRequest();
    // The breaker map goes through the frontend and the rename through TraitService, so both are
    // checked.
    expect([...frontend.calls, ...send.mock.calls]).toEqual([]);
    expect(panel().breakerMapRequestState).toBe(RequestState.Canceled);
    expect(panel().setPanelNameRequestState).toBe(RequestState.Canceled);
  });

  test('the breaker map goes to the user, or fails', async () => {
    await panel().sendBreakerMapRequest();
    expect(frontend.calls).toMatchObject([
      { name: 'SendBreakerMap', request: { panelResourceId: 'panel', recipientsType: [1] } },
    ]);
    expect(panel().breakerMapRequestState).toBe(RequestState.Complete);
    frontend.answers.SendBreakerMap = () => Promise.reject(new Error('No mail today'));
    await panel().sendBreakerMapRequest();
    expect(panel().breakerMapRequestState).toBe(RequestState.Failed);
  });

  test('an accepted rename is complete only together with the new name', async () => {
    const seen: unknown[] = [];
    // Records every change of the store. If the state and the name were set in two steps, a third
    // entry would appear between or after these two.
    const stop = appState.subscribe(() => seen.push(outcome()));
    const { send, answer } = rename();
    await answer('responseOk');
    stop();
    expect(seen).toEqual([
      [RequestState.InProgress, 'Garage'],
      [RequestState.Complete, 'Cellar'],
    ]);
    expect(send.mock.lastCall?.slice(0, 2)).toEqual([
      { payload: PanelTrait.toBinary(PanelTrait.create({ name: 'Cellar' })) },
      {
        traitMetadata,
        instanceMetadata: { resourceId: { id: 'panel' }, traitInstanceId: { id: 7 } },
      },
    ]);
  });

  test('a refused rename has failed, and the name stays', async () => {
    await rename().answer('responseError');
    expect(outcome()).toEqual([RequestState.Failed, 'Garage']);
  });

  test('a panel that became current meanwhile does not get the name', async () => {
    const { answer } = rename();
    makeCurrent('other');
    await answer('responseOk');
    // The request itself has succeeded, hence Complete; "Garage" is now the name of the other
    // panel.
    expect(outcome()).toEqual([RequestState.Complete, 'Garage']);
  });

  test.each([
    ['responseOk', 'Cellar'],
    ['responseError', 'Garage'],
  ] as const)('a late %s does not hit the next opening of the sheet', async (kind, name) => {
    const { answer } = rename();
    // Does what the sheet does when it closes or opens. The late answer must leave the state at
    // Pending, but a name that the panel has accepted is still stored.
    panel().resetSetPanelNameRequestState();
    await answer(kind);
    expect(outcome()).toEqual([RequestState.Pending, name]);
  });
});

test('a sheet that reads the circuit names is drawn again only when they change', () => {
  const read = jest.fn(() => useAppState(editCircuitNameSelector));
  const { result } = renderHook(read);
  act(() => state().siteState.setKnownSitesIds(['home']));
  // One call means no redraw. The selector's result contains a function too, so that must keep its
  // identity while nothing it depends on changes.
  expect(read).toHaveBeenCalledTimes(1);

  // Both changes share one `act`, so the result is read after the two of them.
  act(() => {
    state().panelState.setPanelResourceId('panel');
    state().breakerDetailsState.setBreakerDetailsData({
      breakerType: BreakerType.OnePStandard,
      circuitBreakerTraitInfo: { traitInstanceId: { id: 3 } },
      circuitsData: [{ name: 'Oven', circuitType: 0, applianceTypes: [], homeLocations: [] }],
    });
  });
  expect(result.current.circuitNameList).toEqual(['Oven']);
  expect(result.current.getRequestMetaData().instanceMetadata).toEqual({
    resourceId: { id: 'panel' },
    traitInstanceId: { id: 3 },
  });
});
