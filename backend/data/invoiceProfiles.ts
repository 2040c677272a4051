import { z } from 'zod';
import { held } from '../held';
import { newId } from './orders';

// The companies and people to whom customers have their VAT invoices written.

const text = z.string().nullable();
export const invoiceFacts = {
  company_name: z.string().min(1).max(400),
  tax_code: z.string().regex(/^(\d{10}(-\d{3})?|\d{12})$/),
  buyer_name: text,
  address: z.string().min(1).max(500),
  email: text,
  phone: text,
};
type Facts = z.infer<z.ZodObject<typeof invoiceFacts>>;
export type InvoiceProfile = Facts & { id: number; customer_id: number; is_default: 0 | 1 };

const company = (id: number, customer_id: number, is_default: 0 | 1, tax_code: string, company_name: string) => ({
  id,
  customer_id,
  is_default,
  tax_code,
  company_name,
  buyer_name: null,
  address: '12 Tôn Đản, phường 13, quận 4, Thành phố Hồ Chí Minh',
  email: 'ketoan@example.com',
  phone: null,
});

export const invoiceProfiles = held<InvoiceProfile[]>(() => [
  company(1, 1, 0, '0301234567', 'HỘ KINH DOANH PHƯƠNG LINH'),
  company(2, 1, 1, '0312345678', 'CÔNG TY TNHH THƯƠNG MẠI VÀ DỊCH VỤ HOÀNG PHƯƠNG LINH'),
  company(3, 3, 1, '0309876543-001', 'CÔNG TY CỔ PHẦN XÂY DỰNG LÊ MINH TUẤN'),
]);

const profilesOf = (customer_id: number) =>
  invoiceProfiles.value.filter((profile) => profile.customer_id === customer_id);

/** A customer's first profile becomes their default; a new default replaces the old one. */
export function saveInvoiceProfile(customer_id: number, facts: Facts, isDefault = false, id = newId()): InvoiceProfile {
  const others = profilesOf(customer_id).filter((profile) => profile.id !== id);
  if (isDefault) others.forEach((profile) => (profile.is_default = 0));
  const saved: InvoiceProfile = { ...facts, id, customer_id, is_default: isDefault || !others.length ? 1 : 0 };
  const known = invoiceProfiles.value.find((profile) => profile.id === id);
  if (known) return Object.assign(known, saved);
  invoiceProfiles.value.push(saved);
  return saved;
}

/**
 * What an order keeps of a customer's invoice details: a copy of one profile, or of details typed for the order, which
 * then become a profile too.
 */
export function invoiceSnapshot(customer_id: number, info: { profile_id: number } | Facts) {
  const profile =
    'profile_id' in info
      ? profilesOf(customer_id).find(({ id }) => id === info.profile_id)
      : saveInvoiceProfile(customer_id, info);
  if (!profile) return undefined;
  const { id: customer_invoice_profile_id, ...facts } = profile;
  return { ...facts, customer_invoice_profile_id };
}
