import { currentEnv, hostAddress } from '@/platform/environment';
import { AuthService } from '@/shell/services/auth';
import { i18n } from '@/texts/legacy';
import { appendParamsToUrl, deleteParamsFromUrl, getUrlHost } from './urls';

const TOKENS = ['id_token', 'access_token', 'code'];

/** The server that gets the user's tokens; undefined if the link's host isn't allowed to have them. */
function findServer(assistantLink: string): string | undefined {
  const host = getUrlHost(assistantLink);
  if (!host) return undefined;
  const server = hostAddress(currentEnv.ASSISTANT_HOST || host);
  return getUrlHost(server) === host ? server : undefined;
}

/** The address that signs the user in to the chat. It holds secrets: never keep or report it. */
export async function getSignedWexoChatUrl(assistantLink: string): Promise<string> {
  const session = (await AuthService.getCurrentUser()).getSignInUserSession();
  const tokens = [
    session?.getIdToken().getJwtToken(),
    session?.getAccessToken().getJwtToken(),
    session?.getRefreshToken().getToken(),
  ];
  const server = findServer(assistantLink);
  if (!tokens.every(Boolean) || !server) {
    throw new Error(i18n.t('errors.couldNotObtainAssistantUrl'));
  }
  const query = TOKENS.map((name, index) => `${name}=${tokens[index]}`).join('&');
  return `${server}/api/auth/callback/cognito?${query}`;
}

type Params = Readonly<Record<string, string>>;

export const extendWexoChatUrlParamsIfAvailable = (assistantLink: string, params?: Params) =>
  params ? appendParamsToUrl(assistantLink, params).replaceAll('&', '%26') : assistantLink;

export const getWexoChatUrl = async (assistantLink: string, params?: Params): Promise<string> =>
  `${await getSignedWexoChatUrl(assistantLink)}&callbackUrl=${extendWexoChatUrlParamsIfAvailable(assistantLink, params)}`;

/** The chat's address as analytics may have it. */
export function withoutTokens(chatAddress: string): string {
  const address = deleteParamsFromUrl(chatAddress, TOKENS);
  try {
    return decodeURIComponent(address);
  } catch {
    return address;
  }
}
