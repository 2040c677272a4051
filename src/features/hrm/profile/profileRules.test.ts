/*
 * Follows an edit of the profile through its rules: what the form accepts, what a save sends, what
 * can't be cleared and how a stored profile is compared with a change. The cases share one stored
 * profile, so the expected results depend on its values. It has no temporary address, which some
 * of the cases rely on.
 */
import type { EmployeeProfile } from '../employees/employeesApi';
import {
  changeOf,
  clearingErrors,
  editValuesOf,
  formatEmergencyContact,
  holdsChange,
  profileEditSchema,
  type ProfileField,
  type Typed,
} from './profileRules';

/**
 * The keys of kinInfo are spelled in mixed case on purpose: 'hoTen', 'quanHe' and 'SDT' are found
 * only when compared in lower case.
 */
const profile: EmployeeProfile = {
  id: '1',
  phone: '0900000001',
  email: 'thao@velm.example',
  permanentAddress: '3 Trần Hưng Đạo',
  kinInfo: { hoTen: 'Nguyễn Thị Lan', quanHe: 'Mẹ', SDT: '0911222333', name: 7 },
};

const BAD_PHONE = { message: 'Số điện thoại không hợp lệ (10 số, bắt đầu bằng 0)' };
// An empty text passes, but spaces alone fail for phone and email. The address of 500 letters has
// a space at each end and still passes, because it is trimmed before its length is checked.
test.each<[ProfileField, string, { message: string } | { accepted: string }]>([
  ['phone', ' 0900000001 ', { accepted: '0900000001' }],
  ['phone', '', { accepted: '' }],
  ['phone', '   ', BAD_PHONE],
  ['phone', '090000000', BAD_PHONE],
  ['emergencyPhone', '+84900000001', BAD_PHONE],
  ['email', ' a@b.vn ', { accepted: 'a@b.vn' }],
  ['email', '', { accepted: '' }],
  ['email', ' ', { message: 'Email không hợp lệ' }],
  ['permanentAddress', ` ${'a'.repeat(500)} `, { accepted: 'a'.repeat(500) }],
  ['temporaryAddress', 'a'.repeat(501), { message: 'Tối đa 500 ký tự' }],
])('the field %s with "%s": %j', (field, text, expected) => {
  // With partial() a single field can be parsed without the others being reported as missing.
  const { data, error } = profileEditSchema.partial().safeParse({ [field]: text });
  expect(error ? { message: error.issues[0]!.message } : { accepted: data[field] }).toEqual(expected);
});

// Typing the stored text again sends nothing. A contact is sent with all its filled parts even if
// only the relationship was typed, and clearing all three parts sends null.
test.each<[Typed, object]>([
  [{}, {}],
  [{ phone: '0900000002' }, { phone: '0900000002' }],
  [{ phone: '0900000001', email: 'thao@velm.example' }, {}],
  [{ email: 'moi@velm.example' }, { email: 'moi@velm.example' }],
  [
    { emergencyRelationship: 'Dì' },
    { emergencyContact: { name: 'Nguyễn Thị Lan', relationship: 'Dì', phone: '0911222333' } },
  ],
  [{ emergencyName: '', emergencyRelationship: '', emergencyPhone: '' }, { emergencyContact: null }],
])('typing %j sends %j', (typed, change) => expect(changeOf(typed, profile)).toEqual(change));

test('a stored phone number or email can’t be cleared', () => {
  const typed = { phone: '', temporaryAddress: '', email: '', emergencyName: '' };
  // The temporary address isn't reported because nothing is stored there, and the emergency name
  // isn't because a contact may be cleared.
  expect(clearingErrors(typed, editValuesOf(profile))).toEqual({
    phone: 'Không xoá được số điện thoại',
    email: 'Không xoá được email',
  });
});

// 'full_name' isn't among the known keys, so only the phone number remains.
test.each([
  [profile.kinInfo, 'Nguyễn Thị Lan (Mẹ) · 0911222333'],
  [{ phone: '0911222333', full_name: 'Lan' }, '0911222333'],
  [null, ''],
])('the emergency contact %j reads "%s"', (kinInfo, text) => expect(formatEmergencyContact(kinInfo)).toBe(text));

// A contact with only a name is compared as if its other parts were empty, so it doesn't match the
// stored one.
test.each([
  [{}, true],
  [
    { phone: '0900000001', emergencyContact: { name: 'Nguyễn Thị Lan', relationship: 'Mẹ', phone: '0911222333' } },
    true,
  ],
  [{ phone: '0900000002' }, false],
  [{ emergencyContact: { name: 'Nguyễn Thị Lan' } }, false],
  [{ emergencyContact: null }, false],
])('the stored profile contains the change %j: %s', (change, holds) =>
  expect(holdsChange(profile, change)).toBe(holds),
);
