/*
 * Shows everything about one circuit in a scrolling screen: state, name, live power, then either a
 * charger card or the appliances, and at last the history. The outer component resolves the
 * circuit's panel and keeps polling, while the inner one owns the scroll position and the refs.
 * The history hands its chart's position back through a ref and a layout callback, so that a link
 * can scroll to it.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { ScrollView, StyleSheet, type View } from 'react-native';
import { useCircuitPolling } from '@/legacy/components/circuit-switch/circuitPolling';
import { PaletteTavelin } from '@/legacy/components/theme';
import { ComponentKeys } from '@/shell/deepLinkFormats';
import { useRouteParams, useScrollToComponentRef, useStatusBarStyle } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import { panelIdThatOwnsSpaceSelector, selectedCircuitSelector } from '@/store/selectors';
import { CircuitAppliances } from './CircuitAppliances';
import { CircuitHistory } from './CircuitHistory';
import { CircuitName } from './CircuitName';
import { CircuitState, LivePower } from './CircuitState';
import { WexoDriveSpaceCard } from './WexoDriveSpaceCard';

/** One circuit. If a link opens another one in the same screen, the `key` drops the state of the first. */
export function CircuitDashboard() {
  const { spaceId } = useRouteParams(Routes.CIRCUIT_DASHBOARD);
  const panelId = useAppSelector(panelIdThatOwnsSpaceSelector(spaceId));
  useStatusBarStyle('light-content');
  // Stands outside the keyed component, so a change of circuit passes new ids to the same hook
  // instead of remounting it.
  useCircuitPolling(panelId, spaceId);
  return <Dashboard key={`${panelId}/${spaceId}`} panelId={panelId} spaceId={spaceId} />;
}

/**
 * Remounted when the key changes, for example from `main/oven` to `main/dryer`, so the refs, the
 * layout flag and the children's state start afresh.
 */
function Dashboard({ panelId, spaceId }: { panelId: string; spaceId: string }) {
  // Selects a boolean rather than the circuit, so that new readings of the circuit don't by
  // themselves render the whole screen again.
  const isCharger = useAppSelector(
    (state) => !!selectedCircuitSelector(spaceId)(state).hasWexoDrive,
  );
  const scrollRef = useRef<ScrollView>(null);
  // Stays null until the history has loaded and drawn its chart block.
  const graphRef = useRef<View>(null);
  // Turns true with the chart's first layout and stays so. Before that there is no position to
  // which a link could scroll.
  const [isGraphLaidOut, setIsGraphLaidOut] = useState(false);
  const { componentKey, fromFeed } = useRouteParams(Routes.CIRCUIT_DASHBOARD);
  const navigation = useNavigation();

  useScrollToComponentRef(
    scrollRef,
    { [ComponentKeys.GRAPH]: graphRef },
    componentKey,
    // With `componentKey` cleared, the next link to the graph scrolls there again.
    () => navigation.setParams({ componentKey: undefined } as never),
    isGraphLaidOut,
  );
  // The inner function is the cleanup, so it runs when the screen loses focus, not when it gains
  // it. `useCallback` keeps the effect from being cleaned up and run again on each render, which
  // would scroll to the top while the homeowner is reading.
  useFocusEffect(
    useCallback(
      () => () => {
        // On unmounting the scroll view may be gone already, hence the optional call.
        if (fromFeed) scrollRef.current?.scrollTo({ y: 0, animated: false });
      },
      [fromFeed],
    ),
  );

  return (
    <ScrollView
      ref={scrollRef}
      keyboardShouldPersistTaps="handled"
      overScrollMode="never"
      showsVerticalScrollIndicator={false}
      style={styles.screen}
      contentContainerStyle={styles.content}
      testID="circuit-dashboard-scroll-view"
    >
      <CircuitState spaceId={spaceId} />
      <CircuitName panelId={panelId} spaceId={spaceId} />
      <LivePower spaceId={spaceId} />
      {isCharger ? (
        <WexoDriveSpaceCard spaceId={spaceId} testID="circuit-dashboard-wexo-drive-space-card" />
      ) : (
        <CircuitAppliances spaceId={spaceId} />
      )}
      <CircuitHistory
        panelId={panelId}
        spaceId={spaceId}
        isCharger={isCharger}
        graphRef={graphRef}
        onGraphLayout={() => setIsGraphLaidOut(true)}
      />
    </ScrollView>
  );
}

/**
 * The side padding applies to all the blocks, so they need none of their own.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  content: { paddingTop: 16, paddingBottom: 32, paddingHorizontal: 20 },
});
