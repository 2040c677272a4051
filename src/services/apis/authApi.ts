import { getDeviceId } from '@/platform/device';
import { toApiError } from './apiErrors';
import { API_LAMBDA_ENDPOINTS } from './endpoints';
import { unwrapData, apiClient } from './httpClients';
import { defaultTimeout } from './requestLimits';
import type { UserProfile } from './userProfile';

/** Signing out waits this many milliseconds for the service at most, then goes on without its answer. */
const SIGN_OUT_LIMIT = 10_000;

type PasswordReset = { phone: string; otp: string; newPassword: string; reNewPassword: string };

export const checkStaff = ({ phone }: { phone: string }) =>
  apiClient.get(API_LAMBDA_ENDPOINTS.checkStaff(), { params: { phone }, ...defaultTimeout });

export const login = ({ phone, password }: { phone: string; password: string }) =>
  apiClient.post(API_LAMBDA_ENDPOINTS.signIn(), { phone, password, remember: 1 }, defaultTimeout);

/** Asks the server to send a one-time code to the phone. */
export const getOTP = ({ phone }: { phone: string }) =>
  apiClient.post(API_LAMBDA_ENDPOINTS.sendOtp(), { phone }, defaultTimeout);

export const forgotPassword = ({ phone, otp, newPassword, reNewPassword }: PasswordReset) =>
  apiClient.post(
    API_LAMBDA_ENDPOINTS.forgotPassword(),
    { phone, verifyCode: otp, password: newPassword, confirmPassword: reNewPassword },
    defaultTimeout,
  );

export const signOut = async () =>
  apiClient.post(API_LAMBDA_ENDPOINTS.signOut(), { device_id: await getDeviceId() }, { timeout: SIGN_OUT_LIMIT });

export async function getUserProfile() {
  const answer = await apiClient.get(API_LAMBDA_ENDPOINTS.getUserProfile(), defaultTimeout);
  // Without an id nobody would be signed in, so this counts as a failed request.
  if (!unwrapData<Partial<UserProfile> | null>(answer)?.id) throw toApiError();
  return answer;
}
