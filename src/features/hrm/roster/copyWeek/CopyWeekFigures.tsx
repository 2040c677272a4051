/*
 * Draws the figures of a week's copy as two cards: totals, and a breakdown for each employee. Both
 * read the same CopyWeekResult and keep no state. The totals serve a trial run as well as a
 * finished copy, with only the wording changing, while the breakdown gets its rows from
 * copyBreakdown.
 */
import { StyleSheet, View } from 'react-native';
import { HrmSectionCard, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import type { HrmColorRole } from '@/theme/hrmPalette';
import { formatVnDate } from '@/utils/vietnamTime';
import type { ConflictStrategy, CopyWeekResult } from '../../shifts/rostersApi';
import { shiftViolationLabel } from '../../shifts/shiftViolations';
import { ResultRow } from './CopyWeekParts';
import { copyBreakdown } from './copyWeekRules';

type FiguresProps = {
  answer: CopyWeekResult;
  strategy: ConflictStrategy;
  /** True for the figures of a finished copy, false for those of a trial run. */
  isDone?: boolean;
};

/**
 * A null or undefined value is drawn as a dash, while 0 is drawn as 0, so a figure that wasn't
 * given doesn't look like a count.
 */
type Row = [label: string, value: number | null | undefined, color: HrmColorRole];

export function CopyWeekFigures({ answer, strategy, isDone = false }: FiguresProps) {
  const { created, skipped, overwrittenShiftIds, invalidEmployees } = answer;
  // Counts the ids; without a list it gives 0, not the dash that the other figures would get.
  const overwritten: Row = [
    isDone ? 'Ca cũ bị ghi đè' : 'Ca sẽ ghi đè',
    overwrittenShiftIds?.length ?? 0,
    'warning-amber-strong',
  ];
  // The overwrite row depends on the strategy alone, so it shows even when its count is 0. The
  // labels also serve as React keys and have to differ from each other.
  const rows: Row[] = [
    [isDone ? 'Ca tạo mới' : 'Ca sẽ tạo', created, 'success-strong'],
    ...(strategy === 'overwrite' ? [overwritten] : []),
    ['Vị trí bỏ qua (xung đột)', skipped, 'on-surface'],
    ['NV không hợp lệ', invalidEmployees, 'warning-amber-strong'],
  ];
  return (
    <HrmSectionCard>
      {rows.map(([label, value, valueColor], index) => (
        <ResultRow
          key={label}
          label={label}
          value={String(value ?? '—')}
          valueColor={valueColor}
          last={index === rows.length - 1}
        />
      ))}
    </HrmSectionCard>
  );
}

/** How many shifts the trial run would copy for each employee, and why others can't be copied. */
export function CopyWeekBreakdown({
  answer,
  nameOf,
}: {
  answer: CopyWeekResult;
  nameOf: (employeeId: string) => string;
}) {
  // The copyable count shows even at 0, the invalid count only above 0. A reason line may lack its
  // date or its reason, and the space between them is added only after a date.
  const rows = copyBreakdown(answer);
  // Without this, an empty breakdown would leave a card with a title and no rows.
  if (!rows.length) return null;
  return (
    <HrmSectionCard title="Chi tiết theo nhân viên">
      {rows.map(({ employeeId, creatableCount, invalidCount, reasons }) => (
        <View key={employeeId} style={styles.row}>
          <View style={styles.line}>
            <Text weight="medium" size={13} numberOfLines={2} style={hrmLayout.fill}>
              {nameOf(employeeId)}
            </Text>
            <Text size={12} color="success-strong">
              {`${creatableCount} ca sẽ copy`}
              {invalidCount > 0 && <Text color="warning-amber-strong">{` · ${invalidCount} không hợp lệ`}</Text>}
            </Text>
          </View>
          {reasons.map(({ date, reason }, index) => (
            <Text key={index} size={12} color="on-surface-variant">
              {formatVnDate(date)}
              {!!reason && (
                <Text color="warning-amber-strong">{`${date ? ' ' : ''}${shiftViolationLabel(reason)}`}</Text>
              )}
            </Text>
          ))}
        </View>
      ))}
    </HrmSectionCard>
  );
}

const styles = StyleSheet.create({
  row: { gap: 2, paddingHorizontal: 16, paddingVertical: 10 },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
});
