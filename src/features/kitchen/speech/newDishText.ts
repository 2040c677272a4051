/*
 * Composes the announcement of new dishes from the displayed groups and the lines found to be new.
 * Lines are merged by spoken name and note, then formatted by TTSService together with the older
 * lines that aren't picked. Grouped by dish, all groups share one call, so totals span them;
 * otherwise each group with a new line is formatted by itself and the parts are joined.
 */
import type { DishEntry } from '@/services/speech/announcementTexts';
import { TTSService } from '@/services/speech/TTSService';
import { PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';
import type { GroupedProcessProduct, ProcessProduct } from '../data/processProducts';
import { addUnits, getProductUnitCount } from '../lines/productUnits';

type Labelled = { line: ProcessProduct; label: string };

const withLabel = ({ key, products }: GroupedProcessProduct): Labelled[] =>
  products.map((line) => ({ line, label: key }));

const spokenName = ({ line: { kitchenName, name }, label }: Labelled) => (kitchenName || name || label).trim();

/** One entry for lines of the same dish with the same note. */
function toEntries(lines: readonly Labelled[]): DishEntry[] {
  const entries = new Map<string, DishEntry & { quantity: number }>();
  for (const each of lines) {
    const { line } = each;
    const name = spokenName(each);
    const note = line.note.trim();
    // As JSON the pair stays unambiguous: merely joined with spaces, "A B" with the note "C" would
    // equal "A" with the note "B C".
    const id = JSON.stringify([name, note]);
    const known = entries.get(id);
    const quantity = getProductUnitCount(line);
    // The first line of an entry sets its unit and kitchenName; later ones only add their
    // quantity.
    if (known) known.quantity = addUnits(known.quantity, quantity);
    else entries.set(id, { name, kitchenName: line.kitchenName, quantity, unit: line.unit, note });
  }
  return [...entries.values()];
}

/** The announcement of the dishes that have just entered preparation; empty if there is nothing to say. */
export function composeNewDishes(
  groups: readonly GroupedProcessProduct[],
  newLines: readonly ProcessProduct[],
  isPicked: (id: number | string) => boolean,
  ttsMode: string,
): string {
  // Lines are compared by identity, so newLines must hold the very objects of the groups; equal
  // copies would count as old.
  const isNew = new Set(newLines);
  const format = (lines: readonly Labelled[], group?: GroupedProcessProduct) =>
    TTSService.formatNewDishes(
      toEntries(lines.filter(({ line }) => isNew.has(line))),
      group && { orderType: group.orderType ?? group.order_type, orderKey: group.key },
      lines
        .filter(({ line }) => !isNew.has(line) && !isPicked(line.id))
        .map((each) => ({
          name: spokenName(each),
          kitchenName: each.line.kitchenName,
          quantity: getProductUnitCount(each.line),
          unit: each.line.unit,
        })),
    );
  if (ttsMode === PROCESS_PRODUCT_GROUPBY.byProduct.id) return format(groups.flatMap(withLabel));
  // Each part arrives with its own "Món mới" heading, which is cut off here and put back once in
  // front of them all.
  const parts = groups
    .filter(({ products }) => products.some((line) => isNew.has(line)))
    .map((group) => format(withLabel(group), group).replace(/^món mới:?\s*/i, ''))
    .filter(Boolean);
  return parts.length ? `Món mới. ${parts.join('. ')}` : '';
}
