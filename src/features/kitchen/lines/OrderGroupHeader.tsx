/*
 * Draws the head of an order in the queue and moves its lines in bulk. The button passes on either
 * the picked lines or all of them, and both paths end in the same function, which finds the target
 * status, checks the tap and sends one request for all ids. The picks live in a store shared with
 * the rows and are found by the group's pick key. The longest wait among the lines decides whether
 * the whole header is marked as late.
 */
import dayjs from 'dayjs';
import { use } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { holdOverlay } from '@/stores/useLoadingStore';
import { accents } from '@/theme/accents';
import { R } from '@/theme/R';
import { ORDER_TYPE, PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { date } from '@/utils/transform/readers';
import { GroupBulkButton } from './GroupBulkButton';
import { picksWithin } from '../queue/picks';
import { useProcessProductActions } from '../queue/ProcessProductContext';
import { processProductMapping } from '../data/processProductMapping';
import type { GroupedProcessProduct } from '../data/processProducts';
import { placeName, QueueTapsContext } from './queueTaps';
import { useBusy } from '@/hooks/useBusy';
import { useInFront } from '@/hooks/useInFront';
import { useNowSelector } from '@/hooks/useNow';
import { LATE_FROM, useWaitingMinutes } from './useWaitingMinutes';

const { colors, images } = R;

type Props = {
  grouped: GroupedProcessProduct;
  groupBy: { readonly id: string };
  listPickKey: string;
  canPick: boolean;
};

/** The order's type before its title. Reservations are marked only until their guests have arrived. */
function prefixOf({ orderType, orderStatusId }: GroupedProcessProduct): string {
  if (orderType === ORDER_TYPE.takeaway) return 'Mang về: ';
  if (orderType === ORDER_TYPE.delivery) return 'Giao hàng: ';
  return orderType === ORDER_TYPE.reservation && (orderStatusId === 1 || orderStatusId === 2) ? 'Đặt bàn: ' : '';
}

/**
 * The default sort compares text, which gives the order of time only for a fixed-width form that
 * begins with the year: "2026-12-31 23:30:00" comes before "2027-01-01 00:15:00". Lines without a
 * time are left out, and a group with no times gives undefined. Sorting works on a new array, so
 * the group's own lines keep their order.
 */
const oldest = ({ products }: GroupedProcessProduct) =>
  products
    .map(({ processRequestedAt }) => processRequestedAt)
    .filter(Boolean)
    .sort()[0];

/** An order's title and facts, and the button that moves its lines. */
export function OrderGroupHeader({ grouped, groupBy, listPickKey, canPick }: Props) {
  const { changeListOrderDetailStatus, getListPick, setListPick, clearListPick } = useProcessProductActions();
  const { run } = useBusy();
  const isMisplacedTap = use(QueueTapsContext);
  const { isInFront } = useInFront();
  // One late line is enough, however new the others are.
  const isLate = useWaitingMinutes(oldest(grouped)) >= LATE_FROM;
  const { key, order_id, products, slot, bookingTime } = grouped;
  const bookedAt = date(bookingTime);
  // The first line speaks for the group: its status decides the button's title and the target of
  // every line that is moved. It is undefined for a group without lines.
  const statusId = products[0]?.statusId;

  const moveLines = (ids: readonly (number | string)[], event?: GestureResponderEvent) => {
    // Only the first of the next statuses is used for a bulk move; any others, such as a
    // cancellation listed after it, are left to the buttons of each line.
    const [target] = processProductMapping({ statusId }).nexts;
    // With no ids or no next status there is nothing to send. The tap is checked under the name of
    // the group's place, as it belongs to no single line.
    if (!ids.length || !target || isMisplacedTap(placeName(grouped), event)) return;
    run(() => {
      // Moving to the processed status holds no overlay. For other targets the overlay is held
      // until the request settles. Without a release function, finally just passes the result on.
      const release = target.id === PROCESS_PRODUCT_STATUS.processed.id ? undefined : holdOverlay(undefined, isInFront);
      return changeListOrderDetailStatus({
        order_id: order_id ?? '',
        order_detail_ids: [...ids],
        status: target.id,
        type: groupBy.id,
      })
        .then(() => {
          // Reached only if the request succeeds. After a rejection the picks stay, so the cook
          // can press again without picking anew.
          setListPick(listPickKey, []);
          clearListPick(listPickKey);
        })
        .finally(release);
    });
  };

  return (
    <View style={[styles.header, isLate && styles.late]}>
      <View style={styles.facts}>
        <CText type="bold" size={key.length > 8 ? 'large' : 'xx-large'} accessibilityRole="header" style={styles.title}>
          <CText size="medium">{prefixOf(grouped)}</CText>
          {key}
        </CText>
        <View style={styles.details}>
          {Number(slot) > 0 && <CText type="medium">{slot} Khách</CText>}
          {bookedAt !== null && <BookingTime at={bookedAt} />}
        </View>
      </View>
      {canPick && (
        <GroupBulkButton
          listPickKey={listPickKey}
          statusId={statusId}
          onProcessList={(event) => moveLines(picksWithin(getListPick(listPickKey), products), event)}
          onProcessAll={(event) =>
            moveLines(
              products.map(({ id }) => id),
              event,
            )
          }
        />
      )}
    </View>
  );
}

/** Shows the day, too, unless it is today: nobody should cook tomorrow's dishes tonight. */
function BookingTime({ at }: { at: number }) {
  // Compares calendar days, not hours, so a booking from yesterday shows its date as well.
  const isToday = useNowSelector((now) => dayjs(at).isSame(now, 'day'));
  return (
    <View style={styles.time}>
      <CIcon source={images.icClock} size={16} tintColor={colors.slate700} />
      <CText type="medium">{dayjs(at).format(isToday ? 'HH:mm' : 'HH:mm DD/MM')}</CText>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 6,
    paddingVertical: 4,
    borderLeftWidth: 6,
    borderLeftColor: colors.slate300,
    backgroundColor: colors.slate100,
  },
  late: { borderLeftColor: colors.red, backgroundColor: accents.lateOrder },
  facts: { flex: 1 },
  title: { lineHeight: 26 },
  details: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  time: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
