import { Tabs } from 'expo-router/js-tabs';
import { startTransition, useEffect, useState } from 'react';
import { BottomTabBar, type TabOptions } from '@/components/layout/BottomTabBar';
import { isOtAwaitingMyConsent, isSwapAwaitingMyResponse, pendingTaskCount } from '@/features/hrm/approvals/awaitingMe';
import { useInboxBadgeCountQuery } from '@/features/hrm/approvals/useApprovalsQueries';
import { useMyProfileQuery } from '@/features/hrm/employees/useEmployeesQueries';
import { useMyOtRequestsQuery } from '@/features/hrm/overtime/useOvertimeQueries';
import { useSwapsAwaitingMyResponseQuery } from '@/features/hrm/shifts/useShiftRequestsQueries';
import { useAuthStore } from '@/stores/useAuthStore';
import { R } from '@/theme/R';
import { isHrmForbidden } from '@/utils/hrm/hrmErrors';
import { PATH } from '@/utils/routePaths';
import { createTranslator } from '@/utils/translations';
import { hasHrmAccess, hasOrderAccess } from './tabRules';

const t = createTranslator('common');
const { images } = R;

const tabs = [
  { path: PATH.HRM_HOME_TAB, tabBarLabel: 'Trang chủ', icon: images.icTabHome, iconSelected: images.icTabHomeSelected },
  {
    path: PATH.HRM_APPROVALS_TAB,
    tabBarLabel: 'Duyệt đơn',
    icon: images.icTabHR,
    iconSelected: images.icTabHRSelected,
  },
  { path: PATH.ORDERS, tabBarLabel: t('tab_order'), icon: images.icTabOrder, iconSelected: images.icTabOrderSelected },
  {
    path: PATH.ACCOUNT,
    tabBarLabel: t('tab_account'),
    icon: images.icTabAccount,
    iconSelected: images.icTabAccountSelected,
  },
];

/** The number of requests that wait for the user's decision or answer. */
function useApprovalsBadge(hasHrmAccess: boolean): number {
  const inbox = useInboxBadgeCountQuery({ enabled: hasHrmAccess });
  // If the person may no longer approve, as when a delegation has ended, ignore the last known number.
  const approvals = isHrmForbidden(inbox.error) ? 0 : inbox.data;
  const me = useMyProfileQuery({ enabled: hasHrmAccess }).data?.id;
  const swaps = useSwapsAwaitingMyResponseQuery({ enabled: hasHrmAccess }).data ?? [];
  const overtime = useMyOtRequestsQuery({ state: ['pending_employee_consent'] }, { enabled: hasHrmAccess }).data ?? [];
  const awaitingConfirm =
    swaps.filter((swap) => isSwapAwaitingMyResponse(swap, me)).length +
    overtime.filter((request) => isOtAwaitingMyConsent(request, me)).length;
  return pendingTaskCount({ approvals, awaitingConfirm });
}

/** In milliseconds. By then the first screen is shown. */
const BUILD_AFTER = 1000;

/** The layout for everybody except kitchen staff. */
export function TabLayout() {
  const seesOrders = useAuthStore((state) => hasOrderAccess(state.permissions));
  const pending = useApprovalsBadge(useAuthStore((state) => hasHrmAccess(state.permissions)));
  // Render the orders tab in the background once the first screen is shown, so that it later opens at once.
  const [isAtRest, setIsAtRest] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => startTransition(() => setIsAtRest(true)), BUILD_AFTER);
    return () => clearTimeout(timer);
  }, []);
  return (
    <Tabs
      initialRouteName={PATH.HRM_HOME_TAB.TAB}
      backBehavior="history"
      screenOptions={{ headerShown: false, lazy: true }}
      tabBar={(props) => <BottomTabBar {...props} />}
    >
      {tabs.map(({ path, ...look }) => {
        const options: TabOptions & { href?: null } = {
          ...look,
          tabBarTestID: `Tab${path.SCREEN}`,
          ...(path === PATH.HRM_APPROVALS_TAB && pending > 0 && { tabBarBadge: pending }),
          ...(path === PATH.ORDERS && (seesOrders ? { lazy: !isAtRest } : { href: null })),
        };
        // A tab that is opened again with other parameters reuses its screen.
        return <Tabs.Screen key={path.TAB} name={path.TAB} dangerouslySingular={() => path.SCREEN} options={options} />;
      })}
    </Tabs>
  );
}
