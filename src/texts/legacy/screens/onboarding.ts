/**
 * Wording for setting up an account: creating it, naming the home and marking circuits that stay
 * on, plus a testing screen. It is plain nested data without logic, and a text is reached by its
 * path, such as `onboarding.NameYourHome.title`, so renaming a key breaks the code that reads it.
 * `as const` gives the strings literal types and makes `onboardingList` a readonly tuple of two,
 * but that holds for the type checker only: nothing is frozen at run time. Under
 * `disabledDropdown` the keys are the reasons why a circuit can't be picked, and each holds a
 * `title` and a `message`.
 */
export const onboarding = {
  CreateAccount: {
    title: 'Create your Account',
    subtitle: 'Tell us a little about you to finish setting up your account.',
    nameLabel: 'Name',
    namePlaceholder: 'Enter your full name',
    emailPlaceholder: 'Email address',
    phoneLabel: 'Phone number',
    phonePlaceholder: 'Enter your phone number',
    passwordPlaceholder: 'Choose a password',
    repeatPasswordPlaceholder: 'Confirm your password',
  },
  NameYourHome: {
    title: 'Name your Home',
    placeholder: 'Name your home',
    nameLabel: 'Name',
  },
  AlwaysOnCircuits: {
    header: 'Always-on Circuits',
    notLoaded: 'Your circuits could not be loaded.',
    subtitle:
      'Select internet modem/router location and any other essential circuits that should always be available.',
    onboardingList: [
      'WEXO will ensure these circuits are powered during outages (if you have a battery)',
      'WEXO will prevent you from accidentally turning off these circuits and disconnecting your internet',
    ],
    successModal: {
      title: 'Done!',
      subtitle: 'Circuits have been marked as containing a router or modem.',
    },
    disabledDropdown: {
      isNeverBackupOrIsShedable: {
        title: 'Control Disabled',
        message:
          "This circuit has been marked for load management by your installer, and shouldn't contain network equipment. Please contact WEXO if this is incorrect.",
      },
      isWexoDrive: {
        title: 'WEXO Drive cannot be selected',
        message:
          "WEXO Drive automatically throttles up or down depending on your home's energy needs.",
      },
      isGenericLoadManaged: {
        title: 'Managed circuit cannot be selected',
        message: 'This circuit is currently enrolled in Kindra load management.',
      },
    },
  },
  TestingScreen: {
    title: '(Testing screen)',
    dropdownTitle: 'Success',
    dropdownSubtitle:
      'Remember: This is a testing screen only for UX/UI purposes, any query or mutation is done.',
  },
} as const;
