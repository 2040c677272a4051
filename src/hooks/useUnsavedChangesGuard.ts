import { useNavigation } from 'expo-router';
import { type EventArg, type NavigationAction, usePreventRemoveContext, useRoute } from 'expo-router/react-navigation';
import { useEffect, useEffectEvent, useId } from 'react';

type Leaving = EventArg<'beforeRemove', true, { action: NavigationAction }>;

/**
 * Calls `ask` before a screen with unsaved work is left, with a function that then leaves it. A reset of the navigation
 * never asks: when the session has ended, the sign-in screen must not wait for an answer.
 */
export function useUnsavedChangesGuard(isActive: boolean, ask: (leave: () => void) => void): void {
  const navigation = useNavigation();
  const { key } = useRoute();
  const { setPreventRemove } = usePreventRemoveContext();
  const id = useId();

  // The router's own hook also reports inactive guards, and then every screen that has one rerenders.
  useEffect(() => {
    if (!isActive) return;
    setPreventRemove(id, key, true);
    return () => setPreventRemove(id, key, false);
  }, [isActive, setPreventRemove, id, key]);

  const onLeave = useEffectEvent((event: Leaving) => {
    if (!isActive) return;
    event.preventDefault();
    const { action } = event.data;
    const leave = () => navigation.dispatch(action);
    if (action.type === 'RESET') leave();
    else ask(leave);
  });
  useEffect(() => navigation.addListener('beforeRemove', (event) => onLeave(event)), [navigation]);
}
