/*
 * Gathers the web addresses the app can open, built where possible from a shared base so that a
 * change of host is made once.
 */
import { ExternalRoutes } from '@/shell/routes';

const WEB_SITE = 'https://www.wexo.example';
/**
 * The paths below begin with a slash, so this base must not end in one, or the addresses would
 * contain two.
 */
const HELP_CENTRE = ExternalRoutes.FAQ_URL;

export const WEXO_SUPPORT_WEBSITE_URL = `${WEB_SITE}/`;
export const WEXO_FEEDBACK_URL = 'https://wexo.forms.example/to/g75N9yAB';
export const WEXO_OWNER_DOCUMENTS_URL = 'https://documents.wexo.example/s/';

export const CREATE_A_SUPPORT_REQUEST_URL = `${HELP_CENTRE}/requests/new?ticket_form`;
export const CLOSE_YOUR_WEXO_ACCOUNT_URL = `${HELP_CENTRE}/articles/23824489302295-How-to-Close-Your-WEXO-Account`;
export const ADD_BATTERY_BACKUP_WEXO_SUPPORT_URL = `${HELP_CENTRE}/articles/4574797073303-Adding-Battery-Backup-to-your-WEXO-Panel`;

export const TERMS_OF_SERVICE_URL = `${WEB_SITE}/terms-of-service`;
export const PRIVACY_POLICY_URL = `${WEB_SITE}/privacy`;
export const WEXO_PATENTS_URL = `${WEB_SITE}/patents`;
export const OPEN_SOURCE_LICENSES_URL = 'https://open-source.wexo.example/?_ga=home-app';
