/*
 * Sends raw history rows through `toOrderAuditEntries` and checks the entries, then the sheet and
 * day sections made from them. Small helpers build readable rows, so that a test spells out just
 * the fields it is about. The readers and tables are tested through the texts they lead to, with
 * the app's own status names and money format, so a change in those shows up here as well.
 */
import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import { groupOrderAuditByDay } from './groupOrderAuditByDay';
import type { OrderHistoryRow } from './orderAuditEntry';
import { auditSheetSections, hasAuditDetail, toOrderAuditEntries } from './orderAudits';

/**
 * Rows of one list need different ids, because a repeated id gives no second entry.
 */
let id = 0;
/**
 * `more` is spread last, so a test can replace any default, the id included.
 */
const row = (action_type: string, more: OrderHistoryRow = {}): OrderHistoryRow => ({
  id: ++id,
  action_type,
  created_at: '2024-06-01 23:30:05',
  actor: { name: 'Thảo' },
  ...more,
});
/**
 * Reads the first entry of a single row, so it suits only rows that do give one. Without
 * `orderType`, order statuses have no name.
 */
const entry = (action_type: string, more?: OrderHistoryRow, orderType?: 0 | 1 | 2 | 3) =>
  toOrderAuditEntries([row(action_type, more)], orderType)[0]!;
/**
 * `quantity` is the new amount and `quantity_from` the old one.
 */
const dish = (name: string, quantity?: unknown, quantity_from?: unknown) => ({ name, quantity, quantity_from });
const diff = (field: string, from: unknown, to: unknown, more: object = {}) => ({
  scope: 'order',
  field,
  from,
  to,
  ...more,
});
/**
 * A difference of a dish line; `kind` says whether the whole line was added or removed.
 */
const lineDiff = (order_detail_id: number, name: string, field: string, from: unknown, to: unknown, kind?: string) =>
  diff(field, from, to, { scope: 'item', order_detail_id, name, kind });

// Each case gives the action, the fields of the row and its detail. Returning Phở from 1 to 3
// reads "Trả 2", since 3 − 1 = 2 more came back, while Bún at 1 and 1 returned nothing new and
// falls back to the plain change. The voucher amount '150000' is text, so it is left out, but an
// amount of 0 is a number and is shown. Status 99 and the text '8' have no name, which leaves the
// other status without an arrow.
test.each<[string, OrderHistoryRow, string | undefined]>([
  [
    'UPDATE_ORDER',
    {
      items: [dish('Phở', 3, 1), dish('Bún', 0, 2), dish('Trà', 1), dish('Xôi')],
      changes: [{ field: 'slot', from: 2, to: 4 }, { field: 'note' }],
    },
    'Phở 1 → 3, − Bún, Trà × 1, Xôi, Số khách: 2 → 4, Ghi chú',
  ],
  ['UPDATE_RETURNED_PRODUCT', { items: [dish('Phở', 3, 1), dish('Bún', 1, 1)] }, 'Phở Trả 2, Bún 1 → 1'],
  ['CANCEL_ORDER_DETAIL', { items: [dish('Phở', 0), dish('Bún', '1.5'), dish(' ')] }, 'Phở (bỏ), Bún × 1.5'],
  [
    'CHANGE_ORDER_DETAIL_STATUS',
    { items: [dish('Phở', 1)], status_from: 2, status_to: 3 },
    'Phở × 1 · Chờ chế biến → Đang chế biến',
  ],
  ['TRANSFER_ORDER_DETAIL_OUT', { items: [dish('Phở', 1)], table_to: 'B2' }, 'Phở × 1 → Bàn B2'],
  ['TRANSFER_ORDER_DETAIL_IN', { items: [dish('Phở', 1)], table_from: 5 }, 'Phở × 1 ← Bàn 5'],
  ['UPDATE_TABLE', { table_from: 'A1', table_to: 'B2' }, 'Bàn A1 → Bàn B2'],
  ['CREATE_ORDER', { table_to: 'A1', items: [dish('Phở', 2)] }, 'Bàn A1 · Phở × 2'],
  [
    'UPDATE_ORDER_INFO',
    {
      changed_fields: ['customer_id', 'id', 'address'],
      changes: [{ field: 'booking_time', from: null, to: '2024-06-01T03:00:00Z' }, null],
    },
    'Khách hàng, Địa chỉ, Giờ đặt: — → 10:00 01/06/2024',
  ],
  ['UPDATE_CUSTOMER_INFO', { customer_to: 'Lan' }, 'Lan'],
  ['APPLY_VOUCHER', { voucher_code: 'HE24', amount: 150000 }, 'HE24 · −150.000 đ'],
  ['APPLY_VOUCHER', { voucher_code: 'HE24', amount: '150000' }, 'HE24'],
  ['STAFF_COLLECT_MONEY', { amount: 0 }, '0 đ'],
  ['UPDATE_ORDER_STATUS', { status_from: 8, status_to: 99 }, 'Yêu cầu tính tiền'],
  ['UPDATE_ORDER_STATUS', { status_from: '8', status_to: 9 }, 'Đang thanh toán'],
  ['COMPLETE_ORDER', { items: [dish('Phở', 1)] }, undefined],
])('%s %j reads %p', (action, more, detail) => expect(entry(action, more, ORDER_TYPE.now).detail).toBe(detail));

