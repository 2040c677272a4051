/*
 * Checks the rules for a VAT invoice without rendering anything: which form texts are accepted,
 * which error is shown first, what a bill request sends, and which profile is selected at the
 * start. One valid form serves as the base, and the cases replace single fields of it, so an error
 * can only come from the replaced fields.
 */
import {
  buildChargeInvoiceInfo,
  emptyInvoiceForm,
  firstInvoiceError,
  type InvoiceForm,
  pickInitialProfileId,
  toInvoicePayload,
  validateInvoiceForm,
} from './invoiceRules';

/**
 * The spaces in the tax code are deliberate: the form counts as valid only if they are removed
 * before the check. Email and phone stay empty, which is allowed.
 */
const form: InvoiceForm = {
  ...emptyInvoiceForm({ buyer_name: 'Linh' }),
  tax_code: ' 0301 234 567 ',
  company_name: 'CÔNG TY TNHH ABC',
  address: '12 Tôn Đản',
};
const errorsOf = (more: Partial<InvoiceForm>) => validateInvoiceForm({ ...form, ...more });

// Each row gives the replaced fields and the complete set of expected errors. Lengths are tested
// on both sides of a limit, such as 400 and 401. The long email has 251 + 5 = 256 characters, one
// too many. A tax code of one space becomes empty and counts as missing, not as malformed.
test.each<[Partial<InvoiceForm>, object]>([
  [{}, {}],
  [{ tax_code: '0301234567-001' }, {}],
  [{ tax_code: '030123456789' }, {}],
  [{ tax_code: '0301234567-01' }, { tax_code: 'Mã số thuế không hợp lệ (10 số, 10 số-3 số hoặc 12 số)' }],
  [{ tax_code: '03012345678' }, { tax_code: 'Mã số thuế không hợp lệ (10 số, 10 số-3 số hoặc 12 số)' }],
  [{ tax_code: ' ' }, { tax_code: 'Vui lòng nhập mã số thuế' }],
  [{ company_name: 'A'.repeat(400), buyer_name: 'b'.repeat(255), address: 'c'.repeat(500) }, {}],
  [
    { company_name: 'A'.repeat(401), buyer_name: 'b'.repeat(256), address: 'c'.repeat(501) },
    {
      company_name: 'Tên đơn vị tối đa 400 ký tự',
      buyer_name: 'Họ tên người mua tối đa 255 ký tự',
      address: 'Địa chỉ tối đa 500 ký tự',
    },
  ],
  [{ email: 'a.b@x.com.vn', phone: '02838123456' }, {}],
  [
    { email: 'a@b@x.vn', phone: '+8490123456' },
    { email: 'Email không hợp lệ', phone: 'Số điện thoại không hợp lệ' },
  ],
  [{ email: `${'a'.repeat(251)}@x.vn` }, { email: 'Email không hợp lệ' }],
  [{ email: 'ketoan@abc' }, { email: 'Email không hợp lệ' }],
])('the invoice form with %j has the errors %j', (more, errors) => expect(errorsOf(more)).toEqual(errors));

// Both fields are wrong here, so the result depends only on the order of the fields in
// invoiceRules.
test('an error in the buyer’s name is shown before one in the address', () => {
  expect(firstInvoiceError(errorsOf({ address: '', buyer_name: 'b'.repeat(256) }))).toBe(
    'Họ tên người mua tối đa 255 ký tự',
  );
  expect(firstInvoiceError({})).toBeNull();
});

test('a bill request contains the id of the chosen profile, or the typed details of a customer without profiles', () => {
  // The same facts are used for three states, which shows that the state alone decides whether the
  // id, nothing or the form is sent.
  const facts = { selectedProfileId: 12, form };
  expect(buildChargeInvoiceInfo({ ...facts, state: 'PICK' })).toEqual({ ok: true, invoiceInfo: '{"profile_id":12}' });
  expect(buildChargeInvoiceInfo({ ...facts, state: 'LOCKED' })).toEqual({ ok: true, invoiceInfo: null });
  expect(buildChargeInvoiceInfo({ ...facts, state: 'NEW' })).toEqual({
    ok: true,
    invoiceInfo: JSON.stringify(toInvoicePayload(form)),
  });
  // Spells out the cleaned details, since the comparison above uses toInvoicePayload on both
  // sides. Empty fields become null.
  expect(toInvoicePayload(form)).toEqual({
    company_name: 'CÔNG TY TNHH ABC',
    tax_code: '0301234567',
    buyer_name: 'Linh',
    address: '12 Tôn Đản',
    email: null,
    phone: null,
  });
  // The message is only the first error, but fieldErrors holds one for each wrong field, so the
  // form can mark them all. toMatchObject ignores those not listed.
  expect(buildChargeInvoiceInfo({ ...facts, state: 'NEW', form: emptyInvoiceForm() })).toMatchObject({
    ok: false,
    message: 'Vui lòng nhập mã số thuế',
    fieldErrors: { address: 'Vui lòng nhập địa chỉ' },
  });
});

const profile = (id: number, is_default: number | string) => ({ ...toInvoicePayload(form), id, is_default });
/**
 * The default is the second profile, so that choosing it can't be confused with falling back to
 * the first. Its flag is the text "1", which must count like the number.
 */
const profiles = [profile(1, 0), profile(2, '1'), profile(3, 0)];

// The ids of the first case are texts and must still match the numbers 7 and 3. In the third case
// profile 3 exists, but the copied details belong to customer 8, so it is ignored.
test.each([
  ['the order’s profile if the customer is still the same', { customer_id: '7', customer_invoice_profile_id: '3' }, 3],
  ['the default profile if the order’s no longer exists', { customer_id: 7, customer_invoice_profile_id: 9 }, 2],
  ['the default profile if the customer has changed', { customer_id: 8, customer_invoice_profile_id: 3 }, 2],
  ['the default profile if the order has none', null, 2],
])('the profile selected at first for a VAT invoice is %s', (_, snapshot, expected) => {
  expect(pickInitialProfileId({ customerId: 7, profiles, snapshot })).toBe(expected);
});
