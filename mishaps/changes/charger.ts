/*
 * Describes changes to a car charger and its vehicle as steps and expected values: how it charges,
 * its lock, and the vehicle that belongs to it. All entries but the disconnection start from
 * `openCharger`. Those that need a vehicle beforehand put it into the simulated charger in
 * `prepare`, before the sign-in. A vehicle account is connected by `allow` on an outside page,
 * while a vehicle entered by hand ends with its year or version.
 */
import { connectVehicle, setVehicleError } from '../../simulator/graphql/vehicleConnection';
import type { Account } from '../../simulator/world';
import type { Change, Hand } from '../change';
import { openSetting } from './settings';

const account = 'two-chargers@example.com';

const openCharger = ({ press }: Hand) =>
  press('tab-bar-settings-stack-button', 'more-menu-wexo-drive');

/**
 * The first charger of the first home, or undefined if there is none, so callers check before they
 * change it.
 */
const chargerOf = (owner: Account) => owner.homes()[0]?.chargers[0];

export const charger: Change[] = [
  {
    name: 'charging on a schedule',
    account,
    async open(hand) {
      await openCharger(hand);
      await hand.press('charge-option-schedule');
    },
    send: ({ press }) => press('Set Schedule'),
    needsGrid: true,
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
    needsGrid: true,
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
    // Either SPEED or DYNAMIC passes as charging now, whichever mode the app picks.
    send: ({ press }) => press('Enable'),
    needsGrid: true,
    makes: { 'charger / mode': /SPEED|DYNAMIC/ },
    touches: 'charger / configurations',
  },
  {
    name: "the charger's padlock",
    account,
    open: openCharger,
    send: ({ press }) => press('Lock the charger'),
    needsGrid: true,
    makes: { 'charger / locked': 'true' },
  },
  {
    name: 'a vehicle disconnected',
    account,
    async open(hand) {
      await openSetting(hand, 'vehicle-account');
      await hand.press('Disconnect vehicle');
      // The alert's button has the same text as the one that opened it. Waiting for the alert
      // keeps the press in `send` from landing on the first button again.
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
    // The id isn't known beforehand, so a quotation mark is enough: a string has one, and `null`
    // doesn't.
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
    // Submitting the year sends the whole entry. The charger also takes its name from the make and
    // model: "Rivian" and "R3" give "Rivian R3".
    send: ({ enter }) => enter('vehicle-year-input'),
    makes: { 'personalization / model': '"R3"', 'EV charger / name': '"Rivian R3"' },
    touches: 'personalization',
  },
  {
    name: 'another vehicle of a charger',
    account: 'guest-charger@example.com',
    prepare(owner) {
      const record = chargerOf(owner);
      // Gives the charger a 2022 Kia EV6, so that the change replaces a vehicle instead of adding
      // the first one.
      const known = { drivePersonalizationId: 'known', make: 'Kia', model: 'EV6' };
      if (record) record.personalization = { ...known, year: 2022, version: null };
    },
    async open(hand) {
      await openCharger(hand);
      await hand.press('Connect vehicle', 'Rivian', 'Enter details manually', 'R1T');
      await hand.fill('vehicle-year-input', '2024');
      // For this model the year isn't the end: a choice of version follows, and that press is the
      // one that sends.
      await hand.enter('vehicle-year-input');
    },
    send: ({ press }) => press('Quad Motor'),
    makes: { 'personalization / version': '"Quad Motor"' },
    touches: 'personalization|EV charger / name',
  },
  {
    name: 'a vehicle connected again from its banner',
    account: 'sunny@example.com',
    prepare(owner) {
      const record = chargerOf(owner);
      if (!record) return;
      // The charger gets its Tesla first and then the error, which brings up the banner that
      // `open` presses.
      connectVehicle(record, 'Tesla');
      setVehicleError(record, 'DISCONNECT_RECONNECT');
    },
    async open(hand) {
      await openCharger(hand);
      await hand.press('dropdown-alert', 'Reconnect vehicle');
      // Ends `open` with the outside page in view, so that only the permission is left for `send`.
      await hand.see('smartcar-browser');
    },
    send: ({ allow }) => allow('smartcar-browser'),
    makes: { '/ smartcarId': /"/ },
  },
];
