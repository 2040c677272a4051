/*
 * Shows the dishes that have left the order, under a header that opens and closes the list.
 * movedOutRows turns the batches into display rows, and the header takes its count from the same
 * rows, so the two agree. Whether the list is open is state of this component, so it is collapsed
 * again after each new mount. The hint at the bottom is outside the collapsible part and stays
 * visible in both states.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { HrmIcon } from '@/components/hrm';
import { R } from '@/theme/R';
import { formatMoney, toMoneyNumber } from '@/utils/money';
import type { OrderTransferBatch } from '@/utils/orders/moveRecords';
import { movedOutRows } from './moveTexts';

const { colors, values } = R;

/** Dishes that were moved to other tables. The list is collapsed at first. */
export const OrderTransferredOutSection = memo(({ batches }: { batches: readonly OrderTransferBatch[] }) => {
  // This hook must stay above the early return: React needs the same hooks on each render, also
  // when the batches go from none to some.
  const [isOpen, setIsOpen] = useState(false);
  if (!batches.length) return null;
  // Worked out while the list is collapsed too, since the header needs the count. That count is of
  // rows, not of portions: one row for 3 portions adds 1.
  const rows = movedOutRows(batches);
  // The amount goes through toMoneyNumber first because formatMoney is given a number here, as in
  // the table step.
  return (
    <View style={styles.section}>
      <CTouchable
        testID="OrderTransferredOut#toggle"
        accessibilityRole="button"
        accessibilityState={{ expanded: isOpen }}
        style={styles.header}
        onPress={() => setIsOpen(!isOpen)}
      >
        <CText size="small" type="medium" color={colors.slate600} style={styles.fill}>
          {`ĐÃ CHUYỂN ĐI · ${rows.length} MÓN`}
        </CText>
        <View style={styles.toggle}>
          <CText size="tiny" type="medium" color={colors.slate600}>
            {isOpen ? 'Ẩn' : 'Hiện'}
          </CText>
          <HrmIcon name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} color={colors.slate600} />
        </View>
      </CTouchable>
      {isOpen &&
        rows.map(({ key, name, quantity, amount, badge }) => (
          <View key={key} style={styles.row}>
            <CText color={colors.slate500} style={styles.moved}>
              {name}
            </CText>
            <CText size="small" color={colors.slate600}>
              {`${quantity} · ${formatMoney({ num: toMoneyNumber(amount), currency: 'đ' })}`}
            </CText>
            <CText size="tiny" type="medium" color={colors.primaryStrong} style={styles.badge}>
              {badge}
            </CText>
          </View>
        ))}
      <CText size="tiny" lineHeight="medium" color={colors.slate500} style={styles.hint}>
        Món đã chuyển không được tính tiền và không hiển thị trên phiếu tạm tính, hoá đơn.
      </CText>
    </View>
  );
});
// The arrow function inside memo has no name of its own, so React's tools would show the component
// as anonymous without this.
OrderTransferredOutSection.displayName = 'OrderTransferredOutSection';

/**
 * The title takes all the width that is left and so pushes the toggle to the right edge. The whole
 * header reacts to a tap, not just the small bordered toggle.
 */
const styles = StyleSheet.create({
  section: { backgroundColor: colors.white() },
  header: { minHeight: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: values.padding },
  fill: { flex: 1 },
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: values.paddingSmall,
    paddingVertical: 4,
    borderRadius: values.borderRadius,
    borderWidth: 1,
    borderColor: colors.slate300,
  },
  row: { gap: 4, paddingHorizontal: values.padding, paddingVertical: 10, backgroundColor: colors.slate50 },
  moved: { textDecorationLine: 'line-through' },
  badge: {
    alignSelf: 'flex-start',
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: values.borderRadius,
    backgroundColor: colors.primary50,
  },
  hint: { paddingHorizontal: values.padding, paddingVertical: values.paddingSmall },
});
