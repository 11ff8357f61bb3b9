/**
 * Wording for bringing a panel back online: picking a panel, choosing its WiFi network and
 * reconnecting in an emergency. Several sentences are stored as arrays of pieces, whose order and
 * edge spaces are part of the text. In `secondStep.description` the network name belongs after
 * 'called ' and the password after ', using the password ', so a translation must keep two pieces
 * in that order. `step1` is one text in three pieces: the space that ends the first and the one
 * that starts the third keep the words apart. The `\n\n` in `unsecuredWifiModal` leaves an empty
 * line between its two paragraphs.
 */
export const panelConnection = {
  MultiPanelsLobby: {
    subtitle:
      'If you have turned off your home WiFi network or had an outage your panel may be offline',
    panelListHeader: 'Select a panel to reconnect',
  },
  PanelConnection: {
    title: 'Internet Connection',
    instructions: 'Click on a network to change your WiFi connection',
    subtitle: 'Select your home WiFi network',
    wifiNetworks: 'Wifi networks',
    noAvailableNetworks: 'No available Wi-Fi networks',
    passwordPlaceholder: 'Enter your network password',
    submitButton: 'Connect to WiFi',
    networkPassword: 'Network password',
    unsecuredWifiModal: {
      title: 'Unsecured Wi-Fi not Available',
      subtitle:
        'Unsecured networks expose all unencrypted network traffic.\n\nConfigure this network to use WPA2 Personal (AES) security setting.',
    },
    noConnection: {
      headerTitle: 'Connect to Panel',
      title: 'We cannot connect to the panel',
      subtitle:
        'This happens if your panel has poor or no connectivity. To fix, please follow the steps below.',
      firstStep: {
        name: 'Step 1',
        description: 'Stand next to the panel with this phone',
      },
      secondStep: {
        name: 'Step 2',
        description: [
          'On your phone’s wi-fi settings, connect to the wi-fi network called ',
          ', using the password ',
        ],
      },
      thirdStep: {
        name: 'Step 3',
        description: [
          'Once you have connected to ',
          ', click the button below. You will be taken to an external webpage with final instructions.',
        ],
      },
      submitButton: 'Next',
      mockedNetworkName: 'Test Network',
    },
    ok: 'OK',
  },
  PanelConnections: {
    title: 'Internet Connection',
    notLoaded: 'Your connections could not be loaded.',
    wifiLabel: 'WiFi Network',
    ethernetLabel: 'Ethernet',
    cellularLabel: 'Cell',
    disconnectedState: 'Disconnected',
    connectedState: 'Connected',
  },
  EmergencyReconnect: {
    title: 'Emergency Reconnect',
    subtitle:
      'Have you turned off your home WiFi network or had an outage and are unable to reconnect? Follow these steps to go back on-grid and reactivate all your circuits.',
    step1title: 'Step 1',
    step1: [
      'You will have to ',
      'connect to a Wi-Fi network provided by your panel.',
      ' You may have to stand next to it for your phone to find the network.',
    ],
    step2title: 'Step 2',
    step2: [
      'Go to your phone Wi-Fi settings. Click on the network',
      ' and connect using the password ',
    ],
    step3title: 'Step 3',
    step3: [
      'Click the button',
      ' below to be redirected to a website to complete the steps to connect power to your home and turn your home Internet back on.',
    ],
    button: 'Reactivate All Circuits',
  },
} as const;
