/**
 * Holds the wording of three app-wide states: an outdated app, a missing connection and an
 * unexpected error. No entry has a placeholder or is a list, so each lookup gives one finished
 * string without options. `Offline` has no button text, unlike the other two.
 */
export const app = {
  ForceUpgrade: {
    header: 'Your App is Out of Date',
    description:
      'Please visit the app store to get the latest version of the WEXO Home app with the newest features.',
    buttonText: 'Update WEXO Home App',
  },
  Offline: {
    header: 'No Network Connection',
    description:
      'The WEXO app needs to be connected to the internet to communicate with your panel.',
  },
  ErrorFallback: {
    header: 'Sorry, there was an error.',
    description:
      'We know what caused the issue and are working to fix it immediately. Please relaunch the app to continue.',
    retryButton: 'Relaunch App',
  },
} as const;
