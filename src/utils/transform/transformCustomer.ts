/*
 * Turns customer records into the app's form; an empty name falls back to full_name. Without a
 * record the result is the walk-in customer, recognisable by its null id.
 */
import { list } from './readers';

export type Customer = {
  /** null for the walk-in customer. */
  id: number | null;
  name?: string;
  phone?: string | null;
};

export type RawCustomer = { id?: number; name?: string | null; full_name?: string | null; phone?: string | null };

export const WALK_IN_NAME = 'Khách lẻ';

export const transformCustomer = (raw?: RawCustomer | null): Customer =>
  raw
    ? { id: raw.id as number, name: raw.name || raw.full_name || undefined, phone: raw.phone }
    : { id: null, name: WALK_IN_NAME, phone: null };

export const transformCustomerList = (raws: unknown): Customer[] => list(raws, transformCustomer);
