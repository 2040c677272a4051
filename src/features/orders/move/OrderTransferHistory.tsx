/*
 * Draws the history of dish moves of one order from two lists of batches. moveHistory merges both
 * lists into entries whose texts are ready to show, and the component lays them out in the order
 * it gets them. The arrow, words and colours of an entry's badge depend on isOut alone. No state
 * is held here.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import type { OrderTransferBatch } from '@/utils/orders/moveRecords';
import { moveHistory } from './moveTexts';

const { colors, values } = R;

type Props = { transferredOut?: readonly OrderTransferBatch[]; transferredIn?: readonly OrderTransferBatch[] };

/** Every move of dishes out of the order and into it. */
export const OrderTransferHistory = memo(({ transferredOut, transferredIn }: Props) => {
  // Either list may be missing and is passed on as it is. The result must be an array even then,
  // because its length is read next.
  const entries = moveHistory(transferredOut, transferredIn);
  // Without this, an order with no moves would show the heading and its padding with nothing
  // below.
  if (!entries.length) return null;
  return (
    <View style={styles.section}>
      <CText size="small" type="medium" color={colors.slate600}>
        LỊCH SỬ CHUYỂN MÓN
      </CText>
      {entries.map(({ key, isOut, table, dishes, meta }) => (
        <View key={key} style={styles.entry}>
          <CText
            size="small"
            type="medium"
            color={isOut ? colors.primaryStrong : colors.green}
            style={[styles.badge, isOut ? styles.out : styles.into]}
          >
            {isOut ? `↗ Sang bàn ${table}` : `↙ Từ bàn ${table}`}
          </CText>
          <CText lineHeight="medium">{dishes}</CText>
          <CText size="small" color={colors.slate500}>
            {meta}
          </CText>
        </View>
      ))}
    </View>
  );
});
OrderTransferHistory.displayName = 'OrderTransferHistory';

const styles = StyleSheet.create({
  section: { gap: values.paddingNormal, padding: values.padding },
  entry: { gap: 6, paddingTop: values.paddingNormal, borderTopWidth: 1, borderTopColor: colors.darkBlue08 },
  badge: { alignSelf: 'flex-start', paddingHorizontal: 8, paddingVertical: 4, borderRadius: values.borderRadius },
  out: { backgroundColor: colors.primary50 },
  into: { backgroundColor: colors.slate100 },
});
