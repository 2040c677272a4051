/*
 * Renders the body of each step of the week copy: choosing weeks and a location, checking a trial
 * run, and showing the result. The steps keep no state of their own; the screen hands them the
 * choices and the state of `useCopyWeek`, and gets taps back through callbacks. The trial run and
 * the final copy are shown with the same figures component, which is told by `isDone` when the
 * copy has really happened. Employee ids become names through the `nameOf` function passed down
 * from the screen.
 */
import { StyleSheet, View } from 'react-native';
import { HrmCallout, HrmIcon, HrmIconChip, HrmRetryRow, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { formatVnDate, relativeDeadline } from '@/utils/vietnamTime';
import type { WorkLocation } from '../../employees/employeesApi';
import type { ConflictStrategy } from '../../shifts/rostersApi';
import { CopyWeekBreakdown, CopyWeekFigures } from './CopyWeekFigures';
import { ChoiceCard, StrategyCard, WeekCard } from './CopyWeekParts';
import { weekRangeLabel, type CopiedShift, type CopyWeekOption } from './copyWeekRules';
import type { CopyPlan, CopyRun, CopyWeek } from './useCopyWeek';

/**
 * The header role lets a screen reader jump from section to section.
 */
const Label = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" weight="semibold" size={13} style={styles.label}>
    {children}
  </Text>
);

/**
 * `source` and `target` are whole options, but the callbacks report only a key, which the screen
 * looks up again in the same two lists.
 */
type ChooseProps = {
  sources: readonly CopyWeekOption[];
  targets: readonly CopyWeekOption[];
  source: CopyWeekOption;
  target: CopyWeekOption;
  onSource: (key: string) => void;
  onTarget: (key: string) => void;
  location?: WorkLocation;
  hasLocations: boolean;
  onOpenLocations: () => void;
  /** Given when the locations, or the manager's profile, couldn't be fetched. */
  onRetryLocations?: () => void;
};

export function ChooseStep({
  sources,
  targets,
  source,
  target,
  onSource,
  onTarget,
  location,
  hasLocations,
  onOpenLocations,
  onRetryLocations,
}: ChooseProps) {
  // Builds the cards of both lists. The keys of `copyWeekOptions` (prev, current, next, next2)
  // differ across the two lists, so the test ids do too. Since prev exists only among the sources,
  // the default pill never appears on a target week, although the screen preselects one there as
  // well.
  const cards = (options: readonly CopyWeekOption[], chosen: CopyWeekOption, onSelect: (key: string) => void) =>
    options.map(({ key, label, mondayIso }) => (
      <WeekCard
        key={key}
        testID={`CopyWeek#${key}`}
        label={label}
        range={weekRangeLabel(mondayIso)}
        sub="Số ca · đang cập nhật"
        recommended={key === 'prev'}
        selected={key === chosen.key}
        onSelect={() => onSelect(key)}
      />
    ));
  // The location card shows the name if the location was found in the list, else an invitation to
  // choose if there is a list, else that there is none. Without a list it is dimmed and can't be
  // pressed, as the sheet would have nothing to offer.
  return (
    <>
      <HrmCallout>
        Sao chép toàn bộ lịch ca của 1 tuần đã ổn định sang 1 tuần mới. Hệ thống tự kiểm tra NV còn hợp lệ và quy định
        tuân thủ khi chạy.
      </HrmCallout>
      <Label>Tuần nguồn (sao chép từ)</Label>
      {cards(sources, source, onSource)}
      <Label>Tuần đích (sao chép sang)</Label>
      {cards(targets, target, onTarget)}
      <Label>Địa điểm áp dụng</Label>
      <ChoiceCard
        testID="CopyWeek#location"
        disabled={!hasLocations}
        onPress={onOpenLocations}
        style={!hasLocations && styles.disabled}
      >
        <HrmIconChip icon="storefront-outline" tone="brand" />
        <View style={hrmLayout.fill}>
          <Text weight="medium" size={14} numberOfLines={2}>
            {location?.name ?? (hasLocations ? 'Chọn địa điểm' : 'Chưa có địa điểm')}
          </Text>
          {!!location?.address && (
            <Text size={12} color="on-surface-variant">
              {location.address}
            </Text>
          )}
        </View>
        <HrmIcon name="chevron-down" size={18} />
      </ChoiceCard>
      {onRetryLocations && <HrmRetryRow text="Chưa tải được địa điểm của bạn" onRetry={onRetryLocations} />}
      <Text size={12} color="on-surface-variant" style={hrmLayout.inset}>
        Chỉ sao chép trong phạm vi địa điểm đã chọn. Không hỗ trợ sao chép giữa các địa điểm khác nhau.
      </Text>
    </>
  );
}

