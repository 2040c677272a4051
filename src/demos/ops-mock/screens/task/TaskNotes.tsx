/*
 * Shows up to five notes on a task: handover, source of a correction, review, cancellation and
 * closing note. Each is tested on its own, so several can appear together, in this order, and a
 * task with none of them gets no note.
 */
import type { OpsTask } from '../..';
import { findTask, opsWhen, useOpsData } from '../..';
import { OpsNote } from '../../components';

const CORRECTION_ICON = 'solar:refresh-circle-bold-duotone';

/** Where the task comes from, and how it ended. */
export function TaskNotes({ task }: { task: OpsTask }) {
  const data = useOpsData();
  const { handover, sourceTaskId, sourceMeasure, important, review, cancel, closeNote } = task;
  // The correction note needs the source task itself, because it quotes the name. For seed task
  // CV-KP-1 it names CV-19's title and stops there: no measure is set, and `important` is false.
  const source = sourceTaskId ? findTask(data, sourceTaskId) : undefined;
  // Binds the shift start as the reference, so the times in all the notes are formatted alike.
  const when = (at: string) => opsWhen(at, data.shift.startIso);
  return (
    <>
      {handover && (
        <OpsNote icon={CORRECTION_ICON} title="Bàn giao từ ca trước">
          {`${handover.fromShift} · ${handover.doneSummary}. Hạn còn lại đến ${when(task.deadlineIso)}.`}
        </OpsNote>
      )}
      {source && (
        <OpsNote tone="warning" icon={CORRECTION_ICON} title="Việc khắc phục">
          {`Mở từ “${source.name}”${sourceMeasure ? ` — số đo đã ghi ${sourceMeasure}` : ''}.` +
            (important ? ' Kế thừa nhãn Quan trọng nên đi đường nghiệm thu.' : '')}
        </OpsNote>
      )}
      {review && (
        <OpsNote
          tone={review.verdict === 'dat' ? 'success' : 'danger'}
          title={`Nghiệm thu: ${review.verdict === 'dat' ? 'Đạt' : 'Không đạt'}`}
        >
          {`${review.byName} · ${when(review.atIso)}${review.reason ? ` — ${review.reason}` : ''}`}
        </OpsNote>
      )}
      {cancel && (
        <OpsNote icon="solar:trash-bin-minimalistic-bold-duotone" title="Đã huỷ">
          {`${cancel.byName} · ${when(cancel.atIso)} — ${cancel.reason}` +
            (cancel.sourceEvent ? ` (${cancel.sourceEvent})` : '')}
        </OpsNote>
      )}
      {!!closeNote && (
        <OpsNote tone="warning" title="Không kịp trong ca">
          {`${closeNote} — việc vẫn đếm thẳng vào chỉ số đúng hạn của cửa hàng, không xoá không giấu.`}
        </OpsNote>
      )}
    </>
  );
}
