/*
 * Shows a sheet for writing a note by hand or by tapping quick notes. The route parameters say
 * whose note it is and are gathered into a `NoteTarget`; the text itself lives in the content
 * component until it is saved. `saveNote` then picks the destination from the target, so this
 * sheet does not need to know which store or function receives the note.
 */
import { useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { CInput } from '@/components/CInput';
import { CommonBottomSheet } from '@/components/CommonBottomSheet';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { PickerHeader } from '@/components/PickerHeader';
import { useSheetRoute } from '@/components/useSheetRoute';
import { R } from '@/theme/R';
import { fromRouteParam } from '@/utils/routeParams';
import { useUpdatableValue } from '@/hooks/useUpdatableValue';
import { QUICK_NOTES, toggleQuickNote } from './quickNotes';
import { type NoteTarget, saveNote } from './saveNote';

const { colors, values } = R;
/**
 * Limits typing, not the note itself. If a 250-character note gains a quick note of 10 characters
 * and the ', ' before it, it has 262: the counter shows 262/255, and `maxLength` rises to 262 so
 * that the field does not cut the text.
 */
const LONGEST = 255;

/**
 * Route parameters are texts, so the flags must be compared with 'true' or 'false'. Testing them
 * for truth would take 'false' as set.
 */
type Params = Partial<
  Record<
    'id' | 'note' | 'orderId' | 'isOrderNote' | 'context' | 'hasOnSaveNote' | 'orderProduct' | 'autoGoback',
    string
  >
>;

/** The note of a dish line or of a whole order. */
export function OrderProductNoteModal() {
  const { id, note = '', orderId, autoGoback, ...params } = useLocalSearchParams<Params>();
  const { sheet, onClose, closeThen } = useSheetRoute();

  // Flags that are missing count as false. With neither `isOrderNote` nor an `id`, `saveNote` has
  // no target and stores nothing.
  const target: NoteTarget = {
    id,
    orderId,
    isOrderNote: params.isOrderNote === 'true',
    isNewOrder: params.context === 'create-order',
    hasOnSaveNote: params.hasOnSaveNote === 'true',
    orderProduct: fromRouteParam(params.orderProduct),
  };
  return (
    <CommonBottomSheet ref={sheet} fitContent enableScroll onClose={onClose}>
      <OrderProductNoteContent
        note={note}
        onSave={(text) => {
          // The note is stored before the sheet starts to close.
          saveNote(target, text);
          // Only the exact text 'false' keeps the sheet open after saving; without the parameter
          // it closes.
          if (autoGoback !== 'false') closeThen();
        }}
        onClose={() => closeThen()}
      />
    </CommonBottomSheet>
  );
}

type ContentProps = { note: string; onSave: (note: string) => void; onClose: () => void };

/**
 * Typing and chips change the same `value`, so both count towards `hasUpdate`, which enables the
 * save button. A chip is shown as selected when its text occurs anywhere in the note, including
 * text typed by hand.
 */
function OrderProductNoteContent({ note, onSave, onClose }: ContentProps) {
  const { value, hasUpdate, setNewValue } = useUpdatableValue({ currentValue: note });
  return (
    <>
      <PickerHeader title="Ghi chú" disabled={!hasUpdate} onSave={() => onSave(value)} onClose={onClose} />
      <View style={styles.body}>
        <CInput
          autoFocus
          multiline
          accessibilityLabel="Ghi chú"
          placeholder="Nhập ghi chú cho món..."
          // Quick notes may make the text longer than what may be typed.
          maxLength={Math.max(LONGEST, value.length)}
          value={value}
          onChangeText={setNewValue}
          style={styles.field}
          focusStyle={styles.focused}
        />
        <CText size="tiny" color={colors.darkBlue64} style={styles.count}>
          {`${value.length}/${LONGEST}`}
        </CText>
        <CText type="medium" size="small">
          Gợi ý nhanh:
        </CText>
        <View style={styles.chips}>
          {QUICK_NOTES.map((quickNote) => (
            <Chip
              key={quickNote}
              label={quickNote}
              selected={value.includes(quickNote)}
              onPress={() => setNewValue(toggleQuickNote(value, quickNote))}
            />
          ))}
        </View>
      </View>
    </>
  );
}

/**
 * Holds no state: `selected` is worked out from the note on each render, so a chip also follows
 * what is typed or deleted.
 */
const Chip = ({ label, selected, onPress }: { label: string; selected: boolean; onPress: () => void }) => (
  <CTouchable
    accessibilityRole="checkbox"
    aria-checked={selected}
    style={[styles.chip, selected && styles.selected]}
    onPress={onPress}
  >
    <CText size="small" color={selected ? colors.primaryStrong : colors.textDefault}>
      {label}
    </CText>
  </CTouchable>
);

const styles = StyleSheet.create({
  body: { gap: values.paddingSmall, padding: values.padding },
  field: {
    minHeight: 88,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.darkBlue16,
    borderRadius: values.borderRadius,
  },
  focused: { borderColor: colors.primary },
  count: { alignSelf: 'flex-end' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: values.paddingSmall },
  chip: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: values.padding,
    borderWidth: 1,
    borderColor: colors.darkBlue16,
    borderRadius: 24,
  },
  selected: { borderColor: colors.primary, backgroundColor: colors.primary50 },
});
