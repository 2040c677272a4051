import { render, screen } from '@testing-library/react-native';
import { HrmTeamAccessDenied } from './HrmTeamAccessDenied';
import { useTeamAccess } from './useTeamAccess';

jest.mock('./useTeamAccess', () => ({ useTeamAccess: jest.fn() }));
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

test('a team screen refuses only once the answer is known', () => {
  const access = (isResolving: boolean) =>
    jest.mocked(useTeamAccess).mockReturnValue({ isResolving } as ReturnType<typeof useTeamAccess>);
  access(true);
  render(<HrmTeamAccessDenied title="Dashboard đội" />);
  expect(screen.getByText('Đang kiểm tra thông tin...')).toBeTruthy();
  access(false);
  screen.rerender(<HrmTeamAccessDenied title="Dashboard đội" />);
  expect(screen.getByText('Bạn không có quyền truy cập màn này')).toBeTruthy();
});
