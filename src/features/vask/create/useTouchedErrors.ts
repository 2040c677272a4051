import { useState } from 'react';

/** A field tells what is wrong with it once it has been changed: a form that has just opened complains of nothing. */
export function useTouchedErrors(errors: Readonly<Record<string, string | undefined>>) {
  const [changed, setChanged] = useState<readonly string[]>([]);
  return {
    /** Called with each change of some fields. */
    mark: (change: object) =>
      setChanged((known) => {
        const more = Object.keys(change).filter((field) => !known.includes(field));
        return more.length ? [...known, ...more] : known;
      }),
    /** "acceptableRange.unit" is told with its field, "acceptableRange". */
    errorOf: (place: string) => (changed.includes(place.split('.')[0]!) ? errors[place] : undefined),
  };
}
