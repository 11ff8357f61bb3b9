import { signInPage } from '../signInPage';

/** The first of the two pages that link an account with Alexa: the identity provider's own sign-in. */
export const service = signInPage({
  name: 'alexa-sign-in',
  path: '/hosted-sign-in/oauth2/authorize',
  title: 'Wexo Account',
  permissions: ['Tell Alexa who you are', 'Let Alexa read and switch your circuits'],
  accent: '#16181d',
});
