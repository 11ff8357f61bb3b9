import type { Change, Hand } from '../change';
import { openSetting } from './settings';

const account = 'two-chargers@example.com';

const openCharger = ({ press }: Hand) =>
  press('tab-bar-settings-stack-button', 'more-menu-wexo-drive');

export const charger: Change[] = [
  {
    name: 'charging on a schedule',
    account,
    async open(hand) {
      await openCharger(hand);
      await hand.press('charge-option-schedule');
    },
    send: ({ press }) => press('Set Schedule'),
    makes: { 'charger / mode': /SCHEDULE/ },
    touches: 'charger / configurations',
  },
  {
    name: 'charging with solar',
    account: 'sunny@example.com',
    async open(hand) {
      await openCharger(hand);
      await hand.press('charge-option-sunshine');
    },
    send: ({ press }) => press('Enable'),
    makes: { 'charger / mode': '"SOLAR_CHARGING"' },
    touches: 'charger / configurations',
  },
  {
    name: 'charging now',
    account: 'sunny@example.com',
    async open(hand) {
      await openCharger(hand);
      await hand.press('charge-option-dynamically');
    },
    send: ({ press }) => press('Enable'),
    makes: { 'charger / mode': /SPEED|DYNAMIC/ },
    touches: 'charger / configurations',
  },
  {
    name: "the charger's padlock",
    account,
    open: openCharger,
    send: ({ press }) => press('Lock the charger'),
    makes: { 'charger / locked': 'true' },
  },
  {
    name: 'a vehicle disconnected',
    account,
    async open(hand) {
      await openSetting(hand, 'vehicle-account');
      await hand.press('Disconnect vehicle');
      await hand.see('alert-modal-button-primary');
    },
    send: ({ press }) => press('Disconnect vehicle'),
    makes: { '/ smartcarId': 'null' },
  },
  {
    name: 'a vehicle connected',
    account: 'sunny@example.com',
    async open(hand) {
      await openCharger(hand);
      await hand.press('Connect vehicle', 'Tesla', 'alert-modal-button-primary');
    },
    send: ({ allow }) => allow('smartcar-browser'),
    makes: { '/ smartcarId': /"/ },
    touches: 'chargers / 0|EV charger /',
  },
  {
    name: 'the vehicle of a charger',
    account: 'grid-charger@example.com',
    async open(hand) {
      await openCharger(hand);
      await hand.press('Connect vehicle', 'Rivian', 'Enter details manually', 'Other');
      await hand.fill('vehicle-model-input', 'R3');
      await hand.enter('vehicle-model-input');
      await hand.fill('vehicle-year-input', '2024');
    },
    send: ({ enter }) => enter('vehicle-year-input'),
    makes: { 'personalization / model': '"R3"', 'EV charger / name': '"Rivian R3"' },
    touches: 'personalization',
  },
];
