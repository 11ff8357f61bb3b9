import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { SentryService } from '@/core/crashReports';
import { appState } from '@/gen3/state/appState';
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
import { ConnectivityTrait } from '@/messages/io/wexo/traits/connectivity/connectivity';
import { queryClient } from '@/shell/queryClient';
import { NavigationService } from '@/shell/services/navigation';
import { closeSheet, sheetState } from '@/shell/sheets';
import { isChannelLost, TraitService } from '@/trait-client';
import { WexoThemeProvider } from '@/ui-kit';
import { BreakerDetails } from './BreakerDetails';
import { circuitBreakerTabNumberSelector } from './CircuitBreakerDetails';

jest.mock('@/core/crashReports');
jest.mock('@/platform/storage');

type Outcome = 'accepted' | 'refused' | 'lost';
let sent: { request?: string; panel?: string; end: (outcome: Outcome) => void }[];

const state = () => appState.getState();
const wait = (millis = 0) => act(() => jest.advanceTimersByTimeAsync(millis));
const isOn = () => screen.queryByRole('switch', { checked: true }) !== null;
const told = () => sheetState.getState().stack.map(({ name }) => name);

async function report(switchState: SwitchState) {
  act(() => void putBreaker('main', 3, { load: { switchState } }));
  await wait(100);
}

async function press() {
  fireEvent.press(screen.getByRole('switch'));
  await wait();
}

async function end(outcome: Outcome, index = -1) {
  sent.at(index)?.end(outcome);
  await wait();
}

function open() {
  render(
    <QueryClientProvider client={queryClient}>
      <WexoThemeProvider mode="dark">
        <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
          <BreakerDetails />
        </SafeAreaInsetsContext>
      </WexoThemeProvider>
    </QueryClientProvider>,
    { wrapper: OnPhone },
  );
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.spyOn(console, 'error').mockImplementation();
  sent = [];
  jest.spyOn(TraitService, 'sendTraitCommandRequest').mockImplementation(
    (command, _, { instanceMetadata }) =>
      new Promise((resolve, reject) => {
        sent.push({
          request: (command as { request: { oneofKind: string } }).request.oneofKind,
          panel: instanceMetadata?.resourceId?.id,
          end(outcome) {
            if (outcome === 'lost') return reject(new Error('Timed out'));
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
  beforeEach(() => {
    state().userState.setSkipBreakerSafetyWallModal();
    open();
  });

  test('the toggle runs ahead, and takes no press until the breaker has followed', async () => {
    act(() => putPower('main', 3, 1234.6));
    await press();
    await end('accepted');
    await press();
    expect(sent).toMatchObject([{ request: 'disconnectSwitchRequest', panel: 'main' }]);
    expect(isOn()).toBe(false);
    expect(screen.getByTestId('breaker-status')).toHaveTextContent('1,235WOn');

    await report(SwitchState.OPEN);
    expect(screen.getByTestId('breaker-status')).toHaveTextContent('Off');
    await press();
    expect(sent[1]?.request).toBe('releaseDisconnectSwitchRequest');
  });

  test.each([
    ['refused', 0],
    ['lost', 1],
  ] as const)('a %s command returns the toggle and is told', async (outcome, reports) => {
    await press();
    await end(outcome);
    expect(isOn()).toBe(true);
    expect(told()).toEqual(['ErrorSheet']);
    expect(SentryService.captureException).toHaveBeenCalledTimes(reports);
  });

  test('so is one that the breaker has not followed ten seconds after the answer', async () => {
    await press();
    await wait(5000);
    await end('accepted');
    await wait(9900);
    expect([isOn(), told()]).toEqual([false, []]);
    await wait(100);
    expect([isOn(), told()]).toEqual([true, ['ErrorSheet']]);
  });

  test('a breaker that has moved takes the next press, whatever becomes of the answer', async () => {
    await press();
    await report(SwitchState.OPEN);
    await press();
    await end('lost', 0);
    expect([isOn(), told()]).toEqual([true, []]);
    expect(sent).toHaveLength(2);
  });
});

test('a safety sheet that is closed before it could answer returns the toggle', async () => {
  open();
  await press();
  expect(isOn()).toBe(false);
  act(closeSheet);
  await wait();
  expect(isOn()).toBe(true);
  expect(sent).toEqual([]);
});

test('when another panel becomes current under the safety sheet, nothing is switched', async () => {
  putBreaker('guest', 3);
  open();
  await press();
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
  getActiveRoute.mockReturnValueOnce({ key: 'next', name: 'BreakerDetails' });
  act(() => state().breakerDetailsState.setBreakerTabNumber(5));
  screen.unmount();
  expect(state().breakerDetailsState.tabNumber).toBe(5);
});

test('a breaker has no toggle until all its circuits are known', () => {
  const onePTandem = { topCircuit: linkTo(3), bottomCircuit: linkTo(4) };
  putBreaker('main', 3, { breaker: { breakerType: { oneofKind: 'onePTandem', onePTandem } } });
  open();
  expect(screen.queryByRole('switch')).toBeNull();
  act(() => void putBreaker('main', 4));
  expect(isOn()).toBe(true);
  expect(state().breakerDetailsState.breakerDetailsData?.circuitsData).toHaveLength(2);

  screen.unmount();
  expect(state().breakerDetailsState).toMatchObject({
    tabNumber: 0,
    breakerDetailsData: undefined,
  });
});

test('a breaker in an unknown state counts as live, on its toggle and in its status', async () => {
  await report(SwitchState.UNKNOWN);
  open();
  expect(isOn()).toBe(true);
  expect(screen.getByTestId('breaker-status')).toHaveTextContent('On');
});

describe('a breaker that can’t be heard shows neither position nor power', () => {
  const setHomeOnline = (isConnected: boolean) =>
    void putTrait('site', ConnectivityTrait, { isConnected });
  const setChannelOpen = (isOpen: boolean) => isChannelLost.setState(!isOpen);

  test.each([
    ['of a home without internet', 'WEXO connectivity lost', setHomeOnline],
    ['on a phone without internet', 'Your phone is offline', setPhoneOnline],
    ['on a phone that hears nothing', 'Your phone is offline', setChannelOpen],
  ])('%s', (_, reason, setOnline) => {
    appState.setState(({ siteState }) => ({ siteState: { ...siteState, currentSiteId: 'site' } }));
    putPower('main', 3, 1200);
    open();
    act(() => setOnline(false));
    expect(screen.getByText(reason)).toBeTruthy();
    expect(screen.queryByRole('switch')).toBeNull();
    expect(screen.getByTestId('breaker-status')).toHaveTextContent('');

    act(() => setOnline(true));
    expect(isOn()).toBe(true);
    expect(screen.getByTestId('breaker-status')).toHaveTextContent('1,200WOn');
  });
});

test('a breaker that is gone with its home is neither on nor off', () => {
  open();
  act(() => state().panelState.returnToPanel(''));
  expect(screen.getByTestId('breaker-status')).toHaveTextContent('');
});

test('a breaker goes by the lowest space that names it properly', () => {
  const put = (id: number, panelTabNumber: number, circuitBreaker: object = linkTo(9)) =>
    putTrait('guest', BranchControllerTrait, { panelTabNumber, circuitBreaker }, id);
  put(1, 17);
  put(2, 15);
  put(3, 13, { traitInstanceId: { id: 9 } });
  expect(select(circuitBreakerTabNumberSelector('guest', 9))).toBe(15);
  expect(select(circuitBreakerTabNumberSelector('guest', 3))).toBeUndefined();
});
