import { REQUEST_TIME_LIMIT } from '@/core/constants';
import { sleep, TimeoutError, withTimeLimit } from '@/core/utilities/waiting';
import { currentEnv } from '@/platform/environment';

/** The deep-link service. Links wait for it only where it can be reached. */
export const BRANCH_IO_API_URL = 'https://api2.branch.io/v1/url';

/** Whether an address answers, whatever it says. */
export async function checkNetworkReachability(
  address = currentEnv.API_REACHABILITY_URL ?? '',
  retries = 3,
  pause = 1000,
): Promise<boolean> {
  for (let attempt = 0; attempt <= retries; attempt++) {
    try {
      // A browser would count an answer that isn't meant for this page as a failure.
      await withTimeLimit(REQUEST_TIME_LIMIT, (signal) =>
        fetch(address, { mode: 'no-cors', signal }),
      );
      return true;
    } catch (error) {
      // The start may be waiting for this.
      if (error instanceof TimeoutError) return false;
      await sleep(pause);
    }
  }
  return false;
}
