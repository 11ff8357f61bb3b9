/*
 * Defines the headers of the app's screens as configurations for `headerGenerator`. One header
 * often serves a group of screens and finds its title in a table by route name, while some have no
 * title until a screen sends one with `updateHeader`. Bars are either fixed or chosen on each
 * render by demo mode. The tables and fixed titles are translated once, when this module loads, so
 * the language has to be set by then.
 */
import { Dimensions } from 'react-native';
import { LDFlags } from '@/core/featureFlags';
import { sendApplianceMonitoringGoBackAnalytics } from '@/legacy/components/appliance-monitoring/analytics';
import {
  backupTutorialTitle,
  openBackupPrioritiesModal,
} from '@/legacy/components/backup-tutorial/openPrioritiesModal';
import { CustomIconKey } from '@/legacy/components/CustomIcon';
import { ButtonSwitchHeader } from '@/legacy/components/circuit-switch/ButtonSwitchHeader';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { i18n } from '@/texts/legacy';
import {
  applianceMonitoringGoBack,
  type EnrollmentStep,
  showExitApplianceModal,
} from '../applianceMonitoringNavigation';
import { DROPLET_HEIGHT } from '../droplet';
import { type DiveDeeperParams, DiveDeeperTitles } from '../historyNavigation';
import { onPressBackButton } from '../kindraNavigation';
import { ButtonWithIcon } from './ButtonWithIcon';
import { type HeaderRouteParams, headerGenerator } from './headerGenerator';
import {
  DEFAULT_BIG_TITLE_STYLE,
  DEFAULT_BIG_TITLE_TEXT_CONTAINER,
  DEFAULT_CONTAINER_STYLE,
  DEFAULT_CONTAINER_STYLE_SWH,
  DEFAULT_TITLE_STYLE,
} from './headerStyles';

/**
 * Returns one of two shared constants. Headers pass the function itself, not its result, so that
 * the bar changes with demo mode while the screen is open.
 */
const demoAwareBar = ({ isDemoMode }: HeaderRouteParams) =>
  isDemoMode ? DEFAULT_CONTAINER_STYLE_SWH : DEFAULT_CONTAINER_STYLE;

/**
 * Used twice: as the title of the information screen and as the label of the button that opens it.
 */
const aboutDrive = i18n.t('screens.WexoDrive2_3_X.DriveScreen.aboutWexoDrive.headerTitle');

/**
 * Drops the `routeParams` that the header hands to its side components, so the back button keeps
 * its default behaviour.
 */
const BackButton = () => <NavigationBackButton />;

/**
 * Keyed by route name. A settings screen that isn't listed here gets an empty title, so a new
 * route needs an entry.
 */
const settingsTitles: Record<string, string> = {
  [Routes.PANEL_CONNECTION]: i18n.t('screens.PanelConnections.title'),
  [Routes.PANEL_CONNECTIONS]: i18n.t('screens.PanelConnections.title'),
  [Routes.PANEL_CONNECTION_SETTINGS]: i18n.t('screens.PanelConnections.title'),
  [Routes.ALWAYS_ON_CIRCUITS]: i18n.t('screens.AlwaysOnCircuits.header'),
  [Routes.EMERGENCY_RECONNECT]: i18n.t('screens.EmergencyReconnect.title'),
  [Routes.HOME_INFORMATION]: i18n.t('screens.HomeName.title'),
  [Routes.ABOUT_SYSTEM]: i18n.t('screens.SoftwareSerial.header'),
  [Routes.CALIBRATE_BATTERY]: i18n.t('screens.CalibrateBattery.header'),
  [Routes.CALIBRATE_BATTERY_INFORMATION]: i18n.t('screens.CalibrateBatteryInformation.header'),
  [Routes.HOME_MEMBERS]: i18n.t('screens.HomeMembers.title'),
  [Routes.SUPPORT_FEEDBACK]: i18n.t('screens.SupportFeedback.header'),
  [Routes.ALEXA]: i18n.t('screens.AlexaIntegration.header'),
  [Routes.PROFILE]: i18n.t('screens.Profile.title'),
  [Routes.CHANGE_PASSWORD]: i18n.t('screens.ChangePassword.title'),
  [Routes.UTILITY_RATE_PLAN_SETTINGS]: i18n.t('screens.UtilityRatePlan.title'),
  [Routes.NOTIFICATIONS]: i18n.t('screens.Notifications.title'),
  [Routes.BACKUP_COMMUNICATION_LOST]: i18n.t('screens.BackupCommunicationLost.title'),
  [Routes.KINDRA_SETTINGS]: i18n.t('screens.KindraSettings.title'),
  [Routes.KINDRA_OFF_GRID_SETTINGS]: i18n.t('screens.KindraOffGridSettings.title'),
  [Routes.ABOUT_KINDRA]: i18n.t('screens.AboutKindra.title'),
  [Routes.POWERWALL]: i18n.t('screens.Powerwall.title'),
  [Routes.POWERWALL_FORGOT_CHANGE]: i18n.t('screens.PowerwallForgotChange.title'),
};

