import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { useNarrow } from '@/components/hrm';
import { R } from '@/theme/R';
import { NOW_STATUS } from '@/utils/orders/orderConstants';

const { colors, values } = R;

const colorOf: Readonly<Record<number, string>> = {
  [NOW_STATUS.requestingBill.id]: colors.primary,
  [NOW_STATUS.billConfirmed.id]: colors.red,
  [NOW_STATUS.completed.id]: colors.green,
};

/** An order's status as a chip. It is smaller on a small phone, to leave room for the guest's name. */
export const Status = ({ status, statusId }: { status: string; statusId?: number }) => (
  <View style={[styles.chip, { backgroundColor: colorOf[statusId ?? 0] ?? colors.blue }]}>
    <CText type="light" size={useNarrow() ? 'small' : 'large'} color={colors.white()} numberOfLines={1}>
      {status}
    </CText>
  </View>
);

const styles = StyleSheet.create({
  chip: {
    flexShrink: 1,
    height: 30,
    justifyContent: 'center',
    paddingHorizontal: values.paddingSmall,
    borderRadius: values.borderRadius,
  },
});
