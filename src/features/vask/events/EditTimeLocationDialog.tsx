/*
 * Edits the time and place of an existing event and saves both together. The outer component keeps
 * the saving logic alive while the sheet itself is mounted only when visible. Before a save, the
 * set is fetched and compared with the values that the form started from; if the outcome is
 * unclear, it is fetched again and compared with the values that were sent. Inside the sheet, a
 * live form turns the entries into accepted values, and only those are saved.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmCallout, HrmSelectSheet } from '@/components/hrm';
import { VaskActionSheet } from '@/components/vask';
import type { VaskEventLocation } from '@/utils/vask/operationRecords';
import { EVENT_LOCATION_TYPE } from '@/utils/vask/taskCodes';
import { vaskParseMs } from '@/utils/vask/vaskTime';
import { DayAndTime } from '../create/DayAndTime';
import { errorsAt } from '../create/formBlockers';
import { useLiveForm } from '../create/useLiveForm';
import { eventSetChanged, useUpdateEventTimingMutation } from '../data/useEventSetQueries';
import type { EventTiming } from '../data/newWorkApi';
import { useDecision } from '../decisions/useDecision';
import { useVaskStores } from '../stores/useVaskStores';
import { EventPlaceFields } from './EventPlaceFields';
import {
  EVENT_LOCATION_TYPE_LABEL,
  isSameTiming,
  suaThoiGianDiaDiemSchema,
  toFormEventLocation,
  withEventClock,
  withEventDay,
  withStore,
} from './eventSetRules';
import { fetchEventSet } from './fetchEventSet';

/**
 * Serves both as the values on screen and as the values to save, so the time is text here and a
 * Date only inside the form.
 */
type Current = { eventTime: string; eventLocation: VaskEventLocation };
type Props = Current & {
  visible: boolean;
  eventInitiationId: string;
  /** The place as the screen names it. */
  placeText: string;
  onClose: () => void;
};

const { STORE } = EVENT_LOCATION_TYPE;

/** Changes an event's time and place. The form starts from the current values whenever it opens or they change. */
export function EditTimeLocationDialog({ visible, eventInitiationId, ...props }: Props) {
  const { eventTime, eventLocation, onClose } = props;
  // Called before the visibility check, so its state is not lost when the sheet is hidden.
  const moving = useMoving(eventInitiationId, { eventTime, eventLocation });
  if (!visible) return null;
  // The key compares by content. A refetch that brings equal values in new objects yields the same
  // string, so entries in progress survive it.
  return (
    <EditSheet
      key={JSON.stringify([eventTime, eventLocation])}
      {...props}
      isBusy={moving.isBusy}
      onSave={async (timing) => {
        // A save that fails leaves the sheet open with the entered values.
        if (await moving.decide({ eventInitiationId, ...timing })) onClose();
      }}
    />
  );
}

function useMoving(eventInitiationId: string, shown: Current) {
  const mutation = useUpdateEventTimingMutation({ showToastError: false });
  return useDecision({
    send: mutation.mutateAsync,
    // Protects a colleague's edit: if the form was opened at 18:00 and the event has since been
    // moved to 19:00, saving 20:00 would overwrite that unseen. The error stops the save and names
    // the last editor where known. If the set has no initiation to compare, the save goes ahead.
    prepare: async () => {
      const now = (await fetchEventSet(eventInitiationId))?.initiation;
      if (now && !isSameTiming(now, shown))
        throw {
          message: `${now.lastEditedBy?.fullName || 'Người khác'} vừa sửa thời gian hoặc địa điểm. Xem lại rồi lưu.`,
        };
    },
    // The save counts as done if the service now holds exactly the values that were sent. Any
    // difference, or a set that can't be found, gives null.
    lookUp: async (timing: EventTiming) => {
      const now = (await fetchEventSet(eventInitiationId))?.initiation;
      return now && isSameTiming(now, timing) ? {} : null;
    },
    replaces: true,
    changed: eventSetChanged,
  });
}

type SheetProps = Omit<Props, 'visible' | 'eventInitiationId'> & {
  isBusy: boolean;
  onSave: (timing: Current) => Promise<void>;
};

