/*
 * Shows one promotion as a row, with its texts on the left and what can be done with it on the
 * right. The row's `state` and `applied` decide both sides. `PromotionItem` passes the busy flag
 * and the two handlers on to `Action` untouched, and what a press leads to is up to the parent.
 */
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { formatMoney } from '@/utils/money';
import { RemoveButton } from '../infoRows/RemoveButton';
import { blockedByLabel, isBlockedByApplied, type PromotionRow } from './promotionRows';

const { colors, values } = R;

type Props = {
  row: PromotionRow;
  /** Needed for the names of the promotions that exclude this one. */
  rows: readonly PromotionRow[];
  /**
   * While true, both the apply and the remove button are disabled.
   */
  isBusy: boolean;
  onApply: () => void;
  onRemove: () => void;
};

export function PromotionItem({ row, rows, ...actions }: Props) {
  // Empty texts are hidden with `!!`, since React Native doesn't accept a bare string inside a
  // `View`. The discount is compared with null instead, so an estimate of 0 is still shown.
  const { name, rewardText, estimatedDiscount, description, reasonMessage, applied } = row;
  const isUnusable = row.state === 'unusable';
  // An unusable row shows the engine's reason instead, so the two explanations never appear
  // together.
  const exclusion = applied || isUnusable ? '' : blockedByLabel(row, rows);
  // Undefined for other rows, so that `grey ?? …` leaves the reward and the discount their own
  // colours.
  const grey = isUnusable ? colors.darkBlue64 : undefined;
  return (
    <View style={[styles.row, isUnusable && styles.unusable]}>
      <View style={styles.texts}>
        <CText type={isUnusable ? 'regular' : 'medium'} color={grey}>
          {name}
        </CText>
        {!!rewardText && (
          <CText size="small" color={grey ?? colors.primaryStrong}>
            {rewardText}
          </CText>
        )}
        {estimatedDiscount !== null && (
          <CText type="medium" size="small" color={grey ?? colors.green}>
            {`Giảm ${formatMoney({ num: estimatedDiscount, currency: 'đ' })}`}
          </CText>
        )}
        {!!description && (
          <CText size="small" color={colors.darkBlue64} numberOfLines={2}>
            {description}
          </CText>
        )}
        {!!exclusion && (
          <CText size="small" color={colors.red}>
            {exclusion}
          </CText>
        )}
        {isUnusable && !!reasonMessage && (
          <CText size="small" color={colors.darkBlue64}>
            {reasonMessage}
          </CText>
        )}
      </View>
      <Action row={row} {...actions} />
    </View>
  );
}

function Action({ row, isBusy, onApply, onRemove }: Omit<Props, 'rows'>) {
  const { name, state, applied, actionable } = row;
  if (state === 'needs_code')
    return (
      <CText size="small" color={colors.darkBlue64}>
        Cần nhập mã
      </CText>
    );
  if (state === 'unusable') return null;
  // The name is part of the label because a list has many such buttons, which a screen reader
  // couldn't otherwise tell apart.
  if (applied) return <RemoveButton accessibilityLabel={`Gỡ ưu đãi ${name}`} disabled={isBusy} onPress={onRemove} />;
  const title = state === 'switchable' ? 'Đổi' : 'Dùng';
  // Only `usable` and `switchable` rows that aren't applied get this far. One with `blockedBy:
  // [5]` keeps its button, but disabled, while the text on the left says why.
  return (
    <CButton
      title={title}
      accessibilityLabel={`${title} ${name}`}
      disabled={isBusy || !actionable || isBlockedByApplied(row)}
      onPress={onApply}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 72,
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.padding,
    padding: values.padding,
  },
  unusable: { opacity: 0.5 },
  texts: { flex: 1, gap: values.paddingMicro },
});
