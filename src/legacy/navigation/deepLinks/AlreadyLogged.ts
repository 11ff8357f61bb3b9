import { i18n } from '@/texts/legacy';

/** Thrown when a link is for the user who is already signed in. */
export class AlreadyLogged extends Error {
  readonly title = i18n.t('errors.alreadyLoggedIn');

  constructor() {
    super(i18n.t('errors.alreadyLoggedIn'));
  }
}
