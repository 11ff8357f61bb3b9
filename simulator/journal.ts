/** A change that a service was asked for and that was carried out. */
export interface Change {
  /** E-mail address of the account that asked. */
  by: string;
  /** A mutation, a trait, a call or an identity operation. */
  name: string;
  /** What it was asked with. */
  details: object;
  at: number;
}

/** Every change that anybody has made since the world began, the oldest first. */
export class Journal {
  readonly changes: Change[] = [];

  constructor(private readonly now: () => number) {}

  note(by: string, name: string, details: object): void {
    this.changes.push({ by, name, details, at: this.now() });
  }
}
