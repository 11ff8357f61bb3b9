/*
 * Joins four trait maps of one panel into a single selector, so the paused loads are worked out
 * from loads, breakers, circuits and controllers taken from the same state.
 */
import {
  branchControllersSelector,
  circuitBreakersSelector,
  circuitsSelector,
  switchLoadsSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { getPausedLoads } from '@/gen3/state/traits/loadManagement';
import { extendSelector, mergeSelectors } from '@/trait-client/gen3/selectors';

export const pausedLoadsSelector = (panelId: string) =>
  extendSelector(
    mergeSelectors({
      loads: switchLoadsSelector(panelId),
      breakers: circuitBreakersSelector(panelId),
      circuits: circuitsSelector(panelId),
      controllers: branchControllersSelector(panelId),
    }),
    ({ loads, breakers, circuits, controllers }) =>
      getPausedLoads(loads, breakers, circuits, controllers),
  );
