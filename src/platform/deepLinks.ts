import type { BranchParams } from 'react-native-branch';
import { areDeepLinksEnabled } from './environment';

export type DeepLinkEvent = { error: string | null; params?: BranchParams; uri: string | null };

/** Without the deep-link service, links still arrive, but straight from the system. */
export const hasDeepLinkService: boolean = areDeepLinksEnabled;

const loadBranch = async () => (await import('react-native-branch')).default;

let client: ReturnType<typeof loadBranch> | undefined;

/** Starts the deep-link service's client. Answers with a function that ends the subscription. */
export async function subscribeToDeepLinks(
  listener: (event: DeepLinkEvent) => void,
): Promise<() => void> {
  if (!hasDeepLinkService) return () => {};
  client ??= loadBranch();
  return (await client).subscribe(({ error, params, uri }) =>
    listener({ error: error ?? null, params, uri: uri ?? null }),
  );
}

/** Makes the client forget the parameters of the last link that it delivered. */
export async function clearLastDeepLink(): Promise<void> {
  (await client)?.openURL('');
}
