// The homeowner's hand on a phone, and what can be read from the phone's screen.
import { fireEvent } from '@testing-library/react-native';
import { AppState, DeviceEventEmitter, Linking } from 'react-native';
import {
  all,
  buttonOf,
  enterPassword,
  eventually,
  expectErrors,
  fire,
  host,
  openDevEntry,
  openLink,
  press,
  see,
  setAppState as setAppStateNow,
  simulator,
  startApp,
  TAB_BAR,
  takeFaults,
  texts,
  type,
} from '../phone';
import { answerInBrowser } from '../phone/signInPage';
import { type Drawn, textIn, visible } from '../phone/tree';
import type { Hand, Name } from './change';
import { network } from './device/network';

/** Every press is a double tap. */
let isNervous = false;

/** Waits for the button, and not for what it does. */
const pressOne = (name: Name): Promise<void> =>
  eventually(() => {
    const button = buttonOf(name);
    fireEvent.press(button);
    if (isNervous) fireEvent.press(button);
  });

/** How long the user looks at a screen before each step, in milliseconds. */
const MOMENT = 500;

let lastField: Name | undefined;

export const hand: Hand = {
  simulator,
  async press(...names) {
    for (const name of names) {
      await wait(MOMENT);
      await pressOne(name);
    }
  },
  async fill(field, text) {
    // Only one field has the keyboard, so the last one loses it.
    if (lastField && lastField !== field && all(lastField).length) await fire(lastField, 'blur');
    lastField = field;
    await wait(MOMENT);
    await type(field, text);
  },
  async enter(field) {
    const entry = await see(field);
    fireEvent(entry, 'submitEditing');
    if (isNervous) fireEvent(entry, 'submitEditing');
  },
  allow: (browser, path) => answerInBrowser(browser, true, path),
  follow: openLink,
  copied: () => host.clipboard ?? '',
  visit: openDevEntry,
  see: async (name) => void (await see(name)),
  swipe: (pages, x) => fire(pages, 'scroll', { nativeEvent: { contentOffset: { x, y: 0 } } }),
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
  /** The texts beside the state. One of them is the circuit's name. */
  names: string[];
  state: string;
}

/** The states of circuits that the views show, by a switch or by a word. */
const statesIn = (views: Drawn[]): Said[] =>
  views.flatMap((view): Said[] => {
    const { role, testID, accessibilityState, ...props } = view.memoizedProps;
    if (role === 'switch') {
      const state = accessibilityState as { checked?: boolean } | undefined;
      const isOn = props['aria-checked'] ?? state?.checked;
      const label = String(props['aria-label'] ?? props.accessibilityLabel);
      return [{ names: [label.replace(/: .*/, '')], state: isOn ? 'On' : 'Off' }];
    }
    if (testID === 'circuit-dashboard-state-label') {
      const title = views.find(
        ({ memoizedProps }) => memoizedProps.testID === 'editable-text-input',
      );
      return title ? [{ names: [textIn(title)], state: textIn(view) }] : [];
    }
    if (!testID || !ROW.test(testID)) return [];
    const names = visible(view)
      .filter(({ type }) => type === 'Text')
      .map(textIn);
    const state = names.find((text) => STATE.test(text));
    return state ? [{ names, state }] : [];
  });

/** What the app shows, and on which route. */
export interface Screen {
  route?: string;
  texts: string[];
  states: Said[];
  isLoading: boolean;
}

const { NavigationService } = require('@/shell/services/navigation');
const { countLayers, goBackInTopmost } = require('@/platform/layers');

export const routeNow = (): string | undefined => NavigationService.getActiveRoute()?.name;

export function look(): Screen {
  const views = visible();
  return {
    route: routeNow(),
    texts: views.filter(({ type }) => type === 'Text' || type === 'TextInput').map(textIn),
    states: statesIn(views),
    // The system's own activity indicator has only the label "Loading", and no role.
    isLoading: views.some(({ memoizedProps: { role, accessibilityRole, accessibilityLabel } }) =>
      [role, accessibilityRole, accessibilityLabel].some((one) =>
        /^(progressbar|Loading)$/.test(`${one}`),
      ),
    ),
  };
}

/** Build keys with which the app takes push messages. */
const PUSH_KEYS = { GOOGLE_SERVICES_IOS: 'x', GOOGLE_SERVICES_ANDROID: 'x' };

/** No other app is installed, so Alexa is connected on a page within this one. */
Linking.canOpenURL = async () => false;

let isRunning = false;

