import { type ChildProcess, spawn } from 'node:child_process';
import { runInThisContext } from 'node:vm';
import { configureIdentity, identity } from '@/platform/identity';

/** A simulator of the test's own, with an account signed in. */
export class Simulator {
  private constructor(
    readonly address: string,
    private readonly process: ChildProcess,
  ) {}

  static async start(email: string): Promise<Simulator> {
    // React Native's `fetch` works on a phone only, so the test takes Node's own.
    globalThis.fetch = runInThisContext('fetch');
    const env = { ...process.env, PORT: '0' };
    const child = spawn('node', ['--import', 'tsx', 'simulator/main.ts'], { env });
    const address = await new Promise<string>((resolve, reject) => {
      child.stdout.once('data', (text) => resolve(String(text).trim()));
      child.once('exit', () => reject(new Error('The simulator has ended')));
    });
    configureIdentity({
      userPoolId: 'us-west-2_simulated',
      clientId: 'simulated-app',
      endpoint: `${address}/cognito`,
    });
    await identity.signIn(email, 'Simulated-Home-1');
    return new Simulator(address, child);
  }

  /** What is true of the account's homes, to compare with what the app makes of it. */
  state = async (account: string): Promise<{ name: string; circuits: { spaceId: string }[] }[]> =>
    (await fetch(`${this.address}/simulator/state?account=${account}`)).json();

  steer = (path: string, body: object) =>
    fetch(`${this.address}/simulator/${path}`, { method: 'POST', body: JSON.stringify(body) });

  stop = () => this.process.kill();
}
