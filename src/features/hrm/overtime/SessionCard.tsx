/*
 * Renders a running overtime as a card with its employee, phase, clock, progress towards the day
 * limit and a button to end it on the employee's behalf. SessionCard itself reads no time: it
 * hands `start` and `limit` down to small components, which derive their own state from the
 * current time through useNowSelector. They share elapsedSecondsOf as the source of the elapsed
 * time, and phaseOf turns that into the phase that colours the avatar's dot, the chip and the bar.
 * The button passes the press on to the caller, who does the ending.
 */
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { HrmAvatarInitials, HrmProgressBar, HrmStatusPill, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import type { HrmTone } from '@/theme/hrmTones';
import { roundDecimals } from '@/utils/decimals';
import { SECOND, useNowSelector } from '@/hooks/useNow';
import { formatVnTime } from '@/utils/vietnamTime';
import { EmployeeStatusPill } from '../employees/EmployeeStatusPill';
import type { OtRequest } from './overtimeApi';
import { OT_TYPE_LABEL } from './overtimeLabels';
import { RunningClock } from './RunningClock';
import { elapsedSecondsOf, FORCE_END_HOURS, mayForceEnd, type OtPhase, phaseOf } from './runningOvertime';

/**
 * A missing request, a missing name and a name of blanks alike give the general word, because `||`
 * also replaces the empty text left by trim.
 */
export const employeeNameOf = (request: Pick<OtRequest, 'employeeName'> | null): string =>
  request?.employeeName?.trim() || 'Nhân viên';

type Start = { start: string | null | undefined };
/** `limit` is the employee's day limit in hours. */
type Limited = Start & { limit: number };
/**
 * The event is optional, so the handler can be given straight to a button or be called without
 * one.
 */
type Props = { request: OtRequest; limit: number; onForceEnd: (event?: GestureResponderEvent) => void };

/** One running overtime. Each second only its clock and progress rerender. */
export function SessionCard({ request, limit, onForceEnd }: Props) {
  const { actualStart: start, plannedHours, employeeStatus } = request;
  // Missing parts are dropped before joining, so no separator is left dangling. With neither part
  // the text is empty, and `!!work` below keeps that empty string from being rendered outside a
  // Text.
  const work = [request.jobTitleName, request.employeeCode].filter(Boolean).join(' · ');
  // The typeof check keeps a plan of 0 hours as "0h dự kiến"; a missing plan gives false and is
  // filtered out when the parts are joined.
  const type = [OT_TYPE_LABEL[request.type], typeof plannedHours === 'number' && `${plannedHours}h dự kiến`];
  return (
    <View style={[hrmLayout.card, hrmLayout.stack]}>
      <View style={styles.head}>
        <PhaseAvatar name={employeeNameOf(request)} start={start} limit={limit} />
        <View style={hrmLayout.texts}>
          <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
            {employeeNameOf(request)}
          </Text>
          {!!work && (
            <Text size={12} color="on-surface-variant">
              {work}
            </Text>
          )}
          <Text size={12} color="on-surface-variant">
            {type.filter(Boolean).join(' · ')}
          </Text>
          <View style={hrmLayout.wrap}>
            <EmployeeStatusPill status={employeeStatus} />
          </View>
        </View>
        <PhaseChip start={start} limit={limit} />
      </View>
      <View style={hrmLayout.spread}>
        <View>
          <Text size={11} color="on-surface-variant">
            Đã làm
          </Text>
          <RunningClock start={start} unknown="—" weight="bold" size={22} narrowSize={20} />
        </View>
        <View style={styles.times}>
          <Time label="Bắt đầu" at={start} />
          <Time label="Dự kiến xong" at={request.endTime} />
        </View>
      </View>
      <DayProgress start={start} limit={limit} />
      <ForceEnd start={start} onPress={onForceEnd} />
    </View>
  );
}

/**
 * Selects the phase and not the seconds, so the value stays the same from tick to tick until the
 * phase changes.
 */
const usePhase = ({ start, limit }: Limited): OtPhase =>
  useNowSelector((now) => phaseOf(elapsedSecondsOf(start, now), limit), SECOND);

const PHASE_TONE: Record<OtPhase, HrmTone> = { normal: 'success', warning: 'warning', overrun: 'danger' };

/**
 * The hook runs here and not in SessionCard, which keeps the ticking out of the card as a whole.
 */
const PhaseAvatar = ({ name, ...limited }: Limited & { name: string }) => (
  <HrmAvatarInitials name={name} size={44} dot={PHASE_TONE[usePhase(limited)]} />
);

/**
 * The normal chip is `info`, whereas the avatar's dot and the bar take `success` from PHASE_TONE
 * for the same phase.
 */
function PhaseChip(limited: Limited) {
  const phase = usePhase(limited);
  if (phase === 'overrun') return <HrmStatusPill label={`Vượt ${limited.limit}h`} tone="danger" />;
  return phase === 'warning' ? (
    <HrmStatusPill label="Gần giới hạn" tone="warning" />
  ) : (
    <HrmStatusPill label="Đang OT" tone="info" />
  );
}

const Time = ({ label, at }: { label: string; at: string | null | undefined }) => (
  <View style={styles.time}>
    <Text size={11} color="on-surface-variant">
      {label}
    </Text>
    <Text weight="medium" size={14} narrowSize={13}>
      {formatVnTime(at) || '—'}
    </Text>
  </View>
);

/**
 * Needs the seconds themselves, not just the phase, so its selected value changes every second.
 */
function DayProgress({ start, limit }: Limited) {
  const seconds = useNowSelector((now) => elapsedSecondsOf(start, now), SECOND);
  // An unknown start counts as 0 hours to keep the bar empty, while `isKnown` makes both texts
  // show a dash instead of a false zero.
  const hours = (seconds ?? 0) / 3600;
  // With a limit of 4h, 5400 seconds are 1.5h, so 37.5 rounds to 38%. After 5h the percent stops
  // at 100, but the text beside it still says "5.0h".
  const percent = Math.round(Math.min(100, (hours / limit) * 100));
  // Goes by the unrounded seconds, not by the percent: 3.99h of 4h already reads 100%, so the
  // percent can't tell whether the limit is passed.
  const phase = phaseOf(seconds, limit);
  const isKnown = seconds !== null;
  return (
    <View style={styles.progress}>
      <View style={hrmLayout.spread}>
        <Text size={12} color="on-surface-variant" style={hrmLayout.shrink}>
          {`${isKnown ? `${roundDecimals(hours, 1).toFixed(1)}h` : '—'} / ${limit}h giới hạn ngày`}
        </Text>
        <Text weight="semibold" size={12} color={phase === 'overrun' ? 'error-strong' : 'on-surface'}>
          {isKnown ? `${percent}%` : '—'}
        </Text>
      </View>
      <HrmProgressBar value={Math.min(hours, limit)} max={limit} tone={PHASE_TONE[phase]} />
    </View>
  );
}

/**
 * The condition depends on the elapsed time alone, not on the employee's day limit. Until it
 * holds, the button stays visible but disabled, and the text says what it is waiting for.
 */
function ForceEnd({ start, onPress }: Start & { onPress: Props['onForceEnd'] }) {
  const isOffered = useNowSelector((now) => mayForceEnd(elapsedSecondsOf(start, now)), SECOND);
  return (
    <View style={styles.progress}>
      <Text size={12} color={isOffered ? 'error-strong' : 'on-surface-variant'}>
        {isOffered
          ? `Ca đã chạy liên tục quá ${FORCE_END_HOURS} giờ — nhân viên có thể đã quên bấm kết thúc.`
          : `Chỉ có thể kết thúc thay khi ca đã chạy liên tục quá ${FORCE_END_HOURS} giờ.`}
      </Text>
      <CButton title="Kết thúc thay" variant="danger" disabled={!isOffered} onPress={onPress} />
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  times: { flexDirection: 'row', gap: 16 },
  time: { alignItems: 'flex-end' },
  progress: { gap: 6 },
});
