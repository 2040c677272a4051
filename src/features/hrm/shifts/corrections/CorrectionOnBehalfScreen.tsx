/*
 * Lets a manager file a correction for a subordinate. The choices build on each other: the
 * employee decides which shifts are loaded, the shift brings up the remaining fields, and the type
 * shapes the details. This screen holds the employee and the open sheet, while `useCorrectionForm`
 * holds the shift, the values and the sending. A new employee therefore has to reset the form by
 * hand, and once a request is sent the confirmation replaces the form.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { HrmAvatarInitials, HrmCallout, HrmHeader, HrmIcon, PressableView, Text, TitleAndNote } from '@/components/hrm';
import { Page } from '@/components/layout';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { ictTodayIso } from '@/utils/vietnamTime';
import type { Subordinate } from '../../employees/employeesApi';
import { useAllSubordinatesQuery, useMyProfileQuery } from '../../employees/useEmployeesQueries';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import { isAnnualLeave } from '../../leaves/balanceRules';
import { availableOf } from '../../leaves/leaveRules';
import { useTeamLeaveBalancesQuery } from '../../leaves/useLeavesQueries';
import { useTeamAccess } from '../../useTeamAccess';
import { useEmployeeShiftsQuery } from '../useShiftsQueries';
import { CorrectionDetails } from './CorrectionDetails';
import { correctableRange } from './correctionForm';
import { CorrectionFormArea, ReasonAndEvidence, CorrectionTypeField, UnpaidHalfNotice } from './CorrectionFormParts';
import { OPTIONS_ON_BEHALF, type CorrectionTypeOption } from './correctionTypes';
import { CorrectionSentView } from './CorrectionSentView';
import { CorrectionTypeSheet } from './CorrectionTypeSheet';
import { EmployeePickerSheet, positionOf } from './EmployeePickerSheet';
import { ShiftField } from './ShiftField';
import { ShiftPickerSheet } from './ShiftPickerSheet';
import { useCorrectionForm } from './useCorrectionForm';

const TITLE = 'Tạo đơn chỉnh công';
/**
 * On this screen the type's own flag settles whether evidence is needed; nothing else about the
 * request is considered.
 */
const needsEvidence = ({ evidenceRequired }: CorrectionTypeOption) => evidenceRequired;

/** The employee's remaining annual leave; undefined if the service doesn't tell the manager. */
function useAnnualLeaveOf(employeeId: string): number | undefined {
  // Asks for the team's balances, up to 200 rows, and not for one person's, so choosing another
  // employee only searches the same rows again.
  const rows = useTeamLeaveBalancesQuery({ limit: 200 }).data;
  // Both conditions are needed, since a person can have rows for several kinds of leave.
  return availableOf(rows?.find((each) => each.employeeId === employeeId && isAnnualLeave(each)));
}

