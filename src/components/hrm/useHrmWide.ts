import { useWindowWidth } from './useWindowWidth';

export const HRM_WIDE_MIN_WIDTH = 700;

/** Tablets and landscape windows, where a screen has room for a second column. */
export const useHrmWide = () => useWindowWidth((width) => width >= HRM_WIDE_MIN_WIDTH);
