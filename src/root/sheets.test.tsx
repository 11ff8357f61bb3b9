/*
 * Tests the app's sheets through the real navigator, app state and query client, with only the
 * outgoing requests held back. A test opens a sheet, types and presses as a user would, then ends
 * the held request as accepted, refused or lost and checks which sheets are open. Many cases let
 * the answer come late: after the sheet was closed or reopened, another one was opened, or the
 * user logged out. The stores are shared between tests, so the setup empties and refills them
 * before it renders.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { appState } from '@/gen3/state/appState';
import { BreakerType } from '@/gen3/state/breakerType';
import { getUserEmailQueryOptions } from '@/gen3/state/graphql/user';
import { clearTraits, linkTo, putTrait } from '@/gen3/state/traits/testing';
import {
  ApplianceType,
  CircuitTrait_CircuitType as CircuitType,
  CircuitTrait_HomeLocation as HomeLocation,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { StandardResponse } from '@/messages/io/wexo/traits/common/common';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import { loadComponentsAhead } from '@/shell/lazyComponent';
import { queryClient } from '@/shell/queryClient';
import { closeSheet, openSheet, SheetSnapPoints, sheetState } from '@/shell/sheets';
import { closeRealtimeClients } from '@/shell/signOut';
import { GrpcFrontendService, TraitService } from '@/trait-client/gen3';
import { siteUsersQueryKey } from '@/trait-client/gen3/queries/frontendQueries';
import { WexoThemeProvider } from '@/ui-kit';
import { SheetNavigator } from './hosts/SheetNavigator';

jest.mock('@/core/crashReports');
jest.mock('@/platform/storage');
jest.mock('@/platform/idle', () => ({ whenIdle: async () => {} }));

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, left: 0, right: 0, bottom: 34 },
};

/** The requests that were sent, each waiting for the test to end it. */
let sent: { args: unknown[]; end: (outcome: Outcome) => void }[];
/**
 * A refused request does get an answer, one that forbids it. A lost one gets none: its promise
 * rejects.
 */
type Outcome = 'accepted' | 'refused' | 'lost';

/**
 * Replaces the trait requests and the gRPC call alike. The answer is given under both `response`
 * and `responseType`, so that one helper fits callers that read either name.
 */
const hold = (...args: unknown[]) =>
  new Promise<never>((resolve, reject) => {
    const end = (outcome: Outcome) => {
      if (outcome === 'lost') return reject(new Error('Timed out'));
      const standardResponse = StandardResponse.fromJson(
        outcome === 'accepted' ? { responseOk: {} } : { responseForbidden: {} },
      );
      const response = { oneofKind: 'standardResponse', standardResponse };
      resolve({ response, responseType: response } as never);
    };
    // This runs while the promise is being built, so a request is in `sent` as soon as the call
    // has been made.
    sent.push({ args, end });
  });

/**
 * Ends the latest request by default. If none was sent nothing happens, so a missing request shows
 * up in the checks that follow, not here.
 */
const end = (outcome: Outcome, index = -1) => act(async () => sent.at(index)?.end(outcome));
/**
 * Typed as `openSheet`, so the compiler still checks the sheet's name and params.
 */
const open: typeof openSheet = (...opening) => act(() => openSheet(...opening));
/**
 * If several visible buttons share the name, the last one in the tree is taken. `getAllByRole`
 * throws when there is none, so the fallback is there for the type.
 */
const button = (name: string) => screen.getAllByRole('button', { name }).at(-1) ?? screen.root;
/**
 * `void` keeps a promise returned by the handler away from `act`, which would otherwise wait for a
 * request that the test has yet to end.
 */
const press = (name: string) => act(async () => void fireEvent.press(button(name)));
const type = (label: string | RegExp, text: string) =>
  fireEvent.changeText(screen.getByLabelText(label), text);
/**
 * Takes the rest of the event's name: 'WillShow' emits `keyboardWillShow`.
 */
const keyboard = (event: string) => act(() => void DeviceEventEmitter.emit(`keyboard${event}`, {}));
/**
 * Listed from the bottom to the top, so the last name is the sheet on display.
 */
const openSheets = () => sheetState.getState().stack.map(({ name }) => name);
const size = () => sheetState.getState().currentSnapPointIndex;

// Loads the lazy sheets once for all tests, so that they can render right after opening. The
// longer time limit is for this first load.
beforeAll(() => loadComponentsAhead('gen3'), 120_000);

