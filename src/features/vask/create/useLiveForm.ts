import { useCallback, useState } from 'react';
import type { z } from 'zod';
import { errorsAt } from './formBlockers';
import { useTouchedErrors } from './useTouchedErrors';

/** A form that is validated at every change, so that its button can be disabled and a note can say why. */
export function useLiveForm<Values extends object, Parsed>(
  schema: z.ZodType<Parsed>,
  initial: () => Values,
  /** Converts the values before they are validated. */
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
    /** The validated values; undefined while a rule is unmet. */
    accepted: tested.data,
    tested,
    errorOf,
    change: (change: Partial<Values>) => {
      mark(change);
      put(change);
    },
    /** Like `change`, but marks no field as touched: for changes by the app, or of one entry in a list. */
    put,
  };
}
