import { HrmStatusPill } from '@/components/hrm';
import { EMPLOYEE_STATUS_LABEL, EMPLOYEE_STATUS_TONE } from './employeeLabels';

/** Whether somebody works here at present; nothing for a status that isn't known. */
export function EmployeeStatusPill({ status, solid }: { status: string | null | undefined; solid?: boolean }) {
  const label = EMPLOYEE_STATUS_LABEL[status ?? ''];
  if (!label) return null;
  return <HrmStatusPill variant={solid ? 'solid' : 'soft'} label={label} tone={EMPLOYEE_STATUS_TONE[status ?? '']} />;
}
