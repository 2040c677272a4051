/*
 * Shows a sheet in which the time and guest count of an order are edited, and writes the changes
 * to a store instead of sending them. The route's text parameters are converted first and passed
 * to the content, which keeps its own working copies until the person saves. Saving collects just
 * the values that were changed and puts them either into the order being created or into the edit
 * session of an existing one. The sheet closes after the store has been written.
 */
import dayjs from 'dayjs';
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommonBottomSheet } from '@/components/CommonBottomSheet';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { PickerHeader } from '@/components/PickerHeader';
import { useSheetRoute } from '@/components/useSheetRoute';
import NumberInputCombo from '@/components/widgets/NumberInputCombo';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { useOrderEditStore } from '@/stores/useOrderEditStore';
import { R } from '@/theme/R';
import { ORDER_EDIT_TYPE, ORDER_TYPE } from '@/utils/orders/orderConstants';
import { useBusy } from '@/hooks/useBusy';
import { useUpdatableValue } from '@/hooks/useUpdatableValue';
import { orderTimeTitle } from '../pickers/orderTimes';
import { pickDateTime, soonestTime } from '../pickers/pickDateTime';

const { colors, values } = R;

type Params = Partial<
  Record<'orderId' | 'code' | 'orderType' | 'date' | 'numbOfGuest' | 'context' | 'hideDate', string>
>;

/**
 * Names the session field that holds the time for each order type. A type that is not listed, such
 * as `now`, has no such field, so its time is not stored. The cast makes the key type a plain
 * `number`, which is what the route parameter becomes.
 */
const TIME_FIELDS = new Map([
  [ORDER_TYPE.reservation as number, 'reservationDate'],
  [ORDER_TYPE.delivery, 'deliveryDate'],
  [ORDER_TYPE.takeaway, 'takeAwayDate'],
]);

/**
 * A missing text becomes `NaN`, and so an invalid date, just like a text that cannot be parsed.
 * Both come back as undefined, so callers never get an invalid `Date`.
 */
const readTime = (text?: string) => {
  const time = new Date(text ?? NaN);
  return Number.isNaN(time.getTime()) ? undefined : time;
};

/** Changes the time and the number of guests of an order. The order's own screen saves them. */
export function OrderEditInfoModal() {
  const { orderId, code = '', context, hideDate, ...params } = useLocalSearchParams<Params>();
  const { sheet, onClose, closeThen } = useSheetRoute();
  return (
    <CommonBottomSheet ref={sheet} fitContent onClose={onClose}>
      <OrderEditInfoModalContent
        orderId={orderId}
        code={code}
        orderType={params.orderType ? Number(params.orderType) : undefined}
        date={readTime(params.date)}
        numbOfGuest={Number(params.numbOfGuest) || undefined}
        isNewOrder={context === 'create-order'}
        hideDate={hideDate === 'true'}
        onSave={() => closeThen()}
      />
    </CommonBottomSheet>
  );
}

type ContentProps = {
  orderId?: string;
  code: string;
  /**
   * The route's text is tested, not the number, so '0' would arrive as 0 and not as undefined.
   */
  orderType?: number;
  date?: Date;
  /**
   * A missing, unreadable or zero count arrives as undefined, and the content then starts at 1.
   */
  numbOfGuest?: number;
  isNewOrder: boolean;
  hideDate: boolean;
  onSave: () => void;
};

