/*
 * Extends the shared interview filter with a choice of store, and handles that choice's tag
 * alongside the shared ones.
 */
import {
  DEFAULT_LIVE_FILTER,
  liveFilterTags,
  removeLiveTag,
  type LiveInterviewFilter,
} from '@/features/recruitment/interviewFilter';
import type { FilterTag } from '@/features/recruitment/viewerStatuses';
import type { RecruitMockData } from './demoModel';
import { unitName } from './mockInterviews';

export type InterviewFilter = LiveInterviewFilter & { /** One store, or null for all. */ unitId: string | null };

export const DEFAULT_FILTER: InterviewFilter = { ...DEFAULT_LIVE_FILTER, unitId: null };

/**
 * Strips the prefix only at the start of the name; other names come back unchanged.
 */
export const shortUnitName = (name: string): string => name.replace(/^VELM\s+/, '');

/** The tag of the store comes after that of the cancelled interviews. */
export function filterTags(data: RecruitMockData, filter: InterviewFilter): FilterTag[] {
  const tags = liveFilterTags(filter);
  if (filter.unitId === null) return tags;
  const store = { key: 'unit', group: 'Cửa hàng', value: shortUnitName(unitName(data, filter.unitId)) };
  // The cancelled tag leads the list only while cancelled interviews are hidden, so the store goes
  // to index 1 then and to 0 otherwise.
  const place = filter.showCancelled ? 0 : 1;
  return [...tags.slice(0, place), store, ...tags.slice(place)];
}

export const removeFilterTag = (filter: InterviewFilter, key: string): InterviewFilter =>
  key === 'unit' ? { ...filter, unitId: null } : removeLiveTag(filter, key);
