import { getDeviceId } from '@/platform/device';
import { API_LAMBDA_ENDPOINTS } from './endpoints';
import { apiClient } from './httpClients';

type PasswordReset = { phone: string; otp: string; newPassword: string; reNewPassword: string };

export const checkStaff = ({ phone }: { phone: string }) =>
  apiClient.get(API_LAMBDA_ENDPOINTS.checkStaff(), { params: { phone } });

export const login = ({ phone, password }: { phone: string; password: string }) =>
  apiClient.post(API_LAMBDA_ENDPOINTS.signIn(), { phone, password, remember: 1 });

/** Has the server send a one-time code to the phone. */
export const getOTP = ({ phone }: { phone: string }) => apiClient.post(API_LAMBDA_ENDPOINTS.sendOtp(), { phone });

export const forgotPassword = ({ phone, otp, newPassword, reNewPassword }: PasswordReset) =>
  apiClient.post(API_LAMBDA_ENDPOINTS.forgotPassword(), {
    phone,
    verifyCode: otp,
    password: newPassword,
    confirmPassword: reNewPassword,
  });

export const signOut = async () => apiClient.post(API_LAMBDA_ENDPOINTS.signOut(), { device_id: await getDeviceId() });

export const getUserProfile = () => apiClient.get(API_LAMBDA_ENDPOINTS.getUserProfile());
