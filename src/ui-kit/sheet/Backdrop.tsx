import { StyleSheet } from 'react-native';
import { FadeIn, FadeOut } from 'react-native-reanimated';
import { AnimatedBox, Touchable } from '../primitives';

type Props = { onPress: () => void };

export const Backdrop = ({ onPress }: Props) => (
  <AnimatedBox
    entering={FadeIn}
    exiting={FadeOut}
    backgroundColor="backdropColor"
    style={StyleSheet.absoluteFill}
  >
    <Touchable
      testID="sheet-backdrop"
      accessibilityLabel="Close"
      tabIndex={-1}
      onPress={onPress}
      style={{ flex: 1 }}
    />
  </AnimatedBox>
);
