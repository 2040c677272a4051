import { HrmTimeline } from '@/components/hrm';
import { VaskMoreInfo } from '@/components/vask';
import { joinWithDots } from '@/utils/joinWithDots';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { formatVnDateTime } from '@/utils/vietnamTime';

/** What has been done on a task, by whom and when. */
export const TaskHistoryBlock = ({ history }: { history: NonNullable<VaskTask['history']> }) =>
  history.length > 0 && (
    <VaskMoreInfo
      bodyPadded
      testID="task-history-toggle"
      icon="solar:history-bold-duotone"
      title={`Lịch sử thao tác · ${history.length} bước`}
    >
      <HrmTimeline
        steps={history.map(({ description, occurredAt, actor }) => ({
          title: description,
          subtitle: joinWithDots(formatVnDateTime(occurredAt), actor?.fullName),
          tone: 'info',
        }))}
      />
    </VaskMoreInfo>
  );
