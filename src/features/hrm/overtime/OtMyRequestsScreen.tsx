/*
 * Lists the person's own overtime requests under tabs with counts. The requests are fetched once
 * without a date filter, and the tabs divide them on the client, so changing tab sends no new
 * request. HrmList receives both the whole list and the rows of the open tab, with one text for
 * having no requests and another for a tab without rows.
 */
import { useState } from 'react';
import { CButton } from '@/components/CButton';
import {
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
import { overtimePath, PATH } from '@/utils/routePaths';
import { useHrmPermission } from '../useHrmPermission';
import { OtRequestCard } from './OtRequestCard';
import { isInTab, OT_TABS, type OtTab } from './overtimeRules';
import { useMyOtRequestsQuery } from './useOvertimeQueries';

const TITLE = 'Đơn tăng ca của tôi';

export function OtMyRequestsScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.OVERTIME_REQUEST);
  // The empty filter sets no date bounds, so the tab counts rest on everything the query returns.
  const list = useHrmList(useMyOtRequestsQuery({}, { refetchOnMount: 'always' }));
  const [tab, setTab] = useState<OtTab>('all');
  if (!allowed) return <HrmAccessDenied title={TITLE} />;

  // Serves both the rows and the counts. Each count is taken from all records, not from the open
  // tab, so the numbers stay the same while the person switches tabs.
  const ofTab = (key: OtTab) => list.records.filter(({ state }) => isInTab(state, key));
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title={TITLE} />
      <HrmList
        name="hrm-my-ot-requests"
        list={list}
        view={tab}
        shown={ofTab(tab)}
        noneShown="Không có đơn ở mục này."
        header={
          <HrmSegmentedTabs
            tabs={OT_TABS.map((each) => ({ ...each, count: ofTab(each.key).length }))}
            value={tab}
            onChange={setTab}
          />
        }
        renderRow={(request) => <OtRequestCard item={request} onOpen={() => goHrm(overtimePath(request.id))} />}
        skeleton={<HrmCardListSkeleton header="segments" rows={4} />}
        emptyIcon="time-outline"
        emptyTitle="Chưa có đơn tăng ca"
        emptyHint="Đơn tăng ca bạn gửi hoặc được giao sẽ hiển thị ở đây."
        emptyAction={<CButton title="+ Xin tăng ca" onPress={() => goHrm(PATH.HRM.OT_CREATE)} />}
      />
    </Page>
  );
}
