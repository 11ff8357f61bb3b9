/*
 * Checks the two addresses that linking opens, including how the return address and the `state`
 * are put into them.
 */
import { amazonAddress, authorisationAddress } from './alexaLinks';

jest.mock('@/core/crashReports');
// The return address and the host are computed when the module loads, so these values must be in
// place before the import.
jest.mock('@/platform/environment', () => ({
  ...jest.requireActual('@/platform/environment'),
  currentEnv: {
    DEEPLINK_HANDLE: 'https://wexo.app.link',
    AWS_COGNITO_AUTH_DOMAIN: 'wexo',
    AWS_REGION: 'us-west-2',
    ALEXA_AWS_COGNITO_CLIENT_ID: 'client',
  },
}));

test("the linking begins on the identity provider's pages", () => {
  expect(authorisationAddress('s')).toBe(
    'https://wexo.auth.us-west-2.amazoncognito.com/oauth2/authorize?client_id=client' +
      '&redirect_uri=https://wexo.app.link/alexa' +
      '&scope=profile+openid+aws.cognito.signin.user.admin&response_type=code&state=s',
  );
});

// The first template has no `state` and gets one appended; in the second, `fixed` is replaced
// where it stands. Only the colon of the return address is encoded, its slashes are not.
test.each([
  ['https://a/b?to={{redirectUri}}', 'https://a/b?to=https%3A//wexo.app.link/alexa&state=s'],
  [
    'https://a/b?state=fixed&to={{redirectUri}}',
    'https://a/b?state=s&to=https%3A//wexo.app.link/alexa',
  ],
])('%s gets the way back and one state', (template, address) => {
  expect(amazonAddress(template, 's')).toBe(address);
});
