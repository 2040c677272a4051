export { ForgotPasswordStep2Screen as default } from '@/features/auth/ForgotPasswordStep2Screen';
