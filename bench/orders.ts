/*
 * Times two steps in the handling of orders without a browser: transforming raw orders, and
 * placing one changed line in the cached kitchen list. The test data is built once when the module
 * loads and is reused by all runs. The second measurement needs the list in the query cache first,
 * and empties the cache when it is done.
 */
import { performance } from 'node:perf_hooks';
import { upsertDetailsIntoProcessProductCache } from '@/features/orders/data/kitchenListCache';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { queryClient } from '@/services/query/queryClient';
import type { ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { type RawOrderDetail, transformOrderDetail } from '@/utils/transform/transformOrderDetail';

const orders = Array.from({ length: 200 }, (_, order): RawOrderDetail => ({
  id: order,
  type: 3,
  status_id: 9,
  total_price: '4200000.00',
  created_at: '2024-05-01 18:30:00',
  tables: [{ id: 1, name: '05', type: 1 }],
  order_details: Array.from({ length: 40 }, (_, line) => ({
    id: order * 40 + line,
    product_id: line,
    quantity: '2',
    returned_quantity: line % 10 ? 0 : 1,
    status: (line % 6) + 1,
    product: {
      id: line,
      name: 'Lẩu Thái hải sản chua cay nước cốt dừa',
      price: '120000',
      price_discount: line % 3 ? null : '99000',
      need_to_be_processed: 1,
      returnable: line % 2,
      product_unit: { name: 'Phần', type: 1 },
      product_extras: [{ id: 1, name: 'Không cay' }],
    },
  })),
}));

/** 500 kitchen lines of 100 orders. */
const kitchen = Array.from({ length: 100 }, (_, order): ProcessOrderGroup => ({
  order_id: order,
  order_type: 3,
  tables: [{ id: order, name: String(order), type: 1 }],
  order_details: Array.from({ length: 5 }, (_, line) => ({
    id: order * 5 + line,
    product_name: 'Lẩu Thái hải sản chua cay nước cốt dừa',
    quantity: 2,
    status: 3,
    process_requested_at: `2024-05-01 1${order % 10}:${10 + line}:00`,
  })),
}));

function median(runs: number, task: (run: number) => unknown): number {
  const times = Array.from({ length: runs }, (_, run) => {
    const start = performance.now();
    task(run);
    return performance.now() - start;
  });
  // The upper middle value for an even number of runs: index 25 of 50, index 100 of 200.
  return times.sort((a, b) => a - b)[runs >> 1]!;
}

export default async function benchOrders() {
  const read = median(50, () => orders.map(transformOrderDetail));

  // Stored under the key for status 3, the same status that the upsert below is given.
  queryClient.setQueryData(orderQueryKeys.processProductList(3), kitchen);
  const place = median(200, (run) => {
    const group = kitchen[run % 100]!;
    const line = { ...group.order_details![run % 5]!, note: `Lần ${run}`, process_requested_at: '2024-05-01 20:00:00' };
    upsertDetailsIntoProcessProductCache([{ ...group, order_details: [line] }], [line.id], 3);
  });
  // Other measurements may run in this process after this one and would find the list in the
  // shared client.
  queryClient.clear();

  return [
    { name: 'read 200 orders of 40 lines', unit: 'ms', median: read, limit: 16 },
    { name: 'place a line among 500 in the kitchen', unit: 'ms', median: place, limit: 16 },
  ];
}
