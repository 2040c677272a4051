/*
 * Draws one correction or regularization request as a card that opens in place: one variant for
 * the person's own requests, one for a team member's. Neither keeps its own open state; the parent
 * passes `expanded` and changes it through `onToggle`. Both build their head from the same title
 * line, kind tag and status pill, which pick their texts and colours by `entry.kind`. The body is
 * mounted only while the card is open, and the audit trail only once its link is pressed, so its
 * query doesn't run before that.
 */
import { type ReactNode, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import {
  HrmAvatarInitials,
  HrmIcon,
  HrmIconChip,
  type HrmIconName,
  HrmStatusPill,
  HrmTimeline,
  PressableView,
  Text,
} from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_CHIP_BG, TONE_ICON_COLOR, TONE_TEXT } from '@/theme/hrmTones';
import { readHrmServerMessage } from '@/utils/hrm/hrmErrors';
import { timeAgo } from '@/utils/relativeTime';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { EmployeeStatusPill } from '../../employees/EmployeeStatusPill';
import { CORRECTION_STATUS_LABEL, CORRECTION_STATUS_TONE, SHIFT_APPROVAL_TYPE_LABEL } from '../shiftLabels';
import { useCorrectionAuditTrailQuery } from '../useShiftRequestsQueries';
import { buildAuditSteps, entryTitle, type CorrectionListEntry } from './correctionEntries';
import { CorrectionEntryContent } from './CorrectionEntryContent';
import { REGULARIZATION_STATUS_LABEL, REGULARIZATION_STATUS_TONE } from './correctionTypes';

/**
 * Stands in for a filer or creation time that is missing, so those two lines keep their place.
 */
const UNKNOWN = 'Đang cập nhật';

/**
 * Spread as props into both the icon chip and the kind tag, so its keys must be valid props of
 * both. `as const` keeps the icon and tone as literals instead of widening them to `string`.
 */
const VISUAL = {
  correction: { icon: 'create-outline', tone: 'info' },
  regularization: { icon: 'checkmark-done-outline', tone: 'success' },
} as const;

type Props = {
  entry: CorrectionListEntry;
  /**
   * Owned by the parent, which can thus decide how many cards are open at once.
   */
  expanded: boolean;
  onToggle: (event?: GestureResponderEvent) => void;
};

/** One of the person's own requests. A tap on its head shows the content, the audit trail and the actions. */
export function CorrectionEntryCard({ entry, expanded, onToggle, children }: Props & { children?: ReactNode }) {
  // Kept in the card and not in the body, so it outlives a collapse: a card closed with its trail
  // showing opens again with the trail, which is then mounted afresh.
  const [showsTrail, setShowsTrail] = useState(false);
  // Only the head toggles. The trail link and the `children` sit beside it, not inside it, so that
  // pressing them doesn't also close the card.
  return (
    <View testID={`CorrectionEntry#${entry.key}`} style={styles.card}>
      <PressableView
        aria-expanded={expanded}
        onPress={onToggle}
        style={styles.head}
        pressedStyle={hrmLayout.pressedRow}
      >
        <HrmIconChip {...VISUAL[entry.kind]} size={40} />
        <View style={styles.texts}>
          <TitleLine entry={entry} title={entryTitle(entry)} />
          <View style={hrmLayout.wrap}>
            <KindTag kind={entry.kind} />
            <StatusPill entry={entry} />
          </View>
        </View>
        <HrmIcon name={expanded ? 'chevron-up' : 'chevron-down'} size={16} />
      </PressableView>
      {expanded && (
        <View style={styles.body}>
          <CorrectionEntryContent entry={entry} />
          {entry.kind === 'correction' && (
            <>
              <PressableView onPress={() => setShowsTrail(!showsTrail)} style={[hrmLayout.row, styles.link]}>
                <HrmIcon name={showsTrail ? 'chevron-up' : 'time-outline'} size={16} color="primary" />
                <Text weight="semibold" size={13} color="primary">
                  {showsTrail ? 'Ẩn audit trail' : 'Xem audit trail'}
                </Text>
              </PressableView>
              {showsTrail && <AuditTrail id={entry.record.id} />}
            </>
          )}
          {children}
        </View>
      )}
    </View>
  );
}

/** A team member's request; a tap anywhere on it opens or closes it. */
export function TeamEntryCard({ entry, expanded, onToggle }: Props) {
  const { record } = entry;
  // `||` and not `??`, so an empty name falls back too; the avatar initials come from the same
  // fallback.
  const name = record.employeeName || 'Nhân viên';
  const status = record.employeeStatus ?? '';
  // The pressable is the card itself here, so a tap on the opened body closes it. This variant
  // takes no `children` and has no trail link.
  return (
    <PressableView
      testID={`CorrectionEntry#${entry.key}`}
      aria-expanded={expanded}
      onPress={onToggle}
      style={styles.card}
      pressedStyle={hrmLayout.pressedRow}
    >
      <View style={styles.head}>
        <HrmAvatarInitials name={name} />
        <View style={styles.texts}>
          <TitleLine entry={entry} title={name} />
          <View style={hrmLayout.wrap}>
            <KindTag kind={entry.kind} />
            <StatusPill entry={entry} />
            <EmployeeStatusPill status={status} />
          </View>
          <Text size={13} color="on-surface-variant">
            {entryTitle(entry)}
          </Text>
        </View>
        <HrmIcon name={expanded ? 'chevron-up' : 'chevron-down'} size={16} />
      </View>
      {expanded && (
        <View style={styles.body}>
          <CorrectionEntryContent entry={entry} />
          <FilingLines entry={entry} />
        </View>
      )}
    </PressableView>
  );
}

