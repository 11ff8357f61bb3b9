/**
 * Supplies the wording for choosing a mini-split, checking that it can pair, and restoring a lost
 * connection. The steps differ in shape, so one renderer can't treat them alike: in
 * `initialPairing` the first step is an array, an instruction followed by its bullet notes, and
 * the next two are plain strings, while the `reconnect` steps are objects with a title and text.
 * The notes explain the model pattern before them: with 12 for the digits and both optional parts
 * left out, it reads MUZ-GS12NA-U1. Newlines inside the strings are deliberate line breaks, as in
 * the two-line Mitsubishi option title.
 */
export const miniSplit = {
  ConnectToMiniSplit: {
    title: 'Select your mini-split',
    subtitle: 'Connect your mini-split to WEXO for the best Kindra experience.',
    options: {
      mitsubishi: {
        title: 'Mitsubishi\nModel MUZ-GS',
        subtitle: 'WiFi accessory and Kumo Cloud account required',
      },
      other: {
        title: 'Other mini-split',
        subtitle: 'Not yet compatible with WEXO',
      },
    },
  },
  MiniSplitTroubleShoot: {
    initialPairing: {
      header: 'Troubleshoot compatibility',
      title: 'Confirm WEXO and Mitsubishi are ready to connect',
      step1: [
        'Confirm your outdoor equipment model number looks like:\nMUZ-GS(##)NA(2)(HZ)-U1',
        '•  (##) = 09, 12, 15, 18, 24, 30, or 36',
        '•  (2) = can be omitted',
        '•  (HZ) = can be omitted',
      ],
      step2:
        "Confirm your mini-split is connected to the internet and Kumo Cloud, Mitsubishi's digital monitoring and control platform.",
      step3: 'Lastly, confirm WEXO and your Mitsubishi system are connected to the same network.',
      footer: {
        text: 'If you are still having trouble after confirming the above, call Mitsubishi support:',
        // A number reserved for examples. Put the maker's support line here before a release.
        phoneNumber: '1-888-555-0142',
      },
    },
    reconnect: {
      header: 'Mitsubishi lost connection',
      title: 'How to restore your connection',
      wexo: 'WEXO',
      step1: {
        title: 'Wireless (Wi-Fi)',
        text: 'Make sure Mitsubishi and WEXO are on the same network. Note that Mitsubishi only connects to 2.4GHz wireless networks.\nConfirm the network password is up to date for WEXO and Mitsubishi.',
      },
      step2: {
        title: 'Wired (Ethernet)',
        text: 'Confirm the Ethernet lands on the same wireless router that connects to the mini-split.\nConfirm the network password is up to date for Mitsubishi.',
      },
    },
    buttons: {
      checkConnection: 'Retry connection',
    },
  },
} as const;
