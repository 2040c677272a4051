import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { ProductExtra } from '@/components/orders/ProductExtra';
import NumberFormat from '@/components/widgets/NumberFormat';
import { useProcessAssistantSettingsStore } from '@/stores/useProcessAssistantSettingsStore';
import { R } from '@/theme/R';
import { roundDecimals } from '@/utils/decimals';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import type { ProcessProduct } from '../data/processProducts';
import { LineActions } from './LineActions';
import { lineLabel } from './lineLabel';
import { LATE_FROM, useWaitingMinutes } from './useWaitingMinutes';

const { colors } = R;

type Props = {
  item: ProcessProduct;
  groupBy: { readonly id: string };
  orderId: number | string;
  /** The name of the set that the line belongs to. */
  setName?: string | null;
  mark?: ReactNode;
  /** Begins the note. */
  notePrefix?: string;
};

/** What is to be made, and below it for how long it has been waiting and what can be done with it. */
export const LineFacts = ({ item, groupBy, orderId, setName, mark, notePrefix = '' }: Props) => (
  <>
    <View style={styles.facts}>
      {mark}
      <View style={styles.quantity}>
        <NumberFormat
          // A third of a set that moved to another table is 0,333: more digits say nothing, and lie over the dish.
          value={roundDecimals(Number(item.quantity), 3)}
          renderText={(text) => (
            <CText type="bold" size={text.length > 4 ? 'x-large' : 28}>
              {Number(item.quantity) > 0 ? text : '-'}
            </CText>
          )}
        />
        {item.unit !== '' && (
          <CText type="medium" numberOfLines={1}>
            {item.unit}
          </CText>
        )}
        {Number(item.selling_unit_count) > 0 && (
          <CText type="semiBold" color={colors.primaryStrong} style={styles.count}>
            (<NumberFormat value={item.selling_unit_count} /> con)
          </CText>
        )}
      </View>
      <View style={styles.main}>
        <LineBadges item={item} setName={setName} />
        <CText type="semiBold" size={22} style={styles.name}>
          {lineLabel(item, groupBy)}
        </CText>
        {item.productExtra && <ProductExtra data={item.productExtra} odd selected textSize="x-large" />}
      </View>
    </View>
    {item.note !== '' && (
      <CText type="semiBold" size="x-large" color={colors.primaryStrong} style={styles.note}>
        {notePrefix}
        {item.note}
      </CText>
    )}
    <View style={styles.foot}>
      <WaitingMinutes since={item.processRequestedAt} />
      <LineActions item={item} orderId={orderId} groupBy={groupBy} />
    </View>
  </>
);

const areas: Readonly<Record<number, { text: string; color: string }>> = {
  1: { text: 'Bếp chính', color: colors.primary },
  2: { text: 'Bếp phụ', color: colors.secondary },
};

type LineBadgesProps = {
  item: ProcessProduct;
  /** The name of the set that the line belongs to. */ setName?: string | null;
};

/** What is special about a line; nothing for an ordinary one. */
export function LineBadges({ item, setName }: LineBadgesProps) {
  const showsAreas = useProcessAssistantSettingsStore((state) => state.kitchenAreaModeEnabled);
  const badges = [
    setName ? { text: setName, color: colors.primary } : undefined,
    showsAreas && item.kitchenArea ? areas[item.kitchenArea] : undefined,
    item.statusId === PROCESS_PRODUCT_STATUS.tinged.id ? { text: 'Bếp đã Ting', color: colors.green } : undefined,
  ].filter((badge) => badge !== undefined);
  if (!badges.length) return null;
  return (
    <View style={styles.badges}>
      {badges.map(({ text, color }) => (
        <View key={text} style={[styles.badge, { backgroundColor: color }]}>
          <CText type="semiBold" color={colors.white()} numberOfLines={1}>
            {text}
          </CText>
        </View>
      ))}
    </View>
  );
}

/** For how long the line has been waiting; from ten minutes on it can't be overlooked. */
export function WaitingMinutes({ since }: { since?: string | null }) {
  const minutes = useWaitingMinutes(since);
  const isLate = minutes >= LATE_FROM;
  return (
    <View style={[styles.minutes, isLate && styles.late]}>
      <CText type="bold" size={24} color={isLate ? colors.white() : colors.slate700} numberOfLines={1}>
        {minutes}
        {"'"}
      </CText>
    </View>
  );
}

const styles = StyleSheet.create({
  facts: { flexDirection: 'row', alignItems: 'flex-start', gap: 6 },
  quantity: { minWidth: 42, maxWidth: 72, alignItems: 'center' },
  count: { textAlign: 'center' },
  main: { flex: 1, gap: 4 },
  name: { lineHeight: 26 },
  note: {
    lineHeight: 25,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 6,
    backgroundColor: colors.primary50,
  },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginBottom: 2 },
  badge: { maxWidth: '100%', paddingHorizontal: 8, paddingVertical: 2, borderRadius: 6 },
  minutes: { minWidth: 54, height: 40, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4 },
  late: { borderRadius: 8, backgroundColor: colors.red },
});
