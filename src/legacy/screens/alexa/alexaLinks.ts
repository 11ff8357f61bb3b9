import { currentEnv, hostAddress } from '@/platform/environment';
import { openOutside } from '@/platform/openOutside';
import { NonBranchBaseLinks } from '@/shell/deepLinkFormats';
import { ExternalRoutes } from '@/shell/routes';

export const COGNITO_AUTH_CODE_FORMAT =
  /^[a-z0-9]{8}-[a-z0-9]{4}-[a-z0-9]{4}-[a-z0-9]{4}-[a-z0-9]{12}$/;
export const ALEXA_AUTH_CODE_FORMAT = /^[a-zA-Z]{20}$/;

export const ALEXA_PACKAGE_NAME = 'com.amazon.dee.app';
export const ALEXA_URL_HANDLER = 'alexa://';

/** Where both sign-ins return to. A build without the deep-link service uses the app's own link. */
export const redirectUri = `${currentEnv.DEEPLINK_HANDLE || NonBranchBaseLinks.DEEP_BASE_URL}/${ExternalRoutes.DEEPLINK_ALEXA}`;

const signInPages = hostAddress(
  currentEnv.AWS_COGNITO_AUTH_HOST ||
    `${currentEnv.AWS_COGNITO_AUTH_DOMAIN}.auth.${currentEnv.AWS_REGION}.amazoncognito.com`,
);

/** The identity provider's page on which the user signs in for Alexa. */
export function authorisationAddress(state: string): string {
  const query = [
    `client_id=${currentEnv.ALEXA_AWS_COGNITO_CLIENT_ID}`,
    `redirect_uri=${redirectUri}`,
    'scope=profile+openid+aws.cognito.signin.user.admin',
    'response_type=code',
    `state=${state}`,
  ];
  return `${signInPages}/oauth2/authorize?${query.join('&')}`;
}

/** Fills in one of the API's two links to Amazon. The given `state` replaces one that the link has. */
export function amazonAddress(template: string, state: string): string {
  const link = template.replace('{{redirectUri}}', redirectUri.replace(':', '%3A'));
  const givenState = /([?&]state=)[^&#]*/;
  if (givenState.test(link)) return link.replace(givenState, (_, name) => name + state);
  return `${link}${link.includes('?') ? '&' : '?'}state=${state}`;
}

export const openAlexaLink = (): void => openOutside(ExternalRoutes.ALEXA_FAQ_URL);
