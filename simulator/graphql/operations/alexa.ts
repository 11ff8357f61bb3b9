import type { Context } from '../context';

export const operations = {
  getAlexaUrl: () => ({
    alexaApp: 'https://alexa.example.com/link?redirect_uri={{redirectUri}}',
    lwaFallback: 'https://alexa.example.com/login?redirect_uri={{redirectUri}}',
  }),

  alexaEnable(_: unknown, { account }: Context) {
    account.alexaEnabled = true;
    return true;
  },

  alexaDisable(_: unknown, { account }: Context) {
    account.alexaEnabled = false;
    return true;
  },
};
