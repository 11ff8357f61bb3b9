import { useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedBox, type BoxProps } from '@/ui-kit';
import { useSafeSpacing } from '@/ui-kit/containers/useSafeSpacing';
import { useBannerShift } from './useBannerShift';

/** A tab's screen, which leaves the top inset to the banner while there is one. */
export function BannerAwareScreenContainer({ style, ...boxProps }: BoxProps) {
  const { paddingTop, marginBottom } = useSafeSpacing();
  const shift = useBannerShift();
  const topInset = useAnimatedStyle(() => ({ paddingTop: paddingTop * (1 - shift.get()) }));
  return (
    <AnimatedBox
      flex={1}
      backgroundColor="backgroundColor"
      marginBottom={marginBottom}
      {...boxProps}
      style={[boxProps.paddingTop === undefined && topInset, style]}
    />
  );
}
