/*
 * Tests the breaker screen from the press on its toggle to the panel's report, with real app state
 * and a faked command service. Each command lands in `sent` and stays open until the test ends it,
 * while `report` plays the panel's side, so answers and reports can come in any order. Fake timers
 * drive the deadlines, and error sheets are read from the sheet state. Later tests cover the
 * safety sheet, lost connections and what the screen leaves in the app state.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { SentryService } from '@/core/crashReports';
import { TimeoutError } from '@/core/utilities/waiting';
import { appState } from '@/gen3/state/appState';
import { Deadlines } from '@/gen3/state/resources/overdueResources';
import { OnPhone, setPhoneOnline } from '@/gen3/state/testing';
import {
  clearTraits,
  linkTo,
  putBreaker,
  putPower,
  putTrait,
  select,
} from '@/gen3/state/traits/testing';
import { BranchControllerTrait } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { StandardResponse } from '@/messages/io/wexo/traits/common/common';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import {
  ControlFunctionSource,
  ManualControlSource,
} from '@/messages/io/wexo/traits/common/load_management/load_management';
import { ConnectivityTrait } from '@/messages/io/wexo/traits/connectivity/connectivity';
import { queryClient } from '@/shell/queryClient';
import { NavigationService } from '@/shell/services/navigation';
import { closeSheet, sheetState } from '@/shell/sheets';
import { i18n } from '@/texts/legacy';
import { TraitService } from '@/trait-client/gen3';
import { confirmStates, doubtStates } from '@/trait-client/gen3/currentStates';
import { WexoThemeProvider } from '@/ui-kit';
import { BreakerDetails } from './BreakerDetails';
import { circuitBreakerTabNumberSelector } from './CircuitBreakerDetails';

// With this module mocked, a test can count the calls to `captureException`.
jest.mock('@/core/crashReports');
jest.mock('@/platform/storage');

type Outcome = 'accepted' | 'refused' | 'lost';
/**
 * The commands sent so far, oldest first. Calling `end` settles the promise that the app is
 * waiting for.
 */
let sent: { request?: string; panel?: string; end: (outcome: Outcome) => void }[];

const state = () => appState.getState();
/**
 * Even 0 milliseconds is useful: the async timer call lets pending promises run, and `act` applies
 * the renders that follow.
 */
const wait = (millis = 0) => act(() => jest.advanceTimersByTimeAsync(millis));
/**
 * This is false for a missing toggle as well as for one that is off, so tests that expect no
 * toggle query the role themselves.
 */
const isOn = () => screen.queryByRole('switch', { checked: true }) !== null;
const told = () => sheetState.getState().stack.map(({ name }) => name);
const UNANSWERED = i18n.t('errors.unanswered');
const unanswered = [{ name: 'ErrorSheet', params: { subtitle: UNANSWERED } }];

type Holder = keyof typeof HOLDERS;
/**
 * The reasons a panel can give for an open switch. `app` and `wallSwitch` share a kind and differ
 * only in their source.
 */
const HOLDERS = {
  app: { oneofKind: 'manualControlSource', manualControlSource: ManualControlSource.HOME_APP },
  wallSwitch: { oneofKind: 'manualControlSource', manualControlSource: ManualControlSource.GPIO },
  schedule: {
    oneofKind: 'controlFunctionSource',
    controlFunctionSource: ControlFunctionSource.CIRCUIT_SCHEDULER,
  },
  outage: {
    oneofKind: 'controlFunctionSource',
    controlFunctionSource: ControlFunctionSource.BACKUP,
  },
  kindra: {
    oneofKind: 'controlFunctionSource',
    controlFunctionSource: ControlFunctionSource.POWER_LOAD_MANAGER,
  },
} as const;

/** The panel reports the breaker as open if it has a holder, otherwise as closed. */
async function report(...holders: Holder[]) {
  // `report('outage', 'app')` gives an open switch with two reasons, and `report()` a closed one
  // with none.
  const switchState = holders.length ? SwitchState.OPEN : SwitchState.CLOSED;
  const disconnectReasons = holders.map((holder) => ({ reason: HOLDERS[holder] }));
  act(() => void putBreaker('main', 3, { load: { switchState, disconnectReasons } }));
  await wait(100);
}

async function press() {
  fireEvent.press(screen.getByRole('switch'));
  await wait();
}

async function end(outcome: Outcome, index = -1) {
  // The default index of -1 takes the latest command, and 0 the first, which lets a test answer an
  // old command after a newer one was sent.
  sent.at(index)?.end(outcome);
  await wait();
}

