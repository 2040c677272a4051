import { useState } from 'react';

type Selection = { bin: number | null; lane: string | null };
const NONE: Selection = { bin: null, lane: null };

/** The half hour or lane that filters a day's list; another `resetKey`, such as the day, drops it. */
export function useCoverageSelection(resetKey: unknown) {
  const [selection, setSelection] = useState(NONE);
  const [shownKey, setShownKey] = useState(resetKey);
  if (shownKey !== resetKey) {
    setShownKey(resetKey);
    setSelection(NONE);
  }
  const { bin: selectedBin, lane: selectedLane } = selection;
  const setSelectedBin = (bin: number | null) => setSelection((held) => ({ ...held, bin }));
  const setSelectedLane = (lane: string | null) => setSelection((held) => ({ ...held, lane }));
  return {
    selectedBin,
    setSelectedBin,
    selectedLane,
    setSelectedLane,
    // For the card: a half hour drops the lane, and a lane the half hour.
    selectBin: (bin: number | null) => (bin === null ? setSelectedBin(null) : setSelection({ bin, lane: null })),
    /** The chosen lane once more drops it. */
    selectLane: (key: string) => setSelection({ bin: null, lane: key === selectedLane ? null : key }),
    clearSelection: () => setSelection(NONE),
    /** For the chart: what it answers brings back the selection of now. */
    keepSelection: () => () => setSelection(selection),
  };
}
