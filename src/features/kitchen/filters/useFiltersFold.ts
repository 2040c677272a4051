import { useWindowDimensions } from 'react-native';
import { create } from 'zustand';

/** On lower screens the filters are folded at first: they would take a third of the space for dishes. */
const OPEN_FROM = 700;

/** The cook's choice, empty before the first one. Kept while the app runs. */
const useChoice = create<{ isOpen?: boolean }>(() => ({}));

/** Whether the filters of all tabs are shown, and how to show or fold them away. */
export function useFiltersFold() {
  const height = useWindowDimensions().height;
  const isOpen = useChoice((choice) => choice.isOpen) ?? height >= OPEN_FROM;
  return { isOpen, toggle: () => useChoice.setState({ isOpen: !isOpen }) };
}