/**
 * `besides` is rendered within the same providers, for a component that has to run next to the
 * screen.
 */
function open(besides?: ReactNode) {
  render(
    <QueryClientProvider client={queryClient}>
      <WexoThemeProvider mode="dark">
        <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
          <BreakerDetails />
          {besides}
        </SafeAreaInsetsContext>
      </WexoThemeProvider>
    </QueryClientProvider>,
    { wrapper: OnPhone },
  );
}

// Sheets, traits and app state live outside the tests, so they are reset before the breaker on tab
// 3 of `main` is put and made current. The reset has to come first, or it would undo that choice.
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.spyOn(console, 'error').mockImplementation();
  sent = [];
  jest.spyOn(TraitService, 'sendTraitCommandRequest').mockImplementation(
    (command, _, { instanceMetadata }) =>
      new Promise((resolve, reject) => {
        // The request is recorded as soon as it is sent, before any answer.
        sent.push({
          request: (command as { request: { oneofKind: string } }).request.oneofKind,
          panel: instanceMetadata?.resourceId?.id,
          end(outcome) {
            if (outcome === 'lost') return reject(new TimeoutError('Timed out'));
            // A refusal is still an answer, so it resolves the promise. Only a lost command
            // rejects it.
            const standardResponse = StandardResponse.fromJson(
              outcome === 'accepted' ? { responseOk: {} } : { responseForbidden: {} },
            );
            resolve({ response: { oneofKind: 'standardResponse', standardResponse } });
          },
        });
      }),
  );
  closeSheet();
  clearTraits();
  appState.setState(appState.getInitialState());
  putBreaker('main', 3);
  state().panelState.setPanelResourceId('main');
  state().breakerDetailsState.setBreakerTabNumber(3);
});
afterEach(() => jest.useRealTimers());

describe('without the safety sheet', () => {
  // Runs after the outer setup, so the reset of the app state doesn't take this flag away again.
  beforeEach(() => {
    state().userState.setSkipBreakerSafetyWallModal();
    open();
  });

  test('the toggle runs ahead, and takes no press until the breaker has followed', async () => {
    // 1234.6 watts are rounded and grouped to 1,235 in the status.
    act(() => putPower('main', 3, 1234.6));
    await press();
    await end('accepted');
    // The command is accepted but the breaker hasn't reported yet, so this press must send
    // nothing. The toggle is already off, while the status still tells what was last reported.
    await press();
    expect(sent).toMatchObject([{ request: 'disconnectSwitchRequest', panel: 'main' }]);
    expect(isOn()).toBe(false);
    expect(screen.getByTestId('breaker-status')).toHaveTextContent('1,235WOn');

    await report('app');
    expect(screen.getByTestId('breaker-status')).toHaveTextContent('Off');
    await press();
    // Once the app is the reported holder, the next press asks for a release instead of a
    // disconnect.
    expect(sent[1]?.request).toBe('releaseDisconnectSwitchRequest');
  });

  test.each([
    ['refused', false],
    ['lost', true],
  ] as const)('a %s command returns the toggle and is told as such', async (outcome, isLost) => {
    await press();
    await end(outcome);
    expect(isOn()).toBe(true);
    expect(sheetState.getState().stack).toMatchObject([
      { name: 'ErrorSheet', params: { subtitle: isLost ? UNANSWERED : undefined } },
    ]);
    // A refusal is an expected answer and isn't sent to crash reports, while a timeout is.
    expect(SentryService.captureException).toHaveBeenCalledTimes(isLost ? 1 : 0);
  });

  const FOR_NOW = /comes back on by itself/;
  // The toggle's position, and whether the screen warns that the breaker will come back on.
  const position = () => [isOn(), Boolean(screen.queryByText(FOR_NOW))];

  test('a breaker that only an outage holds can be turned off, so that it stays off', async () => {
    await report('outage');
    // The switch is open, yet the toggle stands at on, because nobody has asked for the breaker to
    // stay off. That is why the press below sends a disconnect.
    expect(position()).toEqual([true, true]);
    await press();
    await end('accepted');
    expect(sent.map(({ request }) => request)).toEqual(['disconnectSwitchRequest']);
    await report('outage', 'app');
    expect(position()).toEqual([false, false]);

    // The panel accepts the release now, but closes the switch only when the grid is back.
    await press();
    await end('accepted');
    await report('outage');
    await wait(20_000);
    // The app's hold is gone, so the toggle is on and no error has come after 20 seconds, though
    // the switch is still open.
    expect([...position(), ...told()]).toEqual([true, true]);
  });

  test.each(['wallSwitch', 'schedule'] as const)(
    'a breaker that a %s has turned off is turned on by the toggle',
    async (holder) => {
      await report(holder);
      expect(position()).toEqual([false, false]);
      await press();
      await end('accepted');
      expect(sent.map(({ request }) => request)).toEqual(['releaseDisconnectSwitchRequest']);
      // Five seconds stay within the ten that a breaker has to follow, and the long wait after the
      // report shows that no late error is told.
      await wait(5000);
      await report();
      await wait(20_000);
      expect([...position(), ...told()]).toEqual([true, false]);
    },
  );

  test('"on" is done once the app holds it no more, though Kindra takes it meanwhile', async () => {
    await report('app');
    await press();
    await end('accepted');
    await report('kindra');
    await wait(20_000);
    // Kindra's pause leaves the toggle at off, unlike an outage. There is still no error, since
    // the release did what it could by ending the app's own hold.
    expect([...position(), ...told()]).toEqual([false, true]);
  });

  test.each(['outage', 'kindra'] as const)(
    'a lost "off" is told, though the breaker opens for the %s',
    async (holder) => {
      await press();
      await report(holder);
      await wait(9000);
      // The breaker is open, but not for the app, so the press is still waiting for its answer and
      // nothing has been told yet.
      expect(told()).toEqual([]);
      await end('lost');
      expect(sheetState.getState().stack).toMatchObject(unanswered);
      expect(screen.getByText(FOR_NOW)).toBeTruthy();
    },
  );

  test('so is one that the breaker has not followed ten seconds after the answer', async () => {
    await press();
    await wait(5000);
    await end('accepted');
    // The ten seconds run from the answer, not from the press: at this point 14.9 seconds have
    // passed since the press, and the toggle still waits.
    await wait(9900);
    expect([isOn(), told()]).toEqual([false, []]);
    await wait(100);
    expect([isOn(), told()]).toEqual([true, ['ErrorSheet']]);
  });

  test('a breaker that has moved takes the next press, whatever becomes of the answer', async () => {
    await press();
    // The report comes before the answer and settles the first press, so the second one may be
    // sent.
    await report('app');
    await press();
    // Loses the first command only. The toggle keeps the position of the second press, and no
    // error is shown.
    await end('lost', 0);
    expect([isOn(), told()]).toEqual([true, []]);
    expect(sent).toHaveLength(2);
  });
});

