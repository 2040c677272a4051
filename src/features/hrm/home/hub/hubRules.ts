/*
 * Decides what the hub offers a person, from the feature catalogue and that person's rights.
 * Sections and quick actions both pass through the same check, `isOffered`, so they can't disagree
 * about a right.
 */
import type { HrmIconName } from '@/components/hrm';
import type { HrmTone } from '@/theme/hrmTones';
import { codeTable } from '@/utils/codeTable';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { HRM_PERSONA_SECTIONS, HRM_UNITS, type HrmFeature, type HrmUnit } from './hrmFeatures';

/** What the signed-in person may do. */
export type HubAccess = {
  /**
   * Takes the code stored in `HRM_PERMISSIONS`, not its key.
   */
  canAccess: (code: string) => boolean;
  /** The rights granted by the recruitment service; missing until they have been fetched. */
  recruitCodes?: readonly string[] | null;
};

/**
 * Both rights must hold where both are named. One that isn't named is no obstacle, but a named
 * `recruitCode` fails as long as `recruitCodes` is missing, so interviews stay out until those
 * rights are there.
 */
function isOffered({ permission, recruitCode, implemented, route }: HrmFeature, access: HubAccess): boolean {
  return (
    implemented &&
    !!route &&
    (!permission || access.canAccess(HRM_PERMISSIONS[permission])) &&
    (!recruitCode || !!access.recruitCodes?.includes(HRM_PERMISSIONS[recruitCode]))
  );
}

/** The sections of the hub, without those in which the person may open nothing. */
export const hubSections = (access: HubAccess): HrmUnit[] =>
  HRM_PERSONA_SECTIONS.map(({ key, label, icon, features }) => ({
    unit: key,
    slug: key,
    label,
    icon,
    features: features.filter((feature) => isOffered(feature, access)),
  })).filter(({ features }) => features.length > 0);

/**
 * `label` and `icon` are the action's own and may differ from the feature's: F-013 has a calendar
 * here but a plus sign in the catalogue.
 */
export type HrmHubQuickAction = { id: string; label: string; icon: HrmIconName; tone: HrmTone; feature: HrmFeature };

/**
 * The ids must match the catalogue; one that matches nothing just yields no button.
 */
const HUB_QUICK_ACTIONS: readonly Pick<HrmHubQuickAction, 'id' | 'label' | 'icon'>[] = [
  { id: 'F-007', label: 'Chấm công', icon: 'finger-print-outline' },
  { id: 'F-013', label: 'Xin nghỉ phép', icon: 'calendar-outline' },
  { id: 'F-016', label: 'Xin tăng ca', icon: 'alarm-outline' },
];

/** By the service area. */
const UNIT_TONE = codeTable<string, HrmTone>({
  employees: 'info',
  approvals: 'brand',
  shifts: 'success',
  leaves: 'purple',
  overtime: 'warning',
  'pay-periods': 'brand',
  compliance: 'danger',
  reports: 'info',
});

export const hubQuickActions = (access: HubAccess): HrmHubQuickAction[] =>
  HUB_QUICK_ACTIONS.flatMap((action) => {
    // The unit is needed besides the feature, because its slug picks the tone: F-007 sits in
    // `shifts` and so becomes `success`.
    const unit = HRM_UNITS.find(({ features }) => features.some(({ id }) => id === action.id));
    const feature = unit?.features.find(({ id }) => id === action.id);
    // Returning an empty array makes `flatMap` drop the action.
    if (!unit || !feature || feature.hidden || !isOffered(feature, access)) return [];
    return { ...action, tone: UNIT_TONE[unit.slug] ?? 'brand', feature };
  });
