import { randomInt } from 'node:crypto';
import { signInPage } from '../signInPage';

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz';

/** The second of the two pages that link an account with Alexa: the Alexa account's owner agrees. */
export const service = signInPage({
  name: 'alexa-consent',
  path: '/alexa-consent',
  title: 'Alexa',
  permissions: ['Turn on the Wexo skill', 'Link it with your Wexo account'],
  accent: '#0b76a8',
  newCode: () => Array.from({ length: 20 }, () => LETTERS[randomInt(LETTERS.length)]).join(''),
});
