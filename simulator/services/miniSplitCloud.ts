import { signInPage } from '../signInPage';

/** The sign-in page of the mini-splits' maker. */
export const service = signInPage({
  name: 'mini-split-cloud',
  path: '/mini-split-sign-in',
  title: 'Kumo Cloud',
  permissions: [
    'Find the mini-splits in your home',
    'See how much power they use',
    'Limit their power for a short time',
  ],
  accent: '#0b7285',
  link: 'vazadu-test://deep/velmar',
});
