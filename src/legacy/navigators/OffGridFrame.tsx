/*
 * Lays four red gradients along the edges of the screen and fades them in or out together. Whether
 * they show depends on two sources: the off-grid flag from the store, which arrives by a React
 * render, and the current route, a shared value that changes without one. An animated reaction
 * joins the two and drives a single `opacity`. The upper gradient has a style of its own, because
 * it also moves with the demo banner.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomLinearGradient } from '@/legacy/components/CustomLinearGradient';
import { HexToRgb, PaletteTavelin } from '@/legacy/components/theme';
import { useDemoModeBannerContext } from '@/legacy/navigation/demoModeBannerContext';
import { DROPLET_HEIGHT } from '@/legacy/navigation/droplet';
import { useAppSelector } from '@/store/hooks';
import { isDemoModeSelector, isMostUpstreamPanelOffGridSelector } from '@/store/selectors';
import type { AppsNavigatorConfig } from './appsNavigatorConfig';
import type { AnimatedRoute } from './useAnimatedCurrentRoute';

/**
 * The thickness of the glow in points, measured inwards from each edge.
 */
const DEPTH = 20;
const red = (opacity: number) => HexToRgb(PaletteTavelin.red100, opacity);
/** Fades like light does: fast at first, then slowly. */
const glow = [red(1), red(0.44), red(0.11), red(0.001)] as const;

interface OffGridFrameProps {
  route: AnimatedRoute;
  config: Pick<AppsNavigatorConfig, 'hiddenOffGridScreens'>;
}

/** The screen's edges glow red while the home is off the grid. */
export const OffGridFrame = memo(function OffGridFrame({ route, config }: OffGridFrameProps) {
  const { top } = useSafeAreaInsets();
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  const isDemoMode = useAppSelector(isDemoModeSelector);
  const { positionY } = useDemoModeBannerContext();
  const { hiddenOffGridScreens } = config;
  // Starts invisible. A frame that mounts while the home is already off the grid therefore fades
  // in instead of appearing at once.
  const opacity = useSharedValue(0);

  // `isOffGrid` and the list of hidden screens are captured from the render, so they must be in
  // the dependencies or the worklet would keep the old values. `route` is read through `get()` and
  // needs no entry. Before there is a route, its name falls back to an empty string, so the lookup
  // still has something to compare.
  useAnimatedReaction(
    () => isOffGrid && !hiddenOffGridScreens.includes(route.get()?.name ?? ''),
    (isShown, wasShown) => {
      // On the first run `wasShown` is null, so the comparison holds and the opacity gets its
      // first target. After that, moving between two screens that both show the frame starts no
      // new fade.
      if (isShown !== wasShown) opacity.set(withTiming(isShown ? 1 : 0, { duration: 500 }));
    },
    [isOffGrid, hiddenOffGridScreens],
  );
  const fade = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  // Keeps the upper glow at the banner's lower edge while that moves. With a position of 100, a
  // safe area of 50 and a droplet of 20, it sits at 130 in demo mode and at 150 otherwise. Without
  // a position in the context, the banner's part counts as 0.
  const belowBanner = useAnimatedStyle(() => ({
    top: (positionY?.get() ?? 0) + top - (isDemoMode ? DROPLET_HEIGHT : 0),
  }));

  return (
    <Animated.View style={[StyleSheet.absoluteFill, styles.frame, fade]} testID="off-grid-frame">
      <CustomLinearGradient colors={glow} angle={90} style={[styles.left, { top }]} />
      <CustomLinearGradient colors={glow} angle={270} style={[styles.right, { top }]} />
      <CustomLinearGradient colors={glow} angle={0} style={styles.bottom} />
      <Animated.View style={[styles.top, belowBanner]}>
        <CustomLinearGradient colors={glow} style={StyleSheet.absoluteFill} />
      </Animated.View>
    </Animated.View>
  );
});

/**
 * The frame covers the whole screen, so `pointerEvents: 'none'` is what lets touches reach the
 * content beneath it.
 */
const styles = StyleSheet.create({
  frame: { pointerEvents: 'none' },
  left: { position: 'absolute', bottom: 0, left: 0, width: DEPTH },
  right: { position: 'absolute', right: 0, bottom: 0, width: DEPTH },
  bottom: { position: 'absolute', right: 0, bottom: 0, left: 0, height: DEPTH },
  top: { position: 'absolute', right: 0, left: 0, height: DEPTH },
});
