import isEqual from 'fast-deep-equal';
import { useState } from 'react';
import { emptyCallback } from '@/core/utilities';
import { useBusyAction } from '@/shell/hooks/busyAction';
import {
  useGetDispatchTypeDescriptionsAndPreferences,
  useResetUserNotificationPreference,
  useUpdateUserNotificationPreference,
} from '@/trait-client/gen3';
import {
  type DispatchKind,
  getDispatchTypesAndPreferencesStateMap,
  getNotificationList,
  getPreferencesFromNotificationState,
  getUpdatedDispatchItemMap,
} from './preferences';

/** The notifications on offer, and the user's choice among them until it is saved. */
export function useNotificationChoice() {
  const { data } = useGetDispatchTypeDescriptionsAndPreferences();
  const { mutateAsync: update } = useUpdateUserNotificationPreference();
  const { mutateAsync: restore } = useResetUserNotificationPreference();

  const stored = getDispatchTypesAndPreferencesStateMap(data?.preference);
  const [begunFrom, setBegunFrom] = useState(stored);
  const [edited, setEdited] = useState<typeof stored>();
  if (!isEqual(begunFrom, stored)) {
    setBegunFrom(stored);
    setEdited(undefined);
  }
  const choice = edited ?? stored;
  const [save, isSaving] = useBusyAction(() =>
    update({ preference: getPreferencesFromNotificationState(choice) }).catch(emptyCallback),
  );
  // Clears unsaved changes too, which would stay if the stored choice was already the default.
  const [reset, isResetting] = useBusyAction(() =>
    restore({}).then(() => setEdited(undefined), emptyCallback),
  );

  return {
    isLoading: !data,
    groups: getNotificationList(data?.descriptions) ?? [],
    choice,
    choose: (kind: DispatchKind, type: string, isOn: boolean) =>
      setEdited({ ...choice, [kind]: getUpdatedDispatchItemMap(type, isOn, choice[kind]) }),
    // Stays true after a save that failed: the choice is kept, and "Done" offers another try.
    isChanged: !isEqual(choice, stored),
    save,
    isSaving,
    reset,
    isResetting,
  };
}
