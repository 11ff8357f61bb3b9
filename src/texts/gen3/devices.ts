/**
 * Texts for the device carousel, the breaker toggle and the panel's control module. In the
 * carousel, the open and title groups share the keys drive, battery and solar, while panel has an
 * open text but no title, so a lookup by device kind must allow for that. Placeholders need values
 * under the same names: an amps value of 50 gives "50A", and a toggle for "Garage" with the
 * position "On" reads "Garage: On". The picture texts put in words where the lights and buttons
 * sit, so they have to change along with the picture.
 */
export const devices = {
  carousel: {
    name: 'Devices',
    opensBatteryPriorities: 'Opens the battery priorities',
    open: {
      panel: 'Open the panel',
      drive: 'Open the charger’s breaker',
      battery: 'Open the battery’s data',
      solar: 'Open the solar data',
    },
    title: {
      drive: 'WEXO Drive',
      battery: 'Battery backup',
      solar: 'Solar system',
    },
  },
  ampRating: '{{amps}}A',
  breakerToggle: {
    name: '{{names}}: {{position}}',
    on: 'On',
    off: 'Off',
  },
  controlModule: {
    power: 'Power',
    internet: 'Internet',
    breakers: 'Breakers',
    info: 'Info',
    config: 'Config',
    reset: 'Reset',
    picture: {
      lights: 'The lights on the panel. The third one is for the breakers.',
      resetButton: 'The reset button: the small one, to the right of the config button.',
      configButton: 'The config button: the large one, between the lights and the reset button.',
    },
  },
} as const;
