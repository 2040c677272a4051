/*
 * Shows a sheet that reviews the picked drafts before they are sent, and the outcome for each
 * person if there are results to show. `useDayReview` owns the check, the reasons, the dropped
 * people and the sending; the components here draw its state and call back into it. The entries
 * are grouped by template, and each person turns from a verdict into a result once `results` is
 * set. From then on the sheet is read-only: the reason fields, the shared reason and the confirm
 * button are gone, and closing is what remains.
 */
import { useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { CTouchable } from '@/components/CTouchable';
import { HrmAvatarInitials, HrmSheet, HrmStatusPill, Text, TextInput } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, TONE_CHIP_BG } from '@/theme/hrmTones';
import type { RosterDraft } from '@/stores/useRosterDayStore';
import { givenNameOf } from '../shifts/rosterCells';
import type { RosterParams } from '../shifts/rostersApi';
import { DRY_RUN_REASON_LABEL, shiftViolationLabel } from '../shifts/shiftViolations';
import {
  confirmLabel,
  reviewDetail,
  reviewGroups,
  type PersonOutcome,
  type ReviewEntry,
  type ReviewGroup,
  type SubmitOutcome,
} from './dayReviewRules';
import { RosterReasonField } from './RosterReasonField';
import { NOT_KNOWN, useDayReview, type DayReview, type ReviewSubmitted } from './useDayReview';

type Props = {
  visible: boolean;
  date: string;
  scope: Pick<RosterParams, 'locationId' | 'orgUnitId'>;
  /** The day and the place. */
  contextLine: string;
  drafts: readonly RosterDraft[];
  /** How many people already work each template that day, by template id. */
  beforeCounts: ReadonlyMap<string, number> | null;
  /**
   * Handed on to `useDayReview`, which decides when to call it; this component never calls it
   * itself.
   */
  onSubmitted: (submitted: ReviewSubmitted) => void;
  onClose: () => void;
};

/** Shows the dry run's verdict on each draft, then sends them all in one request. Mount it at the screen's root. */
export const RosterDayReviewSheet = ({ visible, ...review }: Props) => visible && <OpenReview {...review} />;

/**
 * Mounted only while the sheet is visible, so each opening starts the hook and the shared reason
 * field afresh. What isn't picked out here goes to the hook as `params`.
 */
function OpenReview({ contextLine, beforeCounts, onClose, ...params }: Omit<Props, 'visible'>) {
  const sheet = useRef<CommonBottomSheetRef>(null);
  const review = useDayReview(params);
  const { state, entries, dropped, tally, warned, results, isSending, canConfirm } = review;
  // Closes through the sheet's ref instead of calling `onClose`, which is given to the sheet. The
  // optional call does nothing if the sheet isn't mounted.
  const close = () => sheet.current?.close();
  // `results` is tested before `state` in the footer and in the summary line, so the outcome
  // replaces the tally and both earlier buttons. While sending, going back is disabled too. The
  // confirm label counts valid and warned people but not blocked ones. A failed check and an
  // unknown outcome share the retry link and differ only in their text.
  return (
    <HrmSheet
      ref={sheet}
      title="Xem lại và xếp ca"
      snapPoint={90}
      showCloseButton
      onClose={onClose}
      footer={
        results ? (
          <CButton fullWidth title="Đóng" onPress={close} />
        ) : (
          <View style={hrmLayout.row}>
            <CButton
              flex={1}
              variant="outline"
              title="Quay lại sửa"
              disabled={isSending}
              onPress={close}
              style={styles.button}
              textStyle={styles.buttonText}
            />
            <CButton
              testID="roster-review-confirm"
              flex={2}
              title={confirmLabel(tally.ok, tally.warned)}
              loading={isSending}
              disabled={!canConfirm}
              onPress={review.confirm}
              style={styles.button}
              textStyle={styles.buttonText}
            />
          </View>
        )
      }
    >
      <View style={styles.content}>
        <Text size={13} color="on-surface-variant">
          {contextLine}
        </Text>
        {results ? (
          <Text accessibilityLiveRegion="polite" weight="semibold" size={13} color="warning-amber-strong">
            Kết quả khác lúc kiểm tra — xem từng người bên dưới.
          </Text>
        ) : (
          state === 'ready' && (
            <Text testID="roster-review-tally" weight="semibold" size={13}>
              {tally.ok} hợp lệ · {tally.warned} cần phê chuẩn · {tally.blocked} bị chặn
            </Text>
          )
        )}
        {state === 'checking' && (
          <View style={styles.state}>
            <ActivityIndicator color={hrmPalette.primary} />
            <Text size={14} color="on-surface-variant">
              Đang kiểm tra từng người…
            </Text>
          </View>
        )}
        {(state === 'failed' || state === 'unknown') && (
          <View style={styles.state}>
            <Text size={14} style={hrmLayout.textCenter}>
              {state === 'failed' ? 'Không kiểm tra được lúc này.' : NOT_KNOWN}
            </Text>
            <Link label="Thử lại" onPress={review.retry} />
          </View>
        )}
        {!results && warned.length > 1 && <SharedReason warned={warned} giveReason={review.giveReason} />}
        {reviewGroups(entries, dropped, beforeCounts).map((group) => (
          <Group key={group.template.id} group={group} review={review} />
        ))}
      </View>
    </HrmSheet>
  );
}

