import type { FoundKitchenLine } from '@/features/orders/data/kitchenGroups';
import { getNotificationData, type PushAdditionalData } from '@/services/push/pushNotification';
import { foregroundReaction } from './foregroundReaction';

/**
 * Only the id is filled in, as foregroundReaction passes the line on without reading it.
 */
const found = { detail: { id: 5 } } as unknown as FoundKitchenLine;

/** The reaction of a device on which line 5 is in the list of status `lineIn`. */
function react(
  additionalData: PushAdditionalData,
  { kitchenMode = true, lineIn = 0, own = false, vanished = false } = {},
) {
  const push = { notificationId: 'a', title: 'Bàn 1', body: 'Phở', sound: 'shotgun.mp3', additionalData };
  return foregroundReaction(push, getNotificationData(push), {
    isKitchenMode: kitchenMode,
    takeOwnChange: (orderId, status, lineId) => own && (orderId === 17 || lineId === 5) && [3, 4].includes(status),
    // Ids are compared as text, because a push may carry 5 or '5'.
    findLines: (lineId, status) => (String(lineId) === '5' && status === lineIn ? [found] : []),
    takeVanishedLines: (lineId) => (vanished && String(lineId) === '5' ? [found] : []),
  });
}

const changed = (order_detail_status: unknown, more = {}) => ({
  target_type: 9,
  target_id: 17,
  order_detail_status,
  ...more,
});

test.each<[string, PushAdditionalData, Parameters<typeof react>[1], number[] | null]>([
  ['new dish', { target_type: 8 }, {}, [2]],
  ['new dish, with its type as text', { target_type: '8' }, { kitchenMode: false }, [2]],
  ['order cancelled', { target_type: 3, target_id: 17 }, {}, [2, 3, 7]],
  ['dish being cooked', changed('3'), {}, [2, 3]],
  ['dish returned to the kitchen', changed(3, { order_detail_id: 5 }), { lineIn: 7 }, [2, 3, 7]],
  ['dish waiting for assembly', changed(7), { own: true }, [3, 7]],
  ['dish done', changed(4), {}, [3, 7]],
  ['this device’s own change to “being cooked”', changed(3), { own: true }, null],
  ['this device’s own change to “done”', changed('4'), { own: true }, null],
  ['dish being cooked, without kitchen mode', changed(3), { kitchenMode: false }, [2, 3]],
  ['dish waiting for assembly, without kitchen mode', changed(7), { kitchenMode: false }, [3, 7]],
  ['dish done, without kitchen mode', changed(4), { kitchenMode: false }, [3, 7]],
  ['this device’s own change, without kitchen mode', changed(3), { own: true, kitchenMode: false }, null],
  [
    'this device’s own change, recognised by the dish',
    changed(4, { target_id: 9, order_detail_id: 5 }),
    { own: true },
    null,
  ],
  ['dish served', changed(5), { own: true }, []],
  ['dish cancelled that is in no list here', changed(6), {}, [2, 7, 3]],
  [
    'dish cancelled that is in no list here, without kitchen mode',
    changed(6),
    { kitchenMode: false, lineIn: 7 },
    [2, 3],
  ],
  ['not about orders', { target_type: 'BIRTHDAY' }, {}, []],
  ['without data', {}, {}, []],
])('the kitchen lists to fetch after a push: %s', (_case, data, state, refetch) => {
  const reaction = react(data, state);
  expect(reaction && reaction.refetch).toEqual(refetch);
  if (reaction) expect(reaction).toMatchObject({ message: 'Bàn 1', description: 'Phở', sound: 'shotgun.mp3' });
});

test.each([
  [3, true],
  [7, true],
  [2, false],
])('a cancelled line is removed from list %i; announced: %s', (status, isSpoken) => {
  // The status and the line's id arrive as text here. Only the list that held the line is fetched,
  // not all the kitchen's lists.
  const reaction = react(changed('6', { order_detail_id: '5' }), { lineIn: status });
  expect(reaction).toMatchObject({ refetch: [status], cancelled: [{ status, isSpoken, found }] });
});

test('a dish cancelled while it was cooked is announced even if a newer list came before the push', () => {
  expect(react(changed(6, { order_detail_id: 5 }), { vanished: true })?.cancelled).toMatchObject([
    { found, isSpoken: true },
  ]);
  // The line is also found in list 2 here, so the vanished lines aren't consulted, and a dish
  // still waiting isn't announced.
  expect(react(changed(6, { order_detail_id: 5 }), { vanished: true, lineIn: 2 })?.cancelled).toMatchObject([
    { isSpoken: false },
  ]);
});

// The id keeps the form in which it came, 17 or '17'. The last two rows name no order, since their
// type isn't one about orders.
test.each<[PushAdditionalData, unknown]>([
  [changed(4), 17],
  [{ target_type: '3', target_id: '17' }, '17'],
  [{ target_type: 'HANDOVER_CONFIRMED', target_id: 17 }, undefined],
  [{ target_id: 17 }, undefined],
])('a push with %j makes order %s outdated', (data, orderId) => expect(react(data)?.orderId).toBe(orderId));

test('a push without a line’s id uses the target’s, and one without a title gets a default', () => {
  // Without order_detail_id, the target's 5 is taken as the line's id and found in list 3.
  expect(react({ target_type: 9, target_id: 5, order_detail_status: 6 }, { lineIn: 3 })?.cancelled).toHaveLength(1);
  const push = { notificationId: 'a' };
  const state = { isKitchenMode: false, takeOwnChange: () => false, findLines: () => [], takeVanishedLines: () => [] };
  expect(foregroundReaction(push, getNotificationData(push), state)).toMatchObject({
    message: 'Thông báo',
    description: '',
  });
});
