/*
 * Renders the hook against a fake frontend and plays the server by handing trait messages straight
 * to TraitService. The results are read from the shared app state through its selectors, and from
 * the resource ids passed to the subscription. App state, data store and query client outlive a
 * single test, so they have to be reset before each one. A test usually signs in first, then tells
 * a site's topology, since the hook must have adopted the homes before their devices can be
 * followed.
 */
import type { IMessageType, PartialMessage } from '@protobuf-ts/runtime';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { FeatureFlagContext, LaunchDarklyService } from '@/core/featureFlags';
import { DeviceDescriptionTrait } from '@/messages/io/wexo/traits/devicedescription/devicedescription';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import { SiteTopologyTrait } from '@/messages/io/wexo/traits/topology/topology';
import { queryClient } from '@/shell/queryClient';
import { closeRealtimeClients } from '@/shell/signOut';
import { dataStore, TraitService, TraitServiceProvider } from '@/trait-client/gen3';
import { frontend } from '@/trait-client/testing/frontend';
import { notify, stateRevision, traitInfo } from '@/trait-client/testing/messages';
import { appState } from '../appState';
import {
  allPanelResourcesSelector,
  currentSiteIdSelector,
  panelIdSelector,
  panelNameSelector,
  siteIdsSelector,
  siteNameSelector,
} from '../selectors';
import { closePanel } from './discovery';
import { battery, charger, group, onFeeder, onWire, panel } from './testTopology';
import { useUserResources } from './useUserResources';

jest.mock('@/platform/storage');
jest.mock('@/core/crashReports');
// The fake's exports are spread last, so they replace the transport's exports of the same name and
// leave the others real. Jest lifts this call above the imports, which is why the factory loads
// its modules itself.
jest.mock('@/trait-client/shared/transport', () => ({
  ...jest.requireActual('@/trait-client/shared/transport'),
  ...require('@/trait-client/testing/frontend'),
}));

const config = {
  enableDevLogging: false,
  errorLogger: () => {},
  breadcrumbLogger: () => {},
  host: 'frontend',
  getToken: async () => 'Bearer token',
  ablyEnabled: () => false,
  subscribeTraitsWithCallbacks: [
    { trait: SiteTrait },
    { trait: SiteTopologyTrait },
    { trait: PanelTrait },
  ],
};
/**
 * Without this flag both of the hook's effects do nothing: no homes are adopted and no site is
 * followed.
 */
const flags = { ...LaunchDarklyService.getAllFlagValues(), GEN3_ACCESS_ENABLED: true };

/**
 * The query client is the app's own, so a test can invalidate its queries from outside the tree.
 */
const wrapper = ({ children }: { children: ReactNode }) => (
  <FeatureFlagContext value={flags}>
    <QueryClientProvider client={queryClient}>
      <TraitServiceProvider config={config}>{children}</TraitServiceProvider>
    </QueryClientProvider>
  </FeatureFlagContext>
);

/**
 * The spy calls through, so the real subscription still runs.
 */
const subscribe = jest.spyOn(TraitService, 'setResourceIds');
/**
 * The async advance also lets promises settle between timers, and `act` applies the React updates
 * that follow.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(10));
/**
 * This is the function, not a snapshot: each `state()` reads anew, which matters after every
 * message.
 */
const state = appState.getState;
const current = () => [currentSiteIdSelector(state()), panelIdSelector(state())];

/**
 * Isn't reset between tests, so a later message always has a higher revision than an earlier one.
 */
let revision = 0;
const tell = <State extends object>(
  resourceId: string,
  type: IMessageType<State>,
  fields: PartialMessage<State>,
) =>
  TraitService.handleTraitMessage(
    notify(resourceId, traitInfo(type), stateRevision(type, fields, ++revision)),
  );

/**
 * Sends the whole topology each time, so a panel left out of a later call has gone from the site.
 */
function tellSite(siteId: string, ...panels: ReturnType<typeof panel>[]) {
  tell(siteId, SiteTrait, { name: `The ${siteId}` });
  tell(siteId, SiteTopologyTrait, { root: group([], ...panels.map(onWire)) });
}

const own = (siteId: string) => ({ site: { siteId }, hasAccepted: true });

/**
 * The answer must be in place before the render, which starts the fetch.
 */
async function signIn(sitesWithAcceptance: object[] = [own('home'), own('cabin')]) {
  frontend.answers.GetSitesForUser = () => ({ sitesWithAcceptance });
  const tree = renderHook(useUserResources, { wrapper });
  await settle();
  return tree;
}

