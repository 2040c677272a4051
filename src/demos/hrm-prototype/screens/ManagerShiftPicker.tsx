/*
 * Lets a manager give one person a shift by choosing a member of staff, a day and a template.
 * These three values are checked together at every render, and the verdict decides what else
 * appears: a panel with the outcome, a required reason for an exception, and whether the create
 * button works. The member is chosen in a sheet with a search field. Creating raises a toast and
 * asks for the return to the roster.
 */
import Calendar from 'lucide-react-native/icons/calendar';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleX from 'lucide-react-native/icons/circle-x';
import Search from 'lucide-react-native/icons/search';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  ActionButton,
  Avatar,
  Caption,
  Field,
  Footer,
  layout,
  Lines,
  Note,
  Panel,
  ProtoFrame,
  ProtoHeader,
  ProtoSheet,
  PT,
  ReasonField,
  Row,
  Sign,
  Text,
  TextTile,
  Toast,
} from '../kit';
import { BRANCH, PEOPLE } from '../protoPeople';
import { isReason, validateShift } from '../protoRules';
import { useProtoLater } from '../useProtoLater';

const { primary, domain, success, status, grey } = PT.color;

/**
 * The const assertion keeps the entries read-only. The screen marks the chosen member by object
 * identity, so choose from this array and don't build copies of its entries.
 */
const STAFF = [
  { id: 1, name: PEOPLE[44].name, position: 'Barista', weekHours: 32 },
  { id: 2, name: PEOPLE[21].name, position: 'NV phục vụ', weekHours: 28 },
  { id: 3, name: PEOPLE[55].name, position: 'Tạp vụ', weekHours: 24 },
  { id: 4, name: PEOPLE[33].name, position: 'NV phục vụ', weekHours: 40 },
  { id: 5, name: PEOPLE[61].name, position: 'Phụ bếp', weekHours: 40 },
  { id: 6, name: PEOPLE[28].name, position: 'Barista', weekHours: 35 },
  { id: 7, name: PEOPLE[15].name, position: 'Thu ngân', weekHours: 30 },
  { id: 8, name: PEOPLE[52].name, position: 'Bếp trưởng', weekHours: 45 },
] as const;
/**
 * A union of the literal entries above, so an object made up elsewhere doesn't fit unless it
 * equals one of them.
 */
type Member = (typeof STAFF)[number];

/**
 * The code serves as React key and must stay unique. For display, time and duration are joined as
 * they stand, and the duration isn't derived from the time: CF spans 9 hours but says 8h because
 * of its one-hour break.
 */
const TEMPLATES = [
  { code: 'CS', label: 'Ca sáng', time: '07:00 – 12:00', duration: '5h' },
  { code: 'CC', label: 'Ca chiều', time: '14:00 – 18:00', duration: '4h' },
  { code: 'CT', label: 'Ca tối', time: '18:00 – 22:00', duration: '4h' },
  { code: 'CG', label: 'Ca gãy', time: '07:00–11:00 · 17:00–21:00', duration: '8h' },
  { code: 'CF', label: 'Ca full', time: '08:00 – 17:00', duration: '8h (nghỉ 1h trưa)' },
] as const;
type Template = (typeof TEMPLATES)[number];

/**
 * Needs an entry for every status that validateShift can return, as ValidationPanel looks it up
 * directly. In the panel, color is used for the tier badge and iconColor for the icon; the two
 * differ only for a pass.
 */
const VERDICTS = {
  pass: { tone: 'success', icon: CircleCheck, color: success.dark, iconColor: success.main },
  warning: { tone: 'warning', icon: TriangleAlert, color: status.pending, iconColor: status.pending },
  blocked: { tone: 'danger', icon: CircleX, color: status.rejected, iconColor: status.rejected },
} as const;

/**
 * Shared by the form and the search list so that both describe a person alike, for example
 * "Barista · 32h tuần này".
 */
const workOf = ({ position, weekHours }: Member) => `${position} · ${weekHours}h tuần này`;

/**
 * Keeps the raw inputs in state and derives everything else, so no effect is needed to keep
 * verdict, button and reason field in step.
 */
