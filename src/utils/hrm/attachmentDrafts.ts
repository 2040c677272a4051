/** A picked picture that waits to be sent. */
export type HrmAttachmentDraft = {
  uri: string;
  name: string;
  /** In bytes. */
  size?: number;
};

type Picked = { uri: string; fileName?: string | null; fileSize?: number };

/** The file extension in an address, such as ".jpg", in lower case; empty if there is none. */
const extensionOf = (uri: string) => /\.[a-z\d]{2,5}(?=$|\?)/i.exec(uri)?.[0].toLowerCase() ?? '';

/** Adds picked pictures to the list, up to `max` in all. Pictures without a name are numbered. */
export const withPicked = (drafts: HrmAttachmentDraft[], picked: Picked[], max: number): HrmAttachmentDraft[] =>
  [
    ...drafts,
    ...picked.map(({ uri, fileName, fileSize }, i) => ({
      uri,
      name: fileName || `chung-tu-${drafts.length + i + 1}${extensionOf(uri)}`,
      size: fileSize,
    })),
  ].slice(0, max);

const MB = 1024 * 1024;

/** "500 KB", "1.5 MB"; empty when the size isn't known. */
export function formatFileSize(bytes: number | undefined): string {
  if (!bytes || bytes < 0) return '';
  return bytes < MB ? `${Math.round(bytes / 1024)} KB` : `${(bytes / MB).toFixed(1)} MB`;
}
