import { demoHome } from '../homes/demo';
import type { Call, Reply, Service } from '../service';
import { issueToken, revokeToken } from '../tokens';

const DAY = 24 * 3600;

const FORBIDDEN: Reply = { status: 403, body: { message: 'Forbidden' } };

const isAllowed = ({ headers }: Call) => headers['x-api-key'] === 'simulated';

/** Starts and ends demo sessions. All visitors share one home of each kind, which keeps their changes. */
export const service: Service = {
  name: 'demo-mode',
  delay: 120,
  routes: {
    'POST /demo/demo-mode-start': (call, world) => {
      if (!isAllowed(call)) return FORBIDDEN;
      const { buildingName = 'Simulated home', virtualDataType = 'standard' } =
        call.json() as Record<string, string>;
      const email = `${virtualDataType.toLowerCase()}@visitors.example.com`;
      const account =
        world.find(email) ??
        world.add({
          email,
          fullName: 'Visitor',
          phoneNumber: '+14155550100',
          homes: [demoHome(buildingName, virtualDataType)],
        });
      // The real time: the app compares it with its own clock, and not with the simulator's.
      const iat = Math.floor(Date.now() / 1000);
      return { body: { createDemoMode: { token: issueToken(account, DAY, { iat }) } } };
    },
    'POST /demo/demo-mode-end': (call) => {
      if (!isAllowed(call)) return FORBIDDEN;
      revokeToken(String(call.json().token));
      return { body: { endDemoMode: true } };
    },
  },
};
