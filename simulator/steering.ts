import { recordsOf } from './folders';
import type { Circuit, Home, Panel } from './homes/build';
import { BadRequest, type Handler } from './service';
import type { Account, World } from './world';

/** Which account, home and panel a steering request is about. */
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
  /** Simulated up to this instant, so that a change doesn't affect its past. */
  home: Home;
  panel: Panel;
}

/**
 * Ways to change the simulated world, by name. Every file in steering/ exports some as `steering`. Each is
 * called by `POST /simulator/<name>`, and its result is the answer.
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

/** Home and panel are getters, since building a home takes a while and fixes the dates of its history. */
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
