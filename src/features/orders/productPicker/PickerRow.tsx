/*
 * Draws one place in the product picker, as a menu tile or as an editable order line, depending on
 * whether the order store has an open line for the product. Choosing, editing and removing go out
 * through `picker` and the callbacks, and the store's change then switches the view. Taps that
 * choose, toggle or delete first pass `steady`, which drops those that were probably meant for
 * something else.
 */
import { memo } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { useStore } from 'zustand';
import type { IsMisplacedTap } from '@/components/steadyTaps';
import type { PickerProduct } from '../data/localProducts';
import { OrderProductItem } from '../lines';
import { openLines, tileName } from './pickerLines';
import { ProductListItem } from './ProductListItem';
import type { PickerLines } from './usePickerLines';

type Props = {
  picker: PickerLines;
  product: PickerProduct;
  index: number;
  isOpen: boolean;
  isMisplacedTap: IsMisplacedTap;
  isWhileOpening: (event: GestureResponderEvent) => boolean;
  onChoose: (product: PickerProduct, index: number) => void;
  onToggle: (index: number) => void;
};

/** A dish of the menu or, once it is chosen, its line of the order. */
export const PickerRow = memo(function PickerRow({
  picker,
  product,
  index,
  isOpen,
  isMisplacedTap,
  isWhileOpening,
  onChoose,
  onToggle,
}: Props) {
  // The row subscribes to its own product's line, so `memo` doesn't keep it from following the
  // order.
  const line = useStore(picker.store, (state) => openLines(state.orderProductMap).get(product.id));
  // `name` identifies what the finger was aimed at: the tile or the line's id. The check for a row
  // that is still opening applies only if this row is open.
  const steady = (name: string | number, work: () => void) => (event: GestureResponderEvent) => {
    if (!isMisplacedTap(name, event) && !(isOpen && isWhileOpening(event))) work();
  };
  if (!line)
    return (
      <ProductListItem
        product={product}
        index={index}
        onChoose={(chosen, i, event) => steady(tileName(product), () => onChoose(chosen, i))(event)}
      />
    );
  return (
    <OrderProductItem
      // When another line takes this place, what was typed for the old one is dropped.
      key={line.id}
      orderProduct={line}
      index={index}
      expanded={isOpen}
      editable
      canDelete
      comboChildren={line.product.productSetItems ?? product.productSetItems}
      onPress={steady(line.id, () => onToggle(index))}
      onUpdateData={picker.edit}
      onDelete={(_, event) =>
        steady(line.id, () => {
          // The id goes to `remove` before the row is toggled by its index.
          picker.remove(line.id);
          onToggle(index);
        })(event)
      }
      onSaveNote={({ id, note }) => picker.edit(id, { note })}
    />
  );
});
