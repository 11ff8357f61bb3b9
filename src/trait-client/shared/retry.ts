import { sleep } from '@/core/utilities';

const FIRST_BACKOFF = 200;

/** Tries again after growing waits, `retriesMax` times at most, if a failure may pass by itself. */
export async function retry<Result>(
  attempt: () => Promise<Result>,
  { retriesMax, maxBackoff }: { retriesMax: number; maxBackoff: number },
  mayPass: (error: unknown) => boolean = () => true,
): Promise<Result> {
  for (let retries = 0; ; retries++) {
    try {
      return await attempt();
    } catch (error) {
      if (retries === retriesMax || !mayPass(error)) throw error;
      // Spread out, so that a service that is back isn't asked by every phone at once.
      const spread = 0.5 + Math.random() / 2;
      await sleep(Math.min(FIRST_BACKOFF * 2 ** retries, maxBackoff) * spread);
      // The user may have signed out during the wait.
      if (!mayPass(error)) throw error;
    }
  }
}
