/*
 * Runs the hook that moves dishes against a mocked order service, and reads each outcome from the
 * alert that the person would see. A confirmation first looks the order up, then sends the move,
 * and looks again if no answer came. The tests therefore control three things: what the lookups
 * report in moves, what colleagues have taken, and how the request ends.
 */
import { renderHook } from '@testing-library/react-native';
import { router } from 'expo-router';
import { Alert } from 'react-native';
import { getOrderDetail, transferOrderDetail } from '@/services/apis/orderApi';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { useMove } from './useMove';

jest.mock('@/services/apis/orderApi');
/**
 * Jest lifts jest.mock above the other code and lets its factory use outside variables only if
 * their names start with "mock".
 */
let mockIsInFront = true;
jest.mock('expo-router', () => ({
  router: { back: jest.fn() },
  useFocusEffect: (effect: () => void) =>
    jest.requireActual('react').useEffect(() => (mockIsInFront ? effect() : undefined), [effect]),
}));

isolateEachTest();

const move = { from_order_id: 7, to_order_id: 9, reason_code: 'X', items: [{ order_detail_id: 3, quantity: 1 }] };
const other = { ...move, to_order_id: 11 };
/**
 * Has no error_code, unlike the refusal further down: this is how a lost answer looks.
 */
const noAnswer = { message: 'Đã xảy ra lỗi. Vui lòng thử lại!' };
const alert = jest.spyOn(Alert, 'alert');
const send = jest.mocked(transferOrderDetail);
const ids = () => send.mock.calls.map(([{ request_id }]) => request_id);
const onStale = jest.fn();

let batchId = 0;
/**
 * The counter is not reset between tests, so no batch shares an id with one that a lookup has
 * already reported.
 */
const moved = (product_name: string) => ({
  batch_id: ++batchId,
  to_table_names: '02',
  lines: [{ product_name, quantity: 1 }],
});

/** What others have taken of the picked dishes. */
let taken: string[];
/** The order's moves, as the service reports them. */
let moves: object[];

beforeEach(() => {
  moves = [];
  taken = [];
  mockIsInFront = true;
  const order_details = [{ id: 3, name: 'Rau muống', quantity: 4 }];
  // Reads moves at the time of each lookup and copies the list, so a later push can't alter what
  // an earlier lookup returned.
  jest
    .mocked(getOrderDetail)
    .mockImplementation(() => answer({ id: 7, type: 3, order_details, transferred_out: [...moves] }));
  send.mockImplementation(() => answer({ transferred: [1] }));
});

/**
 * The hook is rendered once per test, so ids and unsettled attempts last from one confirmation to
 * the next. As confirm returns nothing to await, a short wait lets the alert appear, whose title
 * is returned.
 */
function open() {
  const { result } = renderHook(() => useMove({ onStale, takenSince: () => taken }), { wrapper });
  return async (wanted: typeof move, tableName = '02') => {
    result.current.confirm(wanted, tableName);
    await wait(10);
    return alert.mock.calls.at(-1)![0];
  };
}

test('a move without an answer keeps its id when it is sent again, and a different one gets a new id', async () => {
  const confirm = open();
  // Two lost answers, then the default success. The lookup after each loss finds no new batch, so
  // the move counts as failed but its id must survive.
  send.mockRejectedValueOnce(noAnswer).mockRejectedValueOnce(noAnswer);
  expect(await confirm(move)).toBe('Không chuyển được món');
  await confirm(move);
  expect(await confirm(other)).toBe('Chuyển món thành công');
  const [first, again, changed] = ids();
  expect(again).toBe(first);
  expect(changed).not.toBe(first);
});

test('the move after a refused one reuses its id', async () => {
  const confirm = open();
  send.mockRejectedValueOnce({ error_code: 400, message: 'Đơn hàng không thể chuyển món' });
  await confirm(move);
  await confirm(other);
  // The id is reused even though the second move goes to another order, because a refusal changed
  // nothing.
  expect(ids()[1]).toBe(ids()[0]);
});

test('a lost move that was made after all is reported, even if something else was chosen since', async () => {
  const confirm = open();
  // The lookup fails only once the request is under way. Queued earlier, the rejection would hit
  // the lookup before sending, and nothing would be sent at all.
  send.mockImplementationOnce(() => {
    jest.mocked(getOrderDetail).mockRejectedValueOnce(noAnswer);
    return Promise.reject(noAnswer);
  });
  expect(await confirm(move)).toBe('Chưa rõ kết quả');
  moves = [moved('Rau muống')];
  // The second confirmation finds the first move and sends nothing. Its notice names table 02,
  // from the earlier attempt, not the 05 chosen now.
  expect(await confirm(other, '05')).toBe('Lần chuyển trước đã thành công');
  expect(alert.mock.calls.at(-1)![1]).toContain('Đã chuyển 1 món sang bàn 02.');
  expect(onStale).toHaveBeenCalled();
  expect(send).toHaveBeenCalledTimes(1);
});

test('a colleague’s move to the same table isn’t mistaken for an own move that never arrived', async () => {
  const confirm = open();
  // The colleague moves dishes before the request is sent, and again while it is in progress.
  moves = [moved('Rau muống')];
  // The first batch has the right dish but was known before sending; "Bia" is new but a different
  // dish. Neither may pass for the lost move.
  send.mockImplementationOnce(() => {
    moves.push(moved('Bia'));
    return Promise.reject(noAnswer);
  });
  expect(await confirm(move)).toBe('Không chuyển được món');
});

test('if a colleague has taken picked dishes, the person is shown which, and nothing is moved', async () => {
  const confirm = open();
  taken = ['Rau muống: còn 1'];
  expect(await confirm(move)).toBe('Món vừa thay đổi');
  expect(alert.mock.calls.at(-1)![1]).toContain('Rau muống: còn 1');
  expect(send).not.toHaveBeenCalled();
  // Once nothing is missing, the same move goes through: the earlier stop leaves no block behind.
  taken = [];
  expect(await confirm(move)).toBe('Chuyển món thành công');
});

test.each([true, false])('"Xong" goes back only if this screen is in front: %s', async (isInFront) => {
  mockIsInFront = isInFront;
  await open()(move);
  // The third argument of Alert.alert holds the buttons, and "Xong" is the only one.
  alert.mock.calls.at(-1)![2]![0]!.onPress!();
  expect(router.back).toHaveBeenCalledTimes(isInFront ? 1 : 0);
});
