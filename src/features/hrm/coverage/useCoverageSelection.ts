import { useState } from 'react';

type Selection = { bin: number | null; lane: string | null };
const NONE: Selection = { bin: null, lane: null };

/** The half hour or lane that filters a day's list. A change of `resetKey`, such as another day, clears it. */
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
    // For the card: selecting a half hour clears the lane, and selecting a lane clears the half hour.
    selectBin: (bin: number | null) => (bin === null ? setSelectedBin(null) : setSelection({ bin, lane: null })),
    /** Selecting the selected lane again clears it. */
    selectLane: (key: string) => setSelection({ bin: null, lane: key === selectedLane ? null : key }),
    clearSelection: () => setSelection(NONE),
    /** For the chart: returns a function that restores the present selection. */
    keepSelection: () => () => setSelection(selection),
  };
}
