/** An outside service's answer, taken from the link that leads from its pages back into the app. */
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
 * Waits for the answer of an outside service whose pages end at the app link with this path.
 * Anybody can make such a link, so the app accepts an answer only during a linking. Returns a
 * function that stops the waiting.
 */
export function awaitLinkingAnswer(path: string, linking: Linking): () => void {
  running.set(path, linking);
  return () => {
    if (running.get(path) === linking) running.delete(path);
  };
}

/** Passes an answer on to the linking that waits for it. Returns false if none does. */
export function deliverLinkingAnswer(
  path: string,
  { state, ...answer }: LinkingAnswer & { state?: string },
): boolean {
  const linking = running.get(path);
  if (!linking || (linking.state && linking.state !== state)) return false;
  linking.onAnswer(answer);
  return true;
}
