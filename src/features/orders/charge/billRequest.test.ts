/*
 * Checks how a bill request becomes form fields, and how an order is compared with a request whose
 * answer was lost. The cases start from a plain request with every switch off and change only what
 * they are about.
 */
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { billFields, type BillRequest, hasRefund, isBillHeld, startRefund } from './billRequest';

/**
 * The returned quantity may be a number or a text, as `returnedOf` accepts both.
 */
const line = (id: number, returned_quantity: number | string) => ({
  id,
  name: 'Bia',
  quantity: 6,
  canDecimal: false,
  description: '',
  returned_quantity,
});
const photo = { uri: 'file:///a.jpg', name: 'a.jpg', type: 'image/jpeg' };
const plain: BillRequest = {
  orderId: '7',
  isRefund: false,
  productRefund: {},
  isVATInvoice: false,
  isSplitBill: false,
  splitNote: '',
  isUpdateRefund: false,
};
const fieldsOf = (more: Partial<BillRequest>) => billFields({ ...plain, ...more });

test('returned quantities start as in the order, and are sent sorted by line, zeros included', () => {
  const productRefund = startRefund([line(100, '2.00'), line(20, 3), line(9, 0)]);
  expect(productRefund).toEqual({ 100: 2, 20: 3 });
  expect(fieldsOf({ isRefund: true, productRefund: { ...productRefund, 9: 0 } })).toEqual([
    ['order_detail_list[0][id]', '9'],
    ['order_detail_list[0][quantity]', '0'],
    ['order_detail_list[1][id]', '20'],
    ['order_detail_list[1][quantity]', '3'],
    ['order_detail_list[2][id]', '100'],
    ['order_detail_list[2][quantity]', '2'],
    ['invoice', '0'],
    ['bill_splitting', '0'],
    ['order_id', '7'],
  ]);
  // Zeros alone do not count as a refund.
  expect([hasRefund({ 9: 0 }), hasRefund(productRefund)]).toEqual([false, true]);
});

test('details of a section that is switched off are not sent', () => {
  const entered = {
    productRefund: { 9: 1 },
    invoiceInfo: '{"profile_id":1}',
    invoicePhoto: photo,
    splitNote: '2 hoá đơn',
  };
  // `entered` fills in details but turns no switch on, so the fields equal those of the plain
  // request.
  expect(fieldsOf(entered)).toEqual(fieldsOf({}));
  expect(fieldsOf({ ...entered, isVATInvoice: true, isSplitBill: true, isUpdateRefund: true })).toEqual([
    ['invoice', '1'],
    ['invoice_info', '{"profile_id":1}'],
    ['invoice_info_photo', photo],
    ['bill_splitting', '1'],
    ['bill_splitting_note', '2 hoá đơn'],
    ['order_id', '7'],
    ['confirm_return', '1'],
  ]);
});

describe('a VAT invoice whose answer was lost', () => {
  const details = {
    company_name: 'QUÁN LINH',
    tax_code: '0322222222',
    buyer_name: '',
    address: '',
    email: '',
    phone: '',
  };
  const request = { ...plain, isVATInvoice: true, invoiceInfo: '{"profile_id":3}', invoiceDetails: details };
  // The order's copy differs in form only: null for an empty text, and the profile's id as a text
  // under another name. The comparison has to treat these as equal.
  const snapshot = { ...details, buyer_name: null, customer_invoice_profile_id: '3' };
  const stored = 'https://photos/1.jpg';
  // A sent photo counts as arrived only if the stored address differs from the earlier one.
  // `1.jpg?signature=2` is still `1.jpg` without its query, so it does not count, while `2.jpg`
  // does.
  test.each([
    [true, 'what its profile says', {}, {}],
    [false, 'the old tax code', {}, { invoice_info: { ...snapshot, tax_code: '0311111111' } }],
    [false, 'no photo', { invoicePhoto: photo }, { invoice_info_photo: null }],
    [false, 'the photo from before', { invoicePhoto: photo }, { invoice_info_photo: `${stored}?signature=2` }],
    [true, 'a new photo', { invoicePhoto: photo }, { invoice_info_photo: 'https://photos/2.jpg' }],
  ])('an unanswered request for a VAT invoice counts as saved (%s) if the order has %s', (isHeld, _, sent, held) => {
    const order_payment = { invoice: 1, invoice_info: snapshot, invoice_info_photo: stored, ...held };
    const order = { statusId: 9, order_payment, dataCanRefund: [] } as unknown as OrderDetail;
    // In the case without a photo there was none before either, so undefined meets undefined and
    // the sent photo counts as not arrived.
    const photoBefore = order_payment.invoice_info_photo ? stored : undefined;
    expect(isBillHeld({ ...request, ...sent }, order, photoBefore)).toBe(isHeld);
  });
});
