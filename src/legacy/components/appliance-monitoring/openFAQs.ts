/*
 * Reports the press of the FAQ link, then opens the FAQ address outside.
 */
import { openOutside } from '@/platform/openOutside';
import { ExternalRoutes } from '@/shell/routes';
import { sendVisitOutFAQsLinkPressedAnalytics } from './analytics';

export function openFAQs(): void {
  sendVisitOutFAQsLinkPressedAnalytics();
  openOutside(ExternalRoutes.FAQ_URL);
}
