import { type ComponentType, type PropsWithChildren, useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';
import { closeSheet, type SheetRoute, sheetState } from '@/shell/sheets';
import { SheetPartContext } from '@/shell/sheets/SheetParts';
import { AnimatedBox, Box } from '@/ui-kit';
import { useSafeSpacing } from '@/ui-kit/containers';
import { BORDER_RADIUS, EASING_DURATION, HANDLE } from '@/ui-kit/sheet/constants';
import SheetPanel from '@/ui-kit/sheet/Sheet';
import { type SheetSize, sheetScreenOptions } from '../sheets';

const TOUCH_SLOP = 20;

/** Shows the topmost of the open sheets. */
export function SheetNavigator() {
  const stack = useStore(sheetState, (state) => state.stack);
  const shown = stack.at(-1);
  const options = shown && sheetScreenOptions[shown.name];
  const [contentHeight, setContentHeight] = useState(0);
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
        <Frame snapPoints={options.snapPoints} contentHeight={contentHeight}>
          <Handle />
          {/* The one shown comes first: a sheet without a name goes by the first heading. */}
          {[...stack].reverse().map((route) => (
            <Page
              key={route.key}
              route={route}
              isShown={route === shown}
              tellHeight={setContentHeight}
            />
          ))}
        </Frame>
      )}
    </SheetPanel>
  );
}

/** The height of a size, or what the content needs beyond it, as far as there is room. */
export function heightOf(
  snapPoints: SheetSize | SheetSize[],
  index: number,
  room: number,
  needed = 0,
): number {
  const sizes = [snapPoints].flat();
  const size = sizes[Math.min(index, sizes.length - 1)] ?? 0;
  const height = typeof size === 'number' ? size : (Number.parseFloat(size) * room) / 100;
  return Math.min(room, Math.max(height, needed));
}

type FrameProps = PropsWithChildren<{
  snapPoints: SheetSize | SheetSize[];
  /** What its content needs at the least. */
  contentHeight: number;
}>;

function Frame({ snapPoints, contentHeight, children }: FrameProps) {
  const index = useStore(sheetState, (state) => state.currentSnapPointIndex);
  const { top, bottom } = useSafeAreaInsets();
  const { paddingBottom, marginBottom } = useSafeSpacing();
  const room = useWindowDimensions().height - top - bottom;
  const needed = HANDLE.top + HANDLE.height + contentHeight + paddingBottom + marginBottom;
  const height = heightOf(snapPoints, index, room, needed);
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

type PageProps = { route: SheetRoute; isShown: boolean; tellHeight: (height: number) => void };

function Page({ route, isShown, tellHeight }: PageProps) {
  // `openSheet` has seen to it that the params are this sheet's.
  const Content = sheetScreenOptions[route.name].component as ComponentType;
  const [partHeights, setPartHeights] = useState<Record<string, number>>({});
  const height = Object.values(partHeights).reduce((sum, part) => sum + part, 0);
  useEffect(() => {
    if (isShown) tellHeight(height);
  }, [isShown, height, tellHeight]);

  return (
    <SheetPartContext
      value={(part, partHeight) =>
        setPartHeights((heights) => ({ ...heights, [part]: partHeight }))
      }
    >
      <Box flex={1} style={{ display: isShown ? 'flex' : 'none' }}>
        <Content {...route.params} />
      </Box>
    </SheetPartContext>
  );
}
