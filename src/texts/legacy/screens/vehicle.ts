/**
 * Wording for linking a vehicle to its charger. The first visit has a title and subtitle of its
 * own; later the subtitle depends on whether the vehicle is connected. The button names one of
 * three actions, and `disconnectModal` asks for confirmation by naming what is lost, with an
 * answer for either choice.
 */
export const vehicle = {
  VehicleAccount: {
    titleFirstTime: 'Welcome \n to WEXO Drive',
    title: 'Vehicle Account',
    subtitleFirstTime:
      'Personalize your experience by telling us what vehicle you will typically charge with WEXO Drive.',
    subtitle: {
      connected:
        'Keep your vehicle connected for the best experience with WEXO Drive.\n\nYour vehicle is sharing its make, model, state of charge, battery capacity, charging status and range.',
      disconnected:
        'Connect your vehicle to personalize your experience, view battery charge and range.',
    },
    submitButton: {
      connect: 'Connect vehicle',
      disconnect: 'Disconnect vehicle',
      add: 'Add vehicle',
    },
    disconnectModal: {
      title: 'Are you sure?',
      subtitle:
        'By disconnecting you will no longer be able to view battery charge and range in WEXO.',
      buttons: {
        keepConnected: 'Keep vehicle connected',
        disconnect: 'Disconnect vehicle',
      },
    },
  },
} as const;
