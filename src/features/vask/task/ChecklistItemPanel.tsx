/*
 * Lays out an opened checklist item in up to three blocks: how to do it, its result and its
 * evidence. The item's type decides which result input appears. Evidence types are split into
 * files, which get capture buttons and a history, and the rest, which count as done through the
 * recorded result. The panel holds no state of its own: results, captures and corrections go up
 * through the callbacks, and the screen changes when the parent passes new props.
 */
import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { HrmIcon, HrmStatusPill, PressableView } from '@/components/hrm';
import { CheckboxOutcomeInput, MeasurementOutcomeInput, NC, Text, VASK_MARK_LABEL } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { joinWithDots } from '@/utils/joinWithDots';
import { formatAcceptableRange, measuredText } from '@/utils/vask/acceptableRange';
import { CHECKLIST_ITEM_TYPE, EVIDENCE_TYPE } from '@/utils/vask/taskCodes';
import type { VaskChecklistItem, VaskEvidence } from '@/utils/vask/taskRecords';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { goToVaskTaskDetail } from '../vaskNavigation';
import { CaptureButton } from './CaptureButton';
import { EVIDENCE_NOUN, isFileEvidence } from './checklistTexts';
import { EvidenceHistory } from './EvidenceHistory';
import { InstructionAttachments } from './InstructionAttachments';
import { PanelLabel } from './PanelLabel';

export type ChecklistItemPanelProps = {
  item: VaskChecklistItem;
  /**
   * Opens the result input and the capture buttons. A locked outcome closes the input as well, but
   * leaves the buttons to this flag alone.
   */
  editable: boolean;
  /**
   * Independent of `editable`, so evidence can stay correctable when results and captures are
   * closed.
   */
  canCorrectEvidence: boolean;
  /** The task has already been accepted or refused. */
  correctionAfterConclusion: boolean;
  /** A result of the item still waits on the phone. */
  pendingResult: boolean;
  onRecordCheckbox: (passed: boolean) => void;
  onRecordMeasurement: (measuredValue: number) => void;
  onCaptureEvidence: (type: string) => void;
  onRequestCorrection: (evidence: VaskEvidence) => void;
};

/** The instructions for a checklist item, its result and its evidence. */
export function ChecklistItemPanel(props: ChecklistItemPanelProps) {
  const { item } = props;
  // An item without instructions gives two undefined values here, which the checks below treat
  // like an empty text and an empty list.
  const { text, attachments } = item.instruction ?? {};
  const isMeasured = item.type === CHECKLIST_ITEM_TYPE.MEASUREMENT;
  // A measurement shows its acceptable range in the input instead, so this text is for the other
  // items. Both `false` and an empty text hide it.
  const condition = !isMeasured && item.acceptableCondition;
  // One attachment is enough without any text. If there is only a condition, the block still
  // appears, but without the heading.
  const hasWay = !!text || !!attachments?.length;
  return (
    <>
      {(hasWay || !!condition) && (
        <View style={styles.block}>
          {hasWay && <PanelLabel>Cách làm</PanelLabel>}
          {!!text && (
            <Text size={14} color={NC.text.primary}>
              {text}
            </Text>
          )}
          {!!attachments?.length && <InstructionAttachments attachments={attachments} />}
          {!!condition && (
            <Text size={13} color={NC.text.secondary}>
              {`Điều kiện đạt: ${condition}`}
            </Text>
          )}
        </View>
      )}
      <Block isFirst={!hasWay && !condition}>
        <Result {...props} isMeasured={isMeasured} />
      </Block>
      {item.requiredEvidenceTypes.length > 0 && (
        <Block>
          <Evidence {...props} />
        </Block>
      )}
    </>
  );
}

/**
 * Draws the dividing line above itself, so the caller must say when nothing comes before it. The
 * evidence block can rely on the default, because the result block is always above it.
 */
const Block = ({ isFirst = false, children }: { isFirst?: boolean; children: ReactNode }) => (
  <View style={[styles.block, !isFirst && styles.divided]}>{children}</View>
);

/**
 * Shows the input that fits the item, then who recorded the result and when, and whether it still
 * waits to be sent. An open remediation task adds a link and turns off the measurement input's own
 * verdict, since the link's text already says that the value is out of range.
 */
function Result({
  item,
  editable,
  pendingResult,
  onRecordCheckbox,
  onRecordMeasurement,
  isMeasured,
}: ChecklistItemPanelProps & { isMeasured: boolean }) {
  const { id, outcome, acceptableRange, openRemediationTaskId } = item;
  // Shared by both inputs. A lock wins over `editable`: true with a locked outcome gives false,
  // while an item without an outcome keeps the flag as it is.
  const input = { editable: editable && !outcome?.locked, testIDPrefix: `checklist-item-${id}-outcome` };
  return (
    <>
      <PanelLabel>Ghi kết quả</PanelLabel>
      {outcome?.locked && (
        <View testID={`checklist-item-${id}-locked-note`} style={hrmLayout.row}>
          <HrmIcon name="lock-closed" size={14} color={NC.grey.g600} />
          <Text size={12} color={NC.grey.g600} style={hrmLayout.fill}>
            Đã mở việc khắc phục — kết quả khoá, không ghi lại được
          </Text>
        </View>
      )}
      {isMeasured ? (
        <MeasurementOutcomeInput
          {...input}
          acceptableRange={acceptableRange}
          recordedValue={outcome?.measuredValue}
          isPending={pendingResult}
          showVerdict={!openRemediationTaskId}
          onRecord={onRecordMeasurement}
        />
      ) : (
        <CheckboxOutcomeInput {...input} recordedPassed={outcome?.passed} onRecord={onRecordCheckbox} />
      )}
      {outcome && (
        <Text size={12} color={NC.grey.g600}>
          {`Ghi bởi ${joinWithDots(outcome.recordedBy?.fullName, formatVnDateTime(outcome.actedAt))}`}
        </Text>
      )}
      {pendingResult && (
        <Text weight="semibold" size={12} color={NC.grey.g600}>
          {VASK_MARK_LABEL.pendingSync}
        </Text>
      )}
      {!!openRemediationTaskId && (
        <OpenRemediation item={item} taskId={openRemediationTaskId} isMeasured={isMeasured} />
      )}
    </>
  );
}

