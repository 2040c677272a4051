/** A record that lacks one of these fields can't be shown, and must not take the others away: it is left out. */
export const onlyWithFields = <T>(records: readonly T[], ...fields: (keyof T)[]): T[] =>
  records.filter((record) => fields.every((field) => record[field] != null && record[field] !== ''));
