/*
 * Lists the dishes of the new order and lets one of them at a time be open for editing. The list
 * subscribes to the ids alone, and each row reads its own line from the store by id. Edits and
 * deletions go straight to the store; a changed set of ids then comes back and redraws the list.
 * The open row is local state, shared by the toggle, the tap guard and the hook that supplies
 * extra props for the list.
 */
import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { CText } from '@/components/CText';
import { useTapGuard } from '@/components/hurriedTaps';
import { KeyboardArea } from '@/components/KeyboardArea';
import ItemSeparatorComponent from '@/components/widgets/ItemSeparatorComponent';
import type { RichListRef } from '@/components/widgets/RichList';
import RichListView from '@/components/widgets/RichListView';
import { showToast } from '@/platform/toast';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { R } from '@/theme/R';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { AddCourseButton, OrderProductItem } from '../billRows';
import { useControlsInSight } from '../lines/useControlsInSight';
import { openProductPicker } from './openProductPicker';

/**
 * Reads the restaurant at the moment of the tap, so the view needs no subscription to it. Without
 * one, the picker stays closed and a message asks for it.
 */
function addDishes() {
  const { restaurant } = useCreateOrderStore.getState();
  if (restaurant) openProductPicker(restaurant);
  else showToast({ type: 'danger', message: 'Vui lòng chọn nhà hàng!' });
}

/** The dishes of the new order. */
export function OrderProductPagerView() {
  // `Object.keys` makes a new array each time, but `useShallow` compares the entries: a new
  // quantity keeps the ids equal, and only an added or removed dish rerenders the list.
  const ids = useCreateOrderStore(useShallow(({ orderProducts }) => Object.keys(orderProducts)));
  // A position, not an id: if the open dish is removed, the next one moves up and is open instead.
  const [openRow, setOpenRow] = useState<number | null>(null);
  const list = useRef<RichListRef>(null);
  useTapGuard(openRow);
  const controlsInSight = useControlsInSight(list, openRow);

  const toggle = (index: number) => {
    // Both lines use the `openRow` of this render, not the value just set. With row 2 open, a tap
    // on row 2 closes it without scrolling; a tap on row 3 opens that one and scrolls to it.
    setOpenRow(openRow === index ? null : index);
    if (openRow !== index) void list.current?.scrollToIndex({ index, animated: true });
  };

  // Has to stay below the hooks, which must run in the same order whether or not there are dishes.
  if (!ids.length)
    return (
      <View style={styles.empty}>
        <CText lineHeight="medium">Thực đơn của đơn này đang rỗng</CText>
        <AddCourseButton onPress={addDishes} />
      </View>
    );
  return (
    <KeyboardArea>
      <RichListView
        {...controlsInSight}
        ref={list}
        name="dishes"
        data={ids}
        keyOf={(id) => id}
        canRefresh={false}
        keyboardShouldPersistTaps="handled"
        ItemSeparatorComponent={ItemSeparatorComponent}
        renderItem={({ item }) => {
          // The list doesn't tell a row that has moved up its new position.
          const index = ids.indexOf(item);
          // With ids a, b, c and row 0 open, removing a gives b the index 0, so b is now the open
          // one.
          return <Dish id={item} index={index} isOpen={index === openRow} onToggle={toggle} />;
        }}
        ListFooterComponent={
          <>
            <ItemSeparatorComponent />
            <AddCourseButton
              onPress={() => {
                // Also closes the open dish when no restaurant is chosen and just the message
                // appears.
                setOpenRow(null);
                addDishes();
              }}
            />
          </>
        }
      />
    </KeyboardArea>
  );
}

/** Ignores a late change to a removed dish: the store would create a new line for its id. */
function editLine(id: OrderProduct['id'], fields: Partial<OrderProduct>) {
  const { orderProducts, editOrderProduct } = useCreateOrderStore.getState();
  if (orderProducts[id]) editOrderProduct(id, fields);
}
/**
 * Hands on the note alone, not the other fields of the line it receives.
 */
const saveNote = ({ id, note }: OrderProduct) => editLine(id, { note });

type DishProps = {
  id: string;
  index: number;
  isOpen: boolean;
  onToggle: (index: number) => void;
};

const Dish = memo(({ id, index, isOpen, onToggle }: DishProps) => {
  const line = useCreateOrderStore(({ orderProducts }) => orderProducts[id]);
  const orderType = useCreateOrderStore((state) => state.orderType);
  // The line can be gone from the store while this row is still mounted.
  if (!line) return null;
  return (
    <OrderProductItem
      orderProduct={line}
      index={index}
      orderType={orderType}
      editable
      canDelete
      expanded={isOpen}
      comboChildren={line.product.productSetItems}
      onPress={() => onToggle(index)}
      onDelete={() => useCreateOrderStore.getState().deleteOrderProduct(id)}
      onUpdateData={editLine}
      onSaveNote={saveNote}
    />
  );
});
Dish.displayName = 'Dish';

const styles = StyleSheet.create({
  empty: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: R.values.paddingBig,
    padding: R.values.paddingBig,
  },
});
