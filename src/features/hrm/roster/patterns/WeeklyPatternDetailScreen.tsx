import { ScrollView, StyleSheet, View } from 'react-native';
import {
  HrmAvatarInitials,
  HrmCallout,
  HrmDetailSkeleton,
  HrmHeader,
  HrmIcon,
  HrmIconChip,
  type HrmIconName,
  HrmOutdatedRow,
  HrmRetryRow,
  HrmScreenState,
  HrmSectionCard,
  HrmStatusPill,
  Text,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { useRouteParam } from '@/hooks/useRouteParam';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import type { PatternEmployee, WeeklyPattern } from '../../shifts/rostersApi';
import {
  useAllShiftTemplatesQuery,
  useWeeklyPatternEmployeesUsingQuery,
  useWeeklyPatternQuery,
} from '../../shifts/useRostersQueries';
import { useTeamAccess } from '../../useTeamAccess';
import {
  PATTERN_WEEKDAY_LABEL,
  PATTERN_WEEKDAYS,
  patternDay,
  patternDayTexts,
  type PatternDayTexts,
} from './patternRules';

export function WeeklyPatternDetailScreen() {
  const { allowed } = useTeamAccess();
  const id = useRouteParam('id');
  const query = useWeeklyPatternQuery(id, { refetchOnMount: 'always', keepData: false });
  const using = useWeeklyPatternEmployeesUsingQuery(id, { refetchOnMount: 'always', keepData: false });
  const { data: templates, isLoading } = useAllShiftTemplatesQuery({ state: 'active' });
  if (!allowed) return <HrmTeamAccessDenied title="Mẫu tuần" />;

  const pattern = query.data;
  const { isError, ...state } = joinQueries(query);
  const people = joinQueries(using);
  const employees = using.data ?? [];
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title={pattern?.name ?? 'Mẫu tuần'} />
      <HrmScreenState
        {...state}
        isError={!!id && (isError || pattern === null)}
        skeleton={<HrmDetailSkeleton sections={2} />}
      >
        <HrmOutdatedRow list={state} what="Mẫu này" />
        {pattern && (
          <ScrollView contentContainerStyle={hrmLayout.form}>
            <SummaryCard pattern={pattern} users={people.isError ? '—' : employees.length} />
            {people.isError && <HrmRetryRow text="Chưa tải được những người đang dùng mẫu" onRetry={people.onRetry} />}
            <HrmCallout>
              Mẫu tuần của từng người do bộ phận nhân sự khai. Quản lý chỉ xem mẫu và những người đang dùng.
            </HrmCallout>
            {pattern.state !== 'active' && (
              <HrmCallout tone="warning" title="Mẫu tuần đang tạm ngưng">
                Liên hệ bộ phận nhân sự nếu cần kích hoạt lại.
              </HrmCallout>
            )}
            <HrmSectionCard title="Lịch 7 ngày">
              {PATTERN_WEEKDAYS.map((weekday, index) => (
                <DayRow
                  key={weekday}
                  label={PATTERN_WEEKDAY_LABEL[weekday]}
                  isFirst={!index}
                  {...patternDayTexts(patternDay(pattern, weekday), templates, isLoading)}
                />
              ))}
            </HrmSectionCard>
            {employees.length > 0 && (
              <HrmSectionCard title="NV đang dùng Mẫu tuần này">
                {employees.map((employee, index) => (
                  <EmployeeRow key={employee.employeeId} employee={employee} isFirst={!index} />
                ))}
              </HrmSectionCard>
            )}
          </ScrollView>
        )}
      </HrmScreenState>
    </Page>
  );
}

function SummaryCard({ pattern, users }: { pattern: WeeklyPattern; users: number | string }) {
  const { name, description, state, appliedCount } = pattern;
  const isActive = state === 'active';
  return (
    <View style={[hrmLayout.card, hrmLayout.stack]}>
      <View style={hrmLayout.row}>
        <HrmIconChip icon="calendar-outline" tone="brand" />
        <View style={hrmLayout.fill}>
          <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
            {name}
          </Text>
          {!!description && (
            <Text size={12} color="on-surface-variant" numberOfLines={2}>
              {description}
            </Text>
          )}
        </View>
        <HrmStatusPill label={isActive ? 'Hoạt động' : 'Tạm ngưng'} tone={isActive ? 'success' : 'neutral'} />
      </View>
      <View style={hrmLayout.divider} />
      <View style={hrmLayout.wrap}>
        <Count icon="repeat" text={`Đã áp dụng ${appliedCount ?? 0} lần`} />
        <Count icon="people-outline" text={`${users} NV đang dùng`} />
      </View>
    </View>
  );
}

const Count = ({ icon, text }: { icon: HrmIconName; text: string }) => (
  <View style={styles.count}>
    <HrmIcon name={icon} size={15} />
    <Text size={13} narrowSize={12}>
      {text}
    </Text>
  </View>
);

const DayRow = ({ label, isFirst, isOff, text, places }: PatternDayTexts & { label: string; isFirst: boolean }) => (
  <View style={[styles.row, !isFirst && styles.divided]}>
    <View style={[styles.dot, !isOff && styles.working]} />
    <View style={hrmLayout.fill}>
      <Text weight="semibold" size={13}>
        {label}
      </Text>
      <Text size={13} color="on-surface-variant" numberOfLines={2}>
        {text}
      </Text>
      {places !== undefined && (
        <View style={styles.places}>
          <HrmIcon
            name={places ? 'location-outline' : 'alert-circle-outline'}
            size={13}
            color={places ? 'on-surface-variant' : 'warning-amber-strong'}
          />
          <Text
            size={12}
            color={places ? 'on-surface-variant' : 'warning-amber-strong'}
            numberOfLines={places ? 1 : undefined}
            style={hrmLayout.shrink}
          >
            {places ?? 'Ca mẫu chưa gán địa điểm — không NV nào áp được ngày này'}
          </Text>
        </View>
      )}
    </View>
  </View>
);

const EmployeeRow = ({ employee, isFirst }: { employee: PatternEmployee; isFirst: boolean }) => {
  const name = employee.fullName || employee.employeeCode;
  return (
    <View style={[styles.row, !isFirst && styles.divided]}>
      <HrmAvatarInitials name={name || '?'} size={30} />
      <Text size={14} numberOfLines={2} style={hrmLayout.fill}>
        {name || employee.employeeId}
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  count: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 10 },
  divided: { borderTopWidth: 1, borderTopColor: hrmPalette['surface-variant'] },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: hrmPalette['outline-variant'] },
  working: { backgroundColor: hrmPalette.primary },
  places: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 2 },
});
