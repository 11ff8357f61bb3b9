import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

const SHIELD_TIME = 500;

type State = string | number;

/**
 * Lies over its parent for half a second after `state` has changed. A press that comes so soon was
 * meant for what stood there before, such as the second half of a double tap. A parent that has
 * just appeared is covered too, if `before` names another state.
 */
export function PressShield({ state, before = state }: { state: State; before?: State }) {
  const [settledState, setSettledState] = useState(before);
  useEffect(() => {
    const timer = setTimeout(() => setSettledState(state), SHIELD_TIME);
    return () => clearTimeout(timer);
  }, [state]);
  return (
    state !== settledState && (
      <View
        hitSlop={10}
        onStartShouldSetResponder={() => true}
        style={StyleSheet.absoluteFill}
        testID="press-shield"
      />
    )
  );
}
