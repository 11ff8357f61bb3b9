// The homeowner's hand on a phone, and what can be read from the phone's screen.
import { fireEvent } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import {
  all,
  buttonOf,
  enterPassword,
  eventually,
  expectErrors,
  fire,
  openDevEntry,
  openLink,
  press,
  see,
  setAppState,
  simulator,
  startApp,
  TAB_BAR,
  takeFaults,
  texts,
  type,
} from '../phone';
import { textIn, visible } from '../phone/tree';
import type { Hand, Name } from './change';
import { network } from './device/network';

/** Every press is a double tap. */
let isNervous = false;

async function pressOne(name: Name): Promise<void> {
  if (!isNervous) return press(name);
  const button = await eventually(() => buttonOf(name));
  fireEvent.press(button);
  fireEvent.press(button);
}

let lastField: Name | undefined;

export const hand: Hand = {
  simulator,
  async press(...names) {
    for (const name of names) await pressOne(name);
  },
  async fill(field, text) {
    // Only one field has the keyboard.
    if (lastField && lastField !== field && all(lastField).length) await fire(lastField, 'blur');
    lastField = field;
    // Nobody types before the screen has stood there for a moment.
    await wait(500);
    await type(field, text);
  },
  async enter(field) {
    const entry = await see(field);
    fireEvent(entry, 'submitEditing');
    if (isNervous) fireEvent(entry, 'submitEditing');
  },
  visit: openDevEntry,
  see: async (name) => void (await see(name)),
  step: (name, actionName) => fire(name, 'accessibilityAction', { nativeEvent: { actionName } }),
};

export const wait = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => {
    setTimeout(resolve, milliseconds);
  });

/** A circuit's row in a list, or its breaker in a panel. */
const ROW = /^(space-status-button-|panel-breaker-|breaker-card-)/;
const STATE = /^(On|Off|Paused)$/;

interface Said {
  /** What stands beside the state; one of it is the circuit's name. */
  names: string[];
  state: string;
}

/** Which states the screen tells, by a switch or by a word. */
export const statesShown = (): Said[] =>
  visible().flatMap((view): Said[] => {
    const { role, testID, accessibilityState, ...props } = view.memoizedProps;
    if (role === 'switch') {
      const state = accessibilityState as { checked?: boolean } | undefined;
      const isOn = props['aria-checked'] ?? state?.checked;
      const label = String(props['aria-label'] ?? props.accessibilityLabel);
      return [{ names: [label.replace(/: .*/, '')], state: isOn ? 'On' : 'Off' }];
    }
    if (!testID || !ROW.test(testID)) return [];
    const names = visible(view)
      .filter(({ type }) => type === 'Text')
      .map(textIn);
    const state = names.find((text) => STATE.test(text));
    return state ? [{ names, state }] : [];
  });

/** What the app shows where. */
interface Screen {
  route?: string;
  texts: string[];
  isLoading: boolean;
}

const { NavigationService } = require('@/shell/services/navigation');

export const routeNow = (): string | undefined => NavigationService.getActiveRoute()?.name;

export const look = (): Screen => ({
  route: routeNow(),
  texts: texts(),
  isLoading: all('progressbar').length > 0,
});

/** With them the phone takes push messages. */
const PUSH_KEYS = { GOOGLE_SERVICES_IOS: 'x', GOOGLE_SERVICES_ANDROID: 'x' };

let isRunning = false;

/** Signs in, and waits for the home. */
export async function signIn(account: string): Promise<void> {
  if (!isRunning) startApp({ keys: PUSH_KEYS });
  isRunning = true;
  await enterPassword(account);
  await see(TAB_BAR);
}

export async function logOut(): Promise<void> {
  if (!isRunning) return;
  require('@/shell/modals').ModalHandler.close();
  await require('@/shell/services/auth').AuthService.logOut();
  await see('login-button');
}

export function setNervous(value = false): void {
  isNervous = value;
}

/** Back to the screen before. */
export async function leave(): Promise<void> {
  NavigationService.goBack();
  await wait(500);
}

export async function goToOtherHome(account: string, isGen3: boolean): Promise<void> {
  const home = (await simulator.state(account)).at(-1)?.buildingId;
  const kindraEvent = 'destinationKey=DESTINATION_KEY_KINDRA_EVENT_INFO&parameters={}';
  await openLink(
    isGen3
      ? `destination?siteId=${home}&${kindraEvent}`
      : `destination?destinationKey=NOTIFICATIONS&buildingId=${home}&fromBackground=true`,
  );
  await wait(1500);
}

export function setConnected(isConnected: boolean): void {
  network.isDown = !isConnected;
  DeviceEventEmitter.emit('netInfo.networkStatusDidChange', {
    type: isConnected ? 'wifi' : 'none',
    isConnected,
    isInternetReachable: isConnected,
    details: isConnected ? {} : null,
  });
}

export { expectErrors, setAppState, simulator, takeFaults };
