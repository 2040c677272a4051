import { list } from './readers';

export type TableUtility = { id: number; name: string };

/** The order on a table, as the service sends it for the table map. */
export type TableOrderSummary = {
  id: number;
  /** One of `NOW_STATUS`. */
  status_id?: number | null;
  customer?: string | null;
  /** Shown as sent. */
  time?: string | null;
  /** How many guests. */
  slot?: number | null;
  total_price?: number | string | null;
};

export type Table = {
  id: number;
  name: string;
  /** One of `TABLE_STATUS`. */
  status?: number | null;
  /** The order on the table. */
  order_table?: TableOrderSummary | null;
  num_of_seat: number;
  table_utilities?: TableUtility[] | null;
  description: string;
  table_area_id: number;
  /** 1 is a table, anything else a room. */
  type: number;
  nameWithType: string;
};

/** A table as a picker returns it: the other fields are only there if the picker knows them. */
export type PickedTable = Pick<Table, 'id' | 'name'> & Partial<Table>;

export type RawTable = {
  id?: number;
  name?: string | null;
  status?: number | null;
  order_table?: TableOrderSummary | null;
  num_of_seat?: number | null;
  table_utilities?: TableUtility[] | null;
  description?: string | null;
  table_area_id?: number | null;
  /** 1 is a table, anything else a room. */
  type?: number | null;
};

export const transformTable = (raw?: RawTable | null): Table =>
  raw
    ? {
        id: raw.id as number,
        name: raw.name || '',
        status: raw.status,
        order_table: raw.order_table,
        num_of_seat: raw.num_of_seat || 0,
        table_utilities: raw.table_utilities,
        description: raw.description || '',
        table_area_id: raw.table_area_id || 0,
        type: raw.type || 0,
        nameWithType: `${raw.type === 1 ? 'Bàn' : 'Phòng'} ${raw.name || ''}`,
      }
    : {
        id: 0,
        name: '',
        status: null,
        order_table: null,
        num_of_seat: 0,
        table_utilities: null,
        description: '',
        table_area_id: 0,
        type: 0,
        nameWithType: '',
      };

export const transformTableList = (raws: unknown): Table[] => list(raws, transformTable);