beforeEach(() => {
  sent = [];
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(TraitService, 'sendTraitSetRequest').mockImplementation(hold);
  jest.spyOn(TraitService, 'sendTraitCommandRequest').mockImplementation(hold);
  jest.spyOn(GrpcFrontendService, 'isInitialized').mockReturnValue(true);
  jest.spyOn(GrpcFrontendService, 'getClient').mockReturnValue({ callGrpcByMethod: hold } as never);

  // These stores outlive a test. They are emptied before being filled, so no sheet, trait or panel
  // is carried over.
  closeSheet();
  clearTraits();
  appState.setState(appState.getInitialState());
  // Instance 4 of resource 'panel' is the address that the renaming tests expect in their
  // requests.
  const { traitMetadata } = putTrait('panel', PanelTrait, { name: 'Garage' }, 4);
  const panelTraitInfo = { traitMetadata, traitInstanceId: { id: 4 } };
  // No site is chosen explicitly, yet the invitations below are expected to carry 'home' as their
  // site.
  appState.getState().siteState.setKnownSitesIds(['home']);
  appState.getState().panelState.setPanelState({
    panelResourceId: 'panel',
    panels: { panel: { panelName: 'Garage', serialNumber: 'WX-1', panelTraitInfo } },
  });

  queryClient.clear();
  // The email is there from the start, so no request for it mixes with those in `sent`. An
  // infinite `gcTime` leaves no clean-up timer running after the tests.
  queryClient.setQueryDefaults(getUserEmailQueryOptions.queryKey, {
    initialData: { currentUser: { email: 'me@a.org' } },
    gcTime: Infinity,
  });
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <QueryClientProvider client={queryClient}>
        <WexoThemeProvider mode="dark">
          <SheetNavigator />
        </WexoThemeProvider>
      </QueryClientProvider>
    </SafeAreaProvider>,
  );
});
afterEach(() => jest.restoreAllMocks());

describe('a sheet that asks answers its opener once', () => {
  // The backdrop is played by `closeSheet`, the default dismiss action in the table of sheets.
  const leave = (way: string) => (way === 'the backdrop' ? act(closeSheet) : press(way));

  // The callback gets true if the sheet was left without a choice, and false for both answers.
  // Only the second answer also stores that the reminder is to be skipped.
  test.each([
    ['I understand', false, false],
    ['Don’t remind me again', false, true],
    ['Close', true, false],
    ['the backdrop', true, false],
  ])('the safety reminder, left by %s', async (way, isWithoutChoice, isSkipped) => {
    const onSheetClosed = jest.fn();
    open('BreakerSafetyWall', { onSheetClosed });
    expect(onSheetClosed).not.toHaveBeenCalled();
    await leave(way);
    // Comparing the whole list of calls also proves that there was exactly one.
    expect(onSheetClosed.mock.calls).toEqual([[isWithoutChoice]]);
    expect(appState.getState().userState.skipBreakerSafetyWallModal).toBe(isSkipped);
  });

  test.each([
    ['Turn on anyway', true],
    ['Cancel', false],
    ['Close', false],
    ['the backdrop', false],
  ])('the warning of a paused breaker, left by %s', async (way, turnsOn) => {
    // The open sheets are recorded at the moment of the call. An empty list shows that the warning
    // closes before it answers, so a sheet opened by the callback wouldn't be closed with it.
    const told: unknown[] = [];
    open('TurnOnKindraBreakerWarning', { onTurnOnAnyway: (on) => told.push([on, openSheets()]) });
    await leave(way);
    expect(told).toEqual([[turnsOn, []]]);
  });

  // Unlike the two sheets above, this one reports just the choice to continue; leaving in another
  // way calls nothing.
  test.each([
    ['Continue without saving', 1],
    ['Cancel', 0],
    ['the backdrop', 0],
  ])('the warning of an unsaved order, left by %s', async (way, times) => {
    const continueWithoutSaveAction = jest.fn();
    open('ContinueWithoutSaveWarning', { continueWithoutSaveAction });
    await leave(way);
    expect(continueWithoutSaveAction).toHaveBeenCalledTimes(times);
  });
});

test('the breaker map can be sent again after a failure, and is confirmed', async () => {
  open('EditPanel');
  await press('Send breaker map');
  await press('Send breaker map');
  await press('Send breaker map');
  // Three presses led to one request, so pressing again while it is under way doesn't send a
  // second.
  expect(sent.map(({ args }) => args[1])).toEqual([
    { panelResourceId: 'panel', recipientsType: [1] },
  ]);
  // The failure lies above the form, and Continue uncovers it, ready for another try.
  await end('lost');
  await press('Continue');
  await press('Send breaker map');
  await end('accepted');
  expect(screen.getByText(/We sent the latest breaker map\(s\) to me@a.org/)).toBeOnTheScreen();
  await press('Close');
  open('SendBreakerMap');
  expect(openSheets()).toEqual(['SendBreakerMap']);
  await press('Send breaker map');
  // The sheet is closed before the answer comes. The confirmation still opens, this time with
  // nothing beneath it.
  await act(closeSheet);
  await end('accepted');
  expect(openSheets()).toEqual(['BreakerMapSent']);
});

