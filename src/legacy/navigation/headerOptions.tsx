/*
 * Shared looks for stack headers, cards and the tab bar, built as constants from the theme. The
 * newer header options extend one another by spreading, so a change to `defaultTavelinHeaderStyle`
 * also reaches the variant with the big title. Sizes taken from the screen or status bar are
 * computed once, when the module loads, and don't follow a later rotation.
 */
import type { StackNavigationOptions } from '@react-navigation/stack';
import { Dimensions, Platform, StatusBar, StyleSheet, type ViewStyle } from 'react-native';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';

/**
 * `StatusBar.currentHeight` exists only on Android. A bar of 24 gives a minimum height of 74;
 * elsewhere it stays 50.
 */
export const defaultHeaderStyle = {
  backgroundColor: PaletteTavelin.blue100,
  shadowRadius: 0,
  shadowOpacity: 0,
  elevation: 0,
  borderBottomWidth: 0,
  minHeight: 50 + (StatusBar.currentHeight ?? 0),
};

/** As high as its stack. In a browser the card would otherwise grow, and no list in it would scroll. */
export const cardStyle: ViewStyle = { flex: 1, backgroundColor: PaletteTavelin.black1000 };

export const defaultHeaderOptions: StackNavigationOptions = {
  cardStyle,
  headerTitleAlign: 'center',
  headerStyle: defaultHeaderStyle,
  headerBackButtonDisplayMode: 'minimal',
};

const headerTitleStyle = {
  ...TextStyles.labelLarge,
  color: PaletteTavelin.white100,
  fontWeight: '600',
  lineHeight: 18.75,
} as const;

/** The dark header of the newer design. */
export const defaultTavelinHeaderStyle: StackNavigationOptions = {
  // The status bar height below is a share of the screen: 800 gives 64 on Android and 56
  // elsewhere.
  headerLeft: () => <NavigationBackButton />,
  headerStyle: {
    backgroundColor: PaletteTavelin.black1000,
    shadowColor: PaletteTavelin.transparent,
  },
  headerStatusBarHeight: Math.round(
    Dimensions.get('screen').height * (Platform.OS === 'android' ? 0.08 : 0.07),
  ),
  headerTitleAlign: 'center',
  headerTitleStyle,
};

/**
 * `headerTitleStyle` is spread again because the override replaces the whole object; `fontSize`
 * alone would lose the colour and weight.
 */
export const bigTitleTavelinHeaderStyle: StackNavigationOptions = {
  ...defaultTavelinHeaderStyle,
  headerTitleStyle: { ...headerTitleStyle, fontSize: 20 },
};

export const tabBarHeight = { DEFAULT_HEIGHT: 64 };

export const tabBarStyles = StyleSheet.create({
  mainContainer: { height: 56, backgroundColor: PaletteTavelin.black700 },
  tabRow: { height: '100%', borderTopWidth: 0, backgroundColor: PaletteTavelin.black700 },
  icon: { alignItems: 'center', justifyContent: 'center' },
  label: { fontFamily: FontsTavelin.medium, fontSize: 13 },
});
