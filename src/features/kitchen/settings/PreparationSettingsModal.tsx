/*
 * Shows the kitchen assistant's settings as a form in a dialog. Each control reads its value from
 * the form hook and reports a change as a partial object with just its own field; the store is
 * written only on saving. If the restaurant's kitchen is enabled, three sections are locked: their
 * switches look off, but the form's values stay. Small helpers below draw the sections, rows,
 * number fields and notes, and keep no state of their own.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CInput } from '@/components/CInput';
import { CText } from '@/components/CText';
import { Switch } from '@/components/design/Switch';
import { SegmentedChoice } from '@/components/speech/SegmentedChoice';
import { SpeedChoice, VoiceChoice } from '@/components/speech/SpeechChoices';
import { R } from '@/theme/R';
import { DialogCard, KitchenDialog } from './KitchenDialog';
import { NUMBER_LIMITS } from './kitchenSettingsForm';
import { useKitchenSettingsForm } from './useKitchenSettingsForm';

const { colors } = R;

/**
 * Everything except the visibility is passed on to the form.
 */
type Props = {
  visible: boolean;
  onClose: () => void;
  /** The restaurant's own kitchen devices do some of this, so those settings are locked. */
  isKitchenEnabled?: boolean;
};

/**
 * The outer array holds rows and the inner one the choices in a row, so both choices stand side by
 * side. The ids are what the form keeps as its reading mode.
 */
const readingModes = [
  [
    { id: '1', label: 'Theo Đơn' },
    { id: '2', label: 'Theo Món' },
  ],
] as const;

/**
 * The labels and notes below take their upper bounds from the form's own limits, so the text shown
 * follows when a limit changes. The lower bound of 1 is written out in the labels.
 */
const { autoTransferThreshold, autoTransferThresholdMainKitchen, autoTransferThresholdSubKitchen } = NUMBER_LIMITS;
const max = autoTransferThreshold.max;
const mainMax = autoTransferThresholdMainKitchen.max;
const subMax = autoTransferThresholdSubKitchen.max;

/**
 * KitchenDialog mounts its children only while visible. The form therefore has to live in a
 * component of its own: if the hook were called here, its state would outlast closing, and
 * abandoned edits could show up at the next opening.
 */
export const PreparationSettingsModal = ({ visible, ...rest }: Props) => (
  <KitchenDialog visible={visible} onClose={rest.onClose}>
    <Settings {...rest} />
  </KitchenDialog>
);

/**
 * Without the flag nothing is locked.
 */
