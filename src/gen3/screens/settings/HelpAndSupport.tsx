/*
 * Shows the help screen, a fixed list of rows that lead to web pages or to the support chat. The
 * rows are plain data, and one shared handler decides from a row's `nextRoute` what a press does.
 * They are built once, when the module loads, so the component holds no state and passes the same
 * `rows` at each render.
 */
import {
  SETTINGS_SCREEN_LAYOUT_BOTTOM_SPACING,
  SettingsScreenLayout,
} from '@/gen3/components/SettingsScreenLayout';
import {
  CLOSE_YOUR_WEXO_ACCOUNT_URL,
  CREATE_A_SUPPORT_REQUEST_URL,
  WEXO_FEEDBACK_URL,
  WEXO_OWNER_DOCUMENTS_URL,
  WEXO_SUPPORT_WEBSITE_URL,
} from '@/gen3/navigation/webAddresses';
import { openOutside } from '@/platform/openOutside';
import { gen3Texts } from '@/texts/gen3';
import { SettingsSectionList } from '@/ui-kit/containers';
import { openSupportChat } from './openSupportChat';
import {
  parseSectionDataToSettingsSectionItemProps,
  type SettingsSectionRowData,
} from './settingsRows';

/**
 * The rows below are translated as the module loads, so the texts must be ready by then, and a
 * later change of language doesn't reach the rows.
 */
const { t } = gen3Texts;

/**
 * `nextRoute` is a web address here, where the settings dashboard uses routes of the app. The
 * handler passed along with the data settles what it means.
 */
const HELP_AND_SUPPORT_DATA: SettingsSectionRowData[] = [
  {
    testID: 'help-chat',
    text: t('settings:helpAndSupport.wexoSupportChat'),
    leftIconName: 'support',
    nextRoute: '',
  },
  {
    testID: 'help-feedback',
    text: t('settings:helpAndSupport.giveWexoFeedback'),
    leftIconName: 'feedback',
    variant: 'link',
    nextRoute: WEXO_FEEDBACK_URL,
  },
  {
    testID: 'help-request',
    text: t('settings:helpAndSupport.createASupportRequest'),
    leftIconName: 'email',
    variant: 'link',
    nextRoute: CREATE_A_SUPPORT_REQUEST_URL,
  },
  {
    testID: 'help-website',
    text: t('settings:helpAndSupport.wexoSupportWebsite'),
    leftIconName: 'website',
    variant: 'link',
    nextRoute: WEXO_SUPPORT_WEBSITE_URL,
  },
  {
    testID: 'help-documents',
    text: t('settings:helpAndSupport.wexoOwnerDocuments'),
    leftIconName: 'document',
    variant: 'link',
    nextRoute: WEXO_OWNER_DOCUMENTS_URL,
  },
  {
    testID: 'help-close-account',
    text: t('settings:helpAndSupport.closeYourWexoAccount'),
    leftIconName: 'settingsProfile',
    variant: 'link',
    nextRoute: CLOSE_YOUR_WEXO_ACCOUNT_URL,
  },
];

/**
 * A row without an address opens the support chat, so a new row that lacks one would do the same.
 */
const rows = parseSectionDataToSettingsSectionItemProps(HELP_AND_SUPPORT_DATA, (address) =>
  address ? openOutside(address) : openSupportChat(),
);

export const HelpAndSupport = () => (
  <SettingsScreenLayout
    testID="help-and-support"
    headerTitle={t('settings:helpAndSupport.headerTitle')}
    contentContainerStyle={{ paddingBottom: SETTINGS_SCREEN_LAYOUT_BOTTOM_SPACING }}
  >
    <SettingsSectionList sections={rows} />
  </SettingsScreenLayout>
);
