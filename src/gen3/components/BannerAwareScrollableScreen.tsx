import type { PropsWithChildren } from 'react';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useTheme } from '@/ui-kit';
import { useSafeSpacing } from '@/ui-kit/containers/useSafeSpacing';
import { useBannerShift } from './useBannerShift';

const GAP_BELOW_BANNER = 8;

/** A tab's scrolling screen, which leaves the top inset to the banner while there is one. */
export function BannerAwareScrollableScreen({
  children,
  testID,
}: PropsWithChildren<{ testID?: string }>) {
  const { backgroundColor } = useTheme().colors;
  const { paddingTop, paddingBottom, marginBottom } = useSafeSpacing();
  const shift = useBannerShift();
  const topInset = useAnimatedStyle(() => ({
    height: paddingTop + (GAP_BELOW_BANNER - paddingTop) * shift.get(),
  }));
  return (
    <Animated.ScrollView
      testID={testID}
      bounces={false}
      showsHorizontalScrollIndicator={false}
      style={{ flex: 1, backgroundColor, marginBottom }}
      contentContainerStyle={{ flexGrow: 1, paddingBottom }}
    >
      {/* Padding on the scroll view itself would push the content's end out of reach on a phone. */}
      <Animated.View testID="top-inset" style={topInset} />
      {children}
    </Animated.ScrollView>
  );
}
