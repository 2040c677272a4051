/*
 * Lets a manager reject a batch of sample requests with one shared reason, in two steps. Typing
 * and the quick suggestions write to the same state, and a long enough reason enables the button
 * in the footer. That button merely opens a sheet that repeats the reason, and confirming there
 * closes the sheet and opens the result screen. No request is changed and the reason isn't handed
 * on.
 */
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import Info from 'lucide-react-native/icons/info';
import Plus from 'lucide-react-native/icons/plus';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  ActionButton,
  Avatar,
  Caption,
  DomainLine,
  Footer,
  layout,
  Lines,
  Note,
  ProtoFrame,
  ProtoHeader,
  ProtoSheet,
  PT,
  QuietButton,
  ReasonField,
  Row,
  Rows,
  Sign,
  SignTile,
  Text,
} from '../kit';
import type { Domain } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';
import { isReason } from '../protoRules';

const { status, grey, text } = PT.color;

/**
 * `id` is the key of the row, so it must be unique. `domain` has to be one of the keys of
 * `DOMAINS`.
 */
const SELECTED: { id: number; employee: string; domain: Domain; detail: string }[] = [
  { id: 1, employee: PEOPLE[21].name, domain: 'leave', detail: 'Phép năm · 3 ngày · 28-30/05' },
  { id: 2, employee: PEOPLE[52].name, domain: 'ot', detail: 'Sau ca · 2h · 17/05' },
  { id: 3, employee: PEOPLE[33].name, domain: 'swap', detail: 'Đổi Ca sáng 18/05' },
  { id: 4, employee: PEOPLE[37].name, domain: 'correction', detail: 'Sửa check-out 15/05' },
  { id: 5, employee: PEOPLE[55].name, domain: 'leave', detail: 'Phép cá nhân · 1 ngày · 22/05' },
];
/**
 * Can be computed once, outside the component, because the batch never changes. If the selection
 * became state or a prop, this would have to move inside, as the header, buttons, sheet and
 * captions all show it.
 */
const count = SELECTED.length;

/**
 * Each text is longer than the 10 characters a reason needs, so choosing one enables the button at
 * once. The labels serve as keys and must differ.
 */
const QUICK_REASONS = [
  {
    label: 'Vượt quota',
    text: 'Đơn vượt hạn mức quy định. Vui lòng kiểm tra số dư phép/OT còn lại trước khi gửi.',
  },
  {
    label: 'Sai chính sách',
    text: 'Đơn không tuân thủ chính sách công ty. Vui lòng tham khảo HR hoặc Quản lý trước.',
  },
  { label: 'Sai thời điểm', text: 'Đơn gửi không đúng thời điểm theo quy định (vd phải báo trước X ngày).' },
  { label: 'Thiếu thông tin', text: 'Thông tin trong đơn chưa đầy đủ. Vui lòng bổ sung và gửi đơn mới.' },
];

