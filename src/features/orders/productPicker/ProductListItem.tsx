/*
 * Shows one dish with its name, its price per unit and a button that hands the dish to the parent.
 * A combo also gets a badge and the list of its items. The row keeps no state, so what a press
 * does is up to `onChoose`.
 */
import { memo } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import { whole } from '@/utils/transform/readers';
import type { PickerProduct } from '../data/localProducts';
import { Badge } from '../lines/Badge';
import { SetItems } from '../lines/SetItems';
import { tileStyles } from './tileStyles';

const { colors, values } = R;

type Props = {
  product: PickerProduct;
  /**
   * Position in the list. It picks the background, white for 1, 3 and so on, and goes back to
   * `onChoose` unchanged.
   */
  index: number;
  /**
   * `memo` compares this by reference, so a function made anew in each render of the parent makes
   * the row render again.
   */
  onChoose: (product: PickerProduct, index: number, event: GestureResponderEvent) => void;
};

/** A dish of the menu with the button "Chọn". */
export const ProductListItem = memo(({ product, index, onChoose }: Props) => (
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
// The component inside `memo` is an anonymous arrow function, so React's tools would have no name
// to show for it.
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
