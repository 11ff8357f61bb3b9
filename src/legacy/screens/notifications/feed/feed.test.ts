/*
 * Checks the parts of the feed that work without a screen. The page tests run lists of actions
 * through the reducer and look at the notifications held and at the cursors that the next fetch
 * would send. The others cover the grouping by day, the filling of templates and the links, which
 * are read back with the app's own parser.
 */
import { Settings } from 'luxon';
import { openAppLink } from '@/platform/appLinks';
import { getDestinationParams, readLink } from '@/shell/deepLinkFormats';
import {
  cursorsFor,
  type FeedAction,
  type FetchKind,
  feedReducer,
  initialFeedState,
} from './feedState';
import type { Notification } from './getNotifications';
import { extendFiltersAndOpenNotificationLink } from './notificationLink';
import { readNotification } from './notificationText';
import { getSectionData, timeOf } from './sections';

// Replaces openAppLink with a mock, so that no link is opened and the last test can read what it
// was called with.
jest.mock('@/platform/appLinks');
jest.mock('@/core/crashReports');

describe('pages', () => {
  const ask = (kind: FetchKind): FeedAction => ({ type: 'FETCH', kind });
  // The page is missing here, which the reducer takes for a failure; a null page would count as an
  // answer.
  const failure: FeedAction = { type: 'FETCH_ENDED' };
  // Makes one notification of each letter, so 'cd' stands for a page with the ids c and d. Only
  // tsUuid is filled in, because the reducer reads no field of a notification.
  const page = (ids: string, newer: string | null, older: string | null): FeedAction => ({
    type: 'FETCH_ENDED',
    page: {
      notifications: [...ids].map((tsUuid) => ({ tsUuid }) as Notification),
      cursorForNewerNotifications: newer,
      cursorForOlderNotifications: older,
    },
  });
  // Leaves c and d in the list, 'c' as the newer cursor, 'd' as the older one, and no fetch in the
  // queue.
  const first = [ask('first'), page('cd', 'c', 'd')];

  // Each row holds a name, the actions, the ids then shown in their order, and the cursors of the
  // fetch at the front of the queue, or undefined where the queue must be empty.
  test.each<[string, FeedAction[], string, object | undefined]>([
    [
      'older entries go after the list',
      [...first, ask('older'), page('ef', 'e', 'f'), ask('older')],
      'cdef',
      { olderCursor: 'f' },
    ],
    [
      'and leave the newer cursor',
      [...first, ask('older'), page('ef', 'e', 'f'), ask('newer')],
      'cdef',
      { newerCursor: 'c' },
    ],
    [
      'newer ones go before it, and leave the older cursor',
      [...first, ask('newer'), page('ab', 'a', 'b'), ask('older')],
      'abcd',
      { olderCursor: 'd' },
    ],
    [
      'nothing new keeps the newer cursor',
      [...first, ask('newer'), page('', null, null), ask('newer')],
      'cd',
      { newerCursor: 'c' },
    ],
    [
      'nothing is asked for after the last page',
      [...first, ask('older'), page('e', 'e', null), ask('older')],
      'cde',
      undefined,
    ],
    [
      'a page that failed can be asked for again',
      [...first, ask('older'), failure, ask('older')],
      'cd',
      { olderCursor: 'd' },
    ],
    [
      'a refresh after a failed beginning can be paged',
      [ask('first'), failure, ask('newer'), page('ab', 'a', 'b'), ask('older')],
      'ab',
      { olderCursor: 'b' },
    ],
    [
      'an empty feed is refreshed with its cursor',
      [ask('first'), page('', 'x', null), ask('newer')],
      '',
      { newerCursor: 'x' },
    ],
    ['a beginning that failed is tried again', [ask('first'), failure, ask('first')], '', {}],
    ['one that came is not', [...first, ask('first')], 'cd', undefined],
    [
      'a refresh waits for the page under way',
      [...first, ask('older'), ask('newer'), page('ef', 'e', 'f')],
      'cdef',
      { newerCursor: 'c' },
    ],
    [
      'and is dropped where it would bring that page again',
      [ask('first'), ask('newer'), page('cd', null, 'd')],
      'cd',
      undefined,
    ],
  ])('%s', (_, actions, shown, askedWith) => {
    const { notificationsPage, fetches } = actions.reduce(feedReducer, initialFeedState);
    expect(notificationsPage.notifications.map(({ tsUuid }) => tsUuid).join('')).toBe(shown);
    // An empty queue gives undefined, which differs from the {} of a first fetch that is sent
    // without cursors.
    expect(fetches[0] && cursorsFor(fetches[0].kind, notificationsPage)).toEqual(askedWith);
  });
});

