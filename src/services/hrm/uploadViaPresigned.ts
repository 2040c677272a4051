import { fileSize, sendFile, type Upload, type UploadAnswer } from '@/platform/files';
import { UPLOAD_TIMEOUT } from '@/services/apis/requestLimits';
import { currentSession } from '@/stores/useAuthStore';
import { unwrapHrmDetail, type HrmDetailEnvelope } from '@/utils/hrm/hrmEnvelope';
import { withTimeout } from '@/utils/withTimeout';

export type UploadFile = { uri: string; name: string; /** Its MIME type. */ type: string; sizeBytes?: number };
export type UploadAddressRequest = { filename: string; contentType: string; sizeBytes: number };
/** Where and how to send the file. Later requests refer to the file by `s3Key`. */
export type PresignedUpload = {
  uploadUrl: string;
  method: string;
  headers?: Record<string, string> | null;
  s3Key: string;
};

/** The types that the services accept. Any other file is declared as a photo. */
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

/** The address may be signed for a certain Content-Type, in any spelling: that header replaces ours. */
const withContentType = (type: string, headers: Record<string, string>) =>
  Object.keys(headers).some((name) => name.toLowerCase() === 'content-type')
    ? headers
    : { 'Content-Type': type, ...headers };

/** A Wi-Fi with a login page answers with that page, and with a success status. */
export const isUploadAccepted = ({ status, body }: UploadAnswer) =>
  status >= 200 && status <= 299 && !/<html/i.test(body);

/**
 * Sends a file to the object store. Not through the HTTP clients: the store refuses a request with the session's token.
 */
export const sendToStore = (url: string, uri: string, request: Omit<Upload, 'signal'>): Promise<UploadAnswer> =>
  withTimeout(UPLOAD_TIMEOUT, (signal) => sendFile(url, uri, { ...request, signal }));

/** Sends a file to the object store. Resolves to its storage key; rejects if the store didn't accept the file. */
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
  // Without a key the file would be stored, but the request that it belongs to couldn't name it.
  const stored = s3Key && (await sendToStore(uploadUrl, file.uri, { method, headers }).catch(() => undefined));
  if (!stored || !isUploadAccepted(stored)) throw new Error(`Không tải lên được tệp “${file.name}”. Vui lòng thử lại.`);
  // The next request uses the key. It must not go out in another person's name.
  throwIfEnded();
  return s3Key;
}
