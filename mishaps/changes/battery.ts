/*
 * Lists changes to a home's battery backup as data: steps through the app and the values that the
 * simulator holds afterwards. `open` leads up to the last press and `send` makes it, so `send`
 * relies on the screen where `open` ended. Two entries delay the simulator's answers within `send`
 * and then go to the circuits. They are marked `isMishap`, which keeps them out of the other
 * mishaps.
 */
import type { Change, Hand } from '../change';
import { openSetting } from './settings';

/** Delays the answers that say which circuits are on. */
async function slowDown({ simulator }: Hand) {
  // Called from `send` and not from `open`, so the way to the screen isn't held up by these 8
  // seconds.
  for (const operation of ['CurrentUser', 'UserBranches']) {
    await simulator.fail({ service: 'graphql', operation, delayMs: 8000 });
  }
}

/**
 * A failed press of "Exit" is dropped, so a phone without the tutorial gets through as well.
 */
async function openPriorities(hand: Hand) {
  await openSetting(hand, 'backup');
  // The tutorial opens only the first time on each phone.
  await hand.press('Exit').catch(() => undefined);
}

export const battery: Change[] = [
  {
    name: 'a card of the backup priorities',
    account: 'gateway@example.com',
    open: openPriorities,
    // The card called "Nice" is the priority that the simulator records as LOW.
    send: ({ press }) => press(/^Move Home office to Nice/),
    makes: { 'Home office / load / priority': '"LOW"' },
  },
  {
    name: 'a circuit that a card brings back in an outage',
    account: 'outage@example.com',
    prepare(owner) {
      // Hands each home its battery's whole capacity as the state of energy, or 0 if it has no
      // battery.
      for (const { model, definition } of owner.homes())
        model.correctStateOfEnergy(definition.battery?.capacity ?? 0);
    },
    async open(hand) {
      await openPriorities(hand);
      await hand.swipe('bucket-carousel', 700);
    },
    async send(hand) {
      await slowDown(hand);
      await hand.press(/^Move Dryer to Nice/);
      // Once the dryer is in "Nice" its card offers the way back to "Must". Seeing that offer
      // proves that the screen took the move before the circuits are opened.
      await hand.see(/^Move Dryer to Must/);
      await hand.press('Circuits');
    },
    makes: { 'Dryer / load / priority': '"LOW"' },
    isMishap: true,
  },
  {
    name: 'two chargers that trade their backup priorities',
    account: 'priorities@example.com',
    async open(hand) {
      await openPriorities(hand);
      await hand.swipe('bucket-carousel', 700);
      await hand.press(/^Move Driveway charger to Nice/);
      // "Cancel" in view means that the app has asked about the trade. The "Yes" of `send` then
      // moves both chargers, one to LOW and the other to NON_ESSENTIAL.
      await hand.see('Cancel');
    },
    send: ({ press }) => press('Yes'),
    makes: {
      'Driveway charger / load / priority': '"LOW"',
      'Garage charger / load / priority': '"NON_ESSENTIAL"',
    },
    isExchange: true,
  },
  {
    name: "the battery gateway's password",
    account: 'gateway@example.com',
    async open(hand) {
      await openSetting(hand, 'tesla-powerwall');
      await hand.fill('powerwall-password-input', 'Gateway-Local-1');
    },
    send: ({ press }) => press('Update'),
    makes: { 'home 0 / batteryPassword': '"Gateway-Local-1"' },
    touches: 'faults',
  },
  {
    name: 'the grid switch',
    account: 'gateway@example.com',
    open: (hand) => openSetting(hand, 'backup-communication-lost'),
    send: ({ press }) => press('Go off-grid'),
    needsGrid: true,
    tells: /^Your home is off-grid$/,
    makes: { 'home 0 / isOffTheGrid': 'true' },
  },
  {
    name: 'the grid switch back, and a look at the circuits',
    account: 'gateway@example.com',
    prepare(owner) {
      // Starts the homes off the grid, so that there is a way back for `send` to take.
      for (const { model } of owner.homes()) model.islanded = true;
    },
    open: (hand) => openSetting(hand, 'backup-communication-lost'),
    async send(hand) {
      await slowDown(hand);
      await hand.press('Go on-grid');
      // Leaves for the circuits only after the confirmation, while their answers may still be
      // delayed.
      await hand.see('Your home is on-grid');
      await hand.press('Circuits');
    },
    makes: { 'home 0 / isOffTheGrid': 'false' },
    isMishap: true,
  },
  {
    name: 'the grid switch of the settings',
    account: 'sunny@example.com',
    open: ({ press }) => press('tab-bar-settings-stack-button', 'All settings'),
    send: ({ press }) => press('grid-connection-button'),
    needsGrid: true,
    makes: { 'home 0 / isOffTheGrid': 'true' },
  },
  {
    name: 'the overload protection',
    account: 'kindra@example.com',
    async open(hand) {
      await openSetting(hand, 'Backup overload protection');
      // Only flips the switch on the form. The save button in `send` is what makes the change.
      await hand.press('button-switch-touchable');
    },
    send: ({ press }) => press('kindra-off-grid-save-button'),
    tells: /^Your change has been saved/,
    makes: { 'overloadProtection / 0': 'false' },
  },
  {
    name: "the battery's calibration",
    account: 'calibrating@example.com',
    async open({ press, fill }) {
      await press('Battery calibration in progress', 'calibrate-battery-charge');
      // The check looks only at whether the calibration has ended, so it doesn't depend on this
      // number.
      await fill('calibrate-battery-charge-input', '42');
    },
    send: ({ press }) => press('calibrate-battery-save-button'),
    makes: { 'home 0 / isBatteryCalibrating': 'false' },
  },
];
