/*
 * Renders the row with each combination of consents, activity and end details, and checks which
 * texts appear and which stay away.
 */
import { render, screen } from '@testing-library/react-native';
import { isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import * as api from '../employees/employeesApi';
import { ProtectedStatusRow } from './ProtectedStatusRow';

// Jest hoists these calls above the imports, so the row and its query hooks load the mocked
// modules.
jest.mock('@/platform/toast');
jest.mock('../employees/employeesApi');

isolateEachTest();

const OVERTIME = 'Đồng ý tăng ca';
const NIGHT = 'Đồng ý làm đêm';

test.each<[Partial<api.ProtectedStatus>, string[], string[]]>([
  [{ type: 'pregnant', otConsented: false, nightConsented: null }, ['Mang thai', 'Đang áp dụng'], [OVERTIME, NIGHT]],
  [{ type: 'pregnant', otConsented: true }, [OVERTIME, 'Đã đồng ý'], [NIGHT]],
  [{ type: 'disabled', otConsented: null }, [OVERTIME, 'Chưa đồng ý'], [NIGHT]],
  [{ type: 'disabled', nightConsented: false }, [NIGHT, 'Chưa đồng ý'], [OVERTIME]],
  [
    { type: 'disabled', isActive: false, effectiveFrom: '2026-05-01' },
    ['Hết hiệu lực', 'Từ 01/05/2026', 'Ngày kết thúc', '—', 'Không có lý do được ghi nhận'],
    [],
  ],
  [{ type: 'disabled', isActive: false, effectiveTo: '2026-06-01', endReason: 'offboard_auto_end' }, ['Nghỉ việc'], []],
])('shows the protection %j', async (status, shown, hidden) => {
  // The case is spread last, so a protection counts as active unless the case itself says
  // otherwise.
  render(<ProtectedStatusRow isLast status={{ id: '1', type: '', isActive: true, ...status }} />, { wrapper });
  await wait();
  for (const text of shown) expect(screen.getByText(text)).toBeTruthy();
  // queryByText returns null for a missing text, where getByText would throw.
  for (const text of hidden) expect(screen.queryByText(text)).toBeNull();
  // No case has documents, so the gallery isn't mounted and nothing may ask for its URLs.
  expect(api.getProtectedStatusEvidenceUrls).not.toHaveBeenCalled();
});
