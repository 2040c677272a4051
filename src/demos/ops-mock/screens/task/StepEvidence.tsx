/*
 * Lets the user add the evidence a step requires and lists what has been given so far. Each
 * required kind has its own control: photos and videos go through OpsEvidenceCapture, a tick is a
 * plain button, and all of them end in onAddEvidence with their kind. The new piece is not held
 * here; it appears once the parent passes a step that contains it. Correcting a piece is asked for
 * through onAmendEvidence, which gets just its id.
 */
import { StyleSheet, View } from 'react-native';
import { Button, Icon, Label } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OPS_EVIDENCE_LABEL, type OpsEvidence, type OpsEvidenceKind, type OpsStep, opsWhen } from '../..';
import { EVIDENCE_ICON, OC, OPS_TEXT, OpsIconLine, OpsLink } from '../../components';
import { type OpsAttachment, OpsEvidenceCapture } from './OpsEvidenceCapture';

type Props = {
  step: OpsStep;
  shiftDayIso: string;
  /**
   * Governs adding evidence only; the list below and its amend links do not depend on it.
   */
  editable: boolean;
  /**
   * Separate from editable, so a step that is locked for new evidence can still offer corrections
   * of what was given.
   */
  amendable: boolean;
  /** A tick has no attachment. */
  onAddEvidence: (kind: OpsEvidenceKind, attachment?: OpsAttachment) => void;
  onAmendEvidence: (evidenceId: string) => void;
};

/** The evidence of a step: buttons for adding the required kinds, and what was added. */
export function StepEvidence({ step, shiftDayIso, editable, amendable, onAddEvidence, onAmendEvidence }: Props) {
  const { id, evidenceRequired, evidences } = step;
  // The controls come in the fixed order photo, video, tick, whatever the order of
  // evidenceRequired, while the heading follows the list itself. A control stays usable after its
  // kind has been given, so further pieces can be added. An amendment gets no amend link of its
  // own: a further correction starts from the original piece, whose link stays.
  return (
    <View style={styles.column}>
      <Text weight="bold" {...OPS_TEXT.small} color={OC.text.primary}>
        {`Bằng chứng · ${evidenceRequired.map((kind) => OPS_EVIDENCE_LABEL[kind]).join(' + ')}`}
      </Text>
      {evidenceRequired.includes('anh') && (
        <OpsEvidenceCapture
          editable={editable}
          testIDPrefix={`OpsStepCard#photo-${id}`}
          onPicked={(photo) => onAddEvidence('anh', photo)}
        />
      )}
      {evidenceRequired.includes('video') && (
        <OpsEvidenceCapture
          kind="video"
          editable={editable}
          testIDPrefix={`OpsStepCard#video-${id}`}
          onPicked={(film) => onAddEvidence('video', film)}
        />
      )}
      {evidenceRequired.includes('danh-dau') && (
        <Button
          testID={`OpsStepCard#mark-${id}`}
          fullWidth
          variant="outlined"
          color="info"
          disabled={!editable}
          startIcon={<Icon name={EVIDENCE_ICON['danh-dau']} size={18} color={OC.info.main} />}
          onPress={() => onAddEvidence('danh-dau')}
        >
          Đánh dấu đã làm
        </Button>
      )}
      {evidences.map((evidence) => (
        <Given
          key={evidence.id}
          evidence={evidence}
          shiftDayIso={shiftDayIso}
          onAmend={amendable && !evidence.amendmentOf ? () => onAmendEvidence(evidence.id) : undefined}
        />
      ))}
      {evidences.length > 0 && (
        <OpsIconLine icon="solar:shield-check-bold-duotone">
          Bằng chứng đã nộp không sửa và không xoá được — chỉ nộp bản đính chính kèm lý do, bản trước vẫn tra lại được.
        </OpsIconLine>
      )}
    </View>
  );
}

/**
 * Leaving out onAmend hides the amend link; there is no disabled form of it.
 */
type GivenProps = { evidence: OpsEvidence; shiftDayIso: string; onAmend?: () => void };

/**
 * Evidence without a label, or with an empty one, is titled by the name of its kind. The reason
 * line depends on amendReason alone, not on amendmentOf.
 */
const Given = ({ evidence, shiftDayIso, onAmend }: GivenProps) => (
  <View style={styles.given}>
    <View style={hrmLayout.row}>
      <Icon name={EVIDENCE_ICON[evidence.kind]} size={16} color={OC.grey.g600} />
      <Text weight="semibold" {...OPS_TEXT.small} color={OC.text.primary} numberOfLines={1} style={hrmLayout.fill}>
        {evidence.label || OPS_EVIDENCE_LABEL[evidence.kind]}
      </Text>
      {!!evidence.amendmentOf && <Label color="info">Bản đính chính</Label>}
    </View>
    <Text size={12} narrowSize={11} color={OC.grey.g600}>
      {`${evidence.byName} · ${opsWhen(evidence.atIso, shiftDayIso)}`}
    </Text>
    {!!evidence.amendReason && (
      <Text {...OPS_TEXT.small} color={OC.info.main}>{`Lý do đính chính: ${evidence.amendReason}`}</Text>
    )}
    {onAmend && (
      <OpsLink testID={`OpsStepCard#amend-${evidence.id}`} icon="solar:pen-bold-duotone" onPress={onAmend}>
        Nộp bản đính chính
      </OpsLink>
    )}
  </View>
);

const styles = StyleSheet.create({
  column: { gap: 10 },
  given: { gap: 2, paddingHorizontal: 12, paddingVertical: 8, borderRadius: 12, backgroundColor: OC.grey.g200 },
});
