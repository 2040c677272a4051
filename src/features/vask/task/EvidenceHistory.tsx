import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { PressableView } from '@/components/hrm';
import { NC, Text } from '@/components/vask';
import { EVIDENCE_SEND_STATUS, EVIDENCE_TYPE } from '@/utils/vask/taskCodes';
import type { VaskChecklistItem, VaskEvidence } from '@/utils/vask/taskRecords';
import { formatVnDateTime, parseInstant } from '@/utils/vietnamTime';
import { EvidenceRow } from './EvidenceRow';
import { PanelLabel } from './PanelLabel';

type Props = {
  item: VaskChecklistItem;
  /** A photo or a video. */
  type: string;
  canCorrect: boolean;
  /** The task has already been accepted or refused. */
  isConcluded: boolean;
  onCorrect: (evidence: VaskEvidence) => void;
};

const correctionLabel = ({ isCorrection, actedAt }: VaskEvidence) =>
  isCorrection ? `Đính chính · ${formatVnDateTime(actedAt)}` : undefined;

/** All photos, or all videos, of an item. The newest comes first, and only that one counts. */
export function EvidenceHistory({ item, type, canCorrect, isConcluded, onCorrect }: Props) {
  const [current, ...earlier] = item.evidences
    .filter((each) => each.type === type)
    // Compared as times: the service sends Vietnam's time zone, the phone UTC.
    .sort((one, other) => parseInstant(other.actedAt) - parseInstant(one.actedAt));
  if (!current)
    return (
      <Text size={12} color={NC.grey.g500}>
        {`Chưa có ${type === EVIDENCE_TYPE.VIDEO ? 'video' : 'ảnh'} bằng chứng — đầu việc chưa đủ kết quả.`}
      </Text>
    );
  // Evidence that is still on the phone is unknown to the service, so it can't be corrected yet.
  const isKnown = !!current.id && current.sendStatus !== EVIDENCE_SEND_STATUS.PENDING_SYNC;
  return (
    <View style={styles.history}>
      <EvidenceRow evidence={current} label={correctionLabel(current)} />
      {canCorrect && isKnown && (
        <>
          <PressableView
            testID={`checklist-item-${item.id}-correction-${type}`}
            onPress={() => onCorrect(current)}
            style={styles.link}
            pressedStyle={styles.pressed}
          >
            <Icon name="solar:pen-bold-duotone" size={16} color={NC.info.main} />
            <Text weight="semibold" size={13} color={NC.info.main}>
              Nộp bản đính chính
            </Text>
          </PressableView>
          {isConcluded && (
            <Text size={12} color={NC.grey.g500}>
              Kết luận nghiệm thu không đổi; bản đính chính chỉ bổ sung hồ sơ
            </Text>
          )}
        </>
      )}
      {earlier.length > 0 && (
        <View testID={`checklist-item-${item.id}-earlier-${type}`} style={styles.history}>
          <PanelLabel>Bản đã nộp trước đó (chỉ xem)</PanelLabel>
          {earlier.map((evidence) => (
            <EvidenceRow
              key={evidence.id}
              muted
              evidence={evidence}
              label={correctionLabel(evidence) ?? (current.isCorrection ? 'Bản gốc' : 'Bản trước')}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  history: { gap: 8 },
  link: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 6 },
  pressed: { opacity: 0.7 },
});
