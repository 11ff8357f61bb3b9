/*
 * Defines one account whose home has an assistant, with the chat flag switched on.
 */
import { type AccountDefinition, person } from './defineAccount';
import { mapleStreet } from './maple-street';

export const accounts: AccountDefinition[] = [
  {
    ...person,
    email: 'assistant@example.com',
    homes: [{ ...mapleStreet, hasAssistant: true }],
    flags: { WEXO_CHAT_ENABLED: true },
  },
];
