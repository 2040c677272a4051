/*
 * Lets the person tick the employees who are to work overtime, with a search, a button for the
 * whole list and further pages on demand. The form owns the state: the list, the search text, the
 * selection and the errors come from it, and presses go back to it. The rows read their own tick
 * from the selection, while loading, failure and the empty list are left to HrmScreenState.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import {
  HrmAvatarInitials,
  HrmIcon,
  HrmInlineListSkeleton,
  HrmScreenState,
  PressableView,
  Text,
} from '@/components/hrm';
import { SteadyRows } from '@/components/SteadyRows';
import SearchBar from '@/components/widgets/SearchBar';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_OVERTIME_CHIP_BG, HRM_OVERTIME_NAVY } from '@/theme/hrmTones';
import { type Selection, useIsSelected } from '@/hooks/useSelection';
import type { Subordinate } from '../employees/employeesApi';
import type { OtAssignForm } from './useOtAssignForm';

/** With more people than this the search is shown. */
const SEARCHED_ABOVE = 8;

/**
 * The search shows from 9 people on, or with fewer when more pages exist. It also stays while a
 * search is on: otherwise one that finds two people would remove the field needed to clear it.
 */
export function EmployeePicker({ form }: { form: OtAssignForm }) {
  const { list, search, setSearch, searched, selection, selected, toggle, errors } = form;
  // There are two sets of failure flags. These concern the list itself and replace it on the
  // screen; those inside nextPages concern a further page and just change the button below the
  // rows.
  const { records: employees, nextPages, isLoading, isError, hasFailed, error, onRetry } = list;
  // Decides the caption alone; what a press does is up to form.toggleAll.
  const hasAll = selected.size === employees.length;
  return (
    <View style={styles.picker}>
      {employees.length > 0 && (
        <PressableView onPress={form.toggleAll} style={styles.all} pressedStyle={hrmLayout.pressedLight}>
          <Text weight="semibold" size={14} color="primary">
            {hasAll ? 'Bỏ chọn tất cả' : 'Chọn tất cả'}
          </Text>
        </PressableView>
      )}
      {(employees.length > SEARCHED_ABOVE || nextPages.hasMore || searched || search) && (
        <SearchBar
          testID="OtAssignScreen#search"
          value={search}
          onChangeText={setSearch}
          placeholder="Tìm theo tên hoặc mã NV"
          accessibilityLabel="Tìm theo tên hoặc mã NV"
          showClearButton
          onClear={() => setSearch('')}
          containerStyle={styles.search}
        />
      )}
      <HrmScreenState
        {...{ isLoading, isError, hasFailed, error, onRetry }}
        isEmpty={!employees.length}
        skeleton={<HrmInlineListSkeleton rows={4} />}
        emptyIcon="people-outline"
        emptyTitle={search.trim() ? 'Không tìm thấy nhân viên phù hợp' : 'Không có nhân viên để giao OT'}
      >
        <SteadyRows view={searched}>
          {employees.map((employee) => (
            <EmployeeRow key={employee.id} employee={employee} selection={selection} onToggle={toggle} />
          ))}
        </SteadyRows>
        <MoreEmployees {...nextPages} />
      </HrmScreenState>
      {!!errors.employeeIds && (
        <Text accessibilityLiveRegion="polite" size={12} color="error-strong" style={styles.error}>
          {errors.employeeIds}
        </Text>
      )}
    </View>
  );
}

type RowProps = {
  /**
   * The whole record, not just its id: the selection keeps it, and AssignQuotas reads the name and
   * the unit from there.
   */
  employee: Subordinate;
  selection: Selection<Subordinate>;
  /**
   * Takes the employee as its argument, so the picker can pass the same `toggle` to each row
   * instead of a new function.
   */
  onToggle: (employee: Subordinate) => void;
};

/**
 * The entire row is a single checkbox for screen readers; the icon at its end only mirrors the
 * state and has no press of its own.
 */
function EmployeeRow({ employee, selection, onToggle }: RowProps) {
  const { id, fullName, avatarUrl, jobTitleName } = employee;
  // Asked for by id within the row, so the picker needn't work out a flag for each employee.
  const isChosen = useIsSelected(selection, id);
  return (
    <PressableView
      testID={`OtAssignScreen#employee-${id}`}
      accessibilityRole="checkbox"
      aria-checked={isChosen}
      onPress={() => onToggle(employee)}
      style={[styles.row, isChosen && styles.chosen]}
      pressedStyle={hrmLayout.pressedLight}
    >
      <HrmAvatarInitials name={fullName} uri={avatarUrl} size={36} />
      <View style={hrmLayout.fill}>
        <Text weight="medium" size={14} narrowSize={13} numberOfLines={2}>
          {fullName}
        </Text>
        {!!jobTitleName && (
          <Text size={12} color="on-surface-variant">
            {jobTitleName}
          </Text>
        )}
      </View>
      <HrmIcon
        name={isChosen ? 'checkbox' : 'square-outline'}
        size={22}
        color={isChosen ? HRM_OVERTIME_NAVY : 'outline'}
      />
    </PressableView>
  );
}

const MoreEmployees = ({ hasMore, isComing, hasFailed, onLoadMore, onRetry }: OtAssignForm['list']['nextPages']) => {
  // Comes before the other checks, so that the spinner takes the button's place and a page can't
  // be requested again while it is on its way.
  if (isComing) return <ActivityIndicator color={hrmPalette.primary} style={styles.more} />;
  if (!hasMore) return null;
  // After a failure the caption stays the same, but the press retries the failed page.
  return <CButton title="Tải thêm nhân viên" variant="ghost" onPress={hasFailed ? onRetry : onLoadMore} />;
};

/**
 * `chosen` sets just a background, so ticking a row doesn't shift the ones below it.
 */
const styles = StyleSheet.create({
  picker: { paddingBottom: 8 },
  all: { minHeight: 48, alignSelf: 'flex-start', justifyContent: 'center', paddingHorizontal: 16 },
  search: { marginHorizontal: 16, marginBottom: 8 },
  row: { ...hrmLayout.row, gap: 10, minHeight: 56, paddingHorizontal: 16, paddingVertical: 8 },
  chosen: { backgroundColor: HRM_OVERTIME_CHIP_BG },
  more: { paddingVertical: 14 },
  error: { paddingHorizontal: 16, paddingTop: 4 },
});
