/** The hosted form; it is told whose report this is, and hides the field for it. */
export const workReportAddress = (form: string, phone: string | null | undefined): string =>
  phone ? `${form}?prefill_employeePhone=${encodeURIComponent(phone)}&hide_employeePhone=1` : form;
