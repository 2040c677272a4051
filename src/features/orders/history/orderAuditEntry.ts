import type { HrmTone } from '@/theme/hrmTones';

/** One row of an order's history as the service sends it. Fields that can't be read are ignored. */
export type OrderHistoryRow = Record<string, unknown>;

export type OrderAuditItem = {
  name: string;
  from?: number;
  to?: number;
  /** Taken out of the order. */
  removed: boolean;
  /** How many more were returned. */
  returned?: number;
};

export type OrderAuditField = { label: string; from?: string; to?: string };

export type OrderAuditPill = { label: string; tone: HrmTone };

export type OrderAuditDiffRow = {
  field: string;
  label: string;
  /** Shown instead of `from` and `to`. */
  value?: string;
  from?: string;
  to?: string;
  stacked?: true;
  /** Only on statuses, which are shown as pills. */
  fromTone?: HrmTone;
  toTone?: HrmTone;
};

export type OrderAuditDiffGroup = {
  /** "order", or "item:" and the id of the dish line. */
  key: string;
  name?: string;
  pill?: OrderAuditPill;
  rows: OrderAuditDiffRow[];
};

export type OrderAuditEntry = {
  key: string;
  label: string;
  icon: string;
  tone: HrmTone;
  destructive: boolean;
  amountPill: boolean;
  detail?: string;
  /** One text per dish. */
  detailLines?: string[];
  reason?: string;
  /** Actor and time of day. */
  meta: string;
  /** "YYYY-MM-DD", or empty. */
  day: string;
  items: OrderAuditItem[];
  fields: OrderAuditField[];
  actor: string;
  time: string;
  diffGroups: OrderAuditDiffGroup[];
  /** The dish groups already show every dish of `detail`. */
  detailCovered: boolean;
};
