import { HrmStatusPill } from '@/components/hrm';
import { EMPLOYEE_STATUS_LABEL, EMPLOYEE_STATUS_TONE } from './employeeLabels';

/** Whether somebody works here at present; nothing for a status that isn't known. */
export function EmployeeStatusPill({ status }: { status: string | null | undefined }) {
  const label = EMPLOYEE_STATUS_LABEL[status ?? ''];
  return label ? <HrmStatusPill label={label} tone={EMPLOYEE_STATUS_TONE[status ?? '']} /> : null;
}
