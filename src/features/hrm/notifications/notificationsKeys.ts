/**
 * Query keys with a shared start, so that `root` matches each of them.
 */
const root = ['hrm', 'notifications'] as const;

export const notificationsKeys = {
  root,
  list: (params: object = {}) => [...root, 'list', params],
  infinite: (limit: number) => [...root, 'infinite', limit],
  unreadCount: [...root, 'unread-count'],
};
