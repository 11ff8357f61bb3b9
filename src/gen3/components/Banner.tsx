/*
 * Shows the app state's active banner in a strip of animated height. An effect holds each banner
 * back for 300 ms before it becomes due, and it is shown while it is both due and active. That
 * decides whether the opening value runs to 1 or to 0, and the height follows this value. As a
 * replaced banner stops being shown at once, the strip closes during the next one's wait.
 */
import { useEffect, useState } from 'react';
import { FadeOutUp, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAppState } from '@/gen3/state/appState';
import { activeBannerSelector } from '@/gen3/state/selectors';
import type { BannerItem } from '@/gen3/state/slices/banner';
import { AnimatedBox, Box, Icon, Text, Touchable } from '@/ui-kit';
import { useSampleBanners } from './useSampleBanners';

const BASE_HEIGHT = 44;
/** How long the strip takes to open or close. A new banner waits as long for the old one to close. */
export const ANIMATION_DURATION_MILLIS = 300;

/** The strip above the tabs. It closes on one banner before it opens on the next. */
export function Banner() {
  const banner = useAppState(activeBannerSelector);
  const { top } = useSafeAreaInsets();
  const [due, setDue] = useState<BannerItem>();
  // Compared by identity: in the render where the banner changes, the old one is still due but
  // must no longer show.
  const shown = due === banner ? due : undefined;
  const opening = useSharedValue(0);
  useSampleBanners();

  useEffect(() => {
    if (!banner) return;
    const wait = setTimeout(() => setDue(banner), ANIMATION_DURATION_MILLIS);
    return () => {
      // A banner that leaves early never becomes due. Emptying the state as well makes a banner
      // that comes back wait again.
      clearTimeout(wait);
      setDue(undefined);
    };
  }, [banner]);

  useEffect(() => {
    opening.set(withTiming(shown ? 1 : 0, { duration: ANIMATION_DURATION_MILLIS }));
  }, [shown, opening]);

  // The top inset is part of the height, so an open strip also fills the area behind the status
  // bar: 44 + 47 = 91.
  const size = useAnimatedStyle(() => ({ height: (BASE_HEIGHT + top) * opening.get() }));

  return (
    <AnimatedBox
      testID="banner"
      aria-live="polite"
      backgroundColor="neutral.000"
      overflow="hidden"
      style={size}
    >
      {shown && (
        <AnimatedBox flex={1} exiting={FadeOutUp}>
          <BannerRow {...shown} isBelowNotch={top > 0} />
        </AnimatedBox>
      )}
    </AnimatedBox>
  );
}

/**
 * The content sits at the strip's bottom, clear of the status bar. With no inset, a margin of 10
 * centres the 24-point icon in the 44 points.
 */
function BannerRow({
  icon,
  label,
  onPress,
  testID,
  isBelowNotch,
}: BannerItem & { isBelowNotch: boolean }) {
  const row = (
    // Without a status bar above it, the row stands in the strip's middle.
    <Box
      flexDirection="row"
      alignItems="center"
      gap={10}
      marginHorizontal={20}
      marginBottom={isBelowNotch ? 17 : 10}
    >
      <Icon testID={testID && `${testID}-icon`} name={icon} color="neutral.900" size={24} />
      <Text
        testID={testID && `${testID}-label`}
        variant="primaryContentText"
        color="neutral.900"
        numberOfLines={1}
        flex={1}
      >
        {label}
      </Text>
    </Box>
  );
  const area = {
    testID: testID && `${testID}-touchable`,
    style: { flex: 1, justifyContent: 'flex-end' },
  } as const;
  // Without a handler the row is a plain box, so screen readers announce no button.
  return onPress ? (
    <Touchable {...area} onPress={() => onPress()} dims>
      {row}
    </Touchable>
  ) : (
    <Box {...area}>{row}</Box>
  );
}
