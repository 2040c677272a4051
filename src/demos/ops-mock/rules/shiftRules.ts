/*
 * Works out what happens to tasks when a person leaves the shift or the shift ends.
 * dropPersonFromShift passes each task through one decision based on how the person came to hold
 * it, and collects the ids of the changed tasks along the way. closeShift asks clauseOf for a
 * clause and lets placeTask turn it into changes, so the choice and its effects stay apart. Both
 * return new data, leave closed tasks alone and note their changes in the task's trail with the
 * time passed in.
 */
import type { OpsCloseClause, OpsMockData, OpsShift, OpsTask } from '../opsTypes';
import { OPS_AUTO_ACTOR } from './bundleRules';
import { intoPool, isClosedStatus, isOverdue, ms, personName, taskTouched, withTrail } from './taskRules';

/**
 * A task that the drop changes has its id in exactly one of the three lists. Tasks left alone are
 * in none.
 */
type DropAnswer = {
  data: OpsMockData;
  returnedIds: string[];
  exposedIds: string[];
  autoCancelledIds: string[];
};

/**
 * Takes a person out of the shift. Tasks assigned to them by name stay theirs. Tasks that they claimed can be claimed
 * by others, even if begun. Tasks attached to them in advance are cancelled if they come from the schedule and aren't
 * begun; the assigner has to deal with the others.
 */
export function dropPersonFromShift(data: OpsMockData, personId: string, nowIso: string): DropAnswer {
  const name = personName(data, personId);
  const answer: Omit<DropAnswer, 'data'> = { returnedIds: [], exposedIds: [], autoCancelledIds: [] };

  const drop = (task: OpsTask): OpsTask => {
    // 'cho-duyet' has to be excluded by hand, because isClosedStatus doesn't count it as closed.
    // Such a task stays with the person who reported it.
    const isHeld = task.ownerId === personId && task.status !== 'cho-duyet' && !isClosedStatus(task.status);
    if (!isHeld || task.ownedVia === 'giao') return task;
    if (task.ownedVia === 'nhan') {
      answer.returnedIds.push(task.id);
      return withTrail(
        { ...intoPool(task, nowIso), ownedVia: undefined, droppedFromShift: false },
        `${name} rời ca — việc trả về danh sách Chưa ai nhận`,
        nowIso,
      );
    }
    // Begun means that some step has a result or evidence. The status 'dang-lam' alone doesn't
    // count, so a scheduled task without either is still cancelled.
    const isBegun = taskTouched(task);
    if (isBegun || task.origin !== 'theo-lich') {
      answer.exposedIds.push(task.id);
      return withTrail(
        { ...task, droppedFromShift: true, exposedToAssigner: true },
        isBegun
          ? `${name} rời ca — phần đang làm dở chuyển cho người giao việc`
          : `${name} rời ca — việc chuyển cho người giao việc xử`,
        nowIso,
      );
    }
    answer.autoCancelledIds.push(task.id);
    return withTrail(
      {
        ...task,
        status: 'da-huy',
        cancel: {
          reason: `${name} bị rút khỏi ca — bản gắn sẵn chưa có kết quả hay bằng chứng nào`,
          byName: OPS_AUTO_ACTOR,
          atIso: nowIso,
          sourceEvent: `Tự huỷ vì ${name} đã rời ca`,
        },
      },
      `Tự huỷ theo sự kiện: ${name} rời ca — việc gắn sẵn chưa có kết quả hay bằng chứng nào`,
      nowIso,
    );
  };

  // drop fills the id lists as a side effect, so it must run exactly once for each task.
  const tasks = data.tasks.map(drop);
  const people = data.people.map((person) => (person.id === personId ? { ...person, inShift: false } : person));
  return { ...answer, data: { ...data, tasks, people } };
}

/** What happens to an open task at the end of the shift. The first condition that fits decides. */
function clauseOf(task: OpsTask, shift: OpsShift): OpsCloseClause {
  if (task.status === 'cho-duyet') return 'cho-duyet-di-tiep';
  if (task.important) return 'quan-trong-treo';
  if (task.family === 'khong-theo-ca' || task.origin === 'khac-phuc') return 'khong-theo-ca-treo';
  // A deadline equal to the end of the shift still belongs to this shift. If it ends at 14:00, a
  // 'theo-ca' task due at 14:00 gets 'khep', and one due at 14:30 reaches the next line.
  if (task.family !== 'theo-ca' || ms(task.deadlineIso) <= ms(shift.endIso)) return 'khep';
  return task.ownedVia === 'giao' ? 'dich-danh-di-tiep' : 'ban-giao';
}

const MISSED_NOTE = 'Việc của riêng ca, không quan trọng, hết ca chưa được làm';

/**
 * Counts steps with a result, passed or failed; evidence alone doesn't count. Two results in five
 * steps give "2/5".
 */
function doneSummary({ steps }: OpsTask): string {
  const done = steps.filter(({ result }) => result).length;
  return done > 0 ? `Ca trước đã ghi kết quả ${done}/${steps.length} đầu việc` : 'Ca trước chưa ghi đầu việc nào';
}

function placeTask(task: OpsTask, clause: OpsCloseClause, shift: OpsShift, nowIso: string): OpsTask {
  const tell = (change: Partial<OpsTask>, text: string) => withTrail({ ...task, ...change }, `Kết ca: ${text}`, nowIso);
  switch (clause) {
    case 'cho-duyet-di-tiep':
      return task;
    case 'quan-trong-treo':
      return tell({ escalated: true }, 'việc quan trọng chưa xong — vẫn để quá hạn và đã báo lên cấp trên');
    case 'khong-theo-ca-treo':
      return isOverdue(task, nowIso)
        ? tell(
            { exposedToAssigner: true },
            'việc không theo ca — vẫn để quá hạn, người giao việc và quản lý cửa hàng cùng thấy',
          )
        : tell({}, 'việc không theo ca — đi tiếp theo hạn của nó');
    case 'khep':
      return tell({ status: 'khong-kip', closeNote: MISSED_NOTE }, `chuyển thành Không kịp trong ca — ${MISSED_NOTE}`);
    case 'dich-danh-di-tiep':
      return tell({}, 'việc giao đích danh sống theo người — đi tiếp theo hạn đã khai');
    case 'ban-giao':
      // intoPool changes only the holder, the status and the pool time, so recorded results and
      // evidence travel with the task to the next holder.
      return tell(
        {
          ...intoPool(task, nowIso),
          ownedVia: undefined,
          handover: { fromShift: shift.name, doneSummary: doneSummary(task) },
        },
        'bàn giao sang ca sau kèm phần đã làm',
      );
  }
}

export function closeShift(
  data: OpsMockData,
  nowIso: string,
): { data: OpsMockData; clauses: Record<string, OpsCloseClause> } {
  const clauses: Record<string, OpsCloseClause> = {};
  const tasks = data.tasks.map((task) => {
    // A closed task gets no entry in `clauses`, so a lookup by its id finds undefined.
    if (isClosedStatus(task.status)) return task;
    const clause = clauseOf(task, data.shift);
    clauses[task.id] = clause;
    return placeTask(task, clause, data.shift, nowIso);
  });
  return { data: { ...data, tasks, shiftClosed: true }, clauses };
}
