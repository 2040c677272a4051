/*
 * Renders the reading panel with a mocked update request and checks what a correction sends when
 * the reading changes underneath it, and what the parent hears about editing. The helpers find
 * controls by their accessibility labels, so those Vietnamese texts must match the panel's.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { updateTransferInfo } from '@/services/apis/paymentApi';
import type { TransferInfo } from '@/utils/orders/paymentRecords';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { TransferReadingPanel } from './TransferReadingPanel';

jest.mock('@/platform/toast');
// Everything but updateTransferInfo stays real, as other code under test may import constants or
// functions from this module.
jest.mock('@/services/apis/paymentApi', () => ({
  ...jest.requireActual('@/services/apis/paymentApi'),
  updateTransferInfo: jest.fn(),
}));

isolateEachTest();

const info: TransferInfo = { status: 'done', amount: 500_000, sender_name: 'BINH' };
const onEditingChange = jest.fn();
/**
 * The id stays 5, so a rerender with another transfer_info acts as a new reading of the same
 * payment and not as another payment.
 */
const panel = (transfer_info: TransferInfo) => (
  <TransferReadingPanel payment={{ id: 5, transfer_info }} canEdit onEditingChange={onEditingChange} />
);

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const sent = () => jest.mocked(updateTransferInfo).mock.lastCall?.[0];
async function press(label: string) {
  fireEvent.press(screen.getByLabelText(label));
  await wait();
}

// The draft begins at 500,000 and the new reading says 528,000. The amount still equals the text
// the draft began with, so it must not be sent; only the name was edited.
test('a correction doesn’t overwrite what has been read again since it began', async () => {
  jest.mocked(updateTransferInfo).mockRejectedValueOnce({ message: 'Mất kết nối' });
  jest.mocked(updateTransferInfo).mockReturnValue(answer(null));
  render(panel(info), { wrapper });
  await press('Sửa');
  type('Người chuyển', 'NGUYEN VAN BINH');
  screen.rerender(panel({ ...info, amount: 528_000 }));
  await press('Xong');
  expect(sent()).toEqual({ payment_id: 5, sender_name: 'NGUYEN VAN BINH' });

  // The first request may have been saved, so the field is sent again.
  type('Người chuyển', 'BINH');
  // The name is back at its original text, so a comparison with that text alone would leave it
  // out.
  await press('Xong');
  expect(sent()).toEqual({ payment_id: 5, sender_name: 'BINH' });
});

test('a correction pauses while there is no reading to correct, and keeps its texts', async () => {
  render(panel(info), { wrapper });
  await press('Sửa');
  type('Người chuyển', 'NGUYEN VAN BINH');
  expect(onEditingChange).toHaveBeenLastCalledWith(true);
  screen.rerender(panel({ status: 'failed' }));
  expect(onEditingChange).toHaveBeenLastCalledWith(false);
  // A fresh object with the same contents: the panel compares readings by reference and takes this
  // for a new one.
  screen.rerender(panel({ ...info }));
  expect(onEditingChange).toHaveBeenLastCalledWith(true);
  expect(screen.getByLabelText('Người chuyển').props.value).toBe('NGUYEN VAN BINH');
});
