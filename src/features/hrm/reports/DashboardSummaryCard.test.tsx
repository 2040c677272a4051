/*
 * Renders the summary card twice with the same rows and a different date, to check what the
 * headcount shows with and without a matching row.
 */
import { render, screen } from '@testing-library/react-native';
import { DashboardSummaryCard } from './DashboardSummaryCard';
import { dashboardFigures } from './dashboardFigures';

test('without figures for the day, the headcount is a dash, not 0', () => {
  const rows = [
    { date: '2026-12-31', headcount: 16, lateCount: 1, absentCount: 2, totalLeaveHours: 3, totalOtHours: 4 },
  ];
  const card = (asOfDate: string) => (
    <DashboardSummaryCard
      rows={rows}
      summary={{ asOfDate }}
      freshnessAt={null}
      figures={dashboardFigures(rows, null)}
      secondsToWait={0}
      isBusy={false}
      onRefresh={jest.fn()}
    />
  );
  const { rerender } = render(card('2026-12-31'));
  expect(screen.getByText('16')).toBeTruthy();
  // The only row is for 2026-12-31, so this date finds none and the headcount has to fall back.
  rerender(card('2027-01-02'));
  expect(screen.queryByText('0')).toBeNull();
});
