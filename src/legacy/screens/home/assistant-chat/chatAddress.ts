import { currentEnv } from '@/platform/environment';
import { AuthService } from '@/shell/services/auth';
import { i18n } from '@/texts/legacy';
import { appendParamsToUrl, deleteParamsFromUrl, getUrlHost } from './urls';

const TOKENS = ['id_token', 'access_token', 'code'];

/** The user's tokens go to the one host that is allowed to have them. */
const isTrusted = (host: string | null): host is string =>
  Boolean(host) && (!currentEnv.ASSISTANT_HOST || host === currentEnv.ASSISTANT_HOST);

/** The address that signs the user in to the chat. It holds secrets: never keep or report it. */
export async function getSignedWexoChatUrl(assistantLink: string): Promise<string> {
  const session = (await AuthService.getCurrentUser()).getSignInUserSession();
  const tokens = [
    session?.getIdToken().getJwtToken(),
    session?.getAccessToken().getJwtToken(),
    session?.getRefreshToken().getToken(),
  ];
  const host = getUrlHost(assistantLink);
  if (!tokens.every(Boolean) || !isTrusted(host)) {
    throw new Error(i18n.t('errors.couldNotObtainAssistantUrl'));
  }
  const query = TOKENS.map((name, index) => `${name}=${tokens[index]}`).join('&');
  return `https://${host}/api/auth/callback/cognito?${query}`;
}

type Params = Readonly<Record<string, string>>;

export const extendWexoChatUrlParamsIfAvailable = (assistantLink: string, params?: Params) =>
  params ? appendParamsToUrl(assistantLink, params).replaceAll('&', '%26') : assistantLink;

export const getWexoChatUrl = async (assistantLink: string, params?: Params): Promise<string> =>
  `${await getSignedWexoChatUrl(assistantLink)}&callbackUrl=${extendWexoChatUrlParamsIfAvailable(assistantLink, params)}`;

/** What may be told of the chat's address. */
export function withoutTokens(chatAddress: string): string {
  const address = deleteParamsFromUrl(chatAddress, TOKENS);
  try {
    return decodeURIComponent(address);
  } catch {
    return address;
  }
}
