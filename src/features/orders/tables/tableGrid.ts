import { isTablet } from '@/platform/isTablet';

/** Tables side by side, on the map and in the picker. */
export const TABLE_COLUMNS = isTablet ? 5 : 3;
