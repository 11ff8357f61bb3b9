import { useIsFocused } from '@react-navigation/native';
import isEqual from 'fast-deep-equal';
import { useLayoutEffect, useState } from 'react';
import { useAppState } from '@/gen3/state/appState';
import {
  currentSiteIdSelector,
  driveResourcesSelector,
  panelIdSelector,
  panelNameSelector,
} from '@/gen3/state/selectors';
import type { TraitSelector } from '@/gen3/state/traits/selectors';
import { dataStore } from '@/trait-client/dataStore';
import { breakerCardsSelector, type KindraBreakerCardData } from './breakerCards';
import { type ElectricityFlowProps, electricityFlowPropsSelector } from './electricityFlowProps';

const ELECTRICITY_FLOW_DATA_LIVE_UPDATE_INTERVAL = 1000;

/** Hands on what differs in content from the time before, and tells whether there is anything. */
function createReader<Value>(
  select: TraitSelector<Value | undefined>,
  show: (value: Value) => void,
): () => boolean {
  let shown: Value | undefined;
  return () => {
    const value = select(dataStore.getState());
    if (value === undefined) return false;
    if (!isEqual(value, shown)) show(value);
    shown = value;
    return true;
  };
}

/** With every change of the store. */
function follow(read: () => boolean): () => void {
  read();
  return dataStore.subscribe(read);
}

/** As soon as there is something, and from then on by the clock, however many readings arrive. */
function sample(read: () => boolean): () => void {
  const timer = setInterval(read, ELECTRICITY_FLOW_DATA_LIVE_UPDATE_INTERVAL);
  const stopWaiting = dataStore.subscribe(() => read() && stopWaiting());
  if (read()) stopWaiting();
  return () => {
    clearInterval(timer);
    stopWaiting();
  };
}

/**
 * Reads nothing while the tab is hidden. The chart keeps its last figures when the data become
 * incomplete, so the caller has to begin anew for another panel.
 */
export function useKindraElectricityFlowAndBreakersData() {
  const siteId = useAppState(currentSiteIdSelector);
  const panelId = useAppState(panelIdSelector);
  const { panelName } = useAppState(panelNameSelector);
  const drives = useAppState(driveResourcesSelector);
  const isShown = useIsFocused();
  const [electricityFlowProps, setElectricityFlowProps] = useState<ElectricityFlowProps>();
  const [breakerCardList, setBreakerCardList] = useState<KindraBreakerCardData[]>([]);

  useLayoutEffect(() => {
    if (!isShown) return;
    const select = electricityFlowPropsSelector({ siteId, panelId, panelName });
    return sample(createReader(select, setElectricityFlowProps));
  }, [isShown, siteId, panelId, panelName]);

  useLayoutEffect(() => {
    if (!isShown) return;
    return follow(createReader(breakerCardsSelector(panelId, drives), setBreakerCardList));
  }, [isShown, panelId, drives]);

  return { electricityFlowProps, breakerCardList };
}
