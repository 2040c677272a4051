/*
 * Keeps the filter and the calendar's chosen statuses as two separate states and derives one row
 * of tags from both. The caller supplies the first filter and the functions that list and remove
 * its tags.
 */
import { useState } from 'react';
import type { LiveInterviewFilter } from '../interviewFilter';
import { type FilterTag, statusTags, toggleStatus, type ViewerStatus } from '../viewerStatuses';

/** The filter, and the statuses chosen in the calendar. */
export function useFilterChoice<Filter extends LiveInterviewFilter>(
  initial: Filter,
  tagsOf: (filter: Filter) => FilterTag[],
  removeTag: (filter: Filter, key: string) => Filter,
) {
  const [filter, setFilter] = useState(initial);
  const [selected, setSelected] = useState<ViewerStatus[]>([]);
  const filterTags = tagsOf(filter);
  return {
    filter,
    setFilter,
    filterTags,
    selected,
    tags: [...statusTags(selected), ...filterTags],
    filterCount: filterTags.length,
    onToggleStatus: (status: ViewerStatus) => setSelected(toggleStatus(selected, status)),
    onSelectAllStatuses: () => setSelected([]),
    // The status tag doesn't belong to the filter, so its key is caught here before `removeTag` is
    // asked.
    onRemoveTag: (key: string) => (key === 'status' ? setSelected([]) : setFilter(removeTag(filter, key))),
    onClearFilter: () => {
      setFilter(initial);
      setSelected([]);
    },
  };
}
