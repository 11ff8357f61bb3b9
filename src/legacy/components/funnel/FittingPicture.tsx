import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

interface FittingPictureProps {
  /** The picture's full size. */
  width: number;
  height: number;
  children: ReactNode;
  testID?: string;
}

/** A picture that would shrink below this part of its size isn't shown. */
const LEAST_SCALE = 0.4;

/** A picture in the space that the texts leave. With long texts it shrinks, and finally disappears. */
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
  // Positioned absolutely, so that the picture takes no space from the texts.
  frame: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: 24,
  },
  picture: { flexShrink: 0, alignItems: 'center', justifyContent: 'center' },
});
