/*
 * Keeps the filter and the chosen statuses apart but lists the tags of both together, statuses
 * first. `filterCount` leaves the statuses out, and an empty `selected` stands for all statuses.
 */
import { useState } from 'react';
import { DEFAULT_LIVE_FILTER, liveFilterTags, removeLiveTag } from '../interviewFilter';
import { statusTags, toggleStatus, type ViewerStatus } from '../viewerStatuses';

/** The filter, and the statuses chosen in the calendar. */
export function useFilterChoice() {
  const [filter, setFilter] = useState(DEFAULT_LIVE_FILTER);
  const [selected, setSelected] = useState<ViewerStatus[]>([]);
  const filterTags = liveFilterTags(filter);
  return {
    filter,
    setFilter,
    filterTags,
    selected,
    tags: [...statusTags(selected), ...filterTags],
    filterCount: filterTags.length,
    onToggleStatus: (status: ViewerStatus) => setSelected(toggleStatus(selected, status)),
    onSelectAllStatuses: () => setSelected([]),
    // The key 'status' clears all chosen statuses at once; any other key belongs to the filter.
    onRemoveTag: (key: string) => (key === 'status' ? setSelected([]) : setFilter(removeLiveTag(filter, key))),
    onClearFilter: () => {
      setFilter(DEFAULT_LIVE_FILTER);
      setSelected([]);
    },
  };
}
