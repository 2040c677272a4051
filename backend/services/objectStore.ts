import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import { ok } from '../answers';
import { held } from '../held';
import { bodyOf, fields } from '../requests';

type StoredFile = {
  filename: string;
  contentType: string;
  body?: ArrayBuffer;
  /** The headers that the address was signed with; absent if any headers are accepted. */
  signed?: Record<string, string>;
};

/** Files by storage key. A file without a body was announced but has not arrived. */
const stored = held(() => new Map<string, StoredFile>());

const host = (c: Context) => new URL(c.req.url).origin;

const declarable = [
  'application/pdf',
  'image/jpeg',
  'image/png',
  'application/vnd.ms-excel',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
];
const announcement = fields({
  filename: z.string().min(1),
  contentType: z.enum(declarable),
  sizeBytes: z.number().int().nonnegative(),
});

/** Where to send a file, and the key that names it afterwards. */
export function uploadAddress(c: Context, folder: string, filename: string, contentType: string) {
  const s3Key = `${folder}/${randomUUID()}`;
  stored.value.set(s3Key, { filename, contentType });
  return { uploadUrl: `${host(c)}/public/store/${s3Key}`, s3Key };
}

/** Answers a service's "upload-url" request. */
export async function answerUploadAddress(c: Context, folder: string) {
  const { filename, contentType } = await bodyOf(c, announcement);
  return ok(c, { ...uploadAddress(c, folder, filename, contentType), method: 'PUT', headers: {} });
}

/** An address that accepts the file only with exactly the returned headers, so without a Content-Type. */
export function signedAddress(c: Context, folder: string, filename: string, contentType: string) {
  const s3Key = `${folder}/${randomUUID()}`;
  const headers = { 'x-amz-server-side-encryption': 'AES256' };
  stored.value.set(s3Key, { filename, contentType, signed: headers });
  return { uploadUrl: `${host(c)}/public/store/${s3Key}`, method: 'PUT', headers, s3Key };
}

const isAsSigned = (c: Context, signed: Record<string, string>) =>
  ['content-type', 'x-amz-server-side-encryption'].every((name) => c.req.header(name) === signed[name]);

/** Whether the file has arrived: the services refuse a request that names a missing one. */
export const isStored = (s3Key: string): boolean => !!stored.value.get(s3Key)?.body;
/** In bytes; undefined for a file that never arrived. */
export const storedSize = (s3Key: string): number | undefined => stored.value.get(s3Key)?.body?.byteLength;

/** Stores a drawn picture that shows a text, for records that have no uploaded file. */
export function storePicture(s3Key: string, filename: string, text: string): string {
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="800"><rect width="600" height="800" fill="#0F766E"/><text x="40" y="400" font-size="40" fill="#fff">${text}</text></svg>`;
  const body = new TextEncoder().encode(picture).buffer as ArrayBuffer;
  stored.value.set(s3Key, { filename, contentType: 'image/svg+xml', body });
  return s3Key;
}

/** Stores a recording for the initial data, and returns its size. */
export function storeSound(s3Key: string, filename: string): number {
  const file = readFileSync(join(__dirname, '../speech.mp3'));
  const body = new Uint8Array(file).buffer;
  stored.value.set(s3Key, { filename, contentType: 'audio/mpeg', body });
  return body.byteLength;
}

/** An address that shows the file until the given time. Each call returns a new address. */
export const viewAddress = (c: Context, s3Key: string, until: number) =>
  `${host(c)}/public/store/${s3Key}?expires=${until}&signature=${randomUUID()}`;

/** An "evidence-urls" answer. */
export const answerEvidence = (c: Context, keys: string[]) =>
  ok(
    c,
    keys.map((s3Key) => ({
      s3Key,
      filename: stored.value.get(s3Key)?.filename ?? s3Key,
      contentType: stored.value.get(s3Key)?.contentType,
      viewUrl: `${host(c)}/public/store/${s3Key}`,
    })),
  );

/** The store for uploaded files: the app sends them here, to an address that it gets from a service. */
export default function objectStore(app: Hono) {
  app.put('/public/store/:folder/:id', async (c) => {
    const file = stored.value.get(`${c.req.param('folder')}/${c.req.param('id')}`);
    // The address itself is signed: like the real store, refuse a request that also has a token.
    if (!file || c.req.header('authorization') || (file.signed && !isAsSigned(c, file.signed)))
      return c.text('SignatureDoesNotMatch', 403);
    file.body = await c.req.arrayBuffer();
    file.contentType = c.req.header('content-type') ?? file.contentType;
    return c.body(null, 200);
  });
  app.get('/public/store/:folder/:id', (c) => {
    const file = stored.value.get(`${c.req.param('folder')}/${c.req.param('id')}`);
    if (Number(c.req.query('expires') ?? Infinity) < Date.now()) return c.text('AccessDenied', 403);
    return file?.body ? c.body(file.body, 200, { 'Content-Type': file.contentType }) : c.notFound();
  });
}