/**
 * The cards appear in this order. Each `value` goes into the request as its `conflictStrategy` and
 * also serves as React key and test id, so the values must stay unique.
 */
const STRATEGIES: { value: ConflictStrategy; label: string; detail: string }[] = [
  {
    value: 'skip',
    label: 'Bỏ qua xung đột',
    detail: 'Giữ nguyên các ca đã có ở tuần đích. Các vị trí xung đột sẽ không được sao chép.',
  },
  {
    value: 'overwrite',
    label: 'Ghi đè lịch cũ',
    detail: 'Thay thế các ca đã có bằng ca từ tuần nguồn. Lịch cũ được lưu trữ để có thể hoàn tác.',
  },
];

/**
 * Has to return displayable text for an unknown id too, since its result is rendered as it is. The
 * screen's version falls back to the start of the id.
 */
type NameOf = (employeeId: string) => string;
/**
 * `trial` takes its type from the hook's return value, so a change of the trial state there shows
 * up here at compile time.
 */
type CheckProps = {
  plan: CopyPlan;
  strategy: ConflictStrategy;
  onStrategy: (strategy: ConflictStrategy) => void;
  trial: CopyWeek['trial'];
  nameOf: NameOf;
};

/**
 * Shows the weeks from the fixed plan and not from the choices of the first step, so they are the
 * ones that the trial run and the copy use. Pressing a strategy, even the selected one, makes the
 * screen start a new trial run, because the expected figures depend on the strategy.
 */
export const CheckStep = ({ plan, strategy, onStrategy, trial, nameOf }: CheckProps) => (
  <>
    <View style={[hrmLayout.card, hrmLayout.row]}>
      <View style={hrmLayout.fill}>
        <Text size={12} color="on-surface-variant">
          Từ
        </Text>
        <Text weight="semibold" size={13} narrowSize={12}>
          {weekRangeLabel(plan.sourceWeekStartDate)}
        </Text>
      </View>
      <HrmIcon name="arrow-forward" size={18} />
      <View style={hrmLayout.fill}>
        <Text size={12} color="on-surface-variant">
          Sang
        </Text>
        <Text weight="semibold" size={13} narrowSize={12} color="primary">
          {weekRangeLabel(plan.targetWeekStartDate)}
        </Text>
      </View>
    </View>
    <Label>Chiến lược xử lý xung đột (áp dụng cho cả phiên)</Label>
    {STRATEGIES.map(({ value, label, detail }) => (
      <StrategyCard
        key={value}
        testID={`CopyWeek#${value}`}
        label={label}
        detail={detail}
        selected={value === strategy}
        onSelect={() => onStrategy(value)}
      />
    ))}
    <Label>Xem trước (chạy thử)</Label>
    <Trial {...trial} strategy={strategy} nameOf={nameOf} />
  </>
);

/**
 * Tells three states apart, and the order of the checks matters. `tryOut` drops the old answer
 * when it starts, so testing `answer` before `isRunning` would show the warning during every trial
 * run.
 */
function Trial({ isRunning, answer, strategy, nameOf }: CopyWeek['trial'] & Pick<CheckProps, 'strategy' | 'nameOf'>) {
  if (isRunning)
    return <HrmCallout icon="time-outline">Đang chạy thử để ước tính số ca, xung đột và NV không hợp lệ…</HrmCallout>;
  // A failed trial run ends here as well, because `tryOut` turns its error into a missing answer.
  // It doesn't block the copy: the screen's copy button doesn't depend on the trial, and the text
  // refers to the figures of the last step.
  if (!answer)
    return (
      <HrmCallout tone="warning" title="Chưa lấy được bản xem trước">
        Không chạy thử được lúc này. Số ca dự kiến, xung đột và NV không hợp lệ sẽ hiện ở bước Kết quả sau khi sao chép.
      </HrmCallout>
    );
  return (
    <>
      <CopyWeekFigures answer={answer} strategy={strategy} />
      <CopyWeekBreakdown answer={answer} nameOf={nameOf} />
      <Text size={12} color="on-surface-variant" style={styles.centered}>
        Số liệu chạy thử — chưa tạo ca nào.
      </Text>
    </>
  );
}

type ResultProps = { run: CopyRun; undone: readonly CopiedShift[] | null; nameOf: NameOf };

