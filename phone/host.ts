/** What the walks and the phone's stand-in in device/ share. */
interface Host {
  /** The simulator's address. */
  origin: string;
  fetch: typeof fetch;
  /** Skips the search for what a phone would refuse to draw, to save time. The mishaps set it. */
  isHurried?: boolean;
  buildKeys: Record<string, string>;
  launchingLink?: string;
  launchingNotification?: Record<string, string>;
  /** The app's listeners for push messages that arrive while it is in use. */
  pushListeners: Set<(message: object) => void>;
  /** The homeowner taps a notification while the app is in the background. */
  tapNotification?: (data: Record<string, string>) => void;
  clipboard?: string;
  /** What the app has offered to the developer menu, by title. */
  devMenu: Map<string, () => void>;
  /** Links that the app handed to the system and that aren't its own. */
  openedOutside: string[];
  /** Requests to anyone but the simulator. They go nowhere and get an empty answer. */
  sentOutside: { url: string; body: string }[];
}

export const { host } = globalThis as unknown as { host: Host };
