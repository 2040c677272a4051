/*
 * Sorts the features that a person may open into the hub's groups. Access is checked first; after
 * that, the order of the ids in `GROUPS` decides the place of a feature, not its position in the
 * input. A visible feature that no group lists goes to an extra last group, so it can't go missing
 * from the hub.
 */
import type { VaskCodes } from '../vaskPermissions';
import { isVaskFeatureVisible, VASK_FEATURES, type VaskFeature } from '../vaskFeatures';

type HubGroup = { key: string; title: string; features: VaskFeature[] };

const GROUPS = [
  { key: 'trong-ca', title: 'Trong ca', ids: ['tab-ca-cua-toi', 'tab-dieu-phoi-ca', 'ke-hoach-viec', 'so-ket-ca'] },
  { key: 'duyet-bao-len', title: 'Duyệt & báo lên', ids: ['hang-nghiem-thu', 'bao-len-toi-toi'] },
  { key: 'tao-viec', title: 'Tạo việc', ids: ['tao-ngoai-lich', 'khoi-tao-bo-su-kien'] },
];
const grouped = GROUPS.flatMap(({ ids }) => ids);

/** The features that the person may open, in groups. Features without a group come last. */
export function hubGroups(
  can: (codes?: VaskCodes) => boolean,
  features: readonly VaskFeature[] = VASK_FEATURES,
): HubGroup[] {
  const visible = features.filter((feature) => isVaskFeatureVisible(feature, can));
  const others = visible.map(({ id }) => id).filter((id) => !grouped.includes(id));
  // An id without a visible feature yields an empty array, which `flatMap` drops. If
  // `tab-ca-cua-toi` alone is visible, three of the four groups end up empty and are removed.
  return [...GROUPS, { key: 'khac', title: 'Khác', ids: others }]
    .map(({ ids, ...group }) => ({
      ...group,
      features: ids.flatMap((id) => visible.find((feature) => feature.id === id) ?? []),
    }))
    .filter((group) => group.features.length > 0);
}
