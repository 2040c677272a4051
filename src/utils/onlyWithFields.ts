/** Leaves out records that lack one of these fields: they can't be shown, and would break the whole list. */
export const onlyWithFields = <T>(records: readonly T[], ...fields: (keyof T)[]): T[] =>
  records.filter((record) => fields.every((field) => record[field] != null && record[field] !== ''));
