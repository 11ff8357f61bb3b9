/*
 * Draws one alert as an animated banner along the top edge, and tells its owner when it is tapped,
 * swiped up or out of time. It never hides itself: the slide out plays once the owner stops
 * rendering it. While mounted it also sets the status bar's style, which it puts back from the
 * store when it goes.
 */
import { useEffect, useEffectEvent } from 'react';
import { Pressable, StatusBar, StyleSheet, View } from 'react-native';
import { Directions, Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { Easing, Keyframe } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'react-redux';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import type { RootState } from '@/store';
import type { Dropdown } from '@/store/alert';
import { isDismissEvent } from '@/store/dropdownAlert';
import { styleSelector } from '@/store/selectors';

/**
 * In milliseconds, counted from when the banner is drawn or its alert replaced.
 */
const CLOSE_INTERVAL = 4000;

/**
 * A tap calls `onPress` alone, so the owner has to close the alert there as well.
 */
type BannerProps = { dropdown: Dropdown; onPress: () => void; onClose: () => void };

/** An alert that slides in from the top edge, and goes with a tap, a swipe or by itself. */
export function DropdownAlertBanner({ dropdown, onPress, onClose }: BannerProps) {
  const { type, title, message, isInfoDropDown } = dropdown;
  const { top } = useSafeAreaInsets();
  useDarkStatusBar();

  // Lets the timer call the newest `onClose` without depending on it. The host passes a new
  // function at each render, which as a dependency would restart the time.
  const closeLatest = useEffectEvent(onClose);
  // An alert that is shown again stays for its full time again.
  useEffect(() => {
    // Such an alert gets no timer and stays until a tap, a swipe or its owner ends it.
    if (dropdown.alwaysOpened) return;
    const timer = setTimeout(() => closeLatest(), CLOSE_INTERVAL);
    // Runs when another alert object arrives and at unmount. An alert replaced after 3000 ms thus
    // closes at 7000 ms, not at 4000.
    return () => clearTimeout(timer);
  }, [dropdown]);

  // `runOnJS` keeps the callback off the UI thread, since `onClose` is ordinary JavaScript that
  // works on React and the store.
  const swipeAway = Gesture.Fling().direction(Directions.UP).runOnJS(true).onEnd(onClose);
  const color = isInfoDropDown ? PaletteTavelin.black1000 : PaletteTavelin.white100;
  // An alert with a dismissal event gets the arrow even if it was not asked for. The texts then
  // give up a tenth of the width for it.
  const hasArrow = dropdown.displayArrow || isDismissEvent(dropdown.onDismissResolution);
  return (
    <GestureDetector gesture={swipeAway}>
      <Animated.View
        entering={slideIn}
        exiting={slideOut}
        style={[styles.banner, { paddingTop: top, backgroundColor: BACKGROUNDS[type] }]}
      >
        <Pressable role="alert" onPress={onPress} style={styles.content} testID="dropdown-alert">
          <View style={[styles.texts, { width: hasArrow ? '90%' : '100%' }]}>
            <Text style={[styles.title, { color }]}>{title}</Text>
            <Text numberOfLines={4} style={[styles.message, { color }]}>
              {message}
            </Text>
          </View>
          {hasArrow && <CustomIcon iconKey={CustomIconKey.ARROW_RIGHT} color={color} size={20} />}
        </Pressable>
      </Animated.View>
    </GestureDetector>
  );
}

/** Makes the status bar's text dark while the alert lies under it, then as the screen wants it. */
function useDarkStatusBar() {
  // Takes the store itself rather than a selected value, so the style is read at the moment the
  // alert goes and includes changes made meanwhile.
  const { getState } = useStore<RootState>();
  useEffect(() => {
    StatusBar.setBarStyle('dark-content', true);
    return () => StatusBar.setBarStyle(styleSelector(getState()).statusBarStyle, true);
  }, [getState]);
}

const BACKGROUNDS = {
  info: PaletteTavelin.white100,
  success: PaletteTavelin.green100,
  error: PaletteTavelin.red100,
};

/** Out of sight above the top edge: at usual text sizes, no alert is taller. */
const AWAY = { transform: [{ translateY: -280 }] };
const IN_PLACE = { transform: [{ translateY: 0 }] };

/**
 * Starts fast and slows down into place.
 */
const slideIn = new Keyframe({
  from: AWAY,
  to: { ...IN_PLACE, easing: Easing.out(Easing.cubic) },
}).duration(350);

/**
 * The reverse of the entry, but quicker: it gathers speed on the way out.
 */
const slideOut = new Keyframe({
  from: IN_PLACE,
  to: { ...AWAY, easing: Easing.in(Easing.cubic) },
}).duration(250);

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.35)',
  },
  content: { flexDirection: 'row', alignItems: 'center' },
  texts: { padding: 20 },
  title: {
    marginBottom: 12,
    fontFamily: FontsTavelin.medium,
    fontWeight: '600',
    fontSize: 16,
  },
  message: { fontFamily: FontsTavelin.regular, fontWeight: '400', fontSize: 14, lineHeight: 20 },
});
