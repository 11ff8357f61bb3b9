import type { ReactNode, RefObject } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';

export interface Paging {
  scroller: RefObject<ScrollView | null>;
  offsets: number[];
  name: string;
  isEnabled: boolean;
  /** Moves by this many pages from the page that the pager shows or is moving to. */
  turn: (pages: number) => void;
  goToPage: (page: number) => void;
  /** Called when the pager stops at this offset and isn't held. Between two pages, it moves on to one. */
  settle: (x: number) => void;
}

export interface Snapping {
  scrollerProps: ScrollViewProps;
  /** Goes into the scroll view, after the pages. */
  marks?: ReactNode;
}

/** How the scroll view comes to stop at the pages. */
export const useSnapping = ({ offsets }: Paging): Snapping => ({
  scrollerProps: {
    snapToOffsets: offsets,
    disableIntervalMomentum: true,
    decelerationRate: 'fast',
  },
});
