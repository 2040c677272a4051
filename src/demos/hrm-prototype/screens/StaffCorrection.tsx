/*
 * Lets an employee request a correction to one shift's attendance and then shows a confirmation. A
 * single useCorrection result is shared by the type sheet, the form and the submit button, so they
 * all work on the same choice. The reason text is kept separately here, and both must be complete
 * before sending is possible. Sending sets a local flag that swaps the whole form for the
 * confirmation.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import {
  CorrectionForm,
  CorrectionTypeSheet,
  FormFooter,
  layout,
  Panel,
  Pill,
  PressField,
  ProtoFrame,
  ProtoHeader,
  PT,
  ReasonField,
  SentLine,
  SentView,
  ShiftCard,
  useCorrection,
} from '../kit';
import { useProtoNav } from '../protoNavigation';
import { isReason, overtimeAfter } from '../protoRules';

const { status } = PT.color;

/**
 * Keyed by correction type and handed to useCorrection; the keys are identifiers, so only the
 * texts are free to reword.
 */
const DESCRIPTIONS = {
  time_fix: 'Sửa sai sót giờ check-in hoặc check-out',
  absent_to_present: 'Đi làm nhưng không check-in được',
  missing_validation: 'Thiếu GPS hoặc selfie khi check-in',
  business_trip: 'Làm việc ngoài cửa hàng',
  half_day_convert: 'Đổi cả ngày → nửa ngày làm',
};

/**
 * The time range is both displayed and passed to overtimeAfter, so its format, including the dash,
 * matters beyond appearance.
 */
const SHIFT = {
  date: '24/05/2026',
  dayOfWeek: 'Thứ 7',
  template: 'Ca sáng',
  time: '06:00–14:00',
  checkIn: '06:12',
  checkOut: '14:05',
};

/**
 * The checkOut prop replaces the sample time in the shift card, the time field and the overtime
 * check alike, which lets a test move all three at once.
 */
export default function StaffCorrection({ checkOut = SHIFT.checkOut }: { checkOut?: string }) {
  const goProto = useProtoNav();
  const correction = useCorrection(DESCRIPTIONS);
  const [reason, setReason] = useState('');
  const [isSent, setIsSent] = useState(false);
  const { isShow: isTyping } = useKeyboardStatus();
  const toSchedule = () => goProto('STAFF-SCHEDULE');

  // This early return must stay below all the hooks, because React needs the same hooks to run in
  // the same order on each render. The correction state survives the switch, so the chosen type
  // can still be named here.
  if (isSent)
    return (
      <SentView title="Đã gửi đơn!" button="Về Lịch làm" onPress={toSchedule}>
        <SentLine>{`${correction.type.label} · Ca ${SHIFT.date}`}</SentLine>
        <Pill text="Đang chờ phê duyệt" size={12} color={status.pending} bg={status.pendingBg} />
      </SentView>
    );

  // The footer stays disabled until the reason has at least one character that is not blank and
  // the chosen type has all it needs. With the default 14:05 check-out, five minutes past the
  // shift's end, no overtime warning is due.
  return (
    <ProtoFrame
      header={
        <>
          <ProtoHeader centred icon={ArrowLeft} onBack={toSchedule} title="Chỉnh công" />
          {/* On a short phone, the keyboard leaves no room for both the card and the field. */}
          {!isTyping && (
            <View style={styles.shift}>
              <ShiftCard
                title={`${SHIFT.dayOfWeek}, ${SHIFT.date}`}
                text={`${SHIFT.template} · ${SHIFT.time}`}
                right={<Pill text="Hoàn thành" color={status.completed} bg={status.completedBg} />}
                checkIn={SHIFT.checkIn}
                checkOut={checkOut}
              />
            </View>
          )}
        </>
      }
      footer={
        <FormFooter
          label="Gửi đơn"
          disabled={!isReason(reason, 1) || !correction.isComplete}
          onCancel={toSchedule}
          onSubmit={() => setIsSent(true)}
        />
      }
      over={<CorrectionTypeSheet correction={correction} />}
    >
      <CorrectionForm
        correction={correction}
        times={(first, second) => (
          <View style={layout.columns}>
            <PressField half label={first} value={SHIFT.checkIn} />
            <PressField half label={second} value={checkOut} />
          </View>
        )}
        sample={{ name: 'bang-chung.jpg', size: '0.8 MB' }}
        isLate={overtimeAfter(SHIFT.time, checkOut)}
      >
        <Panel caption="Lý do">
          <ReasonField value={reason} onChange={setReason} placeholder="Mô tả lý do chỉnh công..." />
        </Panel>
      </CorrectionForm>
    </ProtoFrame>
  );
}

const styles = StyleSheet.create({ shift: { paddingTop: 12, paddingHorizontal: 16 } });
