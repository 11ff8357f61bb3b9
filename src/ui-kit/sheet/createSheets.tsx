/*
 * Builds a set of named sheets around one zustand store. openSheet and closeSheet change that
 * store and work outside React too; the Sheets host listens to it and renders the active content
 * in a single panel. Nothing shows unless the host is mounted.
 */
import type { ComponentType } from 'react';
import { create } from 'zustand';
import SheetPanel, { type SheetProps } from './Sheet';

type Config = Partial<SheetProps>;
type Content = ComponentType<{ closeSheet: () => void }>;

type SheetStore<Name> = {
  isOpen: boolean;
  activeSheet?: Name;
  config: Config;
  openSheet: (activeSheet: Name, config?: Config) => void;
  closeSheet: () => void;
};

/** A store of which of the sheets is open, and the host that shows it. */
export const createSheets = <Name extends string>(sheets: Record<Name, Content>) => {
  const useSheets = create<SheetStore<Name>>((set) => ({
    isOpen: false,
    activeSheet: undefined,
    config: {},
    // Replaces the config instead of merging it, so that no setting is left over from the sheet
    // before.
    openSheet: (activeSheet, config = {}) => set({ isOpen: true, activeSheet, config }),
    closeSheet: () => set({ isOpen: false, activeSheet: undefined }),
  }));
  // The actions stay the same for the life of the store, so one read without a subscription is
  // enough.
  const { openSheet, closeSheet } = useSheets.getState();

  // biome-ignore lint/correctness/noComponentHookFactories: each host belongs to one store, made once.
  const Sheets = () => {
    // The host's testID, isOpen and onClose come after the spread config, so a config can't
    // override them.
    const { isOpen, activeSheet, config } = useSheets();
    const Content: Content | undefined = activeSheet && sheets[activeSheet];
    return (
      <SheetPanel {...config} testID="sheet-root" isOpen={isOpen} onClose={closeSheet}>
        {Content && <Content closeSheet={closeSheet} />}
      </SheetPanel>
    );
  };

  return { openSheet, closeSheet, Sheets };
};
