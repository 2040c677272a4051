import { useState } from 'react';
import type { z } from 'zod';

/** What is wrong, by field. */
export type FieldErrors<Values> = { [Field in keyof Values]?: string };

/**
 * The fields of a form whose schema says what may be sent. Fields that the schema doesn't know, such as photos, are
 * kept beside the others.
 */
export function useFormFields<Values extends object, Parsed>(schema: z.ZodType<Parsed>, initial: Values) {
  const [values, setValues] = useState(initial);
  const [errors, setErrors] = useState<FieldErrors<Values>>({});
  const parsed = schema.safeParse(values);
  return {
    values,
    errors,
    /** What may be sent, in the schema's form; undefined while something is missing or wrong. */
    accepted: parsed.data,
    /** Whoever changes a field is no longer told what was wrong with it. */
    change: (changed: Partial<Values>) => {
      setValues((current) => ({ ...current, ...changed }));
      setErrors((current) => {
        const left = { ...current };
        for (const field in changed) delete left[field];
        return left;
      });
    },
    /** Shows what is wrong; answers whether all is well. `more` is what the schema can't know. */
    check: (more: FieldErrors<Values> = {}): boolean => {
      const found: FieldErrors<Values> = {};
      for (const { path, message } of parsed.error?.issues ?? []) found[path[0] as keyof Values] ??= message;
      const all = { ...more, ...found };
      setErrors(all);
      return Object.values(all).every((message) => !message);
    },
  };
}
