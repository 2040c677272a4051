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
  return {
    selectedBin: selection.bin,
    setSelectedBin: (bin: number | null) => setSelection((held) => ({ ...held, bin })),
    selectedLane: selection.lane,
    setSelectedLane: (lane: string | null) => setSelection((held) => ({ ...held, lane })),
    clearSelection: () => setSelection(NONE),
    /** For the chart: what it answers brings back the selection of now. */
    keepSelection: () => () => setSelection(selection),
  };
}
