import type { HrmAttachmentDraft } from '@/utils/hrm/attachmentDrafts';
import { uploadViaPresigned } from './uploadViaPresigned';

/** Returns the MIME type with which a picked file is declared. */
export function guessMime(name: string): string {
  const ending = /\.([^.]*)$/.exec(name)?.[1]?.toLowerCase();
  if (ending === 'png') return 'image/png';
  return ending === 'pdf' ? 'application/pdf' : 'image/jpeg';
}

export type RequestUploadAddress = Parameters<typeof uploadViaPresigned>[0];

/** Uploads all files at once; resolves to their storage keys, in the files' order. */
export const uploadEvidence = (
  requestAddress: RequestUploadAddress,
  drafts: readonly HrmAttachmentDraft[],
): Promise<string[]> =>
  Promise.all(
    drafts.map(({ uri, name, size }) =>
      uploadViaPresigned(requestAddress, { uri, name, type: guessMime(name), sizeBytes: size }),
    ),
  );
