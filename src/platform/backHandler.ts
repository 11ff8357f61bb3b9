export { BackHandler } from 'react-native';

/** A phone has no browser history to keep in step with the app's screens. */
export const followBrowserHistory = (_screens: BrowserScreens): BrowserHistory => ({
  align: () => {},
  stop: () => {},
});

export interface BrowserScreens {
  /** How many steps back there are inside the app. */
  getDepth: () => number;
  goBack: () => void;
}

export interface BrowserHistory {
  /** Call it when the user has moved inside the app. */
  align: () => void;
  stop: () => void;
}
