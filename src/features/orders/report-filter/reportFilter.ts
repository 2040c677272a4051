import { type DateFilter, dateFilterLabel, DEFAULT_DATE_FILTER } from './reportDates';

type Common = {
  /** The key of the condition in the filter value. */
  key: string;
  label: string;
  /** Left out of the filter. */
  hidden?: boolean;
};
type SingleSection = Common & {
  type: 'single';
  options: readonly { value: string; label: string }[];
  /** The option that means no condition. */
  defaultValue: string;
};
export type DateSection = Common & { type: 'date' };
/** One condition of the filter, as its screen declares it. */
export type ReportFilterSection = SingleSection | DateSection;

/** An option's value or a date filter for each section, by its key. */
export type ReportFilterValue = Readonly<Record<string, string | DateFilter>>;
export type ReportFilterTag = { key: string; label: string };

type Sections = readonly ReportFilterSection[];

export const visibleSections = (sections: Sections) => sections.filter(({ hidden }) => !hidden);

const defaultOf = (section: ReportFilterSection): string | DateFilter =>
  section.type === 'single' ? section.defaultValue : { ...DEFAULT_DATE_FILTER };

export const defaultFilterValue = (sections: Sections): ReportFilterValue =>
  Object.fromEntries(visibleSections(sections).map((section) => [section.key, defaultOf(section)]));

export function dateValueOf(value: ReportFilterValue, key: string): DateFilter {
  const entry = value[key];
  return typeof entry === 'object' && entry ? entry : DEFAULT_DATE_FILTER;
}

function labelOf(section: ReportFilterSection, value: ReportFilterValue): string | undefined {
  if (section.type === 'date') {
    const filter = dateValueOf(value, section.key);
    return filter.preset === 'all' ? undefined : dateFilterLabel(filter);
  }
  const chosen = value[section.key];
  if (chosen === section.defaultValue) return undefined;
  return section.options.find((option) => option.value === chosen)?.label;
}

/** The conditions that narrow the list. */
export const activeFilterTags = (sections: Sections, value: ReportFilterValue): ReportFilterTag[] =>
  visibleSections(sections).flatMap((section) => {
    const label = labelOf(section, value);
    return label === undefined ? [] : [{ key: section.key, label }];
  });

/** The value without the condition of one section. */
export function clearFilterKey(sections: Sections, value: ReportFilterValue, key: string): ReportFilterValue {
  const section = sections.find((each) => each.key === key);
  return section ? { ...value, [key]: defaultOf(section) } : value;
}
