/*
 * An account with one home in use and one still to accept, which has no name and two onboarding
 * steps left.
 */
import { cedarLane } from './cedar-lane';
import { type AccountDefinition, person } from './defineAccount';
import { harborView } from './harbor-view';

export const accounts: AccountDefinition[] = [
  {
    ...person,
    email: 'invited@example.com',
    homes: [
      cedarLane,
      {
        ...harborView,
        name: null,
        accepted: false,
        outstandingOnboarding: ['SETUP_NAME_YOUR_HOME', 'SETUP_INTERNET_LOCATIONS'],
      },
    ],
  },
];
