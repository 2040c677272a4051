/** A chat app's wish to sign its user in: on this phone, or on a computer that shows a QR code. */
export type ChatLoginRequest =
  { kind: 'app'; codeChallenge: string; state: string } | { kind: 'qr'; codeChallenge: string; qrId: string };

let pending: ChatLoginRequest | undefined;

/** Waits in memory while the user signs in. */
export const pendingChatLogin = {
  get: () => pending,
  set: (request: ChatLoginRequest) => void (pending = request),
  clear: () => void (pending = undefined),
};
