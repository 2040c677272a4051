/*
 * Shows the time of an order, with a title that depends on the order type, and lets it be changed.
 * The row either opens the date picker itself and reports the result through `onDateChange`, or
 * leaves all of that to `onRequestChange`.
 */
import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import { useBusy } from '@/hooks/useBusy';
import { pickDateTime, soonestTime } from '../pickers/pickDateTime';
import { type DateTime, toDate } from './dateTime';
import { EmptyInfoRow, InfoRow } from './InfoRow';

const { colors, values } = R;

/**
 * Any other type, or none, falls back to the plain title "Thời gian".
 */
const TITLES: ReadonlyMap<number | undefined, string> = new Map([
  [ORDER_TYPE.delivery, 'Thời gian giao hàng'],
  [ORDER_TYPE.takeaway, 'Thời gian đến lấy'],
  [ORDER_TYPE.reservation, 'Thời gian đặt'],
]);

type Props = {
  orderType?: number;
  editable?: boolean;
  dateTime?: DateTime | null;
  onDateChange?: (dateTime: Date) => void;
  /** Used without `onDateChange`: the caller opens its own picker. */
  onRequestChange?: () => void;
};

export function OrderTime({ orderType, editable = false, dateTime, onDateChange, onRequestChange }: Props) {
  const { run } = useBusy();
  const title = TITLES.get(orderType) ?? 'Thời gian';
  const value = toDate(dateTime);

  // Undefined without `onDateChange`, which is how the choice below falls through to
  // `onRequestChange`. With both handlers, this one wins.
  const pick =
    onDateChange &&
    (() =>
      run(async () => {
        // The earliest time allowed is worked out on each press, so it isn't stale if the row has
        // been open for long. It is also the starting value when the order has no time yet.
        const minimum = soonestTime(value);
        const picked = await pickDateTime(value ?? minimum, minimum);
        // Closing the picker without a choice leaves the time as it was.
        if (picked) onDateChange(picked);
      }));
  const change = editable ? (pick ?? onRequestChange) : undefined;

  // A row without a time offers to choose one only if it can be changed; otherwise just the title
  // is left.
  if (!value) return change ? <EmptyInfoRow title={title} onPress={change} /> : <InfoRow title={title} />;
  return (
    <InfoRow title={title} onChange={change}>
      <View style={styles.boxes}>
        <Box text={dayjs(value).format('HH:mm')} />
        <Box text={dayjs(value).format('DD/MM/YYYY')} />
      </View>
    </InfoRow>
  );
}

const Box = ({ text }: { text: string }) => (
  <View style={styles.box}>
    <CText type="medium" size="small">
      {text}
    </CText>
  </View>
);

const styles = StyleSheet.create({
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: values.paddingSmall },
  box: {
    paddingVertical: 6,
    paddingHorizontal: values.paddingNormal,
    borderWidth: 1,
    borderColor: colors.darkBlue16,
    borderRadius: values.borderRadius,
  },
});