/**
 * Says why the remediation task exists and opens it on a press. A measurement also shows the
 * recorded value next to the range that it missed.
 */
function OpenRemediation({
  item: { id, outcome, acceptableRange },
  taskId,
  isMeasured,
}: {
  item: VaskChecklistItem;
  taskId: string;
  isMeasured: boolean;
}) {
  // This is `false` for a checkbox item and may be empty without an outcome. The check for a
  // number below drops both but keeps a measured 0, which a plain truth check would lose.
  const measured = isMeasured && outcome?.measuredValue;
  return (
    <PressableView
      testID={`checklist-item-${id}-open-remediation`}
      onPress={() => goToVaskTaskDetail(taskId)}
      style={styles.remediation}
      pressedStyle={hrmLayout.pressed}
    >
      <Icon name="solar:danger-triangle-bold-duotone" size={20} color={NC.status.rejected} />
      <View style={styles.texts}>
        <Text weight="semibold" size={13} color={NC.status.rejected}>
          {`${isMeasured ? 'Ngoài vùng đạt' : 'Không đạt'} — đã mở việc khắc phục`}
        </Text>
        {typeof measured === 'number' && (
          <Text size={12} color={NC.text.secondary}>
            {joinWithDots(
              `Đã ghi ${measuredText(measured, acceptableRange?.unit)}`,
              formatAcceptableRange(acceptableRange),
            )}
          </Text>
        )}
        <View style={hrmLayout.row}>
          <Text weight="semibold" size={13} color={NC.info.main}>
            Mở việc khắc phục
          </Text>
          <HrmIcon name="arrow-forward" size={14} color={NC.info.main} />
        </View>
      </View>
    </PressableView>
  );
}

/**
 * Rendered only if the item requires evidence. The histories stay visible when `editable` is
 * false; only the capture buttons go away.
 */
function Evidence({
  item,
  editable,
  canCorrectEvidence,
  correctionAfterConclusion,
  onCaptureEvidence,
  onRequestCorrection,
}: ChecklistItemPanelProps) {
  const { id, requiredEvidenceTypes: types, outcome } = item;
  // Only these can be captured. The other types come from the result block, so they get a status
  // row that points there. A type without a noun is shown by its code.
  const files = types.filter(isFileEvidence);
  return (
    <>
      <PanelLabel>{`Bằng chứng · ${types.map((type) => EVIDENCE_NOUN[type] ?? type).join(' + ')}`}</PanelLabel>
      {types
        .filter((type) => !isFileEvidence(type))
        .map((type) => {
          // The comparison with null lets a measured 0 count as done. Any other type here is done
          // as soon as an outcome exists, even one with `passed: false`, because it asks for a
          // record and not for a success.
          const isDone = type === EVIDENCE_TYPE.MEASUREMENT ? outcome?.measuredValue != null : !!outcome;
          return (
            <View key={type} testID={`checklist-item-${id}-evidence-${type}`} style={hrmLayout.spread}>
              <View style={hrmLayout.shrink}>
                <Text size={14} color={NC.text.primary}>
                  {EVIDENCE_NOUN[type] ?? type}
                </Text>
                {!isDone && (
                  <Text size={12} color={NC.grey.g500}>
                    Ghi kết quả ở ô phía trên
                  </Text>
                )}
              </View>
              {isDone ? (
                <HrmStatusPill label="Đã ghi" tone="success" icon="checkmark" />
              ) : (
                <HrmStatusPill label="Chưa ghi" />
              )}
            </View>
          );
        })}
      {editable &&
        files.map((type) => (
          <CaptureButton
            key={type}
            type={type}
            onPress={() => onCaptureEvidence(type)}
            testID={`checklist-item-${id}-evidence-${type}`}
          />
        ))}
      {files.map((type) => (
        <EvidenceHistory
          key={type}
          item={item}
          type={type}
          canCorrect={canCorrectEvidence}
          isConcluded={correctionAfterConclusion}
          onCorrect={onRequestCorrection}
        />
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8, padding: 12 },
  divided: { borderTopWidth: 1, borderTopColor: NC.divider },
  remediation: { flexDirection: 'row', gap: 8, padding: 12, borderRadius: 12, backgroundColor: NC.status.rejectedBg },
  texts: { flex: 1, gap: 4 },
});
