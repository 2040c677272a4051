import { useState } from 'react';

/** Shows a field's error only once the field has been changed: a form that has just opened shows none. */
export function useTouchedErrors(errors: Readonly<Record<string, string | undefined>>) {
  const [changed, setChanged] = useState<readonly string[]>([]);
  return {
    /** Call it with each change: its keys are the changed fields. */
    mark: (change: object) =>
      setChanged((known) => {
        const more = Object.keys(change).filter((field) => !known.includes(field));
        return more.length ? [...known, ...more] : known;
      }),
    /** The error of "acceptableRange.unit" is shown once "acceptableRange" has been changed. */
    errorOf: (place: string) => (changed.includes(place.split('.')[0]!) ? errors[place] : undefined),
  };
}
