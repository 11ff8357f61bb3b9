/*
 * Draws the bottom tab bar from a configuration and turns presses into navigation. The store says
 * whether the first data load finished or failed; from that and the selected tab, `getTabColor`
 * picks a colour, and the colour in turn decides whether the button can be pressed. A press goes
 * to the tab's own handler if it has one, together with a `jumpToTab` callback that the handler
 * may call or leave. The bar does not move itself: it follows the shared value
 * `animatedYPosition`, which the caller drives.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomIcon } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { BlendMethods, blend, FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import type { TabRoute } from '@/shell/routePlaces';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { SCROLL_TO_TOP_EVENT, TabBarEventEmitter } from '@/shell/tabBarEvents';
import { useAppSelector } from '@/store/hooks';
import {
  brandingSelector,
  capturedErrorOnFirstDataLoadSelector,
  finishedFirstDataLoadSelector,
} from '@/store/selectors';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import type { AppsNavigatorConfig, TabConfig } from './appsNavigatorConfig';

/** The room that the bar takes below the screens, without the safe area. */
export const TAB_BAR_HEIGHT = 56;

/**
 * One point less than the room reserved by `TAB_BAR_HEIGHT`. The safe area is added to it when the
 * bar is drawn.
 */
const DRAWN_HEIGHT = 55;
/**
 * Also serves as a mark: the bar disables a button when its colour equals this one. It must
 * therefore differ from the two colours of enabled tabs, or those would stop reacting.
 */
const DISABLED_COLOR = PaletteTavelin.gray2100;

interface TabBarProps {
  config: AppsNavigatorConfig;
  /** How far the bar has slid out of the screen. */
  animatedYPosition: SharedValue<number>;
  selectedTabRoute: string;
  testID?: string;
}

interface TabState {
  isFocused: boolean;
  finishedFirstDataLoad: boolean;
  errorOnFirstDataLoad: boolean;
}

/**
 * Missing data is checked before focus, so a selected tab that needs data is grey as well. A route
 * without an entry in `tabs` does not count as waiting for data.
 */
export function getTabColor(
  { tabs }: AppsNavigatorConfig,
  route: TabRoute,
  { isFocused, finishedFirstDataLoad, errorOnFirstDataLoad }: TabState,
): string {
  // When the first load has failed, data may not come at all. The settings then stay within reach,
  // while other tabs that need data remain disabled.
  const staysEnabled = route === Routes.SETTINGS_STACK && errorOnFirstDataLoad;
  if (tabs[route]?.disabledWhenNoData && !finishedFirstDataLoad && !staysEnabled) {
    return DISABLED_COLOR;
  }
  return isFocused ? PaletteTavelin.white100 : PaletteTavelin.gray1600;
}

/** Pressed again, a tab returns to its first screen, and from there to the top of it. */
function returnToStart({ initialScreen }: TabConfig): void {
  // The name of the active route tells whether the tab already shows its first screen. There,
  // popping would change nothing, so that screen is asked by an event to scroll up instead.
  if (NavigationService.getActiveRoute()?.name === initialScreen) {
    TabBarEventEmitter.emit(SCROLL_TO_TOP_EVENT);
  } else {
    NavigationService.popToTop();
  }
}

/**
 * Puts a hyphen at each change from a small to a capital letter: `FlowStack` becomes
 * `tab-bar-flow-stack-button`. A run of capitals is not split, so `ABCStack` gives `abcstack`.
 * Tests find the buttons by these names, so a renamed route changes them.
 */
const testIDOf = (route: string): string =>
  `tab-bar-${route.replace(/(?<=[a-z])(?=[A-Z])/g, '-').toLowerCase()}-button`;

export const TabBar = memo(function TabBar({
  config,
  animatedYPosition,
  selectedTabRoute,
  testID,
}: TabBarProps) {
  const { bottom } = useSafeAreaInsets();
  const hasData = useAppSelector(finishedFirstDataLoadSelector);
  const hasError = useAppSelector(capturedErrorOnFirstDataLoadSelector);
  const { primaryColorHex } = useAppSelector(brandingSelector);
  // With a safe area of 34 the bar is 89 points high and is taken out of the layout from a
  // position of 90. Reading the value inside the animated style keeps both properties in step with
  // the slide without a React render.
  const slide = useAnimatedStyle(() => ({
    transform: [{ translateY: animatedYPosition.get() }],
    // Out of sight, the buttons are out of reach of keyboards and screen readers too.
    display: animatedYPosition.get() < TAB_BAR_HEIGHT + bottom ? 'flex' : 'none',
  }));

  // The handler receives the load flags and the brand colour along with the callback, so a tab can
  // decide for itself what a press does. A tab without a handler navigates directly.
  const press = (route: TabRoute, tab: TabConfig) => {
    // For the selected tab, `returnToStart` comes first, while the active route is still the one
    // the user was looking at. `navigate` follows in both cases.
    const jumpToTab = () => {
      if (route === selectedTabRoute) returnToStart(tab);
      NavigationService.navigate(route);
    };
    if (tab.onPress) tab.onPress(jumpToTab, hasData, hasError, primaryColorHex);
    else NavigationService.navigate(route);
  };

  return (
    <View style={styles.place} testID={testID}>
      <Animated.View
        role="tablist"
        style={[styles.bar, { height: DRAWN_HEIGHT + bottom }, slide]}
        testID="tab-bar-shadow"
      >
        {(Object.entries(config.tabs) as [TabRoute, TabConfig][]).map(([route, tab]) => {
          // Such a tab keeps its entry in the configuration, and so its route, but has no button.
          // The remaining buttons share the width equally.
          if (!tab.icon || !tab.label) return null;
          const isFocused = route === selectedTabRoute;
          const color = getTabColor(config, route, {
            isFocused,
            finishedFirstDataLoad: hasData,
            errorOnFirstDataLoad: hasError,
          });
          // Derived from the colour instead of repeating the conditions, so a button cannot look
          // enabled and be disabled, or the reverse.
          const isDisabled = color === DISABLED_COLOR;
          return (
            <Pressable
              key={route}
              role="tab"
              aria-selected={isFocused}
              disabled={isDisabled}
              onPress={() => press(route, tab)}
              style={[styles.button, { paddingBottom: bottom }]}
              testID={testIDOf(route)}
            >
              <CustomIcon iconKey={tab.icon} size={26} color={color} />
              <Text
                numberOfLines={1}
                maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
                style={[styles.label, { color }]}
              >
                {tab.label}
              </Text>
            </Pressable>
          );
        })}
      </Animated.View>
    </View>
  );
});

/**
 * `place` lets touches through with `box-none`, so it does not block the screen where the bar
 * itself has slid away.
 */
const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    pointerEvents: 'box-none',
  },
  bar: {
    flexDirection: 'row',
    borderTopWidth: 1,
    borderTopColor: blend(
      PaletteTavelin.white100,
      PaletteTavelin.black200,
      0.1,
      BlendMethods.NORMAL,
    ),
    backgroundColor: PaletteTavelin.black700,
  },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { fontFamily: FontsTavelin.medium, fontSize: 11, lineHeight: 14 },
});
