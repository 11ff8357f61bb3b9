import { type PropsWithChildren, useState } from 'react';
import { useStore } from 'zustand';
import { Covered } from '@/platform/Covered';
import { lazyComponent } from '@/shell/lazyComponent';
import { sheetState } from '@/shell/sheets';

const SheetNavigator = lazyComponent(async () => (await import('./SheetNavigator')).SheetNavigator);

/** The place of the sheets, above every screen. It costs nothing until the first of them opens. */
export function SheetHost({ children }: PropsWithChildren) {
  const isOpen = useStore(sheetState, (state) => state.stack.length > 0);
  const [wasOpened, setOpened] = useState(false);
  if (isOpen && !wasOpened) setOpened(true);
  return (
    <>
      <Covered isCovered={isOpen}>{children}</Covered>
      {/* It stays, for the sheet to slide out. */}
      {wasOpened && <SheetNavigator />}
    </>
  );
}
