export { ForgotPasswordStep3Screen as default } from '@/features/auth/ForgotPasswordStep3Screen';
