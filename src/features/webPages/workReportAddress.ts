/** The address of the hosted form. It fills in the person's phone number, and hides that field. */
export const workReportAddress = (form: string, phone: string | null | undefined): string =>
  phone ? `${form}?prefill_employeePhone=${encodeURIComponent(phone)}&hide_employeePhone=1` : form;
