/*
 * Checks which label, chip color and border tableLook gives for pairs of table status and order
 * status. Border colors follow the table, even where label and chip follow the order.
 */
import { R } from '@/theme/R';
import { tableLook } from './tableLook';

const { blue, darkBlue16, green, primary, red } = R.colors;
/**
 * Called without an argument, it makes an order with no status, which must look like the table
 * alone.
 */
const order = (status_id?: number) => ({ id: 1, status_id });

test.each([
  [{ status: 1 }, { label: 'Bàn trống', color: green, border: darkBlue16 }],
  [{ status: 4 }, {}],
  [
    { status: 3, order_table: order() },
    { label: 'Đang phục vụ', color: blue, border: blue },
  ],
  [
    { status: 3, order_table: order(8) },
    { label: 'Yêu cầu tính tiền', color: primary, border: blue },
  ],
  [
    { status: 3, order_table: order(10) },
    { label: 'Đã thanh toán', color: red, border: blue },
  ],
  [
    { status: 1, order_table: order(2) },
    { label: 'Đã xác nhận thông tin', color: blue, border: darkBlue16 },
  ],
  // The map has no names for deposits.
  [
    { status: 3, order_table: order(11) },
    { label: 'Đang phục vụ', color: blue, border: blue },
  ],
])('the look of the table %j', (table, look) => expect(tableLook(table)).toEqual(look));
