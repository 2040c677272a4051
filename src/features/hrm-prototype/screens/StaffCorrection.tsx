import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useKeyboardStatus } from '@/components/useKeyboardStatus';
import {
  ActionButton,
  Caption,
  Choices,
  ChoiceSheet,
  ChosenCard,
  type Evidence,
  EvidenceBox,
  Field,
  FormFooter,
  layout,
  Note,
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

const { status, grey } = PT.color;
const TONE = DOMAINS.correction;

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

const SHIFT = {
  date: '24/05/2026',
  dayOfWeek: 'Thứ 7',
  template: 'Ca sáng',
  time: '06:00–14:00',
  checkIn: '06:12',
  checkOut: '14:05',
};

const HALVES = [
  { key: 'morning', label: 'Nghỉ buổi sáng' },
  { key: 'afternoon', label: 'Nghỉ buổi chiều' },
] as const;

const EVIDENCE: Evidence = { name: 'bang-chung.jpg', size: '0.8 MB' };

type Type = (typeof CORRECTION_TYPES)[number];
type Half = (typeof HALVES)[number]['key'];

export default function StaffCorrection({ checkOut = SHIFT.checkOut }: { checkOut?: string }) {
  const goProto = useProtoNav();
  const [type, setType] = useState<Type>(CORRECTION_TYPES[0]);
  const [isChoosing, setIsChoosing] = useState(false);
  const [reason, setReason] = useState('');
  const [evidence, setEvidence] = useState<Evidence | null>(null);
  const [half, setHalf] = useState<Half>('morning');
  const [place, setPlace] = useState('');
  const [isSent, setIsSent] = useState(false);
  const { isShow: isTyping } = useKeyboardStatus();
  const toSchedule = () => goProto('STAFF-SCHEDULE');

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

  const lacksEvidence = type.evidenceRequired && !evidence;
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
            setType(CORRECTION_TYPES.find((choice) => choice.id === id) ?? CORRECTION_TYPES[0]);
            setEvidence(null);
            setIsChoosing(false);
          }}
          onClose={() => setIsChoosing(false)}
        />
      }
    >
      <Caption color={grey.g500}>Loại đơn</Caption>
      <ChosenCard
        icon={type.icon}
        label={type.label}
        text={type.desc}
        tone={TONE}
        end={ChevronDown}
        onPress={() => setIsChoosing(true)}
      />

      {type.id === 'time_fix' && (
        <Panel caption="Sửa giờ">
          <Times from="Check-in mới" to="Check-out mới" checkOut={checkOut} />
        </Panel>
      )}
      {type.id === 'absent_to_present' && (
        <Panel caption="Giờ làm thực tế">
          <Times from="Check-in" to="Check-out" checkOut={checkOut} />
        </Panel>
      )}
      {type.id === 'business_trip' && (
        <Panel caption="Thông tin công tác">
          <Field
            label="Địa điểm công tác"
            placeholder="VD: Văn phòng chi nhánh Quận 7"
            value={place}
            onChange={setPlace}
          />
          <Times from="Giờ bắt đầu" to="Giờ kết thúc" checkOut={checkOut} />
        </Panel>
      )}
      {type.id === 'half_day_convert' && (
        <Panel caption="Nửa ngày nghỉ">
          <Choices choices={HALVES} chosen={half} onChoose={setHalf} color={TONE.hex} tint={TONE.bg} />
        </Panel>
      )}

      <Panel caption="Lý do">
        <ReasonField value={reason} onChange={setReason} placeholder="Mô tả lý do chỉnh công..." />
      </Panel>

      <EvidenceBox
        caption="Bằng chứng"
        required={type.evidenceRequired}
        evidence={evidence}
        addText={lacksEvidence ? 'Bắt buộc đính kèm bằng chứng' : 'Thêm ảnh / tài liệu'}
        onAdd={() => setEvidence(EVIDENCE)}
        onRemove={() => setEvidence(null)}
      />

      {type.id === 'time_fix' && overtimeAfter(SHIFT.time, checkOut) && (
        <Note tone="warning" icon={TriangleAlert} iconColor={status.pending}>
          Giờ làm sau chỉnh vượt ngưỡng tăng ca. Nếu cần ghi nhận OT, vui lòng tạo Đơn tăng ca riêng.
        </Note>
      )}
    </ProtoFrame>
  );
}

/** As recorded: the drawing changes no times. */
const Times = ({ from, to, checkOut }: { from: string; to: string; checkOut: string }) => (
  <View style={layout.columns}>
    <PressField half label={from} value={SHIFT.checkIn} />
    <PressField half label={to} value={checkOut} />
  </View>
);

const styles = StyleSheet.create({ shift: { paddingTop: 12, paddingHorizontal: 16 } });