function Settings({ onClose, isKitchenEnabled = false }: Omit<Props, 'visible'>) {
  // The form is a draft. Rules that tie settings together, such as quick completion turning off
  // automatic transfer, aren't in the handlers below, which pass one field each; they belong to
  // the hook behind change.
  const { form, change, save } = useKitchenSettingsForm();
  // Cancelling closes without saving. Saving closes only after the promise is fulfilled, so the
  // dialog stays open if it is rejected. The area mode decides which limits for automatic transfer
  // are drawn: two fields, for main and sub kitchen, or a single one for the whole. The reminder
  // interval can be edited only if reminders are on and the kitchen doesn't lock them.
  return (
    <DialogCard
      title="Cài đặt trợ lý bếp"
      footer={
        <View style={styles.buttons}>
          <CButton title="Hủy" size="large" variant="secondary" onPress={onClose} style={styles.button} />
          <CButton title="Lưu" size="large" onPress={() => void save().then(onClose)} style={styles.button} />
        </View>
      }
    >
      <View style={styles.sections}>
        <Section
          title="Nhắc món tự động"
          value={form.autoRemindEnabled}
          isLocked={isKitchenEnabled}
          onChange={(autoRemindEnabled) => change({ autoRemindEnabled })}
        >
          {isKitchenEnabled && (
            <Note italic>
              Nhà hàng đã bật tính năng Bếp — Bếp sẽ đọc món mới và nhắc món, máy Tiếp thực không đọc TTS nữa nên mục
              này bị khoá.
            </Note>
          )}
          <NumberRow
            label="Chu kỳ (phút, ≥ 2)"
            value={form.autoRemindIntervalMinutes}
            editable={form.autoRemindEnabled && !isKitchenEnabled}
            onChange={(autoRemindIntervalMinutes) => change({ autoRemindIntervalMinutes })}
          />
          <Row label="Cách đọc món">
            <SegmentedChoice
              label="Cách đọc món"
              rows={readingModes}
              selected={form.ttsMode}
              onSelect={(ttsMode) => change({ ttsMode })}
            />
          </Row>
          <Row label="Tốc độ đọc">
            <SpeedChoice selected={form.ttsSpeed} onSelect={(ttsSpeed) => change({ ttsSpeed })} />
          </Row>
          <Row label="Giọng đọc">
            <VoiceChoice selected={form.ttsVoice} onSelect={(ttsVoice) => change({ ttsVoice })} />
          </Row>
        </Section>

        <Section
          title="Chế độ bếp chính - phụ"
          value={form.kitchenAreaModeEnabled}
          onChange={(kitchenAreaModeEnabled) => change({ kitchenAreaModeEnabled })}
        >
          {form.kitchenAreaModeEnabled && (
            <Note>
              Khi bật, hệ thống sẽ phân chia món theo khu vực bếp. Đọc món và chuyển trạng thái tự động sẽ áp dụng logic
              riêng cho từng khu vực.
            </Note>
          )}
        </Section>

        <Section
          title="Hoàn tất nhanh"
          value={form.quickCompleteEnabled}
          isLocked={isKitchenEnabled}
          onChange={(quickCompleteEnabled) => change({ quickCompleteEnabled })}
        >
          <Note>Khi bật sẽ tắt Tự động chuyển món.</Note>
          {isKitchenEnabled && (
            <Note italic>
              Nhà hàng đã bật tính năng Bếp — Hoàn tất nhanh không tương thích với luồng Ting nên bị khoá khi Bếp đang
              bật.
            </Note>
          )}
        </Section>

        <Section
          title="Thông báo có món mới"
          value={form.notifyNewDishEnabled}
          onChange={(notifyNewDishEnabled) => change({ notifyNewDishEnabled })}
        >
          <Note>Khi bật, phát âm thanh khi nhận thông báo có món mới cần chế biến.</Note>
        </Section>

        <Section
          title="Tự động chuyển món"
          value={form.autoTransferEnabled}
          isLocked={isKitchenEnabled}
          onChange={(autoTransferEnabled) => change({ autoTransferEnabled })}
        >
          {isKitchenEnabled && (
            <Note italic>
              Bếp đã bật tính năng tự động chuyển món riêng, Tiếp thực không thể bật song song để tránh xung đột.
            </Note>
          )}
          {form.kitchenAreaModeEnabled ? (
            <>
              <NumberRow
                label={`Bếp chính - Số lượng tối đa (1–${mainMax})`}
                value={form.autoTransferThresholdMainKitchen}
                editable={form.autoTransferEnabled}
                onChange={(autoTransferThresholdMainKitchen) => change({ autoTransferThresholdMainKitchen })}
              />
              <NumberRow
                label={`Bếp phụ - Số lượng tối đa (1–${subMax})`}
                value={form.autoTransferThresholdSubKitchen}
                editable={form.autoTransferEnabled}
                onChange={(autoTransferThresholdSubKitchen) => change({ autoTransferThresholdSubKitchen })}
              />
              <Note italic>{`Bếp chính tối đa ${mainMax} món, Bếp phụ tối đa ${subMax} món`}</Note>
            </>
          ) : (
            <>
              <NumberRow
                label={`Số lượng Đang chế biến tối đa (1–${max})`}
                value={form.autoTransferThreshold}
                editable={form.autoTransferEnabled}
                onChange={(threshold) => change({ autoTransferThreshold: threshold })}
              />
              <Note italic>{`Tối đa ${max} món`}</Note>
            </>
          )}
        </Section>
      </View>
    </DialogCard>
  );
}

