import NetInfo from '@react-native-community/netinfo';

/** True or false when the platform knows whether the internet is reachable, null when it doesn't. */
export type Reachability = boolean | null;

let last: Reachability | undefined;

/** Tells the platform which address to try. Calls the listener at once and whenever the answer changes. */
export function listenToReachability(
  address: string | undefined,
  listener: (isInternetReachable: Reachability) => void,
): () => void {
  NetInfo.configure({
    ...(address && { reachabilityUrl: address }),
    // Any answer shows that there is a way to the internet.
    reachabilityTest: async () => true,
  });
  return NetInfo.addEventListener(({ isInternetReachable }) => {
    // The platform also reports its own checks and changes in the kind of connection.
    if (isInternetReachable === last) return;
    last = isInternetReachable;
    listener(isInternetReachable);
  });
}

/** Checks again. The listener gets the answer even if nothing has changed. */
export async function refreshReachability(): Promise<void> {
  last = undefined;
  await NetInfo.refresh();
}
