import { exportsOf, tableOf } from './folders';
import { Clock } from './home/clock';
import { buildHome, type Home, idOf } from './homes/build';
import { type AccountDefinition, type Flags, PASSWORD } from './homes/defineAccount';
import { Journal } from './journal';
import { Mishaps } from './mishaps';

const accounts = exportsOf<AccountDefinition>('homes', 'accounts');

export interface Account {
  id: string;
  definition: AccountDefinition;
  email: string;
  password: string;
  fullName: string;
  phoneNumber: string;
  alexaEnabled: boolean;
  /** The account's own flags, added to those of every account. */
  flags: Flags;
  acceptedTermsAt: number | null;
  /** When the temporary password was sent. */
  invitedAt: number;
  /** Chosen preference by notification category. */
  preferences: Map<string, 'OPT_IN' | 'OPT_OUT'>;
  /** The homes are built at the first call, because computing two years of history takes a while. */
  homes: () => Home[];
  /** Whether the account's homes have been built. */
  isInUse: () => boolean;
}

/** The simulated world: the time, and the accounts with their homes. */
export class World {
  readonly clock = new Clock();
  readonly mishaps = new Mishaps();
  journal = new Journal(() => this.clock.now());
  /** Flags for an app in which nobody has signed in, added to those of every account. */
  visitorFlags: Flags = {};
  private accountsByEmail = new Map<string, Account>();

  constructor() {
    this.reset();
  }

  reset(): void {
    this.clock.reset();
    this.mishaps.clear();
    this.journal = new Journal(() => this.clock.now());
    this.visitorFlags = {};
    this.accountsByEmail = tableOf(
      accounts.map((definition) => [definition.email, this.openAccount(definition)]),
    );
  }

  get accounts(): Account[] {
    return [...this.accountsByEmail.values()];
  }

  /** Adds an account, for example the one that the visitors of a simulated home share. */
  add(definition: AccountDefinition): Account {
    const account = this.openAccount(definition);
    this.accountsByEmail.set(definition.email, account);
    return account;
  }

  remove(account: Account): void {
    this.accountsByEmail.delete(account.definition.email);
  }

  find(emailOrId: string): Account | undefined {
    const wanted = emailOrId.toLowerCase();
    return this.accounts.find((account) => account.email === wanted || account.id === wanted);
  }

  /** The homes of an account, simulated up to this instant. They don't change until the next call. */
  live(account: Account): Home[] {
    const homes = account.homes();
    for (const { model } of homes) model.advance(this.clock.now());
    return homes;
  }

  private openAccount(definition: AccountDefinition): Account {
    let homes: Home[] | undefined;
    return {
      id: idOf(definition.email),
      definition,
      email: definition.email,
      password: definition.temporaryPassword ?? PASSWORD,
      fullName: definition.fullName,
      phoneNumber: definition.phoneNumber,
      alexaEnabled: false,
      flags: { ...definition.flags },
      acceptedTermsAt:
        definition.temporaryPassword || definition.hasNewTerms
          ? null
          : Date.parse('2025-01-15T10:00:00Z'),
      invitedAt: this.clock.now(),
      preferences: new Map(),
      isInUse: () => homes !== undefined,
      homes: () => {
        homes ??= definition.homes.map((sample) => {
          const home = buildHome(definition.email, sample, this.clock.now());
          definition.prepare?.(home);
          return home;
        });
        return homes;
      },
    };
  }
}