/** The title of a settings screen. A list of panels has the title of the screen that it leads to. */
function settingsTitle({ currentRoute: { name = '', params } }: HeaderRouteParams): string {
  // A route opened without parameters has none at all, hence the empty object.
  const { targetRoute }: { targetRoute?: string } = params ?? {};
  // A target route wins over the screen's own name, even when the target has no entry and the
  // title ends up empty. For example, the panel lobby leading to `PANEL_CONNECTION_SETTINGS` is
  // titled 'Internet Connection'.
  return settingsTitles[targetRoute ?? name] ?? '';
}

/**
 * On every other route this returns `false`, which React draws as nothing, so both settings
 * headers can use it for all their screens.
 */
const SettingsInformation = ({ routeParams }: { routeParams: HeaderRouteParams }) =>
  routeParams.currentRoute.name === Routes.KINDRA_SETTINGS && (
    <ButtonWithIcon
      iconKey={CustomIconKey.HINT}
      label={i18n.t('screens.AboutKindra.title')}
      size={22}
      onPress={navigateTo(Routes.ABOUT_KINDRA)}
    />
  );

export const settingsHeader = headerGenerator({
  containerStyle: demoAwareBar,
  title: settingsTitle,
  titleStyle: DEFAULT_TITLE_STYLE,
  LeftComponent: BackButton,
  RightComponent: SettingsInformation,
});

/**
 * The route's parameters decide where the button leads: back one screen if opened from the recap,
 * to the settings if opened from there, otherwise home. `fromRecap` wins if both are set.
 */
function KindraBackButton({ routeParams }: { routeParams: HeaderRouteParams }) {
  return <NavigationBackButton onPress={onPressBackButton(routeParams.currentRoute.params)} />;
}

/**
 * Differs from `settingsHeader` only in its back button.
 */
export const kindraSettingsHeader = headerGenerator({
  containerStyle: demoAwareBar,
  title: settingsTitle,
  titleStyle: DEFAULT_TITLE_STYLE,
  LeftComponent: KindraBackButton,
  RightComponent: SettingsInformation,
});

const securityTitles: Record<string, string> = {
  [Routes.SECURITY_SETTINGS]: i18n.t('screens.securityStack.securitySettings.title'),
  [Routes.SETUP_TOTP]: i18n.t('screens.securityStack.setupTOTP.title'),
  [Routes.VERIFY_TOTP]: i18n.t('screens.securityStack.verifyTOTP.title'),
  [Routes.MFA_ENABLED]: i18n.t('screens.securityStack.common.mfa'),
  [Routes.SETUP_SMS]: i18n.t('screens.securityStack.setupSMS.title'),
  [Routes.VERIFY_SMS]: i18n.t('screens.securityStack.verifySMS.title'),
};

export const securityHeader = headerGenerator({
  containerStyle: DEFAULT_CONTAINER_STYLE,
  // The first fallback is for a header without a route name, the second for a route that the table
  // doesn't list.
  title: ({ currentRoute }) => securityTitles[currentRoute.name ?? ''] ?? '',
  titleStyle: DEFAULT_TITLE_STYLE,
  LeftComponent: BackButton,
});

export const circuitsDashboardHeader = headerGenerator({
  containerStyle: DEFAULT_CONTAINER_STYLE,
  title: i18n.t('screens.Circuits.title'),
  titleStyle: DEFAULT_TITLE_STYLE,
  LeftComponent: BackButton,
});

/**
 * Has neither a title nor a title style, so a screen that sends a title has to send its style too,
 * or the text keeps the look of the plain `Text` component.
 */
export const circuitDashboardHeader = headerGenerator({
  containerStyle: demoAwareBar,
  LeftComponent: BackButton,
  RightComponent: ButtonSwitchHeader,
});

const BackupHint = () => (
  <ButtonWithIcon
    iconKey={CustomIconKey.HINT}
    label={backupTutorialTitle}
    size={20}
    onPress={openBackupPrioritiesModal}
  />
);

export const backupPrioritiesHeader = headerGenerator({
  containerStyle: demoAwareBar,
  title: i18n.t('screens.BackupPriorities.noHideBackButtonTitle'),
  titleStyle: DEFAULT_TITLE_STYLE,
  LeftComponent: BackButton,
  RightComponent: BackupHint,
});

export const UtilityRatePlanHeader = headerGenerator({
  containerStyle: demoAwareBar,
  LeftComponent: BackButton,
});

/** The event's screen sets the title once the event has loaded. */
export const kindraEventInfoHeader = headerGenerator({
  containerStyle: DEFAULT_CONTAINER_STYLE,
  titleStyle: [DEFAULT_TITLE_STYLE, { fontSize: 16 }],
  LeftComponent: BackButton,
});

/**
 * The variant comes from the parameters that `goToDiveDeeper` passes: 'solar' gives the solar
 * title, and a missing variant gives an empty one.
 */
function historyTitle({ currentRoute }: HeaderRouteParams): string {
  const { diveDeeperVariant }: DiveDeeperParams = currentRoute.params ?? {};
  return (diveDeeperVariant && DiveDeeperTitles[diveDeeperVariant]) ?? '';
}

