import { useCallback, useState } from 'react';
import type { z } from 'zod';

/** The error text of each field; for a list, its first error. */
export type FieldErrors<Values> = { [Field in keyof Values]?: string };
type Issue = { path: readonly PropertyKey[]; message: string };

const valueAt = (values: unknown, path: readonly PropertyKey[]): unknown =>
  path.reduce((value, key) => (value as Record<PropertyKey, unknown> | null | undefined)?.[key], values);

/** An error is removed when its field changes; in a list, when that field of that entry changes. */
const isSettled = ({ path }: Issue, changed: object, before: object) =>
  path[0]! in changed && (path.length < 3 || valueAt(changed, path) !== valueAt(before, path));

/** The fields of a form, checked by a schema. `values` may have more fields than the schema, such as photos. */
export function useFormFields<Values extends object, Parsed>(schema: z.ZodType<Parsed>, initial: Values) {
  const [{ values, issues }, setForm] = useState({ values: initial, issues: [] as readonly Issue[] });
  const errors: FieldErrors<Values> = {};
  for (const { path, message } of issues) errors[path[0] as keyof Values] ??= message;
  const parsed = schema.safeParse(values);
  // Stays the same function until an error changes, so that a list's memoised rows don't rerender at every letter.
  const errorAt = useCallback(
    (list: keyof Values, index: number, field: string): string | undefined =>
      issues.find(({ path }) => path[0] === list && path[1] === index && path[2] === field)?.message,
    [issues],
  );
  const change = useCallback(
    (change: Partial<Values> | ((values: Values) => Partial<Values>)) =>
      setForm((form) => {
        const changed = typeof change === 'function' ? change(form.values) : change;
        const left = form.issues.filter((issue) => !isSettled(issue, changed, form.values));
        return {
          values: { ...form.values, ...changed },
          issues: left.length < form.issues.length ? left : form.issues,
        };
      }),
    [],
  );
  return {
    values,
    errors,
    /** The error text of one field of one entry in a list. */
    errorAt,
    /** The values to send, as the schema returns them; undefined while something is missing or wrong. */
    accepted: parsed.data,
    /** Changes fields and removes their errors. A function receives the latest values. */
    change,
    /** Shows all errors and returns whether there are none. `more` adds errors that the schema can't find. */
    check: (more: FieldErrors<Values> = {}): boolean => {
      const known = Object.entries<string | undefined>(more).flatMap(([field, message]) =>
        message ? { path: [field], message } : [],
      );
      const found = [...(parsed.error?.issues ?? []), ...known];
      setForm((form) => ({ ...form, issues: found }));
      return !found.length;
    },
  };
}
