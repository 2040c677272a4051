import { useWindowWidth } from './useWindowWidth';

/** On a narrow window some texts are a step smaller. */
export const useNarrow = () => useWindowWidth((width) => width < 400);
