import type { ComponentType, PropsWithChildren } from 'react';
import { useWindowDimensions } from 'react-native';
import { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';
import { closeSheet, type SheetRoute, sheetState } from '@/shell/sheets';
import { AnimatedBox, Box } from '@/ui-kit';
import { BORDER_RADIUS, EASING_DURATION, HANDLE } from '@/ui-kit/sheet/constants';
import SheetPanel from '@/ui-kit/sheet/Sheet';
import { type SheetSize, sheetScreenOptions } from '../sheets';

const TOUCH_SLOP = 20;

/** Shows the topmost of the open sheets. */
export function SheetNavigator() {
  const stack = useStore(sheetState, (state) => state.stack);
  const shown = stack.at(-1);
  const options = shown && sheetScreenOptions[shown.name];
  return (
    <SheetPanel
      testID="sheet-host"
      backdropTestID="back-drop-screen"
      name={options?.spokenName}
      isOpen={Boolean(shown)}
      onClose={closeSheet}
      backgroundColor="neutral.925"
      touchSlop={TOUCH_SLOP}
      settleDuration={EASING_DURATION}
      // A sheet with a text field grows for the keyboard by itself, through `snapTo`.
      risesWithKeyboard={false}
    >
      {options && (
        <Frame snapPoints={options.snapPoints}>
          <Handle />
          {/* The one shown comes first: a sheet without a name goes by the first heading. */}
          {[...stack].reverse().map((route) => (
            <Page key={route.key} route={route} isShown={route === shown} />
          ))}
        </Frame>
      )}
    </SheetPanel>
  );
}

/** The height of a size. No sheet is taller than the room there is. */
export function heightOf(snapPoints: SheetSize | SheetSize[], index: number, room: number): number {
  const sizes = [snapPoints].flat();
  const size = sizes[Math.min(index, sizes.length - 1)] ?? 0;
  return Math.min(room, typeof size === 'number' ? size : (Number.parseFloat(size) * room) / 100);
}

function Frame({
  snapPoints,
  children,
}: PropsWithChildren<{ snapPoints: SheetSize | SheetSize[] }>) {
  const index = useStore(sheetState, (state) => state.currentSnapPointIndex);
  const { top, bottom } = useSafeAreaInsets();
  const height = heightOf(snapPoints, index, useWindowDimensions().height - top - bottom);
  const size = useAnimatedStyle(() => ({
    height: withTiming(height, { duration: EASING_DURATION / 2 }),
  }));
  return (
    <AnimatedBox
      testID="sheet-frame"
      overflow="hidden"
      borderTopLeftRadius={BORDER_RADIUS}
      borderTopRightRadius={BORDER_RADIUS}
      style={size}
    >
      {children}
    </AnimatedBox>
  );
}

const Handle = () => (
  <Box
    alignSelf="center"
    marginTop={HANDLE.top}
    width={HANDLE.width}
    height={HANDLE.height}
    borderRadius={HANDLE.borderRadius}
    backgroundColor="dividerColor"
  />
);

function Page({ route, isShown }: { route: SheetRoute; isShown: boolean }) {
  // `openSheet` has seen to it that the params are this sheet's.
  const Content = sheetScreenOptions[route.name].component as ComponentType;
  return (
    <Box flex={1} style={{ display: isShown ? 'flex' : 'none' }}>
      <Content {...route.params} />
    </Box>
  );
}
