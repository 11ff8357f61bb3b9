import { REQUEST_TIME_LIMIT } from '@/core/constants';
import { sleep, TimeoutError, withTimeLimit } from '@/core/utilities/waiting';
import { currentEnv } from '@/platform/environment';

/** The deep-link service. If it can't be reached, the phone's system gives the link that started the app. */
export const BRANCH_IO_API_URL = 'https://api2.branch.io/v1/url';

/** Whether an address answers, whatever it says. */
export async function checkNetworkReachability(
  address = currentEnv.API_REACHABILITY_URL ?? '',
  retries = 3,
  pause = 1000,
): Promise<boolean> {
  for (let attempt = 0; attempt <= retries; attempt++) {
    try {
      // Without `no-cors`, a browser rejects an answer that doesn't allow this page to read it.
      await withTimeLimit(REQUEST_TIME_LIMIT, (signal) =>
        fetch(address, { mode: 'no-cors', signal }),
      );
      return true;
    } catch (error) {
      // Further attempts would take too long: the app's start may be waiting for the result.
      if (error instanceof TimeoutError) return false;
      await sleep(pause);
    }
  }
  return false;
}
