/*
 * Shows an employee's notifications, some of which ask a question that can be answered in place.
 * The list is copied from sample data into state, and pressing a row expands it by id. An expanded
 * row that still has details renders a question, whose two buttons report the choice back to the
 * screen. The screen then replaces that notice with a settled version, which removes the question
 * and lowers the unread badge. Answers live only in this component's state, so a fresh mount
 * starts from the sample data again.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton, Fact, layout, NoticeRow, Pill, ProtoFrame, ProtoHeader, PT, Rows, Text } from '../kit';
import { type Domain, DOMAINS } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { MANAGER, PEOPLE } from '../protoPeople';

const { status } = PT.color;

type StaffNotice = {
  /**
   * Used both as the React key and as the value that marks the expanded row, so it must be unique.
   */
  id: number;
  domain: Domain;
  /**
   * 'consent' asks about overtime that a manager registered and 'request' about a colleague's
   * swap; the others are final results. It picks the wording, while the presence of detail decides
   * whether there is a question at all.
   */
  outcome: 'consent' | 'request' | 'approved' | 'rejected' | 'completed';
  title: string;
  body: string;
  time: string;
  /**
   * Unread notices make up the header badge. Opening a row doesn't change this; answering does.
   */
  read: boolean;
  /** Only while the employee still has to answer. */
  detail?: Detail;
};

/**
 * All fields are optional because the two kinds of question use different ones: overtime fills
 * date to quota, a swap fills from and the two shifts.
 */
type Detail = Partial<
  Record<'date' | 'type' | 'hours' | 'time' | 'reason' | 'quota' | 'from' | 'yourShift' | 'theirShift', string>
>;

/**
 * The first two entries carry detail and are unread, so the badge starts at 2. Names are taken
 * from PEOPLE by position and change if that list is reordered.
 */
const NOTICES: StaffNotice[] = [
  {
    id: 1,
    domain: 'ot',
    outcome: 'consent',
    title: 'Tăng ca do QL đăng ký',
    body: `QL ${MANAGER} đăng ký 2h tăng ca sau ca cho bạn ngày 27/05 (14:00–16:00). Lý do: Phục vụ sự kiện.`,
    time: '5 phút trước',
    read: false,
    detail: {
      date: '27/05/2026',
      type: 'Sau ca',
      hours: '2h',
      time: '14:00–16:00',
      reason: 'Phục vụ sự kiện tối',
      quota: '20/40h tháng · 144/200h năm',
    },
  },
  {
    id: 2,
    domain: 'swap',
    outcome: 'request',
    title: 'Đề xuất đổi ca',
    body: `${PEOPLE[33].name} muốn đổi Ca chiều 28/05 lấy Ca sáng 28/05 của bạn.`,
    time: '1 giờ trước',
    read: false,
    detail: {
      from: PEOPLE[33].name,
      yourShift: 'Ca sáng 28/05 (06:00–14:00)',
      theirShift: 'Ca chiều 28/05 (14:00–22:00)',
    },
  },
  {
    id: 3,
    domain: 'leave',
    outcome: 'approved',
    title: 'Đơn nghỉ phép đã duyệt',
    body: `Phép năm 1 ngày (26/05) đã được QL ${MANAGER} phê duyệt.`,
    time: '3 giờ trước',
    read: true,
  },
  {
    id: 4,
    domain: 'ot',
    outcome: 'rejected',
    title: 'Đơn tăng ca bị từ chối',
    body: '2h tăng ca ngày 20/05 bị từ chối. Lý do: Vượt quota tháng.',
    time: 'Hôm qua',
    read: true,
  },
  {
    id: 5,
    domain: 'correction',
    outcome: 'approved',
    title: 'Chỉnh công đã duyệt',
    body: 'Đơn sửa check-out ngày 22/05 đã được phê duyệt.',
    time: 'Hôm qua',
    read: true,
  },
  {
    id: 6,
    domain: 'swap',
    outcome: 'completed',
    title: 'Đổi ca thành công',
    body: `Ca sáng 15/05 đã đổi với Ca chiều ${PEOPLE[37].name}. Lịch đã cập nhật.`,
    time: '3 ngày trước',
    read: true,
  },
];

/**
 * The consent and request keys match the two outcomes that can be answered, and each holds the
 * title for that kind of notice. "as const" keeps the outcomes literal, so the settled notice
 * still fits StaffNotice.
 */
const ANSWERS = {
  accept: {
    outcome: 'approved',
    consent: 'Đã đồng ý tăng ca',
    request: 'Đã chấp nhận đổi ca',
    body: 'Đơn chuyển sang luồng phê duyệt.',
  },
  reject: {
    outcome: 'rejected',
    consent: 'Đã từ chối tăng ca',
    request: 'Đã từ chối đổi ca',
    body: 'Đã thông báo cho người gửi.',
  },
} as const;
type Answer = keyof typeof ANSWERS;

