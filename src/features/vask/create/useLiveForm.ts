import { useCallback, useState } from 'react';
import type { z } from 'zod';
import { errorsAt } from './formBlockers';
import { useTouchedErrors } from './useTouchedErrors';

/** A form whose rules are all tested at every change: its button knows whether it may be pressed, and a note why not. */
export function useLiveForm<Values extends object, Parsed>(
  schema: z.ZodType<Parsed>,
  initial: () => Values,
  /** The values as the rules are to see them. */
  toTest: (values: Values) => object = (values) => values,
) {
  const [values, setValues] = useState(initial);
  const tested = schema.safeParse(toTest(values));
  const { mark, errorOf } = useTouchedErrors(errorsAt(tested));
  const put = useCallback(
    (change: Partial<Values> | ((values: Values) => Partial<Values>)) =>
      setValues((now) => ({ ...now, ...(typeof change === 'function' ? change(now) : change) })),
    [],
  );
  return {
    values,
    /** What may be sent; undefined while a rule fails. */
    accepted: tested.data,
    tested,
    errorOf,
    change: (change: Partial<Values>) => {
      mark(change);
      put(change);
    },
    /** Changes what the person hasn't touched, or one entry of a list: no field complains of it. */
    put,
  };
}
