/*
 * Lists the employee's own leave requests under tabs, with ways to create, open and cancel one.
 * The profile query supplies the id for the query of requests, and both feed one list state. The
 * tabs filter the loaded records on the phone, so changing the tab sends no other query arguments.
 * A pending request is cancelled at once through `cancel`, while an approved one first asks for a
 * reason in the dialog at the bottom.
 */
import { useState } from 'react';
import { CButton } from '@/components/CButton';
import {
  DecisionReasonModal,
  HrmAccessDenied,
  HrmCardListSkeleton,
  HrmHeader,
  HrmList,
  HrmSegmentedTabs,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { leavePath, PATH } from '@/utils/routePaths';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import { useHrmPermission } from '../useHrmPermission';
import { LEAVE_TABS, matchesFilter, type LeaveTab } from './leaveRules';
import { LeaveRequestCard } from './LeaveRequestCard';
import { useCancelReason, useLeaveCancelling } from './useLeaveCancelling';
import { useMyLeaveRequestsInfiniteQuery } from './useLeavesQueries';

const createLeave = () => goHrm(PATH.HRM.LEAVE_CREATE);

export function MyLeavesScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.LEAVE_REQUEST);
  const me = useMyProfileQuery();
  // The id is undefined until the profile has loaded. `refetchOnMount: 'always'` asks the service
  // again on each mount, even if the cached requests still count as fresh.
  const leaves = useMyLeaveRequestsInfiniteQuery(me.data?.id, undefined, undefined, { refetchOnMount: 'always' });
  const list = useHrmList(leaves, me);
  const [tab, setTab] = useState<LeaveTab>('all');
  const { isBusy, cancel } = useLeaveCancelling();
  const reason = useCancelReason(cancel);
  // Stays below the hooks: React needs the same hooks in the same order on every render.
  if (!allowed) return <HrmAccessDenied title="Đơn nghỉ phép" />;

  // Serves both the rows and the tab counts, so the two can't disagree. A `cancel_requested` leave
  // counts as pending; drafts and cancelled leaves appear only under "all".
  const ofTab = (key: LeaveTab) => list.records.filter(({ state }) => matchesFilter(state, key));
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader
        title="Đơn nghỉ của tôi"
        rightIcon="add"
        rightLabel="Tạo đơn nghỉ"
        rightTestID="MyLeavesScreen#btnCreate"
        onPressRight={createLeave}
      />
      <HrmList
        name="hrm-my-leaves"
        list={list}
        view={tab}
        shown={ofTab(tab)}
        asksWhenEmpty
        noneShown="Không có đơn ở mục này."
        header={
          <HrmSegmentedTabs
            tabs={LEAVE_TABS.map((each) => ({ ...each, count: ofTab(each.key).length }))}
            value={tab}
            onChange={setTab}
          />
        }
        renderRow={(leave) => (
          <LeaveRequestCard
            item={leave}
            onOpen={() => goHrm(leavePath(leave.id))}
            onCancelPending={() => void cancel({ id: leave.id })}
            onRequestCancel={() => reason.ask(leave.id)}
          />
        )}
        skeleton={<HrmCardListSkeleton header="segments" rows={4} />}
        emptyIcon="sunny-outline"
        emptyTitle="Chưa có đơn nghỉ"
        emptyHint="Tạo đơn xin nghỉ khi bạn cần vắng mặt."
        emptyAction={<CButton title="Xin nghỉ" onPress={createLeave} />}
      />
      <DecisionReasonModal {...reason.dialog} submitting={isBusy} onSubmit={(text) => void reason.send(text)} />
    </Page>
  );
}
