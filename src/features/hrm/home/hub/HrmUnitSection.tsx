/*
 * Draws one unit of the hub as a card, with its features as rows below a title and a count. The
 * tone is chosen by the caller and shared by the card's icon and its rows. A press is handed up
 * with the whole feature, so navigation stays with the caller.
 */
import { StyleSheet, View } from 'react-native';
import { HrmListRow, HrmSectionCard, HrmStatusPill } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import type { HrmTone } from '@/theme/hrmTones';
import { ACTOR_LABEL, type HrmFeature, type HrmUnit } from './hrmFeatures';

type Props = { unit: HrmUnit; tone: HrmTone; onPressFeature: (feature: HrmFeature) => void };

/**
 * The rule is drawn above each row but the first, so none trails after the last.
 */
export const HrmUnitSection = ({ unit: { label, icon, features }, tone, onPressFeature }: Props) => (
  <HrmSectionCard
    title={label}
    icon={icon}
    iconTone={tone}
    right={<HrmStatusPill label={`${features.length} mục`} tone="neutral" />}
  >
    {features.map((feature, index) => (
      <View key={feature.id}>
        {index > 0 && <View style={styles.rule} />}
        <HrmFeatureRow feature={feature} tone={tone} onPress={onPressFeature} />
      </View>
    ))}
  </HrmSectionCard>
);

type HrmFeatureRowProps = { feature: HrmFeature; tone: HrmTone; onPress: (feature: HrmFeature) => void };

/**
 * A feature that isn't implemented stays listed but can't be pressed: it gets no handler and no
 * chevron, and a pill says that it is coming. `onPress` therefore runs only for implemented
 * features.
 */
export function HrmFeatureRow({ feature, tone, onPress }: HrmFeatureRowProps) {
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

const styles = StyleSheet.create({
  // The line begins below the row's text, not below its icon.
  rule: { height: 1, marginLeft: 68, backgroundColor: hrmPalette['surface-variant'] },
});
