import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CText } from '@/components/CText';
import { ProductExtra } from '@/components/orders/ProductExtra';
import NumberFormat from '@/components/widgets/NumberFormat';
import { useProcessSelectionStore } from '@/stores/useProcessSelectionStore';
import { R } from '@/theme/R';
import { LineActions } from './LineActions';
import { LineBadges } from './LineBadges';
import { lineLabel } from './lineLabel';
import { PickMark } from './PickMark';
import type { ProcessProduct } from '../data/processProducts';
import { WaitingMinutes } from './WaitingMinutes';

const { colors } = R;

/** Below this width the columns would be too narrow to read. */
const COLUMNS_FROM = 900;

type Props = { groupBy: { readonly id: string }; item: ProcessProduct; orderId: number | string };

/** A line of a dish: where it goes. */
export const ProcessProductItem = memo(({ groupBy, item, orderId }: Props) => {
  const isPicked = useProcessSelectionStore(({ listPickIds }) => listPickIds[item.id] === true);
  const isNarrow = useWindowDimensions().width < COLUMNS_FROM;

  const mark = isPicked && <PickMark isPicked />;
  const label = (
    <View style={styles.label}>
      <LineBadges item={item} setName={item.productSetInfo?.name || item.parentName} />
      <CText type="semiBold" size={26}>
        {lineLabel(item, groupBy)}
      </CText>
    </View>
  );
  const quantity = <Amount value={item.quantity} unit={item.unit} />;
  const sellingUnits = <Amount value={item.selling_unit_count} unit="Con" />;
  const extra = item.productExtra && <ProductExtra data={item.productExtra} odd selected textSize={22} />;
  const note = (
    <CText type="semiBold" size={24} color={colors.primaryStrong} style={styles.noteText}>
      {item.note || '-'}
    </CText>
  );
  const waiting = <WaitingMinutes since={item.processRequestedAt} unit=" '" />;
  const actions = <LineActions item={item} orderId={orderId} groupBy={groupBy} />;

  if (isNarrow)
    return (
      <View style={[styles.card, styles.stack, isPicked && styles.picked]}>
        <View style={styles.row}>
          {mark}
          {label}
          {quantity}
          {waiting}
        </View>
        {Number(item.selling_unit_count) > 0 && sellingUnits}
        {extra}
        {item.note !== '' && note}
        {actions}
      </View>
    );
  return (
    <View style={[styles.card, styles.row, isPicked && styles.picked]}>
      {mark}
      {label}
      <View style={[styles.column, styles.number]}>{quantity}</View>
      <View style={[styles.column, styles.number]}>{sellingUnits}</View>
      {extra && <View style={[styles.column, styles.extra]}>{extra}</View>}
      <View style={[styles.column, styles.note, !extra && styles.noteAlone]}>{note}</View>
      <View style={[styles.column, styles.waiting]}>{waiting}</View>
      <View style={styles.actions}>{actions}</View>
    </View>
  );
});
ProcessProductItem.displayName = 'ProcessProductItem';

const Amount = ({ value, unit }: { value: number | string; unit: string }) =>
  Number(value) > 0 ? (
    <NumberFormat
      value={value}
      renderText={(text) => (
        <CText type="bold" size={28}>
          {text}
          <CText type="medium" size={20}>
            {` ${unit}`}
          </CText>
        </CText>
      )}
    />
  ) : (
    <CText size={24} color={colors.slate500}>
      -
    </CText>
  );

const styles = StyleSheet.create({
  card: {
    padding: 10,
    borderWidth: 2,
    borderColor: colors.slate200,
    borderRadius: 10,
    backgroundColor: colors.white(),
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  stack: { gap: 10 },
  picked: { borderColor: colors.primary700, backgroundColor: '#FFF8F3' },
  label: { flexGrow: 4, flexShrink: 1, flexBasis: 100 },
  column: {
    alignSelf: 'stretch',
    justifyContent: 'center',
    flexShrink: 1,
    paddingLeft: 10,
    borderLeftWidth: 1,
    borderLeftColor: colors.slate200,
  },
  number: { flexGrow: 2.5, flexBasis: 60 },
  extra: { flexGrow: 8, flexBasis: 0 },
  note: { flexGrow: 6, flexBasis: 60 },
  // With the room of the extra that isn't there; the other columns keep their places.
  noteAlone: { flexGrow: 14, flexBasis: 81 },
  noteText: { lineHeight: 30 },
  waiting: { flexGrow: 3, flexShrink: 0, alignItems: 'center' },
  actions: { width: 310 },
});
