/*
 * Lets the reader pick a day and looks up what was in force for the employee then. The picked date
 * is turned into a day string, which is both the query's argument and the day named in the answer.
 * Until a day is picked, only the date field shows.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { HrmDateField, HrmInfoRow, HrmSectionCard, PressableView, Text } from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { toIsoDay } from '@/utils/calendarDays';
import { formatVnDate } from '@/utils/vietnamTime';
import type { AppointmentAtDate } from '../employeesApi';
import { useAppointmentAtDateQuery } from '../useEmployeesQueries';

/** Shows an employee's position and workplace on a chosen day. */
export function PositionOnDay({ employeeId }: { employeeId: string }) {
  // Null means that no day has been picked yet.
  const [date, setDate] = useState<Date | null>(null);
  // Null stays null here, and the query is then called without a day. Hooks can't be skipped, so
  // the call itself has to happen either way.
  const day = date && toIsoDay(date);
  const query = useAppointmentAtDateQuery(employeeId, day);
  // Joining a single query gives it the same loading, error and retry fields that screens with
  // several queries use.
  const { isLoading, isError, onRetry } = joinQueries(query);
  // Each block below the field checks `day` first, so the state of a query without a day never
  // reaches the reader. The blocks are separate conditions, not alternatives.
  return (
    <HrmSectionCard title="Xem vào một ngày" icon="calendar-outline">
      <HrmDateField
        testID="AppointmentHistoryScreen#date"
        label="Ngày cần xem"
        placeholder="Chọn ngày"
        value={date}
        onChange={setDate}
        style={hrmLayout.field}
      />
      {day && isLoading && <ActivityIndicator color={hrmPalette.primary} style={styles.note} />}
      {day && isError && (
        <View style={[hrmLayout.row, styles.note]}>
          <Text size={13} color="error-strong" style={hrmLayout.shrink}>
            Không tra được vị trí vào ngày này.
          </Text>
          <PressableView onPress={onRetry} style={styles.retry}>
            <Text weight="medium" size={13} color="primary">
              Thử lại
            </Text>
          </PressableView>
        </View>
      )}
      {day && query.data && <Position at={query.data} day={day} />}
    </HrmSectionCard>
  );
}

function Position({ at: { jobTitle, jobLevel, orgUnit, workLocation }, day }: { at: AppointmentAtDate; day: string }) {
  // The message needs all four to be missing. If only the workplace is known, for example, the
  // four rows show, three of them without a value.
  if (!jobTitle && !jobLevel && !orgUnit && !workLocation)
    return (
      <Text size={13} color="on-surface-variant" style={styles.note}>
        {`Vào ngày ${formatVnDate(day)}, người này chưa có bổ nhiệm hay địa điểm làm việc nào hiệu lực.`}
      </Text>
    );
  return (
    <>
      <HrmInfoRow label="Chức danh" value={jobTitle?.name} />
      <HrmInfoRow label="Cấp bậc" value={jobLevel?.name} />
      <HrmInfoRow label="Đơn vị" value={orgUnit?.name} />
      <HrmInfoRow last label="Địa điểm làm việc" value={workLocation?.name} />
    </>
  );
}

/**
 * The retry text is small, so its button gets a height of at least 48 to be easy to hit.
 */
const styles = StyleSheet.create({
  note: { paddingHorizontal: 16, paddingBottom: 12 },
  retry: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 8 },
});
