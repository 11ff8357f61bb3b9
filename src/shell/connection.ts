import { waitFor } from '@/core/utilities/waiting';
import { getSelectedEnvironment } from '@/platform/environment';
import { store } from '@/store';
import { isConnectedToNetworkSelector } from '@/store/selectors';
import { OfflineError } from './graphql/requestErrors';
import { checkNetworkReachability } from './reachability';
import { untilSignOut } from './signOut';

/** In milliseconds. Somebody has pressed, and waits for it. */
const LAST_LOOK = 5000;

/**
 * Refuses a change on a phone that is known to have no internet: sent in vain, nobody could say whether it was
 * made. What is known may be old, or wrong, so any answer of the service lets the change go out.
 */
export async function requireConnection(): Promise<void> {
  if (isConnectedToNetworkSelector(store.getState())) return;
  const look = checkNetworkReachability(getSelectedEnvironment().API_BASE_URL, 0, 0);
  const hasAnswer = await untilSignOut(waitFor(look, LAST_LOOK, (resolve) => resolve(false)));
  if (!hasAnswer) throw new OfflineError();
}
