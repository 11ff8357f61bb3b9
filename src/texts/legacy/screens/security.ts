/**
 * Wording for 2-step verification, by SMS or by authenticator app: setting up a method, entering
 * the code, the active state and removal. `%{phoneNumber}` in `SMSActivated` is a slot to be
 * filled before the text is shown, so its name must match the value handed in. `headsUp` is one
 * sentence in two pieces, and the space after the colon separates them. `errors` and `common` name
 * no method, so a change there has to suit both. The code length is written out in `verifySMS` and
 * in `verifyTOTP`, and again in the login texts of `signIn`, so these must change together.
 */
export const security = {
  securityStack: {
    securitySettings: {
      title: '2-step verification',
      description: 'Add an additional layer of security to your account during login.',
      options: {
        useAuthApp: 'Authentication App',
        useSMS: 'SMS authentication',
      },
      headsUp: [
        'Heads up: ',
        'Only one authentication method can be enabled at a time. Remove a method to add a new one.',
      ],
    },
    setupSMS: {
      title: 'SMS Authentication',
      description:
        'Help keep your account safe by adding multiple layers of protection. Enter your phone number to receive a code via SMS.',
      label: 'Phone Number',
      cta: 'Send Code',
    },
    SMSActivated: {
      title: 'SMS Authentication',
      description:
        'You will receive a SMS at %{phoneNumber} every time to log in into your WEXO Home App.',
      cta: 'Done',
    },
    verifySMS: {
      title: 'SMS Authentication',
      expandedTitle: 'Enter the 6-digit code sent to your phone',
      description: "This helps keep your account secure by verifying that it's really you",
      resendCode: 'Resend code',
      successBannerTitle: 'Two-Factor Authentication Enabled',
      successBannerSubtitle:
        'You will receive a code via SMS every time you log in into your WEXO Home App.',
    },
    SMSEnabled: {
      title: 'SMS Authentication',
      expandedTitle: 'SMS Authentication Activated',
      description: 'If you need to remove this at anytime simply tap remove SMS Authentication.',
      remove: 'Remove SMS Authenticator',
      cta: 'Done',
    },
    setupTOTP: {
      title: 'Authenticator App',
      notLoaded: 'Your key could not be loaded.',
      instructionsTitle: 'Steps',
      clipboardLabel: 'Copy Key',
      steps: {
        first: 'Install an authenticator app on your mobile device.',
        second: 'Copy Key',
        third: 'Open your authenticator app and enter the copied key.',
      },
      cta: 'Continue',
    },
    verifyTOTP: {
      title: 'Authenticator App',
      expandedTitle: 'Enter the 6-digit code from the authenticator app',
      description: 'This helps keep your account secure by verifying that it’s really you',
      successBannerTitle: 'Two-Factor Authentication Enabled',
      successBannerSubtitle:
        'You will receive a code on your authentication app every time you log in into your WEXO Home App.',
    },
    TOTPEnabled: {
      title: 'Authenticator App',
      expandedTitle: 'Authenticator App Active',
      description: 'If you need to remove this at anytime simply tap remove temporary login code.',
      remove: 'Remove temporary login code',
      cta: 'Done',
    },
    removeMFA: {
      description: 'You can always add a new authenticator method later on.',
      remove: 'Remove',
      cancel: 'Cancel',
    },
    errors: {
      codeMismatch: 'Code does not match.',
      expiredCode: 'Provided code has expired. Try again.',
      generic: 'Error verifying code. Try again.',
    },
    common: {
      configure: 'Set up',
      continue: 'Continue',
      mfa: '2-step verification',
      enterCode: 'Enter code',
      pasteFromClipboard: 'Paste from clipboard',
    },
  },
  MFAConfig: {
    errors: {
      noCurrentUser: 'Your security settings could not be loaded. Please go back and try again.',
    },
  },
  SetupSMS: {
    attemptLimitExceeded: 'Attempt limit exceeded, please try again after some time.',
    invalidPhoneFormat: 'Please enter a valid phone number',
  },
} as const;
