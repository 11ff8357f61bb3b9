import { waitFor } from '@/core/utilities/waiting';
import { getSelectedEnvironment } from '@/platform/environment';
import { store } from '@/store';
import { isConnectedToNetworkSelector } from '@/store/selectors';
import { OfflineError } from './graphql/requestErrors';
import { checkNetworkReachability } from './reachability';
import { untilSignOut } from './signOut';

/** How long to wait for the service, in milliseconds. Short, because the user has pressed a button. */
const LAST_LOOK = 5000;

/**
 * Refuses a change while the phone has no internet: if it were sent and got no answer, the app
 * couldn't say whether it was made. The recorded connection status may be old or wrong, so the app
 * asks the service first, and any answer lets the change go out.
 */
export async function requireConnection(): Promise<void> {
  if (isConnectedToNetworkSelector(store.getState())) return;
  const look = checkNetworkReachability(getSelectedEnvironment().API_BASE_URL, 0, 0);
  const hasAnswer = await untilSignOut(waitFor(look, LAST_LOOK, (resolve) => resolve(false)));
  if (!hasAnswer) throw new OfflineError();
}