// Both sheets for a panel's name have to behave alike, so they share these tests. They differ in
// how they are opened: one is given the panel's id, the other takes no params.
describe.each([
  ['EditPanelNameLegacy', () => open('EditPanelNameLegacy')],
  ['EditPanelName', () => open('EditPanelName', { panelResourceId: 'panel' })],
])('%s', (name, openIt) => {
  const saveAs = (text: string) => {
    type('Panel name', text);
    return press('Save');
  };

  test('keeps the typed name after a refusal, and closes once it is accepted', async () => {
    openIt();
    // An empty name sends nothing, and neither does the second press of Save while the first
    // request waits. That is why one request is expected after three presses.
    await saveAs('');
    await saveAs('Barn ');
    await press('Save');
    expect(sent).toHaveLength(1);
    // Flattening the arguments works because there is a single request: its first argument holds
    // the payload, its second the address.
    const [{ payload }, address] = sent.flatMap(({ args }) => args) as [
      { payload: Uint8Array },
      unknown,
    ];
    // The trailing space is kept here, whereas the names of circuits are trimmed before sending.
    expect(PanelTrait.fromBinary(payload).name).toBe('Barn ');
    expect(address).toMatchObject({
      instanceMetadata: { resourceId: { id: 'panel' }, traitInstanceId: { id: 4 } },
    });

    await end('refused');
    expect(openSheets()).toEqual([name, 'ErrorSheet']);
    await press('Continue');
    expect(screen.getByLabelText('Panel name')).toHaveDisplayValue('Barn ');
    await press('Save');
    await end('accepted');
    expect(openSheets()).toEqual([]);
  });

  test.each([
    ['accepted', []],
    ['lost', ['ErrorSheet']],
  ] as const)(
    'stays when an earlier opening’s request is %s late, beneath %j',
    async (outcome, told) => {
      openIt();
      await saveAs('Barn');
      await press('Close');
      openIt();
      // The second opening has sent nothing, so the latest request is still the one from the
      // first.
      await end(outcome);
      expect(openSheets()).toEqual([name, ...told]);
      if (told.length) await press('Continue');
      // The new opening must not look busy because of a request that it didn't send.
      expect(button('Save')).not.toBeBusy();
    },
  );
});

test('the settings don’t save a panel’s name that is unchanged', () => {
  open('EditPanelName', { panelResourceId: 'panel' });
  // The field starts with the stored name, 'Garage', so there is nothing to save yet.
  expect(button('Save')).toBeDisabled();
  type('Panel name', 'Barn');
  expect(button('Save')).toBeEnabled();
});

