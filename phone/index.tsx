// What a walk does with the phone. Every step waits until it can be taken.
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Profiler, type ReactElement } from 'react';
import { AppRegistry, DeviceEventEmitter, Linking } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { remoteControl } from '../simulator/remoteControl';
import { inspect, reportFaults } from './faults';
import { host } from './host';
import { layOutNewViews } from './layout';
import { type Drawn, fiberOf, nodeOf, textIn, visible } from './tree';

export { expectErrors, takeFaults } from './faults';
export { host };

export const simulator = remoteControl(host.origin, host.fetch);

/** A whole text, a test id, a label, a placeholder or a role. */
export type Target = string | RegExp;

/** How often a step is tried. A limit in time would run out while Jest compiles or the machine is busy. */
const TRIES = 400;
const PAUSE = 50;

const pause = () => new Promise((resolve) => setTimeout(resolve, PAUSE));

/** Tries until the check no longer throws. */
export async function eventually<Result>(check: () => Result | Promise<Result>): Promise<Result> {
  // An error made here has a stack trace that leads to the walk's own line.
  const failure = new Error();
  for (let tries = 0; tries < TRIES; tries++) {
    await pause();
    if (!host.isHurried) reportFaults();
    try {
      return await check();
    } catch (error) {
      failure.message = (error as Error).message;
    }
  }
  failure.message += `\n\nThe phone shows: ${texts().join(' | ')}`;
  throw failure;
}

const isInput = ({ type }: { type: unknown }) => type === 'TextInput';
const isText = (view: { type: unknown }) => view.type === 'Text' || isInput(view);

/** All the text in a view, with what its fields contain and its animated figures show right now. */
export const textOf = (node: ReactTestInstance): string => textIn(fiberOf(node));

/** Every text on the screen, from the back to the front. */
export const texts = (): string[] => visible().filter(isText).map(textIn);

function namesOf(view: Drawn): unknown[] {
  const { testID, accessibilityLabel, 'aria-label': label, placeholder } = view.memoizedProps;
  const { role, accessibilityRole } = view.memoizedProps;
  const text = isText(view) && textIn(view).trim();
  return [testID, accessibilityLabel, label, placeholder, role, accessibilityRole, text];
}

/** What fits the target right now. Screens that others cover don't count. */
export const all = (target: Target): ReactTestInstance[] =>
  visible()
    .filter((view) =>
      namesOf(view).some((name) =>
        typeof target === 'string'
          ? name === target
          : typeof name === 'string' && target.test(name),
      ),
    )
    .map(nodeOf);

/** The topmost view, which is the last. */
function last(nodes: ReactTestInstance[], complaint: string): ReactTestInstance {
  const node = nodes.at(-1);
  if (!node) throw new Error(complaint);
  return node;
}

const upFrom = (node: ReactTestInstance | null): ReactTestInstance[] =>
  node ? [node, ...upFrom(node.parent)] : [];

function takesPress(node: ReactTestInstance): boolean {
  const way = upFrom(node);
  const button = way.findIndex(({ props }) => props.onPress);
  const isDisabled = ({ props }: ReactTestInstance) =>
    props['aria-disabled'] || props.accessibilityState?.disabled;
  return (
    button >= 0 &&
    !way.slice(0, button + 1).some(isDisabled) &&
    !way.some(({ props }) => props.pointerEvents === 'none')
  );
}

/** Waits for the target and, if `text` is given, until the target's text is equal to it or matches it. */
export const see = (target: Target, text?: string | RegExp) =>
  eventually(() => {
    const node = last(all(target), `There is no "${target}"`);
    if (typeof text === 'string') expect(textOf(node)).toBe(text);
    else if (text) expect(textOf(node)).toMatch(text);
    return node;
  });

export const gone = (target: Target) =>
  eventually(() => {
    if (all(target).length) throw new Error(`"${target}" is still there`);
  });

/** What a finger on the target presses right now. */
export const buttonOf = (target: Target): ReactTestInstance =>
  last(
    all(target).flatMap((node) => node.findAll(takesPress, { deep: false })),
    `There is no "${target}" to press`,
  );

export const press = (target: Target) => eventually(() => fireEvent.press(buttonOf(target)));

