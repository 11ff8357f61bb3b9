/*
 * Builds the options of a stack header and decides from the scroll position whether its title
 * shows. The two halves meet in one navigation parameter: the scroll handler writes it after a
 * pause, and the options read it when they are built. The options must therefore be computed again
 * after the parameter changes, or the title keeps its old state.
 */
import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import { NavigationService } from '@/shell/services/navigation';
import { defaultHeaderStyle } from './headerOptions';

const HEADER_TITLE_VISIBLE_PARAM = 'titleVisible';
const TRANSPARENT_HEADER_OFFSET = 70;
const SCROLL_PAUSE = 100;

interface HeaderOptions {
  titleAlwaysVisible?: boolean;
  /** "dark", "light", "transparent" or a colour. */
  variant?: string;
  title?: string;
  subtitle?: string;
  style?: StyleProp<ViewStyle>;
  /**
   * Drawn beneath the title and subtitle, so it appears and vanishes with them.
   */
  CustomComponent?: ComponentType;
  customProps?: object;
  headerBackHidden?: boolean;
  headerBackButtonTopOffset?: number;
}

interface BackButtonOptions {
  onPress?: () => void;
  variant?: 'light' | 'dark';
  remainOnboarding?: boolean;
}

/**
 * Other variants pass through unchanged, so a colour or "transparent" serves as its own
 * background.
 */
export function getHeaderBackgroundColor(variant: string): string {
  if (variant === 'dark') return PaletteTavelin.black1000;
  return variant === 'light' ? PaletteTavelin.blue800 : variant;
}

/** Options of a header whose title may appear only when the user scrolls. */
export function defaultHeaderConfig(
  header: HeaderOptions = {},
  backButton: BackButtonOptions = {},
  getMore?: (isTitleVisible: boolean) => StackNavigationOptions,
): StackNavigationOptions {
  const isTitleVisible =
    header.titleAlwaysVisible || !!NavigationService.getParam(HEADER_TITLE_VISIBLE_PARAM);
  // Asking for a hidden back button isn't enough: it goes only while the title shows or when the
  // user must remain in the onboarding.
  const isBackHidden = header.headerBackHidden && (isTitleVisible || backButton.remainOnboarding);
  // The caller's extra options are spread last, so they win over the ones set here.
  return {
    headerStyle: {
      ...defaultHeaderStyle,
      backgroundColor: getHeaderBackgroundColor(header.variant ?? 'transparent'),
    },
    headerTransparent: header.variant === 'transparent',
    headerStatusBarHeight: initialWindowMetrics?.insets.top,
    // The empty view keeps the place blank. Without a headerTitle the stack would show the
    // screen's title or route name.
    headerTitle: () => (isTitleVisible ? <HeaderTitle {...header} /> : <View />),
    headerLeft: () =>
      !isBackHidden && (
        <NavigationBackButton
          onPress={backButton.onPress}
          variant={backButton.variant}
          style={{ marginTop: header.headerBackButtonTopOffset ?? 0 }}
        />
      ),
    ...getMore?.(isTitleVisible),
  };
}

function HeaderTitle({
  title,
  subtitle,
  variant,
  style,
  CustomComponent,
  customProps,
}: HeaderOptions) {
  const line = { secondary: variant !== 'light', allowFontScaling: false };
  return (
    <View style={[{ width: '100%', alignItems: 'center' }, style]}>
      <Text {...line} body2 numberOfLines={1} weight="600">
        {title}
      </Text>
      <Text {...line} p style={{ fontFamily: FontsTavelin.light }}>
        {subtitle}
      </Text>
      {CustomComponent && <CustomComponent {...customProps} />}
    </View>
  );
}

/**
 * Shared by all callers, so a new scroll event from any screen cancels the one that waits.
 */
let scrollPause: ReturnType<typeof setTimeout> | undefined;

/** Shows the title once the scrolling has come to rest beyond the threshold, and hides it above. */
export function handleTransparentHeaderScroll(offset: number, threshold: number): void {
  clearTimeout(scrollPause);
  scrollPause = setTimeout(() => {
    // Read after the pause, so the comparison uses the visibility at rest and not the one at the
    // time of the event.
    const isVisible = !!NavigationService.getParam(HEADER_TITLE_VISIBLE_PARAM);
    // Resting exactly on the threshold flips the title: at 70 of 70 a hidden title appears (70 >=
    // 70), and a shown one goes (70 > 70 is false).
    const isBeyond = isVisible ? offset > threshold : offset >= threshold;
    if (isBeyond !== isVisible) {
      NavigationService.setParams({ [HEADER_TITLE_VISIBLE_PARAM]: isBeyond });
    }
  }, SCROLL_PAUSE);
}

export const transparentHeaderScrollHandler = (
  { nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>,
  threshold = TRANSPARENT_HEADER_OFFSET,
): void => handleTransparentHeaderScroll(nativeEvent.contentOffset.y, threshold);
