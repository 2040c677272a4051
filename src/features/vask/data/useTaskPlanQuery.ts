import { enabledIf, useHrmQuery } from '@/services/hrm/hrmRequest';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import type { VaskTaskPlan } from '@/utils/vask/operationRecords';
import { onlyWithFields } from '@/utils/onlyWithFields';
import { taskPlanKeys } from '../vaskKeys';
import { getTaskPlan, type TaskPlanOf } from './operationsApi';

/** Fills in missing lists, which the rules rely on. */
async function readPlan(of: TaskPlanOf): Promise<VaskTaskPlan | null> {
  const plan = unwrapHrmDetail((await getTaskPlan(of)).data);
  if (!plan) return null;
  const days = (plan.ngay ?? []).map((day) => ({ ...day, viec: day.viec ?? [], nguoiCoCa: day.nguoiCoCa ?? [] }));
  return { ...plan, ngay: onlyWithFields(days, 'ngay'), chucDanh: onlyWithFields(plan.chucDanh ?? [], 'id', 'ten') };
}

/** While another period loads, the previous one of the same store stays on the screen. */
export const useTaskPlanQuery = (of?: TaskPlanOf, enabled = true) =>
  useHrmQuery(taskPlanKeys.plan(of), () => readPlan(of!), {
    refetchOnMount: true,
    ...enabledIf(of && enabled),
    keepData: (lastKey) => (lastKey.at(-1) as Partial<TaskPlanOf>).locationId === of?.locationId,
  });
