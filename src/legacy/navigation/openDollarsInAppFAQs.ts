import { openOutside } from '@/platform/openOutside';
import { ExternalRoutes } from '@/shell/routes';

/** The help centre's article on how costs are estimated. */
export const openDollarsInAppFAQs = (): void => openOutside(ExternalRoutes.DOLLARS_IN_APP_FAQ_URL);
