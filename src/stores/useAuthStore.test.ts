import { apiClient } from '@/services/apis/httpClients';
import { useAuthStore } from './useAuthStore';

test('a session is set', async () => {
  await useAuthStore.getState().setToken('a');
  expect(useAuthStore.getState().isLoggedIn).toBe(true);
  expect(apiClient.defaults.headers.common.Authorization).toBe('Bearer a');
});
