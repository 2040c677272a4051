import type { InfiniteData } from '@tanstack/react-query';
import type { HrmApiError } from '@/services/apis/apiErrors';
import { useHrmMutation, useHrmQuery, type HrmReadOptions, type PageParams } from '@/services/hrm/hrmRequest';
import { useAppInfiniteQuery } from '@/services/query/useAppInfiniteQuery';
import { useAuthStore } from '@/stores/useAuthStore';
import { receivedCount } from '@/utils/dropNulls';
import { nextHrmOffsetPageParam, unwrapHrmDetail, type HrmPage } from '@/utils/hrm/hrmEnvelope';
import * as api from './notificationsApi';
import { notificationsKeys } from './notificationsKeys';

type Page = HrmPage<api.HrmNotification>;

/** The service has an envelope of its own. Without a total there is no further page. */
async function readPage(params: Partial<PageParams>): Promise<Page> {
  const { items: found, total } = unwrapHrmDetail((await api.listNotifications(params)).data) ?? {};
  const items = Array.isArray(found) ? found : [];
  return {
    items,
    received: receivedCount(items),
    total: typeof total === 'number' ? total : 0,
    offset: params.offset ?? 0,
  };
}

/** The inbox, page by page. It is fetched again each time it opens. */
export function useNotificationsInfiniteQuery(limit = 50) {
  const isAuthorized = useAuthStore((state) => state.isAuthorized);
  return useAppInfiniteQuery<Page, number, InfiniteData<Page, number>, HrmApiError>({
    queryKey: notificationsKeys.infinite(limit),
    queryFn: ({ pageParam: offset }) => readPage({ offset, limit }),
    initialPageParam: 0,
    getNextPageParam: (page) => nextHrmOffsetPageParam(page, limit),
    enabled: isAuthorized,
    options: { refetchOnMount: 'always' },
  });
}

/** A part of the inbox. @public */
export const useNotificationsQuery = (params: Partial<PageParams> = {}, options?: HrmReadOptions) =>
  useHrmQuery(notificationsKeys.list(params), () => readPage(params), options);

/** How many notifications the service counts as unread; undefined until it has said so. */
export const useUnreadCountQuery = (options?: HrmReadOptions) =>
  useHrmQuery(
    notificationsKeys.unreadCount,
    async () => unwrapHrmDetail((await api.getUnreadCount()).data)?.count ?? 0,
    options,
  );

export const useMarkNotificationReadMutation = () =>
  useHrmMutation(notificationsKeys.root, api.markNotificationRead, { showLoading: false, showToastSuccess: false });

export const useMarkAllNotificationsReadMutation = () =>
  useHrmMutation(notificationsKeys.root, api.markAllNotificationsRead);
