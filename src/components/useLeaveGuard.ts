import { useNavigation } from 'expo-router';
import { usePreventRemove } from 'expo-router/react-navigation';

/**
 * Asks before a screen with unsaved work is left: `ask` gets the way on. A landing always passes: when the session has
 * ended, the sign-in must not wait for an answer.
 */
export function useLeaveGuard(isActive: boolean, ask: (leave: () => void) => void): void {
  const navigation = useNavigation();
  usePreventRemove(isActive, ({ data: { action } }) => {
    const leave = () => navigation.dispatch(action);
    if (action.type === 'RESET') leave();
    else ask(leave);
  });
}
