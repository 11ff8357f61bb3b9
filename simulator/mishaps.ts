/** A command that isn't carried out: a trait's command or set request, or a GraphQL mutation. */
export interface Mishap {
  /**
   * Refused: the answer is an error. Ignored: a device never answers, and the GraphQL API accepts
   * the mutation without anything following from it.
   */
  outcome: 'refused' | 'ignored';
  /** A mutation ("setSpaceState") or a trait ("PanelTrait"); without it whichever comes next. */
  name?: string;
  /** For how many commands; one without it. */
  times?: number;
  /** A refusal's error code, or for a trait its standard response ("responseBadRequest"). */
  reason?: string;
  /** What the GraphQL API gives the app to show for a refusal. */
  message?: string;
}

/** The mishaps that wait for their commands. */
export class Mishaps {
  private waiting: { mishap: Mishap; left: number }[] = [];

  add(mishap: Mishap): void {
    this.waiting.push({ mishap, left: mishap.times ?? 1 });
  }

  clear(): void {
    this.waiting = [];
  }

  /** What befalls a command of this name, if anything. */
  take(name: string, { onlyByName = false } = {}): Mishap | undefined {
    const next = this.waiting.find(
      ({ mishap, left }) => left > 0 && (mishap.name ? mishap.name === name : !onlyByName),
    );
    if (next) next.left -= 1;
    return next?.mishap;
  }
}
