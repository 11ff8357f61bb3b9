import { useMutation } from '@tanstack/react-query';
import { emptyCallback } from '@/core/utilities';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { closeSheet } from '@/shell/sheets';

/** A form's Save, which closes its sheet when it has succeeded. */
export function useSave<Args extends unknown[]>(
  send: (...args: Args) => Promise<unknown>,
  errorSheet?: 'GenericError',
) {
  const { mutateAsync } = useMutation({
    mutationFn: (args: Args) => send(...args),
    meta: { errorSheet },
  });
  // Given with the call, `onSuccess` is dropped when the sheet has gone: another may be open by then.
  return useBusyAction((...args: Args) =>
    mutateAsync(args, { onSuccess: closeSheet }).catch(emptyCallback),
  );
}