export default function ManagerShiftPicker() {
  const { goNow, goLater } = useProtoLater(1200);
  const { top } = useSafeAreaInsets();
  // The explicit type is needed: from STAFF[0] alone TypeScript would infer that single literal
  // entry and reject the other members.
  const [member, setMember] = useState<Member>(STAFF[0]);
  // Free text from the field, so validateShift also receives half-typed dates such as "2026-05-"
  // while the user is editing.
  const [day, setDay] = useState('2026-05-21');
  const [template, setTemplate] = useState<Template>(TEMPLATES[0]);
  // Kept when the reason field disappears, so if another choice brings back a warning, the earlier
  // text is there again.
  const [reason, setReason] = useState('');
  const [isChoosing, setIsChoosing] = useState(false);
  // Changed only through the search field. Picking a member or closing the sheet leaves it alone,
  // so the filter is still set when the sheet is opened again.
  const [query, setQuery] = useState('');
  const [isCreated, setIsCreated] = useState(false);

  // May be empty, in which case no panel is drawn and nothing can be created. Recomputing it on
  // each render means that it can't lag behind a changed member, day or template.
  const verdict = validateShift(member, day, template);
  const needsReason = verdict?.status === 'warning';
  const hasReason = isReason(reason);
  // No verdict or a blocked one gives false, and a pass gives true without looking at the reason.
  // A warning gives true once isReason accepts the text, so an unfinished reason left over from an
  // earlier warning doesn't hold up a pass.
  const canCreate = !!verdict && verdict.status !== 'blocked' && (!needsReason || hasReason);

  // Lowered once here, and each value is lowered in the filter, so case doesn't matter. Accents
  // do: "bếp" finds the positions Phụ bếp and Bếp trưởng, while "bep" matches neither.
  const sought = query.toLowerCase();
  // One hit in name or position is enough. An empty query is contained in every string, so the
  // full list of 8 shows before anything is typed.
  const matches = STAFF.filter(({ name, position }) =>
    [name, position].some((value) => value.toLowerCase().includes(sought)),
  );

  // The toast is placed at top + 100, which keeps it below the system area: an inset of 47 puts it
  // at 147. It is drawn outside the form's scrolling content, next to the sheet.
  return (
    <ProtoFrame
      header={
        <ProtoHeader icon={ChevronLeft} onBack={() => goNow('MANAGER-ROSTER')} title="Xếp ca thủ công" text={BRANCH} />
      }
      footer={
        <Footer>
          <ActionButton
            share={1}
            icon={Check}
            label="Tạo ca làm việc"
            shadow="primary"
            disabled={!canCreate}
            onPress={() => {
              // Set before the navigation is requested, so that the confirmation appears on this
              // screen. The handler has no check of its own and depends on the button being
              // disabled.
              setIsCreated(true);
              goLater('MANAGER-ROSTER');
            }}
          />
        </Footer>
      }
      over={
        <>
          {isCreated && (
            <Toast
              top={top + 100}
              icon={CircleCheck}
              iconColor={success.main}
              title="Đã xếp ca thành công"
              text={`${member.name} đã được thông báo`}
            />
          )}
          <ProtoSheet
            visible={isChoosing}
            height="75%"
            onClose={() => setIsChoosing(false)}
            head={
              <>
                <Lines size={17} title="Chọn nhân viên" text={`${STAFF.length} NV đang làm việc tại ${BRANCH}`} />
                <Field
                  left={<Sign icon={Search} size={16} color={grey.g500} strokeWidth={2} />}
                  placeholder="Tìm theo tên hoặc chức danh"
                  value={query}
                  onChange={setQuery}
                />
              </>
            }
          >
            <View>
              {matches.length === 0 && (
                <Text size={13} color={grey.g600}>
                  Không tìm thấy NV phù hợp
                </Text>
              )}
              {matches.map((each) => (
                <View key={each.id} style={[styles.member, each === member && styles.chosen]}>
                  <Row
                    lines={1}
                    left={<Avatar name={each.name} />}
                    title={each.name}
                    text={workOf(each)}
                    right={each === member && <Sign icon={Check} color={primary.main} strokeWidth={3} />}
                    onPress={() => {
                      // Stores the entry of STAFF itself, not a copy, which is what makes the
                      // identity test for the check mark work.
                      setMember(each);
                      setIsChoosing(false);
                    }}
                  />
                </View>
              ))}
            </View>
          </ProtoSheet>
        </>
      }
    >
      <Caption required>Nhân viên</Caption>
      <Panel row onPress={() => setIsChoosing(true)}>
        <Avatar name={member.name} />
        <Lines title={member.name} text={workOf(member)} />
        <Sign icon={ChevronDown} size={18} color={grey.g400} />
      </Panel>
      <Caption required>Ngày làm việc</Caption>
      <Field
        left={<Sign icon={Calendar} size={18} color={primary.main} strokeWidth={2} />}
        placeholder="YYYY-MM-DD"
        value={day}
        onChange={setDay}
      />
      <Caption required>Ca mẫu</Caption>
      {TEMPLATES.map((each) => (
        <TemplateCard key={each.code} template={each} selected={each === template} onSelect={() => setTemplate(each)} />
      ))}
      {verdict && <ValidationPanel {...verdict} />}
      {needsReason && (
        <>
          <Caption required>Lý do phê chuẩn ngoại lệ</Caption>
          <ReasonField
            refuses
            value={reason}
            onChange={setReason}
            placeholder="VD: Đợt cao điểm cuối tuần, cần thêm nhân lực ca tối. NV đã đồng ý nhận thêm ca."
            max={300}
            hint={hasReason ? 'Đủ điều kiện gửi' : 'Cần ít nhất 10 ký tự'}
            hintColor={hasReason ? undefined : status.rejected}
          />
        </>
      )}
    </ProtoFrame>
  );
}

