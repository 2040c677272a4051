import { goneWithPerson } from '@/stores/sessionData';
import { useAuthStore } from '@/stores/useAuthStore';

/** A chat app's wish to sign its user in: on this phone, or on a computer that shows a QR code. */
export type ChatLoginRequest =
  { kind: 'app'; codeChallenge: string; state: string } | { kind: 'qr'; codeChallenge: string; qrId: string };

let pending: ChatLoginRequest | undefined;
/** Opened while nobody was signed in, it waits for whoever signs in next. */
let isAnybodys = false;

/** Waits in memory while the user signs in. */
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
