/*
 * Shows one bank transfer as a card: photo, amount, status, place, method and time. Its last part
 * depends on `done`: a finished transfer gets one line with the result, an open one gets what was
 * read from the photos along with warnings. Amounts, verifier and warnings come from the shared
 * payment rules, so the card only arranges them. It holds no state, and a tap passes the whole
 * payment to the parent.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import { formatMoney, toMoneyNumber } from '@/utils/money';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import {
  lastVerifier,
  recordedTransferAmount,
  transferInfoSummary,
  transferInfoWarnings,
} from '../payment/paymentRules';
import { transferStatusColors } from '../payment/transferColors';
import { TransferStatusChip } from '../payment/TransferStatusChip';
import { formatTransferTime } from '../payment/transferTimes';
import { ProofTile } from '../proofs/ProofTile';
import { vnToday } from '../report-filter/reportDates';
import { methodLine } from './methodLine';
import { TransferExtractionStatus } from './TransferExtractionStatus';

const { colors, values } = R;
const red = transferStatusColors[3];
/**
 * Has the same two fields as an entry of `transferStatusColors`, so that Chip can take either.
 * Grey is for information, red for warnings.
 */
const grey = { background: colors.slate200, text: colors.slate700 };

/** Where the guest paid. */
export const transferWhere = ({ table_name, restaurant_name }: OrderPayment): string =>
  table_name ? `Bàn ${table_name}` : (restaurant_name ?? '');

type Props = {
  item: OrderPayment;
  /** The person has taken the money themselves. */
  mine: boolean;
  /**
   * Gets the payment, so one stable function can serve all the cards and `memo` can skip those
   * that haven't changed.
   */
  onPress: (item: OrderPayment) => void;
  /** The transfer already has a result. */
  done?: boolean;
  /**
   * Adds the restaurant on a line of its own, because transferWhere leaves it out when the table
   * has a name.
   */
  showRestaurant?: boolean;
};

/** A bank transfer that a second person has to verify, or has verified. */
export const PendingTransferCard = memo(function PendingTransferCard({
  item,
  mine,
  onPress,
  done = false,
  showRestaurant = false,
}: Props) {
  // Just the first photo is shown, as its thumbnail if there is one and in full size otherwise.
  // Without photos this is undefined.
  const proof = item.proofs?.[0];
  const time = formatTransferTime(item.created_at, vnToday());
  // Missing parts of the method line are filtered out before joining, so no separator is left
  // hanging. For the person's own transfers "Bạn" takes the place of the name.
  return (
    <CTouchable
      accessibilityRole="button"
      accessibilityLabel={`Xác nhận khoản ${item.order_code ?? ''}`}
      onPress={() => onPress(item)}
      style={styles.card}
    >
      <ProofTile uri={proof && (proof.thumbnail || proof.url)} size={{ width: 52, height: 86 }} />
      <View style={styles.lines}>
        <View style={styles.head}>
          <CText type="bold" size="large">
            {formatMoney({ num: recordedTransferAmount(item), currency: 'đ' })}
          </CText>
          <TransferStatusChip small result={done} status={item.verification_status ?? 0} />
        </View>
        <Line>{`${transferWhere(item)} · ${item.order_code ?? '—'}`}</Line>
        <Line>{[methodLine(item), time, mine ? 'Bạn' : item.created_by_name].filter(Boolean).join(' · ')}</Line>
        {showRestaurant && <Line>{item.restaurant_name ?? ''}</Line>}
        {done ? <Line>{resultLine(item)}</Line> : <Findings item={item} mine={mine} />}
      </View>
    </CTouchable>
  );
});

function resultLine(item: OrderPayment): string {
  const { verification_status, verified_amount, verified_at } = item;
  // An amount of 0 still counts as received and is shown; just null and undefined drop that part.
  // With any status but 2 the amount isn't mentioned, even if it is set.
  const isPartial = verification_status === 2 && (verified_amount ?? null) !== null;
  const received = formatMoney({ num: toMoneyNumber(verified_amount), currency: 'đ' });
  const when = verified_at ? ` · ${formatTransferTime(verified_at, vnToday())}` : '';
  // With status 2, an amount and a time, the line has three parts: received, verifier, time. With
  // another status and no time just the verifier is left, or a dash if there is none.
  return `${isPartial ? `Thực nhận ${received} · ` : ''}Xác nhận: ${lastVerifier(item) ?? '—'}${when}`;
}

/** What was read from the photos, and warnings about it. */
function Findings({ item, mine }: Pick<Props, 'item' | 'mine'>) {
  // Both fields can be missing. The number of codes is turned into a boolean before rendering,
  // since a bare 0 would be drawn as text outside a text component.
  const { transfer_info: info, duplicate_order_codes: codes } = item;
  // May be empty; then the reading status stands alone, without a blank line next to it.
  const summary = transferInfoSummary(info);
  return (
    <>
      {info && (
        <View style={styles.reading}>
          <TransferExtractionStatus info={info} />
          {!!summary && <Line>{summary}</Line>}
        </View>
      )}
      {transferInfoWarnings(item).map(({ type, label }) => (
        <Chip key={type} look={red} text={label} />
      ))}
      {!!codes?.length && <Chip look={red} text={`Ảnh trùng với đơn ${codes.join(', ')}`} />}
      {mine && <Chip look={grey} text="Bạn là người thu tiền" />}
    </>
  );
}

/**
 * Takes a single string, which is why callers build their text with templates and replace missing
 * values with a dash or an empty string.
 */
const Line = ({ children }: { children: string }) => (
  <CText size={13} lineHeight="medium" color={colors.slate700} style={styles.line}>
    {children}
  </CText>
);

const Chip = ({ look, text }: { look: { background: string; text: string }; text: string }) => (
  <View style={[styles.chip, { backgroundColor: look.background }]}>
    <CText type="medium" size={12} lineHeight="medium" color={look.text}>
      {text}
    </CText>
  </View>
);

/**
 * `lines` takes the width that the photo leaves. The head may wrap, so a long amount pushes the
 * status chip to the next row instead of squeezing it.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 12,
    marginHorizontal: 16,
    marginBottom: 10,
    padding: 12,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.white(),
  },
  lines: { flex: 1, gap: 4 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 6 },
  line: { flexShrink: 1 },
  reading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  chip: { alignSelf: 'flex-start', paddingHorizontal: 8, paddingVertical: 2, borderRadius: 8 },
});
