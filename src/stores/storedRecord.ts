import { storageAsync } from '@/services/storage';
import { serialQueue } from '@/utils/serialQueue';

const presentFields = <Fields extends object>(fields: Fields): Partial<Fields> =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null)) as Partial<Fields>;

/**
 * Settings stored on the device. Missing fields have their defaults. Reads and writes run in the order of the calls, so
 * that two updates at the same time both take effect. With `freshFor` the record is only read again this many
 * milliseconds after the last read or write. With `tidy` the stored record is always valid: a read creates a missing
 * one and corrects any other.
 */
export function storedRecord<Settings extends object>(
  key: string,
  defaults: Settings,
  { freshFor = 0, tidy }: { freshFor?: number; tidy?: (record: Settings) => Settings } = {},
) {
  let known: { record: Settings; at: number } | undefined;
  const inTurn = serialQueue();

  const keep = (record: Settings) => {
    known = { record, at: Date.now() };
    return record;
  };
  const read = async () => {
    if (known && Date.now() - known.at < freshFor) return known.record;
    const found = await storageAsync.get<Partial<Settings>>(key);
    const record = { ...defaults, ...presentFields(found ?? {}) };
    if (!tidy) return keep(record);
    const tidied = tidy(record);
    if (JSON.stringify(tidied) !== JSON.stringify(found)) await storageAsync.set(key, tidied);
    return keep(tidied);
  };
  const write = async (fields: Partial<Settings>) => {
    const record = tidy ? tidy({ ...defaults, ...fields }) : { ...defaults, ...fields };
    await storageAsync.set(key, record);
    return keep(record);
  };

  return {
    load: () => inTurn(read),
    /** Replaces the record; fields not given go back to their defaults. */
    save: (fields: Partial<Settings>) => inTurn(() => write(fields)),
    /** Changes some fields of the stored record. */
    update: (fields: Partial<Settings>) => inTurn(async () => write({ ...(await read()), ...fields })),
  };
}
