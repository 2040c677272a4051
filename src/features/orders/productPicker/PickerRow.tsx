import { memo } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import type { IsMisplacedTap } from '@/components/steadyTaps';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import { whole } from '@/utils/transform/readers';
import type { PickerProduct } from '../data/localProducts';
import { OrderProductItem } from '../lines';
import { Badge } from '../lines/Badge';
import { SetItems } from '../lines/SetItems';
import { openLines } from './pickerLines';
import { tileStyles } from './tileStyles';
import type { PickerLines } from './usePickerLines';

const { colors, values } = R;

type Props = {
  picker: PickerLines;
  product: PickerProduct;
  index: number;
  isOpen: boolean;
  isMisplacedTap: IsMisplacedTap;
  onChoose: (product: PickerProduct, index: number) => void;
  onToggle: (index: number) => void;
};

export const tileName = ({ id }: PickerProduct) => `dish ${id}`;

/** A dish of the menu or, once it is chosen, its line of the order. */
export const PickerRow = memo(({ picker, product, index, isOpen, isMisplacedTap, onChoose, onToggle }: Props) => {
  const line = useStore(picker.store, (state) => openLines(state.orderProductMap).get(product.id));
  const steady = (name: string | number, work: () => void) => (event: GestureResponderEvent) => {
    if (!isMisplacedTap(name, event)) work();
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
      // Another line keeps nothing of what was typed here.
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
          picker.remove(line.id);
          onToggle(index);
        })(event)
      }
      onSaveNote={({ id, note }) => picker.edit(id, { note })}
    />
  );
});
PickerRow.displayName = 'PickerRow';

type ProductListItemProps = {
  product: PickerProduct;
  index: number;
  onChoose: (product: PickerProduct, index: number, event: GestureResponderEvent) => void;
};

/** A dish of the menu that the order doesn't hold yet. */
export const ProductListItem = memo(({ product, index, onChoose }: ProductListItemProps) => (
  <View style={[tileStyles.tile, index % 2 === 1 && tileStyles.odd]}>
    <View style={tileStyles.texts}>
      {!!product.isProductSet && <Badge text="COMBO" color={colors.primary} />}
      <CText type="medium" lineHeight="medium">
        {product.name}
      </CText>
      <CText size="small" color={colors.darkBlue64}>
        <NumberFormat isMoney value={whole(product.price)} />/{product.unit?.name}
      </CText>
      {!!product.isProductSet && <SetItems items={product.productSetItems ?? []} />}
    </View>
    <CTouchable
      accessibilityRole="button"
      accessibilityLabel={`Chọn ${product.name}`}
      onPress={(event) => onChoose(product, index, event)}
      style={styles.choose}
    >
      <CText type="medium" color={colors.white()}>
        Chọn
      </CText>
    </CTouchable>
  </View>
));
ProductListItem.displayName = 'ProductListItem';

const styles = StyleSheet.create({
  choose: {
    height: 48,
    justifyContent: 'center',
    paddingHorizontal: values.padding,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.primary,
  },
});
