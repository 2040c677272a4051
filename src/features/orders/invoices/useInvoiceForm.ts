import { useState } from 'react';
import {
  emptyInvoiceForm,
  firstInvoiceError,
  type InvoiceForm,
  type InvoiceFormErrors,
  validateInvoiceForm,
} from './invoiceRules';

/** The fields of an invoice profile. Whoever changes one is no longer told what was wrong. */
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
    /** Shows what is wrong, and answers the first of it. */
    check: (): string | null => {
      const found = validateInvoiceForm(value);
      setErrors(found);
      return firstInvoiceError(found);
    },
  };
}
