/*
 * Checks that two lists of requests are fetched again when the person returns to them. Each list
 * is rendered in a simulated screen that can lose and regain focus, and the calls to its own path
 * are counted before and after.
 */
import { render } from '@testing-library/react-native';
import { hrmApiClient } from '@/services/apis/httpClients';
import { useAuthStore } from '@/stores/useAuthStore';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { answer, isolateEachTest, wait, wrapper } from '../../../test/queryHooks';
import { createScreen } from '../../../test/screen';
import { MyRequestsScreen } from './approvals/myRequests/MyRequestsScreen';
import { ShiftApprovalInboxScreen } from './shifts/approvals/ShiftApprovalInboxScreen';

// The real router needs a navigation tree, which these lists don't have here.
jest.mock('expo-router', () => ({ router: { canGoBack: () => false }, useFocusEffect: jest.fn() }));
// Only `get` exists on the mock, so any other call to the client would throw.
jest.mock('@/services/apis/httpClients', () => ({ hrmApiClient: { get: jest.fn() } }));

isolateEachTest();

test.each([
  ['my requests', MyRequestsScreen, '/hrm-approvals/v1/sessions'],
  ['shift approvals', ShiftApprovalInboxScreen, '/hrm-shifts/v1/approvals/inbox'],
])(
  '%s are fetched again after a visit to another screen, where the person may have changed one',
  async (_, List, path) => {
    useAuthStore.setState({ isAuthorized: true, permissions: [HRM_PERMISSIONS.MY_REQUESTS_VIEW] });
    // An empty list is enough, since only the number of requests counts.
    const get = jest.mocked(hrmApiClient.get).mockImplementation(() => answer([]));
    const { Screen, leave, comeBack } = createScreen();
    render(
      <Screen>
        <List />
      </Screen>,
      { wrapper },
    );
    await wait();
    // Filters by path, because a screen may also fetch other things.
    const times = () => get.mock.calls.filter(([url]) => url === path).length;
    expect(times()).toBe(1);
    leave();
    comeBack();
    await wait();
    // Exactly two: the return must cause one request, not several.
    expect(times()).toBe(2);
  },
);
