import { held } from '../held';
import { newId } from './orders';

// To whom customers have their VAT invoices written.

type Facts = {
  company_name: string | null;
  tax_code: string | null;
  buyer_name: string | null;
  address: string | null;
  email: string | null;
  phone: string | null;
};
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

/**
 * What an order keeps of a customer's invoice details: a copy of one profile, or of details typed for the order, which
 * then become a profile too.
 */
export function invoiceSnapshot(customer_id: number, info: { profile_id: number } | Facts) {
  let profile = invoiceProfiles.value.find((each) => 'profile_id' in info && each.id === info.profile_id);
  if (!profile && !('profile_id' in info)) {
    const isFirst = !invoiceProfiles.value.some((each) => each.customer_id === customer_id);
    profile = { ...info, id: newId(), customer_id, is_default: isFirst ? 1 : 0 };
    invoiceProfiles.value.push(profile);
  }
  if (profile?.customer_id !== customer_id) return undefined;
  const { id: customer_invoice_profile_id, ...facts } = profile;
  return { ...facts, customer_invoice_profile_id };
}
