import { AppState } from 'react-native';

/** Runs `work` now or, while the app is paused, when it returns: Android can't open or close dialogs of a paused app. */
export function whenActive(work: () => void): void {
  if (AppState.currentState !== 'background') return work();
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') return;
    subscription.remove();
    work();
  });
}
