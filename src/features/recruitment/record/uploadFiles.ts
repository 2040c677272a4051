import { deleteFile, fileSize } from '@/platform/files';
import type { PickedFile } from '@/platform/documentPicker';
import { twoDigits } from '@/utils/twoDigits';

// Files that can be uploaded to an interview: recordings, and photos of paper evaluation sheets.

export const RECORDING_MAX_BYTES = 100 * 1024 * 1024;
export const RECORDING_FORMATS_TEXT = 'm4a, mp3, wav, webm';
/** 90 minutes. */
export const LIVE_RECORDING_MAX_SECONDS = 5400;
export const SHEET_MAX_BYTES = 10 * 1024 * 1024;
export const SHEET_FORMATS_TEXT = 'JPG hoặc PNG';

/** A local file that has passed its check. */
export type PickedUploadFile = {
  uri: string;
  name: string;
  contentType: string;
  sizeBytes: number;
  /** Only set for a take, which is a recording made in the app. */
  durationSeconds?: number;
};

/** Whether the file was recorded in the app, and not picked. */
export const isTake = (file: PickedUploadFile | undefined): file is PickedUploadFile =>
  file?.durationSeconds !== undefined;

type Check = { ok: true; file: PickedUploadFile } | { ok: false; message: string };
const refuse = (message: string): Check => ({ ok: false, message });

const RECORDING_TYPES = new Map([
  ['m4a', 'audio/mp4'],
  ['mp3', 'audio/mpeg'],
  ['wav', 'audio/wav'],
  ['webm', 'audio/webm'],
]);
const OTHER_RECORDING_TYPES = ['audio/x-m4a', 'audio/m4a', 'audio/x-wav'];
const SHEET_TYPES = new Map([
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['png', 'image/png'],
]);
const SHEET_EXTENSIONS: Record<string, string> = { 'image/jpeg': 'jpg', 'image/png': 'png' };

const extensionOf = (name: string) => (name.includes('.') ? name.slice(name.lastIndexOf('.') + 1).toLowerCase() : '');

export function checkPickedRecording({ uri, name, size, mimeType = '' }: PickedFile): Check {
  const usualType = RECORDING_TYPES.get(extensionOf(name));
  if (!usualType) return refuse(`File này không phải định dạng ghi âm được nhận. Chọn file ${RECORDING_FORMATS_TEXT}.`);
  if (!size || size < 0) return refuse('Không đọc được dung lượng file. Hãy chọn file khác.');
  if (size > RECORDING_MAX_BYTES) return refuse('File lớn hơn 100 MB. Hãy chọn file nhỏ hơn.');
  const isKnown = [...RECORDING_TYPES.values(), ...OTHER_RECORDING_TYPES].includes(mimeType);
  return { ok: true, file: { uri, name, contentType: isKnown ? mimeType : usualType, sizeBytes: size } };
}

export type SheetPhoto = { uri: string; name: string; sizeBytes?: number; mimeType?: string };

export function checkPickedSheet({ uri, name, sizeBytes, mimeType = '' }: SheetPhoto): Check {
  const namedType = SHEET_TYPES.get(extensionOf(name));
  const contentType = namedType ?? mimeType.toLowerCase();
  if (!Object.hasOwn(SHEET_EXTENSIONS, contentType)) return refuse(`Chỉ nhận ảnh phiếu dạng ${SHEET_FORMATS_TEXT}.`);
  if (!sizeBytes || sizeBytes < 0) return refuse('Không đọc được dung lượng ảnh. Hãy chụp hoặc chọn lại.');
  if (sizeBytes > SHEET_MAX_BYTES) return refuse('Ảnh lớn hơn 10 MB. Hãy chụp hoặc chọn ảnh nhỏ hơn.');
  const fullName = namedType ? name : `${name}.${SHEET_EXTENSIONS[contentType]}`;
  return { ok: true, file: { uri, name: fullName, contentType, sizeBytes } };
}

/** "ghi-am-20260925-1405.m4a", by the phone's clock. */
export function liveRecordingName(at: Date): string {
  const day = `${at.getFullYear()}${twoDigits(at.getMonth() + 1)}${twoDigits(at.getDate())}`;
  return `ghi-am-${day}-${twoDigits(at.getHours())}${twoDigits(at.getMinutes())}.m4a`;
}

/** In bytes; 0 for a file that can't be read. */
export function liveRecordingSize(uri: string): number {
  try {
    return fileSize(uri) || 0;
  } catch {
    return 0;
  }
}

/** Deletes a recording or a photo of a sheet: they are about the candidate, and others may use this phone, too. */
export function deleteTempFile(uri: string): void {
  try {
    deleteFile(uri);
  } catch {
    // Already deleted, or deleted when the session ends.
  }
}

const MEGABYTE = 1024 * 1024;

/** "2 KB", "1,5 MB" */
export function sizeText(bytes: number): string {
  if (bytes < MEGABYTE) return `${Math.max(1, Math.round(bytes / 1024))} KB`;
  return `${(Math.round((bytes / MEGABYTE) * 10) / 10).toFixed(1).replace('.', ',')} MB`;
}
