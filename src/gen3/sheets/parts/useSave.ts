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
  // `onSuccess` is given with the call, so that it doesn't run once this sheet has gone: it would
  // close whatever sheet is open by then.
  return useBusyAction((...args: Args) =>
    mutateAsync(args, { onSuccess: closeSheet }).catch(emptyCallback),
  );
}
