/*
 * Checks the titles and subtitles of charging options, and the hour labels within them, against
 * the real English texts. The tables start from one complete option and change only the fields
 * that a case is about. Time is passed in as `now`, so no result depends on the clock or the time
 * zone.
 */
import {
  type ChargeOption,
  ChargeType,
  getNoLockedOptionSubtitle,
  getNoLockedOptionTitle,
  getWexoDriveOptionTitleAndSubtitle,
  parseHoursToLT,
} from './chargeOptions';

/**
 * A charger at work on a Wednesday noon, on the grid. Changing a value here shifts the cases that
 * don't override it: 24 A, for instance, lies below the 30 A that count as full speed on a 40 A
 * breaker.
 */
const option: ChargeOption = {
  chargeType: ChargeType.BY_SCHEDULE,
  isSelected: true,
  status: 'FOLLOWED',
  isOffGrid: false,
  hasStorage: true,
  offGridPriority: 'HIGH',
  offGridUnsupported: false,
  advertisedCurrentA: 24,
  breakerRatingA: 40,
  powerW: 7000,
  solarShare: 37.6,
  sunshineEnabled: true,
  now: { hour: 12, weekday: 3 },
  fromHour: 20,
  toHour: 4,
  observeOnDays: [1, 2, 3, 4, 5],
};

const { BY_SCHEDULE, BY_SOLAR, DYNAMICALLY, OFF_GRID } = ChargeType;

// Each row gives the changes to `option`, then the title and the subtitle. Several rows sit on a
// limit: 30 A is just full speed, a share of 101 just exceeds the sun's power, and hour 4 is still
// inside hours that end at 4.
test.each<[Partial<ChargeOption>, string, string]>([
  [{ chargeType: DYNAMICALLY }, 'Charge now', 'Speed throttled to assist home'],
  [{ chargeType: DYNAMICALLY, advertisedCurrentA: 30 }, 'Charge now', 'Max possible speed'],
  [{ chargeType: DYNAMICALLY, status: 'IDLE' }, 'Charge now', 'Currently not charging'],
  [{ status: 'UNPLUGGED' }, 'Charge on schedule', 'Vehicle unplugged'],
  [{ status: 'IDLE', now: { hour: 4, weekday: 3 } }, 'Charge on schedule', 'Vehicle not charging'],
  [
    { chargeType: BY_SOLAR, toHour: 0 },
    'Charge with solar',
    '38% of solar going to EV, 62% to home',
  ],
  [
    { chargeType: BY_SOLAR, toHour: 1, advertisedCurrentA: 0 },
    'Solar + 1hr overnight',
    'Not enough solar available',
  ],
  [
    { chargeType: BY_SOLAR, toHour: 13 },
    'Solar + 13hrs overnight',
    'Overnight charging in progress',
  ],
  [
    { chargeType: BY_SOLAR, solarShare: 101, powerW: 1400 },
    'Solar + 4hrs overnight',
    'Low solar, trickle charging',
  ],
  [{ chargeType: BY_SOLAR, isSelected: false }, 'Charge with solar', ''],
  [{ chargeType: OFF_GRID, isSelected: false }, 'Charge during an Outage', ''],
  [
    { isOffGrid: true, offGridUnsupported: true },
    'Charging during Outage',
    'Currently not supported',
  ],
  [{ isOffGrid: true }, 'Charging during Outage', 'Until home battery runs out'],
  [
    { isOffGrid: true, offGridPriority: 'LOW', status: 'IDLE' },
    'Set to charge during Outage',
    'Prioritize vehicle to start charging',
  ],
  [
    { isOffGrid: true, offGridPriority: 'NON_ESSENTIAL' },
    'Not a Backup Priority',
    'Prioritize vehicle to start charging',
  ],
  [{ isOffGrid: true, hasStorage: false }, 'Charge on schedule', ''],
])('%j', (changes, title, subtitle) => {
  // The changes are spread last, so they win over the base option.
  const changed = { ...option, ...changes };
  expect([getNoLockedOptionTitle(changed), getNoLockedOptionSubtitle(changed)]).toEqual([
    title,
    subtitle,
  ]);
});

const WEDNESDAY = 3;
const FRIDAY = 5;
const SATURDAY = 6;
const SUNDAY = 7;

// The first seven rows have hours that cross midnight, 20 to 4; the last three stay within a day.
// Pairs such as Friday at 3 and at 4 show that the end hour itself already belongs to the next
// phase.
test.each([
  [WEDNESDAY, 12, 20, 4, '8pm - 4am • Weekdays'],
  [FRIDAY, 3, 20, 4, '8pm - 4am • Weekdays'],
  [FRIDAY, 4, 20, 4, 'starting 8pm'],
  [FRIDAY, 20, 20, 4, 'Until vehicle reaches limit'],
  [SATURDAY, 12, 20, 4, 'Until vehicle reaches limit'],
  [SUNDAY, 3, 20, 4, 'Until vehicle reaches limit'],
  [SUNDAY, 4, 20, 4, 'Until 4am'],
  [FRIDAY, 15, 10, 16, '10am - 4pm • Weekdays'],
  [FRIDAY, 16, 10, 16, 'starting 12am'],
  [SUNDAY, 12, 10, 16, 'Until 12am'],
])(
  'on day %d at %d o’clock, hours from %d to %d read "%s"',
  (weekday, hour, fromHour, toHour, text) => {
    const changed = {
      ...option,
      chargeType: BY_SCHEDULE,
      now: { weekday, hour },
      fromHour,
      toHour,
    };
    expect(getNoLockedOptionSubtitle(changed)).toBe(text);
  },
);

test('a locked charger says so on the selected option alone', () => {
  const texts = { title: 'Charge now', subtitle: 'Max possible speed', lockState: 'LOCK' } as const;
  // The title and subtitle passed in differ from the expected ones, which shows that a locked
  // charger's texts are built anew.
  const solar = { chargeType: BY_SOLAR, solarTopUpHours: 2 };
  expect(getWexoDriveOptionTitleAndSubtitle({ ...texts, ...solar, isSelected: true })).toEqual({
    title: 'Solar + 2hrs overnight',
    subtitle: 'Currently locked',
  });
  expect(getWexoDriveOptionTitleAndSubtitle({ ...texts, ...solar, isSelected: false })).toEqual({
    title: 'Charge with solar',
    subtitle: '',
  });
});

// Midnight and noon are the cases where the remainder by 12 is 0 and must read as 12.
test.each([
  [0, '12am'],
  [11, '11am'],
  [12, '12pm'],
  [13, '1pm'],
  [undefined, ''],
])('%s is %s', (hour, label) => {
  expect(parseHoursToLT(hour)).toBe(label);
});
