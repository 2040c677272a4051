/*
 * Lists the active weekly patterns as cards for users who have team access. The screen hands its
 * query, wrapped by useHrmList, to HrmList, which gets a card renderer, a skeleton and the texts
 * for an empty list. A press on a card opens the route built from that pattern's id. The wording
 * of the cards and the lookup of a weekday come from patternRules, so a change to those rules
 * shows here too.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import {
  HrmCallout,
  HrmCardListSkeleton,
  HrmHeader,
  HrmIcon,
  HrmIconChip,
  HrmList,
  Text,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { weeklyPatternPath } from '@/utils/routePaths';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import type { WeeklyPattern } from '../../shifts/rostersApi';
import { useWeeklyPatternsQuery } from '../../shifts/useRostersQueries';
import { useTeamAccess } from '../../useTeamAccess';
import { appliedText, PATTERN_WEEKDAYS, patternDay, patternSummary } from './patternRules';

/** The weekly patterns that HR has prepared. Managers can only read them. */
export function WeeklyPatternListScreen() {
  const { allowed } = useTeamAccess();
  // This hook call has to stay above the access check: React needs the same hooks in the same
  // order on every render, and `allowed` may change between renders. The 'always' option asks for
  // a new fetch on each mount, even while cached data still counts as fresh.
  const list = useHrmList(useWeeklyPatternsQuery({ state: 'active' }, { refetchOnMount: 'always' }));
  if (!allowed) return <HrmTeamAccessDenied title="Mẫu tuần" />;
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Mẫu tuần" />
      <View style={styles.notice}>
        <HrmCallout>Mẫu dùng chung, chỉ xem — khai cho từng người là việc của nhân sự</HrmCallout>
      </View>
      <HrmList
        name="hrm-weekly-patterns"
        list={list}
        renderRow={(pattern) => <PatternCard pattern={pattern} onPress={() => goHrm(weeklyPatternPath(pattern.id))} />}
        skeleton={<HrmCardListSkeleton rows={3} avatar={false} />}
        emptyIcon="calendar-outline"
        emptyTitle="Chưa có Mẫu tuần"
        emptyHint="Liên hệ HR để thiết lập Mẫu tuần cho đội của bạn."
      />
    </Page>
  );
}

/**
 * The whole card is one button, so the elements inside have no press handlers of their own. The
 * strip of bars is hidden from screen readers; the summary line gives the number of working days
 * and days off in words.
 */
const PatternCard = ({ pattern, onPress }: { pattern: WeeklyPattern; onPress: () => void }) => (
  <Pressable
    testID={`WeeklyPatternListScreen#row-${pattern.id}`}
    accessibilityRole="button"
    onPress={onPress}
    style={({ pressed }) => [hrmLayout.card, styles.card, pressed && hrmLayout.pressedLight]}
  >
    <View style={hrmLayout.row}>
      <HrmIconChip icon="calendar-outline" tone="brand" />
      <View style={hrmLayout.fill}>
        <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
          {pattern.name}
        </Text>
        <Text size={12} color="on-surface-variant" numberOfLines={1}>
          {patternSummary(pattern)}
        </Text>
      </View>
      <HrmIcon name="chevron-forward" size={18} />
    </View>
    <WeekStripPreview pattern={pattern} />
    <View style={styles.applied}>
      <HrmIcon name="repeat" size={14} />
      <Text size={12} color="on-surface-variant">
        {appliedText(pattern.appliedCount)}
      </Text>
    </View>
  </Pressable>
);

/** One bar for each weekday, coloured on working days. */
const WeekStripPreview = ({ pattern }: { pattern: WeeklyPattern }) => (
  <View aria-hidden style={styles.strip}>
    {PATTERN_WEEKDAYS.map((weekday) => {
      // A weekday that the pattern lacks gives undefined and keeps the grey bar, just as
      // patternSummary counts it as free. With Monday worked, Tuesday off and nothing else listed,
      // one bar is coloured and six stay grey.
      const day = patternDay(pattern, weekday);
      // `lit` has to come after `segment`, since the later style wins for backgroundColor; a false
      // or undefined entry is ignored.
      return <View key={weekday} style={[styles.segment, day && !day.isOff && styles.lit]} />;
    })}
  </View>
);

const styles = StyleSheet.create({
  notice: { paddingTop: 12 },
  card: { gap: 10 },
  applied: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  strip: { flexDirection: 'row', gap: 4 },
  segment: { flex: 1, height: 6, borderRadius: 3, backgroundColor: hrmPalette['surface-container-highest'] },
  lit: { backgroundColor: hrmPalette.primary },
});
