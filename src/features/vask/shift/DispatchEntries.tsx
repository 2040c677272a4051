/*
 * Builds the links that this user may follow from the dispatch and shows them as a bar of chips.
 * Each entry depends on a permission, and some also on a known store; entries that fail their
 * condition become falsy values and are filtered out. Most chips navigate by themselves, while
 * reporting a whole-day cancellation is left to the caller through `onWholeDayCancel`.
 */
import { StyleSheet, View } from 'react-native';
import { useBottomSpace } from '@/components/hrm';
import { NC, VaskChipBar } from '@/components/vask';
import { useVaskPermission } from '../useVaskPermission';
import {
  goToApprovalQueue,
  goToEscalationsToMe,
  goToInitEventTaskSet,
  goToShiftClosingLedgerWith,
  goToTaskPlan,
} from '../vaskNavigation';
import { VASK_PERMISSIONS as P } from '../vaskPermissions';

type Props = {
  /**
   * While it is undefined, the week/month plan and the whole-day cancellation are left out,
   * whatever the permissions.
   */
  storeId?: string;
  /** Both counts are undefined until they are known. */
  queueCount?: number;
  escalationCount?: number;
  onWholeDayCancel: () => void;
};

/** The bar of links from the dispatch to related screens. */
export function DispatchEntries({ storeId, queueCount, escalationCount, onWholeDayCancel }: Props) {
  const { can } = useVaskPermission();
  const bottom = useBottomSpace(0);
  // The order here is the order on the bar.
  const entries = [
    can(P.APPROVAL_QUEUE_VIEW) && {
      key: 'reviewQueue',
      label: 'Chờ tôi duyệt',
      icon: 'solar:check-circle-bold-duotone',
      badge: queueCount,
      onPress: goToApprovalQueue,
    },
    can(P.ESCALATIONS_VIEW) && {
      key: 'escalations',
      label: 'Báo lên tới tôi',
      icon: 'solar:bell-bing-bold-duotone',
      badge: escalationCount,
      onPress: goToEscalationsToMe,
    },
    can(P.SHIFT_CLOSING_LEDGER_VIEW) && {
      key: 'shiftLog',
      label: 'Sổ kết ca',
      icon: 'solar:document-text-bold-duotone',
      // Unlike the plan, this link is offered without a store too; `locationId` is then undefined.
      onPress: () => goToShiftClosingLedgerWith({ locationId: storeId }),
    },
    can(P.DISPATCH_VIEW) &&
      storeId && {
        key: 'taskPlan',
        label: 'Kế hoạch tuần/tháng',
        icon: 'solar:calendar-bold-duotone',
        onPress: () => goToTaskPlan(storeId),
      },
    can(P.BULK_CANCEL_REQUEST) &&
      storeId && {
        key: 'wholeDayCancel',
        label: 'Báo bất khả kháng cả ngày',
        icon: 'solar:danger-triangle-bold-duotone',
        onPress: onWholeDayCancel,
      },
    can(P.EVENT_TASK_SET_INIT) && {
      key: 'eventBundle',
      label: 'Khởi tạo bộ sự kiện',
      icon: 'solar:star-bold-duotone',
      onPress: goToInitEventTaskSet,
    },
  ].filter((entry) => !!entry);
  // With no entries this is `false`, which React renders as nothing. Without the check an empty
  // strip with a border and padding would remain.
  return (
    entries.length > 0 && (
      <View style={[styles.bar, { paddingBottom: bottom }]}>
        <VaskChipBar chips={entries.map((entry) => ({ ...entry, testID: `ShiftDispatch#entry-${entry.key}` }))} />
      </View>
    )
  );
}

const styles = StyleSheet.create({
  bar: { borderTopWidth: 1, borderTopColor: NC.grey.g300, backgroundColor: NC.bg.paper },
});
