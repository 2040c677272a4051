import { useState } from 'react';
import {
  emptyInvoiceForm,
  firstInvoiceError,
  type InvoiceForm,
  type InvoiceFormErrors,
  validateInvoiceForm,
} from './invoiceRules';

/** The fields of an invoice profile. Any change clears the error messages. */
export function useInvoiceForm(buyerName?: string) {
  const [value, setValue] = useState(() => emptyInvoiceForm({ buyer_name: buyerName }));
  const [errors, setErrors] = useState<InvoiceFormErrors>({});
  return {
    value,
    errors,
    setErrors,
    change: (next: InvoiceForm) => {
      setValue(next);
      setErrors({});
    },
    /** Shows all errors and returns the first one. */
    check: (): string | null => {
      const found = validateInvoiceForm(value);
      setErrors(found);
      return firstInvoiceError(found);
    },
  };
}
