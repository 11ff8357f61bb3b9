/*
 * Supplies the texts of the consent sentence and the two actions that open the pages it links to.
 */
import { openOutside } from '@/platform/openOutside';
import { ExternalRoutes } from '@/shell/routes';
import { buildTranslate } from '@/texts/legacy';

export const termsOfServiceTexts = buildTranslate('screens.TermsOfService');

export const redirectToPrivacyPolicy = () => openOutside(ExternalRoutes.PRIVACY_POLICY);

export const redirectToTermsOfService = () => openOutside(ExternalRoutes.TERMS_OF_SERVICE);
