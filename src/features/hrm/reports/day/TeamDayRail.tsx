/*
 * Draws the column of filters beside the table on a wide screen. It has one entry for everybody
 * and one for each listed kind, in two groups: those that need attention and the rest. A press
 * only reports the filter through `onChange`; the parent decides what is active and passes it
 * back. Two maps of counts work together: `counts` gives the numbers shown, `dayCounts` decides
 * what is listed or dimmed.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { CountBadge, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, TONE_CHIP_BG, TONE_SOLID } from '@/theme/hrmTones';
import type { TeamDayFilter, TeamDayKind, TeamDaySection } from './teamDayRules';

/**
 * A kind that nobody has may be missing from the map, so readers fall back to 0 or use `has`.
 */
type Counts = ReadonlyMap<TeamDayKind, number>;
type Props = {
  sections: readonly TeamDaySection[];
  active: TeamDayFilter;
  onChange: (filter: TeamDayFilter) => void;
  /** Counts within the chosen half hour or shift; `dayCounts` are those of the whole day. */
  counts: Counts;
  dayCounts: Counts;
  total: number;
};

/** Shorter than the sections' titles. */
const LABEL: Partial<Record<TeamDayKind, string>> = { toi: 'Chưa tới giờ', nghi: 'Nghỉ' };

export function TeamDayRail({ sections, active, onChange, counts, dayCounts, total }: Props) {
  // Dimming goes by the whole day, not by the choice in the chart. With 2 absent that day but none
  // in the chosen half hour, the entry shows 0 and stays undimmed.
  const item = ({ kind, title, tone, attention }: TeamDaySection) => (
    <Item
      key={kind}
      label={LABEL[kind] ?? title}
      tone={tone}
      count={counts.get(kind) ?? 0}
      active={active === kind}
      dimmed={attention && !dayCounts.has(kind)}
      onPress={() => onChange(kind)}
    />
  );
  // Kinds that need attention stay listed even at zero, so they keep their places. The others
  // appear if the day has them, or if one is the active filter, which must stay visible.
  return (
    <View style={styles.rail}>
      <Item label="Tất cả" count={total} active={active === 'all'} onPress={() => onChange('all')} />
      <Caption>CẦN CHÚ Ý</Caption>
      {sections.filter(({ attention }) => attention).map(item)}
      <Caption>CÒN LẠI</Caption>
      {sections.filter(({ kind, attention }) => !attention && (dayCounts.has(kind) || active === kind)).map(item)}
    </View>
  );
}

type ItemProps = {
  label: string;
  /**
   * Left out for the entry for everybody, whose dot then gets no tone but still keeps the labels
   * in line.
   */
  tone?: HrmTone;
  count: number;
  active: boolean;
  dimmed?: boolean;
  onPress: () => void;
};

function Item({ label, tone, count, active, dimmed = false, onPress }: ItemProps) {
  // Active wins over dimmed: a chosen entry with nobody in it still gets the primary colour and a
  // badge in place of the plain number.
  const color = active ? 'primary' : dimmed ? 'outline' : 'on-surface';
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${label}, ${count} người`}
      accessibilityState={{ selected: active }}
      onPress={onPress}
      style={({ pressed }) => [styles.item, active && styles.active, pressed && hrmLayout.pressedLight]}
    >
      <View style={[hrmLayout.dot, tone && { backgroundColor: TONE_SOLID[tone] }, dimmed && styles.faint]} />
      <Text size={13} weight={active ? 'bold' : 'regular'} color={color} numberOfLines={1} style={hrmLayout.fill}>
        {label}
      </Text>
      {dimmed && !active ? (
        <Text size={12} color={color}>
          {count}
        </Text>
      ) : (
        <CountBadge
          count={count}
          color={active ? 'on-primary' : 'on-surface-variant'}
          background={hrmPalette[active ? 'primary' : 'surface-container-highest']}
        />
      )}
    </Pressable>
  );
}

const Caption = ({ children }: { children: string }) => (
  <Text weight="semibold" size={11} color="on-surface-variant" style={styles.caption}>
    {children}
  </Text>
);

/**
 * TeamDayView adds the rail's width of 196 into the left margin of its list items. Change both
 * together, or the later table lines shift sideways.
 */
const styles = StyleSheet.create({
  rail: { width: 196 },
  item: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 10, borderRadius: 10 },
  active: { backgroundColor: TONE_CHIP_BG.brand },
  faint: { opacity: 0.35 },
  caption: { paddingHorizontal: 10, paddingTop: 10, paddingBottom: 4 },
});
