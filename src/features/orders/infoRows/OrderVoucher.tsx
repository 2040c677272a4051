/*
 * Lists the promotions applied to an order, with buttons to remove each and to add more. Removing
 * asks first and then calls `onRemove`; adding opens the promotions sheet with the order id. The
 * list itself belongs to the caller, so a removal shows only once new `rows` arrive.
 */
import { router } from 'expo-router';
import { Alert, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { RetryRow } from '@/components/widgets/RetryRow';
import { R } from '@/theme/R';
import { ButtonChange } from './ButtonChange';
import { InfoRow, InfoText } from './InfoRow';
import { RemoveButton } from './RemoveButton';

const { colors, values } = R;

/** The fields of a promotion that this row uses. */
type Promotion = { key: string; name: string; rewardText: string; applied: boolean; removable: boolean };

/**
 * Generic so that `onRemove` gets back the caller's own row, with any fields beyond those of
 * `Promotion`.
 */
type Props<Row extends Promotion> = {
  rows?: readonly Row[] | null;
  editable?: boolean;
  /** The order has no customer, which promotions need. */
  missingCustomer?: boolean;
  orderId?: number | string;
  /** Removes the promotion, and shows an error if that fails. */
  onRemove?: (row: Row) => void;
  /** The order has a combo, which can't be combined with promotions. */
  hasCombo?: boolean;
  /** A promotion is being removed. */
  busy?: boolean;
  /** Given if the promotions couldn't be fetched: fetches them again. */
  onRetry?: () => void;
};

export function OrderVoucher<Row extends Promotion>({
  rows,
  editable = false,
  missingCustomer = false,
  orderId,
  onRemove,
  hasCombo = false,
  busy = false,
  onRetry,
}: Props<Row>) {
  // Rows that aren't applied are left out, and anything but an array counts as empty. The cast
  // restores the row type, which `Array.isArray` loses for readonly arrays.
  const applied = Array.isArray(rows) ? (rows as readonly Row[]).filter((row) => row.applied) : [];

  // The row asks for confirmation itself, so `onRemove` should remove at once and not ask again.
  const askToRemove = (row: Row) =>
    Alert.alert('Gỡ ưu đãi', `Gỡ “${row.name}” khỏi đơn?`, [
      { text: 'Huỷ', style: 'cancel' },
      { text: 'Gỡ', style: 'destructive', onPress: () => onRemove?.(row) },
    ]);

  // The combo is checked first, so the sheet never opens from here for such an order; the user
  // gets the reason instead.
  const add = () => {
    if (hasCombo)
      Alert.alert('Cảnh báo', 'Không thể thêm ưu đãi cho đơn hàng đã có sản phẩm combo.', [{ text: 'Tôi đã hiểu' }]);
    else if (orderId !== undefined)
      router.push({ pathname: '/(modals)/promotions-modal', params: { orderId: String(orderId) } });
  };

  // With no applied promotion, a failed fetch comes before the empty text, since "none" might be
  // untrue then. If some are applied, `onRetry` isn't shown. Without a customer the add button
  // stays visible, but it works only if `editable` is true; otherwise a hint below it tells the
  // user to choose a customer first.
  return (
    <InfoRow title="Chương trình ưu đãi">
      {applied.map((row) => (
        <View key={row.key} style={styles.chip}>
          <View style={styles.texts}>
            <CText type="medium" size="small" lineHeight="medium">
              {row.name}
            </CText>
            {!!row.rewardText && (
              <CText size="tiny" color={colors.primaryStrong}>
                {row.rewardText}
              </CText>
            )}
          </View>
          {editable && onRemove && row.removable && (
            <RemoveButton
              accessibilityLabel={`Gỡ ưu đãi ${row.name}`}
              disabled={busy}
              onPress={() => askToRemove(row)}
            />
          )}
        </View>
      ))}
      {!applied.length &&
        (onRetry ? (
          <RetryRow text="Chưa tải được ưu đãi của đơn." onRetry={onRetry} />
        ) : (
          <InfoText>{editable || missingCustomer ? 'Chưa có ưu đãi nào' : 'Không có chương trình khuyến mãi'}</InfoText>
        ))}
      {(editable || missingCustomer) && <ButtonChange title="Thêm ưu đãi" disabled={!editable} onPress={add} />}
      {!editable && missingCustomer && (
        <CText size="small" color={colors.darkBlue64}>
          Chọn khách trước khi thêm ưu đãi
        </CText>
      )}
    </InfoRow>
  );
}

/**
 * `alignSelf: 'stretch'` makes the chip fill the row, whose value column otherwise aligns its
 * children to the left at their own width.
 */
const styles = StyleSheet.create({
  chip: {
    alignSelf: 'stretch',
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.padding,
    paddingVertical: values.paddingSmall,
    paddingHorizontal: values.padding,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.primary50,
  },
  texts: { flex: 1, gap: values.paddingMicro },
});
