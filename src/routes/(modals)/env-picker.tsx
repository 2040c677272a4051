export { EnvPicker as default } from '@/features/auth/EnvPicker';
