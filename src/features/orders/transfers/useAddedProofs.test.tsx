/*
 * Runs the upload hook against a fake service that counts its photos in `stored`, to show that a
 * photo whose answer got lost isn't stored twice. `getOrderDetail` returns as many proofs as
 * `stored` says, unless `isCut` makes it fail, and each test decides whether `addProof` answers,
 * or throws with or without having stored the photo.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { showToast } from '@/platform/toast';
import { getOrderDetail } from '@/services/apis/orderApi';
import { addProof } from '@/services/apis/paymentApi';
import { useAuthStore } from '@/stores/useAuthStore';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { useAddedProofs } from './useAddedProofs';

jest.mock('@/platform/toast');
jest.mock('@/services/apis/orderApi');
jest.mock('@/services/apis/paymentApi', () => ({
  ...jest.requireActual('@/services/apis/paymentApi'),
  addProof: jest.fn(),
}));

isolateEachTest();

const photo = { uri: 'proof', name: 'proof.jpg', type: 'image/jpeg' };
const payment: OrderPayment = { id: 5, verification_status: 0, proofs: [{ id: 1, url: 'a', uploaded_by: 1 }] };
const noAnswer = { message: 'Đã xảy ra lỗi. Vui lòng thử lại!' };

/** How many photos the service has stored. */
let stored: number;
/**
 * While true, fetching the order fails as well, so the hook can't find out whether a photo
 * arrived.
 */
let isCut: boolean;
const alert = jest.spyOn(Alert, 'alert');

beforeEach(() => {
  // One, because `payment` already has one proof, uploaded by the user who is signed in here.
  stored = 1;
  isCut = false;
  useAuthStore.setState({ user: { id: 1 } });
  jest.mocked(getOrderDetail).mockImplementation(() => {
    if (isCut) return Promise.reject(noAnswer);
    const proofs = Array.from({ length: stored }, (_, i) => ({ id: i + 1, url: 'a', uploaded_by: 1 }));
    return answer({ id: 7, type: 3, payments: [{ ...payment, proofs }] });
  });
});

async function addLosing(arrives: boolean) {
  jest.mocked(addProof).mockImplementationOnce(async () => {
    // Counts the photo before the error: the hook gets the same error whether it arrived or not.
    if (arrives) stored++;
    throw noAnswer;
  });
  const { result } = renderHook(() => useAddedProofs(payment, '7'), { wrapper });
  act(() => result.current.addPhotos([photo]));
  // `addPhotos` returns no promise to await, so the test waits for the upload, the lookup and the
  // message.
  await wait(10);
}
async function tryAgain() {
  alert.mock.calls.at(-1)![2]!.find(({ text }) => text === 'Thử lại')!.onPress!();
  await wait(10);
}

test('a photo whose answer got lost is stored once', async () => {
  await addLosing(true);
  expect(stored).toBe(2);
  expect(alert).not.toHaveBeenCalled();
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ message: 'Đã thêm ảnh minh chứng' }));
});

test.each([
  [true, 1],
  [false, 2],
])('"Thử lại" looks the photo up and sends it only if it is missing; arrived: %s', async (arrives, times) => {
  // With the lookup cut too, the first press ends without a known outcome and offers "Thử lại".
  isCut = true;
  await addLosing(arrives);
  isCut = false;
  jest.mocked(addProof).mockImplementationOnce(() => {
    stored++;
    return answer(null);
  });
  await tryAgain();
  // If the photo arrived, the lookup counts 2 - 1 = 1 new photo and nothing is sent again. If not,
  // 1 - 1 = 0 and a second upload follows.
  expect(addProof).toHaveBeenCalledTimes(times);
  expect(stored).toBe(2);
});

test('a lost photo isn’t taken for the one before it, which the cached order lacks', async () => {
  jest.mocked(addProof).mockImplementationOnce(() => {
    stored++;
    return answer(null);
  });
  const { result } = renderHook(() => useAddedProofs(payment, '7'), { wrapper });
  act(() => result.current.addPhotos([photo]));
  await wait(10);
  jest.mocked(addProof).mockRejectedValueOnce(noAnswer);
  act(() => result.current.addPhotos([{ ...photo, uri: 'second' }]));
  await wait(10);
  // The first upload raised the known count to 2, so the lookup finds 2 - 2 = 0 new photos and the
  // second one fails. With a known count of 1, the first photo would pass for the second and bring
  // a second toast.
  expect(showToast).toHaveBeenCalledTimes(1);
  expect(alert).toHaveBeenCalledTimes(1);
});

test('a photo for a transfer that already has its result is sent, and the refusal is shown', async () => {
  jest.mocked(addProof).mockRejectedValueOnce({ status: 400, message: 'Khoản thanh toán đã được xác nhận' });
  const { result } = renderHook(() => useAddedProofs({ ...payment, verification_status: 3 }, '7'), { wrapper });
  act(() => result.current.addPhotos([photo]));
  await wait(10);
  expect(alert).toHaveBeenCalledWith('Lỗi', 'Khoản thanh toán đã được xác nhận', expect.anything());
});
