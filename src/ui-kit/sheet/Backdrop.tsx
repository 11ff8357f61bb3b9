/*
 * Fades in a layer over the whole of its parent and reports a press anywhere on it. The negative
 * `tabIndex` keeps it out of the tab order, while screen readers still get a "Close" label.
 */
import { StyleSheet } from 'react-native';
import { FadeIn, FadeOut } from 'react-native-reanimated';
import { AnimatedBox, Touchable } from '../primitives';

type Props = { onPress: () => void; testID?: string };

export const Backdrop = ({ onPress, testID = 'sheet-backdrop' }: Props) => (
  <AnimatedBox
    entering={FadeIn}
    exiting={FadeOut}
    backgroundColor="backdropColor"
    style={StyleSheet.absoluteFill}
  >
    <Touchable
      testID={testID}
      accessibilityLabel="Close"
      tabIndex={-1}
      onPress={onPress}
      style={{ flex: 1 }}
    />
  </AnimatedBox>
);
