/** A change that a service has carried out. */
export interface Change {
  /** E-mail address of the account that asked. */
  by: string;
  /** The name of the mutation, trait, call or identity operation. */
  name: string;
  /** The request's arguments. */
  details: object;
  at: number;
}

/** The changes that signed-in users have made since the world began, the oldest first. */
export class Journal {
  readonly changes: Change[] = [];

  constructor(private readonly now: () => number) {}

  note(by: string, name: string, details: object): void {
    this.changes.push({ by, name, details, at: this.now() });
  }
}
