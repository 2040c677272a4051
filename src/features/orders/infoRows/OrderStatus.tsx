/*
 * Shows the title of an order's status as a white text in a blue chip, the same blue for every
 * status. Without a status the whole row is left out.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import type { OrderStatusEntry } from '@/utils/orders/orderConstants';
import { InfoRow } from './InfoRow';

const { colors, values } = R;

export function OrderStatus({ status }: { status?: Partial<OrderStatusEntry> | null }) {
  if (!status) return null;
  return (
    <InfoRow title="Trạng thái">
      <View style={styles.chip}>
        <CText size="small" color={colors.white()}>
          {status.title}
        </CText>
      </View>
    </InfoRow>
  );
}

/**
 * The radius is half the height of 30, which makes the ends fully round.
 */
const styles = StyleSheet.create({
  chip: {
    height: 30,
    justifyContent: 'center',
    paddingHorizontal: values.padding,
    borderRadius: 15,
    backgroundColor: colors.blue,
  },
});
