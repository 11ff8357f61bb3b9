/*
 * Draws a banner over the top of the app that names the simulated home, and lets the user open or
 * close it with a tap on its handle or a drag. `translation` and `state` are shared values that
 * the caller owns: the drag moves `translation` on the UI thread, and both gestures end in a call
 * of `settle` on the React Native thread. Nothing here writes `state` or animates the banner to
 * rest, so that is left to `settle`. The handle's arrow follows `state`, not the finger, and turns
 * once the caller has changed it.
 */
import { Dimensions, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Path } from 'react-native-svg';
import { scheduleOnRN } from 'react-native-worklets';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { HexToRgb, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { BANNER_HEIGHT, DROPLET_HEIGHT } from '@/legacy/navigation/droplet';
import { BannerCopiesBySimulatedHomeFlag } from '@/legacy/navigation/simulatedHomes';
import { haptics } from '@/platform/haptics';
import { openOutside } from '@/platform/openOutside';
import { useBusyAction } from '@/shell/hooks';
import { AuthService } from '@/shell/services/auth';
import { useAppSelector } from '@/store/hooks';
import { simulatedHomeActiveFlagSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';

const LINK_WEXO_GET = 'https://www.wexo.example/get-wexo';

/**
 * Measured once, when the module loads. The two sizes below therefore keep their values if the
 * window changes later.
 */
const window = Dimensions.get('window');
const DROPLET_WIDTH = window.width * 0.36;
/**
 * How far a drag must go to change the state: one hundredth of the window's height, so 8 points in
 * a window 800 high.
 */
const STATE_CHANGE_THRESHOLD = window.height * 0.01;

/**
 * `OPEN` is 0 and so falsy. Compare with the members rather than testing a state for truth.
 */
export enum BannerState {
  OPEN,
  CLOSED,
}

enum DropletDirection {
  TOP = 'TOP',
  BOTTOM = 'BOTTOM',
}

interface DemoModeBannerProps {
  /** The banner's place: 0 when open, `closedY` when only its handle shows. */
  translation: SharedValue<number>;
  state: SharedValue<BannerState>;
  /**
   * Zero or negative, as the banner closes upwards. The drag accepts places from `closedY` to 0.
   */
  closedY: number;
  /**
   * Also called with the state that already holds, as after a drag that was too short. The banner
   * may then rest a few points off its place, so such a call still has work to do.
   */
  settle: (state: BannerState) => void;
}

/** Says which simulated home is shown, and leads out of it. */
export function DemoModeBanner({ translation, state, closedY, settle }: DemoModeBannerProps) {
  const { top } = useSafeAreaInsets();
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: translation.get() }] }));
  // Derived on the UI thread, so the arrow turns without a React render when `state` changes.
  const direction = useDerivedValue(() =>
    state.get() === BannerState.OPEN ? DropletDirection.TOP : DropletDirection.BOTTOM,
  );
  const drag = useBannerDrag({ translation, state, closedY, settle });
  // Runs on the React Native thread, where `settle` and the haptics are called as plain functions.
  // The new state is the opposite of the one read at the time of the tap, not at the last render.
  const toggle = () => {
    settle(state.get() === BannerState.OPEN ? BannerState.CLOSED : BannerState.OPEN);
    haptics.impact();
  };
  // A touch held for longer than 250 ms no longer counts as a tap. The callback runs as a worklet
  // on the UI thread, hence the hop through `scheduleOnRN`.
  const tap = Gesture.Tap()
    .maxDuration(250)
    .onEnd(() => scheduleOnRN(toggle));

  return (
    <View style={styles.overlay}>
      <GestureDetector gesture={drag}>
        <Animated.View style={[styles.banner, place]} testID="demoMode.banner.content">
          <View style={styles.shadow} />
          <View style={[styles.body, { paddingTop: top }]}>
            <BannerContent />
          </View>
          <GestureDetector gesture={tap}>
            <View style={styles.droplet} testID="demoMode.banner.droplet">
              <Chevron iconDirection={direction} />
            </View>
          </GestureDetector>
        </Animated.View>
      </GestureDetector>
      <View style={[styles.statusBar, { height: top }]} />
    </View>
  );
}

/**
 * Holds the way out, the title and a button that opens a web page outside the app. The title is
 * looked up by the active flag, and a flag without copy leaves it empty instead of throwing.
 */
function BannerContent() {
  const flag = useAppSelector(simulatedHomeActiveFlagSelector);
  // `isLeaving` disables the arrow button, so that a second press cannot start another logout
  // while the first is busy.
  const [leave, isLeaving] = useBusyAction(() => AuthService.logOut());
  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        aria-label={i18n.t('screens.SimulatedWexoHome.entryPoint.exitSimulations')}
        disabled={isLeaving}
        hitSlop={10}
        onPress={leave}
        testID="demoMode.banner.content.exitButton"
      >
        <CustomIcon iconKey={CustomIconKey.ARROW_LEFT} size={19} color={PaletteTavelin.black1100} />
      </TouchableOpacity>
      <Text allowFontScaling={false} style={styles.title} testID="demoMode.banner.title">
        {BannerCopiesBySimulatedHomeFlag[flag]?.title}
      </Text>
      <WideButton
        text={i18n.t('demoMode.bannerButton')}
        yOffset={0}
        containerStyle={styles.quote}
        textStyle={styles.quoteText}
        onPress={() => openOutside(LINK_WEXO_GET)}
      />
    </>
  );
}