export default function StaffNotifications() {
  const goProto = useProtoNav();
  const [notices, setNotices] = useState(NOTICES);
  // A single id rather than a set, so opening one row closes the one that was open.
  const [expanded, setExpanded] = useState<number | null>(null);
  // Counted from the list on each render, so the badge can't disagree with the notices.
  const unread = notices.filter(({ read }) => !read).length;

  const answer = (answered: StaffNotice, how: Answer) => {
    // Taking out outcome and body leaves just the two titles in the rest object.
    const { outcome, body, ...titles } = ANSWERS[how];
    // Accepting overtime gives "Đã đồng ý tăng ca", while accepting a swap gives "Đã chấp nhận đổi
    // ca".
    const title = titles[answered.outcome === 'consent' ? 'consent' : 'request'];
    // Clearing detail takes the question away, so the same notice can't be answered twice. The id,
    // domain and time carry over, which keeps the row's key and icon.
    const settled = { ...answered, outcome, title, body, read: true, detail: undefined };
    // Matches by object identity, which works because the answered notice comes from the list of
    // the same render. The other notices stay the same objects and the order doesn't change.
    setNotices(notices.map((notice) => (notice === answered ? settled : notice)));
    setExpanded(null);
  };

  return (
    <ProtoFrame
      wide
      gap={0}
      header={
        <ProtoHeader
          centred
          icon={ArrowLeft}
          onBack={() => goProto('STAFF-HOME')}
          title="Thông báo"
          badge={unread > 0 && <Pill text={unread} color="#FFFFFF" bg={status.rejected} />}
        />
      }
    >
      {notices.map((notice) => {
        // Only title, body, time and read remain in texts and go to the row. The fields taken out
        // are used here for the key, the colours and the question.
        const { id, domain, outcome, detail, ...texts } = notice;
        const { icon, hex, bg } = DOMAINS[domain];
        // Pressing the open row again resets expanded to null and closes it. A notice without
        // detail can be pressed too, but has nothing more to show.
        return (
          <NoticeRow
            key={id}
            {...texts}
            icon={icon}
            color={hex}
            bg={bg}
            onPress={() => setExpanded(id === expanded ? null : id)}
          >
            {id === expanded && detail && (
              <Question
                domain={domain}
                isConsent={outcome === 'consent'}
                detail={detail}
                onAnswer={(how) => answer(notice, how)}
              />
            )}
          </NoticeRow>
        );
      })}
    </ProtoFrame>
  );
}

type QuestionProps = { domain: Domain; isConsent: boolean; detail: Detail; onAnswer: (how: Answer) => void };

/**
 * Keeps no state of its own. It passes up only which button was pressed, and the parent's callback
 * already knows the notice.
 */
function Question({ domain, isConsent, detail, onAnswer }: QuestionProps) {
  const { hex, bg } = DOMAINS[domain];
  // The fallbacks matter in the hours line, where a missing value would otherwise print as
  // "undefined" inside the template. The sample notice gives "14:00–16:00 (2h)".
  const facts = isConsent
    ? [
        { label: 'Ngày', value: detail.date },
        { label: 'Loại', value: detail.type },
        { label: 'Giờ', value: `${detail.time ?? ''} (${detail.hours ?? ''})` },
        { label: 'Lý do', value: detail.reason },
        { label: 'Quỹ OT', value: detail.quota },
      ]
    : [
        { label: 'Từ', value: detail.from },
        { label: 'Ca bạn giao', value: detail.yourShift },
        { label: 'Ca bạn nhận', value: detail.theirShift },
      ];
  return (
    <View style={styles.question}>
      <View style={[styles.head, { backgroundColor: bg }]}>
        <Text size={12} weight="bold" color={hex}>
          {isConsent ? 'Chi tiết đơn tăng ca' : 'Chi tiết đề xuất đổi ca'}
        </Text>
      </View>
      <View style={styles.facts}>
        <Rows bare>
          {facts.map((fact) => (
            <Fact key={fact.label} {...fact} width={isConsent ? 55 : 70} />
          ))}
        </Rows>
        <View style={layout.columns}>
          <ActionButton
            share={1}
            label="Từ chối"
            color={status.rejected}
            bg={status.rejectedBg}
            onPress={() => onAnswer('reject')}
          />
          <ActionButton
            share={1}
            label={isConsent ? 'Đồng ý' : 'Chấp nhận'}
            bg={status.approved}
            onPress={() => onAnswer('accept')}
          />
        </View>
      </View>
    </View>
  );
}

/**
 * Hiding the overflow clips the tinted heading to the box's rounded corners, since the heading has
 * square ones.
 */
const styles = StyleSheet.create({
  question: {
    marginHorizontal: 16,
    marginBottom: 14,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: PT.color.divider,
    borderRadius: 12,
    backgroundColor: PT.color.bg.paper,
  },
  head: { paddingHorizontal: 12, paddingVertical: 8 },
  facts: { gap: 6, padding: 12, paddingTop: 4 },
});
