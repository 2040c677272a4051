/*
 * Guides a manager through a two-step request to correct an attendance record: first the kind of
 * correction, then its details. The state lives in the main component, so moving between the steps
 * keeps the answers. The chosen type is held as the whole entry, which supplies the titles and
 * colours of the second step, and its key decides which extra panel appears there. After sending,
 * a confirmation replaces both steps.
 */
import Check from 'lucide-react-native/icons/check';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  ActionButton,
  Choices,
  Field,
  Footer,
  IconButton,
  layout,
  Lines,
  Note,
  OutlineButton,
  Panel,
  PersonRow,
  PressField,
  ProtoFrame,
  ProtoHeader,
  PT,
  ReasonField,
  SendButton,
  SentLine,
  SentView,
  Sign,
  SignTile,
  Steps,
  Text,
  useSending,
} from '../kit';
import { useProtoNav } from '../protoNavigation';
import { TEAM, type Teammate } from '../protoPeople';

const { domain, status, error, grey, text } = PT.color;

/**
 * The key selects the extra panel in step two: absent_to_present and missing_validation ask for
 * actual hours, cong_tac for a place and half_day for a half. A new entry gets its card in step
 * one from this list alone, but an extra panel needs its own condition. The const assertion keeps
 * the keys literal, so a comparison with a misspelt key fails to compile.
 */
const REGULARIZATION_TYPES = [
  {
    key: 'absent_to_present',
    title: 'Quy đổi vắng → có mặt',
    desc: 'NV thực tế có mặt làm việc nhưng hệ thống ghi nhận vắng do thiếu dữ liệu QR/GPS/Selfie. Quản lý xác nhận NV đã làm việc thực tế.',
    example: 'VD: Mất điện làm hỏng thiết bị QR — NV vẫn làm việc nhưng không check-in được',
    icon: 'solar:user-check-bold-duotone',
    color: domain.correction,
    bg: domain.correctionBg,
  },
  {
    key: 'missing_validation',
    title: 'Hợp lệ hóa thiếu xác thực',
    desc: 'Bản ghi chấm công tồn tại nhưng thiếu ít nhất một trong 3 lớp xác thực (GPS / QR / Selfie). Quản lý xác nhận bản ghi là hợp lệ.',
    example: 'VD: GPS bị lỗi khi check-in — có QR và Selfie nhưng thiếu GPS',
    icon: 'solar:shield-check-bold-duotone',
    color: domain.correction,
    bg: domain.correctionBg,
  },
  {
    key: 'cong_tac',
    title: 'Công tác cả ngày',
    desc: 'NV đi công tác ra ngoài cả ngày, không thể check-in tại địa điểm làm việc đã đăng ký. Ghi nhận công tác thay thế chấm công.',
    example: 'VD: NV đến cửa hàng khác hỗ trợ theo yêu cầu quản lý cấp trên',
    icon: 'solar:suitcase-bold-duotone',
    color: domain.overtime,
    bg: domain.overtimeBg,
  },
  {
    key: 'half_day',
    title: 'Quy đổi nửa ngày',
    desc: 'NV làm nửa ca do sự kiện đặc biệt (y tế, gia đình). Phần còn lại tính phép nửa ngày hoặc vắng có phép.',
    example: 'VD: NV phải rời sớm 3h do khám sức khỏe định kỳ bắt buộc',
    icon: 'solar:clock-circle-bold-duotone',
    color: domain.leave,
    bg: domain.leaveBg,
  },
] as const;
type RegularizationType = (typeof REGULARIZATION_TYPES)[number];

/**
 * These keys are what the half state stores, so its initial value must be one of them.
 */
const HALVES = [
  { key: 'morning', label: 'Buổi sáng' },
  { key: 'afternoon', label: 'Buổi chiều' },
];

/**
 * Holds the state for both steps. It stays mounted while the keyed frame below it is replaced,
 * which is why the answers outlast a change of step.
 */
