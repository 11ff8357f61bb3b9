import type { ReactNode, RefObject } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';

export interface Paging {
  scroller: RefObject<ScrollView | null>;
  offsets: number[];
  name: string;
  isEnabled: boolean;
  /** Moves by so many pages from the one that is shown or on its way. */
  turn: (pages: number) => void;
  goToPage: (page: number) => void;
  /** It has stopped at this offset, and nobody holds it: between two pages it goes on to one. */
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
