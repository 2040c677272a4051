import { fileSize, sendFile, type Upload, type UploadAnswer } from '@/platform/files';
import { UPLOAD_TIMEOUT } from '@/services/apis/requestLimits';
import { currentSession } from '@/stores/useAuthStore';
import { unwrapHrmDetail, type HrmDetailEnvelope } from '@/utils/hrm/hrmEnvelope';
import { withTimeout } from '@/utils/withTimeout';

export type UploadFile = { uri: string; name: string; /** Its MIME type. */ type: string; sizeBytes?: number };
export type UploadAddressRequest = { filename: string; contentType: string; sizeBytes: number };
/** Where and how to send the file; `s3Key` names it in requests from then on. */
export type PresignedUpload = {
  uploadUrl: string;
  method: string;
  headers?: Record<string, string> | null;
  s3Key: string;
};

/** What the services let a file be declared as; they take any other for a photo. */
const declarable = [
  'application/pdf',
  'image/jpeg',
  'image/png',
  'application/vnd.ms-excel',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
];

function sizeOf({ sizeBytes, uri }: UploadFile): number {
  if (sizeBytes !== undefined) return sizeBytes;
  try {
    const size = uri.startsWith('file:') ? fileSize(uri) : 0;
    return size > 0 && Number.isFinite(size) ? size : 1;
  } catch {
    return 1;
  }
}

/** The header that the address was signed with takes the place of our own, however it is spelt. */
const withContentType = (type: string, headers: Record<string, string>) =>
  Object.keys(headers).some((name) => name.toLowerCase() === 'content-type')
    ? headers
    : { 'Content-Type': type, ...headers };

/** A Wi-Fi that wants its guests to sign in answers with its own page, and with success. */
export const isUploadAccepted = ({ status, body }: UploadAnswer) =>
  status >= 200 && status <= 299 && !/<html/i.test(body);

/**
 * Sends a file to an address of the object store. Not through the HTTP clients: the store refuses a request that carries
 * the session's token.
 */
export const sendToStore = (url: string, uri: string, request: Omit<Upload, 'signal'>): Promise<UploadAnswer> =>
  withTimeout(UPLOAD_TIMEOUT, (signal) => sendFile(url, uri, { ...request, signal }));

/** Sends a file to the object store; resolves with its storage key, and rejects when the store didn't take it. */
export async function uploadViaPresigned(
  requestAddress: (file: UploadAddressRequest) => Promise<{ data: HrmDetailEnvelope<PresignedUpload> }>,
  file: UploadFile,
): Promise<string> {
  const { throwIfEnded } = currentSession();
  const answer = await requestAddress({
    filename: file.name,
    contentType: declarable.includes(file.type) ? file.type : 'image/jpeg',
    sizeBytes: sizeOf(file),
  });
  const upload = unwrapHrmDetail(answer.data);
  if (!upload) throw new Error('Không lấy được presigned upload URL (response rỗng).');
  const { uploadUrl, method, s3Key } = upload;
  const headers = withContentType(file.type, upload.headers ?? {});
  // Without a key the file would be in the store, and missing from the request that it belongs to.
  const stored = s3Key && (await sendToStore(uploadUrl, file.uri, { method, headers }).catch(() => undefined));
  if (!stored || !isUploadAccepted(stored)) throw new Error(`Không tải lên được tệp “${file.name}”. Vui lòng thử lại.`);
  // The key is for the next request.
  throwIfEnded();
  return s3Key;
}
