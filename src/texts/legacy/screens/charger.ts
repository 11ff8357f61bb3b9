/**
 * Holds the English wording for the WEXO Drive charger, nested by screen under one version key,
 * with no logic of its own. Callers fill each `%{name}` placeholder: `Solar + %{hour}hrs
 * overnight` with 3 reads "Solar + 3hrs overnight", while one hour has its own singular key. The
 * placeholder names are therefore a contract with the calling code, and renaming one here leaves
 * it unfilled there. Sentences with bold or underlined words are cut into before, middle and after
 * pieces, so the spaces at the cuts must stay or words run together. `as const` makes each string
 * a readonly literal type, so key paths are checked at compile time.
 */
export const charger = {
  WexoDrive2_3_X: {
    DriveScreen: {
      headerTitle: 'WEXO Drive',
      chargingOption: {
        onGrid: {
          title: {
            followed: 'Charging %{chargeType}',
            idleUnplugged: 'Set to Charge %{chargeType}',
            notSelected: 'Charge %{chargeType}',
            idleSchedule: 'Set to charge on schedule',
            chargeWithSolar: 'Charge with solar',
            solarWithOneHourTopUp: 'Solar + %{hour}hr overnight',
            solarWithMoreThanOneHourTopUp: 'Solar + %{hour}hrs overnight',
            chargeNow: 'Charge now',
            chargeOnSchedule: 'Charge on schedule',
          },
          subtitle: {
            speed: {
              followed: 'Speed throttled to assist home',
              followedMax: 'Max possible speed',
            },
            schedule: {
              observed: '%{startLT} - %{endLT} • %{chargingDays}',
              unrestricted: 'Until vehicle reaches limit',
              followedEndOnly: 'Until %{endLT}',
              idleOutOfHours: '%{startLT} to %{endLT}',
              idleStartOnly: 'starting %{startLT}',
              idle: 'Vehicle not charging',
              everyDay: 'Every day',
              weekdays: 'Weekdays',
            },
            solar: {
              followed: '%{percentage}% of solar going to EV, %{percentageRemainder}% to home',
              notEnough: 'Not enough solar available',
              lowSolarTrickleCharge: 'Low solar, trickle charging',
              lowSolarReducingRateCharge: 'Low solar, reducing rate',
              overnightCharge: 'Overnight charging in progress',
            },
            idle: 'Currently not charging',
            unplugged: 'Vehicle unplugged',
            evUnplugged: 'EV not plugged in',
            locked: 'Currently locked',
          },
        },
        offGrid: {
          title: {
            followed: 'Charging during Outage',
            idleUnplugged: 'Set to charge during Outage',
            notSelected: 'Not a Backup Priority',
          },
          subtitle: {
            highPriority: {
              followed: 'Until home battery runs out',
              idle: 'When home battery available',
            },
            lowPriority: {
              followed: 'Until home battery reaches 50%',
              idle: 'Prioritize vehicle to start charging',
            },
            idle: 'Currently not charging',
            nonEssential: 'Prioritize vehicle to start charging',
            unplugged: 'Vehicle unplugged',
          },
          disabledReason: 'Currently not supported',
        },
      },
      SmartCar: {
        startPersonalizationFunnelModal: {
          title: {
            fullySupported: 'Connect your vehicle',
            notSupported: 'Your vehicle is not supported yet',
          },
          text: {
            fullySupported:
              'Log in to your vehicle account to see your vehicle’s battery charge and range in WEXO.',
            notSupported:
              'You can still personalize your Drive experience by entering some information about your vehicle.',
          },
          buttons: {
            smartcarFunnel: 'Connect vehicle',
            customFunnel: 'Enter details manually',
            customFunnelSmartcar: 'Continue without connecting',
          },
        },
        reconnectModal: {
          title: 'Are you sure you want to disconnect and reconnect your vehicle?',
          mainButton: 'Reconnect vehicle',
          secondaryButton: 'Not right now',
        },
        deeplinkErrorModal: {
          accessDenied: {
            title: 'Are you sure?',
            subtitle:
              'Only by connecting your vehicle account will you be able to view battery charge and range in WEXO.',
            retryButton: 'Connect and allow access',
            dismissButton: 'Continue without connecting',
          },
        },
        connectionRetryModal: {
          troubleConnecting: 'Unable to connect',
          troubleDisconnecting: 'Trouble disconnecting vehicle',
          defaultErrorText:
            'Something went wrong and we were unable to connect to your vehicle account. You can still personalize without connecting.',
          VehicleAlreadyLinked: 'Vehicle connected to a different WEXO Drive',
          mainButton: 'Try again',
          secondaryButton: 'Continue without connecting',
        },
        disconnectionModal: {
          title: 'Disconnecting your vehicle',
        },
        timestampMessage: 'Battery charge and range updated %{time}',
      },
      DriveModal: {
        generic: {
          title: 'Charge %{chargeType}',
          successModal: {
            title: 'Done!',
            singleDriveSubtitle: 'WEXO Drive set to Charge %{chargeType}',
            multiDriveSubtitle: 'WEXO Drives set to Charge %{chargeType}',
            chargeOnScheduleSubtitle:
              'Drive is now set to Charge on schedule mode. Please remove any charging schedules set up in your vehicle account to avoid conflicts.',
          },
          lockUnlockErrorModalSubtitle:
            "We currently can't communicate with your WEXO Panel or WEXO Drive. Please try again in a few minutes",
        },
        bySchedule: {
          mainButton: 'Set Schedule',
          title: 'Charge on schedule',
          subtitleRatePlan: 'Off-peak window for your rate plan',
          subtitleNoRatePlan: 'Add your rate plan to see off-peak time',
          from: 'From:',
          to: 'To:',
          leftToggleLabel: 'Weekdays',
          rightToggleLabel: 'Every day',
          anytimeOnWeekends: 'Drive will charge your vehicle anytime on weekends',
          peakHoursApplyEveryDay: 'Not recommended as peak hours apply to every day',
          energyMoreExpensiveDuringHours: 'Energy may be more expensive during these hours',
          combinedWarning:
            'Energy may be more expensive during these hours, and may include peak pricing on weekends.',
        },
        bySolar: {
          prioritizationStep: {
            title: 'What should WEXO prioritize?',
            firstOption: {
              title: 'My Vehicle',
              description: 'All available sunshine will be used to charge your vehicle.',
            },
            secondOption: {
              title: 'My Home',
              description: 'All excess sunshine will be used to charge your vehicle.',
            },
          },
          gridUsageStep: {
            titleVehiclePrioritized: 'If your vehicle isn’t charged by sunset?',
            titleHomePrioritized: 'If there is not enough sunshine:',
            info: 'Your vehicle may not always reach desired charge.',
            firstOption: {
              title: 'Use the Grid',
              description: 'Your vehicle may charge from the grid occassionally.',
            },
            secondOption: {
              title: "Don't use the Grid",
              description: 'Your vehicle will never charge from the grid.',
            },
          },
          description:
            'Plug in your vehicle whenever you are at home. WEXO Drive charges it with excess solar that would otherwise be exported to the grid.\n\nTo supplement solar with overnight charging, drag the slider to the number of hours you need.',
          mainButtonText: 'Enable',
          note: 'Note: overnight charging begins at midnight and charges at the maximum possible speed.\n',
          visitFAQs: {
            beforeUnderlineText: 'Still have questions? Please visit ',
            underlineText: 'WEXO FAQs',
            afterUnderlineText: ' page for more information',
          },
          solarSlider: {
            title: 'Solar ',
            topUpTitle: '+ overnight',
            only: 'only',
            solarSteps: {
              solarOnly: 'Solar only',
              oneHour: '1hr',
              twoHours: '2hrs',
              threeHours: '3hrs',
              fourHours: '4hrs',
            },
          },
        },
        bySpeed: {
          subtitle:
            'Charges vehicle at max possible speed. Throttles down when needed to assist home.',
          mainButtonText: 'Enable',
          title: 'Charge now',
        },
        offGrid: {
          content:
            'Prioritize circuit to charge vehicle. To avoid rapid depletion of your home battery, vehicle will always charge at a low, fixed speed.',
          mainButtonText: 'Go to Backup',
        },
      },
      WexoDriveAvatar: {
        connectVehicle: 'Connect vehicle',
      },
      aboutWexoDrive: {
        headerTitle: 'About WEXO Drive',
        questionSection: {
          title: 'Which charging mode is right for me?',
          description: 'WEXO Drive offers various ‘modes’ to suit your EV charging needs.',
        },
        chargeNowSection: {
          title: '“I need to charge now”',
          description: {
            beforeBoldText: 'Select ',
            boldText: '‘Charge now’',
            afterBoldText:
              ' which will deliver the fastest rate of charge possible to your vehicle.',
          },
        },
        chargeOnScheduleSection: {
          title: '“I want to charge at a specific time”',
          description: {
            beforeBoldText: 'If you want to limit charging to specific hours of the day, use ',
            boldText: '‘Charge on schedule’.',
            afterBoldText:
              ' Customers with time-of-use utility rates, for example, can use this mode to restrict charging to off-peak hours.',
          },
        },
        ChargeWithSolarSection: {
          title: '“I want to charge with my solar energy”',
          description: {
            beforeBoldText: 'Select ',
            boldText: '‘Charge with solar’',
            afterBoldText:
              ' which charges your vehicle with excess solar energy. Charging speed follows the solar available to import as little grid energy as possible, which makes it the cheapest and greenest option for many customers.\n\nNeed a little more range? Add overnight charging for a few hours at full speed.\n\n',
            noteText:
              'Note: There must be at least 1440 W of excess solar to begin charging. Drive may occasionally trickle charge from the grid to limit charge session interruptions when there is limited solar production for your EV and other loads.',
          },
        },
        needHelpSection: {
          title: 'Need more help?',
          description: {
            beforeUnderlineText: 'Please visit ',
            underlineText: 'WEXO FAQs',
            afterUnderlineText: ' page for more\ninformation',
          },
        },
      },
      chargeTypePreposition: {
        offGrid: 'during an Outage',
        dynamically: 'Dynamically',
        schedule: 'on schedule',
        withSolar: 'with solar',
        now: 'now',
        solar: 'solar',
        with: 'with',
        on: 'on',
      },
      statsLink: 'WEXO Drive stats',
    },
    UtilityRatePlan: {
      RatePlanSavedDropdown: {
        title: 'Rate Plan Saved',
        subtitle: 'Your charging schedule has been updated based on your rate plan.',
      },
    },
    Personalization: {
      Funnel: {
        notLoaded: 'The list could not be loaded.',
        CarMakeSelection: {
          title: 'Select Vehicle Make',
          placeholder: 'Search for a make',
        },
        CarCustomMakeSelection: {
          title: 'Enter Vehicle Make',
        },
        CarModelSelection: {
          title: 'Select Vehicle Model',
          placeholder: 'Search for a model',
        },
        CarCustomModelSelection: {
          title: 'Enter Vehicle Model',
        },
        CarYearSelection: {
          title: 'Select Vehicle Year',
        },
        CarVersionSelection: {
          title: 'Select Vehicle Version',
          placeholder: 'Search for a version',
        },
      },
      skip: 'Skip',
      next: 'Next',
      dontConnect: 'Continue without connecting',
    },
    CoSFunnel: {
      Welcome: {
        title: 'Welcome to Charge \non Schedule',
        titleSettings: 'Add your rate plan',
        subtitle:
          'Schedule when your vehicle charges at max possible speed. Optimize your schedule around your time-of-use rate plan to save.',
        subtitleSettings:
          "Personalize your WEXO experience and save money by selecting your utility rate plan. If you have WEXO Drive, we'll use it to optimize your charging schedule.",
        scheduleManuallyButton: 'Schedule Manually',
        findYourRateButton: 'Find Your Rate Plan',
      },
      Funnel: {
        steps: {
          zipcode: 'Zip code',
          utility: 'Utility',
          ratePlan: 'Plan',
          review: 'Review',
        },
        searchbarPlaceholder: 'Search for Rate Plan',
        planHint:
          'The best way to find your rate plan is by checking your most recent electricity bill.',
        headerTitle: 'Select Rate Plan',
        scheduleManuallyButton: 'Schedule Manually',
        backToSettingsButton: 'Back to settings',
        otherOptionModal: {
          title: 'Rate plan unavailable',
          zipcodeSubtitle: 'We do not yet support rate plans for your zip code.',
          utilitySubtitle: 'We do not yet support your utility.',
          planSubtitle: 'We do not yet support your rate plan.',
        },
        backArrowModal: {
          title: 'Are you sure? ',
          subtitle:
            'By telling us your rate plan we can identify the lowest-cost time window for charging.',
          selectRatePlanButton: 'Select Rate Plan',
          backButton: 'Back',
        },
        IDontKnowModal: {
          title: 'Don’t know your rate plan?',
          subtitle:
            'We’ll suggest a common time window. Once you know your rate plan, you can set it later.',
          settingsSubtitle: 'No worries, you can come back later to indicate your rate plan.',
        },
        ReviewStep: {
          title: 'Your plan information',
          zipcode: 'Zipcode',
          utility: 'Utility',
          ratePlan: 'Rate Plan',
          saveButton: 'Save Rate Plan',
          recommendedSchedule: {
            title: 'Recommended schedule',
            subtitle: 'Based on your rate plan. Please verify with your utility for accuracy',
            weekDays: 'Weekdays',
            weekend: 'Weekend',
            everyday: 'Everyday',
            anytime: 'Anytime',
            timeWindow: '%{startTime} - %{endTime}',
          },
          settingsUpdatedModal: {
            title: 'Updated',
            text: 'Your WEXO Drive charging schedule has been automatically updated to match your rate plan’s off-peak window.',
          },
        },
      },
    },
    Flow: {
      wexoDriveCard: {
        wexoDrive: 'WEXO Drive',
        manageCharge: 'Manage Charge',
        noDataLoaded: 'There is no data related with WEXO Drive yet.',
      },
      homeCard: {
        noDataLoaded: 'There is no data related with how you used energy this week yet.',
      },
    },
    CircuitDashboard: {
      about: 'About',
      changeVehicle: 'Change vehicle',
      smartcarNotConnected: {
        mainText: 'Connect vehicle to view battery charge and range.',
        connectButton: 'Connect vehicle',
        changeButton: 'Change vehicle',
      },
      smartcarConnected: {
        mainText: 'Drive is connected to your vehicle account',
        arrowLink: 'Vehicle account',
      },
    },
    Others: {
      wexoDriveDefaultName: 'WEXO Drive 1',
    },
  },
} as const;
