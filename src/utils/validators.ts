/** True for ten digits, brackets, dots, hyphens or blanks, not counting one "+84" and one blank. */
export const validatePhoneNumber = (phone: string | null | undefined): boolean =>
  /^[\d().\-\s]{10}$/.test((phone ?? '').replace('+84', '').replace(' ', ''));

export const isObjectEmpty = (record: object): boolean => Object.keys(record).length === 0;