/**
 * The card doesn't know which template is chosen; the screen compares objects and passes the
 * result in as selected.
 */
type CardProps = { template: Template; selected: boolean; onSelect: () => void };

/**
 * Draws the choice like a radio button. The empty ring stays in place when the card isn't
 * selected, so the text doesn't shift when the mark is filled.
 */
const TemplateCard = ({ template: { code, label, time, duration }, selected, onSelect }: CardProps) => (
  <Panel
    row
    shadow="none"
    border={selected ? domain.attendance : PT.color.divider}
    bg={selected ? domain.attendanceBg : undefined}
    onPress={onSelect}
  >
    <TextTile text={code} color="#FFFFFF" bg={domain.attendance} />
    <Lines title={label} text={`${time} · ${duration}`} />
    <View style={[styles.mark, selected && styles.marked]}>
      {selected && <Sign icon={Check} size={12} color="#FFFFFF" strokeWidth={3.5} />}
    </View>
  </Panel>
);

/**
 * The props are exactly a non-empty verdict, so a field added to the result of validateShift
 * reaches this panel through the spread. Its status is renamed because the plain name would hide
 * the palette's status colours.
 */
function ValidationPanel({ status: outcome, message, detail, tier }: NonNullable<ReturnType<typeof validateShift>>) {
  const { tone, icon, color, iconColor } = VERDICTS[outcome];
  // The badge is left out when the verdict has no tier. Its border colour is set inline, since it
  // depends on the outcome and can't sit in the static styles.
  return (
    <Note
      edge
      tone={tone}
      icon={icon}
      iconColor={iconColor}
      title={message}
      badge={
        tier && (
          <View style={[styles.tier, { borderColor: color }]}>
            <Text size={10} weight="bold" color={color}>
              {tier}
            </Text>
          </View>
        )
      }
    >
      {detail}
    </Note>
  );
}

/**
 * The radius of mark is half its width, which makes it a circle. The marked style must be applied
 * after it, as it overrides the grey border.
 */
const styles = StyleSheet.create({
  member: { paddingHorizontal: 8, borderRadius: 12 },
  chosen: { backgroundColor: primary.lighter },
  mark: { ...layout.center, width: 20, height: 20, borderWidth: 2, borderColor: grey.g300, borderRadius: 10 },
  marked: { borderColor: domain.attendance, backgroundColor: domain.attendance },
  tier: { paddingHorizontal: 5, borderWidth: 1, borderRadius: 6, opacity: 0.7 },
});
