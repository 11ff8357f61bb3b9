/**
 * Holds the wording for editing a circuit's appliances and for enrolling them in monitoring,
 * including the questions asked before leaving. `selectedAppliances` doesn't use the `one` and
 * `other` plural entries: the caller passes the ending itself, so 3 with "s" gives "3 appliances
 * selected" and 1 with an empty ending gives "1 appliance selected". Both values are required,
 * even when the ending is empty. The closing sentence about the FAQs is split into two entries,
 * and the space at the end of `visitOurFAQs` separates them when they are shown side by side.
 * Entries with `%{name}` expect wording that fits mid-sentence, as in "Select the brand of your
 * dryer".
 */
export const appliances = {
  AppliancesDashboard: {
    saveQuestionTitle: 'Exit without saving?',
    saveQuestionSubtitle: 'You will lose changes unless you save them.',
    selectedAppliances: '%{appliances} appliance%{plural} selected',
    saveChanges: 'Save Changes',
    dontSaveChanges: "Don't Save Changes",
    infoUpdatedSubtitle: '%{circuit} appliances have been updated.',
    stay: 'Stay',
    leave: 'Leave',
    disabledByEnrollmentModalTitle: 'Appliance enrolled in a program',
    disabledByEnrollmentModalSubtitle:
      'This appliance cannot be edited or removed because is currently enrolled in a program.',
  },
  ModalSpaces: {
    inputPlaceholder: 'Search appliances',
    confirmationModalTitle: 'Would you like to save changes?',
    saveChanges: 'Save Changes',
    addAppliances: 'Add appliances',
    declineButton: "Don't Save Changes",
    searchPlaceholder: 'Search appliances',
  },
  ApplianceMonitoring: {
    qualifiedApplianceList: {
      title: 'Select one or more appliance(s) to enroll',
      subtitle: 'Choose from the list of circuits below to provide additional details.',
      enrollAndContinue: 'Continue',
      enrolled: '%{name}, enrolled',
    },
    applianceForm: {
      title: 'Select the style that best matches your %{name}',
      textInputMustBeNumeric: 'Invalid value. Must be a number',
    },
    brandAndModelSelection: {
      title: 'Select the brand of your %{name}',
      brandLabel: 'Brand Name',
      modelLabel: 'Model (Optional)',
    },
    common: {
      continue: 'Continue',
    },
    ThanksForEnrollingAppliances: {
      title: 'Thank you for enrolling',
      done: 'Done',
      whatHappensNext: 'What happens next:',
      firstStep:
        'Sit back and relax! Your WEXO Panel is in “learning mode” gathering power signatures.',
      secondStep: 'We’ll reach out if we have questions about the appliance(s) you’ve enrolled.',
      visitOurFAQs: 'Visit our FAQs ',
      toLearnMore: 'to learn more.',
    },
    exitModal: {
      title: 'Are you sure?',
      textBrandModelScreen:
        'The appliance you are currently enrolling will not be saved. You can always start enrollment from the Flow screen.',
      textFormScreen: 'We’re almost done. Heads up, your current appliance info will not be saved.',
      textListScreen: 'Your enrolled appliances will be saved.',
      continueEditing: 'Continue editing',
      exit: 'Exit',
    },
  },
} as const;
