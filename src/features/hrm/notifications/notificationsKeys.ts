/** What the cache holds of the notification inbox. */
export const notificationsKeys = {
  root: ['hrm', 'notifications'],
};