export default function ManagerRegularizationCreate() {
  const goProto = useProtoNav();
  // Takes only the values 1 and 2; there is no separate step for the confirmation, which depends
  // on the sending state.
  const [step, setStep] = useState(1);
  // Holds the entry itself and not its key. The cards can therefore compare by identity, since the
  // entries are module constants that are never rebuilt.
  const [type, setType] = useState<RegularizationType | null>(null);
  const [employee, setEmployee] = useState<Teammate | null>(null);
  // Filled by a press, which writes a fixed date; start and end work the same way with 06:00 and
  // 14:00. An empty string means not yet chosen, and it keeps the send button disabled.
  const [date, setDate] = useState('');
  const [reason, setReason] = useState('');
  const [start, setStart] = useState('');
  const [end, setEnd] = useState('');
  // Starts with a valid key, so one of the two halves is already marked when the half_day panel
  // opens.
  const [half, setHalf] = useState('morning');
  const sending = useSending();
  const goHome = () => goProto('MANAGER-HOME');

  // Shared by the hint and the send button, so the two cannot disagree. Nine characters are too
  // few and ten are enough; spaces count, because the text is not trimmed.
  const hasReason = reason.length >= 10;

  // Placed after the hooks because React needs them to run in the same order at each render. The
  // type and employee are set by the time of sending, as the buttons of both steps require; the
  // fallbacks to an empty string satisfy their nullable types.
  if (sending.isSent)
    return (
      <SentView
        color={domain.correction}
        bg={domain.correctionBg}
        title="Đơn đã gửi thành công"
        button="Về trang chủ"
        buttonBg={domain.correction}
        onPress={goHome}
      >
        <SentLine>{`${type?.title ?? ''} · ${employee?.name ?? ''}`}</SentLine>
        <SentLine>Đơn đã gửi vào luồng phê duyệt 2 cấp. HR Admin sẽ xử lý trong vòng 24 giờ làm việc.</SentLine>
      </SentView>
    );

  // Drives the header, footer and content together. Back in the header and the left footer button
  // do the same thing: they leave for the home screen from step one and return to step one from
  // step two.
  const isFirst = step === 1;
  // The next button is disabled without a type, so step two has one whenever it is reached;
  // testing type again there narrows it from null for the compiler. Sending needs an employee, a
  // date and a long enough reason. Returning to step one and picking another type keeps those
  // answers, and the extra panel then follows the new key.
  return (
    <ProtoFrame
      // Remounts at each step, which starts at the top of the page again.
      key={step}
      header={
        <ProtoHeader
          boxed
          icon="solar:arrow-left-bold-duotone"
          onBack={() => (isFirst ? goHome() : setStep(1))}
          title="Đăng ký bổ sung công"
          text={isFirst ? 'Bước 1/2 — Chọn loại' : 'Bước 2/2 — Thông tin chi tiết'}
          right={<Steps even count={2} current={step} color={domain.correction} />}
        />
      }
      footer={
        <Footer atLeast={24}>
          <OutlineButton
            share={1}
            label={isFirst ? 'Huỷ' : 'Quay lại'}
            color={grey.g700}
            onPress={() => (isFirst ? goHome() : setStep(1))}
          />
          {isFirst ? (
            <ActionButton
              share={1}
              label="Tiếp theo"
              bg={domain.correction}
              disabled={!type}
              onPress={() => setStep(2)}
            />
          ) : (
            <SendButton sending={sending} bg={domain.correction} disabled={!employee || !date || !hasReason} />
          )}
        </Footer>
      }
    >
      {isFirst && (
        <>
          <Lines
            size={17}
            title="Chọn loại đăng ký"
            text="Khác với chỉnh công thông thường (sửa giờ vào/ra) — đăng ký bổ sung công xử lý các trường hợp bất thường nghiệp vụ cần HR phê duyệt."
          />
          {REGULARIZATION_TYPES.map((each) => (
            <TypeCard key={each.key} type={each} selected={each === type} onPress={() => setType(each)} />
          ))}
        </>
      )}

      {!isFirst && type && (
        <>
          <Panel row shadow="none" border={type.color} bg={type.bg}>
            <SignTile icon={type.icon} color="#FFFFFF" bg={type.color} />
            <Lines title={type.title} titleColor={type.color} text="Phê duyệt 2 cấp: Quản lý + HR Admin" />
          </Panel>
          <Panel caption="Nhân viên">
            {employee ? (
              <View style={styles.person}>
                <PersonRow
                  person={employee}
                  right={
                    <IconButton
                      icon="x"
                      label="Bỏ chọn"
                      size={20}
                      color={grey.g600}
                      onPress={() => setEmployee(null)}
                    />
                  }
                />
              </View>
            ) : (
              TEAM.map((each) => (
                <View key={each.img} style={styles.person}>
                  <PersonRow small person={each} textColor={grey.g500} onPress={() => setEmployee(each)} />
                </View>
              ))
            )}
          </Panel>
          <Panel caption="Ngày áp dụng">
            <PressField value={date} placeholder="Chọn ngày (dd/mm/yyyy)" onPress={() => setDate('20/05/2026')} />
            <Text size={12} color={grey.g500}>
              Chỉ áp dụng trong kỳ lương hiện tại chưa khoá
            </Text>
          </Panel>
          {(type.key === 'absent_to_present' || type.key === 'missing_validation') && (
            <Panel caption="Giờ làm việc thực tế">
              <View style={layout.columns}>
                <PressField
                  half
                  centred
                  label="Bắt đầu"
                  value={start}
                  placeholder="--:--"
                  onPress={() => setStart('06:00')}
                />
                <PressField
                  half
                  centred
                  label="Kết thúc"
                  value={end}
                  placeholder="--:--"
                  onPress={() => setEnd('14:00')}
                />
              </View>
            </Panel>
          )}
          {type.key === 'half_day' && (
            <Panel caption="Nửa ngày làm việc">
              <Choices choices={HALVES} chosen={half} onChoose={setHalf} color={domain.leave} />
              <Text size={12} color={grey.g500}>
                Nửa ngày còn lại sẽ tính phép hoặc vắng có phép
              </Text>
            </Panel>
          )}
          {type.key === 'cong_tac' && (
            <Panel caption="Địa điểm công tác">
              <Field placeholder="VD: Chi nhánh Quận 3, Nhà máy Bình Dương..." />
            </Panel>
          )}
          <Panel caption="Lý do & bằng chứng">
            <ReasonField
              value={reason}
              onChange={setReason}
              placeholder="Mô tả chi tiết lý do, kèm bằng chứng nếu có (ảnh, email xác nhận)..."
              max={500}
              hint={hasReason ? 'Hợp lệ' : 'Tối thiểu 10 ký tự'}
              hintColor={hasReason ? status.approved : error.main}
            />
          </Panel>
          <Note tone="warning" icon="info">
            Đơn sẽ được phê duyệt 2 cấp: Quản lý trực tiếp và HR Admin. Hệ thống tự động chuyển tiếp.
          </Note>
        </>
      )}
    </ProtoFrame>
  );
}

