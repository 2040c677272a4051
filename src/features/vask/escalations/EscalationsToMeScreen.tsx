/*
 * Lists the escalations of a permitted user and lets each row open its task or be acknowledged.
 * The query's records are narrowed and sorted, then combined with the query's state into one list
 * state that serves both the header and the rows. All rows share a single acknowledging mutation,
 * and its pending variables tell which row is busy.
 */
import { toHrmListState, HrmAccessDenied, HrmHeader, HrmList } from '@/components/hrm';
import { Page } from '@/components/layout';
import { VaskBigHeader, VaskTaskListSkeleton } from '@/components/vask';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { sortEscalations } from '@/utils/vask/escalations';
import { onlyWithFields } from '@/utils/onlyWithFields';
import { useAcknowledgeEscalationMutation, useEscalationsToMeQuery } from '../data/useShiftTasksQueries';
import { useVaskPermission } from '../useVaskPermission';
import { goToTaskDetail } from '../vaskNavigation';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { EscalationCard } from './EscalationCard';

const TITLE = 'Báo lên tới tôi';

/** Late and failed tasks that were escalated to the signed-in manager. */
export function EscalationsToMeScreen() {
  const { allowed } = useVaskPermission(VASK_PERMISSIONS.ESCALATIONS_VIEW);
  // Hooks must run in the same order on every render, so they come before the access check. The
  // query is therefore given the permission itself.
  const query = useEscalationsToMeQuery(undefined, allowed, { refetchOnFocus: true });
  const { mutate: acknowledge, isPending, variables } = useAcknowledgeEscalationMutation();
  const state = joinQueries(query);
  if (!allowed) return <HrmAccessDenied title={TITLE} />;

  // The rows depend on both fields: `id` says which escalation to acknowledge and `taskId` which
  // task to open. Before the first answer the list is simply empty.
  const escalations = sortEscalations(onlyWithFields(query.data ?? [], 'id', 'taskId'));
  const list = toHrmListState(escalations, state, state);
  // Counted on the same records as the rows, so that flag and list agree. With 0 waiting the flag
  // is left out. The headline gives its number only if there is data and the list is not in error,
  // so a failed load is not announced as 0.
  const waiting = escalations.filter(({ acknowledged }) => !acknowledged).length;
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title={TITLE} />
      <VaskBigHeader
        eyebrow="Thang báo lên"
        headline={query.data && !list.isError ? `${escalations.length} lần báo lên` : 'Lần báo lên'}
        flag={waiting ? `${waiting} chưa nhận` : undefined}
        flagTone="warning"
      />
      <HrmList
        name="vask-escalations"
        list={list}
        renderRow={(item) => (
          <EscalationCard
            item={item}
            testID={`EscalationsToMe#${item.id}`}
            onOpenTask={() => goToTaskDetail(item.taskId)}
            onAcknowledge={() => acknowledge({ escalationId: item.id })}
            acknowledging={isPending && variables.escalationId === item.id}
          />
        )}
        skeleton={<VaskTaskListSkeleton />}
        emptyTitle="Không có lần báo lên nào"
        emptyHint="Việc quan trọng trễ hạn, không đạt, hay quá hạn nghiệm thu tới nấc của bạn sẽ hiện ở đây."
      />
    </Page>
  );
}
