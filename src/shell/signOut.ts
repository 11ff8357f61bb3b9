import { waitFor } from '@/core/utilities/waiting';

/** In milliseconds. If the next user signs in meanwhile, the last user's requests never settle. */
const LONGEST_GOODBYE = 30_000;

/** What a client does at a sign-out. Without a token it can't inform its service, and only closes. */
type Ending = (hasToken: boolean) => Promise<void>;

const endings = new Set<Ending>();
let userNumber = 0;

/** Registers what has to be closed or emptied at a sign-out, such as a realtime client or a cache. */
export const onSignOut = (end: Ending): void => void endings.add(end);

/** Changes when a user signs in or out, so that work for the last user can notice this and stop. */
export const getUserNumber = (): number => userNumber;

/** Keeps work for one user from going on for the next: once the user has changed, the promise stays open. */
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
  /** Sends the user's other sign-out requests, such as the one that ends push messages. */
  tellOthers?: () => Promise<unknown>;
}

/** Closes the user's realtime clients, and waits for the services to answer. Never rejects. */
export async function closeRealtimeClients({
  hasToken = true,
  tellOthers,
}: Goodbye = {}): Promise<void> {
  changeUser();
  const goodbyes = [...[...endings].map((end) => end(hasToken)), tellOthers?.()];
  await waitFor(Promise.allSettled(goodbyes), LONGEST_GOODBYE, (resolve) => resolve([]));
}
