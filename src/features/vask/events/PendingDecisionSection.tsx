/*
 * Lists the tasks that need a decision after a cancellation, and keeps a row on screen once its
 * decision is made, although a refetch drops it from `tasks`. For this it remembers every task it
 * has been given, and the IDs decided here. The header counts only what still waits.
 */
import { useState } from 'react';
import { HrmCallout } from '@/components/hrm';
import { VaskSectionHeader } from '@/components/vask';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { CascadeDecisionRow } from './CascadeDecisionRow';

type Props = {
  /** The tasks that still wait for a decision. */
  tasks: readonly VaskTask[];
  canDecide: boolean;
};

const OTHERS =
  'Việc chưa ai đụng tay và không quan trọng đã tự huỷ theo bộ. Những việc dưới đây quan trọng hoặc đang làm dở — ';

/** The tasks that a cancelled event has left open. A task that is decided here stays visible, with the decision. */
export function PendingDecisionSection({ tasks, canDecide }: Props) {
  const [decidedIds, setDecidedIds] = useState<readonly string[]>([]);
  const [known, setKnown] = useState(tasks);
  const [lastTasks, setLastTasks] = useState(tasks);
  // State is set during the render, so React renders again at once with the same props.
  // `setLastTasks` makes the comparison equal then; without it this would loop.
  if (lastTasks !== tasks) {
    setLastTasks(tasks);
    // Takes the newest copy of each remembered task, and keeps the old copy of one that is gone.
    // The order of the rows therefore stays.
    const newest = known.map((task) => tasks.find(({ id }) => id === task.id) ?? task);
    setKnown([...newest, ...tasks.filter(({ id }) => !known.some((task) => task.id === id))]);
  }
  // A task that vanished without a decision here, such as one decided elsewhere, is dropped. With
  // `a` and `b` known, `a` decided and only `b` left in `tasks`, both are shown.
  const shown = known.filter(({ id }) => decidedIds.includes(id) || tasks.some((task) => task.id === id));
  if (!shown.length) return null;
  return (
    <>
      <VaskSectionHeader title="Phần dở chờ bạn quyết" count={tasks.length} />
      {tasks.length ? (
        <HrmCallout tone="warning">
          {OTHERS + (canDecide ? 'bạn quyết từng dòng.' : 'người giữ quyền huỷ sẽ quyết từng dòng.')}
        </HrmCallout>
      ) : (
        <HrmCallout tone="success">Không còn phần dở</HrmCallout>
      )}
      {shown.map((task) => (
        <CascadeDecisionRow
          key={task.id}
          task={task}
          readOnly={!canDecide}
          onDecided={(id) => setDecidedIds((ids) => [...ids, id])}
        />
      ))}
    </>
  );
}
