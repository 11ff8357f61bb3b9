import { useState } from 'react';
import { Platform, type ScrollViewProps } from 'react-native';

/**
 * The properties of a scroll area in a sheet. In a browser such an area takes every drag on it, so
 * there it scrolls only if its content doesn't fit. Otherwise the drag moves the sheet.
 */
export function useSheetScrolling(): ScrollViewProps {
  const [room, setRoom] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  const always = { bounces: false, contentContainerStyle: { flexGrow: 1 } };
  if (Platform.OS !== 'web') return always;
  return {
    ...always,
    scrollEnabled: contentHeight > room + 1,
    onLayout: ({ nativeEvent }) => setRoom(nativeEvent.layout.height),
    onContentSizeChange: (_, height) => setContentHeight(height),
  };
}
