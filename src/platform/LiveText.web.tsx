import { useRef, useState } from 'react';
import { Text } from 'react-native';
import { useAnimatedReaction } from 'react-native-reanimated';
import type { LiveTextProps } from './LiveText';

/** A line that follows an animated value frame by frame without being drawn anew. */
export function LiveText({ text, initialText, ...props }: LiveTextProps) {
  const element = useRef<Text>(null);
  // React always gets the same text, so that a redraw doesn't overwrite the newer one set below.
  const [firstText] = useState(initialText);
  useAnimatedReaction(
    () => text.get(),
    (current) => {
      const node = element.current as unknown as HTMLElement | null;
      if (node && node.textContent !== current) node.textContent = current;
    },
  );
  return (
    <Text {...props} ref={element}>
      {firstText}
    </Text>
  );
}
