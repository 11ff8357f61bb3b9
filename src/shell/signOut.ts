import { waitFor } from '@/core/utilities/waiting';

/** In milliseconds. Whoever signs in next leaves the last user's goodbyes without an answer. */
const LONGEST_GOODBYE = 30_000;

/** Without a token the service can't be told, and the client only closes. */
type Ending = (hasToken: boolean) => Promise<void>;

const endings = new Set<Ending>();
let userNumber = 0;

/** Registered by each realtime client that is loaded. */
export const onSignOut = (end: Ending): void => void endings.add(end);

/** Another number means another user: what was begun for the last one must not go on for the next. */
export const getUserNumber = (): number => userNumber;

/** What is done for a user concerns nobody else: once they have left, the promise stays open. */
export async function untilSignOut<Result>(work: Promise<Result>): Promise<Result> {
  const user = userNumber;
  await Promise.allSettled([work]);
  return user === userNumber ? work : new Promise(() => {});
}

/** Called when somebody signs in or out. */
export function changeUser(): void {
  userNumber += 1;
}

interface Goodbye {
  hasToken?: boolean;
  /** What else the services are told in the user's name. */
  tellOthers?: () => Promise<unknown>;
}

/** Ends what the signed-in user's phone receives from home. Never rejects. */
export async function closeRealtimeClients({
  hasToken = true,
  tellOthers,
}: Goodbye = {}): Promise<void> {
  changeUser();
  const goodbyes = [...[...endings].map((end) => end(hasToken)), tellOthers?.()];
  await waitFor(Promise.allSettled(goodbyes), LONGEST_GOODBYE, (resolve) => resolve([]));
}