// Los Angeles is seven hours behind UTC from March 8th 2026 on. So 07:30 on the 23rd is half past
// midnight at home and still Monday, while 06:30 is 23:30 on Sunday and shares a section with
// 20:00 on the 22nd. The other days try the endings st, nd, rd and th, with 11 and 13 as the
// exceptions.
test("days and times are the home's", () => {
  // Sets the default zone for the whole of Luxon, which the sections rely on because they name no
  // zone themselves.
  Settings.defaultZone = 'America/Los_Angeles';
  const times = [
    '23T07:30',
    '23T06:30',
    '22T20:00',
    '21T20:00',
    '13T20:00',
    '11T20:00',
    '01T20:00',
  ];
  const sections = getSectionData(
    times.map((time) => ({ timestamp: `2026-03-${time}:00Z` }) as Notification),
  );
  expect(sections.map(({ title, data }) => [title, data.length])).toEqual([
    ['Monday, March 23rd', 1],
    ['Sunday, March 22nd', 2],
    ['Saturday, March 21st', 1],
    ['Friday, March 13th', 1],
    ['Wednesday, March 11th', 1],
    ['Sunday, March 1st', 1],
  ]);
  expect(timeOf('2026-03-23T22:05:00Z')).toBe('3:05 PM');
});

// Values are escaped with two braces and with three, and inside a loop too. Text that already has
// a backslash does not get a second one, and a template with an unclosed section comes back as it
// is.
test.each([
  ['**{{name}}** is on', { name: "Tom's & Co" }, "**Tom\\'s \\& Co** is on"],
  ['{{{name}}}', { name: '![a](b)' }, '\\!\\[a\\]\\(b\\)'],
  ['{{#all}}- {{name}}\n{{/all}}', { all: [{ name: '[a]' }, { name: 2.5 }] }, '- \\[a\\]\n- 2.5\n'],
  ['{{name}}', { name: 'Shed \\#2' }, 'Shed \\#2'],
  ['Broken {{#name}}', null, 'Broken {{#name}}'],
])('the template %j is filled with plain words', (markdownMessageTemplate, parameters, body) => {
  expect(readNotification({ markdownMessageTemplate, parameters }).body).toBe(body);
});

// The expected object has no color, because toEqual treats a key that is undefined like a missing
// one.
test('a panel is named without backslashes, and only a hex colour counts', () => {
  const parameters = { panelName: 'Shed \\#2', renderColorHex: 'url(x)' };
  expect(readNotification({ markdownMessageTemplate: '', parameters })).toEqual({
    body: '',
    panelName: 'Shed #2',
  });
});

// The filters come plain, percent-encoded with another parameter after them, with a fromFeed of
// their own that must be overruled, as an array that adds nothing, and not at all.
test.each([
  ['&filters={"spaceId":"s"}', { spaceId: 's', fromFeed: true }],
  ['&filters=%7B%22spaceId%22%3A%22s%22%7D&more=1', { spaceId: 's', fromFeed: true }],
  ['&filters={"fromFeed":false}', { fromFeed: true }],
  ['&filters=[1]', { fromFeed: true }],
  ['', { fromFeed: true }],
])('a link that ends in %j opens with fromFeed', (ending, navigationParams) => {
  jest.spyOn(console, 'warn').mockImplementation();
  extendFiltersAndOpenNotificationLink(`?destinationKey=STATS&buildingId=CURRENT${ending}`);
  // Takes the last call, so that the calls of earlier rows do not count.
  const [link = ''] = jest.mocked(openAppLink).mock.lastCall ?? [];
  expect(getDestinationParams(readLink(link))).toEqual({
    destinationKey: 'STATS',
    buildingId: 'CURRENT',
    fromBackground: true,
    navigationParams,
  });
});
