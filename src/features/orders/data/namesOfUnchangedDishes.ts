import type { RawOrderDetail } from '@/utils/transform/transformOrderDetail';

type Named = { id?: number | string; name?: string | null };
type Answer = { order?: RawOrderDetail; orderDetailNotUpdate?: unknown } | null | undefined;

const UNNAMED = 'Một món vừa được thay đổi';

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** The service has no fixed format: it may send a list, a text such as "5, 6", a single line, or a record by ids. */
function entriesOf(notUpdated: unknown): unknown[] {
  if (Array.isArray(notUpdated)) return notUpdated;
  if (typeof notUpdated === 'string') return notUpdated.split(',').map((text) => text.trim());
  if (!isRecord(notUpdated) || 'id' in notUpdated || 'order_detail_id' in notUpdated) return [notUpdated];
  return Object.entries(notUpdated).map(([id, value]) => (isRecord(value) ? { id, ...value } : id));
}

function nameOf(entry: unknown, lines: readonly Named[]): string {
  const { id, order_detail_id, name, product_name } = isRecord(entry) ? entry : { id: entry };
  const said = [name, product_name].find((text) => typeof text === 'string' && text);
  const line = lines.find((each) => String(each.id) === String(order_detail_id ?? id));
  // A text that isn't a number must be the dish's name.
  return (said as string | undefined) || line?.name || (typeof id === 'string' && isNaN(Number(id)) ? id : UNNAMED);
}

/**
 * Returns the names of the dishes that an order update left unchanged because the kitchen or another phone had changed
 * them first. `known` supplies names of lines that the answered order no longer contains.
 */
export function namesOfUnchangedDishes(answer: Answer, known: readonly Named[] = []): string[] {
  const lines = [...(answer?.order?.order_details ?? []), ...known];
  const entries = entriesOf(answer?.orderDetailNotUpdate).filter(Boolean);
  return [...new Set(entries.map((entry) => nameOf(entry, lines)))];
}