/**
 * A text button with a minimum height of 48, used for retrying and for dropping a person.
 */
const Link = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <CTouchable accessibilityRole="button" style={styles.link} onPress={onPress}>
    <Text weight="semibold" size={14} color="primary">
      {label}
    </Text>
  </CTouchable>
);

/**
 * Offered from two warned people on, as one person has a field of their own anyway. Typing changes
 * only the local text; pressing the button hands that text to `giveReason` for all warned people
 * at once. Each field reads its value from the review's reasons, so a single one can be adjusted
 * afterwards.
 */
function SharedReason({ warned, giveReason }: Pick<DayReview, 'warned' | 'giveReason'>) {
  const [text, setText] = useState('');
  const label = `Dùng một lý do cho cả ${warned.length} người cần phê chuẩn`;
  return (
    <View style={styles.shared}>
      <Text weight="medium" size={13}>
        {label}
      </Text>
      <View style={hrmLayout.row}>
        <TextInput
          testID="roster-review-shared-reason"
          accessibilityLabel={label}
          size={14}
          maxLength={500}
          value={text}
          onChangeText={setText}
          placeholder="Lý do dùng chung…"
          style={styles.sharedInput}
        />
        <CButton
          variant="outline"
          title="Điền"
          style={styles.fill}
          onPress={() =>
            giveReason(
              warned.map(({ draft }) => draft.employeeId),
              text,
            )
          }
        />
      </View>
    </View>
  );
}

/**
 * One template with its people. The head count line is a forecast and disappears once there are
 * results, since these may differ from the check.
 */
function Group({ group, review }: { group: ReviewGroup; review: DayReview }) {
  const { template, before, after, pendingCount, entries } = group;
  // Added only for a count above zero. With 3 people before, 5 after and 2 pending, the line ends
  // in "3 → 5 người · +2 chờ duyệt".
  const pending = pendingCount ? ` · +${pendingCount} chờ duyệt` : '';
  // The result is looked up by employee id and is undefined for somebody the results don't
  // contain; that person keeps showing the verdict. This relies on one entry per employee in a
  // group, as the id is the key as well.
  return (
    <View style={styles.group}>
      <View style={styles.chip}>
        <Text weight="bold" size={12} color="on-primary-container">
          {template.code} · {template.name}
        </Text>
      </View>
      <Text size={12} color="on-surface-variant">
        {[template.timeLabel, !review.results && `${before} → ${after} người${pending}`].filter(Boolean).join(' · ')}
      </Text>
      {entries.map((entry) => (
        <Person
          key={entry.draft.employeeId}
          entry={entry}
          result={review.results?.find(({ employeeId }) => employeeId === entry.draft.employeeId)}
          review={review}
        />
      ))}
    </View>
  );
}

/**
 * Typed as a complete record, so a new kind of verdict doesn't compile until it has a pill. The
 * same holds for the outcomes below.
 */
const REVIEW_KIND_PILL: Record<ReviewEntry['kind'], { label: string; tone: HrmTone }> = {
  ok: { label: 'Hợp lệ', tone: 'success' },
  warned: { label: 'Cần phê chuẩn', tone: 'warning' },
  blocked: { label: 'Bị chặn', tone: 'danger' },
};
const SUBMIT_OUTCOME_PILL: Record<SubmitOutcome, { label: string; tone: HrmTone }> = {
  created: { label: 'Đã xếp', tone: 'success' },
  pending: { label: 'Đã gửi xin phê chuẩn', tone: 'warning' },
  failed: { label: 'Không xếp được', tone: 'danger' },
};

