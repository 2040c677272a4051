/*
 * Shows a team's attendance by day or by month, with a choice of unit. The tab, the unit and the
 * data of both views come from useTeamAttendance, so the screen itself keeps only whether the unit
 * sheet is open. Window width decides where the tabs and the unit button go: beside each other in
 * the header when wide, otherwise tabs below it. The chosen view waits for the first paint, while
 * the header and tabs are drawn at once.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  HrmCompactSegmented,
  HrmHeader,
  HrmIcon,
  HrmScopeButton,
  HrmSegmentedTabs,
  HrmSelectSheet,
  Text,
  useHrmWide,
  useWindowWidth,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { useAfterFirstPaint } from '@/hooks/useAfterFirstPaint';
import { dateAsWritten, formatVnTime } from '@/utils/vietnamTime';
import { HrmTeamAccessDenied } from '../HrmTeamAccessDenied';
import { useTeamAccess } from '../useTeamAccess';
import { TeamDayView } from './day/TeamDayView';
import { TeamMonthView } from './month/TeamMonthView';
import { unitItems } from './teamAttendanceRules';
import { type AttendanceTab, useTeamAttendance } from './useTeamAttendance';

const TABS: { key: AttendanceTab; label: string }[] = [
  { key: 'ngay', label: 'Ngày' },
  { key: 'thang', label: 'Tháng' },
];
/**
 * The unit sheet gets a search box from this many units on: 8 units show a plain list, 9 can be
 * searched.
 */
const SEARCH_FROM = 9;

export function AttendanceTeamScreen() {
  const { allowed } = useTeamAccess();
  const { tab, setTab, unit, day, month, updatedAt } = useTeamAttendance();
  const wide = useHrmWide();
  // On a narrow window the unit's button moves below the header, which needs the room for the time of the update.
  const isTight = useWindowWidth((width) => width < 480);
  const [isChoosing, setIsChoosing] = useState(false);
  const isAfterFrame = useAfterFirstPaint();
  // Stands below the hooks because React needs the same hooks in the same order on each render,
  // also when access changes.
  if (!allowed) return <HrmTeamAccessDenied title="Chấm công đội" />;

  const tabs = { tabs: TABS, value: tab, onChange: setTab };
  // False with one unit or none, as there is nothing to choose; the places that draw the button
  // test for it and draw nothing.
  const chooser = unit.list.length > 1 && { label: unit.name, onPress: () => setIsChoosing(true) };
  const isToday = day.dateIso === day.todayIso;
  // The month is cut from the ISO start of its range: '2026-03-01' gives 'Tháng 03/2026'. A day
  // reads 'Hôm nay' only when it equals todayIso.
  const shown =
    tab === 'thang'
      ? `Tháng ${month.range.from.slice(5, 7)}/${month.range.from.slice(0, 4)}`
      : isToday
        ? 'Hôm nay'
        : dateAsWritten(day.dateIso);
  // The month tab counts as live whichever month is shown; a day does only if it is today.
  const isLive = tab === 'thang' || isToday;
  // Left out for a past day, and also while updatedAt is empty, so no made-up time is shown.
  const time = isLive && updatedAt ? ` · cập nhật ${formatVnTime(new Date(updatedAt).toISOString())}` : '';
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader
        title="Chấm công đội"
        subtitle={shown + time}
        right={
          wide ? (
            <View style={hrmLayout.row}>
              <HrmCompactSegmented {...tabs} />
              {chooser && <HrmScopeButton icon="git-network-outline" {...chooser} />}
            </View>
          ) : (
            chooser && !isTight && <UnitButton {...chooser} />
          )
        }
      />
      {chooser && isTight && (
        <View style={styles.ownLine}>
          <UnitButton {...chooser} isAlone />
        </View>
      )}
      {!wide && (
        <View style={styles.tabs}>
          <HrmSegmentedTabs {...tabs} testIDPrefix="team-tab" />
        </View>
      )}
      {isAfterFrame &&
        (tab === 'ngay' ? <TeamDayView {...day} wide={wide} /> : <TeamMonthView {...month} wide={wide} />)}
      <HrmSelectSheet
        visible={isChoosing}
        title="Chọn đơn vị"
        items={unitItems(unit.list)}
        selectedId={unit.id}
        searchable={unit.list.length >= SEARCH_FROM}
        searchPlaceholder="Tìm đơn vị"
        emptyText="Chưa có đơn vị"
        onSelect={unit.choose}
        onClose={() => setIsChoosing(false)}
      />
    </Page>
  );
}

type UnitButtonProps = { label: string; onPress: () => void; isAlone?: boolean };

/**
 * Takes label and onPress from the chooser. In the header the name is held to 150 points and cut
 * in the middle, so its start and end stay readable; alone on its line it may use the width there
 * is and shrinks only when needed.
 */
function UnitButton({ label, onPress, isAlone = false }: UnitButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Đổi đơn vị"
      onPress={onPress}
      style={({ pressed }) => [styles.unit, pressed && styles.pressed]}
    >
      <HrmIcon name="git-network-outline" size={15} />
      <Text
        weight="medium"
        size={12}
        numberOfLines={1}
        ellipsizeMode="middle"
        style={isAlone ? hrmLayout.shrink : styles.unitName}
      >
        {label}
      </Text>
      <HrmIcon name="chevron-down" size={14} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tabs: { paddingTop: 8, marginBottom: -8 },
  ownLine: { alignItems: 'flex-start', marginHorizontal: 12, marginBottom: -8 },
  unit: { ...hrmLayout.row, gap: 4, minHeight: 48, paddingHorizontal: 4, borderRadius: 10 },
  unitName: { maxWidth: 150 },
  pressed: { backgroundColor: hrmPalette['surface-container'] },
});
