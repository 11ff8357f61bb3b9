import { useEffect } from 'react';
import { useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { useAppState } from '@/gen3/state/appState';
import { activeBannerSelector } from '@/gen3/state/selectors';
import { ANIMATION_DURATION_MILLIS } from './Banner';

const IN_STEP = { duration: ANIMATION_DURATION_MILLIS };

/** Goes from 0 to 1 while the banner opens and covers the top inset, and back to 0 while it closes. */
export function useBannerShift() {
  const hasBanner = useAppState((state) => Boolean(activeBannerSelector(state)));
  const shift = useSharedValue(hasBanner ? 1 : 0);
  useEffect(() => {
    shift.set(
      hasBanner
        ? withDelay(ANIMATION_DURATION_MILLIS, withTiming(1, IN_STEP))
        : withTiming(0, IN_STEP),
    );
  }, [hasBanner, shift]);
  return shift;
}
