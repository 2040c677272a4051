/*
 * Lists the request types as radio rows in a bottom sheet and reports the one that is tapped. A
 * tap hands `choose` a callback that calls `onSelect`, and the sheet's own close event goes
 * through `onClosed`; both come from one `useSheetChoice`, which also supplies the ref. The chosen
 * type stays with the parent, so a row is marked by comparing its id with `current`.
 */
import { StyleSheet } from 'react-native';
import { HrmIcon, HrmIconChip, HrmSheet, PressableView, TitleAndNote, useSheetChoice } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import type { CorrectionTypeId, CorrectionTypeOption } from './correctionTypes';

type Props = {
  /**
   * A disabled type stays in the list, but has no press handler, and its `disabledNote` replaces
   * both the description and the evidence hint.
   */
  types: readonly CorrectionTypeOption[];
  /**
   * If no type has this id, no row is marked. A disabled type can still be the current one and
   * then shows the lock and the tick.
   */
  current: CorrectionTypeId;
  onSelect: (type: CorrectionTypeId) => void;
  onClose: () => void;
};

export function CorrectionTypeSheet({ types, current, onSelect, onClose }: Props) {
  const { sheet, choose, onClosed } = useSheetChoice(onClose);
  return (
    <HrmSheet ref={sheet} title="Chọn loại đơn" snapPoint={60} onClose={onClosed}>
      {types.map(({ id, icon, label, desc, evidenceRequired, disabled, disabledNote }) => (
        <PressableView
          key={id}
          testID={`CorrectionTypeSheet#${id}`}
          accessibilityRole="radio"
          aria-checked={id === current}
          aria-disabled={disabled}
          onPress={disabled ? undefined : () => choose(() => onSelect(id))}
          style={[styles.type, id === current && styles.chosen, disabled && styles.disabled]}
          pressedStyle={hrmLayout.pressedRow}
        >
          <HrmIconChip icon={icon} tone={id === current ? 'brand' : 'neutral'} />
          <TitleAndNote
            weight="medium"
            note={disabled ? disabledNote : [desc, evidenceRequired && 'Cần bằng chứng'].filter(Boolean).join(' · ')}
          >
            {label}
          </TitleAndNote>
          {disabled && <HrmIcon name="lock-closed" size={16} />}
          {id === current && <HrmIcon name="checkmark-circle" size={22} color="primary" />}
        </PressableView>
      ))}
    </HrmSheet>
  );
}

const styles = StyleSheet.create({
  type: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginHorizontal: 16,
    marginTop: 4,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 10,
  },
  chosen: { backgroundColor: hrmPalette['primary-container'] },
  disabled: { opacity: 0.6 },
});
