/*
 * Lets staff search and create customers, list their addresses, and keep the profiles used for
 * their invoices. Customers live in a shared list and invoice profiles in another, linked by the
 * customer's id. Both profile routes write through `saveInvoiceProfile`, after checking that the
 * customer exists or owns the profile.
 */
import type { Hono } from 'hono';
import { z } from 'zod';
import { ok, refuse } from '../answers';
import { invoiceFacts, invoiceProfiles, saveInvoiceProfile } from '../data/invoiceProfiles';
import { customers, newId } from '../data/orders';
import { addresses } from '../data/places';
import { bodyOf, dayField, fields, idField, queryOf } from '../requests';

const id = z.number().int();
const newCustomer = fields({
  first_name: z.string().min(1),
  last_name: z.string(),
  phone: z.string().min(10),
  birthday: z.union([dayField, z.literal('')]),
  gender: z.literal([1, 2, 3]).optional(),
  invoice_profile: fields(invoiceFacts).optional(),
});
/**
 * Left as a plain object, so that the update route can add the profile's id before making it
 * strict.
 */
const newProfile = { ...invoiceFacts, customer_id: id, is_default: z.boolean() };

/**
 * Makes differently written numbers comparable: "090-123 4567" and "0901234567" count as the same
 * phone.
 */
const digits = (phone: string) => phone.replace(/\D/g, '');

export default function customersService(app: Hono) {
  const path = '/fnb/v1/staff/customer';
  app.get(`${path}/searchCustomerList`, (c) => {
    // Matches any part of the name and phone as stored, ignoring case. An empty keyword lists
    // everyone.
    const keyword = queryOf(c, fields({ keyword: z.string() }))
      .keyword.trim()
      .toLowerCase();
    return ok(
      c,
      customers.value.filter(({ full_name, phone }) => `${full_name} ${phone}`.toLowerCase().includes(keyword)),
    );
  });
  app.post(`${path}/createCustomer`, async (c) => {
    const { first_name, last_name, phone, birthday, gender, invoice_profile } = await bodyOf(c, newCustomer);
    if (customers.value.some((each) => digits(each.phone) === digits(phone)))
      return refuse(c, 'Số điện thoại đã được đăng ký');
    // The family name comes first, and trimming removes the space left by an empty one. An empty
    // birthday is stored as null.
    const customer = {
      id: newId(),
      full_name: `${last_name} ${first_name}`.trim(),
      phone,
      birthday: birthday || null,
      gender: gender ?? null,
    };
    customers.value.push(customer);
    if (invoice_profile) saveInvoiceProfile(customer.id, invoice_profile);
    return ok(c, customer);
  });
  // A customer without known addresses gets an empty list, not an error.
  app.get(`${path}/getCustomerAddressList`, (c) =>
    ok(c, addresses[queryOf(c, fields({ customerId: idField })).customerId] ?? []),
  );

  app.get(`${path}/getInvoiceProfileList`, (c) => {
    const { customer_id } = queryOf(c, fields({ customer_id: idField }));
    return ok(
      c,
      invoiceProfiles.value.filter((profile) => profile.customer_id === customer_id),
    );
  });
  app.post(`${path}/createInvoiceProfile`, async (c) => {
    const { customer_id, is_default, ...facts } = await bodyOf(c, fields(newProfile));
    if (!customers.value.some((each) => each.id === customer_id)) return refuse(c, 'Không tìm thấy khách hàng', 404);
    return ok(c, saveInvoiceProfile(customer_id, facts, is_default));
  });
  app.post(`${path}/updateInvoiceProfile`, async (c) => {
    const { id: profileId, customer_id, is_default, ...facts } = await bodyOf(c, fields({ ...newProfile, id }));
    const known = invoiceProfiles.value.find((profile) => profile.id === profileId);
    // Covers both an unknown profile, whose owner is undefined, and one that belongs to another
    // customer.
    if (known?.customer_id !== customer_id) return refuse(c, 'Không tìm thấy thông tin xuất hoá đơn', 404);
    return ok(c, saveInvoiceProfile(customer_id, facts, is_default, profileId));
  });
}
