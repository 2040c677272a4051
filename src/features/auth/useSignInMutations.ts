import type { AxiosResponse } from 'axios';
import { router } from 'expo-router';
import { showToast } from '@/platform/toast';
import { checkStaff, forgotPassword, getOTP, getUserProfile, login } from '@/services/apis/authApi';
import { answerContent } from '@/services/apis/httpClients';
import { jwtDecode } from '@/services/apis/token';
import { toSessionUser, type CheckStaffInfo, type UserProfile } from '@/services/apis/userProfile';
import { storageAsync, STORAGE_KEYS } from '@/services/storage';
import { useAuthStore } from '@/stores/useAuthStore';
import { isRefusal } from '@/utils/isRefusal';
import { passwordReset } from './passwordReset';
import { useSignInRequest } from './useSignInRequest';

/** A session that waits for a network must not open under the hands of somebody else, who would work in its name. */
async function findStaff(typed: Parameters<typeof checkStaff>[0]): Promise<AxiosResponse> {
  const last = await storageAsync.get<CheckStaffInfo>(STORAGE_KEYS.KEY_STAFF_PROFILE);
  if (last?.phone !== typed.phone) await useAuthStore.getState().setToken(null);
  return checkStaff(typed);
}

/** Finds the person by phone and goes on to the password. */
export const useCheckStaffMutation = () =>
  useSignInRequest({
    request: findStaff,
    onSuccess: async ({ data: body }, { phone }) => {
      const { name } = (body?.data || body || {}) as { name?: string | null };
      const { accessToken, user, setToken, setCheckStaff } = useAuthStore.getState();
      // Their own session has found its network meanwhile.
      if (accessToken && user) return;
      await setToken(null);
      await setCheckStaff({ name, phone });
      router.navigate('/(auth)/login');
    },
    failure: 'Không tìm thấy nhân viên với số điện thoại này',
  });

const WRONG_CLOCK = 'Ngày giờ trên điện thoại đang sai. Chỉnh lại trong phần Cài đặt rồi đăng nhập lại.';

/** Takes up the session that the answer opens: the token first, then its profile. The guard opens the first screen. */
async function enterSession(answer: AxiosResponse): Promise<void> {
  const accessToken = answerContent<{ accessToken?: string } | null>(answer)?.accessToken;
  // Each return to the app would end such a session.
  if (Number(jwtDecode(accessToken)?.exp) <= Date.now() / 1000) return Promise.reject({ message: WRONG_CLOCK });
  await useAuthStore.getState().setToken(accessToken);
  if (!accessToken) return Promise.reject();

  const profile = answerContent<UserProfile>(await getUserProfile());
  const current = useAuthStore.getState().accessToken;
  // Someone else has signed in meanwhile.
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

/** A profile that never came leaves its token behind: with it, a wrong password would pass for an expired session. */
async function signIn(typed: Parameters<typeof login>[0]): Promise<AxiosResponse> {
  await useAuthStore.getState().setToken(null);
  return login(typed);
}

export const useLoginMutation = () =>
  useSignInRequest({ request: signIn, onSuccess: enterSession, failure: 'Đăng nhập thất bại. Vui lòng thử lại' });

export const useGetOTPMutation = () =>
  useSignInRequest({
    request: getOTP,
    onSuccess: () =>
      showToast({ type: 'success', icon: 'success', message: 'Mã OTP đã được gửi đến số điện thoại của bạn' }),
    failure: 'Gửi OTP thất bại. Vui lòng thử lại',
  });

const MAY_BE_CHANGED =
  'Mất kết nối nên chưa rõ mật khẩu đã đổi hay chưa. Hãy thử đăng nhập bằng mật khẩu mới; nếu không được, lấy lại mật khẩu lần nữa.';

/** A code counts once: who is only told to try again would be refused, with the new password long in force. */
const resetPassword = (typed: Parameters<typeof forgotPassword>[0]) =>
  forgotPassword(typed).catch((error) => Promise.reject(isRefusal(error) ? error : { message: MAY_BE_CHANGED }));

export const useForgotPasswordMutation = () =>
  useSignInRequest({
    request: resetPassword,
    onSuccess: () => {
      passwordReset.forget();
      showToast({ type: 'success', icon: 'success', message: 'Đổi mật khẩu thành công' });
      router.replace('/(auth)/check-staff');
    },
    failure: 'Đổi mật khẩu thất bại. Vui lòng thử lại',
  });