test('a safety sheet that is closed before it could answer returns the toggle', async () => {
  open();
  await press();
  expect(isOn()).toBe(false);
  // Closes the sheet without calling its callback, so the toggle has to notice that by itself.
  act(closeSheet);
  await wait();
  expect(isOn()).toBe(true);
  expect(sent).toEqual([]);
});

test('the safety sheet stays open through a gap, and its answer counts', async () => {
  open();
  await press();
  // Doubt about the panel's state hides the toggle, but the pending press must outlive it. After
  // `confirmStates` the toggle is back at off, still waiting for the sheet.
  act(() => doubtStates(['main']));
  expect(screen.queryByRole('switch')).toBeNull();
  const { name, params } = sheetState.getState().stack[0] ?? {};
  expect(name).toBe('BreakerSafetyWall');
  act(() => confirmStates(['main']));
  expect(isOn()).toBe(false);
  // The sheet is answered through the callback in its params, as its closing would do.
  act(() => (params as { onSheetClosed(_: boolean): void }).onSheetClosed(false));
  await wait();
  expect(sent).toMatchObject([{ request: 'disconnectSwitchRequest' }]);
});

test('when another panel becomes current under the safety sheet, nothing is switched', async () => {
  putBreaker('guest', 3);
  open();
  await press();
  // The callback is kept from before the change, since the sheet is then taken off the stack.
  // Calling it late must not switch the breaker on tab 3 of either panel.
  const params = sheetState.getState().stack[0]?.params as { onSheetClosed(_: boolean): void };
  act(() => state().panelState.setPanelResourceId('guest'));
  expect(sheetState.getState().stack).toEqual([]);
  act(() => params.onSheetClosed(false));
  await wait();
  expect(sent).toEqual([]);
  expect(isOn()).toBe(true);
});

