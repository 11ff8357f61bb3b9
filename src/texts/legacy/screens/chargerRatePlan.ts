/**
 * Supplies the wording for viewing, editing and removing a saved utility rate plan, including the
 * confirmation shown before removal. Its top-level key is also used in the charger texts, but
 * there it sits one level down under the version key, so the two stay separate when the screen
 * texts are spread into one object. Moving either to the other's level would make one replace the
 * other.
 */
export const chargerRatePlan = {
  UtilityRatePlan: {
    title: 'Rate Plan Information',
    setup: 'Setup',
    zipcode: 'Zipcode',
    utility: 'Utility',
    plan: 'Rate Plan',
    notLoaded: 'Your rate plan could not be loaded.',
    noDetails: 'There are no details for your rate plan.',
    buttons: {
      edit: 'Edit',
      removeRatePlan: 'Remove Rate Plan',
    },
    removeRatePlanModal: {
      title: 'Are you sure? ',
      text: 'If you remove your rate plan you will no longer see  your off-peak window in the WEXO Drive scheduler. You can always set your rate plan again later.',
      keepInformation: 'Keep Information',
      removeRatePlan: 'Remove Rate Plan',
    },
  },
} as const;
