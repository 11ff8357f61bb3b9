import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

interface FittingPictureProps {
  /** The measures that it is drawn in. */
  width: number;
  height: number;
  children: ReactNode;
  testID?: string;
}

/** Smaller than this part of its size a picture shows nothing, and leaves the room empty. */
const LEAST_SCALE = 0.4;

/** A picture in the room that is left. Where long texts take more, it shrinks and then goes. */
export function FittingPicture({ width, height, children, testID }: FittingPictureProps) {
  const [scale, setScale] = useState(0);
  return (
    <View aria-hidden style={styles.room} testID={testID}>
      <View
        onLayout={({ nativeEvent: { layout } }) =>
          setScale(Math.min(layout.width / width, layout.height / height, 1))
        }
        style={styles.frame}
      >
        {scale >= LEAST_SCALE && (
          <View style={[styles.picture, { width, height, transform: [{ scale }] }]}>
            {children}
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { flex: 1, pointerEvents: 'none' },
  // Out of the flow, so that the picture never asks for room itself.
  frame: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: 24,
  },
  picture: { flexShrink: 0, alignItems: 'center', justifyContent: 'center' },
});
