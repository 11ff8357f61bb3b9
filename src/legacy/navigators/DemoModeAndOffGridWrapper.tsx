/*
 * Lays out the screens, the off-grid frame and the demo banner, and keeps the content's top edge
 * in step with the banner. One shared translation drives it all: it is 0 while the banner is open
 * and moves to the closed position. The banner and the screens, through the context, use the same
 * function to open or close it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PaletteTavelin } from '@/legacy/components/theme';
import { DemoModeBannerContext } from '@/legacy/navigation/demoModeBannerContext';
import { BANNER_HEIGHT, DROPLET_HEIGHT } from '@/legacy/navigation/droplet';
import { useAppSelector } from '@/store/hooks';
import { isDemoModeSelector } from '@/store/selectors';
import type { AppsNavigatorConfig } from './appsNavigatorConfig';
import { BannerState, DemoModeBanner } from './DemoModeBanner';
import { OffGridFrame } from './OffGridFrame';
import type { AnimatedRoute } from './useAnimatedCurrentRoute';

const ANIMATION_CONFIGURATION = { duration: 300, easing: Easing.linear };

interface DemoModeAndOffGridWrapperProps {
  children: ReactNode;
  animatedCurrentRoute: AnimatedRoute;
  config: Pick<AppsNavigatorConfig, 'hiddenOffGridScreens'>;
}

/** The app's screens below the demo banner, and framed in red while the home is off the grid. */
export function DemoModeAndOffGridWrapper({
  children,
  animatedCurrentRoute,
  config,
}: DemoModeAndOffGridWrapperProps) {
  const { top } = useSafeAreaInsets();
  const isDemoMode = useAppSelector(isDemoModeSelector);
  // With an inset of 50, a banner of 100 and a droplet of 20, this is -30: the banner moves up by
  // 30.
  const closedY = top - BANNER_HEIGHT + DROPLET_HEIGHT;
  const translation = useSharedValue(0);
  const state = useSharedValue(BannerState.OPEN);

  // The state changes at once, while the translation takes 300 ms to follow. Setting both here
  // keeps them from drifting apart.
  const settle = (next: BannerState) => {
    const place = next === BannerState.OPEN ? 0 : closedY;
    state.set(next);
    translation.set(withTiming(place, ANIMATION_CONFIGURATION));
  };
  // The lower edge of the droplet, measured from the content's top. With the numbers above it is
  // 50 when open and 20 when closed.
  const positionY = useDerivedValue(() =>
    isDemoMode ? translation.get() - closedY + DROPLET_HEIGHT : 0,
  );
  // Falls from 30 to 0 as that banner closes, so the content rises with it. Outside the demo mode
  // there is no padding.
  const belowBanner = useAnimatedStyle(() => ({
    paddingTop: isDemoMode ? translation.get() - closedY : 0,
  }));

  return (
    <DemoModeBannerContext
      value={{
        openDemoModeBanner: () => settle(BannerState.OPEN),
        closeDemoModeBanner: () => settle(BannerState.CLOSED),
        positionY,
      }}
    >
      <View style={styles.column}>
        <Animated.View style={[styles.content, belowBanner]}>{children}</Animated.View>
        <OffGridFrame route={animatedCurrentRoute} config={config} />
        {isDemoMode && (
          <DemoModeBanner
            translation={translation}
            state={state}
            closedY={closedY}
            settle={settle}
          />
        )}
      </View>
    </DemoModeBannerContext>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1 },
  content: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
});
