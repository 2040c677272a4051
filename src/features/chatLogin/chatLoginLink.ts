import type { ChatLoginRequest } from './pendingChatLogin';

export const CHAT_LOGIN_PATH = '/chat-login';
const LINK_START = 'velm-staff://chat-login?';
const CHAT_CALLBACK_URL = 'velmchat://staff-login';

const isCode = (text: string | undefined): text is string => /^[\w-]{43}$/.test(text ?? '');
const isState = (text: string | undefined): text is string => /^[\w-]{8,128}$/.test(text ?? '');

/** Reads the chat app's request from a link's parameters. Returns undefined if any is missing or malformed. */
export function parseChatLoginRequest(
  params: Partial<Record<string, string | string[]>>,
): ChatLoginRequest | undefined {
  const read = (name: string) => [params[name]].flat()[0];
  const codeChallenge = read('code_challenge');
  const qrId = read('qr');
  const state = read('state');
  if (!isCode(codeChallenge)) return undefined;
  if (qrId) return isCode(qrId) ? { kind: 'qr', codeChallenge, qrId } : undefined;
  return isState(state) ? { kind: 'app', codeChallenge, state } : undefined;
}

/** The parameters of a scanned chat-login link, or undefined for any other text. */
export const chatLoginLinkParams = (text: string): Record<string, string> | undefined =>
  text.startsWith(LINK_START) ? Object.fromEntries(new URLSearchParams(text.slice(LINK_START.length))) : undefined;

const callback = (params: Record<string, string>) => `${CHAT_CALLBACK_URL}?${new URLSearchParams(params)}`;

/** The link that opens the chat app and signs the person in. */
export const buildTicketCallbackUrl = (ticket: string, state: string) => callback({ ticket, state });

/** The link that tells the chat app about a failure, with the message that the person has seen. */
export const buildErrorCallbackUrl = (state: string, description: string) =>
  callback({ error: 'denied', error_description: description, state });
