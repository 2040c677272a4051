/*
 * Shows a sheet that asks for the reason of a decision and hands it, trimmed, to the caller. The
 * typed text is the only state of its own. From it follow the counter, the chosen quick reason and
 * whether the confirm button is enabled. The sheet's content exists only while `visible` is true,
 * so each opening starts afresh from `initialReason`. Sending and closing are up to the caller:
 * `onSubmit` leaves the sheet open, and `submitting` shows that the request is under way.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CInput } from '@/components/CInput';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_REASON_MIN, hrmReasonLiveError } from '@/utils/hrm/hrmReasonRules';
import { HrmAvatarInitials } from './HrmAvatarInitials';
import { HrmCallout } from './HrmCallout';
import { HrmChipGroup } from './HrmChipGroup';
import { HrmFormField } from './HrmFormField';
import { HrmSheet } from './HrmSheet';
import { Text } from './Text';

type Props = {
  visible: boolean;
  title?: string;
  subtitle?: string;
  /** Says what can't be undone. */
  dangerNote?: string;
  /** The requests that the decision is about. */
  selectedSummary?: readonly { id: string; name: string; meta?: string }[];
  /**
   * Without it an empty reason is accepted, but one that has been begun must still reach
   * `minLength`.
   */
  requireReason?: boolean;
  /**
   * Counts the trimmed reason, so spaces at its ends don't help to reach it.
   */
  minLength?: number;
  /**
   * Limits the text as typed, with its spaces, while the counter shows the trimmed length: '
   * 0123456789 ' takes up 12 characters and is counted as 10.
   */
  maxLength?: number;
  /** The caller's request is in progress. */
  submitting?: boolean;
  /**
   * Changes only the look of the confirm button.
   */
  tone?: 'primary' | 'danger';
  /**
   * Each text is both the value and the label of its chip, so no two should be the same. One
   * shorter than `minLength` can be chosen but not confirmed.
   */
  quickReasons?: readonly string[];
  submitLabel?: string;
  /** The text shown at first, such as the reason of a decision that couldn't be sent. */
  initialReason?: string;
  /** Stands above the list of requests. */
  extra?: ReactNode;
  /** Receives the trimmed reason. The caller closes the modal when its request has succeeded. */
  onSubmit: (reason: string) => void;
  /** The caller sets `visible` to false here. */
  onClose: () => void;
};

/** Confirms a decision and asks why. Mount it at the screen's root. */
export const DecisionReasonModal = ({ visible, ...modal }: Props) => visible && <OpenModal {...modal} />;

/**
 * Separate from DecisionReasonModal so that its state lives only as long as the sheet is open.
 * With the state one level up, the old text would still be there at the next opening.
 */