export function CorrectionOnBehalfScreen() {
  const { allowed } = useTeamAccess();
  const me = useMyProfileQuery();
  // Depends on the manager's own id, which is undefined until the profile has loaded. That is why
  // the employee picker is given the joined state of both queries.
  const team = useAllSubordinatesQuery(me.data?.id);
  const [employeeId, setEmployeeId] = useState('');
  // Looked up in the loaded team, so it stays undefined for the initial empty id and for an id
  // that the team doesn't contain. The code below tests `employee`, not `employeeId`. The `?.`
  // allows for empty entries in the list, which the picker filters out too.
  const employee = team.data?.find((member) => member?.id === employeeId);
  // Worked out once, on the first render, so the range stays the same if the day changes while the
  // form is open.
  const [range] = useState(() => correctableRange(ictTodayIso()));
  // Follows the chosen employee, and asks for fresh shifts on mount because the request is based
  // on their current state.
  const shifts = useEmployeeShiftsQuery(employeeId, range, { refetchOnMount: 'always', keepData: false });
  const annualLeave = useAnnualLeaveOf(employeeId);
  const form = useCorrectionForm({
    // No shifts without an employee: the request would be sent as the manager's own.
    shifts: employee && shifts.data,
    types: OPTIONS_ON_BEHALF,
    employee,
    needsEvidence,
  });
  // A single value, so two sheets can't be open at once; null unmounts whichever is showing.
  const [sheet, setSheet] = useState<'employee' | 'shift' | 'type' | null>(null);
  // Placed after the hooks, which have to run in the same order on every render.
  if (!allowed) return <HrmTeamAccessDenied title={TITLE} />;
  // Gets the loaded shifts as well, because the sent request names its shift only by id.
  if (form.sent) return <CorrectionSentView sent={form.sent} types={form.types} shifts={shifts.data} />;

  // Picking a shift also sets a starting type: 'absent_to_present' for an absent shift, 'time_fix'
  // for one in any other state. Picking another type then drops the attachments but keeps the
  // reason.
  const { values, change, shift } = form;
  const close = () => setSheet(null);
  // Later fields appear only once the earlier choice is made. The leave notice needs a known
  // balance below 0.5: it shows for 0, but not for 0.5 or undefined, where a warning would be a
  // guess.
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title={TITLE} />
      <CorrectionFormArea form={form}>
        <HrmCallout tone="info" title="Tạo đơn thay nhân viên">
          Đơn tạo thay sẽ gửi THẬT cho nhân viên đã chọn. Bạn là người tạo nên sẽ không nằm trong nhóm duyệt
          (Four-Eyes). Danh sách ca lấy theo lịch ca thật của nhân viên cấp dưới trong tháng.
        </HrmCallout>
        <SectionLabel>Chọn nhân viên</SectionLabel>
        <EmployeeField employee={employee} onPress={() => setSheet('employee')} />
        {employee && (
          <>
            <SectionLabel>Chọn ca cần chỉnh</SectionLabel>
            <ShiftField
              shift={shift}
              title="Chọn ca cần chỉnh công"
              hint="Ca trong tháng của nhân viên đã chọn"
              onPress={() => setSheet('shift')}
            />
          </>
        )}
        {shift && (
          <>
            <CorrectionTypeField form={form} onPress={() => setSheet('type')} />
            <CorrectionDetails form={form} isOnBehalf />
            {values.type === 'half_day_convert' && annualLeave !== undefined && annualLeave < 0.5 && (
              <UnpaidHalfNotice available={annualLeave} />
            )}
            <ReasonAndEvidence
              form={form}
              placeholder="Mô tả lý do chỉnh công thay nhân viên..."
              hint="Đính kèm ảnh/tài liệu minh chứng. Tối đa 5 tệp."
            />
          </>
        )}
      </CorrectionFormArea>
      {sheet === 'employee' && (
        <EmployeePickerSheet
          members={(team.data ?? []).filter(Boolean)}
          state={joinQueries(me, team)}
          selectedId={employeeId}
          onSelect={(id) => {
            setEmployeeId(id);
            // The shift belongs to the employee chosen before. Clearing it also hides the fields
            // that depend on it until a new one is picked.
            form.chooseShift(undefined);
            // The last failure was about the previous employee's request.
            form.clearFailure();
            // Keeps a reason and files written for one employee out of a request for another.
            change({ reason: '', attachments: [] });
          }}
          onClose={close}
        />
      )}
      {sheet === 'shift' && (
        <ShiftPickerSheet
          shifts={shifts.data ?? []}
          state={joinQueries(shifts)}
          errorText="Không tải được lịch ca của nhân viên. Vui lòng thử lại."
          emptyHint="Nhân viên này chưa có ca nào trong tháng để chỉnh công."
          selectedId={shift?.id}
          onSelect={({ id, state }) =>
            form.chooseShift(id, { type: state === 'absent' ? 'absent_to_present' : 'time_fix' })
          }
          onClose={close}
        />
      )}
      {sheet === 'type' && (
        <CorrectionTypeSheet
          types={form.types}
          current={values.type}
          onSelect={(type) => change({ type, attachments: [] })}
          onClose={close}
        />
      )}
    </Page>
  );
}

const SectionLabel = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" weight="semibold" size={11} color="on-surface-variant" style={styles.label}>
    {children}
  </Text>
);

/**
 * Serves both before and after the choice: without an employee it invites a tap, with one it shows
 * the name and position and a swap icon.
 */
const EmployeeField = ({ employee, onPress }: { employee: Subordinate | undefined; onPress: () => void }) => (
  <PressableView
    testID="CorrectionForm#employee"
    onPress={onPress}
    style={[hrmLayout.card, hrmLayout.row]}
    pressedStyle={hrmLayout.pressedRow}
  >
    <HrmAvatarInitials name={employee?.fullName} uri={employee?.avatarUrl} />
    <TitleAndNote note={employee ? positionOf(employee) : 'Bấm để chọn nhân viên cần tạo đơn chỉnh công'}>
      {employee?.fullName ?? 'Chọn nhân viên cấp dưới'}
    </TitleAndNote>
    <HrmIcon name={employee ? 'swap-horizontal-outline' : 'chevron-forward'} size={18} />
  </PressableView>
);

const styles = StyleSheet.create({
  label: { marginHorizontal: 16, marginBottom: 6, textTransform: 'uppercase', letterSpacing: 0.4 },
});
