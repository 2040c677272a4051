/*
 * Plays one whole run of the confirmation sheet against a mocked HTTP client: drop a person, send
 * for the rest, try to close midway, retry the unclear failure and finish. The mock picks its
 * answer by the id in the path, so one batch yields a success, a refusal and a server error. A
 * fake `BackHandler` stands in for the phone's back button and records whether a listener took the
 * press.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import { hrmApiClient } from '@/services/apis/httpClients';
import { answer, isolateEachTest, wait, wrapper } from '../../../../../test/queryHooks';
import { ConfirmArrivalSheet } from './ConfirmArrivalSheet';

jest.mock('@/services/apis/httpClients', () => ({ hrmApiClient: { get: jest.fn(), post: jest.fn() } }));
const client = jest.mocked(hrmApiClient);

/** As on the phone: the listener added last is called first, until one of them handles the press. */
const listeners: (() => unknown)[] = [];
/**
 * `some` stops at the first listener that returns a truthy value, and `taken` keeps whether there
 * was one. The copy keeps `reverse` from reordering `listeners` itself.
 */
const pressBack = () => act(() => void (taken = [...listeners].reverse().some((listener) => listener())));
let taken: boolean;

isolateEachTest();
beforeEach(() => {
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_event, handler) => {
    const listener = () => handler({} as never);
    listeners.push(listener);
    // Removal looks the listener up again at that moment, because its index shifts when earlier
    // ones leave.
    return { remove: () => void listeners.splice(listeners.indexOf(listener), 1) };
  });
});

const person = (id: string) => ({ employeeId: id, employeeCode: `VZ${id}`, fullName: `Người ${id}` });
const press = (name: string) => fireEvent.press(screen.getByTestId(`ConfirmArrivalSheet#${name}`));

test('the sheet can’t be closed while it sends, then shows each outcome and lets unclear ones be tried again', async () => {
  const onClose = jest.fn();
  // Replaced once person 1's request starts; calling it then lets that request succeed, so the
  // test decides how long sending lasts.
  let end = () => {};
  client.post.mockImplementation((path) => {
    if (path.includes('/2/'))
      return Promise.reject({ status: 409, data: { error: { message: 'Đã chuyển nơi khác' } } });
    if (path.includes('/3/')) return Promise.reject({ status: 500, message: 'Bận' });
    return new Promise((resolve) => {
      end = () => resolve(answer({ alreadyConfirmed: false, status: 'active' }) as never);
    });
  });
  render(<ConfirmArrivalSheet people={['1', '2', '3', '4'].map(person)} onClose={onClose} />, { wrapper });
  press('remove-VZ4');
  expect(screen.getByText('Xác nhận 3 người')).toBeTruthy();
  press('submit');
  await wait(100);
  pressBack();
  expect(taken).toBe(true);
  fireEvent.press(screen.getByTestId('CommonBottomSheet#backdrop'));
  // Leaves time for a closing animation, so a close that had started would have reached `onClose`
  // by now.
  await wait(1000);
  expect(onClose).not.toHaveBeenCalled();

  end();
  await wait(100);
  // Four people minus the removed one makes three requests, of which only person 1's succeeds,
  // hence 1/3 below.
  expect(client.post).toHaveBeenCalledTimes(3);
  expect(screen.getByText(/^Đã xác nhận 1\/3 người/)).toBeTruthy();
  expect(screen.getByText('Đã chuyển nơi khác')).toBeTruthy();

  client.post.mockImplementation(() => answer({ alreadyConfirmed: true, status: 'active' }));
  // `getByTestId` throws when several elements match, so this also proves that one person alone
  // offers a retry: the 500, not the 409.
  press('retry');
  await wait(100);
  // Three requests plus the single retry; people already settled aren't sent again.
  expect(client.post).toHaveBeenCalledTimes(4);
  expect(screen.getByText(/^Đã xác nhận 2\/3 người/)).toBeTruthy();
  expect(screen.getByText('Đã được xác nhận từ trước')).toBeTruthy();

  press('done');
  await wait(1000);
  // Closed exactly once, and with true because people were confirmed.
  expect(onClose.mock.calls).toEqual([[true]]);
});
