import { NavigationContainerRefContext } from '@react-navigation/native';
import { use, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { createStore, useStore } from 'zustand';
import { ARRIVAL_TIME } from '@/shell/services/navigation';

/**
 * Lies over the navigators while a screen arrives, however it was opened: the second half of a double
 * tap must not press what has just appeared under the finger.
 */
export function ArrivalShield() {
  const navigation = use(NavigationContainerRefContext);
  // A store, since its changes are drawn at once. `useState` would wait behind a queued tap.
  const [arrival] = useState(() => createStore(() => false));
  const isArriving = useStore(arrival);

  useEffect(() => {
    let shown = navigation?.getCurrentRoute()?.key;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stopListening = navigation?.addListener('state', () => {
      const current = navigation.getCurrentRoute()?.key;
      if (current === shown) return;
      shown = current;
      arrival.setState(true);
      clearTimeout(timer);
      timer = setTimeout(() => arrival.setState(false), ARRIVAL_TIME);
    });
    return () => {
      stopListening?.();
      clearTimeout(timer);
      arrival.setState(false);
    };
  }, [navigation, arrival]);

  return isArriving && <View collapsable={false} style={styles.shield} testID="arrival-shield" />;
}

const styles = StyleSheet.create({
  // On Android, gestures pass through a view that has no background.
  shield: { ...StyleSheet.absoluteFill, backgroundColor: 'transparent' },
});