// Fake timers come first, so that what the reset and the test schedule is under the test's
// control. Closing the clients also puts the app state back to its initial values.
beforeEach(async () => {
  jest.useFakeTimers();
  await closeRealtimeClients();
  dataStore.setState({ traits: {} });
  frontend.reset();
  subscribe.mockClear();
});

test("the user's own homes come before an invitation, and entries without an id are left out", async () => {
  // Of the four entries, the second has no site and the third an empty id. The invitation comes
  // first in the answer but must end up behind the home.
  await signIn([{ site: { siteId: 'invited' } }, { hasAccepted: true }, own(''), own('home')]);
  // The outer array lists the calls, the next one a call's arguments: one call, whose one argument
  // is the list of ids.
  expect(subscribe.mock.calls).toEqual([[['home', 'invited']]]);
  expect(siteIdsSelector(state())).toEqual(['home', 'invited']);
  expect(current()).toEqual(['home', '']);
});

test('a user without a home has nothing subscribed', async () => {
  const error = jest.spyOn(console, 'error').mockImplementationOnce(() => {});
  await signIn([]);
  expect(error).toHaveBeenCalledWith('Site IDs not found');
  expect(subscribe).not.toHaveBeenCalled();
});

test('homes that could not be fetched are asked for again, until they are there', async () => {
  const wait = (minutes: number) => act(() => jest.advanceTimersByTimeAsync(minutes * 60_000));
  frontend.answers.GetSitesForUser = () => {
    throw new Error('Down for maintenance');
  };
  renderHook(useUserResources, { wrapper });
  // Ten minutes of failures must not make the hook give up: one more minute with a good answer is
  // enough.
  await wait(10);
  expect(siteIdsSelector(state())).toEqual([]);

  frontend.answers.GetSitesForUser = () => ({ sitesWithAcceptance: [own('home')] });
  await wait(1);
  expect(siteIdsSelector(state())).toEqual(['home']);

  // Once the list is there the asking has to stop, so a further minute may not raise this count.
  const asked = frontend.callsOf('GetSitesForUser').length;
  await wait(1);
  expect(frontend.callsOf('GetSitesForUser')).toHaveLength(asked);
});

test("the current home's devices are subscribed, also one added later, and its panel is named", async () => {
  await signIn();
  // The cabin isn't the current home, so its panel must stay out of every subscription, which the
  // last line of this test checks.
  tellSite('cabin', panel('hut'));
  tellSite('home', panel('main'), panel('garage', onFeeder(1, charger('car'))));
  // The site comes first, then its panels, then the devices on them.
  expect(subscribe).toHaveBeenLastCalledWith(['home', 'main', 'garage', 'car']);
  expect(siteNameSelector(state())).toBe('The home');

  // The panel's record is put together from two traits: the serial number from this one, the name
  // from the next.
  tell('main', DeviceDescriptionTrait, { serialNumber: 'A-1' });
  tell('main', PanelTrait, { name: 'Cellar' });
  expect(state().panelState.panels).toMatchObject({
    main: { serialNumber: 'A-1', panelName: 'Cellar', panelTraitInfo: traitInfo(PanelTrait) },
  });
  tell('main', PanelTrait, { name: 'Hall' });
  expect(panelNameSelector(state())).toEqual({ panelName: 'Hall' });

  tellSite('home', panel('main', onFeeder(1, battery('wall'))));
  expect(subscribe).toHaveBeenLastCalledWith(['home', 'main', 'wall']);
  // Flattening by two levels, calls and then arguments, leaves one list of all ids ever
  // subscribed.
  expect(subscribe.mock.calls.flat(2)).not.toContain('hut');
});

// Each row gives the title, the panels of the second topology, the panel then current and the
// breaker tab then open.
test.each([
  ['stays current while the home has it', ['main', 'garage', 'shed'], 'garage', 3],
  ['stays so when another becomes the first', ['shed', 'main', 'garage'], 'garage', 3],
  ['gives way when it is gone, with its breaker', ['main'], 'main', 0],
  ['is not left in command of a home without panels', [], '', 0],
])('an open panel %s', async (_, panelIds, expected, tabNumber) => {
  await signIn();
  tellSite('home', panel('main'), panel('garage'));
  // Not the first panel, since main would be current even without being opened.
  state().panelState.setPanelResourceId('garage');
  state().breakerDetailsState.setBreakerTabNumber(3);
  tellSite('home', ...panelIds.map((id) => panel(id)));
  expect(current()).toEqual(['home', expected]);
  expect(state().breakerDetailsState.tabNumber).toBe(tabNumber);

  // Closing falls back to the home's first panel, so in the second row garage gives way to shed.
  closePanel();
  expect(current()).toEqual(['home', panelIds[0] ?? '']);
});

