import type { Service } from '../service';

/** Answers the app's question whether the internet can be reached. */
export const service: Service = {
  name: 'reachability',
  routes: {
    'GET /reachability': () => ({ body: 'ok' }),
    'HEAD /reachability': () => ({}),
  },
};
