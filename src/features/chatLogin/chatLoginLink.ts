import type { ChatLoginRequest } from './pendingChatLogin';

export const CHAT_LOGIN_PATH = '/chat-login';
const LINK_START = 'velm-staff://chat-login?';
const CHAT_CALLBACK_URL = 'velmchat://staff-login';

const isCode = (text: string | undefined): text is string => /^[\w-]{43}$/.test(text ?? '');
const isState = (text: string | undefined): text is string => /^[\w-]{8,128}$/.test(text ?? '');

/** The chat app's wish in a link's parameters; none when anything in them is out of form. */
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

/** The parameters of a scanned chat-login link; none for any other text. */
export const chatLoginLinkParams = (text: string): Record<string, string> | undefined =>
  text.startsWith(LINK_START) ? Object.fromEntries(new URLSearchParams(text.slice(LINK_START.length))) : undefined;

const callback = (params: Record<string, string>) => `${CHAT_CALLBACK_URL}?${new URLSearchParams(params)}`;

/** Opens the chat app signed in. */
export const buildTicketCallbackUrl = (ticket: string, state: string) => callback({ ticket, state });

/** Tells the chat app that it wasn't let in, in the words that the person has read. */
export const buildErrorCallbackUrl = (state: string, description: string) =>
  callback({ error: 'denied', error_description: description, state });