function OpenModal({
  title,
  subtitle,
  dangerNote,
  selectedSummary = [],
  requireReason = false,
  minLength = HRM_REASON_MIN,
  maxLength = 1000,
  submitting = false,
  tone = 'primary',
  quickReasons = [],
  submitLabel = 'Xác nhận',
  initialReason = '',
  extra,
  onSubmit,
  onClose,
}: Omit<Props, 'visible'>) {
  // `initialReason` is read only when the sheet opens. A new value passed while it is open doesn't
  // replace what has been typed.
  const [text, setText] = useState(initialReason);
  // Only the sheet's height depends on the keyboard.
  const { isShow: isTyping } = useKeyboardStatus();
  // Derived on every render and not stored: the field keeps the spaces, so that one can be typed
  // between two words, while length check, counter, chips and `onSubmit` use the trimmed text.
  const reason = text.trim();
  // Anything that stands above the field and takes up much room, which the subtitle doesn't. A new
  // block of content there belongs in this condition, too, or the sheet opens at half height and
  // hides the field.
  const hasMore = !!dangerNote || !!extra || selectedSummary.length > 0 || quickReasons.length > 0;
  // With a minimum of 10, 'Bận' fails whether a reason is required or not, as it has 3 characters.
  // An empty text passes only if none is required, and so do mere spaces, which are sent as ''.
  // The message under the field comes from hrmReasonLiveError instead, so both have to be given
  // the same minimum.
  const isAcceptable = reason.length >= minLength || (!requireReason && !reason);
  // The button stands in the sheet's footer, apart from the content. The field's text is cut in
  // onChangeText as well as by the input's maxLength, so the state keeps to the limit even if the
  // input reports a longer text.
  return (
    <HrmSheet
      title={title}
      // While the keyboard is up, half of the remaining height would be too little to type in. And with more content
      // above the field, half a screen would hide it.
      snapPoint={isTyping ? '95%' : hasMore ? '80%' : '50%'}
      keyboardBehavior="interactive"
      onClose={onClose}
      footer={
        <CButton
          testID="DecisionReasonModal#confirm"
          fullWidth
          title={submitLabel}
          variant={tone}
          loading={submitting}
          disabled={!isAcceptable}
          onPress={() => onSubmit(reason)}
        />
      }
    >
      <View style={styles.content}>
        {!!dangerNote && (
          <HrmCallout tone="danger" icon="warning" title="Hành động không thể hoàn tác">
            {dangerNote}
          </HrmCallout>
        )}
        {!!subtitle && (
          <Text size={13} narrowSize={12} color="on-surface-variant" style={styles.block}>
            {subtitle}
          </Text>
        )}
        {extra}
        {selectedSummary.length > 0 && (
          <View style={styles.block}>
            <Text weight="semibold" size={11} color="on-surface-variant" style={styles.heading}>
              {`Đơn sẽ từ chối (${selectedSummary.length})`}
            </Text>
            <View style={styles.list}>
              {selectedSummary.map(({ id, name, meta }, i) => (
                <View key={id} style={[styles.request, i > 0 && styles.divided]}>
                  <HrmAvatarInitials name={name} size={32} />
                  <View style={hrmLayout.fill}>
                    <Text weight="medium" size={13} narrowSize={12} numberOfLines={2}>
                      {name}
                    </Text>
                    {!!meta && (
                      <Text size={11} color="on-surface-variant" numberOfLines={1}>
                        {meta}
                      </Text>
                    )}
                  </View>
                </View>
              ))}
            </View>
          </View>
        )}
        {quickReasons.length > 0 && (
          <View style={styles.block}>
            <Text weight="medium" size={13} narrowSize={12}>
              Lý do nhanh
            </Text>
            <HrmChipGroup
              items={quickReasons.map((quick) => ({ value: quick, label: quick }))}
              value={reason}
              onChange={setText}
            />
          </View>
        )}
        <HrmFormField
          label="Lý do"
          required={requireReason}
          error={hrmReasonLiveError(text, minLength)}
          helper={`${reason.length}/${maxLength} ký tự`}
        >
          <CInput
            testID="DecisionReasonModal#input"
            accessibilityLabel="Nhập lý do"
            placeholder={requireReason ? 'Nhập lý do (bắt buộc)' : 'Ghi chú (không bắt buộc)'}
            placeholderTextColor={hrmPalette.outline}
            multiline
            size="small"
            maxLength={maxLength}
            value={text}
            onChangeText={(typed) => setText(typed.slice(0, maxLength))}
            style={styles.input}
          />
        </HrmFormField>
      </View>
    </HrmSheet>
  );
}

/**
 * The list draws its own frame, and each request after the first adds a hairline at its top. So
 * there is a line between two requests but none doubled at the frame.
 */
const styles = StyleSheet.create({
  content: { paddingTop: 12 },
  block: { marginHorizontal: 16, marginBottom: 12 },
  heading: { marginBottom: 6, textTransform: 'uppercase', letterSpacing: 0.4 },
  list: { borderWidth: 1, borderRadius: 12, borderColor: hrmPalette['outline-variant'] },
  request: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 12, paddingVertical: 8 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: hrmPalette['outline-variant'] },
  input: { minHeight: 88, paddingTop: 12, paddingBottom: 12 },
});