/**
 * Describes a titled block with one main switch.
 */
type SectionProps = {
  title: string;
  /**
   * The form's value, passed in as it is even when locked; the section itself works out what to
   * display.
   */
  value: boolean;
  /** Looks turned off and can't be changed; the stored value stays. */
  isLocked?: boolean;
  /**
   * Called with the new value, not with an event. A locked switch is disabled and doesn't call it.
   */
  onChange: (value: boolean) => void;
  /**
   * Drawn whether the switch is on or off, so a caller that wants a part hidden has to leave it
   * out itself.
   */
  children?: ReactNode;
};

/**
 * The lock changes only what the switch shows: a value of true with the lock displays false, and
 * no change is reported, so a later save still finds true in the form. The title doubles as the
 * switch's accessible name, by which screen readers announce it and the tests find it, so titles
 * must differ within the dialog.
 */
const Section = ({ title, value, isLocked = false, onChange, children }: SectionProps) => (
  <View style={styles.section}>
    <View style={styles.row}>
      <CText type="semiBold" size="large" style={styles.label}>
        {title}
      </CText>
      <Switch
        color={colors.primary}
        accessibilityLabel={title}
        value={value && !isLocked}
        disabled={isLocked}
        onValueChange={onChange}
      />
    </View>
    {children}
  </View>
);

/**
 * For choices that need room: the label gets one third of the free width and the control two.
 */
const Row = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <CText style={styles.label}>{label}</CText>
    <View style={styles.control}>{children}</View>
  </View>
);

/**
 * The value is text and not a number, so a field can be empty or half typed while the user edits
 * it.
 */
type NumberRowProps = { label: string; value: string; editable: boolean; onChange: (text: string) => void };

/**
 * Hands on the text as typed, without checking the range that its label names. The number pad is
 * only a choice of keyboard and filters nothing. A field that can't be edited is dimmed as well,
 * so it doesn't look broken when tapped. Focusing selects the old number, so typing replaces it.
 */
const NumberRow = ({ label, value, editable, onChange }: NumberRowProps) => (
  <View style={styles.row}>
    <CText style={styles.label}>{label}</CText>
    <CInput
      accessibilityLabel={label}
      value={value}
      onChangeText={onChange}
      editable={editable}
      keyboardType="number-pad"
      selectTextOnFocus
      size="large"
      style={[styles.number, !editable && styles.fixed]}
      focusStyle={styles.focused}
    />
  </View>
);

/**
 * Italic marks notes about locks and upper limits; upright ones explain what a setting does.
 */
const Note = ({ italic = false, children }: { italic?: boolean; children: ReactNode }) => (
  <CText type={italic ? 'italic' : 'regular'} size="small" lineHeight="medium" color={colors.slate600}>
    {children}
  </CText>
);

/**
 * The card's footer is itself a row, so the button group must fill it with flex 1 before flex-end
 * can push the buttons to the right. Rows are at least as high as a number field, 48, which keeps
 * rows with and without a field even.
 */
const styles = StyleSheet.create({
  buttons: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: 24 },
  button: { minWidth: 120 },
  sections: { gap: 12, paddingHorizontal: 16, paddingBottom: 16 },
  section: { gap: 8, padding: 12, borderRadius: 12, backgroundColor: colors.slate50 },
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
  label: { flex: 1 },
  control: { flex: 2 },
  number: {
    width: 88,
    textAlign: 'center',
    height: 48,
    borderWidth: 1,
    borderColor: colors.slate300,
    borderRadius: 8,
    backgroundColor: colors.white(),
  },
  fixed: { opacity: 0.5 },
  focused: { borderColor: colors.primary },
});
