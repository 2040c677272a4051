import type { InvoiceDetails, InvoiceProfile } from '@/services/apis/customerApi';
import type { InvoiceSnapshot } from './invoiceSummary';

export const INVOICE_MESSAGES = {
  TAX_CODE_REQUIRED: 'Vui lòng nhập mã số thuế',
  TAX_CODE_INVALID: 'Mã số thuế không hợp lệ (10 số, 10 số-3 số hoặc 12 số)',
  COMPANY_NAME_REQUIRED: 'Vui lòng nhập tên đơn vị',
  COMPANY_NAME_TOO_LONG: 'Tên đơn vị tối đa 400 ký tự',
  BUYER_NAME_TOO_LONG: 'Họ tên người mua tối đa 255 ký tự',
  ADDRESS_REQUIRED: 'Vui lòng nhập địa chỉ',
  ADDRESS_TOO_LONG: 'Địa chỉ tối đa 500 ký tự',
  EMAIL_INVALID: 'Email không hợp lệ',
  PHONE_INVALID: 'Số điện thoại không hợp lệ',
  CUSTOMER_REQUIRED: 'Đơn xuất hoá đơn phải có khách hàng',
  INFO_REQUIRED: 'Vui lòng nhập thông tin xuất hoá đơn',
  NOT_READY_FOR_PAYMENT: 'Đơn xuất hoá đơn chưa có thông tin xuất hoá đơn của khách hàng hiện tại',
} as const;

export type InvoiceField = keyof InvoiceDetails;
export type InvoiceForm = Record<InvoiceField, string>;
export type InvoiceFormErrors = { [Field in InvoiceField]?: string };

/** Sorted by which error is shown first: `firstInvoiceError` returns only one. */
const FIELDS: readonly InvoiceField[] = ['tax_code', 'company_name', 'buyer_name', 'address', 'email', 'phone'];

const formOf = (source: Partial<InvoiceDetails>): InvoiceForm => ({
  company_name: source.company_name ?? '',
  tax_code: source.tax_code ?? '',
  buyer_name: source.buyer_name ?? '',
  address: source.address ?? '',
  email: source.email ?? '',
  phone: source.phone ?? '',
});

export const emptyInvoiceForm = (seed: { buyer_name?: string | null; email?: string | null } = {}): InvoiceForm =>
  formOf({ buyer_name: seed.buyer_name, email: seed.email });
export const profileToForm = (profile: InvoiceProfile): InvoiceForm => formOf(profile);

/** The text as it is checked and sent. Tax codes are often typed in groups, so they lose all spaces. */
const clean = (form: InvoiceForm, field: InvoiceField) =>
  field === 'tax_code' ? form.tax_code.replace(/\s/g, '') : (form[field] ?? '').trim();

/** The details as they are sent: empty fields become null. */
export const toInvoicePayload = (form: InvoiceForm): InvoiceDetails => ({
  company_name: clean(form, 'company_name') || null,
  tax_code: clean(form, 'tax_code') || null,
  buyer_name: clean(form, 'buyer_name') || null,
  address: clean(form, 'address') || null,
  email: clean(form, 'email') || null,
  phone: clean(form, 'phone') || null,
});

const {
  TAX_CODE_REQUIRED,
  TAX_CODE_INVALID,
  COMPANY_NAME_REQUIRED,
  COMPANY_NAME_TOO_LONG,
  BUYER_NAME_TOO_LONG,
  ADDRESS_REQUIRED,
  ADDRESS_TOO_LONG,
  EMAIL_INVALID,
  PHONE_INVALID,
} = INVOICE_MESSAGES;

const limit = (longest: number, message: string) => (text: string) => (text.length > longest ? message : undefined);
const shape = (pattern: RegExp, message: string) => (text: string) => (pattern.test(text) ? undefined : message);

