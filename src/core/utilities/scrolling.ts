/*
 * Scrolls a screen to one of its components, and tells the refs of section lists from those of
 * scroll views.
 */
import type { RefObject } from 'react';
import type { HostInstance, ScrollView, SectionList, View } from 'react-native';

export type ScrollTarget = RefObject<ScrollView | SectionList | null>;

/** The scroll view's own type leaves its content view out. */
type WithContentView = { getInnerViewRef(): HostInstance | null };

/** Scrolls until the component is at the top. */
export function scrollToComponentRef(
  scrollViewRef: RefObject<ScrollView | null>,
  targetRef: RefObject<View | null>,
  onDone?: () => void,
): void {
  const scrollView = scrollViewRef.current as (ScrollView & WithContentView) | null;
  const content = scrollView?.getInnerViewRef();
  if (!content) return;
  // Measured against the content view, y is already the scroll offset, wherever the user has
  // scrolled to. onDone runs as soon as the scroll is requested, not when its animation ends.
  targetRef.current?.measureLayout(content, (_x, y) => {
    scrollView?.scrollTo({ x: 0, y, animated: true });
    onDone?.();
  });
}

export const isSectionListRef = (ref?: ScrollTarget | null): ref is RefObject<SectionList> =>
  !!ref?.current && 'scrollToLocation' in ref.current;

/**
 * True for a section list's ref as well, so ask isSectionListRef first.
 */
export const isScrollViewRef = (ref?: ScrollTarget | null): ref is RefObject<ScrollView | null> =>
  !!ref;
