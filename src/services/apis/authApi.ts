import { getDeviceId } from '@/platform/device';
import { toApiError } from './apiErrors';
import { API_LAMBDA_ENDPOINTS } from './endpoints';
import { unwrapData, apiClient } from './httpClients';
import { defaultTimeout } from './requestLimits';
import type { UserProfile } from './userProfile';

/** Signing out on the phone waits no longer than this for the service, and goes on without its answer. */
const SIGN_OUT_LIMIT = 10_000;

type PasswordReset = { phone: string; otp: string; newPassword: string; reNewPassword: string };

export const checkStaff = ({ phone }: { phone: string }) =>
  apiClient.get(API_LAMBDA_ENDPOINTS.checkStaff(), { params: { phone }, ...defaultTimeout });

export const login = ({ phone, password }: { phone: string; password: string }) =>
  apiClient.post(API_LAMBDA_ENDPOINTS.signIn(), { phone, password, remember: 1 }, defaultTimeout);

/** Has the server send a one-time code to the phone. */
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
  // A profile of nobody would sign nobody in.
  if (!unwrapData<Partial<UserProfile> | null>(answer)?.id) throw toApiError();
  return answer;
}
