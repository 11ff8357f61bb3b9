import { useNavigation, usePreventRemove } from '@react-navigation/native';

/** Has `ask` decide whether a screen with changes is left, by whatever way: it calls `leave` if so. */
export function useLeaveGuard(hasChanges: boolean, ask: (leave: () => void) => void): void {
  const navigation = useNavigation();
  usePreventRemove(hasChanges, ({ data: { action } }) => {
    const leave = () => navigation.dispatch(action);
    // A logout or a change of home asks no question.
    if (action.type === 'RESET') leave();
    else ask(leave);
  });
}
