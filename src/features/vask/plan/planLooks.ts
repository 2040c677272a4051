import { TONE_COLOR } from '@/components/vask';
import { NC } from '@/theme/NC';
import { joinPresent } from '@/utils/joinPresent';
import type { VaskPlanItem } from '@/utils/vask/operationRecords';
import { TASK_STATUS } from '@/utils/vask/taskCodes';
import { TASK_STATUS_LABEL } from '@/utils/vask/taskLabels';
import { isMade, type PlanDayBadge, planItemStateLabel } from './planRules';

/** What marks a task that has been made. */
export const PLAN_REAL_GREEN = '#1B7A46';

export const BADGE_LOOK: Readonly<Record<PlanDayBadge['tone'], { fg: string; bg: string }>> = {
  ok: { fg: PLAN_REAL_GREEN, bg: '#E3F1E9' },
  red: TONE_COLOR.error,
  grey: TONE_COLOR.neutral,
};

type Chip = { text: string; fg: string; bg: string; isDashed?: boolean };

/** `stoppedForecast`: foreseen on a day on which nothing is done. */
export function stateChip(item: VaskPlanItem, stoppedForecast: boolean): Chip {
  const state = planItemStateLabel(item);
  if (stoppedForecast) return { text: 'Không tạo', ...TONE_COLOR.neutral };
  if (!isMade(item)) return { text: state, fg: NC.grey.g600, bg: NC.bg.paper, isDashed: true };
  const { trangThai: status, nguoiNhan } = item;
  const isTold = status && status !== TASK_STATUS.UNASSIGNED && status !== TASK_STATUS.UPCOMING;
  const tone = status === TASK_STATUS.IN_PROGRESS ? 'success' : nguoiNhan ? 'info' : 'neutral';
  return { text: joinPresent(isTold && TASK_STATUS_LABEL[status], state), ...TONE_COLOR[tone] };
}
