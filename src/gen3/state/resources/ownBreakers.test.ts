/*
 * Checks that a breaker disappears from its panel's list once the wiring shows that it feeds
 * another panel, and only from that panel's list.
 */
import { SiteTopologyTrait } from '@/messages/io/wexo/traits/topology/topology';
import { clearTraits, putBreaker, putTrait, select } from '../traits/testing';
import { ownBreakersSelector } from './ownBreakers';
import { battery, charger, onFeeder, panel, topologyOf } from './testTopology';

test('a breaker that feeds a further panel is none of its own', () => {
  clearTraits();
  // The name that the feeders of a test topology give their panel.
  const main = 'breakers';
  const guestPanel = panel('guest', onFeeder(2, charger('car')));
  const root = panel(main, onFeeder(1, battery('wall')), onFeeder(2, guestPanel));
  // Both panels get breakers with the same numbers, so a filter that ignored the panel would
  // wrongly drop the guest's breaker 2 as well.
  for (const tab of [1, 2, 3]) for (const id of [main, 'guest']) putBreaker(id, tab);
  const tabsOf = (panelId: string) => Object.keys(select(ownBreakersSelector(panelId)));
  // No wiring is known yet, so nothing can be left out.
  expect(tabsOf(main)).toEqual(['1', '2', '3']);

  putTrait('site', SiteTopologyTrait, topologyOf(root));
  expect(tabsOf(main)).toEqual(['1', '3']);
  expect(tabsOf('guest')).toEqual(['1', '2', '3']);
});
