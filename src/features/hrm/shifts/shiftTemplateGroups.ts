import { compareVi, normalizeVi } from '@/utils/text';
import { formatShiftWindow, shiftSplitWindows } from '@/utils/vietnamTime';
import type { ShiftTemplate } from './rostersApi';

type Template = Pick<
  ShiftTemplate,
  'id' | 'code' | 'name' | 'type' | 'timeMarkers' | 'splitParts' | 'jobTitleId' | 'jobTitleName'
>;

/** A job title whose templates come first: that of the person being planned. */
export type JobTitleRef = { id?: string | null; name?: string | null };

/** "same": only templates of the person's own job title. */
export type TemplateMode = 'same' | 'all';

export type TemplateGroup<T extends Template = ShiftTemplate> = {
  key: string;
  /** Null: the group needs no heading. */
  label: string | null;
  items: T[];
};

export type TemplatePickerSummary = {
  /** Whether to offer a filter by the employee's own job title. */
  filterable: boolean;
  ownLabel: string | null;
  ownCount: number;
  allCount: number;
  defaultMode: TemplateMode;
};

export const UNTITLED_GROUP_LABEL = 'Chưa gắn chức danh';
const OTHER_TITLES_LABEL = 'Chức danh khác';

const lowered = new Map<string, string>();
/** Converts each name only once: a roster's week compares the same few thousands of times, which is slow on a phone. */
function lower(name: string): string {
  let known = lowered.get(name);
  if (known === undefined) lowered.set(name, (known = name.trim().toLowerCase()));
  return known;
}
const sameName = (one: string, other: string) => lower(one) === lower(other);

export const isUntitledTemplate = ({ jobTitleId, jobTitleName }: Template): boolean => !jobTitleId && !jobTitleName;

/** Names are compared only if one side has no id. */
export function matchesJobTitle({ jobTitleId, jobTitleName }: Template, { id, name }: JobTitleRef): boolean {
  if (id && jobTitleId) return id === jobTitleId;
  return !!name && !!jobTitleName && sameName(name, jobTitleName);
}

const canCompare = (templates: readonly Template[], { id, name }: JobTitleRef) =>
  templates.some(({ jobTitleId, jobTitleName }) => (id && jobTitleId) || (name && jobTitleName));

function dedupeRefs(refs: readonly JobTitleRef[]): JobTitleRef[] {
  const kept: JobTitleRef[] = [];
  for (const ref of refs) {
    const { id, name } = ref;
    const isKnown = kept.some((other) => (id && other.id === id) || (name && other.name && sameName(name, other.name)));
    if ((id || name?.trim()) && !isKnown) kept.push(ref);
  }
  return kept;
}

const refLabel = (templates: readonly Template[], ref: JobTitleRef): string | null =>
  templates.find((template) => template.jobTitleName && matchesJobTitle(template, ref))?.jobTitleName ??
  (ref.name?.trim() || null);

/** The picker's filter by job title, and how many templates it finds. */
export function summarizeTemplatePicker(
  templates: readonly Template[],
  refs: readonly JobTitleRef[],
): TemplatePickerSummary {
  const allCount = templates.length;
  const [ref, ...others] = dedupeRefs(refs);
  if (!ref || others.length || !canCompare(templates, ref))
    return { filterable: false, ownLabel: null, ownCount: 0, allCount, defaultMode: 'all' };
  const ownCount = templates.filter((template) => matchesJobTitle(template, ref)).length;
  return {
    filterable: true,
    ownLabel: refLabel(templates, ref),
    ownCount,
    allCount,
    defaultMode: ownCount ? 'same' : 'all',
  };
}

function search<T extends Template>(templates: readonly T[], query: string): T[] {
  const wanted = normalizeVi(query.trim());
  const found = wanted
    ? templates.filter(({ name, code }) => [name, code].some((text) => normalizeVi(text ?? '').includes(wanted)))
    : [...templates];
  return found.sort((one, other) => compareVi(one.code, other.code));
}

/** Groups templates by job title, in the order of the titles' names; titles without a name come last, in one group. */
function groupByTitle<T extends Template>(items: readonly T[]): TemplateGroup<T>[] {
  const groups = new Map<string, { key: string; label: string; items: T[] }>();
  const unnamed: T[] = [];
  for (const item of items) {
    const { jobTitleId, jobTitleName } = item;
    if (jobTitleName) {
      const key = jobTitleId || `name:${jobTitleName}`;
      const group = groups.get(key);
      if (group) group.items.push(item);
      else groups.set(key, { key, label: jobTitleName, items: [item] });
    } else unnamed.push(item);
  }
  const named = [...groups.values()].sort((one, other) => compareVi(one.label, other.label));
  return [...named, { key: '__unnamed__', label: OTHER_TITLES_LABEL, items: unnamed }];
}

/** The picker's list: groups in order, templates by code, none twice. */
export function groupTemplates<T extends Template>({
  templates,
  preferred,
  mode,
  query = '',
  onlyPreferred = false,
}: {
  templates: readonly T[];
  preferred: readonly JobTitleRef[];
  mode: TemplateMode;
  query?: string;
  onlyPreferred?: boolean;
}): TemplateGroup<T>[] {
  const items = search(templates, query);
  const refs = dedupeRefs(preferred).filter((ref) => canCompare(templates, ref));
  const untitled = { key: '__untitled__', label: UNTITLED_GROUP_LABEL, items: items.filter(isUntitledTemplate) };
  const filled = (groups: TemplateGroup<T>[]) => groups.filter((group) => group.items.length);

  const [only, ...others] = refs;
  const hasOne = only && !others.length;
  if (onlyPreferred && !hasOne) return [];
  if (hasOne && (onlyPreferred || mode === 'same')) {
    const own = { key: '__own__', label: null, items: items.filter((item) => matchesJobTitle(item, only)) };
    return filled(onlyPreferred ? [own] : [own, untitled]);
  }
  if (!templates.some(({ jobTitleName }) => jobTitleName)) return filled([{ key: '__flat__', label: null, items }]);

  const suffix = hasOne ? 'chức danh của nhân viên' : 'chức danh của người được chọn';
  let left = items.filter((item) => !isUntitledTemplate(item));
  const first = refs.map((ref) => {
    const own = left.filter((item) => matchesJobTitle(item, ref));
    left = left.filter((item) => !matchesJobTitle(item, ref));
    const label = [refLabel(templates, ref), suffix].filter(Boolean).join(' · ');
    return { key: `__pref__${ref.id || ref.name}`, label, items: own };
  });
  return filled([...first, ...groupByTitle(left), untitled]);
}

/** "08:00 – 17:00"; of a split template all parts. */
export function templateTimeLabel(template: Pick<Template, 'type' | 'timeMarkers' | 'splitParts'>): string {
  if (template.type === 'split' && template.splitParts?.length) return shiftSplitWindows(template).join(' · ');
  return formatShiftWindow(template.timeMarkers) || 'Giờ đang cập nhật';
}
