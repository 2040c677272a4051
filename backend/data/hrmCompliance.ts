/*
 * Builds the list of labour-rule violations, each tied to an employee of the HRM data. `violation`
 * copies the employee's name, code, status and unit into the record and fills in defaults, while
 * the entry passed to it supplies the rule, the measured value and the limit. Times are counted
 * back from the moment the list is made, so the records stay recent. A correction points to
 * another record by id, which makes the numbers passed to `violation` part of the data.
 */
import type { ComplianceViolation } from '@/features/hrm/compliance/complianceApi';
import { held } from '../held';
import { employeeOf, hoursFromNow, uuid } from './hrmEmployees';

/**
 * The picked fields have no default and must be given, even as null like the sixth message. The
 * partial half lets an entry set or replace any other field.
 */
type Entry = Pick<
  ComplianceViolation,
  'ruleCode' | 'ruleName' | 'severity' | 'outcome' | 'context' | 'actualValue' | 'thresholdLimit' | 'message'
> &
  Partial<ComplianceViolation>;

const violation = (number: number, employee: number, hoursAgo: number, entry: Entry): ComplianceViolation => {
  // The number must belong to an existing employee: 12 becomes `uuid(12)`, and an unknown one
  // would throw here.
  const { id: employeeId, fullName, employeeCode, status, primaryAppointment } = employeeOf(uuid(employee))!;
  // The entry is spread last so that it wins over the defaults. The third violation names `uuid(4,
  // 14)` as its correction, the id that number 4 gets here, so renumbering one means changing the
  // other.
  return {
    id: uuid(number, 14),
    employeeId,
    employeeName: fullName,
    employeeCode,
    employeeStatus: status,
    orgUnitName: primaryAppointment.orgUnit?.name,
    isProtectedRule: false,
    occurredAt: hoursFromNow(-hoursAgo),
    exceptionApprovalId: null,
    hasCorrection: false,
    correctionIds: [],
    needsReview: false,
    ...entry,
  };
};

/** The fourth corrects the third. */
export const violations = held<ComplianceViolation[]>(() => [
  violation(1, 12, 5, {
    ruleCode: 'LD-137-NIGHT',
    ruleName: 'Không xếp ca đêm cho lao động nuôi con dưới 12 tháng',
    isProtectedRule: true,
    severity: 'hard',
    outcome: 'auto_blocked',
    context: 'scheduling',
    actualValue: '2 giờ',
    thresholdLimit: '0 giờ',
    message: 'Ca tối kết thúc lúc 24:00 khi nhân viên đang nuôi con dưới 12 tháng.',
    relatedEntityType: 'shift',
    callerBc: 'vhc',
    needsReview: true,
  }),
  violation(2, 16, 28, {
    ruleCode: 'LD-107-MONTH',
    ruleName: 'Tăng ca vượt 40 giờ trong tháng',
    severity: 'hard',
    outcome: 'pending',
    context: 'approval',
    actualValue: '43,5 giờ',
    thresholdLimit: '40 giờ',
    message: 'Đơn tăng ca đưa tổng giờ làm thêm của tháng vượt giới hạn.',
    relatedEntityType: 'overtime_request',
    callerBc: 'dn',
  }),
  violation(3, 10, 50, {
    ruleCode: 'LD-109-REST',
    ruleName: 'Nghỉ giữa hai ca dưới 12 giờ',
    severity: 'warning',
    outcome: 'marked',
    context: 'scheduling',
    actualValue: '9 giờ',
    thresholdLimit: '12 giờ',
    message: 'Ca sáng bắt đầu 9 giờ sau khi ca tối kết thúc.',
    relatedEntityType: 'shift',
    callerBc: 'vhc',
    hasCorrection: true,
    correctionIds: [uuid(4, 14)],
  }),
  violation(4, 10, 26, {
    ruleCode: 'LD-109-REST',
    ruleName: 'Nghỉ giữa hai ca dưới 12 giờ',
    severity: 'warning',
    outcome: 'approved',
    context: 'finalize',
    actualValue: '11,5 giờ',
    thresholdLimit: '12 giờ',
    message: 'Giờ ra của ca tối đã được đính chính.',
    relatedEntityType: 'adjustment',
    callerBc: 'tc',
  }),
  violation(5, 9, 75, {
    ruleCode: 'LD-111-WEEK',
    ruleName: 'Làm việc 7 ngày liên tục không có ngày nghỉ',
    severity: 'warning',
    outcome: 'pending',
    context: 'scheduling',
    actualValue: '7 ngày',
    thresholdLimit: '6 ngày',
    message: 'Lịch tuần không có ngày nghỉ nào.',
    relatedEntityType: 'shift',
    callerBc: 'kl',
  }),
  violation(6, 26, 90, {
    ruleCode: 'LD-105-DAY',
    ruleName: 'Làm việc quá 12 giờ trong ngày',
    severity: 'hard',
    outcome: 'rejected',
    context: 'finalize',
    actualValue: '13 giờ',
    thresholdLimit: '12 giờ',
    message: null,
    relatedEntityType: 'finalize_job',
    callerBc: 'tc',
  }),
]);
