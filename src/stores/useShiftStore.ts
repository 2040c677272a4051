/*
 * Holds one shift, or null at the start and after a clear. Setting replaces the whole shift, and
 * the callback given to `goneWithPerson` restores the initial null.
 */
import { create } from 'zustand';
import { goneWithPerson } from './sessionData';

/** An F&B shift; "checkedIn" once the person has checked in. */
type Shift = { checkInStatus?: string };

type ShiftState = {
  currentShift: Shift | null;
  setCurrentShift: (shift: Shift) => void;
  clearCurrentShift: () => void;
};

export const useShiftStore = create<ShiftState>()((set) => ({
  currentShift: null,
  setCurrentShift: (currentShift) => set({ currentShift }),
  clearCurrentShift: () => set({ currentShift: null }),
}));

goneWithPerson(() => useShiftStore.setState(useShiftStore.getInitialState()));
