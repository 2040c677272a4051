/*
 * Renders two boxes for one task: the facts of its creation and closing, and its trail. The data
 * from `useOpsData` serves two needs: finding the source task by its id, and giving the shift
 * start against which the trail times are formatted.
 */
import { findTask, OPS_CLOSE_MODE_LABEL, OPS_ORIGIN_TEXT, type OpsTask, opsWhen, useOpsData } from '../..';
import { OpsInfoLine, OpsMoreInfo, OpsTrail } from '../../components';

/** How the task was created, and its history. Both boxes are closed at first, because few people need them. */
export function TaskFacts({ task }: { task: OpsTask }) {
  const data = useOpsData();
  const { origin, templateName, templateVersion, sourceTaskId, trail } = task;
  // When this is undefined, the “Mở từ việc” row is left out and the “Cách tạo” row takes `last`
  // in its place.
  const source = sourceTaskId ? findTask(data, sourceTaskId) : undefined;
  // Stands alone when there is no `templateName`; otherwise the template's name and issued version
  // follow it.
  const made = OPS_ORIGIN_TEXT[origin];
  return (
    <>
      <OpsMoreInfo testID="TaskDetailScreen#moreInfo">
        <OpsInfoLine label="Cách đóng" value={OPS_CLOSE_MODE_LABEL[task.closeMode]} />
        <OpsInfoLine label="Chức danh thực hiện" value={task.roleTitle} />
        <OpsInfoLine
          label="Cách tạo"
          value={templateName ? `${made} ${templateName} · bản ban hành ${templateVersion}` : made}
          last={!source}
        />
        {source && <OpsInfoLine label="Mở từ việc" value={source.name} last />}
      </OpsMoreInfo>
      <OpsMoreInfo
        bodyPadded
        icon="solar:history-bold-duotone"
        title={`Lịch sử thao tác · ${trail.length} bước`}
        testID="TaskDetailScreen#history"
      >
        <OpsTrail
          entries={trail.map(({ id, text, atIso }) => ({ id, text, time: opsWhen(atIso, data.shift.startIso) }))}
        />
      </OpsMoreInfo>
    </>
  );
}
