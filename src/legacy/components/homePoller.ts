import { FocusPoller } from '@/legacy/api/FocusPoller';
import { currentUser } from '@/legacy/api/operations/currentUser';
import { currentEnv } from '@/platform/environment';

type Home = Parameters<typeof currentUser.currentUserStartPolling>[0];

/** The home with its live figures, while the home screen has the focus. */
export const homePoller = new FocusPoller(
  (home: Home) => currentUser.currentUserStartPolling(home, currentEnv.POLL_INTERVAL),
  currentUser.currentUserStopPolling,
);
