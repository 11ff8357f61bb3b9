type Ending = () => Promise<void>;

const endings = new Set<Ending>();
let userNumber = 0;

/** Registered by each realtime client that is loaded. */
export const onSignOut = (end: Ending): void => void endings.add(end);

/** Another number means another user: what was begun for the last one must not go on for the next. */
export const getUserNumber = (): number => userNumber;

/**
 * Ends what the signed-in user's phone receives from home. Called while the user's token still works;
 * never rejects and takes a few seconds at most.
 */
export async function closeRealtimeClients(): Promise<void> {
  userNumber += 1;
  await Promise.allSettled([...endings].map((end) => end()));
  // Nor are the goodbyes themselves tried again with the next user's token.
  userNumber += 1;
}
