import { i18n } from '@/texts/legacy';

/** A link names the user who is signed in already. */
export class AlreadyLogged extends Error {
  readonly title = i18n.t('errors.alreadyLoggedIn');

  constructor() {
    super(i18n.t('errors.alreadyLoggedIn'));
  }
}
