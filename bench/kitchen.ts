/*
 * Times how long it takes to group two kitchen queues and merge the results, once for each
 * grouping in PROCESS_PRODUCT_GROUPBY. Each run builds its queues before the clock starts, so only
 * the grouping and merging count. The default export returns the figures that main.ts puts in its
 * table.
 */
import { performance } from 'node:perf_hooks';
import { mergeTingedGroups } from '@/features/kitchen/data/mergeTingedGroups';
import { groupProcessProducts } from '@/features/kitchen/data/processProducts';
import type { ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';

/** 60 open orders, each with `lines` dishes in this status. The records are new each time, as after a fetch. */
const fetchQueue = (status: number, lines: number): ProcessOrderGroup[] =>
  Array.from({ length: 60 }, (_, order) => ({
    order_id: order,
    order_code: `D${order}`,
    order_type: 3,
    tables: [{ id: order, name: String(order), type: 1 }],
    order_details: Array.from({ length: lines }, (_, line) => ({
      id: status * 10_000 + order * lines + line,
      product_name: `Món ${line % 4}`,
      product_unit_name: 'Phần',
      quantity: '2',
      status,
      categories: [{ id: line, name: 'Lẩu' }],
      process_requested_at: `2024-05-01 1${order % 10}:${10 + line}:00`,
    })),
  }));

function median(runs: number, prepare: () => () => unknown): number {
  const times = Array.from({ length: runs }, () => {
    const task = prepare();
    const start = performance.now();
    task();
    return performance.now() - start;
  });
  // Without the comparator the times would be sorted as text. For 200 runs this takes index 100,
  // the upper of the two middle values.
  return times.sort((a, b) => a - b)[runs >> 1]!;
}

export default async function benchKitchen() {
  return Object.values(PROCESS_PRODUCT_GROUPBY).map((groupBy) => ({
    name: `group and merge 480 kitchen lines by "${groupBy.name}"`,
    unit: 'ms',
    median: median(200, () => {
      // 60 × 6 and 60 × 2 lines make the 480. Ids start at status × 10,000, so the two queues
      // never share one.
      const [processing, tinged] = [fetchQueue(3, 6), fetchQueue(7, 2)];
      return () => mergeTingedGroups(groupProcessProducts(processing, groupBy), groupProcessProducts(tinged, groupBy));
    }),
    limit: 8,
  }));
}
