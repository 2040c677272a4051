import { SIGN_IN } from './landing';
import { landOn } from './landOn';

const home = ['(tabs)', 'hrm-home/index'];

test.each([
  ['the sign-in where somebody types', 'check-staff', false, SIGN_IN, false],
  ['the password step above it', 'login', true, SIGN_IN, true],
  ['the last person’s home', 'hrm-home/index', false, home, true],
])('whether a landing replaces %s', (_, name, canGoBack, way, replaces) => {
  const dispatch = jest.fn();
  const navigation = {
    getCurrentRoute: () => ({ name }),
    canGoBack: () => canGoBack,
    getRootState: () => undefined,
    dispatch,
    resetRoot: () => {},
  };
  landOn(navigation as never, way);
  expect(dispatch).toHaveBeenCalledTimes(replaces ? 1 : 0);
});
