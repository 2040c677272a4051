import type { ConsentMethod, CreateApplicationBody } from '../recruitmentApi';

export type WalkInCandidateForm = {
  fullName: string;
  phone: string;
  jobTitleId: string | null;
  /** The candidate agrees to the use of their data for recruitment. */
  consentUse: boolean;
  consentMethod: ConsentMethod | null;
  /** The candidate agrees that their data are kept if they aren't hired. */
  consentKeep: boolean;
};

export const EMPTY_WALK_IN: WalkInCandidateForm = {
  fullName: '',
  phone: '',
  jobTitleId: null,
  consentUse: false,
  consentMethod: null,
  consentKeep: false,
};

export const CONSENT_METHODS: { value: ConsentMethod; label: string }[] = [
  { value: 'signed_paper', label: 'Ký giấy' },
  { value: 'message', label: 'Tin nhắn' },
  { value: 'form', label: 'Biểu mẫu' },
];

export const SAMPLE_PHONE = '0901 234 567';

const SEPARATORS = /[\s.\-\u2010-\u2015()]/g;
const VN_NUMBER = /^(?:(?:\+84|0084|84)0?|0)([1-9]\d{8})$/;

/** Turns "+84 (0)901-234.567" into "0901234567". Texts that are no Vietnamese number only lose their separators. */
export function normalizeVnPhone(text: string): string {
  const close = text.replace(SEPARATORS, '');
  const [, number] = VN_NUMBER.exec(close) ?? [];
  return number ? `0${number}` : close;
}

export const isValidVnMobile = (text: string): boolean => /^0[35789]\d{8}$/.test(normalizeVnPhone(text));

export type WalkInFormErrors = Partial<
  Record<'fullName' | 'phone' | 'jobTitle' | 'consentUse' | 'consentMethod', string>
>;

function phoneError(phone: string): string | undefined {
  if (!phone.trim()) return 'Nhập số điện thoại ứng viên.';
  return isValidVnMobile(phone) ? undefined : `Số điện thoại chưa đúng (ví dụ ${SAMPLE_PHONE}).`;
}

/** The form can be sent if there are no errors. */
export function validateWalkIn(form: WalkInCandidateForm): WalkInFormErrors {
  const errors: WalkInFormErrors = {};
  if (!form.fullName.trim()) errors.fullName = 'Nhập họ và tên ứng viên.';
  const phone = phoneError(form.phone);
  if (phone) errors.phone = phone;
  if (!form.jobTitleId) errors.jobTitle = 'Chọn chức danh ứng tuyển.';
  if (!form.consentUse) errors.consentUse = 'Cần ứng viên đồng ý cho dùng thông tin để tuyển dụng.';
  else if (!form.consentMethod) errors.consentMethod = 'Chọn cách ứng viên đã đồng ý.';
  return errors;
}

/** Of a form without errors. */
export function toCreateApplicationBody(form: WalkInCandidateForm): CreateApplicationBody {
  const phone = normalizeVnPhone(form.phone);
  return {
    candidate: { fullName: form.fullName.trim(), contact: phone, phone },
    consent: { use: { method: form.consentMethod! }, keep: form.consentKeep },
    jobTitleId: form.jobTitleId!,
  };
}
