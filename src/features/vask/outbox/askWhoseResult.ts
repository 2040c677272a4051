import { Alert } from 'react-native';
import { askMineOrTheirs } from '@/platform/askMineOrTheirs';
import { type ItemResult, resultText } from '@/utils/vask/itemResult';
import { TASK_STATUS } from '@/utils/vask/taskCodes';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { formatVaskMoment, vaskIctDay } from '@/utils/vask/vaskTime';
import type { ResultWork } from './taskWork';
import { itemOf } from './workOnTask';

/**
 * Shows the person's unsent result beside a colleague's and asks which one counts; "Để sau" (later) resolves to
 * undefined. If the task no longer takes results, it only says so and resolves to 'theirs'.
 */
export function askWhoseResult(task: VaskTask, work: ResultWork): Promise<'theirs' | 'mine' | undefined> {
  const item = itemOf(task, work)!;
  const theirs = item.outcome!;
  const today = vaskIctDay(Date.now());
  const line = (who: string, result: ItemResult, at: string) =>
    `• ${[who, formatVaskMoment(at, today)].filter(Boolean).join(', ')}: “${resultText(result, item.acceptableRange?.unit)}”`;
  const title = 'Người khác đã ghi kết quả khác';
  const results = [
    `${item.name} (${task.name})`,
    line(theirs.recordedBy?.fullName || 'Người khác', theirs, theirs.actedAt),
    line('Bạn', work.payload, work.actedAt),
  ].join('\n');
  if (task.status === TASK_STATUS.IN_PROGRESS && !task.completedAt && !theirs.locked)
    return askMineOrTheirs({
      title,
      message: `${results}\n\nKết quả nào đúng?`,
      later: 'Để sau',
      theirs: 'Của đồng nghiệp',
      mine: 'Của tôi',
    });
  const isOver = 'Việc này không ghi được nữa, nên kết quả của bạn không được gửi.';
  return new Promise((answer) =>
    Alert.alert(title, `${results}\n\n${isOver}`, [{ text: 'Đã hiểu', onPress: () => answer('theirs') }]),
  );
}