export default function ManagerApprovalBulkReject() {
  const goProto = useProtoNav();
  // Lives in the screen and not in the sheet, so going back from the sheet to edit finds the text
  // unchanged. A quick suggestion replaces whatever was typed before.
  const [reason, setReason] = useState('');
  const [isAsking, setIsAsking] = useState(false);
  // Spaces at the ends don't count here, so ten spaces leave the button disabled. The same value
  // picks the hint below the field, which keeps hint and button in agreement.
  const isValid = isReason(reason);
  // Shared by dismissing the sheet, going back to edit and confirming. It leaves the reason alone.
  const close = () => setIsAsking(false);

  // The colour of the counter changes from 271 characters on, when fewer than 30 of the 300 are
  // left. It goes by the raw length, including the outer spaces that the validity check ignores.
  return (
    <ProtoFrame
      header={
        <ProtoHeader
          icon={ChevronLeft}
          onBack={() => goProto('MANAGER-APPROVAL-INBOX')}
          title="Từ chối hàng loạt"
          text={`${count} đơn sẽ bị từ chối`}
        />
      }
      footer={
        <Footer>
          <ActionButton
            share={1}
            icon={X}
            label={`Từ chối ${count} đơn`}
            bg={status.rejected}
            shadow="navy"
            disabled={!isValid}
            onPress={() => setIsAsking(true)}
          />
        </Footer>
      }
      over={
        <ProtoSheet visible={isAsking} onClose={close}>
          <View style={layout.columns}>
            <SignTile icon={TriangleAlert} color={status.rejected} bg={status.rejectedBg} tile={48} size={28} />
            <Lines
              size={17}
              title={`Xác nhận từ chối ${count} đơn?`}
              text="Hành động này không thể hoàn tác. NV sẽ nhận thông báo từ chối kèm lý do bạn đã nhập."
            />
          </View>
          <View style={layout.box}>
            <Caption>Lý do gửi NV</Caption>
            <Text size={13} color={text.primary}>
              {reason}
            </Text>
          </View>
          <View style={layout.columns}>
            <QuietButton share={1} label="Quay lại sửa" onPress={close} />
            <ActionButton
              share={2}
              label="Xác nhận từ chối"
              bg={status.rejected}
              onPress={() => {
                // The next screen is pushed on top and this one can stay mounted below it. Without
                // closing first, the sheet would still be open on the way back.
                close();
                // Only the key of the screen goes into the address, so the result screen learns
                // neither the reason nor the batch from here.
                goProto('MANAGER-APPROVAL-BULK-RESULT');
              }}
            />
          </View>
        </ProtoSheet>
      }
    >
      <Note edge tone="danger" icon={TriangleAlert} title="Hành động không thể hoàn tác">
        Từ chối sẽ đóng đơn vĩnh viễn. NV cần tạo đơn mới nếu muốn xin lại.
      </Note>
      <Caption>{`Đơn sẽ từ chối (${count})`}</Caption>
      <Rows>
        {SELECTED.map(({ id, employee, domain, detail }) => (
          <Row key={id} lines={1} left={<Avatar size="sm" name={employee} />} title={employee}>
            <DomainLine domain={domain} detail={detail} />
          </Row>
        ))}
      </Rows>
      <Caption
        required
        right={
          <Text size={11} color={grey.g500}>
            {`Áp dụng cho tất cả ${count} đơn`}
          </Text>
        }
      >
        Lý do từ chối
      </Caption>
      <ReasonField
        refuses
        value={reason}
        onChange={setReason}
        placeholder="VD: Tháng này quota của bộ phận đã hết. Đề nghị các bạn lùi lịch sang tháng sau."
        max={300}
        countColor={reason.length > 270 ? status.pending : undefined}
        hint={isValid ? 'Đủ điều kiện gửi' : 'Cần ít nhất 10 ký tự'}
        hintColor={isValid ? undefined : status.rejected}
      />
      <Caption plain color={grey.g500}>
        Gợi ý nhanh (tap để dùng làm điểm bắt đầu)
      </Caption>
      <View style={layout.wrap}>
        {QUICK_REASONS.map((quick) => (
          <Pressable
            key={quick.label}
            accessibilityRole="button"
            hitSlop={4}
            onPress={() => setReason(quick.text)}
            style={styles.quick}
          >
            <Sign icon={Plus} size={12} color={grey.g600} />
            <Text size={13} weight="semibold" color={grey.g600}>
              {quick.label}
            </Text>
          </Pressable>
        ))}
      </View>
      <Note icon={Info}>
        Mỗi đơn sẽ có nhật ký riêng ghi lý do này. NV nhận thông báo từ chối kèm lý do để hiểu rõ.
      </Note>
    </ProtoFrame>
  );
}

/**
 * The height of at least 40 and the `hitSlop` of 4 above and below make a touch area of 48. The
 * radius is far more than half the height, which gives fully round ends even if larger text makes
 * the chip taller.
 */
const styles = StyleSheet.create({
  quick: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 40,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: grey.g300,
    borderRadius: 999,
    backgroundColor: PT.color.bg.paper,
  },
});
