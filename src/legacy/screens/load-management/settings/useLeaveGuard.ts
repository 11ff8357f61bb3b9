import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { getUnsavedChangesModal } from './modals';

/** Asks before an order that isn't saved is left behind. Saving it keeps the screen open. */
export function useLeaveGuard(hasChanges: boolean, save: () => void): void {
  const navigation = useNavigation();
  usePreventRemove(hasChanges, ({ data: { action } }) => {
    const leave = () => navigation.dispatch(action);
    // A logout or a change of home asks no question.
    if (action.type === 'RESET') leave();
    else getUnsavedChangesModal(save, leave);
  });
}
