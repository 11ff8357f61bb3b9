/*
 * Draws the stack of open sheets inside one shared panel. The last route of the stack is the shown
 * one: it sets the panel's name, its dismiss action and the size of the frame, while the routes
 * beneath stay mounted but hidden. Parts of a sheet report their heights through a context, and
 * the frame grows if they need more than the chosen size. The size index comes from the shared
 * sheet state, the sizes from the table of sheets.
 */
import { type ComponentType, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';
import { type SheetRoute, sheetState } from '@/shell/sheets';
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
  // With an empty stack this is undefined, and so are the options. The panel itself stays mounted
  // and is merely told that it isn't open.
  const shown = stack.at(-1);
  const options = shown && sheetScreenOptions[shown.name];
  return (
    <SheetPanel
      testID="sheet-host"
      backdropTestID="back-drop-screen"
      name={options?.spokenName}
      isOpen={Boolean(shown)}
      contentKey={shown?.key}
      onClose={options?.dismiss}
      backgroundColor="neutral.925"
      touchSlop={TOUCH_SLOP}
      settleDuration={EASING_DURATION}
      // A sheet with a text field grows for the keyboard by itself, through `snapTo`.
      risesWithKeyboard={false}
    >
      {shown && <Frame stack={stack} shown={shown} />}
    </SheetPanel>
  );
}

/** The height of the chosen size, or of the content if that is taller, but never more than the room. */
export function heightOf(
  snapPoints: SheetSize | SheetSize[],
  index: number,
  room: number,
  needed = 0,
): number {
  const sizes = [snapPoints].flat();
  // An index past the end takes the last size. An empty list gives index -1, hence undefined and a
  // height of 0.
  const size = sizes[Math.min(index, sizes.length - 1)] ?? 0;
  // Multiplying before dividing keeps whole results exact: 55 * 700 / 100 is 385.
  const height = typeof size === 'number' ? size : (Number.parseFloat(size) * room) / 100;
  // The limit by the room comes last, so content of 900 in a room of 700 gives 700.
  return Math.min(room, Math.max(height, needed));
}

type PartHeights = Record<string, number>;

function Frame({ stack, shown }: { stack: readonly SheetRoute[]; shown: SheetRoute }) {
  // Kept by route key, so that a hidden sheet can report its parts without changing the height of
  // the shown one.
  const [partHeights, setPartHeights] = useState<Record<SheetRoute['key'], PartHeights>>({});
  const contentHeight = Object.values(partHeights[shown.key] ?? {}).reduce(
    (sum, part) => sum + part,
    0,
  );
  const index = useStore(sheetState, (state) => state.currentSnapPointIndex);
  const { top, bottom } = useSafeAreaInsets();
  const { paddingBottom, marginBottom } = useSafeSpacing();
  // A window of 844 points with insets of 47 and 34 leaves 763.
  const room = useWindowDimensions().height - top - bottom;
  // Until the parts have reported, `contentHeight` is 0 and the chosen size normally decides.
  const needed = HANDLE.top + HANDLE.height + contentHeight + paddingBottom + marginBottom;
  const height = heightOf(sheetScreenOptions[shown.name].snapPoints, index, room, needed);
  const size = useAnimatedStyle(() => ({
    height: withTiming(height, { duration: EASING_DURATION / 2 }),
  }));
  // The stack is copied before `reverse`, which works in place and would otherwise reorder the
  // array in the store. Keys let a page keep its state when sheets open or close above it. The
  // heights are set through an updater, so that parts reporting in the same batch don't overwrite
  // each other.
  return (
    <AnimatedBox
      testID="sheet-frame"
      overflow="hidden"
      borderTopLeftRadius={BORDER_RADIUS}
      borderTopRightRadius={BORDER_RADIUS}
      style={size}
    >
      <Handle />
      {/* The shown sheet is first: without a `spokenName`, a browser reads out the first heading. */}
      {[...stack].reverse().map((route) => (
        <SheetPartContext
          key={route.key}
          value={(part, height) =>
            setPartHeights((all) => ({
              ...all,
              [route.key]: { ...all[route.key], [part]: height },
            }))
          }
        >
          <Page route={route} isShown={route === shown} />
        </SheetPartContext>
      ))}
    </AnimatedBox>
  );
}

/**
 * Its top margin and height are part of `needed` in `Frame`; a change to one has to be made in
 * both.
 */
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

/**
 * Hiding a page instead of unmounting it keeps typed text and other local state until the sheet
 * above is gone.
 */
function Page({ route, isShown }: { route: SheetRoute; isShown: boolean }) {
  // The type of `openSheet` makes sure that the params fit this sheet.
  const Content = sheetScreenOptions[route.name].component as ComponentType;
  return (
    <Box flex={1} style={{ display: isShown ? 'flex' : 'none' }}>
      <Content {...route.params} />
    </Box>
  );
}
