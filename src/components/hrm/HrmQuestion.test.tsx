/*
 * Checks that a question stays open and sends once while its promise is pending, and works again
 * after that. The promise is settled by hand, so the test decides how long the request takes.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import { HrmQuestion } from './HrmQuestion';

/**
 * Holds the handler registered last, so a press uses the current state of the question.
 */
let pressBack: () => unknown;
afterEach(() => jest.useRealTimers());
beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_event, handler) => {
    pressBack = () => handler({} as never);
    return { remove: () => {} };
  });
});

// Screen readers can't reach the backdrop beside a modal view, but a finger can.
const press = (id: string) => fireEvent.press(screen.getByTestId(`HrmQuestion#${id}`, { includeHiddenElements: true }));
const leave = () => {
  press('cancel');
  press('backdrop');
  // True marks the back press as handled even while the question can't be closed; otherwise it
  // would go on and leave the screen.
  expect(pressBack()).toBe(true);
};

test('while the request is in progress, the question can’t be closed, and nothing is sent twice', async () => {
  const onClose = jest.fn();
  // Replaced by the promise's `resolve` once `send` is called.
  let end = () => {};
  const send = jest.fn(() => new Promise<void>((resolve) => (end = resolve)));
  render(
    <HrmQuestion
      title="Kết thúc tăng ca?"
      cancelLabel="Quay lại"
      confirm={{ label: 'Kết thúc', onPress: send }}
      onClose={onClose}
    />,
  );
  press('confirm');
  press('confirm');
  leave();
  expect(send).toHaveBeenCalledTimes(1);
  expect(onClose).not.toHaveBeenCalled();

  // Waits inside `act`, so that the busy state has ended before the next presses.
  await act(async () => end());
  leave();
  // Once for each way of closing. The mock doesn't unmount the question, so all three can be tried
  // in a row.
  expect(onClose).toHaveBeenCalledTimes(3);
  press('confirm');
  expect(send).toHaveBeenCalledTimes(2);
});
