/*
 * Gives a screen one scroll view, whose content grows to the full height even when it is short.
 */
import type { PropsWithChildren } from 'react';
import { ScrollView } from 'react-native';
import { useTheme } from '../theme';
import { useSafeSpacing } from './useSafeSpacing';

/** The safe area's spacing scrolls with the content. */
export function ScrollableScreen({ children, testID }: PropsWithChildren<{ testID?: string }>) {
  // React Native's own ScrollView gets the colour's value here, not a token name as Box does.
  const { backgroundColor } = useTheme().colors;
  const spacing = useSafeSpacing();
  return (
    <ScrollView
      testID={testID}
      bounces={false}
      showsHorizontalScrollIndicator={false}
      style={{ flex: 1, backgroundColor }}
      contentContainerStyle={{ flexGrow: 1, ...spacing }}
    >
      {children}
    </ScrollView>
  );
}
