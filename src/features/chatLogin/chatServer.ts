import dayjs from 'dayjs';
import { buildSettings } from '@/platform/buildSettings';
import { pathSegment } from '@/utils/pathSegment';

const VELM_CHAT_URL = buildSettings.chatHost.replace(/\/+$/, '');
const QR_LIFETIME = 120;

export const QR_FAILED_MESSAGE = 'Không đăng nhập được bằng mã QR này. Bạn tải lại mã trên máy tính rồi quét lại nhé.';

// The chat server is no service of ours: the app's clients would send it the person's token.
async function request(path: string, init?: RequestInit): Promise<Response> {
  const response = await fetch(`${VELM_CHAT_URL}/plugins/vn.velm.chat/api/v1/login/qr/${path}`, init);
  if (response.ok) return response;
  const { error } = ((await response.json().catch(() => null)) ?? {}) as { error?: unknown };
  throw new Error(typeof error === 'string' && error ? error : QR_FAILED_MESSAGE);
}

/** The computer that shows the QR code, and since when: what the person checks before letting it in. */
export async function fetchQrDevice(qrId: string, now = Date.now()): Promise<string> {
  const response = await request(pathSegment(qrId));
  const { device, expires_in } = (await response.json()) as { device?: unknown; expires_in?: unknown };
  const name = typeof device === 'string' && device ? device : 'Máy tính';
  const secondsLeft = expires_in === undefined ? NaN : Number(expires_in);
  if (Number.isNaN(secondsLeft)) return name;
  return `${name} · tạo lúc ${dayjs(now - (QR_LIFETIME - secondsLeft) * 1000).format('HH:mm')}`;
}

/** Lets the waiting computer in. */
export async function sendQrTicket(qrId: string, ticket: string): Promise<void> {
  await request(`${pathSegment(qrId)}/ticket`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ ticket }),
  });
}