const CHECKS: Record<InvoiceField, { missing?: string; check: (text: string) => string | undefined }> = {
  tax_code: { missing: TAX_CODE_REQUIRED, check: shape(/^(\d{10}(-\d{3})?|\d{12})$/, TAX_CODE_INVALID) },
  company_name: { missing: COMPANY_NAME_REQUIRED, check: limit(400, COMPANY_NAME_TOO_LONG) },
  buyer_name: { check: limit(255, BUYER_NAME_TOO_LONG) },
  address: { missing: ADDRESS_REQUIRED, check: limit(500, ADDRESS_TOO_LONG) },
  email: { check: shape(/^(?=.{1,255}$)[^\s@]+@[^\s@]+\.[^\s@]+$/, EMAIL_INVALID) },
  phone: { check: shape(/^\d{10,11}$/, PHONE_INVALID) },
};

/** One message for each field that is wrong. */
export function validateInvoiceForm(form: InvoiceForm): InvoiceFormErrors {
  const errors: InvoiceFormErrors = {};
  for (const field of FIELDS) {
    const text = clean(form, field);
    const message = text ? CHECKS[field].check(text) : CHECKS[field].missing;
    if (message) errors[field] = message;
  }
  return errors;
}

export const firstInvoiceError = (errors: InvoiceFormErrors): string | null =>
  FIELDS.map((field) => errors[field]).find(Boolean) ?? null;

type Named = InvoiceProfile | InvoiceSnapshot;
export const invoiceTitle = ({ company_name }: Named): string => company_name ?? '';
export const invoiceSubtitle = ({ tax_code, email }: Named): string =>
  [tax_code && `MST ${tax_code}`, email].filter(Boolean).join(' · ');

/**
 * What a bill request can do about the buyer's details. LOCKED: nothing, because the order is paid. PICK: choose one of
 * the customer's profiles. NEW: enter the details of a customer without profiles. NO_CUSTOMER: nothing until the order
 * has a customer.
 */
export type ChargeInvoiceState = 'LOCKED' | 'PICK' | 'NEW' | 'NO_CUSTOMER';

type CustomerId = number | string | null | undefined;

export function resolveChargeInvoiceState({
  customerId,
  isPaid,
  profileCount,
}: {
  customerId: CustomerId;
  isPaid: boolean;
  profileCount: number;
}): ChargeInvoiceState {
  if (isPaid) return 'LOCKED';
  if (!customerId) return 'NO_CUSTOMER';
  return profileCount > 0 ? 'PICK' : 'NEW';
}

/** Returns the profile that this order last used, or else the customer's default one, or else their first. */
export function pickInitialProfileId({
  customerId,
  profiles,
  snapshot,
}: {
  customerId: CustomerId;
  profiles: readonly InvoiceProfile[];
  snapshot?: InvoiceSnapshot | null;
}): number | null {
  const isTheirs = !!snapshot && Number(snapshot.customer_id) === Number(customerId);
  const used = profiles.find(({ id }) => isTheirs && id === Number(snapshot.customer_invoice_profile_id));
  return (used ?? profiles.find(({ is_default }) => Number(is_default) === 1) ?? profiles[0])?.id ?? null;
}

/** The invoice details for a bill request as JSON, null if the order keeps its own; or why they can't be sent. */
export type ChargeInvoiceResult =
  { ok: true; invoiceInfo: string | null } | { ok: false; message: string; fieldErrors: InvoiceFormErrors };

export function buildChargeInvoiceInfo({
  state,
  selectedProfileId,
  form,
}: {
  state: ChargeInvoiceState;
  selectedProfileId: number | null;
  form: InvoiceForm;
}): ChargeInvoiceResult {
  const refuse = (message: string, fieldErrors: InvoiceFormErrors = {}) =>
    ({ ok: false, message, fieldErrors }) as const;
  switch (state) {
    case 'LOCKED':
      return { ok: true, invoiceInfo: null };
    case 'NO_CUSTOMER':
      return refuse(INVOICE_MESSAGES.CUSTOMER_REQUIRED);
    case 'PICK':
      return selectedProfileId
        ? { ok: true, invoiceInfo: JSON.stringify({ profile_id: selectedProfileId }) }
        : refuse(INVOICE_MESSAGES.INFO_REQUIRED);
    case 'NEW': {
      const errors = validateInvoiceForm(form);
      const message = firstInvoiceError(errors);
      return message ? refuse(message, errors) : { ok: true, invoiceInfo: JSON.stringify(toInvoicePayload(form)) };
    }
  }
}
