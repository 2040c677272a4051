export { ChatLoginScreen as default } from '@/features/chatLogin/ChatLoginScreen';
