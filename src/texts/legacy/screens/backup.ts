/**
 * Holds the wording for ordering circuits by backup priority and for choosing the grid state by
 * hand when the backup system can't be reached. Several entries are lists read by position, so
 * their order is part of their meaning. In `panelState` and `button` the on-grid text comes first,
 * but in `modal.title` and `modal.subtitle` the off-grid text does, so one index can't serve all
 * four. `steps` is keyed by name instead: `offGrid` lists checks that the home is on-grid,
 * `onGrid` checks that it is off-grid. One `%{brand}` in a list makes the value required for the
 * whole list.
 */
export const backup = {
  BackupPriorities: {
    title: 'Backup Priorities',
    titleOnboarding: 'Set your backup priorities',
    subtitleOnboarding:
      'Choose which circuits stay on during an outage. You can make changes anytime.',
    multiPanelInfo: 'Only circuits in %{panelName} are automatically managed during outages.',
    movePriority: ['Move', 'to a different priority'],
    turnedOffManually: 'Turned off manually',
    scheduleTurnOff: 'Turned off by schedule',
    timeNote: 'Backup times are estimates based on your recent energy use. ',
    timeNoteLink: 'How does WEXO estimate backup time?',
    alertButton: 'Got it',
    noHideBackButtonTitle: 'Backup',
    spoken: {
      move: 'Move %{name} to %{column}',
      loss: 'costs %{time} of backup',
      gain: 'gains %{time} of backup',
      locked: '%{name}, can’t be moved',
      saving: 'Saving',
    },
    brownoutAlert: {
      title: 'Brownout Risk',
      subtitle:
        'Too many prioritized circuits can lead to a system overload. Prioritize only the circuits that are essential for you.',
      understand: 'I Understand',
      dontRemind: "Don't Remind me Again",
    },
    swapWexoDrivesAlert: {
      title: 'Swap Vehicles?',
      subtitle: 'Only one vehicle can be charged during an outage.',
      swapDrives: 'Yes',
      cancel: 'Cancel',
    },
  },
  BackupCommunicationLost: {
    title: 'Backup communication lost',
    subtitle: 'WEXO lost connectivity to your %{brand} backup system',
    lastKnownState: 'Last known state',
    panelState: ['On-grid', 'Off-grid'],
    detailedInfo:
      'WEXO may have out-of-date information about whether your home is powered by the grid or in an outage. If there is an outage, go off-grid to power down your Non-Essential circuits and extend your backup time.',
    isMyHomeOnGridQuestion: 'How do I know if my home is on-grid?',
    steps: {
      offGrid: [
        'Confirm your home is on-grid through your %{brand} app.',
        'See if other homes in your neighborhood have power.',
      ],
      onGrid: [
        'Confirm your home is running off-grid from your %{brand} app.',
        "Check your utility company's website for reported outages.",
        'See if other homes in your neighborhood have power.',
      ],
    },
    needMoreHelpQuestion: 'Need more help?',
    customerSupport: 'Contact WEXO Customer Support',
    button: ['Go on-grid', 'Go off-grid'],
    cautionMessage: [
      'Caution: ',
      "If you are powered from your backup system, restoring power to all circuits may affect your backup system's ability to power your home.",
    ],
    modal: {
      title: ['Your home is off-grid', 'Your home is on-grid'],
      subtitle: [
        'Your Non-Essential circuits will be powered down to extend your backup time. If this is incorrect you can still switch to on-grid manually.',
        'Your home is now on-grid. This will restore power to all circuits.  If this is incorrect you can still switch to off-grid manually.',
      ],
    },
    communicationRestored: {
      title: 'Backup communication restored',
      message:
        'Your battery connection has been restored. WEXO will manage on-grid & off-grid states automatically.',
    },
  },
} as const;