// Both ids have names in the cases above, where the type is known; here neither does, so nothing
// is left to join.
test('an order status has no name while the type of the order is unknown', () =>
  expect(entry('UPDATE_ORDER_STATUS', { status_from: 8, status_to: 9 }).detail).toBeUndefined());

test('unreadable and repeated rows, and updates without changes, give no entry', () => {
  expect(toOrderAuditEntries(undefined)).toEqual([]);
  // "constructor" is a property that plain objects inherit, so it must not pass for a known
  // action.
  const rows = [
    null,
    row('constructor', { id: 7 }),
    // Gives no entry, but its id counts as seen.
    row('UPDATE_ORDER', { id: 7, items: [{}], changes: [{ field: 'x' }], diff: [diff('x', 1, 2)] }),
    row('COMPLETE_ORDER', { id: '7' }),
    row('COMPLETE_ORDER', { id: 8 }),
  ] as OrderHistoryRow[];
  const entries = toOrderAuditEntries(rows);
  expect(entries.map(({ key }) => key)).toEqual(['8']);
  // A completed order has no detail, and this row carries no differences or reason either.
  expect(hasAuditDetail(entries[0]!)).toBe(false);
});

test('an entry shows who did it, and the time as written', () => {
  expect(entry('COMPLETE_ORDER')).toMatchObject({
    meta: 'Thảo · 23:30',
    day: '2024-06-01',
    time: '23:30 · 01/06/2024',
    destructive: false,
  });
  // The "T" in the time doesn't fit the pattern of `readCreatedAt`, so day and time are empty and
  // `meta` has no dot. A null actor stands for the system.
  expect(entry('COMPLETE_ORDER', { created_at: '2024-06-01T23:30:05', actor: null })).toMatchObject({
    meta: 'Hệ thống',
    day: '',
    time: '',
  });
  // 30 February has the right pattern but is no real day, so the time is missing here too. An
  // actor without a name reads as a deleted account, unlike a null one.
  expect(entry('COMPLETE_ORDER', { created_at: '2024-02-30 10:00:00', actor: {} }).meta).toBe('Tài khoản đã xoá');
});

// 23:00 at −05:00 is 04:00 UTC on 2 June, which is 11:00 in Vietnam. An offset of +0700 changes
// nothing, and a date alone counts as midnight. Text that is no time is only trimmed, and a month
// 13 stays as it was sent.
test.each([
  ['2024-06-01T23:00:00-05:00', '11:00 02/06/2024'],
  ['2024-06-01T18:30:00+0700', '18:30 01/06/2024'],
  ['2024-06-01 18:30:00', '18:30 01/06/2024'],
  ['2024-06-01', '00:00 01/06/2024'],
  [' chiều nay ', 'chiều nay'],
  ['2024-13-01 18:30:00', '2024-13-01 18:30:00'],
])('a booking time %p is shown as %p', (to, shown) =>
  expect(entry('UPDATE_ORDER_INFO', { changes: [{ field: 'booking_time', to }] }).fields[0]!.to).toBe(shown),
);

test('differences are grouped by dish, then for the order, with their fields in a fixed order', () => {
  const { diffGroups } = entry(
    'UPDATE_ORDER',
    {
      diff: [
        diff('address', 'Số 1', 'Số 2'),
        diff('total_price', 100000, 150000.4),
        diff('status_id', 8, 9),
        lineDiff(5, ' Phở ', 'note', null, 'ít hành'),
        lineDiff(5, 'Phở', 'status', 2, 4),
        lineDiff(9, 'Lẩu', 'status', 3, 7),
        lineDiff(6, 'Bún', 'quantity', null, 2, 'added'),
        lineDiff(7, 'Xôi', 'price', '1', null),
        { ...lineDiff(8, 'Trà', 'quantity', 1, 2), order_detail_id: '8' },
      ],
    },
    ORDER_TYPE.now,
  );
  // `toEqual` treats an undefined property as missing, so the note needs no `from` here. The
  // address shows that it changed, but neither value.
  expect(diffGroups).toEqual([
    {
      key: 'item:5',
      name: 'Phở',
      rows: [
        {
          field: 'status',
          label: 'Trạng thái',
          from: 'Chờ chế biến',
          to: 'Đã xong',
          fromTone: 'warning',
          toTone: 'success',
        },
        { field: 'note', label: 'Ghi chú', to: 'ít hành', stacked: true },
      ],
    },
    {
      key: 'item:9',
      name: 'Lẩu',
      rows: [
        {
          field: 'status',
          label: 'Trạng thái',
          from: 'Đang chế biến',
          to: 'Chờ ráp & kiểm',
          fromTone: 'info',
          toTone: 'neutral',
        },
      ],
    },
    {
      key: 'item:6',
      name: 'Bún',
      pill: { label: 'Thêm', tone: 'success' },
      rows: [{ field: 'quantity', label: 'Số lượng', value: '× 2' }],
    },
    {
      key: 'order',
      rows: [
        {
          field: 'status_id',
          label: 'Trạng thái đơn',
          from: 'Yêu cầu tính tiền',
          to: 'Đang thanh toán',
          fromTone: 'neutral',
          toTone: 'neutral',
        },
        { field: 'total_price', label: 'Tổng tiền', from: '100.000 đ', to: '150.000 đ' },
        { field: 'address', label: 'Địa chỉ', value: 'Đã thay đổi', stacked: true },
      ],
    },
  ]);
});

