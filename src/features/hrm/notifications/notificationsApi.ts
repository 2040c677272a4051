import { hrmService, type PageParams } from '@/services/hrm/hrmRequest';
import { pathSegment } from '@/utils/pathSegment';

export type HrmNotification = {
  id: string | number;
  /** What it is about; decides its look, its filter and, without a reference, its screen. */
  category?: string | null;
  title?: string | null;
  body?: string | null;
  createdAt?: string | null;
  isRead?: boolean;
  /** The record that it points to. */
  refType?: string | null;
  refId?: string | null;
  /** The module that raised it: "hrm", or none, is the HRM services themselves. */
  source?: string | null;
  sourceName?: string | null;
};

export type HrmNotificationPage = { items: HrmNotification[]; total: number };

const { getDetail, post } = hrmService('/hrm-notifications/v1/notifications');

export const listNotifications = (params: Partial<PageParams>) => getDetail<Partial<HrmNotificationPage>>('', params);
export const markNotificationRead = (id: HrmNotification['id']) => post(`/${pathSegment(id)}/read`);
export const markAllNotificationsRead = () => post('/read');
export const getUnreadCount = () => getDetail<{ count?: number }>('/unread-count');
