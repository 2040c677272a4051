/*
 * Runs landOn against a fake navigation object and counts its dispatches: one means all screens
 * were replaced, none that the current one was kept.
 */
import { SIGN_IN } from './landing';
import { landOn } from './landOn';

const home = ['(tabs)', 'hrm-home/index'];

test.each([
  ['keeps a sign-in screen where somebody may be typing', 'check-staff', false, SIGN_IN, false],
  ['replaces the password step with the sign-in', 'login', true, SIGN_IN, true],
  ['replaces the last person’s home with the next person’s', 'hrm-home/index', false, home, true],
])('landOn %s', (_, name, canGoBack, way, replaces) => {
  const dispatch = jest.fn();
  const navigation = {
    getCurrentRoute: () => ({ name }),
    canGoBack: () => canGoBack,
    // Without a root state the reset has no target, and resetRoot gets an empty object.
    getRootState: () => undefined,
    dispatch,
    resetRoot: () => {},
  };
  landOn(navigation as never, way);
  expect(dispatch).toHaveBeenCalledTimes(replaces ? 1 : 0);
});
