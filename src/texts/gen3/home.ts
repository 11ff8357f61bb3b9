/**
 * Texts for the home screens, nested by screen and section, in i18next's notation. Suffixes belong
 * to the lookup: _one and _other follow the count option, and endings such as _grid_status_outage
 * act as a context, so renaming one breaks its selection. Plural texts here print another value,
 * so both are needed: otherApplianceCount 1 with count 1 gives "1 other large appliance", while 3
 * and 3 gives "3 other large appliances". A word after a comma in a placeholder names a format,
 * and a leading dash, as in the Kindra banner labels, turns off escaping so that breaker names
 * appear as typed.
 */
export const home = {
  batteryPriorities: {
    gridStatus: 'Grid status:',
    title: 'Battery priority',
    subtitle: 'Select breakers to turn off during a power outage to extend your battery.',
    normal: 'Normal',
    outage: 'Outage',
    buckets: {
      available: {
        description_grid_status_normal:
          '{{countdown, string}} available if battery is fully charged',
        description_grid_status_outage: 'Breakers have {{countdown, string}} power remaining',
        title_grid_status_normal: 'Available in an outage',
        title_grid_status_outage: 'Available until battery is empty',
      },
      partiallyAvailable: {
        description_grid_status_normal:
          '{{countdown, string}} available if battery is fully charged',
        description_battery_percentage_above_50_grid_status_outage:
          'Breakers will turn off in {{countdown, string}}',
        description_battery_percentage_below_50_grid_status_outage:
          'Breakers turned off. Battery below 50%',
        title_grid_status_normal: 'Available until 50% battery',
        title_battery_percentage_above_50_grid_status_outage: 'Available until 50% battery',
        title_battery_percentage_below_50_grid_status_outage: 'Unavailable now',
      },
      unavailable: {
        description_grid_status_normal: 'Breakers turn off during a power outage',
        description_grid_status_outage: 'Breakers were turned off due to power outage',
        title_grid_status_normal: 'Unavailable in an outage',
        title_grid_status_outage: 'Unavailable now',
      },
    },
    bucketsDescription: {
      unavailable:
        'Your installer may indicate some breakers are incompatible with the backup system. These cannot be moved.',
      available: {
        cta: 'Edit these critical breakers',
        message: 'Certain breakers cannot be moved.',
      },
    },
  },
  batteryConnectivityLost: {
    title: 'Battery connectivity troubleshooting',
    confirmConnectivityInfo:
      'Confirm the {{batteryName, string}} is powered on and running properly.',
    ensureWiringInfo: 'Ensure communications wiring is routed and terminated correctly.',
    supportButtonLabel: 'See wiring diagram at support.wexo.example',
    restorePower: 'Need to restore power and can’t resolve connectivity right now?',
    overrideGridStatus: 'Override grid status',
  },
  breakerDetails: {
    editCircuitName: {
      multipleCircuitsTitle: 'Rename these breakers',
      onePoleSpaceSubtitle: 'Space {{tabNumber, number}}',
      originalBottomCircuit: 'Original bottom: {{circuitName, string}}',
      originalCircuit: 'Original: {{circuitName, string}}',
      originalInsideCircuit: 'Original inside: {{circuitName, string}}',
      originalOutsideCircuit: 'Original outside: {{circuitName, string}}',
      originalTopCircuit: 'Original top: {{circuitName, string}}',
      singleCircuitOriginalText: 'Original: {{circuitName, string}}',
      singleCircuitTitle: 'Rename this breaker',
      twoPoleSpaceSubtitle: 'Space {{tabNumber1, number}} & {{tabNumber2, number}}',
    },
    header: {
      onePoleSpaceSubtitle: 'Space {{tabNumber, number}}',
      twoPoleSpaceSubtitle: 'Space {{tabNumber1, number}} & {{tabNumber2, number}}',
    },
    offForNow: 'Off for now. It comes back on by itself as soon as it can.',
    turnOnKindraBreakerWarning: {
      subtitle:
        'Turning this breaker on may cause Kindra to turn other breakers off to keep electricity flow below setpoint.',
      title: 'Kindra has paused this breaker',
      turnOnAnyway: 'Turn on anyway',
    },
  },
  deviceList: {
    backupSystemOverview: {
      batteryPercentageLabel: 'Battery charge',
      batteryRemainingTimeLabel: 'Battery time remaining\nif an outage were to occur.',
      state: {
        charging: 'Charging',
        discharging: 'Discharging',
        idle: 'Battery idle',
      },
    },
    carouselItem: {
      upgradeTagText: 'UPGRADE',
      backupSystem: {
        title: {
          franklinWh: {
            aPowerX: 'Franklinwh aPower X',
          },
          tesla: {
            powerwall2Ac: 'Tesla Powerwall 2 AC',
            powerWall3: 'Tesla Powerwall 3',
            powerwallPlus: 'Tesla Powerwall Plus',
          },
        },
      },
      upgradeDescription: {
        battery: {
          title: 'Be prepared, save money',
          subtitle:
            'A battery gives you uninterrupted backup power, gets more value out of your solar, and can save or earn you money by discharging at peak hours.',
        },
        drive: {
          title: 'Smart EV charging',
          subtitle:
            'WEXO Drive works within your home’s existing electrical service and maximizes charging, up to 45 driving miles per hour.',
        },
        solar: {
          title: 'Upgrade to solar',
          subtitle:
            'Home solar offsets your utility cost and, with a battery, extends your outage resilience. A 30% federal tax credit may apply.',
        },
      },
    },
    driveOverview: {
      title: {
        charging: 'Drive charging',
        faulty: 'Drive has a fault',
        locked: 'Drive locked',
        notConnected: 'Drive not connected',
        notPluggedIn: 'Drive not plugged in',
        notSetUp: 'Drive not set up',
        pluggedIn: 'Drive plugged in',
        throttled: 'Drive throttled',
        updating: 'Drive updating',
      },
    },
    panelOverview: {
      panelPower: 'Panel power',
    },
    solarOverview: {
      description: {
        toBattery: 'To battery',
        toGrid: 'To grid (or upstream)',
        toHome: 'To home',
        totalToday: 'Total today',
      },
      title: {
        solarIdle: 'Solar idle',
        solarProducing: 'Solar producing',
      },
    },
  },
  energyConsumption: {
    chart: {
      kwTotal: 'kW total',
    },
    share: '{{percentage}} %',
    unnamedBreaker: 'Unnamed breaker',
  },
  home: {
    energyConsumption: {
      header: 'What’s on now',
      otherBreakers: 'OTHER BREAKERS',
      topBreakers: 'TOP {{count}} BREAKERS',
    },
    energyFlow: {
      battery: 'Battery',
      drive: 'EV charging',
      grid: 'Grid',
      home: 'Home power',
      solar: 'Solar',
    },
    header: {
      alerts: 'System alerts',
    },
    homeState: {
      energyConsumptionLevels: {
        high: 'high usage',
        low: 'low usage',
        medium: 'medium usage',
      },
      energyUsageDescription: {
        multiple240vBreakers_one:
          '{{applianceName, string}} & {{otherApplianceCount, number}} other large appliance in use.',
        multiple240vBreakers_other:
          '{{applianceName, string}} & {{otherApplianceCount, number}} other large appliances in use.',
        no240vBreakers: 'Only lights and outlets are in use.',
        one240vBreaker: '{{applianceName}} is the only large appliance in use.',
      },
      energyUsageFlow: {
        exportingBattery: 'Exporting battery to the grid',
        exportingSolar: 'Exporting solar to the grid',
        exportingSolarAndBattery: 'Exporting solar and battery to the grid',
        importingGrid: 'Powered by the grid electricity',
        importingGridAndProducingSolar: 'Powered by solar and grid electricity',
        importingGridUsingBatteryAndSolar: 'Powered by solar, battery, and grid electricity',
        outageUsingBattery: 'Powered by battery',
        outageUsingBatteryAndSolar: 'Powered by solar and battery',
      },
      overdue: 'We can’t load your home right now, but we’ll keep trying.',
    },
    insight: {
      emptyInsightsSubtitle:
        'Check back later for savings opportunities and alerts about unusual appliance behavior.',
      emptyInsightsTitle: 'We’re working on energy insights for you',
      hideInsights: 'Hide insights',
      open: 'Open',
      title: 'Insights',
      timeStamp: {
        inDay_one: '{{day}} day ago',
        inDay_other: '{{day}} days ago',
        inHour_one: '{{hour}} hour ago',
        inHour_other: '{{hour}} hours ago',
        inMinute: '{{minute}} min ago',
      },
    },
  },
  backup: {
    overrideGridStatus: {
      title: 'Override grid status',
      subtitle: 'Assumed grid status: ',
      normal: 'Normal',
      outage: 'Outage',
      unknown: 'We can’t tell your grid status right now.',
      gridStatusInfo:
        'WEXO receives your home’s grid status from your battery system and WEXO has lost connectivity with your battery.',
      outageInfo:
        'If you are sure a power outage has happened, override your grid status to follow your backup priorities and extend battery life.',
      restorePowerInfo:
        'If you are sure power has been restored, override your grid status to be able to use all breakers normally.',
      overridingNormalInfo:
        'Overriding normal grid status will turn off breakers based upon your battery priorities.',
      overridingOutageInfo:
        'If grid power has not been restored, overriding outage grid status could overload your battery or shorten its duration.',
      switchToOutage: 'Switch to outage status',
      switchToNormal: 'Switch to normal status',
    },
  },
  homeSelector: {
    title: 'Choose a home',
    current: 'Current home',
  },
  panelConnectivity: {
    title: 'WEXO connectivity lost',
    phoneOffline: 'Your phone is offline',
    overdue: 'We can’t load this, but we’ll keep trying.',
    onePanelOverdue: 'We can’t load one of your panels right now, but we’ll keep trying.',
    troubleshoot: 'Troubleshoot',
  },
  panelView: {
    totalPowerIntoHome: '{{totalPowerIntoHome, string}} to home',
    totalPowerIntoPanel: '{{totalPowerIntoPanel, string}} sources into panel',
    feedThroughLugs: 'Feed-thru lugs',
    breakerMapSent: {
      subtitle:
        'We sent the latest breaker map(s) to {{userEmail, string}}. Be sure to check your spam folder.',
      title: 'Breaker map sent',
    },
    breakerSafetyWall: {
      primaryButtonText: 'I understand',
      secondaryButtonText: 'Don’t remind me again',
      subtitle:
        'If you are doing any electrical work, please turn off the physical breaker on your WEXO panel.',
      title: 'For your safety',
    },
    editPanel: {
      editPanelName: 'Edit panel name',
      sendBreakerMap: 'Send breaker map',
      title: 'Edit {{panelName, string}}',
    },
    sendBreakerMap: {
      sendBreakerMap: 'Send breaker map',
      subtitle:
        'We’ll email the latest breaker map(s) of your WEXO home as a PDF to {{userEmail, string}}',
      title: 'Send breaker map PDF',
    },
  },
  kindra: {
    aboutKindra: {
      title: 'About Kindra',
      kindraExample: {
        title: 'Kindra example',
        panel: 'WEXO panel',
        examplePanel: 'Example: WEXO panel',
        breakers: {
          bedroom: 'Bedroom plugs',
          drive: 'WEXO Drive',
          dryer: 'Dryer',
          garage: 'Garage',
          livingRoom: 'Living room lights',
          waterHeater: 'Water Heater',
        },
        steps: {
          chart: 'The bar chart shows your home’s real-time electricity flow measured in amps',
          highFlow:
            'Very rarely, many appliances run at the same time causing high electricity flow',
          nearSetpoint: 'Kindra will pause loads within minutes to reach <80% of setpoint',
          holding: 'Kindra will pause or throttle loads to reach <80% of setpoint',
          unpausing: 'Kindra will unpause loads faster at lower electricity flow rates',
          turningOn: 'Kindra will turn on loads faster at lower electricity flow rates',
        },
      },
      kindraLoadManagement: {
        subtitle:
          'Kindra throttles or pauses loads that are resilient and minimally disruptive. Its actions usually last a few minutes. When one lasts longer, Kindra rotates the breakers so that no appliance is held too long.',
        suggestion: 'WEXO suggests using default settings for the best experience.',
        title: 'Kindra load management approach',
      },
      kindraSetpoints: {
        primarySetpoint: 'Primary setpoint: ',
        primarySetpointInfo:
          'configured by your installer to protect your home’s electrical system from overheating',
        subtitle:
          'WEXO Kindra temporarily throttles or pauses loads to keep electricity flow below a setpoint. Kindra will act within seconds if flow exceeds 95% of the setpoint and within minutes if flow exceeds 80% of the setpoint.',
        title: 'Kindra Setpoints',
      },
    },
    banner: {
      labels: {
        available: 'All breakers available',
        paused: '{{- breakerName}} paused',
        throttled: '{{- breakerName}} throttled',
        unpaused: '{{- breakerName}} unpaused',
        unthrottled: '{{- breakerName}} unthrottled',
      },
    },
    ContinueWithoutSaveWarning: {
      subtitle: 'Continue without saving',
      title: 'Changes will not be saved',
    },
    control: {
      title: 'Control',
      openBatteryPriority: 'Open Battery Priority',
      kindraEventBreakersSectionTitle: 'Paused and throttled breakers',
      kindraElectricityFlowSection: {
        everythingElse: 'Everything else',
        setpoint: 'Kindra setpoint: {{setpoint}}A',
        title: 'Electricity flow (amps)',
        top3Breakers: 'Top 3 breakers',
      },
      kindraInformation: {
        description:
          'Kindra is an energy management system that protects your home by keeping electricity flow below a setpoint.',
        header: 'WEXO Kindra™',
        learnMore: 'Learn more',
      },
    },
    customPriorityKindra: {
      resetDefault: 'Reset to default',
      resetDefaultAndSave: 'Reset to default and save',
      saveCustomOrder: 'Save custom order',
      subtitle: 'Breakers first to be paused or throttled are at the top',
      title: 'Custom priority order',
    },
    electricityFlow: {
      activeEvent: '{{panelName}}: Active event',
      everythingElse: 'Everything else',
      legendBreakerAmpValue: '({{ampLoadValue}}A)',
      pausedBreakers: 'Paused breakers',
      setpoint: 'Kindra setpoint: {{setpoint}}A',
      top3Breakers: 'Top 3 breakers',
    },
    priorityOrderWarnings: {
      acCondenser: {
        subtitle:
          'AC condenser and heat pump breakers cannot be placed above heat strip or air handler breakers.',
        title: 'Invalid A/C or heat pump compressor order',
      },
      airHandler: {
        subtitle:
          'Air handler breakers cannot be placed above heat strip or below AC condenser and heat pump breakers to mitigate fire risk and equipment wear.',
        title: 'Invalid air handler order',
      },
      error: {
        subtitle: 'Please try again or restart the WEXO app.',
        title: 'Something went wrong',
      },
      heatStrip: {
        subtitle:
          'Heat strip breakers cannot be placed below air handler, AC condenser, or heat pump breakers to mitigate fire risk and equipment wear.',
        title: 'Invalid heat strip order',
      },
    },
  },
  resetBreakers: {
    title: 'Turn on breakers you turned off by holding the config button for 5 seconds',
    subtitle:
      'If you turned off the breaker powering your router, this workflow will restore power and could restore connectivity.\n\nAfter you hold the config button for 5 seconds, the Info light will blink. After five seconds, the Info light will pulse to confirm and you will hear a click if WEXO turns on a breaker. Your router will take a few minutes to boot.',
  },
  tabBar: {
    control: 'Control',
    data: 'Data',
    hardware: 'Hardware',
    home: 'Home',
  },
  wexoConnectivityLost: {
    title: 'WEXO is not connected to internet',
    routerPluggedInOnInstruction: 'Make sure your router is plugged in and ensure it is turned on.',
    routerPluggedInOffInstruction:
      'If the router is plugged in but off, check the LEDs on WEXO to see if the breaker powering the router is off. If so, you can try to reset all breakers to on.',
    routerPasswordChangedInstruction:
      'If your internet router changed password recently, connect to WEXO to update your password.',
    joinPanelNetwork:
      'Your phone first has to join the panel’s own Wi-Fi network, {{networkName, string}}.',
    wiredConnectionInstruction:
      'If you were connected with a wired connection, check both end connections and for damage along the line and retry.\n\nUse a wired connection if connectivity has been a persistent issue.',
    buttons: {
      resetAllBreakers: 'Reset all breakers to on',
      setupWifi: 'Connect to WEXO to setup Wi-Fi',
    },
  },
  editPanelName: {
    title: 'Edit name',
    field: 'Panel name',
    subtitle: 'WEXO Panel:  {{serialNumber}}',
  },
} as const;
