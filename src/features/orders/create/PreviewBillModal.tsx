/*
 * Shows the price of a new order in a bottom sheet. The amounts arrive as a route parameter, are
 * turned into a bill by `readBillPreview` and are then only displayed: the sheet sends no request
 * and changes no order. From top to bottom it draws the dishes, a summary if there is something to
 * add or subtract, and the total.
 */
import { useLocalSearchParams } from 'expo-router';
import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommonBottomSheet } from '@/components/CommonBottomSheet';
import { CText } from '@/components/CText';
import { useSheetRoute } from '@/components/useSheetRoute';
import ItemSeparatorComponent from '@/components/widgets/ItemSeparatorComponent';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import { formatMoney } from '@/utils/money';
import { fromRouteParam } from '@/utils/routeParams';
import { SetItems } from '../lines/SetItems';
import { type BillPreview, readBillPreview } from './billPreview';

const { colors, values } = R;
const money = (num: number) => formatMoney({ num, currency: 'đ' });

/** What a new order will cost, before it is sent. */
export function PreviewBillModal() {
  // Route parameters are strings, so the whole bill travels encoded in this one.
  const { data } = useLocalSearchParams<{ data?: string }>();
  // The initial function runs when the sheet mounts, not at each render, and the bill then stays
  // as it was. If decoding gives undefined, the default of `readBillPreview` leads to an empty
  // bill with a total of 0.
  const [bill] = useState(() => readBillPreview(fromRouteParam(data)));
  const { sheet, onClose } = useSheetRoute();
  // The index can serve as a key because the products carry no id, two may share a name, and their
  // order doesn't change while the sheet is open. The summary needs a fee, shipping or discount
  // above 0. For example, 100000 for the dishes plus 20000 shipping and 8000 fees, minus a
  // discount of 10000, explains a total of 118000.
  return (
    <CommonBottomSheet
      ref={sheet}
      title="Tạm tính"
      snapPoint={70}
      enableScroll
      showHandle={false}
      showCloseButton
      onClose={onClose}
      contentContainerStyle={styles.content}
    >
      <View style={styles.card}>
        {bill.products.map((product, i) => (
          <Fragment key={i}>
            {i > 0 && <ItemSeparatorComponent />}
            <ProductRow {...product} />
          </Fragment>
        ))}
      </View>
      {(bill.fee > 0 || bill.shipping > 0 || bill.discount > 0) && (
        <View style={styles.summary}>
          <NumberFormat
            value={bill.dishCount}
            renderText={(count) => <SummaryRow label={`Tạm tính (${count} món)`} value={money(bill.subtotal)} />}
          />
          {bill.shipping > 0 && <SummaryRow label="Phí ship" value={money(bill.shipping)} />}
          {bill.fee > 0 && <SummaryRow label="Phí dịch vụ" value={money(bill.fee)} />}
          {bill.discount > 0 && <SummaryRow danger label="Giảm giá" value={`-${money(bill.discount)}`} />}
        </View>
      )}
      <View style={styles.row}>
        <CText type="medium" size="large" style={styles.label}>
          Tổng cộng
        </CText>
        <CText type="bold" size="x-large">
          {money(bill.total)}
        </CText>
      </View>
    </CommonBottomSheet>
  );
}

/**
 * A missing unit is filtered out before joining, so no stray space remains before the ×. The price
 * on the right is the line's own amount, not the product of quantity and unit price calculated
 * here.
 */
const ProductRow = ({ name, setItems, quantity, unit, unitPrice, price }: BillPreview['products'][number]) => (
  <View style={[styles.row, styles.product]}>
    <View style={styles.texts}>
      <CText type="medium" lineHeight="medium" numberOfLines={2}>
        {name}
      </CText>
      <SetItems items={setItems} />
      <NumberFormat
        value={quantity}
        renderText={(count) => (
          <CText size="small" color={colors.darkBlue64}>
            {`${[count, unit].filter(Boolean).join(' ')} × ${money(unitPrice)}`}
          </CText>
        )}
      />
    </View>
    <CText type="medium">{money(price)}</CText>
  </View>
);

const SummaryRow = ({ label, value, danger = false }: { label: string; value: string; danger?: boolean }) => (
  <View style={styles.row}>
    <CText size="small" color={colors.darkBlue64} style={styles.label}>
      {label}
    </CText>
    <CText size="small" color={danger ? colors.red : colors.textDefault}>
      {value}
    </CText>
  </View>
);

/**
 * `flex: 1` on the texts and labels gives them the remaining width and pushes the amounts to the
 * right edge.
 */
const styles = StyleSheet.create({
  content: { gap: values.padding, padding: values.padding },
  card: { borderWidth: 1, borderColor: colors.darkBlue08, borderRadius: values.borderRadiusLarge },
  product: { padding: 12 },
  texts: { flex: 1, gap: values.paddingMicro },
  summary: { gap: values.paddingSmall },
  row: { flexDirection: 'row', alignItems: 'center', gap: values.paddingSmall },
  label: { flex: 1 },
});
