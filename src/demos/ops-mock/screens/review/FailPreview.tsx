/*
 * Tells the reviewer, before the verdict, whether a failure joins a correction that is already
 * open and who would receive the work. Everything is derived from the ops data and the props.
 * Choosing a person is left to the parent: the link calls onChoose, and the choice comes back as
 * assigneeId.
 */
import { StyleSheet } from 'react-native';
import { Card } from '@/components/design';
import { openCorrectionOf, type OpsTask, reviewFailStep, useOpsData } from '../..';
import { OC, OpsGroupLabel, OpsHint, OpsIconLine, OpsLink, OpsNote } from '../../components';

type Props = { task: OpsTask; assigneeId?: string; onChoose: () => void };

/** Says what a failed review leads to, and who will get the correction. */
export function FailPreview({ task, assigneeId, onChoose }: Props) {
  const data = useOpsData();
  // The search uses the task together with the step that reviewFailStep picks, or undefined if it
  // picks none. A result makes the note about the open correction appear.
  const open = openCorrectionOf(data, task.id, reviewFailStep(task)?.id);
  // Left empty when the correction has no owner, so that the sentence has no empty brackets.
  const holder = open?.ownerName ? ` (${open.ownerName} đang giữ)` : '';
  // A chosen person is shown by name alone. Without a choice the owner of the task is named,
  // followed by the hint that this can be changed; a task without an owner reads "chưa có — đổi
  // người".
  const assignee = assigneeId
    ? (data.people.find(({ id }) => id === assigneeId)?.name ?? '')
    : `${task.ownerName ?? 'chưa có'} — đổi người`;
  return (
    <>
      <OpsGroupLabel title="Nếu Không đạt thì" />
      {open && (
        <OpsNote title="Sẽ dồn về bản đang mở">
          {`Đầu việc này đã có bản khắc phục đang mở — kết luận sẽ dồn về bản ấy${holder}, không mở bản mới.`}
        </OpsNote>
      )}
      <Card variant="outlined" style={styles.card}>
        <OpsIconLine icon="solar:user-check-rounded-bold-duotone" weight="bold" color={OC.text.primary}>
          Giao việc khắc phục
        </OpsIconLine>
        <OpsHint>
          Công việc này đóng Không đạt, một công việc khắc phục mở kèm lý do — cho chính người đó hoặc người khác phù
          hợp. Việc đã có bản khắc phục đang mở thì lượt kết luận dồn về bản ấy, không mở bản trùng.
        </OpsHint>
        <OpsLink
          testID="ReviewDetailScreen#pickAssignee"
          icon="solar:users-group-rounded-bold-duotone"
          onPress={onChoose}
        >
          {`Người nhận khắc phục: ${assignee}`}
        </OpsLink>
      </Card>
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: 4, marginHorizontal: 16 } });
