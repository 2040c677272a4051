import { formatNumber, numbSeparators } from '@/utils/numberTexts';
import type { OrderTransferBatch } from '@/utils/orders/moveRecords';

/** "HH:mm" of a time as it was sent, whatever its zone. */
const clockOf = (time: string | null | undefined): string => /\d\d:\d\d/.exec(time ?? '')?.[0] ?? time ?? '';

const linesOf = ({ lines }: OrderTransferBatch) => lines ?? [];

/** With a decimal comma: in Vietnam, "1.255 Kg" would be more than a thousand. */
const written = (quantity: unknown) => formatNumber(quantity, numbSeparators('vi'));

type MovedOutRow = { key: string; name: string; quantity: string; amount: unknown; badge: string };

/** Each dish that has left the order. */
export const movedOutRows = (batches: readonly OrderTransferBatch[]): MovedOutRow[] =>
  batches.flatMap((batch) => {
    const table = batch.to_table_names ?? batch.to_order_code ?? '—';
    const badge = `↗ Bàn ${table} · ${clockOf(batch.transferred_at)} · ${batch.reason_display ?? ''}`;
    return linesOf(batch).map(({ product_name, quantity, unit_name, is_partial, amount }, i) => ({
      key: `${batch.batch_id}_${i}`,
      name: product_name ?? '',
      quantity: `${written(quantity)} ${unit_name ?? ''}${is_partial ? ' (tách một phần)' : ''}`,
      amount,
      badge,
    }));
  });

type MoveEntry = { key: string; isOut: boolean; table: string; dishes: string; meta: string };

/** All moves out of and into an order, the oldest first; those without a time last. */
export function moveHistory(
  out: readonly OrderTransferBatch[] = [],
  into: readonly OrderTransferBatch[] = [],
): MoveEntry[] {
  const moves = [...out.map((batch) => ({ batch, isOut: true })), ...into.map((batch) => ({ batch, isOut: false }))];
  return moves
    .sort(({ batch: { transferred_at: one } }, { batch: { transferred_at: other } }) =>
      one && other ? one.localeCompare(other) : Number(!one) - Number(!other),
    )
    .map(({ batch, isOut }) => ({
      key: `${isOut ? 'out' : 'in'}_${batch.batch_id}`,
      isOut,
      table:
        (isOut ? (batch.to_table_names ?? batch.to_order_code) : (batch.from_table_names ?? batch.from_order_code)) ??
        '—',
      dishes: linesOf(batch)
        .map(({ product_name, quantity }) => `${product_name ?? ''} ×${written(quantity)}`)
        .join(', '),
      meta: [clockOf(batch.transferred_at), batch.transferred_by_name, batch.reason_display]
        .filter(Boolean)
        .join(' · '),
    }));
}

/** Where dishes of this order have come from, by the ids of their lines. */
export function movedInFrom(batches: readonly OrderTransferBatch[]): Map<string, string> {
  const labels = new Map<string, string>();
  for (const batch of batches) {
    const label = batch.from_table_names || batch.from_order_code;
    if (!label) continue;
    for (const { order_detail_id: id } of linesOf(batch)) if (id != null) labels.set(String(id), label);
  }
  return labels;
}
