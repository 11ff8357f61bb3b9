import { recordsOf } from './folders';
import type { Circuit, Home, Panel } from './homes/build';
import { BadRequest, type Handler } from './service';
import type { Account, World } from './world';

/** Whom a steering request means. */
export interface Whose {
  /** E-mail address; sunny@example.com without it. */
  account?: string;
  /** Which of the account's homes, and which of that home's panels, counted from 0. */
  home?: number;
  panel?: number;
}

export interface Target {
  world: World;
  account: Account;
  /** Lived on to this instant, so that a change leaves its past alone. */
  home: Home;
  panel: Panel;
}

/**
 * Ways to change the world by name. Every file in steering/ exports some as `steering`; each is
 * served at `POST /simulator/<name>`, and what it returns is the answer.
 */
export type Steering = Record<string, (body: never, target: Target) => unknown>;

export function steeringRoutes(): Record<string, Handler> {
  const routes = [...recordsOf<Steering[string]>('steering', 'steering')].map(
    ([name, steer]): [string, Handler] => [
      `POST /simulator/${name}`,
      async ({ json }, world) => {
        const { account, home, panel, ...rest } = json();
        const body = await steer(rest as never, targetOf(world, { account, home, panel } as Whose));
        return body === undefined ? { status: 204 } : { body };
      },
    ],
  );
  return Object.fromEntries(routes);
}

/** A home is built only when it is asked for: that takes a while, and fixes when its history ends. */
function targetOf(world: World, whose: Whose): Target {
  const { account = 'sunny@example.com', home = 0, panel = 0 } = whose;
  return {
    world,
    account: found(world.find(account), `account ${account}`),
    get home() {
      return found(world.live(this.account)[home], `home ${home}`);
    },
    get panel() {
      return found(this.home.panels[panel], `panel ${panel}`);
    },
  };
}

export const circuitNamed = ({ circuits }: Panel, name: string): Circuit =>
  found(
    circuits.find((circuit) => circuit.name === name),
    `circuit ${name}`,
  );

function found<Value>(value: Value | undefined, what: string): Value {
  if (value === undefined) throw new BadRequest(`There is no ${what}`);
  return value;
}
