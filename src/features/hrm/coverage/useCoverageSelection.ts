import { useState } from 'react';

type Selection = { bin: number | null; lane: string | null };
const NONE: Selection = { bin: null, lane: null };

/** The half hour or lane that filters a day's list; another `resetKey`, such as the day, drops it. */
export function useCoverageSelection(resetKey: unknown) {
  const [held, setHeld] = useState({ resetKey, selection: NONE });
  const selection = held.resetKey === resetKey ? held.selection : NONE;
  const change = (changed: Partial<Selection>) =>
    setHeld((last) => {
      const known = last.resetKey === resetKey ? last.selection : NONE;
      return { resetKey, selection: { ...known, ...changed } };
    });
  return {
    selectedBin: selection.bin,
    setSelectedBin: (bin: number | null) => change({ bin }),
    selectedLane: selection.lane,
    setSelectedLane: (lane: string | null) => change({ lane }),
    clearSelection: () => change(NONE),
    /** For the chart: what it answers brings back the selection of now. */
    keepSelection: () => () => change(selection),
  };
}