test('while none is open, a new first panel becomes the current one', async () => {
  await signIn();
  tellSite('home', panel('main'));
  // Here main was current only for being first, so shed takes its place, unlike a panel that the
  // user opened.
  tellSite('home', panel('shed'), panel('main'));
  expect(current()).toEqual(['home', 'shed']);
});

test('news of the site leave its unchanged devices as they are', async () => {
  await signIn();
  tellSite('home', panel('main', onFeeder(1, charger('car'))));
  const panels = allPanelResourcesSelector(state());
  tell('home', SiteTrait, { name: 'Villa' });
  expect(siteNameSelector(state())).toBe('Villa');
  // `toBe` asks for the very same object, so that components reading the panels have no reason to
  // redraw.
  expect(allPanelResourcesSelector(state())).toBe(panels);
});

test("after a change of home the old home's panel is never in command", async () => {
  await signIn();
  tellSite('home', panel('main'));
  state().siteState.setCurrentSiteId('cabin');
  // The cabin's topology hasn't come yet. Until it does no panel is current, rather than the old
  // home's main.
  expect(current()).toEqual(['cabin', '']);
  tellSite('cabin', panel('hut'));
  expect(current()).toEqual(['cabin', 'hut']);

  // The same list once more is no reason to leave the chosen home.
  await act(() => queryClient.invalidateQueries());
  await settle();
  expect(current()).toEqual(['cabin', 'hut']);
  state().siteState.setCurrentSiteId('home');
  // No new message was needed, as the home's topology is still in the data store.
  expect(current()).toEqual(['home', 'main']);
});

test('a changed list of homes leaves the user in theirs, until it lacks that one', async () => {
  const changeHomes = async (sitesWithAcceptance: object[]) => {
    frontend.answers.GetSitesForUser = () => ({ sitesWithAcceptance });
    await act(() => queryClient.invalidateQueries());
    await settle();
    return siteIdsSelector(state());
  };
  await signIn();
  tellSite('cabin', panel('hut'), panel('shed'));
  state().siteState.setCurrentSiteId('cabin');
  state().panelState.setPanelResourceId('shed');

  // The new home now stands first, yet neither the chosen site nor its open panel may change.
  expect(await changeHomes([own('new'), own('home'), own('cabin')])).toEqual([
    'new',
    'home',
    'cabin',
  ]);
  expect(current()).toEqual(['cabin', 'shed']);

  state().breakerDetailsState.setBreakerTabNumber(3);
  // Told before the cabin is lost, so that there is a panel to fall back on.
  tellSite('home', panel('main'));
  expect(await changeHomes([own('home')])).toEqual(['home']);
  // The lost site's traits are dropped. The panel main isn't listed because no trait of its own
  // was sent.
  expect(Object.keys(dataStore.getState().traits)).toEqual(['home']);
  expect(current()).toEqual(['home', 'main']);
  // Otherwise the open page of the lost home's breaker would now show this panel's breaker in the
  // same space.
  expect(state().breakerDetailsState.tabNumber).toBe(0);
});

test('nothing that the old screens fetch after a sign-out reaches the next user', async () => {
  const tree = await signIn();
  tellSite('home', panel('main'));
  // Makes the state differ from its initial values, so that the comparison after the sign-out
  // proves something.
  state().userState.setSkipBreakerSafetyWallModal();

  await closeRealtimeClients();
  expect(state()).toEqual(appState.getInitialState());
  subscribe.mockClear();
  frontend.answers.GetSitesForUser = () => ({ sitesWithAcceptance: [own('late')] });
  tree.rerender({});
  await settle();
  // The second call proves that the old tree did fetch again. Its answer is ignored because the
  // hook remembers the user number from its first render.
  expect(frontend.callsOf('GetSitesForUser')).toHaveLength(2);
  expect(subscribe).not.toHaveBeenCalled();
  tree.unmount();

  await signIn([own('flat')]);
  expect(siteIdsSelector(state())).toEqual(['flat']);
  expect(subscribe.mock.calls).toEqual([[['flat']]]);
});
