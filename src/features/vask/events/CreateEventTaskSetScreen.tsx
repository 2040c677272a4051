/*
 * Collects what is needed to start a set of event tasks and opens the new set once it exists. The
 * screen owns the store choice and the request, and CreationPage passes the form the store to work
 * for. The form state comes from useEventSetForm, which also yields the finished request and the
 * reasons that block it. Three sheets report their choices back into that form: the template set,
 * the event's store and the person for a task. Task rows are addressed by their index in all of
 * this.
 */
import { router } from 'expo-router';
import { useState } from 'react';
import { HrmAccessDenied, HrmCallout, HrmSelectField, HrmSelectSheet } from '@/components/hrm';
import { goBack } from '@/components/goBack';
import { useOnceInFront } from '@/hooks/useOnceInFront';
import { VaskFormSection, VaskSectionHeader } from '@/components/vask';
import { EVENT_LOCATION_TYPE } from '@/utils/vask/taskCodes';
import { EventAssigneeSheet } from '../assign/EventAssigneeSheet';
import { CreationForm } from '../create/CreationForm';
import { CreationPage } from '../create/CreationPage';
import { DayAndTime } from '../create/DayAndTime';
import { FieldNote } from '../create/FieldNote';
import { errorsAt } from '../create/formBlockers';
import { type CreationStore, useCreationStore } from '../stores/useCreationStore';
import { useVaskPermission } from '../useVaskPermission';
import { eventTaskSetPath } from '../vaskNavigation';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { EventDeadlineCard } from './EventDeadlineCard';
import { EventPlaceFields } from './EventPlaceFields';
import { setSizeText, withEventClock, withEventDay } from './eventSetRules';
import { EventTaskRows } from './EventTaskRows';
import { TemplateSetSheet } from './TemplateSetSheet';
import { useEventSetCreation } from './useEventSetCreation';
import { useEventSetForm } from './useEventSetForm';

const TITLE = 'Khởi tạo bộ sự kiện';

/** Starts all tasks of an event at once. */
export function CreateEventTaskSetScreen() {
  const { allowed } = useVaskPermission(VASK_PERMISSIONS.EVENT_TASK_SET_INIT);
  const creationStore = useCreationStore();
  // Held above the form because the page needs the busy state as well as the submit button.
  const creation = useEventSetCreation();
  // Comes after the hooks, which have to run on every render whether or not access is granted.
  if (!allowed) return <HrmAccessDenied title={TITLE} />;
  return (
    <CreationPage title={TITLE} creationStore={creationStore} busy={creation.isBusy}>
      {(storeId) => <EventSetForm storeId={storeId} creationStore={creationStore} creation={creation} />}
    </CreationPage>
  );
}

type FormProps = {
  /**
   * Besides seeding the form, it is the location for which template sets and people are offered.
   * The event itself may take place at another store.
   */
  storeId: string;
  creationStore: CreationStore;
  creation: ReturnType<typeof useEventSetCreation>;
};