/**
 * `!!sortAt` turns an empty string into `false`; React Native fails on a bare string rendered
 * directly in a View. Without a time the title has the row to itself.
 */
const TitleLine = ({ entry: { sortAt }, title }: { entry: CorrectionListEntry; title: string }) => (
  <View style={hrmLayout.row}>
    <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2} style={hrmLayout.fill}>
      {title}
    </Text>
    {!!sortAt && (
      <Text size={11} color="on-surface-variant">
        {timeAgo({ dateTime: sortAt })}
      </Text>
    )}
  </View>
);

const KindTag = ({ kind }: { kind: CorrectionListEntry['kind'] }) => (
  <HrmStatusPill label={SHIFT_APPROVAL_TYPE_LABEL[kind]} {...VISUAL[kind]} />
);

/**
 * Taking `kind` and `record` apart loses the tie between them for the compiler, so the maps are
 * chosen first and then indexed by the status. A status that the chosen map lacks gives an empty
 * label and no tone.
 */
function StatusPill({ entry: { kind, record } }: { entry: CorrectionListEntry }) {
  const [labels, tones] =
    kind === 'correction'
      ? [CORRECTION_STATUS_LABEL, CORRECTION_STATUS_TONE]
      : [REGULARIZATION_STATUS_LABEL, REGULARIZATION_STATUS_TONE];
  return <HrmStatusPill label={labels[record.status] ?? ''} tone={tones[record.status]} />;
}

/**
 * Takes only the id, and is used for corrections alone. Hiding the trail unmounts it.
 */
function AuditTrail({ id }: { id: string }) {
  // With 'always', each opening of the trail asks the server again, even if an earlier answer is
  // still fresh, so steps added in the meantime show up.
  const trail = useCorrectionAuditTrailQuery(id, { refetchOnMount: 'always', keepData: false });
  const { isLoading, isError, error, onRetry } = joinQueries(trail);
  // Checked before the data, so a failure replaces the whole trail, with the server's own message
  // if there is one. The entire box is the retry button.
  if (isError)
    return (
      <PressableView onPress={onRetry} style={[styles.trail, hrmLayout.row, styles.link]}>
        <HrmIcon name="refresh" size={16} />
        <Text size={13} style={hrmLayout.shrink}>
          {readHrmServerMessage(error) || 'Không tải được audit trail. Chạm để thử lại.'}
        </Text>
      </PressableView>
    );
  // Missing data counts as an empty list, so no steps can mean either that the trail is loading or
  // that there is none; `isLoading` picks the text below.
  const steps = buildAuditSteps(trail.data ?? []);
  return (
    <View style={styles.trail}>
      {steps.length ? (
        <HrmTimeline steps={steps} />
      ) : (
        <Text size={13}>{isLoading ? 'Đang tải audit trail...' : 'Chưa có audit trail.'}</Text>
      )}
    </View>
  );
}

function FilingLines({ entry: { kind, record, sortAt } }: { entry: CorrectionListEntry }) {
  // The two kinds keep the filer under different field names.
  const filer = kind === 'correction' ? record.submittedBy : record.createdBy;
  const { approvedBy, approvedAt } = record;
  // The first two lines always appear; the approval lines exist only if their value does, and the
  // filter drops the rest before joining. A filer of only spaces and no approval gives two lines,
  // the first "Người gửi: Đang cập nhật", with no blank line after them.
  const lines = [
    `Người gửi: ${filer?.trim() || UNKNOWN}`,
    `Ngày tạo: ${formatVnDateTime(sortAt) || UNKNOWN}`,
    approvedBy && `Người duyệt: ${approvedBy}`,
    approvedAt && `Ngày duyệt: ${formatVnDateTime(approvedAt)}`,
  ];
  return (
    <View>
      <View style={[hrmLayout.divider, styles.divider]} />
      <Text size={12} color="on-surface-variant" style={styles.lines}>
        {lines.filter(Boolean).join('\n')}
      </Text>
    </View>
  );
}

type ActionProps = {
  label: string;
  icon: HrmIconName;
  /**
   * Looks up three theme colours at once: the background, the icon and the text. A new tone needs
   * an entry in each of those maps.
   */
  tone: 'danger' | 'brand';
  disabled?: boolean;
  onPress: () => void;
};

/** Two such buttons share a row. */
export const ActionButton = ({ label, icon, tone, disabled, onPress }: ActionProps) => (
  <PressableView
    disabled={disabled}
    onPress={onPress}
    style={[styles.action, { backgroundColor: TONE_CHIP_BG[tone] }, disabled && styles.disabled]}
    pressedStyle={hrmLayout.pressedLight}
  >
    <HrmIcon name={icon} size={16} color={TONE_ICON_COLOR[tone]} />
    <Text weight="semibold" size={13} color={TONE_TEXT[tone]} style={hrmLayout.shrink}>
      {label}
    </Text>
  </PressableView>
);

/**
 * `card` drops the shared padding because `head` and `body` bring their own, which lets the
 * pressed style of the head reach the card's edges. `flex: 1` in `action` gives buttons in one row
 * equal widths, and `minHeight` keeps the text links easy to hit.
 */
const styles = StyleSheet.create({
  card: { ...hrmLayout.card, padding: 0 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderRadius: 12 },
  texts: { flex: 1, gap: 6 },
  body: { gap: 12, paddingHorizontal: 12, paddingTop: 4, paddingBottom: 12 },
  link: { minHeight: 48 },
  trail: { padding: 12, borderRadius: 10, backgroundColor: hrmPalette['surface-container-low'] },
  divider: { marginBottom: 8 },
  lines: { lineHeight: 20 },
  action: { ...hrmLayout.button, gap: 6, borderRadius: 10, flex: 1, paddingHorizontal: 8 },
  disabled: { opacity: 0.5 },
});