/**
 * Explains a failure, or names the job title if the person was scheduled, is waiting for approval,
 * or failed for a reason without a label.
 */
function resultDetail({ outcome, violationCode, reason }: PersonOutcome, { draft }: ReviewEntry): string {
  // A violation code goes before the general reason, so with both present only the violation is
  // explained.
  const why = violationCode ? shiftViolationLabel(violationCode) : DRY_RUN_REASON_LABEL[reason ?? ''];
  return (outcome === 'failed' && why) || (draft.jobTitleName ?? '');
}

type PersonProps = { entry: ReviewEntry; result: PersonOutcome | undefined; review: DayReview };

/**
 * One person, drawn from the verdict until there is a result and from the result after that.
 */
function Person({ entry, result, review }: PersonProps) {
  const { kind, draft } = entry;
  const { employeeId, employeeName } = draft;
  // The result overrules the verdict: somebody who was valid in the check but failed on sending is
  // shown as refused.
  const isRefused = result ? result.outcome === 'failed' : kind === 'blocked';
  // False as soon as this person has a result, which also removes the warned background.
  const needsReason = !result && kind === 'warned';
  const detail = result ? resultDetail(result, entry) : reviewDetail(entry);
  const name = givenNameOf(employeeName) ?? 'nhân viên';
  // The reason field needs a second test of `review.results`: a warned person whom the results
  // leave out still counts as needing a reason, but nothing can be entered any more. Both the
  // reason and the drop link pass the employee id, under which the hook keeps them.
  return (
    <View
      testID={`roster-review-${employeeId}`}
      style={[styles.person, needsReason && styles.warned, !result && kind === 'blocked' && styles.blocked]}
    >
      <View style={hrmLayout.row}>
        <HrmAvatarInitials name={employeeName} size={32} />
        <View style={hrmLayout.fill}>
          <Text weight="medium" size={14} numberOfLines={1}>
            {employeeName}
          </Text>
          {!!detail && (
            <Text
              size={12}
              color={isRefused ? 'error-strong' : needsReason ? 'warning-amber-strong' : 'on-surface-variant'}
            >
              {detail}
            </Text>
          )}
          <HrmStatusPill {...(result ? SUBMIT_OUTCOME_PILL[result.outcome] : REVIEW_KIND_PILL[kind])} />
        </View>
      </View>
      {needsReason && !review.results && (
        <>
          <RosterReasonField
            testID={`roster-review-reason-${employeeId}`}
            label={`Lý do phê chuẩn cho ${name}`}
            placeholder="Vì sao cần xếp ca này"
            value={review.reasons.get(employeeId) ?? ''}
            onChange={(reason) => review.giveReason([employeeId], reason)}
            style={styles.reason}
          />
          <Link label="Bỏ khỏi lượt này" onPress={() => review.drop(employeeId)} />
        </>
      )}
    </View>
  );
}

/**
 * The buttons, links and the shared reason's button are at least 48 high, which keeps them easy to
 * hit. `sharedInput` takes the width that its button leaves and may shrink down to 0, so the
 * button stays inside the row.
 */
const styles = StyleSheet.create({
  content: { gap: 8, paddingHorizontal: 16, paddingTop: 12 },
  button: { height: 48, paddingHorizontal: 8 },
  buttonText: { fontSize: 14, lineHeight: 18 },
  state: { alignItems: 'center', gap: 8, paddingVertical: 32 },
  link: { minHeight: 48, alignSelf: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  shared: { gap: 4, padding: 12, borderRadius: 12, backgroundColor: hrmPalette['surface-container-low'] },
  sharedInput: {
    flex: 1,
    minWidth: 0,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: hrmPalette['outline-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  fill: { height: 48, paddingHorizontal: 16 },
  group: { gap: 4, marginTop: 8 },
  chip: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 8,
    backgroundColor: TONE_CHIP_BG.brand,
  },
  person: { padding: 10, borderRadius: 12 },
  warned: { backgroundColor: TONE_CHIP_BG.brand },
  blocked: { backgroundColor: TONE_CHIP_BG.danger },
  reason: { marginTop: 8 },
});
