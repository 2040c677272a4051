/*
 * Checks that leaving the confirmation while its ticket is still on the way keeps the login from
 * being approved.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ChatLoginQr } from './ChatLoginQr';
import { sendQrTicket } from './chatServer';
import { fetchChatTicket } from './chatTicket';

jest.mock('./chatServer', () => ({ fetchQrDevice: async () => 'Chrome trên Windows', sendQrTicket: jest.fn() }));
jest.mock('./chatTicket');

test('the computer isn’t signed in if the person goes back before the ticket arrives', async () => {
  // Becomes the promise's resolver as soon as the mock below is set up.
  let arrive = (_ticket: string) => {};
  jest.mocked(fetchChatTicket).mockReturnValue(new Promise((done) => (arrive = done)));
  const request = { kind: 'qr', codeChallenge: 'c', qrId: 'q' } as const;
  const { unmount } = render(<ChatLoginQr request={request} accountName="Thảo" onDone={() => {}} />);
  fireEvent.press(await screen.findByText('Đăng nhập trên máy tính'));
  unmount();
  // The ticket comes after the unmount, so `confirm` finds `isStillHere()` false and returns.
  await act(async () => arrive('ticket'));
  expect(sendQrTicket).not.toHaveBeenCalled();
});