export const diveDeeperHeader = headerGenerator({
  containerStyle: demoAwareBar,
  title: historyTitle,
  titleStyle: DEFAULT_TITLE_STYLE,
  LeftComponent: BackButton,
});

/**
 * Has no side components, so there is no back button, and the big title starts at the left edge.
 */
export const feedHeader = headerGenerator({
  // In a style array the later entry wins, so the height is 50 + 35 = 85 in both modes. The demo
  // bar's own height is lost, but its margin of 20 stays.
  containerStyle: (routeParams) => [
    demoAwareBar(routeParams),
    { height: DEFAULT_CONTAINER_STYLE.height + 35 },
  ],
  title: i18n.t('screens.Feed.title'),
  titleStyle: DEFAULT_BIG_TITLE_STYLE,
  titleContainerStyle: DEFAULT_BIG_TITLE_TEXT_CONTAINER,
});

/**
 * The order is the reverse of the feed's: the margin comes first, so the demo bar's 20 replaces
 * it. Outside demo mode it is 2% of the window's height, for example 16.88 for a window of 844.
 * The window is measured on each render, not once at load.
 */
const driveBar = (routeParams: HeaderRouteParams) => [
  { marginTop: Dimensions.get('window').height * 0.02 },
  demoAwareBar(routeParams),
];

/**
 * A component and not a fixed element, because the flag is read with a hook. While the flag is
 * off, nothing is drawn at the right.
 */
function DriveInformation() {
  const { DRIVE_ON_SUNSHINE_ENABLED } = useLaunchDarklyFlags([LDFlags.DRIVE_ON_SUNSHINE_ENABLED]);
  return (
    DRIVE_ON_SUNSHINE_ENABLED && (
      <ButtonWithIcon
        iconKey={CustomIconKey.HINT}
        label={aboutDrive}
        size={22}
        onPress={navigateTo(Routes.ABOUT_DRIVE)}
      />
    )
  );
}

export const driveHeader = headerGenerator({
  containerStyle: driveBar,
  title: i18n.t('screens.WexoDrive2_3_X.DriveScreen.headerTitle'),
  titleStyle: DEFAULT_TITLE_STYLE,
  LeftComponent: BackButton,
  RightComponent: DriveInformation,
});

/**
 * Takes the same bar as `driveHeader`, so the title stays at the same height when going from one
 * screen to the other.
 */
export const aboutDriveHeader = headerGenerator({
  containerStyle: driveBar,
  title: aboutDrive,
  titleStyle: DEFAULT_TITLE_STYLE,
  LeftComponent: BackButton,
});

type Side = { routeParams: HeaderRouteParams };

/**
 * The cast isn't checked, so the enrollment header belongs only on screens whose route name is an
 * enrollment step.
 */
const stepOf = ({ currentRoute }: HeaderRouteParams) => currentRoute.name as EnrollmentStep;

/**
 * `applianceMonitoringGoBack` is called while drawing, and what it returns handles the press. The
 * step is therefore the one of the drawn route.
 */
const EnrollmentBackButton = ({ routeParams }: Side) => {
  const step = stepOf(routeParams);
  return <NavigationBackButton onPress={applianceMonitoringGoBack(step)} />;
};

/**
 * The margin of -5 cancels the 5 that `ButtonWithIcon` puts above its icon.
 */
const EnrollmentCloseButton = ({ routeParams }: Side) => (
  <ButtonWithIcon
    iconKey={CustomIconKey.CLOSE}
    label={i18n.t('common.buttons.close')}
    containerStyle={{ marginTop: -5 }}
    onPress={showExitApplianceModal(stepOf(routeParams))}
  />
);

/**
 * The title is left to the single steps, which can send one with `updateHeader`.
 */
export const applianceMonitoringHeader = headerGenerator({
  containerStyle: demoAwareBar,
  LeftComponent: EnrollmentBackButton,
  RightComponent: EnrollmentCloseButton,
});

/**
 * Goes to the list of appliances by name instead of one screen back, so the finished enrollment
 * steps aren't shown again.
 */
function backToQualifiedAppliances() {
  sendApplianceMonitoringGoBackAnalytics(Routes.THANKS_FOR_ENROLLING_APPLIANCES);
  NavigationService.navigate(Routes.QUALIFIED_APPLIANCE_LIST);
}

export const ThanksForEnrollingAppliancesHeader = headerGenerator({
  containerStyle: demoAwareBar,
  // Written inline, but created only once, when the module loads. A component created on each
  // render would be mounted anew every time.
  LeftComponent: () => <NavigationBackButton onPress={backToQualifiedAppliances} />,
});

/** For screens with headings of their own. Leaves room for the status bar and the demo banner's handle. */
export const appliancesRoomsAndDrivePersonalizationHeader = headerGenerator({
  // With a height of 0 only the strip behind the status bar remains, and it takes its colour from
  // here.
  containerStyle: ({ isDemoMode }) => ({
    height: isDemoMode ? DROPLET_HEIGHT : 0,
    backgroundColor: PaletteTavelin.black500,
  }),
});
