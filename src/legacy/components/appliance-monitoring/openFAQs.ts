import { Linking } from 'react-native';
import { ExternalRoutes } from '@/shell/routes';
import { sendVisitOutFAQsLinkPressedAnalytics } from './analytics';

export function openFAQs(): void {
  sendVisitOutFAQsLinkPressedAnalytics();
  Linking.openURL(ExternalRoutes.FAQ_URL).catch(() => {});
}
