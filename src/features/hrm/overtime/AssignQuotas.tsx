/*
 * Lists for each selected employee how much of the monthly and yearly overtime is used, or why no
 * figures can be shown. The selection and the quota query both come from the form; the two are
 * matched by employee id, and this component fetches nothing itself.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, HrmProgressBar, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import type { OtQuotaWindow } from './overtimeApi';
import type { OtAssignForm } from './useOtAssignForm';

/** How much overtime the chosen employees may still take on. */
export function AssignQuotas({ form }: { form: OtAssignForm }) {
  const { period, quotas, selected, unit } = form;
  // The order matters: a query that is loading or has failed says nothing yet about the person, so
  // those cases come before the unit and the missing record.
  const missing = (unitId: string | undefined) => {
    if (quotas.isLoading) return 'Đang tải quỹ tăng ca…';
    // After a failed refetch the earlier data is still in use, so a person missing from it gets
    // one of the reasons below.
    if (quotas.isError && !quotas.data) return 'Không tải được quỹ tăng ca.';
    // The quotas are looked up for the form's unit. A person without a unit gets the last message.
    if (unitId && unitId !== unit?.id) return `Ngoài đơn vị ${unit?.name ?? 'đang quản lý'} — chưa tra quỹ.`;
    return 'Chưa có bản ghi quỹ tăng ca trong kỳ này.';
  };
  return (
    <View style={[hrmLayout.card, hrmLayout.stack]}>
      <View style={hrmLayout.row}>
        <HrmIcon name="speedometer-outline" size={18} />
        <Text accessibilityRole="header" weight="semibold" size={15} narrowSize={14} style={hrmLayout.shrink}>
          {`Quỹ tăng ca · kỳ ${period}`}
        </Text>
      </View>
      {[...selected].map(([id, { fullName, orgUnit }]) => {
        // May be undefined; the name then comes from the selection.
        const quota = quotas.data?.find(({ employeeId }) => employeeId === id);
        return (
          <View key={id} style={styles.person}>
            <Text weight="medium" size={14} narrowSize={13}>
              {quota?.employeeName || fullName || 'Nhân viên'}
            </Text>
            {quota ? (
              <>
                <Fund name="Tháng" hours={quota.month} />
                <Fund name="Năm" hours={quota.year} />
              </>
            ) : (
              <Text size={13} narrowSize={12} color="on-surface-variant">
                {missing(orgUnit?.id)}
              </Text>
            )}
          </View>
        );
      })}
      <Text size={12} color="on-surface-variant">
        Hệ thống sẽ chặn nếu vượt hạn mức khi gửi đơn.
      </Text>
    </View>
  );
}

/**
 * With 10 hours used, 4 pending and a limit of 40, the bar has parts of 10 and 4, and the label
 * says "10h / 40h", without the pending ones. A missing figure shows as a dash, so that it isn't
 * taken for 0.
 */
const Fund = ({ name, hours }: { name: string; hours: OtQuotaWindow }) => (
  <HrmProgressBar
    max={hours.limit}
    segments={[
      { value: hours.used, tone: 'info' },
      { value: hours.pending ?? 0, tone: 'warning' },
    ]}
    valueLabel={`${name} ${hours.used ?? '—'}h / ${hours.limit ?? '—'}h`}
    maxLabel={`còn ${hours.available ?? '—'}h`}
  />
);

const styles = StyleSheet.create({ person: { gap: 8 } });
