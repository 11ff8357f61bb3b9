/*
 * Walks through the backup priorities of one sample account, from the tutorial to a lost battery.
 * The app starts once and stays mounted, so the tests depend on their order: each begins on the
 * screen that the one before it left.
 */
import { gone, openLink, press, see, signIn, simulator } from '..';

const account = 'priorities@example.com';

test('the first visit brings the tutorial', async () => {
  await simulator.setFlags({ ENABLE_LINK_PATH_USAGE: true }, account);
  await signIn(account);
  await see('source-button-home', /kW/);
  await openLink(
    'destination?destinationKey=BACKUP_PRIORITIES&buildingId=CURRENT&fromBackground=true',
  );
  await see('backup-priorities-modal-container', /left to prioritize/);
  await press('Exit');
  await gone('backup-priorities-modal-container');
});

test('the times are estimated for a full battery', async () => {
  await press(/^right now/);
  await press('With a full battery');
  await see('backup-statement', /with a full battery/);
  await gone('If there was an outage...');
});

// A card's label names the group it would move to, so after the move to "Nice to have" it offers
// "Must have".
test('a locked card says why, and another one moves', async () => {
  await press('Well pump, can’t be moved');
  await see('This circuit cannot be controlled by this WEXO panel.');
  await press(/^Move Study to Nice to have circuits/);
  await see(/^Move Study to Must have circuits, costs/);
  await gone('floating-space');
});

test('a battery out of reach takes the times away', async () => {
  await simulator.raiseFault({
    account,
    code: 'PT_BATTERY_CONNECTION_LOST_V2',
    linkPath: 'support',
  });
  await see('backup-statement', /We lost communication/);
  // A string target must equal the whole name. The label matched only as far as ", costs" before,
  // so finding it without that ending shows that the time is gone.
  await see('Move Study to Must have circuits');
});
