import { useCallback } from 'react';
import { toIsoDay } from '@/utils/calendarDays';
import type { VaskEventLocation, VaskEventTaskTemplateSet } from '@/utils/vask/operationRecords';
import { EVENT_LOCATION_TYPE } from '@/utils/vask/taskCodes';
import { useLiveForm } from '../create/useLiveForm';
import { useOfStore } from '../create/useOfStore';
import type { CreationStore } from '../stores/useCreationStore';
import {
  createFormBlockers,
  type DeadlineRow,
  deadlineRowsOf,
  initiationOf,
  khoiTaoBoSuKienSchema,
  placeInForm,
} from './eventSetRules';

type Values = {
  set?: VaskEventTaskTemplateSet;
  eventTime?: Date;
  eventLocation: VaskEventLocation;
  taskDeadlines: readonly DeadlineRow[];
  /** The ids of the templates whose task is assigned to a person with another job title. */
  offTitle: readonly string[];
};

const { STORE } = EVENT_LOCATION_TYPE;
const NOTHING_CHOSEN = { set: undefined, taskDeadlines: [] };

/** The form for starting an event's task set. */
export function useEventSetForm(storeId: string, { stores, isPicked }: CreationStore) {
  const form = useLiveForm(
    khoiTaoBoSuKienSchema,
    // Without an id, the event takes place at the store of its tasks.
    (): Values => ({ eventLocation: { type: STORE, locationId: '' }, taskDeadlines: [], offTitle: [] }),
    ({ set, eventLocation, ...values }) => ({
      ...values,
      eventTaskTemplateSetId: set?.id ?? '',
      eventLocation: placeInForm(eventLocation, stores, storeId),
    }),
  );
  const { values, tested, accepted, change, put } = form;
  useOfStore(storeId, (earlier) =>
    put(({ eventLocation }) => ({
      ...NOTHING_CHOSEN,
      // Picking another store for the tasks must not move the event.
      eventLocation: isPicked ? placeInForm(eventLocation, stores, earlier) : eventLocation,
    })),
  );
  const changeRow = useCallback(
    (index: number, changed: Partial<DeadlineRow>) =>
      put(({ taskDeadlines }) => ({
        taskDeadlines: taskDeadlines.map((row, i) => (i === index ? { ...row, ...changed } : row)),
      })),
    [put],
  );
  return {
    ...form,
    place: placeInForm(values.eventLocation, stores, storeId),
    /** The event's day by the phone's calendar; today if no time is set. */
    day: toIsoDay(values.eventTime ?? new Date()),
    blockers: createFormBlockers(tested, values.taskDeadlines, !!values.set),
    request: accepted && initiationOf(accepted, storeId),
    pickSet: (set: VaskEventTaskTemplateSet) => {
      // Tapping the chosen set again keeps what was entered for its tasks.
      const entered = new Map(
        set.id === values.set?.id ? values.taskDeadlines.map((row) => [row.workTemplateId, row]) : [],
      );
      change({ set, taskDeadlines: deadlineRowsOf(set).map((row) => entered.get(row.workTemplateId) ?? row) });
    },
    changeRow,
    assign: (index: number, assigneeId: string | undefined, isOffTitle: boolean) => {
      const id = values.taskDeadlines[index]?.workTemplateId;
      if (!id) return;
      changeRow(index, { assigneeId });
      put(({ offTitle }) => ({ offTitle: [...offTitle.filter((each) => each !== id), ...(isOffTitle ? [id] : [])] }));
    },
  };
}
export type EventSetForm = ReturnType<typeof useEventSetForm>;
