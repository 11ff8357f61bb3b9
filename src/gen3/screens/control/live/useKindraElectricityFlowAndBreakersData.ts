import { useIsFocused } from '@react-navigation/native';
import isEqual from 'fast-deep-equal';
import { useLayoutEffect, useState } from 'react';
import { useAppState } from '@/gen3/state/appState';
import {
  allPanelResourcesSelector,
  currentSiteIdSelector,
  panelIdsSelector,
} from '@/gen3/state/selectors';
import type { TraitSelector } from '@/gen3/state/traits/selectors';
import { useHeardPanelIds, usePresentPanelIds } from '@/gen3/state/useHeardPanels';
import { dataStore } from '@/trait-client/gen3/dataStore';
import { breakerCardsSelector, type KindraBreakerCardData } from './breakerCards';
import { type ElectricityFlowProps, electricityFlowPropsSelector } from './electricityFlowProps';

const ELECTRICITY_FLOW_DATA_LIVE_UPDATE_INTERVAL = 1000;

/** A function that shows the selected value if its content has changed, and returns whether there is one. */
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

/** Reads now and with every change of the store. */
function follow(read: () => boolean): () => void {
  read();
  return dataStore.subscribe(read);
}

/** Reads as soon as there is a value, and from then on once a second, however many readings arrive. */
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
 * Reads nothing while the tab is hidden. A panel's chart keeps its last figures when the data become
 * incomplete.
 */
export function useKindraElectricityFlowAndBreakersData() {
  const siteId = useAppState(currentSiteIdSelector);
  const panels = useAppState(allPanelResourcesSelector);
  const isShown = useIsFocused();
  const [flows, setFlows] = useState<Record<string, ElectricityFlowProps>>({});
  const [breakerCardList, setBreakerCardList] = useState<KindraBreakerCardData[]>([]);

  useLayoutEffect(() => {
    if (!isShown) return;
    const stops = Object.keys(panels).map((panelId) => {
      const show = (flow: ElectricityFlowProps) =>
        setFlows((shown) => ({ ...shown, [panelId]: flow }));
      return sample(createReader(electricityFlowPropsSelector(siteId, panelId), show));
    });
    return () => {
      for (const stop of stops) stop();
    };
  }, [isShown, siteId, panels]);

  useLayoutEffect(() => {
    if (!isShown) return;
    return follow(createReader(breakerCardsSelector(panels), setBreakerCardList));
  }, [isShown, panels]);

  const heardIds = useHeardPanelIds();
  const presentIds = usePresentPanelIds();
  const hasEvent = breakerCardList.length > 0;
  // The charts stay through a short loss of connection, but not during an event: they would go on
  // showing the event, which may be over.
  const chartIds = useAppState(panelIdsSelector).filter(
    (id) => heardIds.includes(id) || (!hasEvent && presentIds.includes(id)),
  );
  return {
    hasEvent,
    electricityFlows: chartIds.flatMap((panelId) =>
      flows[panelId] ? [{ panelId, ...flows[panelId] }] : [],
    ),
    breakerCardList: breakerCardList.filter(({ panelId }) => heardIds.includes(panelId)),
  };
}
