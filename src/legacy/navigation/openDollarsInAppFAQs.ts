import { Linking } from 'react-native';
import { emptyCallback } from '@/core/utilities';
import { ExternalRoutes } from '@/shell/routes';

/** The help centre's article on how costs are estimated. */
export const openDollarsInAppFAQs = (): void =>
  void Linking.openURL(ExternalRoutes.DOLLARS_IN_APP_FAQ_URL).catch(emptyCallback);
