/** Without a token the service can't be told, and the client only closes. */
type Ending = (hasToken: boolean) => Promise<void>;

const endings = new Set<Ending>();
let userNumber = 0;

/** Registered by each realtime client that is loaded. */
export const onSignOut = (end: Ending): void => void endings.add(end);

/** Another number means another user: what was begun for the last one must not go on for the next. */
export const getUserNumber = (): number => userNumber;

/**
 * Ends what the signed-in user's phone receives from home. Called before the user's token is given
 * up; never rejects and takes a few seconds at most.
 */
export async function closeRealtimeClients({ hasToken = true } = {}): Promise<void> {
  userNumber += 1;
  await Promise.allSettled([...endings].map((end) => end(hasToken)));
  // Nor are the goodbyes themselves tried again with the next user's token.
  userNumber += 1;
}
