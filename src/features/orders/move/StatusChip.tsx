/*
 * Draws a small coloured label for a dish's numeric status. dishStage reduces the status to a
 * stage, and a table gives the words and colours of that stage. One status has a look of its own
 * beside the table.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { dishStage } from '@/utils/orders/dishStage';
import { type DishStage, PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';

const { colors } = R;

type Look = { label: string; background: string; text: string };

/** In the words that waiters use. */
const looks: Readonly<Record<DishStage, Look | null>> = {
  unsent: { label: 'Món mới', background: colors.slate100, text: colors.slate600 },
  queued: { label: 'Chờ chế biến', background: colors.primary50, text: colors.primaryStrong },
  inKitchen: { label: 'Đang chế biến', background: colors.primary100, text: colors.primaryStrong },
  ready: { label: 'Chờ lên món', background: colors.slate100, text: colors.blue },
  served: { label: 'Đã lên món', background: colors.slate100, text: colors.green },
  cancelled: null,
};
/** Waiters see when the cook has rung: the dish comes soon. */
const tingedLook: Look = { label: 'Đã Ting', background: colors.primary50, text: colors.secondary };

export function StatusChip({ status }: { status: number }) {
  const stage = dishStage(status);
  // The raw status is compared first, so the tinged look wins whatever stage that status belongs
  // to. A missing stage and the null look of a cancelled dish both end in no chip.
  const look = status === PROCESS_PRODUCT_STATUS.tinged.id ? tingedLook : stage && looks[stage];
  if (!look) return null;
  return (
    <View style={[styles.chip, { backgroundColor: look.background }]}>
      <CText type="medium" size={11} color={look.text}>
        {look.label}
      </CText>
    </View>
  );
}

/**
 * A radius far above half the height gives fully round ends.
 */
const styles = StyleSheet.create({
  chip: { alignSelf: 'flex-start', paddingHorizontal: 8, paddingVertical: 3, borderRadius: 999 },
});
