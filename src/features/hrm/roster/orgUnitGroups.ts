import type { HrmSelectItem } from '@/components/hrm';
import type { OrgUnit } from '../employees/employeesApi';

/** The name of the topmost unit above this one, as far as the list goes; undefined for a top unit. */
export function orgUnitRootName(unit: OrgUnit, byId: ReadonlyMap<string, OrgUnit>): string | undefined {
  let top = unit;
  const seen = new Set([unit.id]);
  for (let above = byId.get(top.parentId ?? ''); above && !seen.has(above.id); above = byId.get(top.parentId ?? '')) {
    seen.add(above.id);
    top = above;
  }
  return top === unit ? undefined : top.name;
}

/** The names, positions in the list and top units of all units, by id. */
export function orgUnitLookups(units: readonly OrgUnit[]) {
  const byId = new Map(units.map((unit) => [unit.id, unit]));
  return {
    nameById: new Map(units.map(({ id, name }) => [id, name])),
    orderById: new Map(units.map(({ id }, index) => [id, index])),
    rootNameById: new Map(units.map((unit) => [unit.id, orgUnitRootName(unit, byId)])),
  };
}

type OrgUnitLookups = ReturnType<typeof orgUnitLookups>;

/** "Bếp · Velm Lê Lợi" */
export const orgUnitLabel = (id: string, { nameById, rootNameById }: OrgUnitLookups): string =>
  [nameById.get(id), rootNameById.get(id)].filter(Boolean).join(' · ');

export function orgUnitItems(units: readonly OrgUnit[], { rootNameById }: OrgUnitLookups): HrmSelectItem[] {
  const top = Math.min(...units.map(({ level }) => level));
  return units.map(({ id, name, code, level }) => ({
    id,
    title: name,
    subtitle: [rootNameById.get(id), code].filter(Boolean).join(' · '),
    level: level - top,
  }));
}

export type OrgUnitGroup<T> = {
  key: string;
  /** Empty for a list that isn't grouped. */
  name: string;
  items: T[];
};

const UNPLACED = '__unknown_org_unit__';

/** Groups the items by unit, in the order of the units' list. Items without a known unit come last. */
export function groupByOrgUnit<T>(
  items: readonly T[],
  unitOf: (item: T) => string | null | undefined,
  { nameById, orderById, rootNameById }: OrgUnitLookups,
): OrgUnitGroup<T>[] {
  const groups = new Map<string, OrgUnitGroup<T>>();
  for (const item of items) {
    const id = unitOf(item) ?? '';
    const name = nameById.get(id);
    const key = name ? id : UNPLACED;
    const group = groups.get(key);
    if (group) group.items.push(item);
    else groups.set(key, { key, name: name || 'Chưa rõ bộ phận', items: [item] });
  }
  const orderOf = ({ key }: OrgUnitGroup<T>) => orderById.get(key) ?? orderById.size;
  const sorted = [...groups.values()].sort((one, other) => orderOf(one) - orderOf(other));
  const isShared = (name: string) => sorted.filter((group) => group.name === name).length > 1;
  return sorted.map((group) => ({
    ...group,
    name: isShared(group.name) ? [group.name, rootNameById.get(group.key)].filter(Boolean).join(' · ') : group.name,
  }));
}

export const ungrouped = <T>(items: readonly T[]): OrgUnitGroup<T>[] =>
  items.length ? [{ key: '__all__', name: '', items: [...items] }] : [];
