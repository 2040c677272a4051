/*
 * Reads the shift, employee, date and name from the route and shows the attendance body under a
 * header, or a refusal if the person has no team access. The header's date comes from the fetched
 * shift, not from the route.
 */
import { HrmHeader } from '@/components/hrm';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import { useRouteParam } from '@/hooks/useRouteParam';
import { formatVnDate } from '@/utils/vietnamTime';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import { useTeamAccess } from '../../useTeamAccess';
import { ShiftAttendanceBody } from './ShiftAttendanceBody';
import { useOpenedShift } from './useOpenedShift';

export function ShiftAttendanceScreen() {
  const { allowed } = useTeamAccess();
  const [shiftId, employeeId] = [useRouteParam('shiftId'), useRouteParam('employeeId')];
  const [date, fullName] = [useRouteParam('date'), useRouteParam('fullName')];
  // Undefined until the shift has arrived, and so is the subtitle.
  const shift = useOpenedShift(shiftId, employeeId, date).data?.shift;
  // Returns only after all hooks have run, because their order must be the same in each render.
  if (!allowed) return <HrmTeamAccessDenied title="Chi tiết ca" />;
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Chi tiết ca" subtitle={shift && formatVnDate(shift.date)} />
      <ShiftAttendanceBody shiftId={shiftId} employeeId={employeeId} date={date} fullName={fullName} />
    </Page>
  );
}
