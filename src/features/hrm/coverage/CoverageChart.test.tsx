/*
 * Sends simulated touch events to the chart and checks what becomes of the selection in
 * `useCoverageSelection`. `Card` connects the two and passes the hook's result to a mock on each
 * render, from which the tests read the selection.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { coverageEntries } from './coverageEntries';
import { CoverageChart } from './CoverageChart';
import { buildCoverage } from './coverageModel';
import { DAY, scheduled, testShift } from './testShifts';
import { useCoverageSelection } from './useCoverageSelection';

const entries = coverageEntries([scheduled(testShift('08:00-12:00'))], DAY, 'future', 0);
const coverage = buildCoverage(entries, [], 'future', 0)!;
const read = jest.fn<void, [ReturnType<typeof useCoverageSelection>]>();

function Card({ day = DAY }) {
  const selection = useCoverageSelection(day);
  read(selection);
  const { selectedBin, selectBin, keepSelection } = selection;
  return (
    <CoverageChart
      coverage={coverage}
      labels={[]}
      selectedBin={selectedBin}
      onSelectBin={selectBin}
      keepSelection={keepSelection}
      gutter={72}
    />
  );
}

const touch = (kind: 'Grant' | 'Move' | 'Terminate', x = 0) =>
  fireEvent(screen.getByTestId('coverage-plot'), `responder${kind}`, { nativeEvent: { locationX: x } });
/**
 * Looks up the latest render each time, since a result kept from an earlier one would show an old
 * selection.
 */
const held = () => read.mock.lastCall![0];
const chosen = () => [held().selectedBin, held().selectedLane];

test('a touch chooses a half hour, a drag goes on to others, and a trembling finger changes nothing', () => {
  const { rerender } = render(<Card />);
  // Eight half hours of ten each.
  fireEvent(screen.getByTestId('coverage-plot'), 'layout', { nativeEvent: { layout: { width: 80 } } });
  // 34 and 36 both lie in bin 3, so the first move changes nothing; 41 lies in bin 4.
  touch('Grant', 34);
  touch('Move', 36);
  expect(chosen()).toEqual([3, null]);
  touch('Move', 41);
  expect(chosen()).toEqual([4, null]);

  // Bin 4 is selected, so touching it unselects it, and the move within it must not select it
  // again.
  touch('Grant', 45);
  touch('Move', 46);
  expect(chosen()).toEqual([null, null]);

  // This touch selects bin 4 once more; the new day then clears it.
  touch('Grant', 45);
  rerender(<Card day="2024-05-02" />);
  expect(chosen()).toEqual([null, null]);
});

test('a scroll that begins on the chart leaves the selection as it was', () => {
  render(<Card />);
  fireEvent(screen.getByTestId('coverage-plot'), 'layout', { nativeEvent: { layout: { width: 80 } } });
  // Selecting a bin clears the lane, so the second round proves that the lane comes back as well.
  for (const before of [null, 'a lane']) {
    act(() => held().setSelectedLane(before));
    touch('Grant', 34);
    expect(chosen()).toEqual([3, null]);
    // The drag has reached bin 5 by now, yet the state from before the touch must return, not bin
    // 3.
    touch('Move', 55);
    touch('Terminate');
    expect(chosen()).toEqual([null, before]);
  }
});
