/**
 * Holds the wording for calibrating a battery and for connecting a Tesla Powerwall, including help
 * with its password. A `%` after a placeholder is plain text: `%{backupReserve}%` with 20 gives
 * "20%". Under `PowerwallForgotChange` the digit keys are the steps in order, and their shapes
 * differ: 1 to 3 are lists of sentence pieces, 4 and 5 are single strings, so code that walks
 * through the steps must handle both. The pieces let a caller style a part or insert a value, as
 * after "a network named " in step 2. Their edge spaces and their order hold the sentence
 * together.
 */
export const battery = {
  CalibrateBattery: {
    header: 'Calibrate WEXO',
    notLoaded: 'Your battery could not be loaded.',
    batterySystemLabel: 'Battery system',
    batterySystemInfoOld: '%{brand} %{model}\n\n%{kwh} kWh',
    batterySystemInfo: {
      brandModel: '%{brand} %{model}',
      kwh: '%{kwh} kWh',
    },
    batterySystemStatusTitle: 'Battery system status',
    batterySystemStatusSubtitle:
      'Update this information to help WEXO more accurately estimate battery charge level.',
    batterySystemStatusLink: 'How do I find this information?',
    percentPlaceholder: '0-100%',
    currentChargeLabel: 'Current charge level',
    currentChargePercent: '%{currentChargeLevel}%',
    operatingModeLabel: 'Operating mode',
    savingsMode: 'Savings mode',
    selfConsumption: 'Self-consumption',
    fullBackup: 'Full backup',
    backupReserveDisabledText: 'Operating mode set to Full backup',
    iDontKnow: "I don't know",
    backupReserveLabel: 'Backup reserve',
    backupReservePercent: '%{backupReserve}%',
    needHelpTitle: 'Need more help?',
    needHelpLink: 'Contact WEXO Customer Support',
    saveButton: 'Calibrate WEXO',
    unsavedModal: {
      title: 'Are you sure?',
      subtitle:
        'The battery system information you provided will need to be saved to calibrate your battery.',
      save: 'Calibrate WEXO',
      goBack: 'Go back',
    },
  },
  CalibrateBatteryInformation: {
    header: 'Battery system information',
    subtitle:
      'Log in to your Enphase Enlighten mobile app or web portal to find battery system information.',
    mobileApp: 'Mobile app',
    webPortal: 'Web portal',
    currentChargeTitle: 'Current charge level',
    currentChargeSubtitle:
      'Called “Charge,” it’s displayed on your Status screen next to your battery icon.',
    operatingModeTitle: 'Operating mode',
    operatingModeSubtitle: 'Called “Profile,” find it next to “Charge” on the Status screen.',
    backupReserveTitle: 'Backup reserve',
    backupReserveSubtitle:
      'Called “Reserve,” access it using the gear icon next to “Profile” from the Status screen.',
    goBack: 'Go back',
  },
  Powerwall: {
    title: 'Tesla Powerwall',
    connected: 'Connected to Tesla',
    notConnected: 'Not connected to Tesla',
    passwordMatch: 'Password match',
    noPasswordMatch: 'Password does not match',
    matchDescription:
      'WEXO uses your Tesla Customer Local Password to get energy data from your Tesla backup system. It also tells WEXO whether your home is on the grid or in an outage.',
    noMatchDescription:
      'Without this connection WEXO can’t get energy data from Tesla and may have out-of-date information about whether your home is on the grid or in an outage.',
    localPasswordLabel: 'Tesla Customer Local Password',
    updateLocalPasswordLabel: 'Update your Tesla Customer Local Password',
    passwordHint: 'This password is different from your Tesla App password.',
    updateButton: 'Update',
    changeForgot: 'Change or forgot password',
    restorePowerQuestion: 'Need to restore power and can’t resolve the password right now?',
    manualOnGrid: 'Manually go on-grid',
    extendBackupTimeQuestion:
      'Need to extend backup time and can’t resolve the password right now?',
    manualOffGrid: 'Manually go off-grid',
    verifyingPassword: 'Thanks for updating your password!',
    verifyPasswordSubtitle:
      'You may return to normal use of the app while WEXO verifies your credentials in the background.',
    goToSettings: 'Go to settings',
  },
  PowerwallForgotChange: {
    '1': [
      'Find your Tesla Backup Gateway serial number on the bottom of the ‘Settings’ screen in the ',
      'Tesla app',
      ' or behind the cover of the unit.',
    ],
    '2': [
      'Open Wi-Fi settings from your mobile device and search for a network named ',
      ' enter the Wi-Fi password: ',
    ],
    '3': ['Open a web browser and enter ', ' or '],
    '4': 'At the bottom of the login screen there is a “Change or forgot password” link',
    '5': 'Go through the process of getting your password and once you have it, enter it into field on the previous screen',
    title: 'Change or Forgot Password',
    teslaGatewaySupportButton: 'Support for connecting to Tesla Gateway',
    listDelimiter: '.',
    done: 'Done',
  },
} as const;
