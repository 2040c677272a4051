import type { AxiosResponse } from 'axios';
import { router } from 'expo-router';
import { showToast } from '@/platform/toast';
import { checkStaff, forgotPassword, getOTP, getUserProfile, login } from '@/services/apis/authApi';
import { unwrapData } from '@/services/apis/httpClients';
import { jwtDecode } from '@/services/apis/token';
import { toSessionUser, type UserProfile } from '@/services/apis/userProfile';
import { useAuthStore } from '@/stores/useAuthStore';
import { passwordReset } from './passwordReset';
import { useSignInRequest } from './useSignInRequest';

/** Finds the person by phone and goes on to the password. */
export const useCheckStaffMutation = () =>
  useSignInRequest({
    request: checkStaff,
    onSuccess: async ({ data: body }, { phone }) => {
      const { name } = (body?.data || body || {}) as { name?: string | null };
      await useAuthStore.getState().setCheckStaff({ name, phone });
      router.navigate('/(auth)/login');
    },
    failure: 'Không tìm thấy nhân viên với số điện thoại này',
  });

const WRONG_CLOCK = 'Ngày giờ trên điện thoại đang sai. Chỉnh lại trong phần Cài đặt rồi đăng nhập lại.';

/** Starts the session: stores the token, then fetches its profile. The session guard opens the first screen. */
async function enterSession(answer: AxiosResponse): Promise<void> {
  const accessToken = unwrapData<{ accessToken?: string } | null>(answer)?.accessToken;
  // With a wrong clock the token counts as expired: each return to the app would end the session.
  if (Number(jwtDecode(accessToken)?.exp) <= Date.now() / 1000) return Promise.reject({ message: WRONG_CLOCK });
  await useAuthStore.getState().setToken(accessToken);
  if (!accessToken) return Promise.reject();

  const answered = await getUserProfile().catch(async (error) => {
    // If the token stayed, a wrong password at the next try would count as an expired session.
    if (useAuthStore.getState().accessToken === accessToken) await useAuthStore.getState().setToken(null);
    throw error;
  });
  const profile = unwrapData<UserProfile>(answered);
  const current = useAuthStore.getState().accessToken;
  // Somebody else has signed in since.
  if (current && current !== accessToken) return;
  if (!current) return Promise.reject();

  const { checkStaff, setUserProfile } = useAuthStore.getState();
  setUserProfile({
    user: toSessionUser(profile, checkStaff),
    roleList: profile.roleList,
    restaurantList: profile.restaurantList,
    permissions: profile.permission,
  });
}

export const useLoginMutation = () =>
  useSignInRequest({ request: login, onSuccess: enterSession, failure: 'Đăng nhập thất bại. Vui lòng thử lại' });

export const useGetOTPMutation = () =>
  useSignInRequest({
    request: getOTP,
    onSuccess: () =>
      showToast({ type: 'success', icon: 'success', message: 'Mã OTP đã được gửi đến số điện thoại của bạn' }),
    failure: 'Gửi OTP thất bại. Vui lòng thử lại',
  });

export const useForgotPasswordMutation = () =>
  useSignInRequest({
    request: forgotPassword,
    onSuccess: () => {
      passwordReset.forget();
      showToast({ type: 'success', icon: 'success', message: 'Đổi mật khẩu thành công' });
      router.replace('/(auth)/check-staff');
    },
    failure: 'Đổi mật khẩu thất bại. Vui lòng thử lại',
  });
