/*
 * Shows an order's day and time as two buttons, each of which opens a native dialog, and hands the
 * result on when the header's save is pressed. The outer component turns route parameters into
 * numbers and decides where the time goes; the inner one holds the chosen time and knows nothing
 * of routes. Both dialogs change one shared `Date`, which is kept from falling before the earliest
 * time computed at the first render.
 */
import dayjs from 'dayjs';
import { router, useLocalSearchParams, type Href } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommonBottomSheet } from '@/components/CommonBottomSheet';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { PickerHeader } from '@/components/PickerHeader';
import { pickDate } from '@/platform/pickDate';
import { R } from '@/theme/R';
import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import { earliestOrderTime, orderTimeTitle } from './orderTimes';

const { colors, values } = R;

type Params = { previousRoute?: string; orderType?: string; selectedDateInTime?: string };

/**
 * Route parameters are text. Only 1 to 15 digits pass, which a number holds exactly and which stay
 * within the range of `Date`; "", "-5" or "abc" give undefined.
 */
const readNumber = (text?: string) => (text && /^\d{1,15}$/.test(text) ? Number(text) : undefined);

/** Chooses an order's time and returns it to the screen that opened the picker, as a route parameter. */
export function OrderDatePicker() {
  const { previousRoute, ...params } = useLocalSearchParams<Params>();
  const orderType = readNumber(params.orderType);

  const save = (time: Date) => {
    // Without a route to return to or a valid order type there is no parameter to fill, so the
    // sheet just closes and the time isn't passed on.
    if (!previousRoute || orderType === undefined) return router.back();
    const name = orderType === ORDER_TYPE.reservation ? 'reservationDate' : 'deliveryDate';
    router.dismissTo({ pathname: previousRoute, params: { [name]: String(time.getTime()) } } as Href);
  };
  return (
    <CommonBottomSheet snapPoint={60}>
      <OrderDatePickerContent
        orderType={orderType}
        selectedDateInTime={readNumber(params.selectedDateInTime)}
        onSave={save}
      />
    </CommonBottomSheet>
  );
}

type ContentProps = { orderType?: number; selectedDateInTime?: number; onSave: (time: Date) => void };

export function OrderDatePickerContent({ orderType, selectedDateInTime, onSave }: ContentProps) {
  const [current] = useState(() => (selectedDateInTime === undefined ? undefined : new Date(selectedDateInTime)));
  // Kept in state so that the limit doesn't move while the sheet is open. For example, at 10:02 an
  // order for 09:12 gets 09:12 as its limit, and one for 18:00 gets 10:35 but still starts at
  // 18:00.
  const [earliest] = useState(() => earliestOrderTime(new Date(), current));
  const [time, setTime] = useState(current ?? earliest);

  const pick = async (mode: 'date' | 'time') => {
    // A new day keeps no promise about the hour, so the result of either dialog is compared with
    // `earliest` below. A dismissed dialog leaves `time` as it was.
    const limits = mode === 'date' ? { minimumDate: earliest } : { minuteInterval: 5 as const };
    const picked = await pickDate({ value: time, mode, ...limits });
    // The dialogs can limit the day, but not the time of day.
    if (picked) setTime(picked < earliest ? earliest : picked);
  };

  return (
    <View>
      <PickerHeader title={orderTimeTitle(orderType)} onSave={() => onSave(time)} />
      <View style={styles.choices}>
        <CTouchable
          accessibilityRole="button"
          accessibilityHint="Chọn ngày khác"
          style={styles.choice}
          onPress={() => pick('date')}
        >
          <CText type="medium">{dayjs(time).format('DD/MM/YYYY')}</CText>
        </CTouchable>
        <CTouchable
          accessibilityRole="button"
          accessibilityHint="Chọn giờ khác"
          style={styles.choice}
          onPress={() => pick('time')}
        >
          <CText type="medium">{dayjs(time).format('HH:mm')}</CText>
        </CTouchable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', gap: values.paddingSmall, padding: values.padding },
  choice: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: values.borderRadius,
    backgroundColor: colors.darkBlue04,
  },
});
