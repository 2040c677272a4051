/*
 * Lays out the profile for reading as a column of sections. Some rows unfold in place, and others
 * lead to screens of their own for leave, overtime and corrections. The sections for protected
 * statuses and past changes appear only when there is something to list. The changes come from the
 * parent apart from the profile, because they are loaded by a request of their own.
 */
import { StyleSheet, View } from 'react-native';
import { HrmCallout, HrmInfoRow, HrmMenuRow, HrmSectionCard, SectionLabel, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { PATH } from '@/utils/routePaths';
import { formatVnDateTime } from '@/utils/vietnamTime';
import type { EmployeeProfile, ProfileAuditEntry } from '../employees/employeesApi';
import { joinWithDots } from '@/utils/joinWithDots';
import { protectedStatusSummary } from '../employees/protectedStatuses';
import { PersonalPanels } from './PersonalPanels';
import { AUDIT_ACTION_LABEL, auditReasonText, formatAuditChange } from './profileHistory';
import { ProtectedStatusRow } from './ProtectedStatusRow';
import { usePanels } from './usePanels';
import { WorkPanels } from './WorkPanels';

/**
 * An empty list of changes hides the history section, so the caller can pass one while the log is
 * loading or has failed.
 */
type Props = { profile: EmployeeProfile; isReadOnly: boolean; changes: readonly ProfileAuditEntry[] };

/** The profile for reading: groups of panels, of which one at a time is open. */
export function ProfilePanels({ profile, isReadOnly, changes }: Props) {
  // One call serves this component, PersonalPanels and WorkPanels. That is what limits the whole
  // page to one open panel; a second call in a child would give that child an open panel of its
  // own. It also means that the keys, such as "protection" and "changes" here, must be unique
  // across all three.
  const panels = usePanels();
  // A missing list counts as an empty one, so the length checks and the summary below never meet
  // null.
  const protections = profile.protectedStatuses ?? [];
  return (
    <View style={styles.panels}>
      {isReadOnly && (
        <HrmCallout icon="lock-closed">
          Bạn đã ngừng làm việc — hồ sơ ở chế độ chỉ xem. Liên hệ HR nếu cần điều chỉnh.
        </HrmCallout>
      )}
      <PersonalPanels profile={profile} panels={panels} />
      <WorkPanels profile={profile} panels={panels} />

      <SectionLabel>Nghỉ phép & Tăng ca</SectionLabel>
      <HrmSectionCard>
        <HrmMenuRow
          leadingIcon="sunny-outline"
          leadingTone="purple"
          title="Quỹ phép"
          subtitle="Xem số dư quỹ phép của bạn"
          onPress={() => goHrm(PATH.HRM.LEAVE_BALANCES)}
        />
        <HrmMenuRow
          last
          leadingIcon="time-outline"
          title="Quỹ tăng ca"
          subtitle="Xem quỹ tăng ca của bạn"
          onPress={() => goHrm(PATH.HRM.OT_QUOTA)}
        />
      </HrmSectionCard>

      <SectionLabel>Chỉnh công</SectionLabel>
      <HrmSectionCard>
        <HrmMenuRow
          last
          leadingIcon="create-outline"
          leadingTone="neutral"
          title="Đơn của tôi"
          subtitle="Đơn chỉnh công & điều chỉnh công — sửa/gửi lại hoặc huỷ"
          onPress={() => goHrm(PATH.HRM.MY_CORRECTIONS)}
        />
      </HrmSectionCard>

      {protections.length > 0 && (
        <>
          <SectionLabel>Tình trạng bảo vệ</SectionLabel>
          <HrmSectionCard>
            <HrmMenuRow
              last
              {...panels('protection')}
              leadingIcon="shield-checkmark-outline"
              leadingTone="success"
              title="Tình trạng bảo vệ"
              subtitle={protectedStatusSummary(protections)}
            >
              {protections.map((status, index) => (
                <ProtectedStatusRow key={status.id} status={status} isLast={index === protections.length - 1} />
              ))}
            </HrmMenuRow>
          </HrmSectionCard>
        </>
      )}

      {changes.length > 0 && (
        <>
          <SectionLabel>Lịch sử thay đổi hồ sơ</SectionLabel>
          <HrmSectionCard>
            <HrmMenuRow
              last
              {...panels('changes')}
              leadingIcon="document-text-outline"
              leadingTone="neutral"
              title="Lịch sử thay đổi"
              subtitle={`${changes.length} thay đổi gần đây`}
            >
              {changes.map((entry) => (
                <ChangeBlock key={entry.id} entry={entry} />
              ))}
            </HrmMenuRow>
          </HrmSectionCard>
        </>
      )}
    </View>
  );
}

/**
 * Shows one entry of the log: a heading row with the action, time and author, then a line for each
 * changed field. The heading falls back in steps, from the known label to the raw field code and
 * then to a dash, so an unknown kind of change can still be recognised. Without an author's name,
 * only the time is joined.
 */
function ChangeBlock({ entry: { field, timestamp, actorName, reason, fieldChanges } }: { entry: ProfileAuditEntry }) {
  const reasonText = auditReasonText(reason);
  // An entry without field changes is just its heading row. The index is part of the key of each
  // line because the same field could occur twice in one entry.
  const changes = fieldChanges ?? [];
  return (
    <View>
      <HrmInfoRow
        last
        layout="stacked"
        label={AUDIT_ACTION_LABEL[field ?? ''] ?? field ?? '—'}
        value={joinWithDots(formatVnDateTime(timestamp), actorName && `Bởi ${actorName}`)}
        trailing={
          reasonText && (
            <Text size={12} color="on-surface-variant" style={styles.reason}>
              {reasonText}
            </Text>
          )
        }
      />
      {changes.map((change, index) => (
        <Text key={`${change.field} ${index}`} size={12} color="on-surface-variant" style={styles.change}>
          {formatAuditChange(change)}
        </Text>
      ))}
    </View>
  );
}

/**
 * The reason shares a row with the heading, so it may shrink and wrap instead of pushing the other
 * text aside.
 */
const styles = StyleSheet.create({
  panels: { paddingTop: 16 },
  reason: { flexShrink: 1, textAlign: 'right' },
  change: { paddingHorizontal: 16, paddingBottom: 6 },
});
