/*
 * Accounts for the settings: panels connected by cable alone, and a user without a phone number.
 */
import { cedarLane } from './cedar-lane';
import { type AccountDefinition, person } from './defineAccount';

export const accounts: AccountDefinition[] = [
  {
    ...person,
    email: 'ethernet@example.com',
    homes: [cedarLane],
    prepare: ({ panels }) => {
      for (const panel of panels) {
        panel.network = null;
        // Keeps `isConnected` true, so no lost-network fault is reported.
        panel.hasEthernet = true;
      }
    },
  },
  { ...person, email: 'no-phone@example.com', phoneNumber: '', homes: [cedarLane] },
];
