/*
 * Lets a member of staff fill in a correction of one sample shift and then shows that it was sent.
 * The component owns all the form's state: `CorrectionForm` and the `ChoiceSheet` above it only
 * report changes back. Submitting just sets `isSent`, which swaps the form for the confirmation;
 * no request goes out. Both views lead back to the schedule.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import Check from 'lucide-react-native/icons/check';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useKeyboardStatus } from '@/components/useKeyboardStatus';
import {
  ActionButton,
  ChoiceSheet,
  CorrectionForm,
  type Evidence,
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
} from '../kit';
import { DOMAINS } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { isReason, overtimeAfter } from '../protoRules';

const { status } = PT.color;
const TONE = DOMAINS.correction;

/**
 * `as const` keeps each `id` a literal type, so that the comparisons with `type.id` below are
 * checked for typing errors. The first entry is the one preselected. `CorrectionForm` compares the
 * same ids to pick its panel.
 */
const CORRECTION_TYPES = [
  {
    id: 'time_fix',
    label: 'Sửa giờ CI/CO',
    desc: 'Sửa sai sót giờ check-in hoặc check-out',
    icon: 'solar:clock-circle-bold-duotone',
    evidenceRequired: false,
  },
  {
    id: 'absent_to_present',
    label: 'Xác nhận có mặt',
    desc: 'Đi làm nhưng không check-in được',
    icon: 'solar:user-check-bold-duotone',
    evidenceRequired: true,
  },
  {
    id: 'missing_validation',
    label: 'Bổ sung xác thực',
    desc: 'Thiếu GPS hoặc selfie khi check-in',
    icon: 'solar:shield-check-bold-duotone',
    evidenceRequired: true,
  },
  {
    id: 'business_trip',
    label: 'Công tác cả ngày',
    desc: 'Làm việc ngoài cửa hàng',
    icon: 'solar:suitcase-bold-duotone',
    evidenceRequired: true,
  },
  {
    id: 'half_day_convert',
    label: 'Nghỉ nửa ngày',
    desc: 'Đổi cả ngày → nửa ngày làm',
    icon: 'solar:sun-2-bold-duotone',
    evidenceRequired: false,
  },
] as const;

/**
 * `overtimeAfter` splits `time` at the en dash. With a plain hyphen it would find no end and take
 * the end hour as 0, so nearly every check-out would count as late.
 */
const SHIFT = {
  date: '24/05/2026',
  dayOfWeek: 'Thứ 7',
  template: 'Ca sáng',
  time: '06:00–14:00',
  checkIn: '06:12',
  checkOut: '14:05',
};

type Type = (typeof CORRECTION_TYPES)[number];

/**
 * `checkOut` can be replaced to show the overtime note. The shift ends at 14:00, so the limit is
 * 14 * 60 + 60 = 900 minutes: the default 14:05 gives 845 and no note, 15:00 gives exactly 900 and
 * still none, 15:01 shows it.
 */
export default function StaffCorrection({ checkOut = SHIFT.checkOut }: { checkOut?: string }) {
  const goProto = useProtoNav();
  const [type, setType] = useState<Type>(CORRECTION_TYPES[0]);
  const [isChoosing, setIsChoosing] = useState(false);
  const [reason, setReason] = useState('');
  // Attaching opens no picker: it sets a fixed sample file, which is enough to satisfy the check
  // for evidence.
  const [evidence, setEvidence] = useState<Evidence | null>(null);
  // Has to be one of the keys in `CorrectionForm`, or neither half would appear chosen at first.
  const [half, setHalf] = useState('morning');
  const [place, setPlace] = useState('');
  const [isSent, setIsSent] = useState(false);
  const { isShow: isTyping } = useKeyboardStatus();
  const toSchedule = () => goProto('STAFF-SCHEDULE');

  // Stands after the hooks, because React needs the same hooks in each render. Nothing sets
  // `isSent` back, so the form returns only when the screen is mounted anew.
  if (isSent)
    return (
      <SentView
        icon={Check}
        title="Đã gửi đơn!"
        button={<ActionButton share={1} label="Về Lịch làm" onPress={toSchedule} />}
      >
        <SentLine>{`${type.label} · Ca ${SHIFT.date}`}</SentLine>
        <Pill text="Đang chờ phê duyệt" size={12} color={status.pending} bg={status.pendingBg} />
      </SentView>
    );

  // These two hold the submit button back, together with the reason, for which one character other
  // than a blank is enough here instead of the default ten.
  const lacksEvidence = type.evidenceRequired && !evidence;
  // A place of blanks counts as missing. The check is tied to the type, as the field is shown for
  // no other.
  const lacksPlace = type.id === 'business_trip' && !place.trim();

  return (
    <ProtoFrame
      header={
        <>
          <ProtoHeader centred icon={ArrowLeft} onBack={toSchedule} title="Chỉnh công" />
          {/* On a low phone the keyboard leaves no room for both the card and the field. */}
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
          disabled={!isReason(reason, 1) || lacksEvidence || lacksPlace}
          onCancel={toSchedule}
          onSubmit={() => setIsSent(true)}
        />
      }
      over={
        <ChoiceSheet
          title="Chọn loại đơn"
          visible={isChoosing}
          choices={CORRECTION_TYPES.map((choice) => ({
            ...choice,
            text: choice.evidenceRequired ? `${choice.desc} · Cần bằng chứng` : choice.desc,
          }))}
          chosen={type.id}
          tone={TONE}
          tick={Check}
          onChoose={(id) => {
            // The fallback satisfies `find`, which may return undefined for an unknown id.
            setType(CORRECTION_TYPES.find((choice) => choice.id === id) ?? CORRECTION_TYPES[0]);
            // Evidence belongs to the type it was attached for, so it is dropped even if the same
            // type is chosen again. The reason, the half and the place stay.
            setEvidence(null);
            setIsChoosing(false);
          }}
          onClose={() => setIsChoosing(false)}
        />
      }
    >
      <CorrectionForm
        type={type}
        onOpenTypes={() => setIsChoosing(true)}
        times={(first, second) => (
          <View style={layout.columns}>
            <PressField half label={first} value={SHIFT.checkIn} />
            <PressField half label={second} value={checkOut} />
          </View>
        )}
        half={half}
        onHalf={setHalf}
        place={place}
        onPlace={setPlace}
        evidence={evidence}
        onAttach={() => setEvidence({ name: 'bang-chung.jpg', size: '0.8 MB' })}
        onRemove={() => setEvidence(null)}
        isLate={overtimeAfter(SHIFT.time, checkOut)}
      >
        <Panel caption="Lý do">
          <ReasonField value={reason} onChange={setReason} placeholder="Mô tả lý do chỉnh công..." />
        </Panel>
      </CorrectionForm>
    </ProtoFrame>
  );
}

/**
 * The card sits in the frame's header, outside the scrolled content, so it doesn't get the frame's
 * inset and needs the same 16 at its sides.
 */
const styles = StyleSheet.create({ shift: { paddingTop: 12, paddingHorizontal: 16 } });
