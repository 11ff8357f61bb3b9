/**
 * Holds the wording of the `settings` namespace, which callers reach with keys such as
 * `settings:connectivityList.title`. `as const` keeps the exact keys and texts in the type that
 * i18next's typings are built from, so renaming a key breaks typed callers at compile time. Values
 * go into `{{name}}`; the form `{{name, string}}` also passes them through the `string` formatter,
 * which the gen3 index sets to plain `String`. Two `description` entries under
 * `connectionHelpSheet` are arrays, one item per tip, and need `returnObjects: true`. Screens that
 * show the `\n\n` in the Wi-Fi warning get two paragraphs from one string.
 */
export const settings = {
  accountSettingsDashboard: {
    headerTitle: 'Account',
    legal: 'Legal',
    openSourceLicenses: 'Open source licenses',
    privacyPolicy: 'Privacy policy',
    pushNotifications: 'Push notifications',
    wexoPatents: 'WEXO patents',
    termsOfService: 'Terms of service',
    updatePassword: 'Update password',
  },
  settingsDashboard: {
    headerTitle: 'Settings',
    siteSettingsTitle: '{{siteName}} settings',
    logout: 'Log out',
    sections: {
      wexoTazuBeta: 'WEXO Enlumen™ beta',
      account: 'Password, notifications',
      helpAndSupport: 'Help and support',
      systemAlerts: 'System alerts',
      connectivity: 'Connectivity',
      criticalBreakers: 'Critical breakers',
      deviceInfo: 'Device serial & version',
      homeMembers: 'Home members',
      utilityRatePlan: 'Utility rate plan',
    },
  },
  accountSettings: {
    passwordSettings: {
      title: 'Update password',
      currentPasswordInput: {
        label: 'Current password',
        placeholder: 'Current password',
        errorText: 'Password is incorrect',
      },
      newPasswordInput: {
        label: 'New password',
        placeholder: 'New password',
        errorText: 'Password must contain at least 10 characters, 1 number and 1 special character',
      },
      retypeNewPasswordInput: {
        label: 'Re-type new password',
        placeholder: 'Re-type new password',
        errorText: 'Passwords do not match',
      },
    },
  },
  homeMemberSetting: {
    headerTitle: 'Home members',
    headerSubtitle:
      'All members can see the energy data of {{siteName, string}} and control all devices.',
    invitePending: 'Invite pending',
    addAHomeMember: 'Add a home member',
    addHomeMember: {
      emailAddress: 'Email address',
      emailFormatError: 'Please format as an email',
      headerSubtitle:
        'Enter the email address of the invitee and they will receive an email to create an account. Be sure to ask them to check their junk mail in case the email is not in their inbox.',
      sendInvite: 'Send invite',
    },
    homeMemberInviteSent: {
      headerTitle: 'Home member invite sent',
      headerSubtitle: 'An email was sent to {{email, string}}',
    },
    homeMemberAlreadyExist: {
      headerTitle: 'Home member already exists',
      headerSubtitle:
        'Home member with email address {{email, string}} is already linked to this home.',
    },
  },
  helpAndSupport: {
    headerTitle: 'Help & support',
    wexoSupportChat: 'WEXO support chat',
    giveWexoFeedback: 'Give WEXO feedback',
    createASupportRequest: 'Create a support request',
    wexoSupportWebsite: 'WEXO support website',
    wexoOwnerDocuments: 'WEXO owner documents',
    closeYourWexoAccount: 'Close your WEXO account',
  },
  notificationSettings: {
    headerSubtitle:
      'WEXO allows the selection of updates and insights received on the home screen of your phone.',
    headerTitle: 'Push notifications',
    systemAlertsTitle: 'System alerts',
    systemAlertSubtitle:
      'WEXO will send a push notification if your home is not operating as intended.',
    resetToDefault: 'Reset to default',
  },
  notificationsTurnedOff: {
    adjustNotificationSettings:
      'To turn on notifications adjust the notification settings on your phone.',
    headerTitle: 'Push notifications off',
    headerSubtitle:
      'WEXO allows the selection of updates and insights received on the home screen of your phone.',
    phoneSetting: 'The phone setting for these push notifications is currently turned off.',
    turnOnNotifications: 'Turn on notifications',
  },
  systemAlerts: {
    headerTitle: 'System alerts',
    noAlertsTitle: 'WEXO is working well',
    noAlertsSubtitle: 'Nothing to see here!',
    mainsModulePowerSupplyFault: {
      title: 'Mains module power supply is not working',
      action: 'Reset the panel by pressing the "reset" button and holding it down for 10s.',
    },
    unconfiguredLoad: {
      title: 'Empty lugs are drawing power',
    },
    common: {
      contactInstaller: 'Contact your WEXO installer to troubleshoot the issue.',
      contactSupport: 'Contact WEXO support if the problem persists.',
    },
    actionLabels: {
      supportChat: 'WEXO support chat',
      troubleshootingTips: 'Troubleshooting tips',
    },
  },
  criticalBreakers: {
    title: 'Critical breakers',
    breakersAreNotControlled: 'Critical breakers cannot be controlled on/off by you or WEXO.',
    connectivityBreakers:
      'Select the breaker protecting your internet modem/router to avoid connectivity disruptions.',
    criticalAppliances:
      'Also select breakers that protect any critical appliances (e.g. medical device, surge protector, smoke detector, sump pump).',
    cta: 'Add critical breakers',
    maxReachedWarning: {
      title: 'Maximum of five critical breakers reached',
      subtitle: 'Remove critical breakers before adding more breakers.',
    },
  },
  addCriticalBreakers: {
    title: 'Add critical breaker',
    searchPlaceholder: 'Search breakers',
  },
  deviceAndVersion: {
    title: 'Device serial & version',
    serialNumber: 'Serial number',
    softwareVersion: 'Software version',
    timezone: 'Timezone',
  },
  connectivityList: {
    backupNotConnected:
      'Please ensure the {{backupName}} is powered on and connected to the same network as WEXO.',
    connectionHelp: 'Connection help',
    driveName: 'WEXO Drive',
    fallbackBackupName: 'Battery backup',
    panelName: '{{panelName}} (gateway)',
    title: 'Connectivity',
    connectionHelpSheet: {
      poorCellular: {
        subtitle:
          'For the best customer experience, WEXO recommends using Wi-Fi or wired connection.',
        title: 'Poor cellular',
      },
      poorWifi: {
        description: [
          'Move the router closer to the panel or set up a mesh network in the home.',
          'Alternatively you can connect to the internet using a cable for the most reliable connection.',
          'Use an external Wi-Fi antenna to improve signal strength around obstructions.',
        ],
        title: 'Poor Wi-Fi',
      },
      wiredConnection: {
        description: [
          'Check both terminations for damage, ensure that terminations are plugged in securely, and use a tester tool to check them.',
          'Look for any frayed or severed sections along the cable. You can also switch your cable for another one that is known to work.',
          'Restart your router or try connecting to another router or port.',
        ],
        subtitle: 'Wired is the most reliable connection.',
        title: 'Wired connection not connected',
      },
    },
    connectionWarning: {
      setupConnection: 'Go back to set up connections',
      wifi: {
        title: 'The Wi-Fi connection is poor',
        subtitle:
          'Move the router closer to the panel or set up a mesh network in the home.\n\nAlternatively you can connect to the internet using an ethernet cable for the most reliable connection.',
      },
      cellular: {
        title: 'Using only a cellular connection is not recommended',
        subtitle: 'Using cellular as a long term solution would result in a diminished experience.',
      },
    },
    connectionType: {
      batteryConnection: 'Battery connection',
      cellular: 'Cellular',
      ethernet: 'Wired connection',
      wifi: 'Wi-Fi',
    },
    tagText: {
      connected: 'Connected',
      fair: 'Fair',
      good: 'Good',
      noInternet: 'No internet',
      notConnected: 'Not connected',
      poor: 'Poor',
    },
  },
  selectWifiNetwork: {
    title: 'Select a Wi-Fi network',
    headerSubtitle: 'We recommend a 2.4Ghz network for best reliability',
    nothingFound: 'We couldn’t get any networks from your panel.',
    tryAgain: 'Try again',
    unreliableNetworkSheet: {
      title: 'A 2.4GHz network is the most reliable',
      subtitle: 'You’ve selected a 5GHz network',
      switchNetwork: 'Switch to a different network',
      continueWith5Ghz: 'Continue with 5GHz network',
    },
  },
  enterWifiPassword: {
    passwordError: 'Incorrect password',
    placeholder: 'Wi-Fi Network Password',
    header: {
      title: 'Enter Wi-Fi password',
      subtitle: 'Enter credentials for {{networkName, string}}',
    },
    passwordSaving: {
      title: 'Connecting to {{networkName, string}}',
      subtitle: 'This may take a few minutes',
    },
  },
} as const;