/**
 * The loose comparison catches both null and undefined but lets 0 through. With a target Monday of
 * 2026-01-19, 12 created shifts read "12 ca đã được tạo cho tuần 19/01 – 25/01/2026", while null
 * gives the sentence without a number.
 */
function copiedText({ request, created }: CopyRun): string {
  const week = weekRangeLabel(request.targetWeekStartDate);
  return created == null
    ? `Lịch đã được sao chép sang tuần ${week}, chưa rõ số ca được tạo`
    : `${created} ca đã được tạo cho tuần ${week}`;
}

/**
 * `undone` is null until an undo has succeeded, and an empty list after one that left nothing
 * behind. An empty array is truthy, so the heading changes in both undone cases, while the list of
 * leftovers needs the check of its length. A run without `answer` comes from a lost connection:
 * the copy was recognised by its shifts in the roster, so there are no figures and no session to
 * undo. The time limit shows only while an undo is still ahead.
 */
export const ResultStep = ({ run, undone, nameOf }: ResultProps) => (
  <>
    <View style={styles.result}>
      <HrmIcon name="checkmark-circle" size={64} color={TONE_ICON_COLOR.success} />
      <Text accessibilityRole="header" weight="bold" size={18} style={styles.centered}>
        {undone ? 'Đã hoàn tác' : 'Đã sao chép thành công'}
      </Text>
      <Text size={14} color="on-surface-variant" style={styles.centered}>
        {undone ? 'Phiên sao chép đã được hoàn tác.' : copiedText(run)}
      </Text>
    </View>
    {!!undone?.length && <LeftShifts shifts={undone} nameOf={nameOf} />}
    {run.answer ? (
      <CopyWeekFigures answer={run.answer} strategy={run.request.conflictStrategy} isDone />
    ) : (
      <HrmCallout tone="warning" title="Không hoàn tác được từ đây">
        Mất kết nối đúng lúc sao chép: lịch tuần đích đã có các ca mới, nhưng máy không nhận được mã phiên để hoàn tác.
        Xem lại tuần đích trên lịch ca.
      </HrmCallout>
    )}
    {!undone && run.answer?.undoExpiresAt && <UndoWindow until={run.answer.undoExpiresAt} />}
  </>
);

/**
 * Lists what an undo had to leave in place. A shift without an employee id gets a general word
 * instead of a name, and the status is added after the date only if there is one.
 */
const LeftShifts = ({ shifts, nameOf }: { shifts: readonly CopiedShift[]; nameOf: NameOf }) => (
  <>
    <HrmCallout tone="warning" title={`${shifts.length} ca KHÔNG hoàn tác được`}>
      Các ca dưới đây đã có nhân viên xác nhận vào ca nên vẫn giữ nguyên. Cần xử lý thủ công nếu muốn thay đổi.
    </HrmCallout>
    <View style={[hrmLayout.card, hrmLayout.stack]}>
      {shifts.map(({ shiftId, employeeId, date, status }) => (
        <View key={shiftId} style={hrmLayout.spread}>
          <Text weight="medium" size={13} style={hrmLayout.fill}>
            {employeeId ? nameOf(employeeId) : 'Nhân viên'}
          </Text>
          <Text size={12} color="on-surface-variant">
            {`${formatVnDate(date)}${status ? ` · ${status}` : ''}`}
          </Text>
        </View>
      ))}
    </View>
  </>
);

/**
 * Rendered only with an expiry time present. If `relativeDeadline` has no label for it, a
 * placeholder text stands in, so the sentence never has a gap.
 */
function UndoWindow({ until }: { until: string }) {
  // The remaining time depends on the clock, so it must be computed anew at every render.
  'use no memo';
  return (
    <HrmCallout icon="time-outline" title="Có thể hoàn tác trong 24 giờ">
      {`Hết hạn lúc ${formatVnDate(until)} — ${relativeDeadline(until).label || 'đang cập nhật'}. Sau đó hoặc khi tuần đích bắt đầu, không thể hoàn tác.`}
    </HrmCallout>
  );
}

/**
 * `disabled` only dims the card; it is the `disabled` prop beside it that stops the press.
 */
const styles = StyleSheet.create({
  label: { marginHorizontal: 16, marginTop: 8, marginBottom: 8 },
  disabled: { opacity: 0.5 },
  centered: { marginHorizontal: 16, textAlign: 'center' },
  result: { alignItems: 'center', gap: 6, paddingVertical: 16 },
});
