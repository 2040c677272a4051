/*
 * Renders the result step with a copy whose number of created shifts is null, and checks that the
 * text and figures stay readable.
 */
import { render, screen } from '@testing-library/react-native';
import { ResultStep } from './CopyWeekSteps';

test('if the service doesn’t count the copied shifts, the result says so without a number', () => {
  const request = {
    locationId: 'here',
    sourceWeekStartDate: '2026-01-05',
    targetWeekStartDate: '2026-01-19',
    conflictStrategy: 'skip',
  } as const;
  const answer = { created: null, invalidEmployees: 0 };
  render(<ResultStep run={{ request, created: answer.created, answer }} undone={null} nameOf={String} />);
  // The range runs from the target Monday, 19/01, to six days later, 25/01/2026.
  expect(screen.getByText(/sao chép sang tuần 19\/01 – 25\/01\/2026/)).toBeTruthy();
  expect(screen.getAllByText('—')).toHaveLength(2);
  // A real zero must still show as 0 and not as a dash.
  expect(screen.getByText('0')).toBeTruthy();
  expect(screen.queryByText(/null|undefined/)).toBeNull();
});
