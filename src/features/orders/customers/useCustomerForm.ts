/*
 * Holds the state of a form that creates a customer, optionally with an invoice profile. Input
 * goes into `fields`, `gender` and the nested invoice form; `submit` checks them in turn, stops at
 * the first problem with a toast, then builds the request and hands the created customer to
 * `onCreated`. The invoice counts only while `hasInvoice` is true.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import type { Gender } from '@/components/GenderPickerModal';
import { pickDate } from '@/platform/pickDate';
import { showToast } from '@/platform/toast';
import type { CreateCustomerRequest } from '@/services/apis/customerApi';
import { errorMessage } from '@/services/apis/errorMessage';
import { useBusy } from '@/hooks/useBusy';
import type { Customer } from '@/utils/transform/transformCustomer';
import { validatePhoneNumber } from '@/utils/validators';
import { emptyInvoiceForm, toInvoicePayload } from '../invoices/invoiceRules';
import { useInvoiceForm } from '../invoices/useInvoiceForm';
import { useCreateCustomer } from './useCreateCustomer';

const warn = (message: string) => showToast({ type: 'danger', icon: 'danger', message });

/** The fields of a new customer, and of the VAT invoice profile that may come with them. */
export function useCustomerForm(typedPhone: string, onCreated: (customer: Customer) => void) {
  // `typedPhone` is only the initial value: if the argument changes later, the field keeps its own
  // text.
  const [fields, setFields] = useState({ firstName: '', lastName: '', phone: typedPhone, birthday: '' });
  const [gender, setGender] = useState<Gender>();
  const [hasInvoice, setHasInvoice] = useState(false);
  const invoice = useInvoiceForm();
  const birthdayDialog = useBusy();
  const { isBusy, create } = useCreateCustomer();
  const { firstName, lastName, phone, birthday } = fields;
  // Merges into the latest state, so a birthday chosen after a long wait doesn't undo names typed
  // meanwhile.
  const change = (changed: Partial<typeof fields>) => setFields((now) => ({ ...now, ...changed }));

  async function submit(): Promise<void> {
    if (!firstName) return warn('Vui lòng nhập tên khách hàng!');
    if (!phone || !validatePhoneNumber(phone)) return warn('Vui lòng nhập đúng số điện thoại!');
    // A closed invoice isn't checked, so errors in it can't block the customer.
    const invoiceError = hasInvoice && invoice.check();
    if (invoiceError) return warn(invoiceError);
    const request: CreateCustomerRequest = {
      first_name: firstName,
      last_name: lastName,
      phone,
      birthday,
      ...(gender && { gender: gender.id }),
      ...(hasInvoice && { invoice_profile: toInvoicePayload(invoice.value) }),
    };
    try {
      const customer = await create(request);
      if (customer) onCreated(customer);
    } catch (error) {
      warn(errorMessage(error, 'Tạo khách hàng thất bại. Vui lòng thử lại'));
    }
  }

  return {
    fields,
    change,
    gender,
    setGender,
    pickBirthday: () =>
      birthdayDialog.run(async () => {
        // The added time makes the text local time. A date alone would be read as UTC, which is
        // the previous day west of Greenwich.
        const day = await pickDate({
          value: new Date(birthday ? `${birthday}T00:00` : '1990-01-01T00:00'),
          mode: 'date',
        });
        if (day) change({ birthday: dayjs(day).format('YYYY-MM-DD') });
      }),
    invoice,
    hasInvoice,
    openInvoice: () => {
      // "Nguyễn" and "An" give "Nguyễn An"; an empty part leaves no stray space.
      const buyer_name = [lastName.trim(), firstName.trim()].filter(Boolean).join(' ');
      invoice.change(emptyInvoiceForm({ buyer_name }));
      setHasInvoice(true);
    },
    closeInvoice: () => {
      invoice.setErrors({});
      setHasInvoice(false);
    },
    isBusy,
    submit: () => void submit(),
  };
}
