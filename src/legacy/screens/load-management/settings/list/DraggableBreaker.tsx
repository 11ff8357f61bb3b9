/*
 * Draws one row of the priority list: a drag handle beside a card for the circuit. The row doesn't
 * move itself; the gesture, the accessibility props and the shadow's animated style come from the
 * parent. The card looks up the circuit's appliances and breaker type in the store by space id and
 * derives the mini-split state from them.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { GestureDetector, type PanGesture } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { kebabCase } from '@/core/utilities';
import { CustomIcon, type IconKey } from '@/legacy/components/CustomIcon';
import { KindraSettingsApplianceCard } from '@/legacy/components/mini-split/KindraSettingsApplianceCard';
import { getDraggableBreakerState } from '@/legacy/components/mini-split/miniSplitStates';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import {
  isValidMiniSplit,
  panelIdThatOwnsSpaceSelector,
  selectedCircuitAppliancesSelector,
  selectedCircuitBreakerTypeSelector,
  velmarUnitAPIConnectionStateSelector,
} from '@/store/selectors';
import { SIDE_MARGIN } from '../constants';

interface Circuit {
  name: string;
  spaceId: string;
  /**
   * Used only in the card's test id; it has no influence on where the row is drawn.
   */
  position: number;
  icon?: IconKey;
}

interface DraggableBreakerProps extends Circuit {
  /**
   * False only dims the handle and card. It doesn't switch the gesture off, so the parent has to
   * disable `gestureHandler` as well.
   */
  enableGesture?: boolean;
  gestureHandler: PanGesture;
  /** Makes the handle work with keys and screen readers. */
  handleProps: ViewProps;
  shadowStyle: ComponentProps<typeof Animated.View>['style'];
}

/**
 * The detector wraps just the handle, which leaves touches on the card free for scrolling and
 * taps. `collapsable={false}` keeps the handle as a native view, since Android may otherwise
 * flatten it away and leave the gesture nothing to attach to. The shadow is rendered before the
 * card and therefore lies behind it.
 */
export const DraggableBreaker = ({
  enableGesture = true,
  gestureHandler,
  handleProps,
  shadowStyle,
  ...circuit
}: DraggableBreakerProps) => (
  <View style={styles.row}>
    <GestureDetector gesture={gestureHandler}>
      <View
        {...handleProps}
        collapsable={false}
        style={[styles.handle, !enableGesture && styles.pinned]}
        testID={`draggable-icon-${kebabCase(circuit.name)}`}
      >
        <Grip />
      </View>
    </GestureDetector>
    <View style={[styles.card, !enableGesture && styles.pinned]}>
      <Animated.View style={[styles.shadow, shadowStyle]} />
      <Card {...circuit} />
    </View>
  </View>
);

/**
 * Six dots in two columns and three rows. Each is a stroke only 0.01 long, which the round caps
 * turn into a dot about 3 across.
 */
const Grip = () => (
  <Svg width={12} height={20} viewBox="0 0 12 20">
    <Path
      d="M2 3h.01M10 3h.01M2 10h.01M10 10h.01M2 17h.01M10 17h.01"
      stroke={PaletteTavelin.gray900}
      strokeWidth={3}
      strokeLinecap="round"
    />
  </Svg>
);

function Card({ name, spaceId, position, icon }: Circuit) {
  const panelId = useAppSelector(panelIdThatOwnsSpaceSelector(spaceId));
  const appliances = useAppSelector(selectedCircuitAppliancesSelector(spaceId));
  const breakerType = useAppSelector(selectedCircuitBreakerTypeSelector(spaceId));
  // Only the first appliance counts for the id and the brand. A circuit may have none, but the
  // connection selector below is a hook and must run on every render, so it gets an empty id then.
  const applianceId = appliances?.[0]?.applianceId ?? '';
  const brand = appliances?.[0]?.programEnrollmentData?.brand;
  const connection = useAppSelector(velmarUnitAPIConnectionStateSelector(applianceId, panelId));
  const isMiniSplit = isValidMiniSplit(appliances, breakerType);
  return (
    <KindraSettingsApplianceCard
      title={name}
      Icon={() => (icon ? <CustomIcon iconKey={icon} /> : null)}
      spaceId={spaceId}
      applianceId={applianceId}
      miniSplitState={getDraggableBreakerState(isMiniSplit, brand, connection)}
      velmarUnitAPIConnectionState={connection}
      testID={`draggable-breaker-appliance-card-position-${position}`}
    />
  );
}

/**
 * The handle is 30 + 2 * 8 = 46 wide. The outline offset of -8 draws the focus outline around the
 * inner 30, not around the whole touch area.
 */
const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', marginRight: SIDE_MARGIN },
  // 30 wide, with a margin of 8 at each side that reacts to the finger too.
  handle: {
    width: 30 + 2 * 8,
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    outlineOffset: -8,
  },
  card: { flex: 1 },
  pinned: { opacity: 0.6 },
  shadow: {
    ...StyleSheet.absoluteFill,
    borderRadius: 12,
    boxShadow: `0 0 16px 2px ${PaletteTavelin.white100}`,
  },
});
