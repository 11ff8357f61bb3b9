/**
 * Holds the wording for Kindra settings, its welcome and help pages, overload protection during a
 * blackout, and event details. The three priority errors together describe one order from top to
 * bottom: heat strip, indoor blower, outdoor compressor; a change to that rule must be reflected
 * in all three. Event sentences are assembled from fragments whose edge spaces matter, for example
 * "WEXO temporarily limited power to " + "appliance(s)" + " in order to power your " + "highest
 * use" + " circuits.", where the fallbacks stand in for missing names. Limits use kW for backup
 * and A on grid, so the caller must pass a value in the matching unit. Bullet lists are single
 * strings split by newlines.
 */
export const loadManagement = {
  KindraSettings: {
    title: 'Kindra',
    eventPreferences: 'Event preferences',
    notLoaded: 'Your circuits could not be loaded.',
    description:
      '\u200bPersonalize your experience by prioritizing which circuits/appliances WEXO should manage first during a high current event. Changes made during high current events will only affect subsequent events.',
    handle: { name: 'Priority of %{name}', place: '%{place} of %{places}' },
    unsavedChanges: {
      title: 'Would you like to save changes?',
      text: 'Updated preferences will apply to your next Kindra event.',
      saveButton: 'Save changes',
      dontSaveButton: 'Continue without saving',
    },
    unsavedChangesOnSwitchPanel: {
      title: 'Are you sure?',
      text: 'You will lose changes unless you save them.',
      saveButton: 'Continue without saving',
      dontSaveButton: 'Go back',
    },
    successDropdown: {
      title: 'Done!',
      message: 'Managed appliances/circuits updated.',
    },
    lookingForSomething: {
      firstText: 'Looking for something?',
      secondText: 'We’ve excluded items that must never be managed from the list.',
      link: 'Manage Always-on Circuits',
    },
    HVACPriorizationModal: {
      title: '%{errorType} priority error',
      button: 'Close & Reset',
      text: {
        outdoorAbove:
          'Outdoor compressor circuits cannot be placed above heat strip or indoor blower circuits.',
        heatStripNotFirst:
          'Heat strip circuits cannot be placed below indoor blower or outdoor compressor circuits.',
        indoorAboveHeatStripOrBelowOutdoor:
          'Indoor blower circuits cannot be placed above heat strip or below outdoor compressor circuits.',
      },
    },
    miniSplitStates: {
      connected: 'Connected to WEXO',
      notCompatible: 'Not yet compatible with WEXO',
      reconnectToWEXO: 'Reconnect to WEXO',
      connect: 'Connect to WEXO',
    },
    kumoCloudOnCloseModal: {
      title: 'Are you sure?',
      text: 'Are you sure you want to exit without saving changes?',
      buttons: {
        continue: 'Continue sign in',
        exit: 'Exit',
      },
    },
    miniSplitModal: {
      title: {
        nonDetected: 'WEXO could not find a compatible mini-split',
        moreThanOneDetected: 'WEXO found multiple compatible mini-splits',
        autoDiscoveryTimeout: 'WEXO found a compatible mini-split but cannot connect',
      },
      message: {
        nonDetected:
          'Compatible mini-splits are single-zone Mitsubishi MUZ-GS models connected to same network as WEXO.',
        moreThanOneDetected:
          "To register a mini-split on this breaker, first turn off all mini-split units except the one connected to this breaker. Then, tap 'try again'. (Tip: If you're unsure which unit is connected to this circuit, try turning the unit off/on and observing the circuit-level consumption data in the WEXO app.)",
        autoDiscoveryTimeout:
          'Double check that WEXO and the mini-split are connected to the same network.',
      },
    },
    miniSplitConnectedAlert: {
      title: 'Your mini-split is connected to WEXO',
      message: 'Be sure to review your Kindra priority order',
    },
  },
  KindraSettingsWelcome: {
    title: 'Welcome to Kindra',
    firstParagraph:
      'WEXO Kindra™ is a smart energy management system that keeps your home from exceeding its electrical service ratings.',
    secondParagraph:
      'Kindra prioritizes management of high-draw household devices that can be managed with minimal disruption or wear.',
    getStarted: 'Get Started',
  },
  AboutKindra: {
    title: 'About Kindra',
    firstSectionTitle: 'Prioritizing appliances',
    firstSection:
      'WEXO gives you the ability to modify the default Kindra circuit priority order. If you choose to re-prioritize circuits, we encourage you to follow these guidelines.',
    secondSectionTitle: 'What is suitable to be prioritized first (top of list)?',
    secondSectionBulletList:
      'Appliances that cause minimal disruption to your lifestyle when limited\nAppliances that use a lot of power during peak operating times',
    secondSectionExamples: [
      'Examples:',
      ' EV charger, tank resistance water heater,  indoor HVAC (furnace/air handler/resistive heater), pool pump',
    ],
    thirdSectionTitle: 'What should usually be prioritized last (bottom of list)?',
    thirdSectionBulletList:
      'Appliances with compressors\nAppliances with internal clocks\nItems, that if interrupted, could cause frustration or harm to people or property',
    thirdSectionExamples: [
      'Examples:',
      ' Heat pump water heater, outdoor AC (compressor), range/oven, sump pump',
    ],
    needMoreHelp: 'Need more help?',
    contactWexo: 'Contact WEXO Customer Support',
  },
  KindraOffGridSettings: {
    title: 'Backup overload protection',
    howItWorksBody:
      'During a blackout your backup energy sources provide a limited amount of power. WEXO will pause or throttle breakers to protect backup energy sources from accidental overload.',
    switchTitleEnabled: 'Overload protection enabled',
    switchTitleDisabled: 'Overload protection disabled',
    saveButton: 'Save Changes',
  },
  KindraEvent: {
    kindraEventInfo: {
      notLoaded: 'Your Kindra event could not be loaded.',
      header: {
        title: 'Kindra Event',
        recapTitle: 'Kindra Event Recap',
        offGridServiceTitle: 'Backup overload protection event',
      },
      recapLinkToSettings: {
        needToMakeChanges: 'Need to make changes?',
        youCanManageTheOrder:
          'You can manage the order in which WEXO turns off circuits during Kindra events.',
        visitKindraSettings: 'Visit Kindra settings',
      },
      affectedCircuits: {
        limitedPower: 'WEXO temporarily limited power to ',
        limitingPower: 'WEXO is temporarily power limiting ',
        fallbackEmptyLimitedCircuits: 'appliance(s)',
        toPowerYour: ' in order to power your ',
        fallbackEmptyPoweredCircuits: 'highest use',
        circuits: ' circuits.',
        dot: '.',
        offGridServiceLimitTitle: 'Protecting your backup system',
        offGridServiceLimitBody: 'Backup overload setpoint: %{limit} kW',
        onGridServiceLimitBody: 'Kindra setpoint: %{limit} A',
      },
      details: {
        perYear: ' / year',
        minute: ' minute',
        minutes: ' minutes',
        eventFrequency: 'Event frequency',
        breakersManaged: 'Circuits managed',
        averageDuration: 'Average duration',
        recapDuration: 'Duration',
        info: 'Experience estimates for similar WEXO homes',
        recap: 'Most recent event statistics',
      },
      restoredAppliances: {
        title: 'Circuits managed',
        link: 'See all circuits',
      },
      managedAppliances: {
        title: 'Managed circuits',
        link: 'Explore what’s using the most power',
        noAppliances: 'No appliances listed on managed circuits',
      },
    },
  },
} as const;
