/*
 * Shows the outcome of a bulk approval: a headline, success and failure counts with a proportional
 * bar, then the failed and the succeeded requests. The counts and the processing time come from
 * `result`, while the two sections are built from the `failed` and `succeeded` lists, so the three
 * inputs have to describe the same batch. `outcomeOf` turns the counts into the headline and its
 * colours. Failed requests are laid out in full as cards, whereas the succeeded ones stay folded
 * behind a toggle, the only state held here. Both kinds of entry lead to the detail screen, and
 * the header and footer buttons both lead back to the inbox.
 */
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Clock from 'lucide-react-native/icons/clock';
import Eye from 'lucide-react-native/icons/eye';
import Info from 'lucide-react-native/icons/info';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  ActionButton,
  Avatar,
  Bar,
  DomainLine,
  Figure,
  Footer,
  layout,
  Lines,
  Note,
  Panel,
  Pill,
  ProtoFrame,
  ProtoHeader,
  PT,
  Row,
  Rows,
  Sign,
  SignTile,
  Text,
} from '../kit';
import { type Domain, DOMAINS } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';

/**
 * Short names for the palette groups. In this module `text` therefore means text colours, which is
 * separate from the `text` prop passed to many kit components.
 */
const { status, grey, text } = PT.color;

/**
 * Default batch. The counts add up to the total (5 + 2 = 7) and equal the lengths of SUCCEEDED and
 * FAILED. Nothing computes one from the other, so a change to a list needs the same change here.
 */
const RESULT = { total: 7, successCount: 5, failCount: 2, processedAt: '09:15 · 17/05/2026' };

/**
 * The `id` serves as React key within its list, and `domain` is the lookup key into DOMAINS for
 * the icon and colours.
 */
type Done = { id: number; employee: string; domain: Domain; detail: string };
/**
 * Adds what only a failure card displays: the short reason becomes the title of the red note and
 * the detail becomes its body.
 */
type Failed = Done & { department: string; failReason: string; failDetail: string };

/**
 * The names are read from PEOPLE by index while the module loads, so the entries used here must
 * exist in that table.
 */
const FAILED: Failed[] = [
  {
    id: 1,
    employee: PEOPLE[21].name,
    department: 'Phục vụ',
    domain: 'leave',
    detail: 'Phép năm · 3 ngày · 25-27/05',
    failReason: 'Không đủ phép',
    failDetail: 'NV chỉ còn 2 ngày phép, yêu cầu 3 ngày',
  },
  {
    id: 2,
    employee: PEOPLE[33].name,
    department: 'Phục vụ',
    domain: 'ot',
    detail: 'Sau ca · 3h · 20/05',
    failReason: 'Vi phạm rule bảo vệ NV',
    failDetail: 'Khoảng nghỉ giữa 2 ca < 12 tiếng theo Luật LĐ',
  },
];

const SUCCEEDED: Done[] = [
  { id: 3, employee: PEOPLE[37].name, domain: 'leave', detail: 'Phép năm · 2 ngày · 28-29/05' },
  { id: 4, employee: PEOPLE[52].name, domain: 'ot', detail: 'Sau ca · 2h · 22/05' },
  { id: 5, employee: PEOPLE[55].name, domain: 'leave', detail: 'Phép không lương · 1 ngày · 30/05' },
  { id: 6, employee: PEOPLE[45].name, domain: 'correction', detail: 'Sửa check-out 15/05' },
  { id: 7, employee: PEOPLE[61].name, domain: 'swap', detail: 'Đổi ca 28/05 ↔ Thắng' },
];

/**
 * Picks the headline from the counts alone. The zero-failure test runs first, so the order of the
 * two tests matters only when both counts are zero. The parameter type follows RESULT, which keeps
 * the function in step with the default data.
 */