test('a screen that goes while the next breaker is open leaves that one its space', () => {
  open();
  const getActiveRoute = jest.spyOn(NavigationService, 'getActiveRoute');
  // Plays the case where another breaker's screen is already the active route when this one
  // unmounts.
  getActiveRoute.mockReturnValueOnce({ key: 'next', name: 'BreakerDetails' });
  act(() => state().breakerDetailsState.setBreakerTabNumber(5));
  screen.unmount();
  expect(state().breakerDetailsState.tabNumber).toBe(5);
});

test('a breaker has no toggle until all its circuits are known', () => {
  // The tandem breaker links to circuits on tabs 3 and 4, and only the first has been put so far.
  const onePTandem = { topCircuit: linkTo(3), bottomCircuit: linkTo(4) };
  putBreaker('main', 3, { breaker: { breakerType: { oneofKind: 'onePTandem', onePTandem } } });
  open();
  expect(screen.queryByRole('switch')).toBeNull();
  act(() => void putBreaker('main', 4));
  expect(isOn()).toBe(true);
  expect(state().breakerDetailsState.breakerDetailsData?.circuitsData).toHaveLength(2);

  screen.unmount();
  // No other breaker screen is active here, so leaving clears the tab and the kept data.
  expect(state().breakerDetailsState).toMatchObject({
    tabNumber: 0,
    breakerDetailsData: undefined,
  });
});

test('a breaker in an unknown state counts as live, on its toggle and in its status', async () => {
  // Only a reported open switch may look off, because taking a live circuit for a dead one is
  // dangerous.
  putBreaker('main', 3, { load: { switchState: SwitchState.UNKNOWN } });
  open();
  expect(isOn()).toBe(true);
  expect(screen.getByTestId('breaker-status')).toHaveTextContent('On');
});

describe('a breaker that can’t be heard shows neither position nor power', () => {
  // The three switches below share one signature, so a single test body can cut and restore the
  // connection at the home, the phone or the panel.
  const setHomeOnline = (isConnected: boolean) =>
    void putTrait('site', ConnectivityTrait, { isConnected });
  const setPanelAnswering = (isAnswering: boolean) =>
    isAnswering ? confirmStates(['main']) : doubtStates(['main']);

  test.each([
    ['of a home without internet', 'WEXO connectivity lost', setHomeOnline],
    ['on a phone without internet', 'Your phone is offline', setPhoneOnline],
    ['of a panel that hasn’t answered since a gap', /^We can’t load this/, setPanelAnswering],
  ])('%s', async (_, reason, setOnline) => {
    // The panel has to belong to a known home here, as one of the cases reports the connection of
    // `site`.
    const panels = { main: { drives: {}, backupSystems: {}, solarSystems: {} } };
    state().siteState.setKnownSitesIds(['site']);
    state().siteState.setSiteResource('site', { name: 'Home', panels });
    state().panelState.setPanelResourceId('main');
    state().breakerDetailsState.setBreakerTabNumber(3);
    setHomeOnline(true);
    putPower('main', 3, 1200);
    open(<Deadlines hasHome />);
    act(() => setOnline(false));
    // Position and power go at once, while the reason is looked for only after 3.5 seconds.
    expect(screen.queryByRole('switch')).toBeNull();
    expect(screen.getByTestId('breaker-status')).toHaveTextContent('');
    await wait(3500);
    expect(screen.getByText(reason)).toBeTruthy();

    act(() => setOnline(true));
    expect(isOn()).toBe(true);
    expect(screen.getByTestId('breaker-status')).toHaveTextContent('1,200WOn');
  });
});

test('a breaker that is gone with its home is neither on nor off', () => {
  open();
  // An empty panel id leaves no breaker to show, so the status must be blank rather than a guess.
  act(() => state().panelState.returnToPanel(''));
  expect(screen.getByTestId('breaker-status')).toHaveTextContent('');
});

test('a breaker goes by the lowest space that names it properly', () => {
  const put = (id: number, panelTabNumber: number, circuitBreaker: object = linkTo(9)) =>
    putTrait('guest', BranchControllerTrait, { panelTabNumber, circuitBreaker }, id);
  put(1, 17);
  put(2, 15);
  // This link has an instance id but nothing else, so its space 13 is passed over though it is the
  // lowest. Of 17 and 15, the lower one wins.
  put(3, 13, { traitInstanceId: { id: 9 } });
  expect(select(circuitBreakerTabNumberSelector('guest', 9))).toBe(15);
  expect(select(circuitBreakerTabNumberSelector('guest', 3))).toBeUndefined();
});
