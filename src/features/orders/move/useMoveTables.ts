import { useState } from 'react';
import type { TableArea } from '@/services/apis/tableApi';
import { useAreaListQuery, useTableListQuery } from '../data/useTableQueries';

/** The restaurant's tables by area, refetched whenever they are shown: others seat guests all the time. */
export function useMoveTables(restaurantId: number | undefined, isShown: boolean) {
  const [chosen, setChosen] = useState<TableArea['id']>();
  const areaQuery = useAreaListQuery({ restaurant_id: restaurantId }, isShown);
  const areas = areaQuery.data ?? [];
  const activeArea = areas.find(({ id }) => String(id) === String(chosen)) ?? areas[0];
  const tableQuery = useTableListQuery({ table_area_id: activeArea?.id }, isShown);
  // Until the new area's tables are loaded, the query returns those of the last area: nobody may choose one of them.
  const isOtherArea = tableQuery.isPlaceholderData;
  const failed = [areaQuery, tableQuery].filter(({ isError }) => isError);
  const hasFailed = failed.some(({ data }) => !data);
  return {
    areas,
    activeArea,
    chooseArea: ({ id }: TableArea) => setChosen(id),
    tables: isOtherArea ? [] : (tableQuery.data ?? []),
    isLoading: areaQuery.isLoading || tableQuery.isLoading || isOtherArea,
    hasFailed,
    isOutdated: failed.length > 0 && !hasFailed,
    onRetry: () => failed.forEach((query) => void query.refetch()),
  };
}
