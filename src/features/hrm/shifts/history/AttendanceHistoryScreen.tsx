/*
 * Shows one month of the user's shifts as three totals and a list of rows that open on a tap. The
 * shown range drives the query; its records go through `listedRecords` for the rows and,
 * unfiltered, through `monthSummary` for the totals. The header's arrows replace the range, which
 * starts that path again. What stands in for the rows, such as the skeleton or the empty text, is
 * left to `HrmScreenState`, while the header and the totals stay in place above it.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  HrmAccessDenied,
  HrmCardListSkeleton,
  HrmIcon,
  type HrmIconName,
  HrmOutdatedRow,
  HrmScreenState,
  knownCount,
  Text,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import { type HrmTone, TONE_CHIP_BG, TONE_ICON_COLOR } from '@/theme/hrmTones';
import { monthOf, monthRangeAfter } from '@/utils/monthRanges';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useShownMonth } from '@/hooks/useShownPeriod';
import { formatWorkHours } from '@/utils/vietnamTime';
import { useHrmPermission } from '../../useHrmPermission';
import { useMyShiftsQuery } from '../useShiftsQueries';
import { AttendanceHistoryHeader } from './AttendanceHistoryHeader';
import { AttendanceRecordRow } from './AttendanceRecordRow';
import { listedRecords, monthSummary } from './attendanceRecords';

const TITLE = 'Lịch sử chấm công';

/** The attendance of the person signed in, month by month. */
export function AttendanceHistoryScreen() {
  // The hooks here must stay above the return for a missing permission: React needs the same hooks
  // in the same order at each render, also when `allowed` changes.
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.SHIFT_VIEW);
  const [range, setRange] = useShownMonth();
  // One id for the whole list, so at most one row is open. Changing the month doesn't clear it:
  // back in that month, the same row is open again.
  const [openId, setOpenId] = useState<string>();
  // While another month loads, the days and hours of the last one are hidden.
  const list = useHrmList(useMyShiftsQuery(range, { refetchOnMount: 'always', keepData: false }));
  if (!allowed) return <HrmAccessDenied title={TITLE} />;

  const records = listedRecords(list.records);
  // Without a known count the figures are undefined and the tiles show '—'; zeros would read as a
  // month without work.
  const figures = knownCount(list) === undefined ? undefined : monthSummary(list.records);
  // Steps from the shown range, not from today: with March shown, -1 gives February and 1 gives
  // April.
  const step = (months: number) => setRange(monthRangeAfter(monthOf(range)!, months));
  return (
    <Page style={hrmLayout.screen}>
      <AttendanceHistoryHeader title={TITLE} range={range} onPrevious={() => step(-1)} onNext={() => step(1)} />
      <View style={styles.summary}>
        <SummaryTile
          label="Ngày công"
          value={figures ? `${figures.worked}/${figures.scheduled}` : '—'}
          icon="calendar-outline"
          tone="brand"
        />
        <SummaryTile label="Đi trễ" value={`${figures?.late ?? '—'} lần`} icon="alert-circle-outline" tone="danger" />
        <SummaryTile
          label="Tổng giờ"
          value={figures ? formatWorkHours(figures.totalHours) : '—'}
          icon="time-outline"
          tone="success"
        />
      </View>
      <HrmScreenState
        {...list}
        skeleton={<HrmCardListSkeleton avatar={false} tiles={3} />}
        isEmpty={!records.length}
        emptyIcon="time-outline"
        emptyTitle="Chưa có lịch sử chấm công"
        emptyHint="Tháng này bạn chưa có ca làm việc nào đã hoàn thành."
      >
        <HrmOutdatedRow list={list} />
        <ScrollView contentContainerStyle={hrmLayout.content}>
          {records.map((record) => (
            <AttendanceRecordRow
              key={record.id}
              record={record}
              expanded={record.id === openId}
              onToggle={() => setOpenId(record.id === openId ? undefined : record.id)}
            />
          ))}
        </ScrollView>
      </HrmScreenState>
    </Page>
  );
}

type TileProps = { label: string; value: string; icon: HrmIconName; tone: HrmTone };

/**
 * The value is ready text, so the caller decides how a missing figure looks. A long one shrinks,
 * at the least to 70% of its size, to stay on its single line.
 */
const SummaryTile = ({ label, value, icon, tone }: TileProps) => (
  <View style={[styles.tile, { backgroundColor: TONE_CHIP_BG[tone] }]}>
    <HrmIcon name={icon} size={18} color={TONE_ICON_COLOR[tone]} />
    <Text weight="bold" size={16} narrowSize={14} numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.7}>
      {value}
    </Text>
    <Text size={12} narrowSize={11} color="on-surface-variant" numberOfLines={1}>
      {label}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingTop: 12 },
  tile: { flex: 1, gap: 2, padding: 10, borderRadius: 12 },
});
