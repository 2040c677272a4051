import { storageAsync } from '@/services/storage';

type Change<Value> = (value: Value) => Value;

type StoredMap<Value> = {
  key: string;
  /** The store's own value. */
  get: () => Value;
  set: (value: Value) => void;
  /** Reads what storage holds, which may have any form; null when there is nothing. */
  decode: (stored: unknown) => Value;
  encode?: (value: Value) => unknown;
};

/**
 * Keeps a map or list of a store on the device. It is read once; what is done before that ends is done again on what
 * was stored, and written only then, so that neither side is lost. A change must therefore say what it wants ("add 5"),
 * not turn something round.
 */
export function storedMap<Value>({ key, get, set, decode, encode = (value) => value }: StoredMap<Value>) {
  let early: Change<Value>[] | undefined = [];
  let last: Promise<void> = storageAsync.get(key).then((stored) => {
    set(early!.reduce((value, change) => change(value), decode(stored)));
    early = undefined;
  });

  const apply = (change: Change<Value>) => {
    early?.push(change);
    set(change(get()));
  };
  return {
    /** Shows at once; ends when it is written. */
    update: (change: Change<Value>): Promise<void> => {
      apply(change);
      return (last = last.then(() => storageAsync.set(key, encode(get()))));
    },
    /** Empties the value and forgets the stored one. */
    clear: (empty: Value): Promise<void> => {
      apply(() => empty);
      return (last = last.then(() => storageAsync.remove(key)));
    },
  };
}
