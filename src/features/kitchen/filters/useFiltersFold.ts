import { useWindowDimensions } from 'react-native';
import { create } from 'zustand';

/** Below this height the rows of filters would cost a third of the dishes. */
const OPEN_FROM = 700;

/** What the cook has chosen; nothing until then. It outlives the page, not the app. */
const useChoice = create<{ isOpen?: boolean }>(() => ({}));

/** Whether the filters of all tabs are shown, and how to show or fold them away. */
export function useFiltersFold() {
  const height = useWindowDimensions().height;
  const isOpen = useChoice((choice) => choice.isOpen) ?? height >= OPEN_FROM;
  return { isOpen, toggle: () => useChoice.setState({ isOpen: !isOpen }) };
}