function outcomeOf({ successCount, failCount }: typeof RESULT) {
  if (failCount === 0)
    return {
      title: 'Tất cả đã duyệt thành công',
      icon: CircleCheck,
      color: status.working,
      bg: status.workingBg,
    };
  // Reached only with at least one failure, so zero successes here means that the whole batch
  // failed.
  if (successCount === 0)
    return {
      title: 'Không có đơn nào được duyệt',
      icon: CircleAlert,
      color: status.rejected,
      bg: status.rejectedBg,
    };
  // Mixed result: the default 5 successes and 2 failures pass both tests above and end here, in
  // the pending colours.
  return { title: 'Đã hoàn tất duyệt hàng loạt', icon: Clock, color: status.pending, bg: status.pendingBg };
}

/**
 * Each prop falls back to its own default separately. Passing `result` without the lists would put
 * new counts above the default requests, so pass all three together.
 */
type Props = { result?: typeof RESULT; failed?: Failed[]; succeeded?: Done[] };

export default function ManagerApprovalBulkResult({ result = RESULT, failed = FAILED, succeeded = SUCCEEDED }: Props) {
  const goProto = useProtoNav();
  // The succeeded list starts folded, which leaves the failures as the only requests in view at
  // first.
  const [isExpanded, setIsExpanded] = useState(false);
  const { total, successCount, failCount, processedAt } = result;
  // Splits the title from the rest, so that `sign` holds exactly the icon, colour and background
  // that are spread into the SignTile.
  const { title, ...sign } = outcomeOf(result);
  // Depends on the list and not on `failCount`. An empty list gives length 0, which is falsy, so
  // the failure figure turns grey instead of red.
  const failedColor = failed.length ? status.rejected : grey.g500;
  const backToInbox = () => goProto('PROTOTYPE-SCREEN-MANAGER-APPROVAL-INBOX');
  // Carries no request id, so each failure card and each succeeded row opens the detail screen in
  // the same way.
  const openDetail = () => goProto('PROTOTYPE-SCREEN-MANAGER-APPROVAL-DETAIL');

  // The bar shares are percentages of the total: 5 of 7 gives about 71.4 and 2 of 7 about 28.6.
  // The total must be above zero for these divisions to give usable numbers. Each section tests
  // `length > 0` rather than the bare length, because a bare 0 would itself be handed to React
  // Native as a child to render.
  return (
    <ProtoFrame
      header={
        <ProtoHeader
          icon={X}
          iconLabel="Đóng"
          onBack={backToInbox}
          title="Kết quả duyệt hàng loạt"
          text={`Đã xử lý ${total} đơn lúc ${processedAt}`}
        />
      }
      footer={
        <Footer>
          <ActionButton share={1} icon={ChevronLeft} label="Về Hộp duyệt đơn" shadow="primary" onPress={backToInbox} />
        </Footer>
      }
    >
      <View style={layout.row}>
        <SignTile {...sign} tile={56} size={28} />
        <Lines size={17} title={title} text="Mỗi đơn được kiểm tra điều kiện độc lập" />
      </View>
      <Panel>
        <View style={layout.columns}>
          <Figure
            labelFirst
            size={28}
            sign={<Sign icon={Check} size={16} color={status.working} strokeWidth={3} />}
            label="Thành công"
            value={successCount}
            unit={` / ${total} đơn`}
            color={status.working}
            bg={status.workingBg}
          />
          <Figure
            labelFirst
            size={28}
            sign={<Sign icon={X} size={16} color={failedColor} />}
            label="Thất bại"
            value={failCount}
            unit={` / ${total} đơn`}
            color={failedColor}
            bg={failed.length ? status.rejectedBg : grey.g200}
          />
        </View>
        <Bar
          parts={[
            { share: (successCount / total) * 100, color: status.working },
            { share: (failCount / total) * 100, color: status.rejected },
          ]}
        />
      </Panel>
      {failed.length > 0 && (
        <>
          <View style={layout.row}>
            <Sign icon={TriangleAlert} size={16} color={status.rejected} />
            <SectionTitle>Đơn thất bại</SectionTitle>
            <Pill text={failed.length} color="#FFFFFF" bg={status.rejected} />
          </View>
          <Text size={12} color={grey.g600}>
            Hệ thống bỏ qua các đơn này vì không thoả điều kiện. Cần xem chi tiết và xử lý thủ công.
          </Text>
          {failed.map((item) => (
            <FailedCard key={item.id} {...item} onOpen={openDetail} />
          ))}
        </>
      )}
      {succeeded.length > 0 && (
        <Pressable
          accessibilityRole="button"
          aria-expanded={isExpanded}
          onPress={() => setIsExpanded(!isExpanded)}
          style={[layout.row, styles.toggle]}
        >
          <Sign icon={Check} size={16} color={status.working} strokeWidth={3} />
          <SectionTitle>Đơn thành công</SectionTitle>
          <Pill text={succeeded.length} color={status.working} bg={status.workingBg} />
          <View style={layout.fill} />
          <Sign icon={isExpanded ? ChevronUp : ChevronDown} size={18} color={grey.g500} />
        </Pressable>
      )}
      {succeeded.length > 0 && isExpanded && (
        <Rows>
          {succeeded.map(({ id, employee, domain, detail }) => {
            // Icon and colours come from the shared domain table, so a row needs to store only the
            // domain key.
            const { icon, hex, bg } = DOMAINS[domain];
            return (
              <Row
                key={id}
                lines={1}
                left={<Avatar size="sm" name={employee} />}
                title={employee}
                text={detail}
                textColor={grey.g500}
                right={
                  <>
                    <SignTile icon={icon} color={hex} bg={bg} tile={20} size={11} />
                    <Sign icon={Check} size={18} color={status.working} strokeWidth={3} />
                  </>
                }
                onPress={openDetail}
              />
            );
          })}
        </Rows>
      )}
      <Note icon={Info}>
        Mỗi đơn có nhật ký riêng ghi nhận hành động <Text weight="bold">Duyệt hàng loạt</Text>
        {` bởi bạn lúc ${processedAt}. NV đã được thông báo cho các đơn thành công.`}
      </Note>
    </ProtoFrame>
  );
}

