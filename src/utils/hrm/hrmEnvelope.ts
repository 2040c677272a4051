import { receivedCount } from '../dropNulls';

/** The body of a list answer. */
export type HrmListEnvelope<T = unknown> = { data?: T[]; pagination?: { total?: number | null } | null };
/** The body of an answer about one record. */
export type HrmDetailEnvelope<T = unknown> = { data?: T | null };

export type HrmPage<T> = {
  items: T[];
  /** How many records the service sent, nulls included. */
  received: number;
  /** The number of records on all pages. */
  total?: number;
  offset: number;
};

/** A file attached to a request or record. `viewUrl` expires after a short time. */
export type EvidenceFile = { s3Key: string; filename: string; contentType?: string | null; viewUrl: string };

export function unwrapHrmList<T>(body: HrmListEnvelope<T> | null | undefined): T[];
export function unwrapHrmList<T>(body: unknown): T[];
export function unwrapHrmList<T>(body: unknown): T[] {
  const data = (body as HrmListEnvelope<T> | null | undefined)?.data;
  return Array.isArray(data) ? data : [];
}

/** Null if there is no record: the query cache would treat undefined as an error. */
export function unwrapHrmDetail<T>(body: HrmDetailEnvelope<T> | null | undefined): T | null;
export function unwrapHrmDetail<T>(body: unknown): T | null;
export function unwrapHrmDetail<T>(body: unknown): T | null {
  return (body as HrmDetailEnvelope<T> | null | undefined)?.data ?? null;
}

/** How many records match over all pages; undefined when the service doesn't say. */
export function readHrmTotal(body: unknown): number | undefined {
  const total = (body as HrmListEnvelope | null | undefined)?.pagination?.total;
  return typeof total === 'number' ? total : undefined;
}

export function toHrmPage<T>(body: HrmListEnvelope<T> | undefined, offset: number): HrmPage<T> {
  const items = unwrapHrmList(body);
  return { items, received: receivedCount(items), total: readHrmTotal(body), offset };
}

/** Where the next page begins; undefined after the last. Without a total, a full page means that another follows. */
export function nextHrmOffsetPageParam(
  { items, received = items.length, total, offset }: Omit<HrmPage<unknown>, 'received'> & { received?: number },
  pageSize: number,
): number | undefined {
  const next = offset + received;
  if (!received) return undefined;
  return (total === undefined ? received >= pageSize : next < total) ? next : undefined;
}

/** The result for one item of a bulk request. */
export type BulkItem = { success?: boolean; error?: { code?: string; message?: string } | null };
type BulkAnswer<T> = { failed?: number; items?: T[]; results?: T[] };

/** The items that failed: the services answer 200 to a bulk request even then. */
export function readFailedItems<T extends BulkItem>(body: unknown): T[] {
  const { items, results } = unwrapHrmDetail<BulkAnswer<T>>(body) ?? {};
  return [items, results].flatMap((list) =>
    Array.isArray(list) ? list.filter(({ success }) => success === false) : [],
  );
}

export const hasFailedItem = (body: unknown): boolean =>
  (unwrapHrmDetail<BulkAnswer<BulkItem>>(body)?.failed ?? 0) > 0 || readFailedItems(body).length > 0;

export const isImageEvidence = ({
  contentType,
  filename,
}: Pick<EvidenceFile, 'contentType'> & { filename?: string | null }): boolean =>
  contentType?.startsWith('image/') ?? /\.(jpe?g|png|webp|gif|heic|heif)$/i.test(filename ?? '');
