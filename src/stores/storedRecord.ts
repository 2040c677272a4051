import { storageAsync } from '@/services/storage';
import { serialQueue } from '@/utils/serialQueue';

const presentFields = <Fields extends object>(fields: Fields): Partial<Fields> =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null)) as Partial<Fields>;

/**
 * A record of settings on the device. A field that is missing there has its default. Reads and writes run in the order
 * of their calls, so that two updates at once both take effect. With `freshFor` a record is read again only when that
 * many milliseconds have passed since the last read or write. With `tidy` the device always holds a valid record: a
 * missing one is made at the first read, another is mended there.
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
