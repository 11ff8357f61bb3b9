import { randomUUID } from 'node:crypto';
import { demoHome } from '../homes/demo';
import type { Call, Reply, Service } from '../service';
import { accountOfToken, issueToken, revokeToken } from '../tokens';

const DAY = 24 * 3600;

const FORBIDDEN: Reply = { status: 403, body: { message: 'Forbidden' } };

const isAllowed = ({ headers }: Call) => headers['x-api-key'] === 'simulated';

/** Gives every visitor an account of their own with one simulated home, until the visit ends. */
export const service: Service = {
  name: 'demo-mode',
  delay: 120,
  routes: {
    'POST /demo/demo-mode-start': (call, world) => {
      if (!isAllowed(call)) return FORBIDDEN;
      const { buildingName, virtualDataType } = call.json() as Record<string, string>;
      const account = world.add({
        email: `visitor-${randomUUID()}@example.com`,
        fullName: 'Visitor',
        phoneNumber: '+14155550100',
        homes: [demoHome(buildingName ?? 'Simulated home', virtualDataType)],
      });
      // The app compares this with its own clock, which a test doesn't move.
      const iat = Math.floor(Date.now() / 1000);
      return { body: { createDemoMode: { token: issueToken(world, account, DAY, { iat }) } } };
    },
    'POST /demo/demo-mode-end': (call, world) => {
      if (!isAllowed(call)) return FORBIDDEN;
      const token = String(call.json().token);
      const account = accountOfToken(world, token);
      if (account) world.remove(account);
      revokeToken(token);
      return { body: { endDemoMode: true } };
    },
  },
};
