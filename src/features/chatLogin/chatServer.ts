import dayjs from 'dayjs';
import { buildSettings } from '@/platform/buildSettings';
import { isBrokenResponse } from '@/services/apis/isBrokenResponse';
import { REQUEST_TIMEOUT } from '@/services/apis/requestLimits';
import { pathSegment } from '@/utils/pathSegment';
import { withTimeout } from '@/utils/withTimeout';

const VELM_CHAT_URL = buildSettings.chatHost.replace(/\/+$/, '');
const QR_LIFETIME = 120;

export const QR_FAILED_MESSAGE = 'Không đăng nhập được bằng mã QR này. Bạn tải lại mã trên máy tính rồi quét lại nhé.';

const NO_ANSWER_MESSAGE = 'Không kết nối được với VELM Chat. Bạn kiểm tra mạng rồi thử lại nhé.';

type Answer = Partial<Record<'error' | 'device' | 'expires_in', unknown>>;

/** Returns undefined for the login page of a Wi-Fi, and for an answer that was cut off. */
function readAnswer(text: string): Answer | undefined {
  try {
    return (JSON.parse(text) as Answer | null) ?? {};
  } catch {
    return isBrokenResponse(text) ? undefined : {};
  }
}

// Not sent by the app's HTTP clients: they would give the person's token to the chat server, which isn't ours.
async function request(path: string, init?: RequestInit): Promise<Answer> {
  const url = `${VELM_CHAT_URL}/plugins/vn.velm.chat/api/v1/login/qr/${path}`;
  const { ok, text } = await withTimeout(REQUEST_TIMEOUT, async (signal) => {
    const response = await fetch(url, { ...init, signal });
    return { ok: response.ok, text: await response.text() };
  }).catch(() => {
    throw new Error(NO_ANSWER_MESSAGE);
  });
  const answer = readAnswer(text);
  if (ok && answer) return answer;
  if (ok) throw new Error(NO_ANSWER_MESSAGE);
  throw new Error(typeof answer?.error === 'string' && answer.error ? answer.error : QR_FAILED_MESSAGE);
}

/** Names the computer that shows the QR code, and since when: the person checks this before signing it in. */
export async function fetchQrDevice(qrId: string, now = Date.now()): Promise<string> {
  const { device, expires_in } = await request(pathSegment(qrId));
  const name = typeof device === 'string' && device ? device : 'Máy tính';
  const secondsLeft = expires_in === undefined ? NaN : Number(expires_in);
  if (Number.isNaN(secondsLeft)) return name;
  return `${name} · tạo lúc ${dayjs(now - (QR_LIFETIME - secondsLeft) * 1000).format('HH:mm')}`;
}

/** Signs in the waiting computer. */
export async function sendQrTicket(qrId: string, ticket: string): Promise<void> {
  await request(`${pathSegment(qrId)}/ticket`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ ticket }),
  });
}