/**
 * Accepts a plain string only, since it calls `toUpperCase` on its children. Being a const, it is
 * assigned after the screen function is defined, which works because the screen reads it during
 * rendering, once the module has loaded.
 */
const SectionTitle = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" size={13} weight="bold" color={text.primary}>
    {children.toUpperCase()}
  </Text>
);

/**
 * Takes the fields of a failed request directly as props, which lets the list spread an item into
 * the card.
 */
type CardProps = Failed & { onOpen: () => void };

/**
 * Puts the reason for the failure between the request summary and the link to its details. Only
 * the bottom link is pressable, not the card as a whole, and the card leaves navigation to
 * `onOpen`.
 */
const FailedCard = ({ employee, department, domain, detail, failReason, failDetail, onOpen }: CardProps) => (
  <Panel stripe={status.rejected}>
    <View style={layout.columns}>
      <Avatar name={employee} />
      <Lines title={employee} text={department} textColor={grey.g500}>
        <DomainLine domain={domain} detail={detail} />
      </Lines>
    </View>
    <Note tone="danger" icon={CircleAlert} title={failReason}>
      {failDetail}
    </Note>
    <Pressable accessibilityRole="button" onPress={onOpen} style={[layout.ruled, layout.row, styles.open]}>
      <Sign icon={Eye} size={14} color={grey.g600} strokeWidth={2} />
      <Text size={13} weight="semibold" color={grey.g600}>
        Xem chi tiết đơn
      </Text>
    </Pressable>
  </Panel>
);

/**
 * The minimum heights keep both text-sized controls tall enough to tap comfortably, and still let
 * them grow with larger text.
 */
const styles = StyleSheet.create({
  toggle: { minHeight: 48 },
  open: { justifyContent: 'center', minHeight: 44 },
});
