/*
 * Mocks the access hook and renders the refusal twice, first while access is resolving and then
 * once it is known. The first render must show the checking text and the second the refusal.
 */
import { render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { HrmTeamAccessDenied } from './HrmTeamAccessDenied';
import { useTeamAccess } from './useTeamAccess';

jest.mock('./useTeamAccess', () => ({ useTeamAccess: jest.fn() }));

test('a team screen refuses the person only once their access is known', () => {
  jest.spyOn(router, 'canGoBack').mockReturnValue(true);
  const access = (isResolving: boolean) =>
    jest.mocked(useTeamAccess).mockReturnValue({ isResolving } as ReturnType<typeof useTeamAccess>);
  access(true);
  render(<HrmTeamAccessDenied title="Dashboard đội" />);
  expect(screen.getByText('Đang kiểm tra thông tin...')).toBeTruthy();
  access(false);
  // Rerendering keeps the mounted component and calls the hook again, which now returns the second
  // mocked value.
  screen.rerender(<HrmTeamAccessDenied title="Dashboard đội" />);
  expect(screen.getByText('Bạn không có quyền truy cập màn này')).toBeTruthy();
});