function OrderEditInfoModalContent(props: ContentProps) {
  const { orderId, code, orderType, date, numbOfGuest = 1, isNewOrder, hideDate, onSave } = props;
  // Worked out once, when the sheet opens. It is both the starting value without a `date` and the
  // bound given to the picker, so it must not move with each render.
  const [earliest] = useState(() => soonestTime(date));
  // `time.value` holds a date even if the order has none. Only `date` or `hasUpdate` tells whether
  // a time was really chosen; with neither, the button shows the prompt instead of this fallback.
  const time = useUpdatableValue({ currentValue: date ?? earliest });
  const guests = useUpdatableValue({ currentValue: numbOfGuest });
  const { run } = useBusy();

  const save = () => {
    // Spreading `false` adds nothing, so an untouched value leaves no key. Going from 2 to 4
    // guests without touching the time gives `{ numbOfGuest: 4 }`, and the fallback time is not
    // saved by accident.
    const changes = {
      ...(time.hasUpdate && { time: time.value }),
      ...(guests.hasUpdate && { numbOfGuest: guests.value }),
    };
    if (isNewOrder) putIntoNewOrder(orderType, changes);
    else putIntoSession(orderId, orderType, changes);
    onSave();
  };
  const pickTime = () =>
    run(async () => {
      const picked = await pickDateTime(time.value, earliest);
      // An empty result leaves the time as it was. A picked one stays in this sheet until `save`
      // runs.
      if (picked) time.setNewValue(picked);
    });

  const timeTitle = orderTimeTitle(orderType);
  return (
    <>
      <PickerHeader
        title={
          <CText type="light" size="large">
            {'Đặt bàn: '}
            <CText type="medium" size="large">
              {code}
            </CText>
          </CText>
        }
        disabled={!time.hasUpdate && !guests.hasUpdate}
        onSave={save}
      />
      <View style={styles.body}>
        {!hideDate && orderType !== ORDER_TYPE.now && (
          <View style={styles.section}>
            <CText type="medium">{timeTitle}</CText>
            <CTouchable accessibilityRole="button" style={styles.time} onPress={pickTime}>
              <CText type="medium">
                {date || time.hasUpdate
                  ? dayjs(time.value).format('DD/MM/YYYY HH:mm')
                  : `Chọn ${timeTitle.toLowerCase()}`}
              </CText>
            </CTouchable>
          </View>
        )}
        {(orderType === ORDER_TYPE.now || orderType === ORDER_TYPE.reservation) && (
          <View style={[styles.section, styles.row]}>
            <CText type="medium" style={styles.label}>
              Số lượng khách
            </CText>
            <NumberInputCombo value={guests.value} initValue={1} max={999} onValueChange={guests.setNewValue} />
          </View>
        )}
      </View>
    </>
  );
}

/**
 * A missing key means that the person did not change that value, so the stored one must be left
 * alone.
 */
type Changes = { time?: Date; numbOfGuest?: number };

function putIntoNewOrder(orderType: number | undefined, { time, numbOfGuest }: Changes): void {
  const { setReservationDate, setDeliveryDate, setNumbOfGuest } = useCreateOrderStore.getState();
  // A new order keeps the time of a takeaway as `deliveryDate`, too.
  if (time) (orderType === ORDER_TYPE.reservation ? setReservationDate : setDeliveryDate)(time);
  if (numbOfGuest) setNumbOfGuest(numbOfGuest);
}

/**
 * Adds to the session only what is known: the id, a time whose type has a field, and a guest
 * count. A reservation moved to another time is stored under `reservationDate` as ISO text in UTC,
 * whereas the new order's store is given the `Date` itself.
 */
function putIntoSession(id: string | undefined, orderType: number | undefined, { time, numbOfGuest }: Changes): void {
  // `NaN` stands in for a missing type. It is not a key of the map, so the lookup gives undefined
  // and the time is left out.
  const timeField = TIME_FIELDS.get(orderType ?? NaN);
  useOrderEditStore.getState().updateEditOrderSession({
    type: ORDER_EDIT_TYPE.info,
    data: {
      ...(id && { id }),
      ...(time && timeField && { [timeField]: time.toISOString() }),
      ...(numbOfGuest && { numbOfGuest }),
    },
  });
}

const styles = StyleSheet.create({
  body: { gap: values.padding, padding: values.padding, paddingBottom: values.paddingBig },
  section: { gap: values.paddingSmall },
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1 },
  time: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: values.borderRadius,
    backgroundColor: colors.darkBlue04,
  },
});
