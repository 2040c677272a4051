/*
 * Lists the worked sessions of a store's day and builds the closing ledger of one of them. Both
 * routes check the permission and the store before they read any session. For the ledger,
 * ledgerGroups sorts the tasks into groups and tasksAfter supplies those that follow, and each
 * task is then converted for the caller. The ledger is computed anew on each request, and nothing
 * is stored.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { VaskShiftClosingLedger, VaskShiftSession } from '@/utils/vask/operationRecords';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { ok } from '../answers';
import { jobTitles } from '../data/hrmEmployees';
import { shifts, spanOf } from '../data/hrmShifts';
import { ledgerGroups, tasksAfter } from '../data/vaskLedger';
import { workedSessions } from '../data/vaskSessions';
import { sessionOfCode, sessionsOn, staffOf, type SessionRecord } from '../data/vaskStores';
import type { TaskRecord } from '../data/vaskTaskMaking';
import { dayField, fields, queryOf } from '../requests';
import { asTask, climbOf, EXECUTION, need, needStore, stop } from '../vaskAnswers';

const LEDGER = 'staff.manager.vask.shiftledger';

/**
 * Managers are recognised by the fourth entry of jobTitles, so reordering that list changes who
 * counts as one.
 */
const managersOf = (locationId: string) =>
  staffOf(locationId).filter(({ primaryAppointment }) => primaryAppointment.jobTitle?.id === jobTitles[3]!.id);

/** A manager who works while the session runs. */
const onDuty = ({ locationId, operatingDate, startAt, endAt }: SessionRecord) =>
  managersOf(locationId).find(({ id }) =>
    shifts.value.some((each) => {
      // A cancelled shift does not put anyone on duty, and only shifts dated on the session's
      // operating day are considered.
      if (each.employeeId !== id || each.date !== operatingDate || each.state === 'cancelled') return false;
      const [from, to] = spanOf(each.date, each.snapshot.timeMarkers);
      // Any overlap is enough, but touching ends are not. For a session from 14:00 to 22:00, a
      // shift from 13:00 to 21:00 counts and one from 06:00 to 14:00 does not.
      return from < Date.parse(endAt) && to > Date.parse(startAt);
    }),
  );

function ledger(c: Context) {
  const {
    location_id: place,
    ma_phien_ca: code,
    ngay_ca: day,
  } = queryOf(c, fields({ location_id: z.guid(), ma_phien_ca: z.string(), ngay_ca: dayField }));
  need(c, LEDGER);
  needStore(c, place);
  // The code is looked up within the store and day of the query, so a code from another store or
  // day gives 404.
  const session = sessionsOn(place, day).find((each) => each.code === code);
  if (!session) return stop('SHIFT_SESSION_NOT_FOUND', 'Không tìm thấy phiên ca', 404);

  // The tier is worked out from the converted record, not the raw task, and stays undefined for a
  // task that has not climbed.
  const listed = (task: TaskRecord): VaskTask => {
    const record = asTask(c, task);
    return { ...record, escalationTierLevel: climbOf(record)?.tierLevel };
  };
  const { closed, missedInShift, handedOver, pendingApproval, stillOpenNotByShift } = ledgerGroups(session);
  // If several managers overlap the session, the first in the order of staffOf is named. If none
  // does, the answer holds null.
  const manager = onDuty(session);
  const tomorrow = tasksAfter(session);
  // The reason for a missed task depends on the clock: before the session ends it reads as not yet
  // reported, afterwards as the shift having ended without a report. A task's own assignee is left
  // out of its approval holders. An empty list for tomorrow is sent as null.
  const answer: VaskShiftClosingLedger = {
    operatingDate: day,
    shiftSession: { id: session.id, name: session.groupName },
    onDutyManager: manager ? { fullName: manager.fullName } : null,
    closed: closed.map(listed),
    missedInShift: missedInShift.map((task) => ({
      task: listed(task),
      closeReason: Date.parse(session.endAt) > Date.now() ? 'Chưa báo xong' : 'Hết ca chưa báo xong',
    })),
    // Left out where nothing was handed over.
    ...(handedOver.length && {
      handedOver: handedOver.map((task) => ({
        task: listed(task),
        remainingDueAt: task.dueAt,
        waitingAtStore: !!task.handover?.waitingAtStore,
        receivingShiftSession: { name: sessionOfCode(task.handover?.toSessionCode ?? '')?.groupName },
      })),
    }),
    pendingApproval: pendingApproval.map((task) => ({
      ...listed(task),
      approvalQueueHolders: managersOf(place)
        .filter(({ id }) => id !== task.assigneeId)
        .map(({ fullName }) => ({ fullName })),
    })),
    stillOpenNotByShift: stillOpenNotByShift.map(listed),
    tomorrow: tomorrow.length ? tomorrow.map(listed) : null,
  };
  return ok(c, answer);
}

/** The sessions of a store's day, and their closing ledgers. */
export default function vaskClosing(app: Hono) {
  app.get(`${EXECUTION}/phien-ca`, (c) => {
    const { location_id: place, ngay_ca: day } = queryOf(c, fields({ location_id: z.guid(), ngay_ca: dayField }));
    need(c, LEDGER);
    needStore(c, place);
    return ok(
      c,
      workedSessions(place, day).map(({ code, groupName, startAt, endAt }): VaskShiftSession => ({
        code,
        groupName,
        startAt,
        endAt,
      })),
    );
  });
  app.get(`${EXECUTION}/so-ket-ca`, ledger);
}
