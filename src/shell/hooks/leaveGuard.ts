import { useNavigation, usePreventRemove } from '@react-navigation/native';

/** Calls `ask` when the user is about to leave a screen with changes. `ask` calls `leave` to let them go. */
export function useLeaveGuard(hasChanges: boolean, ask: (leave: () => void) => void): void {
  const navigation = useNavigation();
  usePreventRemove(hasChanges, ({ data: { action } }) => {
    const leave = () => navigation.dispatch(action);
    // A log-out or a change of home resets the navigation, and doesn't ask.
    if (action.type === 'RESET') leave();
    else ask(leave);
  });
}
