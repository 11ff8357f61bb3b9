import type { Service } from '../service';

/** The oldest version of the app that the API still serves. */
export const service: Service = {
  name: 'required-version',
  routes: {
    'GET /version/required': () => ({ body: { homeowner: '2.4.0' } }),
  },
};
