/*
 * Links the account with Alexa through two services, consent and sign-in. The client opens an
 * address from getAlexaUrl, then hands the resulting codes to alexaEnable, which sets the
 * account's flag.
 */
import { service as consent } from '../../services/alexaConsent';
import { service as signIn } from '../../services/alexaSignIn';
import { ApiError, type Context } from '../context';

interface Codes {
  amazonAuthCode: string;
  wexoAuthCode?: string | null;
  redirectUri: string;
}

export const operations = {
  getAlexaUrl(_: unknown, { origin }: Context) {
    // The double braces stay in the address as literal text.
    const link = (via: string) =>
      `${consent.address(origin, { via })}&redirect_uri={{redirectUri}}`;
    return { alexaApp: link('app'), lwaFallback: link('web') };
  },

  /** Each code works once, and only with the redirect address that it was issued for. */
  alexaEnable({ amazonAuthCode, wexoAuthCode, redirectUri }: Codes, { account }: Context) {
    // Both codes are redeemed before either is checked. A failed redemption gives undefined, which
    // cannot equal the redirect address.
    const grants = [signIn.redeem(wexoAuthCode ?? ''), consent.redeem(amazonAuthCode)];
    if (grants.some((grant) => grant?.get('redirect_uri') !== redirectUri)) {
      throw new ApiError('The link has expired. Please connect again.', 'FORBIDDEN', true);
    }
    account.alexaEnabled = true;
    return true;
  },

  alexaDisable(_: unknown, { account }: Context) {
    account.alexaEnabled = false;
    return true;
  },
};
