import type { TableArea } from '@/services/apis/tableApi';

/** The tabs of a restaurant's table map. */
export const areaTabs = (areas: readonly TableArea[] = []) =>
  areas.map((area) => ({ key: `areaTab#${area.id}`, label: area.name, area }));