/** The banner follows the finger. A short drag is enough to open or close it. */
function useBannerDrag({ translation, state, closedY, settle }: DemoModeBannerProps) {
  // The finger's height at the last accepted move, not just at the start of the drag. Each
  // accepted move adds the distance since then to `translation`.
  const startY = useSharedValue(0);
  // Armed at the start of a drag and cleared by its first update, so a drag gives one haptic pulse
  // instead of one for each move.
  const isHapticResponseEnabled = useSharedValue(false);
  return Gesture.Pan()
    .onStart(({ absoluteY }) => {
      startY.set(absoluteY);
      isHapticResponseEnabled.set(true);
    })
    .onUpdate(({ absoluteY }) => {
      // With `translation` at 0 and `startY` at 300, a finger at 290 gives -10. `startY` becomes
      // 290, so a finger at 285 then gives -15.
      const next = translation.get() + absoluteY - startY.get();
      // A move that would leave the range is dropped whole, and `startY` stays too. With `closedY`
      // at -100, the banner at -95 and `startY` at 200, a finger at 190 asks for -105 and nothing
      // moves; back at 198 it gives -97 and the banner follows again. Updating `startY` regardless
      // would make the banner drift away from the finger.
      if (next >= closedY && next <= 0) {
        translation.set(next);
        startY.set(absoluteY);
      }
      if (isHapticResponseEnabled.get()) scheduleOnRN(haptics.impact);
      isHapticResponseEnabled.set(false);
    })
    .onEnd(() => {
      // The distance is measured from the end where the banner rested. With a threshold of 8 and
      // `closedY` at -100, an open banner stays open above -8 and closes at -8 or below, while a
      // closed one opens from -92 upwards. Reaching the threshold exactly changes the state in
      // both cases.
      const isOpen =
        state.get() === BannerState.OPEN
          ? translation.get() > -STATE_CHANGE_THRESHOLD
          : translation.get() >= closedY + STATE_CHANGE_THRESHOLD;
      scheduleOnRN(settle, isOpen ? BannerState.OPEN : BannerState.CLOSED);
    });
}

/**
 * The handle's outline in a box of 135 by 24 units. `preserveAspectRatio="none"` stretches it to
 * the droplet's size, so its proportions change with the width of the window.
 */
const outline =
  'M8.5 0H125.8C122.5 0 120.1 2.7 120.1 6L119.8 16.6C119.8 20 117.4 22.8 114.1 22.8H20.5C17.2 22.8 14.5 20.1 14.5 16.8V6C14.5 2.7 11.8 0 8.5 0Z';

/**
 * The arrow is drawn pointing up, which suits an open banner, and is turned by 180 degrees for a
 * closed one. `withTiming` inside the animated style makes each change of direction a turn of 300
 * ms.
 */
function Chevron({ iconDirection }: { iconDirection: SharedValue<DropletDirection> }) {
  const turn = useAnimatedStyle(() => ({
    transform: [
      {
        rotate: withTiming(iconDirection.get() === DropletDirection.TOP ? '0deg' : '180deg', {
          duration: 300,
        }),
      },
    ],
  }));
  // Called twice: first for a faint dark copy, slightly wider and one point lower, then for the
  // white tab that covers it. What remains visible of the first is the shadow.
  const tab = (color: string, opacity: number) => (
    <Svg
      width={DROPLET_WIDTH}
      height={DROPLET_HEIGHT}
      viewBox="0 0 135 24"
      preserveAspectRatio="none"
    >
      <Path d={outline} fill={color} opacity={opacity} />
    </Svg>
  );
  return (
    <>
      <View style={styles.tabShadow}>{tab(PaletteTavelin.black100, 0.1)}</View>
      <View>{tab(PaletteTavelin.white100, 1)}</View>
      <Animated.View style={[styles.chevron, turn]}>
        <Svg width={16} height={16} viewBox="0 0 16 16" fill="none">
          <Path
            d="M4 10 8 6l4 4"
            stroke={PaletteTavelin.black500}
            strokeWidth={1.25}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </Svg>
      </Animated.View>
    </>
  );
}

/**
 * The body and the droplet share `BANNER_HEIGHT`, and the droplet moves up one point to overlap
 * the body. The shadow is two points taller than the body, so a thin edge shows below it.
 * `statusBar` is rendered after the banner and stays in place, which hides the content that slides
 * up behind it.
 */
const styles = StyleSheet.create({
  overlay: { position: 'absolute', top: 0, right: 0, left: 0, pointerEvents: 'box-none' },
  banner: { height: BANNER_HEIGHT, pointerEvents: 'box-none' },
  statusBar: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    backgroundColor: PaletteTavelin.white100,
  },
  shadow: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    height: BANNER_HEIGHT - DROPLET_HEIGHT + 2,
    backgroundColor: HexToRgb(PaletteTavelin.black100, 0.1),
  },
  body: {
    height: BANNER_HEIGHT - DROPLET_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    paddingHorizontal: 20,
    backgroundColor: PaletteTavelin.white100,
  },
  title: { ...TextStyles.labelLarge, flex: 1, color: PaletteTavelin.black1000, lineHeight: 20 },
  quote: { width: 98, height: 32, borderRadius: 5 },
  quoteText: { fontSize: 13, textAlign: 'center' },
  droplet: {
    alignSelf: 'center',
    width: DROPLET_WIDTH,
    height: DROPLET_HEIGHT,
    marginTop: -1,
  },
  tabShadow: { position: 'absolute', top: 1, transform: [{ scaleX: 1.03 }] },
  chevron: { position: 'absolute', alignSelf: 'center', top: DROPLET_HEIGHT - 19.5 },
});
