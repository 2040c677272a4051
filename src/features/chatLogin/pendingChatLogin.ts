import { goneWithPerson } from '@/stores/sessionData';
import { useAuthStore } from '@/stores/useAuthStore';

/** A request to sign the person in to the chat app: on this phone, or on a computer that shows a QR code. */
export type ChatLoginRequest =
  { kind: 'app'; codeChallenge: string; state: string } | { kind: 'qr'; codeChallenge: string; qrId: string };

let pending: ChatLoginRequest | undefined;
/** The request was opened while nobody was signed in, so it is kept for the next person who signs in. */
let isAnybodys = false;

/** Keeps the request in memory while the person signs in. */
export const pendingChatLogin = {
  get: () => pending,
  set: (request: ChatLoginRequest) => {
    pending = request;
    isAnybodys = !useAuthStore.getState().accessToken;
  },
  clear: () => void (pending = undefined),
};

goneWithPerson(() => {
  if (!isAnybodys) pendingChatLogin.clear();
});
