/*
 * Lists the people whose arrival the signed-in manager confirmed, with an optional date range, and
 * lets the manager report a confirmation made by mistake. The range comes from the parent and goes
 * into the query, so the service narrows by date; the narrowing to this manager is done here on
 * the records that come back. A tap on a row's report button goes through `useWrongReport`, which
 * asks first, sends, and then tells the row which person is being handled.
 */
import { StyleSheet, View } from 'react-native';
import {
  HrmCallout,
  HrmCardListSkeleton,
  HrmDateRangeField,
  HrmList,
  PressableView,
  Text,
  useHrmList,
} from '@/components/hrm';
import { askInAlert } from '@/platform/askInAlert';
import { showToast } from '@/platform/toast';
import { useAuthStore } from '@/stores/useAuthStore';
import { type DateRange, toIsoDay } from '@/utils/calendarDays';
import type { ConfirmedArrival } from '../employeesApi';
import { useArrivalsQuery, useReportWrongConfirmationMutation } from '../useEmployeesQueries';
import { ictTodayEndAsLocalDate, onlyConfirmedBy } from './arrivalRules';
import { ArrivedRow } from './ArrivedRow';

/** The service sends no more than this. */
const MOST = 500;
/**
 * Also the parent's starting value, so clearing the filter returns to exactly the state the screen
 * opened with.
 */
export const NO_RANGE: DateRange = { from: null, to: null };

/**
 * The parent owns the range because this tab unmounts when the other one is shown, and state kept
 * here would be lost.
 */
type Props = { range: DateRange; onChangeRange: (range: DateRange) => void };

/** The new hires whose arrival the signed-in manager has confirmed. */
export function ArrivedTab({ range, onChangeRange }: Props) {
  // The last day that can be picked depends on the clock, so compute it on every render.
  'use no memo';
  // Either end may be null. Spreading null adds nothing, so an open end leaves its key out of the
  // query instead of sending an empty value.
  const { from, to } = range;
  const userId = useAuthStore((state) => state.user?.id);
  const list = useHrmList(
    useArrivalsQuery(
      { ...(from && { from: toIsoDay(from) }), ...(to && { to: toIsoDay(to) }) },
      { refetchOnMount: 'always' },
    ),
  );
  const { reportingId, report } = useWrongReport();
  // One end is enough to count as filtered; it brings up the clear button and the other empty
  // hint. The limit callout works apart from this and looks at `list.records` before the narrowing
  // by manager: 500 fetched records of which 3 are this manager's still show it, since older
  // confirmations may have been cut off.
  const isFiltered = !!from || !!to;
  return (
    <HrmList
      name="hrm-arrivals"
      list={{ ...list, records: onlyConfirmedBy(list.records, userId) }}
      keyOf={({ employeeId }) => employeeId}
      introStays
      intro={
        <View>
          <HrmDateRangeField
            testID="ExpectedArrivalsScreen#range"
            label="Lọc theo ngày đến"
            from={from}
            to={to}
            maximumDate={ictTodayEndAsLocalDate()}
            onChange={onChangeRange}
            style={styles.range}
          />
          {isFiltered && (
            <PressableView
              testID="ExpectedArrivalsScreen#clear-range"
              onPress={() => onChangeRange(NO_RANGE)}
              style={styles.clear}
            >
              <Text weight="medium" size={13} color="primary">
                Xoá lọc ngày
              </Text>
            </PressableView>
          )}
          {list.records.length >= MOST && (
            <HrmCallout>
              {`Chỉ xét ${MOST} người được xác nhận gần nhất ở địa điểm của bạn. Chọn khoảng ngày để thu hẹp danh sách.`}
            </HrmCallout>
          )}
        </View>
      }
      renderRow={(item) => (
        <ArrivedRow item={item} isReporting={reportingId === item.employeeId} onReportWrong={() => void report(item)} />
      )}
      skeleton={<HrmCardListSkeleton rows={4} />}
      emptyIcon="people-outline"
      emptyTitle="Chưa có người đã đến"
      emptyHint={
        isFiltered ? 'Bạn chưa xác nhận ai đến trong khoảng ngày này' : 'Người bạn xác nhận đến làm sẽ hiện ở đây'
      }
    />
  );
}

/**
 * Keeps the question, the request and the toast in one place. There is a single mutation for the
 * whole list, so `reportingId` names one person at a time.
 */
function useWrongReport() {
  const mutation = useReportWrongConfirmationMutation();
  const report = async ({ employeeId, fullName }: ConfirmedArrival) => {
    const isMeant = await askInAlert({
      title: 'Báo xác nhận nhầm?',
      message: `Yêu cầu được gửi cho bộ phận nhân sự xử lý. Hồ sơ của ${fullName} không bị đổi và không bị ghi là không nhận việc.`,
      yes: 'Gửi yêu cầu',
      no: 'Để sau',
    });
    // Declining ends here, before anything is sent.
    if (!isMeant) return;
    // The mutation shows its own toast when it fails.
    const answer = await mutation.mutateAsync({ employeeId }).catch(() => undefined);
    // A failed request is turned into undefined by the catch above, so undefined means failure and
    // no success toast follows. A null answer still counts as success, which is why `answer?.` is
    // used below.
    if (answer === undefined) return;
    showToast({
      type: 'success',
      icon: 'success',
      message: answer?.alreadyReported
        ? 'Đã có yêu cầu báo nhầm đang chờ bộ phận nhân sự xử lý'
        : 'Đã gửi yêu cầu cho bộ phận nhân sự xử lý',
    });
  };
  // `variables` holds the input of the running call, so it is read only while the mutation is
  // pending; afterwards no row is marked as reporting.
  return { report, reportingId: mutation.isPending ? mutation.variables.employeeId : undefined };
}

const styles = StyleSheet.create({
  range: { paddingHorizontal: 16, paddingBottom: 12 },
  clear: { minHeight: 48, alignSelf: 'flex-start', justifyContent: 'center', marginTop: -8, paddingHorizontal: 16 },
});
