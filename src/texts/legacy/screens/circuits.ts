/**
 * Provides the wording for listing, viewing, editing, grouping and scheduling circuits, as several
 * top-level groups that become siblings once merged with the other screens. Plurals are built by
 * the caller, which passes both the count and the ending: `%{spaces} Active space%{plural}` with 3
 * and "s" reads "3 Active spaces". Keys that speak of rooms or tags show the user the word "area",
 * so a search for the visible word will not lead to the key names. The entries under `disabled`
 * each give a different reason why a circuit can't be controlled, so the caller has to choose the
 * one that matches. `Results for ` ends in a space because the search term follows it.
 */
export const circuits = {
  Circuits: {
    label: 'Circuits',
    title: 'Circuits',
    byActivity: 'By Activity',
    byArea: 'By Area',
    inPanel: 'In Panel',
    subtitle: '%{spaces} Active space%{plural}',
    descriptionSpaces: '%{spaces} Space%{plural}',
    partialSearch: 'Results for ',
    noneFound: 'No circuits found',
    sendBreakerMap: 'Send breaker map ',
    statesSection: {
      tag: 'States',
      states: {
        noActiveSpaces: 'No active circuits',
        noDisabledSpaces: 'No disabled circuits',
        noIdleSpaces: 'No idle circuits',
      },
    },
    roomsSection: {
      tag: 'Areas',
      noTagsTitle: 'Areas make energy personal',
      noTagsDescription:
        'Circuits are defined by your home’s electrical wiring from the time it was built. This can get confusing.',
      noTagsSubDescription: 'Areas are defined by you, and reflect the home you know.',
      buttonAddRoom: 'Add an Area',
    },
    SendBreakerMap: {
      title: 'Send a new breaker map?',
      subtitle: "We'll email the latest breaker map PDF for your WEXO Panel to %{email}",
      yesSendBreakerMap: 'Yes, send new breaker map',
      notRightNow: 'Not right now',
      successTitle: 'New breaker map sent',
      successMessage: 'A new breaker map PDF for your WEXO Panel has been emailed to %{email}',
      errorTitle: 'Oops. Something went wrong.',
      errorMessage:
        "We couldn't complete the request. Please, try again. The issue may resolve itself.",
    },
  },
  CircuitDashboard: {
    editSpaceButton: 'Edit circuit',
    turnOffModal: {
      title: 'Turn %{space} off?',
      subtitle:
        'We detected an appliance called %{sensitiveDevice} in %{name}. All appliances connected to this circuit will be turned off',
    },
    appliancesTitle: 'On this circuit',
    noAppliances: "What's in this circuit",
    addAppliance: 'Add an appliance',
    emptySpaceTitle: 'What is this circuit powering up?',
    emptySpaceSubtitle:
      'List them out and discover things you never knew about your home’s energy use!',
    startListing: 'Start listing',
    dismiss: 'Dismiss',
    schedulesTitle: 'Schedules',
    noSchedules: 'No schedules yet',
    addEvent: 'Add an event',
    consumptionTitle: 'Consumption',
    graphType: 'Consumption',
    search: 'Search for circuits',
    energyUsage: 'Of your total home consumption',
    energySpace: 'How much energy this circuit used',
    energyTime: 'Energy use over time',
    editButton: 'Edit',
    addButton: 'Add',
    disabledCircuit: 'Control Disabled',
    circuitPausedForKindra: 'Circuit paused (Kindra event)',
    isWexoDrive: "WEXO Drive can't be turned off",
    disabled: {
      alwaysOnSet: 'This circuit cannot be controlled because it contains a router or modem.',
      disabledPriorities:
        "This circuit cannot be turned on during an outage because it's a Nice to Have or Non-Essential circuit.",
      outsidePanel: 'This circuit cannot be controlled by this WEXO panel.',
      bottomNoControl:
        'This circuit cannot be controlled because it uses at least one of the bottom four tabs.',
      neverBackupSet:
        "This circuit cannot be turned on during an outage because it exceeds your battery's power capacity.",
      isWexoDrive:
        'For the safety of your home and vehicle the WEXO Drive circuit cannot be turned off.',
      noOffGrid:
        'WEXO Drive cannot be powered during an outage. We apologize for the inconvenience.',
      activeKindraEvent:
        'Control of this circuit is temporarily disabled until Kindra event has ended.',
    },
    forYourSafetyModal: {
      title: 'For your safety',
      kizTitle: 'Turn off at the device',
      singleSubtitle:
        'If you are doing any electrical work, please turn off the breaker on your WEXO panel.',
      kindraSubtitle:
        'We recommend managing your Kindra event by turning household devices down or off instead of disabling circuits from the WEXO Home app.\n\nTurning off at the device keeps power available to run clocks, remotes, and other low power services.',
      understand: 'I Understand',
      dontRemind: "Don't Remind me Again",
      turnOffCircuit: 'Turn off circuit',
      goBack: 'Go Back',
    },
  },
  PanelsScreen: {
    downstreamTitle: 'Downstream Loads',
    upstreamTitle: 'Upstream Loads',
    inPanel: 'Panel Breakers',
    empty: 'Empty',
    solar: 'Solar',
    battery: 'Battery',
    dropdown: {
      title: 'Select a panel view',
    },
  },
  EditSpace: {
    customize: 'Customize your circuit',
    dipoleBreaker: 'Breaker %{breaker1} and %{breaker2}',
    breaker: 'Breaker %{breaker}',
    namePlaceholder: 'Circuit name',
    tagsSection: {
      title: 'Areas',
      noTags: 'This circuit is not in any area yet',
      addTag: 'Add an area',
    },
    appliancesSection: {
      title: 'Appliances',
      noAppliances: 'No appliances on this circuit yet',
      addAppliance: 'Add an appliance',
    },
    updateError: 'Your space edits have **not** been saved',
  },
  RoomsDashboard: {
    viewRoom: 'View area',
    editButton: 'Edit',
    whatsIn: "What's in",
    inThisRoom: 'In this area',
    introButton: 'Add an Area',
    addButton: 'Add',
    tagRoom: 'Area',
    deleteButton: 'Delete Area',
    deleteQuestionTitle: 'Are you sure?',
    deleteQuestionSubtitle: 'You can add a new Area later from the Circuits screen.',
    saveChangesButton: 'Save Changes',
    selectedCircuits: '%{circuits} circuit%{plural} selected',
    cancel: 'Cancel',
    deleteRoomSubtitle: '%{room} have been deleted.',
    updateRoomSubtitle: '%{room} have been updated.',
    createRoomSubtitle: '%{room} have been added.',
  },
  AddTag: {
    newTag: 'New area',
    yourTags: 'Your areas',
  },
  Schedule: {
    label: 'Schedule',
    schedule: 'Schedule',
    addSchedule: 'Add a schedule',
    todayHeadline: 'Today, %{headline}',
    comingSoon: 'Coming soon',
    currently: 'Currently',
    disabledOffgrid: 'Schedules are paused while your home is off-grid.',
    noEvents: 'No events scheduled',
  },
} as const;
