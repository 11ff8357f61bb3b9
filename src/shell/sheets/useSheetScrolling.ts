import { useState } from 'react';
import { Platform, type ScrollViewProps } from 'react-native';

/**
 * The properties of a scroll area in a sheet. A browser gives such an area every finger that moves on
 * it, so there it scrolls only when it has to: otherwise the finger drags the sheet.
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
