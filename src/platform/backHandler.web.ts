import type * as phone from './backHandler';

type Listener = Parameters<typeof phone.BackHandler.addEventListener>[1];

const listeners: Listener[] = [];

/** Replaces React Native's `BackHandler`: the browser's back button calls the listeners. */
export const BackHandler: Pick<typeof phone.BackHandler, 'addEventListener'> = {
  addEventListener(_, listener) {
    listeners.push(listener);
    return { remove: () => void listeners.splice(listeners.indexOf(listener), 1) };
  },
};

const isDealtWith = () =>
  [...listeners].reverse().some((listener) => listener({} as Parameters<Listener>[0]));

interface OwnEntries {
  currentEntry: { index: number };
  entries: () => { key: string }[];
  traverseTo: (key: string) => unknown;
}

/**
 * `history.go` also counts the pages that a frame has shown. Where the browser lists the page's own
 * entries, this goes by those.
 */
function stepBack(steps: number) {
  const { navigation } = window as unknown as { navigation?: OwnEntries };
  const entry = navigation?.entries()[navigation.currentEntry.index - steps];
  if (entry) navigation?.traverseTo(entry.key);
  else window.history.go(-steps);
}

/**
 * Whether the browser is still about to go back as `stepBack` told it to. By the time it does, a
 * newer call of `followBrowserHistory` may have taken over, so all calls share this.
 */
let isMoving = false;

/**
 * The app's screens have no addresses of their own. The history holds one entry for every step back
 * inside the app, so that the back button takes them one by one and then leaves the page.
 */
export const followBrowserHistory: typeof phone.followBrowserHistory = ({ getDepth, goBack }) => {
  const { history } = window;
  const getPosition = (): number => history.state?.depth ?? 0;

  function align() {
    if (isMoving) return;
    const depth = getDepth();
    for (let next = getPosition() + 1; next <= depth; next++) {
      history.pushState({ depth: next }, '');
    }
    if (getPosition() > depth) {
      isMoving = true;
      stepBack(getPosition() - depth);
    }
  }

  function onPopState() {
    const isPressed = !isMoving && getPosition() < getDepth();
    isMoving = false;
    if (isPressed && !isDealtWith()) goBack();
    align();
  }

  window.addEventListener('popstate', onPopState);
  return { align, stop: () => window.removeEventListener('popstate', onPopState) };
};