test.each([
  ['TRANSFER_ORDER_DETAIL_IN', 'added', 'Nhận về'],
  ['TRANSFER_ORDER_DETAIL_OUT', 'removed', 'Chuyển đi'],
  ['TRANSFER_ORDER_DETAIL_OUT', 'added', 'Thêm'],
  ['UPDATE_ORDER', 'removed', 'Bỏ'],
])('in %s, a dish line that was %s is labelled %s', (action, kind, label) => {
  // With neither quantity readable there is no row, and the pill alone keeps the group.
  const [group] = entry(action, { diff: [lineDiff(5, 'Phở', 'quantity', null, null, kind)] }).diffGroups;
  expect(group).toMatchObject({ pill: { label }, rows: [] });
});

test('the detail counts as covered only if each of its dishes has a group', () => {
  // The item has a space before its name and the difference has not; they must still count as the
  // same dish.
  const more = { items: [dish(' Phở', 1), dish('Bún', 1)], diff: [lineDiff(5, 'Phở', 'status', 2, 3)] };
  expect(entry('REQUEST_PROCESS', more).detailCovered).toBe(false);
  // The lines keep the name as it was sent, space included.
  expect(entry('REQUEST_PROCESS', more).detailLines).toEqual([' Phở × 1', 'Bún × 1']);
  const both = { ...more, diff: [...more.diff, lineDiff(6, 'Bún', 'status', 2, 3)] };
  expect(entry('REQUEST_PROCESS', both).detailCovered).toBe(true);
  // The detail of this action also words quantities and changed fields, so groups for its dishes
  // are not enough to cover it.
  expect(entry('UPDATE_ORDER', both).detailCovered).toBe(false);
});

test('the sheet doesn’t repeat dishes and fields that the differences already show', () => {
  const sections = auditSheetSections(
    entry('UPDATE_ORDER', {
      items: [dish('Phở ', 2, 1), dish('Bún', 2, 1)],
      changes: [
        { field: 'slot', from: 2, to: 4 },
        { field: 'note', to: 'x' },
      ],
      diff: [lineDiff(5, 'Phở', 'quantity', 1, 2), lineDiff(6, 'Bún', 'price', 1, 2), diff('slot', 2, 4)],
    }),
  );
  expect(sections.itemGroups.map(({ name }) => name)).toEqual(['Phở', 'Bún']);
  // The group of Phở already shows its quantity. The one of Bún shows only a price, so its item
  // must stay or the change from 1 to 2 would be lost.
  expect(sections.items.map(({ name }) => name)).toEqual(['Bún']);
  expect(sections.orderGroup?.rows).toHaveLength(1);
  // The guest count is in the order group, while the note has no difference and stays a field.
  expect(sections.fields.map(({ label }) => label)).toEqual(['Ghi chú']);
});

test('the entry of a new order shows its table only if it has dishes', () => {
  // The name of the table is trimmed, as `newOrderGroups` reads it with `text`.
  expect(entry('CREATE_ORDER', { table_to: ' A1 ', items: [dish('Phở', 1)] }).diffGroups).toEqual([
    { key: 'order', rows: [{ field: 'tables', label: 'Bàn', value: 'A1' }] },
  ]);
  expect(entry('CREATE_ORDER', { table_to: 'A1' }).diffGroups).toEqual([]);
});

test('days are in the order of their first rows, and “Hôm nay” is the phone’s day', () => {
  // `localDay` takes the date from the local fields of `now`, so the expected titles need a test
  // run in a time zone where that moment is already 2 June, as in Vietnam.
  const at = (created_at: string) => row('COMPLETE_ORDER', { created_at });
  const entries = toOrderAuditEntries([
    at('2024-06-02 00:10:00'),
    at('2024-06-01 23:50:00'),
    at('2024-06-02 00:05:00'),
    at('2024-05-31 12:00:00'),
    at('?'),
  ]);
  // 00:30 in Vietnam, still 1 June in UTC.
  const sections = groupOrderAuditByDay(entries, new Date('2024-06-01T17:30:00Z'));
  // The third row joins the first although another day stands between them. A time that can't be
  // read gives an empty day, which gets a section of its own.
  expect(sections.map(({ title, data }) => [title, data.length])).toEqual([
    ['Hôm nay · Chủ Nhật 02/06', 2],
    ['Hôm qua · Thứ Bảy 01/06', 1],
    ['Thứ Sáu 31/05', 1],
    ['Không rõ ngày', 1],
  ]);
});