describe('renaming circuits', () => {
  // Space 3 is the breaker's position; types with two poles show it as 'Space 3 & 5'. The first
  // circuit is for lights and the others for appliances, so their labels differ: 'Kitchen, Garage
  // / Lights' against 'Electric oven, Hood'.
  function openFor(breakerType: BreakerType, names: string[]) {
    const breaker = appState.getState().breakerDetailsState;
    breaker.setBreakerTabNumber(3);
    breaker.setBreakerDetailsData({
      breakerType,
      circuitBreakerTraitInfo: linkTo(9),
      circuitsData: names.map((name, position) => ({
        name,
        circuitType: position ? CircuitType.APPLIANCES : CircuitType.LIGHTS,
        homeLocations: [HomeLocation.KITCHEN, HomeLocation.GARAGE],
        applianceTypes: [ApplianceType.OVEN, ApplianceType.HOOD],
      })),
    });
    open('EditCircuitName');
  }
  // The expected circuits. In each row the first one is renamed to 'New', and the others must be
  // sent along with their old names.
  const [New, B, C] = ['New', 'B', 'C'].map((name) => ({ name }));

  test.each([
    [BreakerType.OnePStandard, ['A'], 'Original', 'Space 3', { circuit: New }],
    [
      BreakerType.TwoPStandard,
      ['A'],
      'Original',
      'Space 3 & 5',
      { neutralType: { oneofKind: 'standard', standard: { circuit: New } } },
    ],
    [
      BreakerType.OnePTandem,
      ['A', 'B'],
      'Original top',
      'Space 3',
      { topCircuit: New, bottomCircuit: B },
    ],
    [
      BreakerType.TwoPQuad,
      ['A', 'B'],
      'Original outside',
      'Space 3 & 5',
      { outsideCircuit: New, insideCircuit: B },
    ],
    [
      BreakerType.TwoPTandemQuad,
      ['A', 'B', 'C'],
      'Original top',
      'Space 3 & 5',
      { topCircuit: New, insideCircuit: B, bottomCircuit: C },
    ],
  ])('of a %s breaker sends every name, trimmed', async (shape, names, label, spaces, circuits) => {
    openFor(shape, names);
    expect(screen.getByText(spaces)).toBeOnTheScreen();
    // The sheet opens at a size that fits its fields: one name gives index 0, two give 1 and three
    // give 2.
    expect(size()).toBe(names.length - 1);
    type(`${label}: Kitchen, Garage / Lights`, ' New ');
    await press('Save');
    // The value of `BreakerType` is also the name of the field that carries the circuits.
    const updateBreakerType = { oneofKind: shape, [shape]: circuits };
    // The keys 0 and 2 are positions in the argument list; the second argument isn't checked.
    expect(sent[0]?.args).toMatchObject({
      0: { request: { homeownerUpdateCircuitBreakerRequest: { updateBreakerType } } },
      2: { instanceMetadata: { resourceId: { id: 'panel' }, traitInstanceId: { id: 9 } } },
    });
    await end('accepted');
    expect(openSheets()).toEqual([]);
  });

  // The text is trimmed before it is compared, so ' B ' counts as unchanged and '  ' as empty.
  test.each(['B', ' B ', '', '  '])('can’t save "%s" in place of "B"', (text) => {
    openFor(BreakerType.OnePTandem, ['A', 'B']);
    type('Original bottom: Electric oven, Hood', text);
    expect(button('Save')).toBeDisabled();
  });

  test.each(['refused', 'lost'] as const)('shows a command that is %s', async (outcome) => {
    // The stored name ends in a space and so differs from its trimmed form. That makes Save
    // available without typing.
    openFor(BreakerType.OnePStandard, ['A ']);
    await press('Save');
    await end(outcome);
    expect(openSheets().at(-1)).toBe('GenericError');
  });

  test.each([
    ['accepted', []],
    ['lost', ['GenericError']],
  ] as const)('%s late, leaves another sheet open, beneath %j', async (outcome, told) => {
    // Cancel closes the form while its request waits. A late success must then leave the newer
    // sheet alone, and a late failure is shown on top of it.
    openFor(BreakerType.OnePStandard, ['A ']);
    await press('Save');
    await press('Cancel');
    open('CriticalBreakerMaxWarning');
    await end(outcome);
    expect(openSheets()).toEqual(['CriticalBreakerMaxWarning', ...told]);
  });

  // A failure is still told after Cancel, since the user believes that the name was saved. After a
  // logout it no longer concerns anyone, and nothing opens.
  test.each([
    [false, ['GenericError']],
    [true, []],
  ])('lost after Cancel, with a logout between: %s, shows %j', async (logsOut, sheets) => {
    openFor(BreakerType.OnePStandard, ['A ']);
    await press('Save');
    await press('Cancel');
    if (logsOut) await act(() => closeRealtimeClients({ hasToken: false }));
    await end('lost');
    expect(openSheets()).toEqual(sheets);
  });

  test.each([
    ['circuit’s', () => openFor(BreakerType.OnePStandard, ['A'])],
    ['panel’s', () => open('EditPanelNameLegacy')],
  ])('a %s name is withdrawn when another panel becomes current', (_, openIt) => {
    openIt();
    // The form belongs to the panel that was current when it opened. Leaving it open could save
    // the name to the wrong panel.
    act(() => appState.getState().panelState.setPanelResourceId('guest'));
    expect(openSheets()).toEqual([]);
  });

  // With two names the sheet opens at MEDIUM, and it has to return there, not to its first size.
  test('makes room for the keyboard, and gives it back', () => {
    openFor(BreakerType.OnePTandem, ['A', 'B']);
    keyboard('WillShow');
    expect(size()).toBe(SheetSnapPoints.LARGE);
    keyboard('WillHide');
    expect(size()).toBe(SheetSnapPoints.MEDIUM);
  });
});