export function start(): void {
  if (isRunning) return;
  isRunning = true;
  Object.assign(host.buildKeys, PUSH_KEYS);
  // As after a push message, which loads the code in the background before the user opens the app.
  AppState.currentState = 'background';
  require('@/store');
  AppState.currentState = 'active';
  startApp();
}

/** In milliseconds. A sign-in that takes longer has waited for more than its own answers. */
const LONGEST_SIGN_IN = 5000;

/** Signs in, and waits for the home. */
export async function signIn(account: string): Promise<void> {
  const start = Date.now();
  await enterPassword(account);
  await see(TAB_BAR);
  const duration = Date.now() - start;
  if (duration > LONGEST_SIGN_IN) throw new Error(`The sign-in took ${duration} ms`);
}

export async function logOut(): Promise<void> {
  if (!isRunning) return;
  require('@/shell/modals').ModalHandler.close();
  await require('@/shell/services/auth').AuthService.logOut();
  await seeDoor();
}

/** Waits for the sign-in. The session has to be gone by then, or the next start would resume it. */
async function seeDoor(): Promise<void> {
  await see('login-button');
  if (await require('@/platform/identity').getUserName()) {
    throw new Error('Somebody is signed in behind the sign-in');
  }
}

/** Goes back to the sign-in, which must not wait until the services know of the log-out. */
export async function goToDoor(isAtTheDoor: boolean): Promise<void> {
  for (let tries = 0; isAtTheDoor && !all('login-button').length; tries += 1) {
    if (tries > 3) throw new Error('There is no way back to the sign-in');
    await leave();
  }
  await wait(MOMENT);
  if (!isAtTheDoor) require('@/shell/services/auth').AuthService.logOut();
  await seeDoor();
  if (countLayers()) throw new Error(`Something lies over the sign-in: ${texts().join(' | ')}`);
}

/** Closes alerts about failures, as a user would. The returned function ends this and counts them. */
export function closeAlerts(): () => number {
  let count = 0;
  const timer = setInterval(() => {
    if (!isRunning || !all(/^generic-(error-alert-modal|go-back-alert)$/).length) return;
    count += 1;
    goBackInTopmost();
  }, 1000);
  return () => {
    clearInterval(timer);
    return count;
  };
}

export function setNervous(value = false): void {
  isNervous = value;
}

/** Goes back one screen. The app mustn't ask about unsaved changes: they have been sent. */
export async function leave(): Promise<void> {
  const layers = countLayers();
  NavigationService.goBack();
  await wait(500);
  if (countLayers() > layers) throw new Error(`The way back asks: ${texts().join(' | ')}`);
}

/** Returns to the home screen and discards whatever change the user has begun. */
export async function leaveUndone(isGen3: boolean): Promise<void> {
  for (let last: string | undefined = ''; last !== routeNow(); ) {
    last = routeNow();
    if (countLayers()) goBackInTopmost();
    else NavigationService.goBack();
    await wait(500);
    if (all("Don't Save Changes").length) await press("Don't Save Changes");
  }
  await press(isGen3 ? 'Home' : 'Flow');
  await wait(500);
}

/** The presses that lead to the screens with a home's live state. */
const TABS = [['Flow'], ['Circuits', 'In Panel']];
const GEN3_TABS = [['Home'], ['Hardware', 'Open the panel']];

/** Closes whatever lies over the screen. */
export async function uncover(): Promise<void> {
  while (countLayers()) {
    goBackInTopmost();
    await wait(500);
  }
}

/** Opens the screens of `TABS` one after the other, and yields on each so that the caller can read it. */
export async function* visitTabs(isGen3: boolean) {
  await uncover();
  for (const names of isGen3 ? GEN3_TABS : TABS) {
    for (const name of names) await press(name);
    await wait(3000);
    yield;
  }
}

export async function goToHome(index: number, account: string, isGen3: boolean): Promise<void> {
  const { buildingId: home, name = '' } = (await simulator.state(account))[index] ?? {};
  const kindraEvent = 'destinationKey=DESTINATION_KEY_KINDRA_EVENT_INFO&parameters={}';
  await openLink(
    isGen3
      ? `destination?siteId=${home}&${kindraEvent}`
      : `destination?destinationKey=NOTIFICATIONS&buildingId=${home}&fromBackground=true`,
  );
  await wait(1500);
  await press(isGen3 ? 'Home' : 'Flow');
  if (!isGen3) await see(name ?? '');
}

let appState: Parameters<typeof setAppStateNow>[0] = 'active';

/** Whether the app is in the background, where nobody sees what it shows. */
export const isAsleep = (): boolean => appState === 'background';

export function setAppState(state: typeof appState): void {
  appState = state;
  setAppStateNow(state);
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

export { countLayers, expectErrors, simulator, takeFaults };
