import { useEffect, useRef } from 'react';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { closeSheet, openSheet, sheetState } from '@/shell/sheets';
import { getUserNumber } from '@/shell/signOut';

/**
 * A form's Save: success closes the sheet, and a failure opens `errorSheet`. The request outlives
 * the sheet, and its outcome touches neither a sheet opened meanwhile nor the next user.
 */
export function useSave<Args extends unknown[]>(
  send: (...args: Args) => Promise<unknown>,
  errorSheet: 'ErrorSheet' | 'GenericError',
) {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  return useBusyAction((...args: Args) => {
    const user = getUserNumber();
    return send(...args).then(
      () => isOpen.current && closeSheet(),
      (error) => {
        console.error(error);
        const isOtherSheetOpen = !isOpen.current && sheetState.getState().stack.length > 0;
        if (user === getUserNumber() && !isOtherSheetOpen) openSheet(errorSheet);
      },
    );
  });
}
