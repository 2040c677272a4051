/*
 * Draws one HRM feature as a list row with its name and who it is for.
 */
import { HrmListRow, HrmStatusPill } from '@/components/hrm';
import type { HrmTone } from '@/theme/hrmTones';
import { ACTOR_LABEL, type HrmFeature } from './hrmFeatures';

type Props = { feature: HrmFeature; tone: HrmTone; onPress: (feature: HrmFeature) => void };

export function HrmFeatureRow({ feature, tone, onPress }: Props) {
  // `implemented` decides three things together: without it the row loses its chevron and its
  // press handler and shows a pill instead.
  const { id, name, actor, icon, implemented } = feature;
  return (
    <HrmListRow
      testID={`feature-${id}`}
      card={false}
      leadingIcon={icon}
      leadingTone={tone}
      title={name}
      subtitle={ACTOR_LABEL[actor]}
      chevron={implemented}
      trailing={!implemented && <HrmStatusPill label="Sắp ra mắt" tone="neutral" />}
      onPress={implemented ? () => onPress(feature) : undefined}
    />
  );
}
