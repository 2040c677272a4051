import { z } from 'zod';
import type { EmergencyContact, EmployeeProfile, ProfileChange } from '../employees/employeesApi';

/** The texts of the edit form. */
export type ProfileEditValues = z.infer<typeof profileEditSchema>;
export type ProfileField = keyof ProfileEditValues;
type Stored = Pick<EmployeeProfile, 'email' | 'kinInfo'>;

const trimmed = (text: string) => text.trim();
/** An empty text is accepted, but spaces alone aren't. */
const emptyOr = (isGood: (text: string) => boolean, message: string) =>
  z
    .string()
    .refine((text) => text === '' || isGood(text.trim()), message)
    .transform(trimmed);
const phoneField = emptyOr((text) => /^0\d{9}$/.test(text), 'Số điện thoại không hợp lệ (10 số, bắt đầu bằng 0)');
const addressField = z.string().trim().max(500, 'Tối đa 500 ký tự');
const freeText = z.string().trim();

export const profileEditSchema = z.object({
  phone: phoneField,
  permanentAddress: addressField,
  temporaryAddress: addressField,
  email: emptyOr((text) => z.email().safeParse(text).success, 'Email không hợp lệ'),
  emergencyName: freeText,
  emergencyRelationship: freeText,
  emergencyPhone: phoneField,
});

/** The HR department names the fields for the next of kin as it likes. These names are in use, here in lower case. */
const KIN_INFO_KEYS = {
  name: ['name', 'fullname', 'hoten', 'hovaten', 'tenthannhan'],
  relationship: ['relationship', 'relation', 'quanhe', 'moiquanhe'],
  phone: ['phone', 'sdt', 'phonenumber', 'tel', 'sodienthoai'],
};

export function emergencyContactFromKinInfo(kinInfo: EmployeeProfile['kinInfo']): Required<EmergencyContact> {
  const pick = (keys: readonly string[]) => {
    const found = Object.entries(kinInfo ?? {}).find(
      ([key, value]) => typeof value === 'string' && keys.includes(key.toLowerCase()),
    );
    return (found?.[1] as string | undefined) ?? '';
  };
  return {
    name: pick(KIN_INFO_KEYS.name),
    relationship: pick(KIN_INFO_KEYS.relationship),
    phone: pick(KIN_INFO_KEYS.phone),
  };
}

export function formatEmergencyContact(kinInfo: EmployeeProfile['kinInfo']): string {
  const { name, relationship, phone } = emergencyContactFromKinInfo(kinInfo);
  const person = [name, relationship && `(${relationship})`].filter(Boolean).join(' ');
  return [person, phone].filter(Boolean).join(' · ');
}

/** What the form shows of a record. */
export function editValuesOf(profile: EmployeeProfile): ProfileEditValues {
  const { phone, permanentAddress, temporaryAddress, email, kinInfo } = profile;
  const contact = emergencyContactFromKinInfo(kinInfo);
  return {
    phone: phone ?? '',
    permanentAddress: permanentAddress ?? '',
    temporaryAddress: temporaryAddress ?? '',
    email: email ?? '',
    emergencyName: contact.name,
    emergencyRelationship: contact.relationship,
    emergencyPhone: contact.phone,
  };
}

/** The service ignores empty texts in these fields, so they can't be cleared. */
const CLEAR_ERROR = {
  phone: 'Không xoá được số điện thoại',
  email: 'Không xoá được email',
  permanentAddress: 'Không xoá được địa chỉ thường trú',
  temporaryAddress: 'Không xoá được địa chỉ tạm trú',
} as const satisfies Partial<Record<ProfileField, string>>;

/** What the person has typed, by field. All other fields show the stored profile. */
export type Typed = Partial<ProfileEditValues>;

/** Error messages for the fields that the person has cleared although the profile has a text. */
export const clearingErrors = (typed: Typed, stored: ProfileEditValues): Typed =>
  Object.fromEntries(
    Object.entries(CLEAR_ERROR).filter(
      ([field]) => typed[field as ProfileField] === '' && stored[field as ProfileField],
    ),
  );

/** Leaves out texts that the stored profile has by now: they are no changes any more. */
export const stillTyped = (typed: Typed, stored: ProfileEditValues): Typed =>
  Object.fromEntries(Object.entries(typed).filter(([field, text]) => text !== stored[field as ProfileField]));

export function buildProfilePatch(values: ProfileEditValues, { email, kinInfo }: Stored): ProfileChange {
  const patch: ProfileChange = {};
  for (const field of ['phone', 'permanentAddress', 'temporaryAddress'] as const)
    if (values[field]) patch[field] = values[field];
  if (values.email && values.email !== (email ?? '')) patch.email = values.email;

  const stored = emergencyContactFromKinInfo(kinInfo);
  const contact = {
    name: values.emergencyName,
    relationship: values.emergencyRelationship,
    phone: values.emergencyPhone,
  };
  const parts = Object.entries(contact) as [keyof typeof contact, string][];
  if (parts.some(([part, text]) => text !== stored[part])) {
    const filled = parts.filter(([, text]) => text);
    patch.emergencyContact = filled.length ? Object.fromEntries(filled) : null;
  }
  return patch;
}

/** The body of a save. It leaves out what wasn't typed: the service may hold a newer text by now. */
export function changeOf(typed: Typed, profile: EmployeeProfile): ProfileChange {
  const stored = editValuesOf(profile);
  const unchanged = { phone: '', permanentAddress: '', temporaryAddress: '' };
  return buildProfilePatch({ ...stored, ...unchanged, ...stillTyped(typed, stored) }, profile);
}

/** Whether a save whose answer got lost has arrived. */
export function holdsChange(profile: EmployeeProfile, { emergencyContact, ...texts }: ProfileChange): boolean {
  const contact = { name: '', relationship: '', phone: '', ...emergencyContact };
  return (
    Object.entries(texts).every(([field, text]) => profile[field as keyof EmployeeProfile] === text) &&
    (emergencyContact === undefined || isEqual(emergencyContactFromKinInfo(profile.kinInfo), contact))
  );
}

const isEqual = (a: Required<EmergencyContact>, b: Required<EmergencyContact>) =>
  a.name === b.name && a.relationship === b.relationship && a.phone === b.phone;
