import { eventually } from '.';

/**
 * Waits until this many panels have reported that they manage loads. The settings of load management begin
 * with another panel than the main one if that reports last.
 */
export const panelsReport = (count: number) =>
  eventually(() => {
    const { panelIdsWithKindraEnabledSelector } = require('@/store/selectors');
    const { store } = require('@/store');
    expect(panelIdsWithKindraEnabledSelector(store.getState())).toHaveLength(count);
  });
