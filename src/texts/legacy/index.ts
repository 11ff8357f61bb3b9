import { createInstance } from 'i18next';
import type { TextBranch, TextOptions, TranslateAll, TranslateBranch } from './keys';
import { legacyTextTable } from './table';

export type { TextBranch, TextKey, TextOptions, TranslateBranch } from './keys';

const translations = createInstance({
  lng: 'en',
  resources: { en: { legacy: legacyTextTable } },
  defaultNS: 'legacy',
  nsSeparator: false,
  initAsync: false,
  returnObjects: true,
  // The forms of a plural are the children `one` and `other` of its key.
  pluralSeparator: '.',
  interpolation: { prefix: '%{', suffix: '}', escapeValue: false },
});
translations.init();

type LookUp = (key: string, options?: TextOptions) => string | string[];

// The library's own types know only the texts of the gen3 tree.
const lookUp = translations.t as unknown as LookUp;

/** The texts of the legacy tree: `i18n.t('errors.emailExists', { email })`. */
export const i18n = { t: lookUp as TranslateAll };

/** The texts of one branch: `buildTranslate('errors')('emailExists', { email })`. */
export function buildTranslate<Prefix extends TextBranch>(prefix: Prefix): TranslateBranch<Prefix>;
export function buildTranslate(prefix: string): unknown {
  return (key: string, options?: TextOptions) => lookUp(`${prefix}.${key}`, options);
}
