import { use, useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { AnimatedBox, Box } from '@/ui-kit';
import { SkeletonPulse } from './skeletonPulse';

type Props = { flex?: number; height?: number; borderRadius?: number };

/**
 * One block of a `SkeletonContainer`. Each block draws and clips its own part of the container's
 * pulse, since a browser has no masked views.
 */
export function SkeletonItem({ flex = 1, height = 90, borderRadius = 10 }: Props) {
  const pulse = use(SkeletonPulse);
  const { container, size } = pulse ?? {};
  const block = useRef<View>(null);
  /** The container's bottom right corner, as seen from this block. */
  const [corner, setCorner] = useState({ x: 0, y: 0 });

  useEffect(() => {
    if (!container?.current || !size?.width) return;
    block.current?.measureLayout(container.current, (left, top) =>
      setCorner({ x: size.width - left, y: size.height - top }),
    );
  }, [container, size]);

  return (
    <Box
      ref={block}
      // In a browser a flex of 0 would take the height away too.
      flex={flex || undefined}
      height={height}
      borderRadius={borderRadius}
      backgroundColor={pulse ? 'neutral.900' : 'neutral.100'}
      overflow="hidden"
    >
      {pulse && (
        <AnimatedBox
          testID="pulse-skeleton-animation"
          position="absolute"
          left={corner.x - 2 * pulse.radius}
          top={corner.y - 2 * pulse.radius}
          width={2 * pulse.radius}
          height={2 * pulse.radius}
          borderRadius={pulse.radius}
          style={pulse.motion}
        />
      )}
    </Box>
  );
}