describe('inviting a home member', () => {
  const FORMAT_ERROR = 'Please format as an email';
  const invite = (email: string) => {
    type('Email address', email);
    return press('Send invite');
  };
  beforeEach(() =>
    open('AddHomeMember', { checkIfHomeMemberAlreadyExists: (email) => email === 'sam@a.org' }),
  );

  test('sends nothing to an unchecked address, and goes on once it is corrected', async () => {
    await invite('robin');
    expect(screen.getByText(FORMAT_ERROR)).toBeOnTheScreen();
    expect(sent).toEqual([]);
    await invite('robin@a.org');
    // A second press while the invitation is under way must not send another one.
    await press('Send invite');
    expect(sent.map(({ args }) => args[1])).toEqual([{ userEmail: 'robin@a.org', siteId: 'home' }]);
    await end('accepted');
    expect(screen.getByText('An email was sent to robin@a.org')).toBeOnTheScreen();
  });

  // Typing alone shows no error, so an address isn't called wrong while it is still being written.
  test('checks the address when the keyboard has hidden', () => {
    type('Email address', 'robin');
    expect(screen.queryByText(FORMAT_ERROR)).toBeNull();
    keyboard('DidHide');
    expect(screen.getByText(FORMAT_ERROR)).toBeOnTheScreen();
    expect(button('Send invite')).toBeDisabled();
  });

  test('doesn’t invite a member again', async () => {
    await invite('sam@a.org');
    expect(screen.getByText(/sam@a.org is already linked/)).toBeOnTheScreen();
    expect(sent).toEqual([]);
  });

  test.each([
    ['accepted', ['HomeMemberInviteSent']],
    ['lost', ['ErrorSheet']],
  ] as const)('%s after the sheet was closed, shows %j', async (outcome, told) => {
    // The cache needs an entry for the site's users; without one there would be no state to be
    // marked as invalidated.
    queryClient.setQueryData(siteUsersQueryKey, {});
    await invite('robin@a.org');
    await press('Close');
    await end(outcome);
    expect(openSheets()).toEqual(told);
    // Even without an answer the service may have sent the invitation.
    expect(queryClient.getQueryState(siteUsersQueryKey)?.isInvalidated).toBe(true);
  });

  // The confirmation is dismissed by `goBackOneSheet`, so its close button and the backdrop both
  // uncover the newer form instead of closing it too. The half-typed address survives because that
  // form stayed mounted.
  test.each([/invite-sent.*close-button/, 'back-drop-screen'])(
    'leads back by %s to what was opened before the answer came',
    async (way) => {
      await invite('robin@a.org');
      await press('Close');
      open('AddHomeMember', { checkIfHomeMemberAlreadyExists: () => false });
      type('Email address', 'kim@a.org');
      await end('accepted');
      expect(screen.getByText('An email was sent to robin@a.org')).toBeOnTheScreen();
      await act(async () => void fireEvent.press(screen.getByTestId(way)));
      expect(openSheets()).toEqual(['AddHomeMember']);
      expect(screen.getByDisplayValue('kim@a.org')).toBeOnTheScreen();
    },
  );

  test('tells nothing of a home that was left', async () => {
    await invite('robin@a.org');
    await press('Close');
    // Replacing the known sites makes 'home' a home that was left while its invitation was still
    // waiting.
    appState.getState().siteState.setKnownSitesIds(['cottage']);
    await end('accepted');
    expect(openSheets()).toEqual([]);
  });

  // Success and failure are both kept quiet, as the answer belongs to a session that has ended.
  test.each(['accepted', 'lost'] as const)('%s after a logout, shows nothing', async (outcome) => {
    await invite('robin@a.org');
    await press('Close');
    await act(() => closeRealtimeClients({ hasToken: false }));
    await end(outcome);
    expect(openSheets()).toEqual([]);
  });
});

test('the homes are listed with the current one first, and a press changes to one', async () => {
  const homes = ['Alder', 'Birch', 'Cedar', 'Dune'];
  for (const name of homes) {
    putTrait(name, SiteTrait, { name, postalAddress: { addressLines: ['1 Elm St', 'Unit 2'] } });
  }
  // Resets what the shared setup stored, so that 'home' isn't among the listed homes.
  appState.setState(appState.getInitialState());
  appState.getState().siteState.setKnownSitesIds(homes);
  appState.getState().siteState.setCurrentSiteId('Cedar');
  open('HomeSelector');

  // Cedar moves to the front, and the rest keep their order. A card shows the name directly
  // followed by the address lines, joined with a comma.
  ['Cedar', 'Alder', 'Birch', 'Dune'].forEach((name, place) => {
    const card = screen.getByTestId(`home-details-card-${place}`);
    expect(card).toHaveTextContent(`${name}1 Elm St, Unit 2`);
  });
  // The second size of this sheet is '100%', so four homes get the full room.
  expect(size()).toBe(SheetSnapPoints.MEDIUM);
  await act(async () => fireEvent.press(screen.getByText('Birch')));
  expect(appState.getState().siteState.currentSiteId).toBe('Birch');
  expect(openSheets()).toEqual([]);
});
