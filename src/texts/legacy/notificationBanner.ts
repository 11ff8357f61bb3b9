/**
 * Holds the title and description of each notification banner, grouped by the situation that it
 * reports. The descriptions are single strings except `offGrid.batteryConnected.description`,
 * whose two pieces surround a value that the caller puts between them: with "5 hours" they read
 * "You have 5 hours of backup." and so on. The spaces at the inner edges of those pieces keep the
 * value apart from the words, so trimming them would run the text together.
 * `newWexoDrive.description` needs a `buildingName`, written in the legacy `%{name}` form. `as
 * const` keeps the literal texts, from which the legacy key types can read placeholders and tell
 * lists from strings.
 */
export const notificationBanner = {
  offline: {
    title: 'Bad Internet Connection',
    description: "Your phone has a bad internet connection and can't communicate with your panel.",
  },
  batteryCalibration: {
    title: 'Battery calibration in progress',
    description:
      'Charge level will be visible in WEXO after calibration is complete. Skip the wait by entering battery information manually now. Battery function is unaffected.',
  },
  noBatteryComms: {
    title: 'Contact WEXO',
    description:
      'Your Panel has lost its connection to your battery system. Please contact Wexo Support.',
  },
  offGrid: {
    batteryConnected: {
      title: 'Power Outage!',
      description: ['You have ', ' of backup. Extend your backup by prioritizing circuits.'],
    },
    noBattery: {
      title: 'Power Outage!',
      description:
        'If you have notifications turned on, you will be notified when the power’s back online.',
    },
  },
  onboardingRemainingSteps: {
    title: 'Locate Router/Modem',
    description:
      'Please select circuit(s) that power your home internet, so WEXO can prevent you from accidentally turning them off.',
  },
  noInternetConnection: {
    title: 'No Network Connection',
    description:
      'Your Panel has disconnected from your home network. Please verify that your internet router is working. If you your WiFi network/password has changed, tap to update.',
  },
  siteInvitation: {
    title: 'New WEXO Panel',
    description: 'You have been invited to access',
  },
  newWexoDrive: {
    title: 'New WEXO Drive',
    description: 'A new WEXO Drive has been added to %{buildingName}',
  },
  multiPanelAnnouncement: {
    title: 'All your panels in one place!',
    description: 'Now you can find all the panels in this home under a single WEXO Home view.',
  },
  kindraEvent: {
    title: 'WEXO Kindra™ event',
    description:
      'WEXO is temporarily managing circuits to keep power from exceeding service ratings.',
  },
  welcomeToKindra: {
    title: 'Welcome to WEXO Kindra™',
    description: 'Learn more and set up your Kindra home experience.',
  },
  kindraSunset: {
    title: 'Kindra is no longer active',
    description:
      'We’ve sunset the early version of Kindra that was active on your panel. To get the latest release, please contact WEXO Support.',
  },
  miniSplitDetected: {
    title: 'Mini-split detected',
    description: 'Connect your air conditioner / heat pump to WEXO for Kindra management.',
  },
  miniSplitDisconnected: {
    title: 'Mini-split lost connection',
    description: 'Your mini-split is no longer connected to WEXO. Tap to resolve.',
  },
  backupOverloadProtectionEvent: {
    title: 'Backup overload protection event',
    description:
      'WEXO is temporarily managing circuits to keep power from overloading your backup system.',
  },
} as const;
