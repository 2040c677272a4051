/*
 * Checks the texts for changed fields and for reasons, including values that must stay hidden and
 * codes that have no label.
 */
import { auditReasonText, formatAuditChange } from './profileHistory';

// The time 17:00 UTC is already the next day in Vietnam, yet 02/06 is expected: the date is taken
// as written. 'constructor' makes sure that a property inherited from Object isn't taken for a
// label.
test.each<[string, unknown, unknown, string]>([
  ['birthdate', '1990-05-20', '1990-06-02T17:00:00Z', 'Ngày sinh: 20/05/1990 → 02/06/1990'],
  ['status', 'pending', 'not_joining', 'Trạng thái: Chờ tiếp nhận → Không nhận việc'],
  ['contractType', 'constructor', 'full_time', 'Loại hợp đồng: constructor → Toàn thời gian'],
  ['gender', 'male', 'female', 'Giới tính: male → female'],
  ['cccd', '***', '0790', 'CCCD: đã thay đổi'],
  ['avatarUrl', null, 'https://store/a', 'Ảnh đại diện: đã thay đổi'],
  ['kinInfo', {}, { name: 'Lan' }, 'Người liên hệ khẩn cấp: — → {"name":"Lan"}'],
  ['workHours', 12.5, false, 'workHours: 12.5 → false'],
  ['phone', undefined, '', 'Số điện thoại: — → '],
])('a change of %s from %j to %j', (field, oldValue, newValue, text) =>
  expect(formatAuditChange({ field, oldValue, newValue })).toBe(text),
);

// A dash separates code and remark only with spaces on both sides, so 'onboard-ghi chú' stays as
// it is.
test.each([
  ['offboard:resignation', 'Kết thúc hợp đồng'],
  ['offboard:termination — Vi phạm nội quy', 'Kết thúc hợp đồng — Vi phạm nội quy'],
  ['onboard - ghi chú', 'Tiếp nhận hồ sơ — ghi chú'],
  ['onboard-ghi chú', 'onboard-ghi chú'],
  ['Cập nhật hồ sơ cá nhân (self-service)', 'Chủ hồ sơ tự cập nhật'],
  ['  ', undefined],
  [null, undefined],
])('the reason %j reads %j', (reason, text) => expect(auditReasonText(reason)).toBe(text));
