/**
 * Wording from the first carousel through login, password reset, invitations and simulated homes
 * to the terms of service. `%{email}` is a slot in `ResetPasswordRequest.successModal.subtitle`
 * and in `RequestInvite.message`, whereas `messageAuto` has none and can be shown without an
 * address. The `**` pairs in `thirdImage` mark words for emphasis and show up as asterisks unless
 * the reader of the text handles them. The terms line is split so that its parts can be handled
 * apart: `termsText` ends with a line break, then come `policy`, `and` with a space on either
 * side, and `termsOfService`.
 */
export const signIn = {
  Carousel: {
    firstImage: {
      title: 'See your energy',
      description: 'Follow how your home makes, stores and uses energy, circuit by circuit.',
    },
    secondImage: {
      title: 'Control your home',
      description: 'Turn circuits on and off from anywhere.',
    },
    thirdImage: {
      title: 'Be ready for outages',
      description:
        'Pair WEXO with a battery to dynamically control your backup priorities as **Must have**, **Nice to have**, and **Not essential**.',
    },
    submitButton: 'Get Started',
  },
  Login: {
    emailPlaceholder: 'Email address',
    passwordPlaceholder: 'Password',
    login: 'Log in',
    forgotPassword: 'Forgot password',
    resendAccessLink: 'Resend Access Link',
    simulatedWexoHome: 'Explore a Simulated WEXO Home',
    MFA: {
      TOTP: {
        title: 'Authenticator App',
        expandedTitle: 'Enter the 6-digit code from the authenticator app',
        description: 'This helps keep your account secure by verifying that it’s really you',
        cta: 'Enter Code',
      },
      SMS: {
        title: 'SMS Authentication',
        expandedTitle: 'Enter the 6-digit code sent to your phone',
        description: 'This helps keep your account secure by verifying that it’s really you',
        cta: 'Enter Code',
      },
      homeNotLoaded: 'Your home could not be loaded.',
      resendCodeDropdown: {
        title: 'Code has been resent',
        subtitle: 'A new confirmation code has been sent via SMS',
      },
    },
  },
  ResetPasswordRequest: {
    title: 'Reset Password',
    subtitle: 'A message will be sent to your address containing a link to reset your password.',
    inputPlaceholder: 'Enter your email address',
    submitButton: 'Send Email',
    successModal: {
      title: 'Email sent',
      subtitle: 'An email has been sent to %{email}, follow the instructions to reset the password',
    },
  },
  ResetPassword: {
    title: 'Reset Password',
    subtitle: 'Please enter a new password.',
    passwordPlaceholder: 'New password',
    confirmPlaceholder: 'Confirm Password',
    submitButton: 'Save Password',
    successBannerTitle: 'New password saved',
    successBannerSubtitle: 'Please log in using your new password.',
  },
  RequestInvite: {
    title: 'Check email for new invite',
    messageAuto:
      'Your invitation has expired, so we just sent you a new one. Tap the link in the new email or use its temporary password to create your WEXO Home account.',
    message:
      'If the email %{email} is linked to an active WEXO Panel, you will receive a new invitation to create your WEXO Home account. Please check your inbox and spam folder for an invitation titled "Welcome to WEXO!"',
    returnToLogin: 'Return to login',
  },
  RequestInviteLogin: {
    title: 'Resend Access Link',
    bulletFirst: 'Enter the email address that you gave to the installer of your WEXO Panel.',
    bulletSecond:
      'If you have not given one yet, please give your installer an email address. After the installation you will receive an invitation to create your account.',
    submitButton: 'Resend Link',
    inputPlaceholder: 'Enter your email address',
  },
  SimulatedWexoHome: {
    entryPoint: {
      standard: {
        title: 'The Devav Ezuduvizo',
        description: 'A WEXO home powered by the sun and backed up with a home battery.',
        bannerSubtitle: '',
      },
      drive: {
        title: 'The Ziraz Uravuveda',
        description: 'Like the Devav ezuduvizo with a WEXO Drive vehicle charger.',
        bannerSubtitle: '',
      },
      sales: {
        title: 'The Vozoza Rarud',
        description:
          'Powered by the WEXO Panel and WEXO Drive, with Charge with Sunshine and more.',
        bannerSubtitle: '',
      },
      haveACode: 'Have a Code?',
      exitSimulations: 'Exit Simulations',
    },
    inputCode: {
      code: 'CODE',
      accessSimulations: 'Access Simulations',
      resetAccessLevel: 'Reset Access Level (Dev Feature)',
    },
  },
  TermsOfService: {
    title: 'We have updated our Terms of Service',
    subtitle:
      'We have updated our terms of service to provide clearer guidelines on user data privacy and security.',
    newUpdates: 'New updates',
    termsText: 'I have read and accept the terms of the\n',
    policy: 'WEXO Privacy Policy',
    and: ' & ',
    termsOfService: 'Terms of Service',
  },
} as const;