function EditSheet({ eventTime, eventLocation, placeText, onClose, isBusy, onSave }: SheetProps) {
  const stores = useVaskStores();
  const [isPickingStore, setIsPickingStore] = useState(false);
  const firstStoreId = stores[0]?.id ?? '';
  // The last function completes the place with the first store before the values are tested, so a
  // store that was only preselected is part of `accepted` too.
  const { values, accepted, tested, change } = useLiveForm(
    suaThoiGianDiaDiemSchema,
    () => ({ eventTime: dateOf(eventTime), eventLocation: toFormEventLocation(eventLocation) }),
    (form) => ({ ...form, eventLocation: withStore(form.eventLocation, firstStoreId) }),
  );
  // Without a prefix, nested errors are read by their full path, such as
  // 'eventLocation.locationId'.
  const errors = errorsAt(tested);
  // `values` holds the entries without that completion. Repeating the step here makes the fields
  // show the same place that would be saved.
  const place = withStore(values.eventLocation, firstStoreId);
  // Undefined for a place that is not a store, which leaves both the store name and the selection
  // empty. A store that is missing from `stores` is shown as `placeText`, or as the general label
  // if that is empty.
  const storeId = place.type === STORE ? place.locationId : undefined;
  return (
    <>
      <VaskActionSheet
        title="Sửa thời gian và địa điểm"
        snapPoint="60%"
        busy={isBusy}
        onClose={onClose}
        closeTitle="Huỷ"
        confirm={{
          testID: 'EditTimeLocationDialog#submit',
          title: 'Lưu thay đổi',
          loading: isBusy,
          // Does nothing while the entries are not accepted. The Date goes back to text here, so
          // 18:00 at UTC+7 is sent as 11:00 UTC.
          onPress: () => {
            if (accepted) void onSave({ ...accepted, eventTime: accepted.eventTime.toISOString() });
          },
        }}
      >
        <View style={styles.note}>
          <HrmCallout>
            Hạn của các công việc chưa đóng trong bộ sẽ dịch theo mốc mới, có vết ai sửa. Công việc đã đóng giữ nguyên.
          </HrmCallout>
        </View>
        <DayAndTime
          required
          day={{
            label: 'Ngày sự kiện',
            testID: 'EditTimeLocationDialog#day',
            value: values.eventTime,
            error: errors.eventTime,
            // The present value goes along, as day and clock are two views of one Date.
            onChange: (day) => change({ eventTime: withEventDay(values.eventTime, day) }),
          }}
          time={{
            label: 'Giờ sự kiện',
            testID: 'EditTimeLocationDialog#time',
            value: values.eventTime,
            onChange: (clock) => change({ eventTime: withEventClock(values.eventTime, clock) }),
          }}
        />
        <EventPlaceFields
          value={place}
          storeName={
            stores.find(({ id }) => id === storeId)?.name ??
            (storeId ? placeText || EVENT_LOCATION_TYPE_LABEL.store : undefined)
          }
          firstStoreId={firstStoreId}
          canPickStore={stores.length > 1}
          onChange={(location) => change({ eventLocation: location })}
          onOpenStores={() => setIsPickingStore(true)}
          storeError={errors['eventLocation.locationId']}
          addressError={errors['eventLocation.address'] && 'Vui lòng nhập đủ thời gian và địa điểm.'}
        />
      </VaskActionSheet>
      <HrmSelectSheet
        visible={isPickingStore}
        title="Chọn cửa hàng"
        items={stores.map(({ id, name }) => ({ id, title: name }))}
        selectedId={storeId}
        onSelect={(locationId) => change({ eventLocation: { type: STORE, locationId } })}
        onClose={() => setIsPickingStore(false)}
      />
    </>
  );
}

/**
 * Unreadable text gives an empty field instead of an invalid Date, on which `toISOString` would
 * throw. The comparison with undefined matters because 0 is a valid time in milliseconds.
 */
function dateOf(text: string): Date | undefined {
  const time = vaskParseMs(text);
  return time === undefined ? undefined : new Date(time);
}

const styles = StyleSheet.create({ note: { paddingTop: 12 } });
