import { useWindowWidth } from './useWindowWidth';

/** On a narrow window some texts are a step smaller. */
export const useNarrow = () => useWindowWidth((width) => width < 400);

/** Two whole dates side by side don’t fit beside their icons. */
export const useNarrowForDates = () => useWindowWidth((width) => width < 440);
