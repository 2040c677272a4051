import type { FilterTag } from './viewerStatuses';

export const MEET_MODES = ['cua-hang', 'van-phong', 'truc-tuyen'] as const;
export type MeetMode = (typeof MEET_MODES)[number];

export const MEET_MODE_FILTER_LABEL: Record<MeetMode, string> = {
  'cua-hang': 'Tại cửa hàng',
  'van-phong': 'Tại văn phòng',
  'truc-tuyen': 'Trực tuyến',
};

export function countModes(modes: readonly MeetMode[]): Record<MeetMode, number> {
  const counts = { 'cua-hang': 0, 'van-phong': 0, 'truc-tuyen': 0 };
  for (const mode of modes) counts[mode]++;
  return counts;
}

export type LiveInterviewFilter = {
  modes: Record<MeetMode, boolean>;
  /** Only interviews whose application is still open. The service applies this and `onlyRecording`. */
  onlyOpen: boolean;
  onlyRecording: boolean;
  onlyWalkIn: boolean;
  showCancelled: boolean;
};

export const DEFAULT_LIVE_FILTER: LiveInterviewFilter = {
  modes: { 'cua-hang': true, 'van-phong': true, 'truc-tuyen': true },
  onlyOpen: false,
  onlyRecording: false,
  onlyWalkIn: false,
  showCancelled: true,
};

type TagKey = keyof LiveInterviewFilter;
const tag = (key: TagKey, group: string, value: string): FilterTag => ({ key, group, value });

/** A tag for each part of the filter that hides something. */
export function liveFilterTags({ modes, onlyOpen, onlyRecording, onlyWalkIn, showCancelled }: LiveInterviewFilter) {
  const kept = MEET_MODES.filter((mode) => modes[mode]);
  const labels = kept.map((mode) => MEET_MODE_FILTER_LABEL[mode]).join(', ');
  return [
    ...(showCancelled ? [] : [tag('showCancelled', 'Ẩn', 'buổi đã huỷ')]),
    ...(kept.length < MEET_MODES.length ? [tag('modes', 'Hình thức', labels || 'không có')] : []),
    ...(onlyOpen ? [tag('onlyOpen', 'Chỉ', 'lần ứng tuyển đang mở')] : []),
    ...(onlyRecording ? [tag('onlyRecording', 'Chỉ', 'buổi có ghi âm')] : []),
    ...(onlyWalkIn ? [tag('onlyWalkIn', 'Chỉ', 'gặp không hẹn trước')] : []),
  ];
}

/** Resets the part of the filter that the tag stands for. For any other tag, returns the same filter. */
export const removeLiveTag = <Filter extends LiveInterviewFilter>(filter: Filter, key: string): Filter =>
  Object.hasOwn(DEFAULT_LIVE_FILTER, key) ? { ...filter, [key]: DEFAULT_LIVE_FILTER[key as TagKey] } : filter;
