import { signInPage } from '../signInPage';

/** The sign-in page of the service that provides vehicles' charge and range. */
export const service = signInPage({
  name: 'vehicle-cloud',
  path: '/vehicle-cloud/oauth/authorize',
  title: 'Vehicle Cloud',
  permissions: [
    "Read your vehicle's make, model and year",
    'Read its battery charge and range',
    'See whether it is charging',
  ],
  link: 'sc://exchange',
});
