import { StyleSheet, View } from 'react-native';
import { HrmSectionCard, HrmStatusPill } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import type { HrmTone } from '@/theme/hrmTones';
import { HrmFeatureRow } from './HrmFeatureRow';
import type { HrmFeature, HrmUnit } from './hrmFeatures';

type Props = { unit: HrmUnit; tone: HrmTone; onPressFeature: (feature: HrmFeature) => void };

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

const styles = StyleSheet.create({
  // Begins under the text of the row.
  rule: { height: 1, marginLeft: 68, backgroundColor: hrmPalette['surface-variant'] },
});
