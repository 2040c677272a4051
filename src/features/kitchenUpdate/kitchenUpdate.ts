import { API_LAMBDA_ENDPOINTS } from '@/services/apis/endpoints';
import { type FnbEnvelope, isRefused } from '@/services/apis/fnbEnvelope';
import { apiClient } from '@/services/apis/httpClients';
import { defaultTimeout } from '@/services/apis/requestLimits';
import { useAppMutation } from '@/services/query/useAppMutation';

/** Without a restaurant the command goes to all. */
export type PushOtaUpdateRequest = { restaurantId?: number; version?: string };

export type UpdatedDevice = {
  id: number | string;
  device_name?: string | null;
  user_id?: number | string | null;
  platform?: number | null;
};
export type PushOtaUpdateResult = FnbEnvelope<{ devices?: UpdatedDevice[] | null } | null>;

async function pushOtaUpdate(body: PushOtaUpdateRequest): Promise<PushOtaUpdateResult> {
  const { data } = await apiClient.post<PushOtaUpdateResult>(
    API_LAMBDA_ENDPOINTS.pushOtaUpdate(),
    body,
    defaultTimeout,
  );
  // Fail, or the screen would say that there is no device.
  if (isRefused(data)) throw data;
  return data;
}

/** Makes kitchen devices download the newest version and restart. */
export const usePushOtaUpdateMutation = () =>
  useAppMutation({ mutationFn: pushOtaUpdate, loadingText: 'Đang bắn thông báo...', showToastSuccess: false });

/** An empty field is valid, too: it means all restaurants. */
export function isRestaurantIdValid(typed: string): boolean {
  const id = Number(typed.trim());
  return !typed.trim() || (Number.isInteger(id) && id > 0);
}

/** The request for what was typed, without the empty fields. */
export const toPushOtaUpdateRequest = (restaurantId: string, version: string): PushOtaUpdateRequest => ({
  ...(restaurantId.trim() && { restaurantId: Number(restaurantId.trim()) }),
  ...(version.trim() && { version: version.trim() }),
});

export const describeDevice = ({ user_id, platform }: UpdatedDevice): string =>
  `user ${user_id ?? 'N/A'} · ${platform === 2 ? 'iOS' : 'Android'}`;
