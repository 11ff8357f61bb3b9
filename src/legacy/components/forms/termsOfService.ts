import { Linking } from 'react-native';
import { ExternalRoutes } from '@/shell/routes';
import { buildTranslate } from '@/texts/legacy';

export const termsOfServiceTexts = buildTranslate('screens.TermsOfService');

export const redirectToPrivacyPolicy = () => Linking.openURL(ExternalRoutes.PRIVACY_POLICY);

export const redirectToTermsOfService = () => Linking.openURL(ExternalRoutes.TERMS_OF_SERVICE);
