import { Gesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, withSpring } from 'react-native-reanimated';
import { adjustable } from '@/legacy/components/adjustable';
import { AppliancesIconKey, type IconKey } from '@/legacy/components/CustomIcon';
import { buildTranslate } from '@/texts/legacy';
import type { ListDrag } from '@/ui-kit/row-drag/useListDrag';
import { useRowDrag } from '@/ui-kit/row-drag/useRowDrag';
import { COMPONENT_HEIGHT } from '../constants';
import type { PlmSpace } from '../requests';
import { DraggableBreaker } from './DraggableBreaker';

const translate = buildTranslate('screens.KindraSettings.handle');

export const getKindraLoadDataIcon = (appliances?: { icon?: string | null }[] | null) =>
  appliances?.length === 1
    ? ((appliances[0]?.icon ?? undefined) as IconKey | undefined)
    : AppliancesIconKey.energyDevice;

interface KindraLoadDataProps {
  space: PlmSpace;
  position: number;
  count: number;
  drag: ListDrag;
  onDrop: (spaceId: string, place?: number) => void;
  /** Called when a key or a screen reader moves the circuit by one slot; up is -1. */
  onStep: (spaceId: string, by: number) => void;
}

/** One circuit in its slot. A charger's circuit can't be moved. */
export function KindraLoadData({
  space: { spaceId, name, appliances, hasWexoDrive },
  position,
  count,
  drag,
  onDrop,
  onStep,
}: KindraLoadDataProps) {
  const enableGesture = !hasWexoDrive;
  const { dragging, isHeld, rowStyle } = useRowDrag(drag, {
    slot: { key: spaceId, span: COMPONENT_HEIGHT },
    firstTop: position * COMPONENT_HEIGHT,
    onDrop: (place) => onDrop(spaceId, place),
  });
  // Drags from the first point of movement on, before the list takes the gesture for scrolling.
  const gesture = dragging(Gesture.Pan().enabled(enableGesture).minDistance(1));
  const shadowStyle = useAnimatedStyle(() => ({
    opacity: withSpring(isHeld.get() ? 0.2 : 0),
  }));

  // For a screen reader the handle is a slider, on which "more" moves the circuit up.
  const handle = adjustable({
    name: translate('name', { name: name ?? '' }),
    values: Array.from({ length: count }, (_, index) =>
      translate('place', { place: count - index, places: count }),
    ),
    index: count - 1 - position,
    disabled: !enableGesture,
    onStep: (by) => enableGesture && onStep(spaceId, -by),
  });

  return (
    <Animated.View style={[rowStyle, { height: COMPONENT_HEIGHT }]}>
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
