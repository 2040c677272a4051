/*
 * Renders the body of an opened request, for the person's own card and the team card alike. It
 * branches once on `entry.kind`: a regularization shows its reason and evidence, a correction also
 * its time changes and, if rejected, the reason for that. Evidence is loaded by id when this
 * content mounts, and both kinds end in the same gallery.
 */
import { StyleSheet, View } from 'react-native';
import { HrmAttachmentGallery, HrmIcon, Text } from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { useCorrectionEvidenceQuery, useRegularizationEvidenceQuery } from '../useShiftRequestsQueries';
import type { CorrectionListEntry } from './correctionEntries';

/** What was asked for, why, and the photos. */
export function CorrectionEntryContent({ entry }: { entry: CorrectionListEntry }) {
  // Built ahead of the branch because both kinds show it, at different places. A reason of only
  // spaces counts as missing.
  const reason = (
    <View>
      <Caption>Lý do</Caption>
      <Text size={14}>{entry.record.reason?.trim() || 'Đang cập nhật'}</Text>
    </View>
  );
  // Returning here narrows `entry` to a correction, which the destructuring below depends on.
  if (entry.kind === 'regularization')
    return (
      <>
        {reason}
        <View>
          <Caption>Bằng chứng</Caption>
          <RegularizationEvidence id={entry.record.id} />
        </View>
      </>
    );
  const { id, status, requestedCheckIn, requestedCheckOut, correctedCheckIn, correctedCheckOut, rejectReason } =
    entry.record;
  // A time that wasn't requested gets no row. A reject reason shows only while the status is
  // 'rejected', even if the record holds one otherwise.
  return (
    <>
      {!!requestedCheckIn && <DiffRow label="Giờ vào" requested={requestedCheckIn} corrected={correctedCheckIn} />}
      {!!requestedCheckOut && <DiffRow label="Giờ ra" requested={requestedCheckOut} corrected={correctedCheckOut} />}
      {reason}
      {status === 'rejected' && !!rejectReason && (
        <View>
          <Caption>Lý do từ chối</Caption>
          <Text size={14} color="error-strong">
            {rejectReason}
          </Text>
        </View>
      )}
      <CorrectionEvidence id={id} />
    </>
  );
}

const Caption = ({ children }: { children: string }) => (
  <Text size={12} color="on-surface-variant">
    {children}
  </Text>
);

/**
 * The right-hand time is `corrected`, or else `requested`. With 08:00 requested and 08:15
 * corrected, 08:00 is struck out and 08:15 is bold; with nothing corrected, 08:00 stands on both
 * sides.
 */
type DiffProps = { label: string; requested?: string | null; corrected?: string | null };

/** The requested time, and the one that counts. */
const DiffRow = ({ label, requested, corrected }: DiffProps) => (
  <View style={styles.diff}>
    <Text size={13} color="on-surface-variant" style={styles.diffLabel}>
      {label}
    </Text>
    <Text size={13} color="on-surface-variant" style={styles.struck}>
      {formatVnDateTime(requested) || '—'}
    </Text>
    <HrmIcon name="arrow-forward" size={14} color="primary" />
    <Text weight="bold" size={13}>
      {formatVnDateTime(corrected || requested) || '—'}
    </Text>
  </View>
);

/**
 * Taken from the correction hook, so the regularization hook must return a compatible result to
 * share the gallery.
 */
type Evidence = ReturnType<typeof useCorrectionEvidenceQuery>;

const Gallery = ({ evidence }: { evidence: Evidence }) => {
  const { isLoading, isError, onRetry } = joinQueries(evidence);
  return <HrmAttachmentGallery items={evidence.data} loading={isLoading} isError={isError} onRetry={onRetry} />;
};
/**
 * One component per kind, since a hook can't be called conditionally: the branch on the kind
 * decides which component mounts, and so which query runs.
 */
const CorrectionEvidence = ({ id }: { id: string }) => <Gallery evidence={useCorrectionEvidenceQuery(id)} />;
const RegularizationEvidence = ({ id }: { id: string }) => <Gallery evidence={useRegularizationEvidenceQuery(id)} />;

const styles = StyleSheet.create({
  diff: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 2 },
  // The label has a line of its own, since two dates with times fill one.
  diffLabel: { width: '100%' },
  struck: { textDecorationLine: 'line-through' },
});
