import type { ReactNode } from 'react';
import { VASK_MARK_LABEL, VaskStepCard } from '@/components/vask';
import type { VaskChecklistItem } from '@/utils/vask/taskRecords';
import {
  checklistResultLook,
  type FailedEvidence,
  missingEvidenceChipLabel,
  missingFileEvidenceTypes,
} from './checklistTexts';

type Props = {
  item: VaskChecklistItem;
  /** Counted from 1. */
  index: number;
  failedEvidenceIds: FailedEvidence;
  /** A result or evidence of the item still waits on the phone. */
  pendingSync: boolean;
  showMissing?: boolean;
  defaultOpen: boolean;
  children: ReactNode;
};

/** One checklist item: its state at a glance, and the details once it is opened. */
export function ChecklistItemRow({
  item,
  index,
  failedEvidenceIds,
  pendingSync,
  showMissing = true,
  defaultOpen,
  children,
}: Props) {
  const { result, label } = checklistResultLook(item);
  const missing = showMissing && missingEvidenceChipLabel(missingFileEvidenceTypes(item, failedEvidenceIds));
  return (
    <VaskStepCard
      testID={`checklist-item-${item.id}`}
      index={index}
      name={item.name}
      important={!!item.important}
      result={result}
      resultLabel={label}
      chips={[
        ...(missing ? [{ label: missing }] : []),
        ...(pendingSync ? [{ label: VASK_MARK_LABEL.pendingSync, color: 'default' as const }] : []),
      ]}
      defaultOpen={defaultOpen}
    >
      {children}
    </VaskStepCard>
  );
}
