/*
 * Joins the row of a checklist item, which shows its state, with the panel of its details. The
 * panel's callbacks know only a value or a type, so the card adds the item's id before it calls
 * the parent.
 */
import { memo } from 'react';
import type { ItemResult } from '@/utils/vask/itemResult';
import { EVIDENCE_SEND_STATUS } from '@/utils/vask/taskCodes';
import type { VaskEvidence } from '@/utils/vask/taskRecords';
import { ChecklistItemPanel, type ChecklistItemPanelProps } from './ChecklistItemPanel';
import { ChecklistItemRow } from './ChecklistItemRow';
import type { FailedEvidence } from './checklistTexts';

type Props = Pick<
  ChecklistItemPanelProps,
  'item' | 'editable' | 'canCorrectEvidence' | 'correctionAfterConclusion' | 'pendingResult'
> & {
  index: number;
  failedEvidenceIds: FailedEvidence;
  /**
   * Hides the chip for missing evidence.
   */
  isClosed: boolean;
  defaultOpen: boolean;
  /**
   * Taking the id as an argument lets the parent share one function among its cards. It must keep
   * its identity between renders, or the memo has no effect.
   */
  onRecord: (itemId: string, result: ItemResult) => void;
  onCapture: (itemId: string, type: string) => void;
  onCorrect: (evidence: VaskEvidence) => void;
};

/** Memoized: rerenders only when something about its own item has changed. */
export const ChecklistCard = memo(function ChecklistCard({
  index,
  failedEvidenceIds,
  isClosed,
  defaultOpen,
  onRecord,
  onCapture,
  onCorrect,
  ...panel
}: Props) {
  const { item, pendingResult } = panel;
  // One waiting piece of evidence is enough for the row's mark, even if the result itself has been
  // sent.
  return (
    <ChecklistItemRow
      item={item}
      index={index}
      failedEvidenceIds={failedEvidenceIds}
      pendingSync={
        pendingResult || item.evidences.some(({ sendStatus }) => sendStatus === EVIDENCE_SEND_STATUS.PENDING_SYNC)
      }
      showMissing={!isClosed}
      defaultOpen={defaultOpen}
    >
      <ChecklistItemPanel
        {...panel}
        onRecordCheckbox={(passed) => onRecord(item.id, { passed })}
        onRecordMeasurement={(measuredValue) => onRecord(item.id, { measuredValue })}
        onCaptureEvidence={(type) => onCapture(item.id, type)}
        onRequestCorrection={onCorrect}
      />
    </ChecklistItemRow>
  );
});
