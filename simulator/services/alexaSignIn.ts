import { signInPage } from '../signInPage';

/** The identity provider's own page: the first of the two that link an account with Alexa. */
export const service = signInPage({
  name: 'alexa-sign-in',
  path: '/hosted-sign-in/oauth2/authorize',
  title: 'Wexo Account',
  permissions: ['Tell Alexa who you are', 'Let Alexa read and switch your circuits'],
  accent: '#16181d',
});
