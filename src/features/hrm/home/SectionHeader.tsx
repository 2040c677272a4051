/*
 * Lays out a section's title and count badge on the left and an optional link on the right.
 */
import { StyleSheet, View } from 'react-native';
import { CountBadge, HrmIcon, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';

type Props = { title: string; count?: number; actionLabel?: string; onPressAction?: () => void };

/**
 * The link needs both `actionLabel` and `onPressAction`, so a caller passes both or neither. `!!`
 * turns an empty label into false, because React Native doesn't accept a bare string outside a
 * Text.
 */
export const SectionHeader = ({ title, count, actionLabel, onPressAction }: Props) => (
  <View style={[hrmLayout.spread, styles.line]}>
    <View style={[hrmLayout.row, hrmLayout.shrink]}>
      <Text
        accessibilityRole="header"
        weight="bold"
        size={16}
        narrowSize={15}
        numberOfLines={1}
        style={hrmLayout.shrink}
      >
        {title}
      </Text>
      <CountBadge count={count} color="on-primary" background={hrmPalette.error} />
    </View>
    {!!actionLabel && onPressAction && (
      <PressableView style={styles.action} pressedStyle={hrmLayout.pressed} onPress={onPressAction}>
        <Text weight="semibold" size={13} color="primary">
          {actionLabel}
        </Text>
        <HrmIcon name="chevron-forward" size={14} color="primary" />
      </PressableView>
    )}
  </View>
);

/**
 * Both minimum heights are equal, so a header with a link is normally as tall as one without.
 */
const styles = StyleSheet.create({
  line: { minHeight: 48, paddingHorizontal: 16 },
  action: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 2 },
});
