/** What an outside service's pages bring back when they lead into the app again. */
export interface LinkingAnswer {
  code?: string;
  error?: string;
  errorDescription?: string;
}

interface Linking {
  /** A random text that the request carried; the answer must bring it back. */
  state?: string;
  onAnswer: (answer: LinkingAnswer) => void;
}

const running = new Map<string, Linking>();

/**
 * Waits for the answer of an outside service whose pages end at the app link with this path. Anybody
 * can make such a link, so an answer counts only while somebody waits for it. Returns what ends the
 * waiting.
 */
export function awaitLinkingAnswer(path: string, linking: Linking): () => void {
  running.set(path, linking);
  return () => {
    if (running.get(path) === linking) running.delete(path);
  };
}

/** Whether somebody waited for this answer. */
export function deliverLinkingAnswer(
  path: string,
  { state, ...answer }: LinkingAnswer & { state?: string },
): boolean {
  const linking = running.get(path);
  if (!linking || (linking.state && linking.state !== state)) return false;
  linking.onAnswer(answer);
  return true;
}