function EventSetForm({ storeId, creationStore, creation }: FormProps) {
  const { stores } = creationStore;
  const form = useEventSetForm(storeId, creationStore);
  const { values, place, tested, errorOf, change } = form;
  // A row's index is its identity for editing and assigning. The deadline cards join it with the
  // set's id in their keys, so row 0 of another set gets a fresh card and does not inherit the
  // state of the old one.
  const { set, eventTime, taskDeadlines: rows } = values;
  // One value for both sheets, so they can't be open at the same time.
  const [open, setOpen] = useState<'sets' | 'stores'>();
  /** The task for which a person is being chosen. */
  const [assigning, setAssigning] = useState<number>();
  const once = useOnceInFront();

  const start = async () => {
    // The button is disabled without a request, but the check is repeated here because both values
    // are read below and either may be missing.
    if (!form.request || !set) return;
    const created = await creation.create({ name: set.name, initiation: form.request });
    // Without a result the form stays open with all its values, ready for another attempt.
    if (!created) return;
    const { id } = created;
    // Replacing the route takes the filled-in form out of the history, so going back from the new
    // set does not lead to a form that could start it a second time. If the answer carries no id
    // there is no page to open, and the screen goes back instead.
    once(() => (id ? router.replace(eventTaskSetPath(id)) : router.back()));
  };
  // With the prefix, errors are read by the name below it, as in `placeError.locationId`.
  const placeError = errorsAt(tested, 'eventLocation');
  // Compared with undefined because 0 is a valid index. The result is also undefined if the index
  // lies beyond the rows, for example 4 when the set has three tasks, and the sheet then stays
  // hidden. The row's `workTemplateId` finds the matching task in the set and with it the eligible
  // job titles, or an empty list if there is no match.
  const row = assigning === undefined ? undefined : rows[assigning];
  return (
    <>
      <CreationForm
        blockedTitle="Chưa khởi tạo được"
        blockers={form.blockers}
        secondary={{ label: 'Huỷ', onPress: goBack }}
        primary={{
          testID: 'eventSet#submit',
          label: 'Xác nhận khởi tạo',
          loading: creation.isBusy,
          disabled: !form.request,
          onPress: () => void start(),
        }}
      >
        <VaskFormSection title="Bộ công việc">
          <HrmSelectField
            required
            testID="eventSet#set"
            label="Bộ công việc mẫu theo sự kiện"
            leadingIcon="layers"
            value={set && { title: set.name }}
            placeholder="Chọn bộ công việc mẫu"
            error={errorOf('eventTaskTemplateSetId')}
            helper={set && setSizeText(set)}
            onPress={() => setOpen('sets')}
          />
          <FieldNote>Danh sách chỉ gồm bộ đang hiệu lực và vận hành được tại cửa hàng của bạn.</FieldNote>
          {set && !rows.length && <HrmCallout tone="warning">Bộ này chưa có công việc mẫu nào để khởi tạo.</HrmCallout>}
        </VaskFormSection>
        {rows.length > 0 && <EventTaskRows form={form} storeId={storeId} onPick={setAssigning} />}
        <VaskFormSection title="Thời gian và địa điểm">
          <DayAndTime
            required
            day={{
              label: 'Ngày sự kiện',
              testID: 'eventSet#day',
              value: eventTime,
              error: errorOf('eventTime'),
              // Day and time edit one shared value. The present `eventTime` is passed along so
              // that a new day can be combined with the time already chosen.
              onChange: (day) => change({ eventTime: withEventDay(eventTime, day) }),
            }}
            time={{
              label: 'Giờ sự kiện',
              testID: 'eventSet#time',
              value: eventTime,
              // The counterpart for the clock, again starting from the present value and not from
              // the clock alone.
              onChange: (clock) => change({ eventTime: withEventClock(eventTime, clock) }),
            }}
          />
          <EventPlaceFields
            value={place}
            storeName={
              place.type === EVENT_LOCATION_TYPE.STORE
                ? stores.find(({ id }) => id === place.locationId)?.name
                : undefined
            }
            firstStoreId={storeId}
            canPickStore={stores.length > 1}
            onChange={(eventLocation) => change({ eventLocation })}
            onOpenStores={() => setOpen('stores')}
            storeError={placeError.locationId}
            addressError={errorOf('eventLocation.address')}
          />
        </VaskFormSection>
        {rows.length > 0 && (
          <>
            <VaskSectionHeader title="Hạn từng công việc" />
            <FieldNote>
              Hạn neo theo mốc sự kiện — nhận gợi ý của bộ, sửa được. Không công việc nào sinh ra không hạn.
            </FieldNote>
          </>
        )}
        {rows.map((each, index) => (
          <EventDeadlineCard
            key={`${set?.id} ${index}`}
            row={each}
            index={index}
            eventTime={eventTime}
            onChange={form.changeRow}
          />
        ))}
        {rows.length > 0 && !form.blockers.length && (
          <HrmCallout>{`Hệ thống sẽ sinh ${rows.length} công việc gắn một bộ, có vết người khởi tạo.`}</HrmCallout>
        )}
      </CreationForm>
      <TemplateSetSheet
        visible={open === 'sets'}
        locationId={storeId}
        selectedId={set?.id}
        onSelect={form.pickSet}
        onClose={() => setOpen(undefined)}
      />
      <HrmSelectSheet
        visible={open === 'stores'}
        title="Chọn cửa hàng"
        items={stores.map(({ id, name }) => ({ id, title: name }))}
        selectedId={place.type === EVENT_LOCATION_TYPE.STORE ? place.locationId : undefined}
        onSelect={(locationId) => change({ eventLocation: { type: EVENT_LOCATION_TYPE.STORE, locationId } })}
        onClose={() => setOpen(undefined)}
      />
      <EventAssigneeSheet
        visible={!!row}
        locationId={storeId}
        ngayCa={form.day}
        taskName={row?.name ?? ''}
        eligibleJobTitles={
          set?.tasks?.find(({ workTemplateId }) => workTemplateId === row?.workTemplateId)?.eligibleJobTitles ?? []
        }
        selectedId={row?.assigneeId}
        onSelect={(person, isOffTitle) => assigning !== undefined && form.assign(assigning, person?.id, isOffTitle)}
        onClose={() => setAssigning(undefined)}
      />
    </>
  );
}
