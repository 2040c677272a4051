export { NotificationsScreen as default } from '@/features/hrm/notifications/NotificationsScreen';
