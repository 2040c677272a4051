import { memo, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { GRACE, touchTime } from '@/components/steadyTaps';
import type { VaskChecklistItem } from '@/utils/vask/taskRecords';
import { ReviewItemCard } from './ReviewItemCard';

type Props = { item: VaskChecklistItem; index: number; failed: boolean; onTurnOver: (index: number) => void };

/** One item of the conclusion. Its photos aren't drawn again while a reason is typed. */
export const ItemVerdictCard = memo(function ItemVerdictCard({ item, index, failed, onTurnOver }: Props) {
  const turnedAt = useRef(-Infinity);
  const turnOver = (event: GestureResponderEvent) => {
    const at = touchTime(event);
    // A wet thumb taps twice: dirty work would pass again.
    if (at - turnedAt.current < GRACE) return;
    turnedAt.current = at;
    onTurnOver(index);
  };
  return (
    <ReviewItemCard
      item={item}
      failed={failed}
      onPass={(event) => failed && turnOver(event)}
      onFail={turnOver}
      passTestID={`ApprovalConcludeSheet#pass-${index}`}
      failTestID={`ApprovalConcludeSheet#toggle-${index}`}
    />
  );
});
