/*
 * Lets a person who can't check in the normal way say why, in up to two steps that `state.asks`
 * selects: a sheet of reasons, then a dialog for free text. A known reason is sent at once, while
 * 'OTHER' leads to the dialog and is sent together with the text. Dismissing either step sends
 * nothing.
 */
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import {
  DecisionReasonModal,
  HrmIcon,
  HrmIconChip,
  type HrmIconName,
  HrmSheet,
  PressableView,
  Text,
} from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_NEUTRAL_ICON } from '@/theme/hrmTones';
import type { BypassReasonCode } from '../shiftsApi';
import type { Checkin } from './useCheckin';

/**
 * Shown in this order. `code` is what gets sent and `label` is only displayed; 'OTHER' is the one
 * code that `choose` treats differently.
 */
const BYPASS_REASON_OPTIONS: readonly { code: BypassReasonCode; label: string; icon: HrmIconName }[] = [
  { code: 'QR_BROKEN', label: 'Mã QR tại địa điểm bị hỏng', icon: 'qr-code-outline' },
  { code: 'BUSINESS_TRIP', label: 'Đang công tác/họp bên ngoài', icon: 'briefcase-outline' },
  { code: 'OTHER', label: 'Lý do khác', icon: 'pencil-outline' },
];

/** Asks why a normal check-in or check-out isn't possible: one of the known reasons, or the person's own words. */
export function BypassReasons({ checkin }: { checkin: Checkin }) {
  const { state, ask, sendBypass } = checkin;
  // Kept, so that the text is still there if sending fails.
  const [typed, setTyped] = useState('');
  // Runs once the sheet has closed. 'QR_BROKEN' ends the questions and is sent; 'OTHER' asks for
  // the text and sends nothing yet; no code, after a dismissal, just ends the questions.
  const choose = (code?: BypassReasonCode) => {
    ask(code === 'OTHER' ? 'text' : undefined);
    if (code && code !== 'OTHER') sendBypass(code);
  };
  // The dialog is dismissed before sending. The text is stored here and not in the dialog, and
  // comes back through `initialReason` when the dialog is shown again.
  const send = (reason: string) => {
    setTyped(reason);
    ask();
    sendBypass('OTHER', reason);
  };
  return (
    <>
      {state.asks === 'reason' && <ReasonSheet onClosed={choose} />}
      <DecisionReasonModal
        visible={state.asks === 'text'}
        title="Mô tả lý do chấm công"
        subtitle="Nêu rõ lý do bạn không chấm công được theo luồng chuẩn."
        requireReason
        submitting={!!state.waitsFor}
        initialReason={typed}
        onSubmit={send}
        onClose={() => ask()}
      />
    </>
  );
}

/**
 * Calls `onClosed` only after the sheet has closed, with the chosen reason, if any: closing the sheet would also close
 * a dialog that opened earlier.
 */
function ReasonSheet({ onClosed }: { onClosed: (code?: BypassReasonCode) => void }) {
  const sheet = useRef<CommonBottomSheetRef>(null);
  // A ref and not state: the choice needs no redraw, and `onClose` reads the value at the moment
  // of closing, however old the callback is.
  const chosen = useRef<BypassReasonCode>(undefined);
  return (
    <HrmSheet
      ref={sheet}
      title="Chọn lý do chấm công ngoài luồng"
      snapPoint={56}
      onClose={() => onClosed(chosen.current)}
    >
      <Text size={13} color="on-surface-variant" style={styles.hint}>
        Quản lý sẽ duyệt đơn dựa trên lý do bạn chọn.
      </Text>
      {BYPASS_REASON_OPTIONS.map(({ code, label, icon }) => (
        <PressableView
          key={code}
          testID={`BypassReasons#${code}`}
          style={styles.row}
          pressedStyle={hrmLayout.pressedRow}
          onPress={() => {
            // The first choice stands: a tap on another row while the sheet is still closing
            // changes nothing.
            chosen.current ??= code;
            // Only closes the sheet. The choice is reported by `onClose`, which also runs when the
            // sheet is dismissed, with `chosen` still undefined.
            sheet.current?.close();
          }}
        >
          <HrmIconChip icon={icon} tone="brand" size={40} />
          <Text weight="medium" size={15} narrowSize={14} style={hrmLayout.fill}>
            {label}
          </Text>
          <HrmIcon name="chevron-forward" size={18} color={HRM_NEUTRAL_ICON} />
        </PressableView>
      ))}
    </HrmSheet>
  );
}

const styles = StyleSheet.create({
  hint: { paddingHorizontal: 16, paddingVertical: 8 },
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
});