/**
 * Takes the whole entry, so the card needs no lookup of its own.
 */
type CardProps = { type: RegularizationType; selected: boolean; onPress: () => void };

/**
 * A selected card takes its colours from its own entry, so a leave type and an overtime type look
 * different once chosen, while unselected cards share the same greys. The shadow is dropped on
 * selection, when the tinted background and coloured border mark the card instead.
 */
const TypeCard = ({ type: { title, desc, example, icon, color, bg }, selected, onPress }: CardProps) => (
  <Panel
    border={selected ? color : grey.g300}
    bg={selected ? bg : undefined}
    shadow={selected ? 'none' : 'z1'}
    onPress={onPress}
  >
    <View style={layout.row}>
      <SignTile icon={icon} color={selected ? '#FFFFFF' : grey.g600} bg={selected ? color : grey.g200} />
      <Lines size={15} title={title} titleColor={selected ? color : text.primary} />
      {selected && <Sign icon={Check} color={domain.correction} />}
    </View>
    <Text size={12} color={grey.g600}>
      {desc}
    </Text>
    <View style={[styles.example, selected && styles.chosen]}>
      <Text size={12} color={selected ? color : grey.g500} style={styles.italic}>
        {example}
      </Text>
    </View>
  </Panel>
);

/**
 * In the example box chosen comes after example in the style array, so its background wins. It is
 * a translucent black, which darkens whatever tint the selected card has and so works for each
 * type's colour.
 */
const styles = StyleSheet.create({
  person: { paddingHorizontal: 12, borderRadius: 12, backgroundColor: grey.g200 },
  example: { padding: 8, borderRadius: 8, backgroundColor: grey.g200 },
  chosen: { backgroundColor: 'rgba(0,0,0,0.06)' },
  italic: { fontStyle: 'italic' },
});