/** Replaces what the field holds. */
export const type = (target: Target, text: string) =>
  eventually(() => {
    const fields = all(target)
      .flatMap((node) => node.findAll(isInput))
      .filter(({ props }) => props.editable !== false);
    fireEvent.changeText(last(fields, `There is no field "${target}"`), text);
  });

/** Any other event: `fire('slider', 'valueChange', 40)`, `fire('Name', 'submitEditing')`. */
export async function fire(target: Target, event: string, ...given: unknown[]): Promise<void> {
  fireEvent(await see(target), event, ...given);
}

/** The arrow in the header. */
export const goBack = () => press('navigation-back-button');

/** The link that opens on a phone what this path and query open in a browser. */
export const appLink = (path: string) => `vazadu-test://deep?path=${path.replace('?', '&')}`;

/** `openLink('destination?destinationKey=…')`, as from another app. */
export const openLink = (path: string) => Linking.openURL(appLink(path));

/** Chooses an entry of the developer menu. */
export const openDevEntry = (title: string) =>
  eventually(() => {
    const choose = host.devMenu.get(title);
    if (!choose) throw new Error(`The developer menu has no "${title}"`);
    choose();
  });

/** A push message arrives while the app is in use. `startApp` must have set the push service's keys. */
export async function receivePush(message: object): Promise<void> {
  await eventually(() => expect(host.pushListeners.size).toBeGreaterThan(0));
  for (const listener of host.pushListeners) listener(message);
}

export const setAppState = (state: 'active' | 'background'): void =>
  DeviceEventEmitter.emit('appState.change', state);

/** Mounts an element, and from then on inspects and lays out whatever it draws. */
export function show(element: ReactElement): void {
  let isDue = false;
  function afterDrawing() {
    if (isDue) return;
    isDue = true;
    const look = () => {
      isDue = false;
      if (!host.isHurried) inspect([screen.toJSON() ?? []].flat());
      layOutNewViews();
    };
    if (host.isHurried) setTimeout(look, PAUSE);
    else setImmediate(look);
  }
  render(
    <Profiler id="phone" onRender={afterDrawing}>
      {element}
    </Profiler>,
  );
}

/** The password of every sample account that has no temporary one. */
const PASSWORD = 'Simulated-Home-1';

interface Start {
  /** Build keys beside, or in place of, the simulator's. */
  keys?: Record<string, string>;
  /** The path of the app's link that starts it. */
  link?: string;
  /** The data of the notification that starts it. */
  notification?: Record<string, string>;
  /** Who is still signed in from the last time. */
  account?: string;
}

async function keepSession(account: string): Promise<void> {
  const { setupAmplify } = require('@/shell/services/authentication/session');
  setupAmplify();
  await require('@/platform/identity').identity.signIn(account, PASSWORD);
}

let isStarted = false;

/** Runs the entry script and mounts what it registers, as the phone does. Once in a file. */
export async function startApp({ keys, link, notification, account }: Start = {}): Promise<void> {
  if (isStarted) throw new Error('The app is running. Another start needs another file.');
  isStarted = true;
  Object.assign(host.buildKeys, keys);
  host.launchingLink = link && appLink(link);
  host.launchingNotification = notification;
  const register = jest.spyOn(AppRegistry, 'registerComponent');
  require('../index');
  const Root = register.mock.calls.findLast(([name]) => name === 'main')?.[1]();
  if (!Root) throw new Error('The entry script registered no app');
  if (account) await keepSession(account);
  show(<Root />);
}

export const TAB_BAR = 'app-bottom-tab-bar';

/** Fills in the sign-in form and sends it. */
export async function enterPassword(email: string, password = PASSWORD): Promise<void> {
  await type('login-email-input', email);
  await type('login-password-input', password);
  await press('login-button');
}

/** Starts the app if need be, signs a sample account in and waits for its home. */
export async function signIn(email = 'sunny@example.com'): Promise<void> {
  if (!isStarted) startApp();
  await enterPassword(email);
  await see(TAB_BAR);
}

/** From a tab to the settings, and on to one of their rows. */
export async function openSettings(row?: Target): Promise<void> {
  await press('tab-bar-settings-stack-button');
  await press('All settings');
  if (row) await press(row);
}

export async function logOut(): Promise<void> {
  await openSettings('Log out');
  await see('login-button');
}
