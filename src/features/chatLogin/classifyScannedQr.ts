import { chatLoginLinkParams } from './chatLoginLink';

export type ScannedQrKind = 'chat-login' | 'handover' | 'table' | 'other';

/** A table's code ends in four random characters, which its padding sets apart. */
function decode(text: string): string {
  try {
    return atob(text.includes('=') && text.length > 20 ? text.slice(0, -4) : text);
  } catch {
    return text;
  }
}

/** Whose code a scanner has read. */
export function classifyScannedQr(text: string): ScannedQrKind {
  if (chatLoginLinkParams(text)) return 'chat-login';
  const fields = decode(text).split('%');
  if (fields.length === 4) return 'table';
  return fields.length === 3 && fields[0] === 'HANDOVER' ? 'handover' : 'other';
}
