/*
 * Checks that taps are ignored just after something appears above a list, and count again after a
 * wait.
 */
import { renderHook } from '@testing-library/react-native';
import { isolateEachTest, wait } from '../../../../test/queryHooks';
import { useTapsBelow } from './useTapsBelow';

isolateEachTest();

test('a tap just after all rows have moved doesn’t count', async () => {
  const act = jest.fn();
  const { result, rerender } = renderHook((isThere: boolean) => useTapsBelow('', isThere), { initialProps: false });
  // This handler comes from the first render and is used throughout, so it must notice the later
  // move itself.
  const press = result.current((steadied) => steadied)(act);
  await wait(1000);
  press();
  expect(act).toHaveBeenCalledTimes(1);
  rerender(true);
  press();
  expect(act).toHaveBeenCalledTimes(1);
  await wait(1000);
  press();
  expect(act).toHaveBeenCalledTimes(2);
});
