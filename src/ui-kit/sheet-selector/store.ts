/*
 * Connects the selectors to the one sheet that draws their options. An opener first calls
 * `updateStoreData` and then `openSheet`; the sheet subscribes to the store and closes itself with
 * `closeSheet`.
 */
import type { ReactNode } from 'react';
import { create } from 'zustand';
import type { BodyProps } from '../sheet/Body';
import type { SheetHeaderProps } from '../sheet/SheetHeader';

export type Option = { label?: string };

/**
 * `onSelectItem` is to be called when the option is pressed, not while it is being drawn.
 */
export type OnRenderItem<Item> = (option: Item, onSelectItem: () => void) => ReactNode;

type DropdownStore = {
  isOpen: boolean;
  data?: Option[];
  headerProps?: SheetHeaderProps;
  bodyProps?: BodyProps;
  onRenderItem?: OnRenderItem<Option>;
  onSelect?: (option: Option) => void;
  openSheet: () => void;
  closeSheet: () => void;
  updateStoreData: (
    headerProps?: SheetHeaderProps,
    bodyProps?: BodyProps,
    data?: Option[],
    onRenderItem?: OnRenderItem<Option>,
    onSelect?: (option: Option) => void,
  ) => void;
};

/** What the one dropdown of the app shows. */
export const store = create<DropdownStore>((set) => ({
  isOpen: false,
  data: [],
  openSheet: () => set({ isOpen: true }),
  // Leaves the data in place; the next opener overwrites it.
  closeSheet: () => set({ isOpen: false }),
  // Writes all five fields, so an argument left out clears the old value instead of keeping it.
  updateStoreData: (headerProps, bodyProps, data, onRenderItem, onSelect) =>
    set({ headerProps, bodyProps, data, onRenderItem, onSelect }),
}));
