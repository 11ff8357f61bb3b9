import { REQUEST_TIME_LIMIT } from '@/core/constants';
import { withTimeLimit } from '@/core/utilities/waiting';

/** Sends a request to a service that checks the app's key instead of a signed-in user. */
export const postWithKey = (url: string, key: string, body: object) =>
  withTimeLimit(REQUEST_TIME_LIMIT, async (signal) => {
    const response = await fetch(url, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', 'x-api-key': key },
      body: JSON.stringify(body),
      signal,
    });
    return { ok: response.ok, status: response.status, answer: await response.json() };
  });
