import isEqual from 'fast-deep-equal';
import { useState } from 'react';
import {
  useGetDispatchTypeDescriptionsAndPreferences,
  useResetUserNotificationPreference,
  useUpdateUserNotificationPreference,
} from '@/trait-client';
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
  const update = useUpdateUserNotificationPreference();
  const reset = useResetUserNotificationPreference();

  const stored = getDispatchTypesAndPreferencesStateMap(data?.preference);
  const [begunFrom, setBegunFrom] = useState(stored);
  const [edited, setEdited] = useState<typeof stored>();
  if (!isEqual(begunFrom, stored)) {
    setBegunFrom(stored);
    setEdited(undefined);
  }
  const choice = edited ?? stored;

  return {
    isLoading: !data,
    groups: getNotificationList(data?.descriptions) ?? [],
    choice,
    choose: (kind: DispatchKind, type: string, isOn: boolean) =>
      setEdited({ ...choice, [kind]: getUpdatedDispatchItemMap(type, isOn, choice[kind]) }),
    // Stays so after a save that failed: the choice is kept, and Done offers another try.
    isChanged: !isEqual(choice, stored),
    save: () => update.mutate({ preference: getPreferencesFromNotificationState(choice) }),
    isSaving: update.isPending,
    // Unsaved changes go too, also where the stored choice was the default already.
    reset: () => reset.mutate({}, { onSuccess: () => setEdited(undefined) }),
    isResetting: reset.isPending,
  };
}
