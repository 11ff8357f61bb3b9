import Animated, { useAnimatedStyle, withSpring } from 'react-native-reanimated';
import { adjustable } from '@/legacy/components/adjustable';
import { AppliancesIconKey, type IconKey } from '@/legacy/components/CustomIcon';
import { buildTranslate } from '@/texts/legacy';
import type { PlmSpace } from '../operations';
import { DraggableBreaker, elementAnimatedViewContainer } from './DraggableBreaker';
import type { Geometry } from './geometry';
import { type AnimatedProps, useRowDrag } from './useRowDrag';

const translate = buildTranslate('screens.KindraSettings.handle');

export const getKindraLoadDataIcon = (appliances?: { icon?: string | null }[] | null) =>
  appliances?.length === 1
    ? ((appliances[0]?.icon ?? undefined) as IconKey | undefined)
    : AppliancesIconKey.energyDevice;

interface KindraLoadDataProps {
  space: PlmSpace;
  position: number;
  geometry: Geometry;
  animatedProps: AnimatedProps;
  onDrop: (spaceId: string) => void;
  /** A key or a screen reader moves it by one slot; up is -1. */
  onStep: (spaceId: string, by: number) => void;
}

/** One circuit in its slot. A charger's stays where it is. */
export function KindraLoadData({
  space: { spaceId, name, appliances, hasWexoDrive },
  position,
  geometry,
  animatedProps,
  onDrop,
  onStep,
}: KindraLoadDataProps) {
  const enableGesture = !hasWexoDrive;
  const { gesture, top, isSelected } = useRowDrag(
    { spaceId, position, enableGesture, geometry, onDrop },
    animatedProps,
  );
  const place = useAnimatedStyle(() => ({
    zIndex: isSelected.get() ? 1 : 0,
    transform: [{ translateY: top.get() }],
  }));
  const shadowStyle = useAnimatedStyle(() => ({
    opacity: withSpring(isSelected.get() ? 0.2 : 0),
  }));

  // As a slider, "more" is up the list.
  const count = geometry.lastSlot + 1;
  const handle = adjustable({
    name: translate('name', { name: name ?? '' }),
    values: Array.from({ length: count }, (_, index) =>
      translate('place', { place: count - index, places: count }),
    ),
    index: geometry.lastSlot - position,
    disabled: !enableGesture,
    onStep: (by) => enableGesture && onStep(spaceId, -by),
  });

  return (
    <Animated.View style={[elementAnimatedViewContainer, place]}>
      <DraggableBreaker
        name={name ?? ''}
        spaceId={spaceId}
        position={position}
        icon={getKindraLoadDataIcon(appliances)}
        enableGesture={enableGesture}
        gestureHandler={gesture}
        handleProps={handle}
        shadowStyle={shadowStyle}
      />
    </Animated.View>
  );
}
