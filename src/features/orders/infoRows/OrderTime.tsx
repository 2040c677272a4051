import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { pickDate } from '@/platform/pickDate';
import { R } from '@/theme/R';
import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import { useBusy } from '@/utils/useBusy';
import { ButtonChange } from './ButtonChange';
import { type DateTime, toDate } from './dateTime';
import { InfoRow } from './InfoRow';

const { colors, values } = R;
const LEAD = 30 * 60_000;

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
  /** Opens the caller's own way of changing it. */
  onRequestChange?: () => void;
};

/** A day out of one dialog, a time out of the next. */
async function pickDateTime(start: Date, minimumDate: Date): Promise<Date | null> {
  const day = await pickDate({ value: start, mode: 'date', minimumDate });
  if (!day) return null;
  const value = new Date(day);
  value.setHours(start.getHours(), start.getMinutes(), 0, 0);
  const time = await pickDate({ value, mode: 'time', minuteInterval: 5 });
  if (!time) return null;
  value.setHours(time.getHours(), time.getMinutes());
  return value;
}

export function OrderTime({ orderType, editable = false, dateTime, onDateChange, onRequestChange }: Props) {
  const { run } = useBusy();
  const title = TITLES.get(orderType) ?? 'Thời gian';
  const value = toDate(dateTime);

  const pick =
    onDateChange &&
    (() =>
      run(async () => {
        const minimum = new Date(Math.min(value?.getTime() ?? Infinity, Date.now() + LEAD));
        const picked = await pickDateTime(value ?? minimum, minimum);
        if (picked) onDateChange(picked);
      }));
  const change = editable ? (pick ?? onRequestChange) : undefined;

  if (!value)
    return (
      <InfoRow title={title}>
        {change && <ButtonChange title={`Chọn ${title.toLowerCase()}`} onPress={change} />}
      </InfoRow>
    );
  return (
    <InfoRow
      title={title}
      control={change && <ButtonChange accessibilityLabel={`Thay đổi ${title.toLowerCase()}`} onPress={change} />}
    >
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
