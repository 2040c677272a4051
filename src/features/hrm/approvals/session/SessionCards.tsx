/*
 * Draws the two cards at the top of a session's detail: who sent it, and what is asked. The
 * reading of the session is left to the helpers of `sessionReading`, which return ready texts and
 * rows, so the components here decide mainly what to leave out when a part is empty. Attachments
 * are the exception: they are loaded through `useSessionEvidence` when the payload yields a
 * source, and otherwise replaced by a line of text.
 */
import { StyleSheet, View } from 'react-native';
import { HrmAttachmentGallery, HrmAvatarInitials, HrmIcon, HrmIconChip, HrmStatusPill, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_GRADIENT_GLOW } from '@/theme/hrmTones';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { EmployeeStatusPill } from '../../employees/EmployeeStatusPill';
import { SESSION_STATUS_LABEL, SESSION_STATUS_TONE } from '../approvalLabels';
import type { ApprovalSession } from '../approvalsApi';
import { requestTypeTitle, requestTypeVisual } from '../requestTypes';
import {
  attachmentNote,
  attachmentSource,
  bypassLine,
  buildRequestHeadline,
  readPayload,
  requestGradientFromCode,
  sentAgo,
  type FieldRow,
} from './sessionReading';
import { useSessionEvidence } from './useSessionEvidence';

/**
 * Both columns fill the free width equally, so the two figures line up whatever their length.
 */
const StatCol = ({ label, value }: { label: string; value: string }) => (
  <View style={hrmLayout.fill}>
    <Text size={11} color="on-surface-variant">
      {label}
    </Text>
    <Text weight="semibold" size={14}>
      {value}
    </Text>
  </View>
);

export function SubmitterCard({ session }: { session: ApprovalSession }) {
  // “Sent … ago” depends on the clock, so compute it on every render.
  'use no memo';
  const { submitterName, submitterCode, submitterStatus } = session;
  // The name decides over the whole card: without it, the code, the status and the time of sending
  // aren't shown here either.
  if (!submitterName) return null;
  return (
    <View style={[hrmLayout.card, hrmLayout.stack]}>
      <View style={[hrmLayout.row, { gap: 12 }]}>
        <HrmAvatarInitials name={submitterName} size={52} />
        <View style={[hrmLayout.fill, { gap: 4 }]}>
          <Text weight="bold" size={17} narrowSize={15} numberOfLines={2}>
            {submitterName}
          </Text>
          <EmployeeStatusPill status={submitterStatus} />
        </View>
      </View>
      <View style={hrmLayout.row}>
        <StatCol label="Mã NV" value={submitterCode || 'Đang cập nhật'} />
        <StatCol label="Đã gửi" value={sentAgo(session)} />
      </View>
    </View>
  );
}

/**
 * `locations` maps a location's id to its name. It is empty until the places have loaded, and the
 * card is drawn again when the names arrive.
 */
type RequestProps = { session: ApprovalSession; locations: ReadonlyMap<string, string> };

export function RequestCard({ session, locations }: RequestProps) {
  const { requestTypeCode: code, status, payload, createdAt } = session;
  // The icon's colours come from here, but the title's colour comes from
  // `requestGradientFromCode`. Both start from the same code by separate ways, so a change to a
  // type's colours may need both.
  const { icon, iconColor, chipBg } = requestTypeVisual(code);
  // Splits the payload into short fields for the grid and at most one long text, which gets a box
  // of its own below. An empty grid or a missing long text takes up no space.
  const { grid, longText } = readPayload(session, locations);
  const headline = buildRequestHeadline(payload);
  const bypass = bypassLine(session);
  return (
    <View style={[hrmLayout.card, hrmLayout.stack]}>
      <View style={hrmLayout.row}>
        <HrmIconChip icon={icon} color={iconColor} background={chipBg} size={40} />
        <Text
          weight="bold"
          size={13}
          color={HRM_GRADIENT_GLOW[requestGradientFromCode(code)]}
          style={[hrmLayout.fill, styles.type]}
        >
          {requestTypeTitle(session)}
        </Text>
        <HrmStatusPill label={SESSION_STATUS_LABEL[status] ?? ''} tone={SESSION_STATUS_TONE[status]} />
      </View>
      {!!headline && (
        <Text weight="bold" size={20} narrowSize={18}>
          {headline}
        </Text>
      )}
      {grid.length > 0 && (
        <View style={styles.grid}>
          {grid.map(({ key, label, value }) => (
            <View key={key} style={styles.cell}>
              <Text size={11} color="on-surface-variant">
                {label}
              </Text>
              <Text weight="medium" size={14} narrowSize={13}>
                {value}
              </Text>
            </View>
          ))}
        </View>
      )}
      {!!bypass && (
        <Text size={13} color="on-surface-variant">
          {bypass}
        </Text>
      )}
      {longText && <LongText {...longText} />}
      <Attachments payload={payload} />
      {!!createdAt && (
        <Text size={12} color="on-surface-variant">
          {`Gửi lúc ${formatVnDateTime(createdAt)}`}
        </Text>
      )}
    </View>
  );
}

/**
 * Takes the whole width, unlike the cells of the grid, so longer text can run over several lines
 * under its label.
 */
const LongText = ({ label, value }: FieldRow) => (
  <View style={styles.longText}>
    <Text size={11} color="on-surface-variant">
      {label}
    </Text>
    <Text size={14}>{value}</Text>
  </View>
);

/**
 * A source leads to the gallery, with its loading, error and retry states; without one,
 * `attachmentNote` words a single line from the same payload.
 */
function Attachments({ payload }: Pick<ApprovalSession, 'payload'>) {
  const source = attachmentSource(payload);
  // Called before the branch, even without a source, because a hook must not be called
  // conditionally.
  const evidence = useSessionEvidence(source);
  // The gallery is told of an error only while there is no data: if a later fetch fails, the items
  // already loaded stay on show.
  if (source)
    return (
      <HrmAttachmentGallery
        items={evidence.data}
        loading={evidence.isLoading}
        isError={evidence.isError && !evidence.data}
        onRetry={() => void evidence.refetch()}
      />
    );
  return (
    <View style={hrmLayout.row}>
      <HrmIcon name="attach" size={16} />
      <Text size={12} color="on-surface-variant" style={hrmLayout.shrink}>
        {attachmentNote(payload)}
      </Text>
    </View>
  );
}

/**
 * A `cell` is at least 40% wide, so no more than two fit on a line: three would need 120%.
 * `flexShrink` lets a long value wrap within its cell.
 */
const styles = StyleSheet.create({
  type: { textTransform: 'uppercase', letterSpacing: 0.3 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 10 },
  cell: { minWidth: '40%', flexShrink: 1 },
  longText: { gap: 2, padding: 12, borderRadius: 10, backgroundColor: hrmPalette['surface-container-low'] },
});
