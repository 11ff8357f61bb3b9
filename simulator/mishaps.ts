/** What is to go wrong with a command: a trait's command or set request, or a GraphQL mutation. */
export interface Mishap {
  /**
   * Refused: the answer is an error. Ignored: a device never answers, and the GraphQL API reports
   * success but changes nothing.
   */
  outcome: 'refused' | 'ignored';
  /** A mutation ("setSpaceState") or trait ("PanelTrait"). If absent, any command will do. */
  name?: string;
  /** How many commands it befalls; one if absent. */
  times?: number;
  /** A refusal's error code, or for a trait its standard response ("responseBadRequest"). */
  reason?: string;
  /** A message that the app may show for the refusal. Only the GraphQL API sends one. */
  message?: string;
}

/** The mishaps that are still to befall a command. */
export class Mishaps {
  private waiting: { mishap: Mishap; left: number }[] = [];

  add(mishap: Mishap): void {
    this.waiting.push({ mishap, left: mishap.times ?? 1 });
  }

  clear(): void {
    this.waiting = [];
  }

  /** Returns the mishap for a command of this name, if there is one, and counts it as used once. */
  take(name: string, { onlyByName = false } = {}): Mishap | undefined {
    const next = this.waiting.find(
      ({ mishap, left }) => left > 0 && (mishap.name ? mishap.name === name : !onlyByName),
    );
    if (next) next.left -= 1;
    return next?.mishap;
  }
}
