import { memo, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { ProductExtra } from '@/components/orders/ProductExtra';
import NumberFormat from '@/components/widgets/NumberFormat';
import { useProcessSelectionStore } from '@/stores/useProcessSelectionStore';
import { R } from '@/theme/R';
import { LineActions } from './LineActions';
import { LineBadges } from './LineBadges';
import { lineLabel } from './lineLabel';
import { PickMark } from './PickMark';
import { useProcessProductActions } from '../queue/ProcessProductContext';
import type { ProcessProduct } from '../data/processProducts';
import { QueueTapsContext } from './queueTaps';
import { WaitingMinutes } from './WaitingMinutes';

const { colors } = R;

type Id = number | string;
type Props = {
  groupBy: { readonly id: string };
  item: ProcessProduct;
  listPickKey: string;
  canPick?: boolean;
  orderId: Id;
};

/** A line of an order. A tap beside its buttons picks it for the order's bulk move. */
export const ProcessProductBillItem = memo(({ groupBy, item, listPickKey, canPick = false, orderId }: Props) => {
  const { toggleItem } = useProcessProductActions();
  const isMisplacedTap = use(QueueTapsContext);
  const isPicked = useProcessSelectionStore(({ listPickIds }) => listPickIds[item.id] === true);
  const label = lineLabel(item, groupBy);
  return (
    <CTouchable
      accessible={false}
      disabled={!canPick}
      onPress={(event) => {
        if (!isMisplacedTap(item.id, event)) toggleItem(item.id, listPickKey);
      }}
      style={[styles.row, isPicked && styles.picked]}
    >
      <View style={styles.facts}>
        {canPick && (
          <View accessible accessibilityRole="checkbox" accessibilityLabel={label} aria-checked={isPicked}>
            <PickMark isPicked={isPicked} />
          </View>
        )}
        <View style={styles.quantity}>
          <CText type="bold" size={34}>
            {Number(item.quantity) > 0 ? (
              <NumberFormat value={item.quantity} renderText={(text) => <>{text}</>} />
            ) : (
              '-'
            )}
          </CText>
          {item.unit !== '' && (
            <CText type="medium" size={20} numberOfLines={1}>
              {item.unit}
            </CText>
          )}
          {Number(item.selling_unit_count) > 0 && (
            <NumberFormat
              value={item.selling_unit_count}
              renderText={(text) => (
                <CText type="semiBold" size={17} color={colors.primaryStrong} numberOfLines={1}>
                  ({text} con)
                </CText>
              )}
            />
          )}
        </View>
        <View style={styles.line} />
        <View style={styles.main}>
          <LineBadges item={item} setName={item.parentName || item.productSetInfo?.name} />
          <CText type="semiBold" size={24} style={styles.name}>
            {label}
          </CText>
          {item.productExtra && <ProductExtra data={item.productExtra} odd selected textSize={22} />}
        </View>
        <View style={styles.line} />
        <WaitingMinutes since={item.processRequestedAt} unit="'" />
      </View>
      {item.note !== '' && (
        <CText type="semiBold" size={24} color={colors.primaryStrong} style={styles.note}>
          Ghi chú: {item.note}
        </CText>
      )}
      <LineActions item={item} orderId={orderId} groupBy={groupBy} />
    </CTouchable>
  );
});
ProcessProductBillItem.displayName = 'ProcessProductBillItem';

const styles = StyleSheet.create({
  row: {
    gap: 10,
    padding: 10,
    borderWidth: 2,
    borderColor: colors.transparent,
    borderBottomColor: colors.slate200,
    backgroundColor: colors.white(),
  },
  picked: { borderColor: colors.primary700, borderBottomColor: colors.primary700, backgroundColor: '#FFF8F3' },
  facts: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  quantity: { width: 72, gap: 2, alignItems: 'center' },
  name: { lineHeight: 29 },
  line: { width: 1, alignSelf: 'stretch', backgroundColor: colors.slate200 },
  main: { flex: 1, gap: 4 },
  note: {
    lineHeight: 30,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: colors.primary50,
  },
});
