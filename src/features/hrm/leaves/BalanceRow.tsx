import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmIcon, HrmIconChip, HrmProgressBar, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { usedPercent } from './balanceRules';
import { LEAVE_TYPE_SLUG_LABEL, leaveIconFor } from './leaveLabels';
import type { LeaveBalance } from './leavesApi';
import { LedgerSection } from './LedgerSection';

/** One yearly fund, with its movements on demand. */
export function BalanceRow({ balance }: { balance: LeaveBalance }) {
  const [isOpen, setIsOpen] = useState(false);
  const { leaveTypeSlug: slug } = balance;
  const used = balance.used || 0;
  const reserved = balance.reserved || 0;
  const granted = balance.totalGranted || 0;
  const usedText = typeof balance.used === 'number' ? `Đã dùng ${used}d (${usedPercent(used, granted)}%)` : 'Đã dùng —';
  const carried = balance.carriedOverFromPrevYear || 0;
  return (
    <View style={[hrmLayout.card, styles.card]}>
      <View style={styles.head}>
        <HrmIconChip round icon={leaveIconFor(slug)} tone="purple" size={40} />
        <View style={hrmLayout.fill}>
          <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
            {balance.leaveTypeName || LEAVE_TYPE_SLUG_LABEL[slug ?? ''] || 'Loại phép'}
          </Text>
          <Text size={12} color="on-surface-variant">
            {`Năm ${balance.year ?? '—'} · cấp ${granted} ngày`}
          </Text>
        </View>
        <View style={styles.figure}>
          <Text weight="bold" size={22} narrowSize={20}>
            {balance.available ?? '--'}
          </Text>
          <Text size={11} color="on-surface-variant">
            {`/ ${granted} ngày`}
          </Text>
        </View>
      </View>
      <HrmProgressBar
        max={granted}
        segments={[
          { value: used, tone: 'purple' },
          { value: reserved, tone: 'warning' },
        ]}
        legend={[
          { tone: 'purple', label: usedText },
          ...(reserved > 0 ? [{ tone: 'warning' as const, label: `Đang giữ ${reserved}d` }] : []),
        ]}
      />
      {carried > 0 && (
        <Text size={12} color="on-surface-variant">
          Chuyển từ năm trước: <Text weight="semibold">{`${carried} ngày`}</Text>
        </Text>
      )}
      <PressableView
        onPress={() => setIsOpen(!isOpen)}
        aria-expanded={isOpen}
        style={styles.toggle}
        testID={`BalanceRow#ledger-${balance.id}`}
      >
        <Text weight="medium" size={13} color="tertiary">
          {isOpen ? 'Ẩn lịch sử giao dịch' : 'Xem lịch sử giao dịch'}
        </Text>
        <HrmIcon name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} color="tertiary" />
      </PressableView>
      {isOpen && <LedgerSection balanceId={balance.id} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, paddingBottom: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  figure: { alignItems: 'flex-end' },
  toggle: { minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 5 },
});
