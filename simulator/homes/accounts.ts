/*
 * Lists sample accounts as plain data, each made by spreading the shared person first and then
 * setting what sets it apart. Variants of a home are spread into new objects, so mapleStreet
 * itself stays unchanged for the others that use it.
 */
import { cedarLane } from './cedar-lane';
import { type AccountDefinition, person } from './defineAccount';
import { harborView } from './harbor-view';
import { mapleStreet } from './maple-street';

/**
 * Several accounts may name the same home definition: buildHome hashes the owner together with the
 * street, so cedarLane gets a different id under each e-mail address.
 */
export const accounts: AccountDefinition[] = [
  { ...person, email: 'sunny@example.com', homes: [mapleStreet] },
  { ...person, email: 'two-panels@example.com', homes: [harborView, cedarLane] },
  { ...person, email: 'plain@example.com', homes: [cedarLane] },
  { ...person, email: 'outage@example.com', homes: [{ ...mapleStreet, islanded: true }] },
  { ...person, email: 'offline@example.com', homes: [{ ...mapleStreet, offline: true }] },
  {
    ...person,
    email: 'code@example.com',
    homes: [mapleStreet],
    authenticatorKey: 'JBSWY3DPEHPK3PXPJBSWY3DPEHPK3PXP',
  },
  { ...person, email: 'text@example.com', homes: [mapleStreet], textMessageCodes: true },
  {
    ...person,
    email: 'new@example.com',
    temporaryPassword: 'Welcome-Home-1',
    homes: [
      {
        ...mapleStreet,
        name: null,
        accepted: false,
        outstandingOnboarding: [
          'SETUP_NAME_YOUR_HOME',
          'SETUP_INTERNET_CONNECTION',
          'SETUP_INTERNET_LOCATIONS',
        ],
      },
    ],
  },
  {
    ...person,
    email: 'terms@example.com',
    homes: [mapleStreet],
    hasNewTerms: true,
    flags: { TERMS_OF_SERVICE_PROMPT_ENABLED: true },
  },
];
