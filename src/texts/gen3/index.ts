import { createInstance } from 'i18next';
import { common } from './common';
import { components } from './components';
import { devices } from './devices';
import { errors } from './errors';
import { home } from './home';
import { settings } from './settings';

const namespaces = { common, components, devices, errors, home, settings };

declare module 'i18next' {
  interface CustomTypeOptions {
    defaultNS: 'home';
    resources: typeof namespaces;
  }
}

/** The texts of the gen3 tree: `gen3Texts.t('common:timeInHours', { count: 2 })`. */
export const gen3Texts = createInstance({
  lng: 'en',
  resources: { en: namespaces },
  defaultNS: 'home',
  initAsync: false,
  // React Native shows texts as they are: an escaped "&" would stay "&amp;" on the screen.
  interpolation: { escapeValue: false },
});
gen3Texts.init();

// Panel spaces and counts are written plainly: "Space 12", never "Space 1,200".
for (const format of ['number', 'string']) gen3Texts.services.formatter?.add(format, String);

/** A key without a namespace belongs to `home`. */
export const useTranslation = () => ({ t: gen3Texts.t });
