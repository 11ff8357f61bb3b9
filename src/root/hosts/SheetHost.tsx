import { type PropsWithChildren, useState } from 'react';
import { useStore } from 'zustand';
import { Covered } from '@/platform/Covered';
import { lazyComponent } from '@/shell/lazyComponent';
import { sheetState } from '@/shell/sheets';

const SheetNavigator = lazyComponent(async () => (await import('./SheetNavigator')).SheetNavigator);

/** Shows the sheets above every screen. Until the first sheet opens, nothing is drawn for them. */
export function SheetHost({ children }: PropsWithChildren) {
  const isOpen = useStore(sheetState, (state) => state.stack.length > 0);
  const [wasOpened, setOpened] = useState(false);
  if (isOpen && !wasOpened) setOpened(true);
  return (
    <>
      <Covered isCovered={isOpen}>{children}</Covered>
      {/* The navigator stays when the last sheet closes, so that the sheet can slide out. */}
      {wasOpened && <SheetNavigator />}
    </>
  );
}
