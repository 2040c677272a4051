/*
 * Shows what was recorded for one checklist item and its evidence, above the two buttons for the
 * manager's verdict. The card doesn't hold that verdict: `failed` comes from the sheet, and a tap
 * only reports the index through onTurnOver. Memoizing helps only while the parent passes the same
 * item object and the same callback; an inline arrow function there would redraw every photo with
 * each typed letter.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, PShadow } from '@/components/design';
import { HrmStatusPill } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { EvidenceViewer, NC, OutcomeButton, Text } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { joinWithDots } from '@/utils/joinWithDots';
import { useIctToday } from '@/hooks/useIctToday';
import { isMeasured, resultText } from '@/utils/vask/itemResult';
import { CHECKLIST_ITEM_TYPE, EVIDENCE_TYPE } from '@/utils/vask/taskCodes';
import type { VaskChecklistItem, VaskChecklistOutcome } from '@/utils/vask/taskRecords';
import { formatVaskMoment } from '@/utils/vask/vaskTime';

type Props = {
  item: VaskChecklistItem;
  index: number;
  /** The manager's verdict so far. */
  failed: boolean;
  /**
   * Asks for the opposite verdict instead of naming one. That is why “Đạt” calls it only while the
   * item is failed: otherwise a tap on the selected button would fail the item.
   */
  onTurnOver: (index: number) => void;
};

/**
 * Evidence that gets a viewer even when none was handed in: an item that requires a photo but has
 * none still shows the viewer with an empty list. If only other types are required, the viewer
 * appears once there is evidence.
 */
const FILES: readonly string[] = [EVIDENCE_TYPE.PHOTO, EVIDENCE_TYPE.VIDEO];

/**
 * The result and evidence of one checklist item, for the manager to accept or refuse. Memoized: its photos must not
 * rerender while a reason is typed.
 */
export const ReviewItemCard = memo(function ReviewItemCard({ item, index, failed, onTurnOver }: Props) {
  // Missing lists count as empty, so the checks on their contents below need no guard. The
  // defaults replace undefined, not null.
  const { name, important, outcome, evidences = [], requiredEvidenceTypes = [], acceptableRange } = item;
  const today = useIctToday();
  // A wet thumb may tap twice: the second tap would turn "Không đạt" back into "Đạt".
  useTapGuard(failed);
  return (
    <View style={[styles.card, PShadow.z1]}>
      <View style={styles.head}>
        {important && <Icon name="solar:flag-bold-duotone" size={16} color={NC.status.rejected} />}
        <Text weight="bold" size={14} narrowSize={13} color={NC.text.primary} numberOfLines={2} style={hrmLayout.fill}>
          {name}
        </Text>
        {outcome && (
          <HrmStatusPill
            label={recordedText(item, outcome)}
            tone={outcome.passed ? 'success' : 'danger'}
            icon={outcome.passed ? 'checkmark-circle' : 'close-circle'}
          />
        )}
      </View>
      <Text size={12} color={outcome ? NC.grey.g600 : NC.warning.main} numberOfLines={1}>
        {outcome
          ? joinWithDots(outcome.recordedBy?.fullName, formatVaskMoment(outcome.actedAt, today))
          : 'Chưa ghi kết quả'}
      </Text>
      {(evidences.length > 0 || requiredEvidenceTypes.some((type) => FILES.includes(type))) && (
        <EvidenceViewer items={evidences} unit={acceptableRange?.unit} />
      )}
      <View style={hrmLayout.row}>
        <OutcomeButton
          tone="success"
          label="Đạt"
          selected={!failed}
          onPress={() => failed && onTurnOver(index)}
          testID={`ApprovalConcludeSheet#pass-${index}`}
        />
        <OutcomeButton
          tone="error"
          label="Không đạt"
          selected={failed}
          onPress={() => onTurnOver(index)}
          testID={`ApprovalConcludeSheet#toggle-${index}`}
        />
      </View>
    </View>
  );
});

/**
 * The pill's text: “Số đo” before a measured value, “Đã ghi:” before any other result.
 */
function recordedText({ type, acceptableRange }: VaskChecklistItem, outcome: VaskChecklistOutcome): string {
  // For other item types only `passed` is handed on, so a number that happens to be in the outcome
  // isn't presented as a measurement.
  const result = type === CHECKLIST_ITEM_TYPE.MEASUREMENT ? outcome : { passed: outcome.passed };
  return `${isMeasured(result) ? 'Số đo' : 'Đã ghi:'} ${resultText(result, acceptableRange?.unit)}`;
}

const styles = StyleSheet.create({
  card: {
    gap: 8,
    marginHorizontal: 16,
    marginBottom: 12,
    padding: 12,
    borderRadius: 12,
    backgroundColor: NC.bg.paper,
  },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 6 },
});
