/*
 * Checks how descriptions are grouped for display, and that preferences survive the way into maps
 * and back.
 */
import { DispatchTypeDescriptions } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import {
  getDispatchTypesAndPreferencesStateMap,
  getNotificationList,
  getPreferencesFromNotificationState,
} from './preferences';

test('groups stand where they first occur, insights before updates', () => {
  // "Energy" occurs in both lists and must give two groups, one for each kind. Within insights,
  // "week" comes after the "Car" entry but still joins "solar" in the first group.
  const list = getNotificationList(
    DispatchTypeDescriptions.create({
      updates: [{ type: 'paused', categoryGroup: 'Energy' }],
      insights: [
        { type: 'solar', categoryGroup: 'Energy' },
        { type: 'charged', categoryGroup: 'Car', defaultOptOut: true },
        { type: 'week', categoryGroup: 'Energy' },
      ],
    }),
  );
  // Only "charged" opts out by default, so its defaultOptInValue is false while that of "week" is
  // true.
  expect(list).toMatchObject([
    {
      kind: 'insights',
      title: 'Energy',
      items: [{ type: 'solar' }, { type: 'week', defaultOptInValue: true }],
    },
    { kind: 'insights', title: 'Car', items: [{ type: 'charged', defaultOptInValue: false }] },
    { kind: 'updates', title: 'Energy', items: [{ type: 'paused' }] },
  ]);
});

test('a stored choice is sent back as it was, with a type in both lists off', () => {
  const stored = {
    insightsOptInTypes: ['solar', 'week'],
    insightsOptOutTypes: ['week'],
    updatesOptInTypes: ['paused'],
    updatesOptOutTypes: ['outage'],
  };
  // "week" is in both insight lists. The off entry wins, so it drops out of the opt-in list and
  // stays in the opt-out list.
  expect(
    getPreferencesFromNotificationState(getDispatchTypesAndPreferencesStateMap(stored)),
  ).toEqual({ ...stored, insightsOptInTypes: ['solar'] });
});
