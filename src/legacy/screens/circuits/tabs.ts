/*
 * Defines the three tabs of the circuits screen, their titles and the scroll state of each. The
 * tab values double as keys, so titles and scroll state can be looked up by the current tab.
 */
import { type RefObject, useRef } from 'react';
import type { ScrollView, StyleProp, ViewStyle } from 'react-native';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';
import { i18n } from '@/texts/legacy';

/**
 * The constant and the type below share a name: `TabsCircuits.AREAS` is a value, and
 * `TabsCircuits` as a type is `'spaces' | 'areas' | 'panels'`.
 */
export const TabsCircuits = { SPACES: 'spaces', AREAS: 'areas', PANELS: 'panels' } as const;
export type TabsCircuits = (typeof TabsCircuits)[keyof typeof TabsCircuits];

/**
 * The titles are translated once, when the module loads, and not on each render.
 */
export const SPACE_TITLES: Record<TabsCircuits, string> = {
  [TabsCircuits.SPACES]: i18n.t('screens.Circuits.byActivity'),
  [TabsCircuits.AREAS]: i18n.t('screens.Circuits.byArea'),
  [TabsCircuits.PANELS]: i18n.t('screens.Circuits.inPanel'),
};

export const MARGIN_BETWEEN = 20;

export interface TabScroll {
  scrollRef: RefObject<Pick<ScrollView, 'scrollTo'> | null>;
  /** How far the tab is scrolled, also while another one is shown. */
  localScrollValue: SharedValue<number>;
}

export interface TabViewProps extends TabScroll {
  style?: StyleProp<ViewStyle>;
}

function useTabScroll(): TabScroll {
  const scrollRef: TabScroll['scrollRef'] = useRef(null);
  const localScrollValue = useSharedValue(0);
  return { scrollRef, localScrollValue };
}

/**
 * The hooks are called one by one, so their order stays fixed between renders. The keys must equal
 * the tab values; the return type enforces it, so a new tab needs its own line here.
 */
export function useScrollSharedValues(): Record<TabsCircuits, TabScroll> {
  const spaces = useTabScroll();
  const areas = useTabScroll();
  const panels = useTabScroll();
  return { spaces, areas, panels };
}

/** How all three views scroll. */
export const scrolling = {
  scrollEventThrottle: 16,
  bounces: false,
  overScrollMode: 'never',
  showsVerticalScrollIndicator: false,
  keyboardShouldPersistTaps: 'handled',
  contentContainerStyle: { paddingHorizontal: '5%', paddingTop: 1, paddingBottom: 20 },
} as const;
