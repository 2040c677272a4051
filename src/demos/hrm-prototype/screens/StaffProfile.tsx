/*
 * Renders one employee's profile in two modes, a read-only list of sections and an edit form, and
 * a single isEditing flag in the screen component picks between them. The header gets that flag
 * and its setter, so its button and the body switch together. Phone, email and address live in the
 * screen's state: the form fields write to them on each change, and the list builds its subtitles
 * from the same values. Saving shows a confirmation banner over the still open form, and a timer
 * then closes both. The edits stay in component state, so they last as long as the screen is
 * mounted.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import Camera from 'lucide-react-native/icons/camera';
import Check from 'lucide-react-native/icons/check';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Lock from 'lucide-react-native/icons/lock';
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  ActionButton,
  Caption,
  Face,
  Field,
  IconButton,
  layout,
  Panel,
  ProtoFrame,
  PT,
  Row,
  Rows,
  Sign,
  SignTile,
  Text,
} from '../kit';
import { DOMAINS, PROFILE_TONE } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { BRANCH, PEOPLE } from '../protoPeople';

/**
 * The palette's bg is renamed to ground because the list items below carry a bg field of their
 * own, which the row loop destructures under that name.
 */
const { status, error, grey, text, bg: ground } = PT.color;

/**
 * Picked by position, so reordering PEOPLE changes whose name and picture this screen shows. It is
 * read once when the module loads, and the constants below build on it.
 */
const EMPLOYEE = PEOPLE[47];
const BIRTH_DATE = '15/03/1998';

/**
 * Each entry is spread straight into a LockedRow, so its keys must match that component's props.
 * The label is also the React key and has to stay unique.
 */
const LOCKED_FACTS = [
  { label: 'Họ và tên', value: EMPLOYEE.name },
  { label: 'Ngày sinh', value: BIRTH_DATE },
];

/**
 * Only an item with a screen can be pressed, because the row gets an undefined onPress without
 * one. The icon, hex and bg feed the tile on the left of the row.
 */
type Item = { label: string; sub: string; icon: string; hex: string; bg: string; screen?: string };

/**
 * A function rather than a constant, because the contact and address subtitles follow the edited
 * state and are rebuilt on each read-only render. The address is cut to 35 characters before the
 * dots, so the initial one reads "146 Lò Đúc, Phạm Đình Hổ, Hai Bà Tr...". The domain objects are
 * spread first so that the label and sub written after them win; what remains of the spread
 * supplies icon and colours. Titles, and labels within a section, serve as React keys.
 */
const sectionsOf = (phone: string, email: string, address: string): { title: string; items: Item[] }[] => [
  {
    title: 'Thông tin cá nhân',
    items: [
      {
        label: 'Thông tin cơ bản',
        sub: `${EMPLOYEE.name} · ${BIRTH_DATE}`,
        icon: 'solar:user-bold-duotone',
        ...PROFILE_TONE,
      },
      { label: 'Liên lạc', sub: `${phone} · ${email}`, icon: 'solar:phone-bold-duotone', ...PROFILE_TONE },
      { label: 'Địa chỉ', sub: `${address.slice(0, 35)}...`, icon: 'solar:map-point-bold-duotone', ...PROFILE_TONE },
    ],
  },
  {
    title: 'Công việc',
    items: [
      {
        label: 'Hợp đồng lao động',
        sub: 'HĐLĐ không xác định thời hạn',
        icon: 'solar:document-text-bold-duotone',
        ...PROFILE_TONE,
      },
      {
        label: 'Bổ nhiệm & Chức danh',
        sub: `Phục vụ · ${BRANCH}`,
        icon: 'solar:buildings-bold-duotone',
        ...PROFILE_TONE,
      },
    ],
  },
  {
    title: 'Nghỉ phép & Tăng ca',
    items: [
      { ...DOMAINS.leave, label: 'Quỹ phép', sub: '7 ngày khả dụng / 14 ngày tổng' },
      {
        ...DOMAINS.ot,
        label: 'Quỹ tăng ca',
        sub: '18h / 40h tháng · 142h / 200h năm',
        screen: 'STAFF-OT-QUOTA',
      },
    ],
  },
];

export default function StaffProfile() {
  const goProto = useProtoNav();
  const { top } = useSafeAreaInsets();
  // Drives the header button, the camera badge and the choice between form and list, so it has to
  // live above all of them.
  const [isEditing, setIsEditing] = useState(false);
  // Held here and not in the form, since the form unmounts when editing ends while the list still
  // needs the values.
  const [phone, setPhone] = useState('0912 345 678');
  const [email, setEmail] = useState('hoanglong@example.com');
  const [address, setAddress] = useState('146 Lò Đúc, Phạm Đình Hổ, Hai Bà Trưng, Hà Nội');
  // Independent of isEditing: the banner sits above both modes, and only the timer in save takes
  // it down again.
  const [isSaved, setIsSaved] = useState(false);

  // Takes no arguments because the fields have already written their values to state by the time
  // the button is pressed.
  const save = () => {
    setIsSaved(true);
    // The two seconds keep the form and the banner on screen together, so the confirmation can be
    // read before the list replaces the form.
    setTimeout(() => {
      setIsSaved(false);
      setIsEditing(false);
    }, 2000);
  };

  // The status strip is as high as the top inset but at least 12: an inset of 47 gives 47, an
  // inset of 0 gives 12.
  return (
    <ProtoFrame wide noStatusBar gap={0} header={<View style={[styles.statusBar, { height: Math.max(top, 12) }]} />}>
      <Header isEditing={isEditing} onEdit={setIsEditing} />
      <View style={styles.content}>
        {isSaved && (
          <View accessibilityLiveRegion="polite" style={styles.saved}>
            <Sign icon={Check} size={16} color={status.working} />
            <Text size={13} weight="semibold" color={status.working} style={layout.shrink}>
              Đã lưu thành công! Đang đồng bộ...
            </Text>
          </View>
        )}
        {isEditing ? (
          <>
            <Section title="Thông tin cơ bản (khoá)">
              <Rows>
                {LOCKED_FACTS.map((fact) => (
                  <LockedRow key={fact.label} {...fact} />
                ))}
              </Rows>
            </Section>
            <Section title="Liên lạc (chỉnh sửa được)">
              <Panel>
                <Field label="Số điện thoại" value={phone} onChange={setPhone} />
                <Field label="Email" value={email} onChange={setEmail} />
              </Panel>
            </Section>
            <Section title="Địa chỉ">
              <Panel>
                <Field multiline label="Địa chỉ thường trú" value={address} onChange={setAddress} />
              </Panel>
            </Section>
            <ActionButton label="Lưu thay đổi" onPress={save} />
          </>
        ) : (
          <>
            {sectionsOf(phone, email, address).map(({ title, items }) => (
              <Section key={title} title={title}>
                <Rows>
                  {items.map(({ label, sub, icon, hex, bg, screen }) => (
                    <Row
                      key={label}
                      lines={1}
                      left={<SignTile icon={icon} color={hex} bg={bg} />}
                      title={label}
                      text={sub}
                      textColor={grey.g500}
                      right={<Sign icon={ChevronRight} size={14} color={grey.g400} strokeWidth={2} />}
                      onPress={screen ? () => goProto(screen) : undefined}
                    />
                  ))}
                </Rows>
              </Section>
            ))}
            <ActionButton
              icon="solar:logout-bold-duotone"
              iconColor={status.rejected}
              label="Đăng xuất"
              color={error.main}
              bg={error.lighter}
            />
          </>
        )}
      </View>
    </ProtoFrame>
  );
}

/**
 * Keeps no state of its own: onEdit is the parent's setter, called with true to open the form and
 * false to leave it. The back button goes to the settings screen by name, whatever screen was open
 * before.
 */
function Header({ isEditing, onEdit }: { isEditing: boolean; onEdit: (edit: boolean) => void }) {
  const goProto = useProtoNav();
  return (
    <LinearGradient colors={['#001F3F', '#002E5C']} style={styles.header}>
      <View style={layout.spread}>
        <IconButton
          icon={ArrowLeft}
          label="Quay lại"
          size={18}
          color="#FFFFFF"
          bg="rgba(255,255,255,0.12)"
          onPress={() => goProto('STAFF-SETTINGS')}
        />
        {isEditing ? (
          <ActionButton
            small
            label="Huỷ"
            color="rgba(255,255,255,0.7)"
            bg="transparent"
            onPress={() => onEdit(false)}
          />
        ) : (
          <ActionButton small label="Chỉnh sửa" bg="rgba(255,255,255,0.15)" onPress={() => onEdit(true)} />
        )}
      </View>
      <View style={styles.persona}>
        <View style={styles.ring}>
          <Face img={EMPLOYEE.img} size="xl" />
          {isEditing && (
            <Pressable accessibilityRole="button" accessibilityLabel="Đổi ảnh" hitSlop={10} style={styles.camera}>
              <Sign icon={Camera} size={14} color="#FFFFFF" strokeWidth={2} />
            </Pressable>
          )}
        </View>
        <Text accessibilityRole="header" size={20} weight="bold" color="#FFFFFF" style={layout.textCenter}>
          {EMPLOYEE.name}
        </Text>
        <Text size={13} color="rgba(255,255,255,0.7)" style={layout.textCenter}>
          {`Phục vụ · ${BRANCH}`}
        </Text>
      </View>
      <View style={styles.sheet} />
    </LinearGradient>
  );
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Caption color={grey.g500}>{title}</Caption>
    {children}
  </View>
);

/**
 * Plain text with no press handler, used in edit mode for facts that can't be changed here. The
 * note on the right sends the reader to HR instead.
 */
const LockedRow = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.locked}>
    <Sign icon={Lock} size={14} color={grey.g500} strokeWidth={2} />
    <View style={layout.fill}>
      <Text size={11} color={grey.g500}>
        {label}
      </Text>
      <Text size={14} color={grey.g600}>
        {value}
      </Text>
    </View>
    <Text size={10} color={grey.g500}>
      Liên hệ HR
    </Text>
  </View>
);

/**
 * The sheet's horizontal margin of -16 cancels the header's padding of 16, so it spans the full
 * width. Its rounded top corners in the ground colour make the body seem to slide over the
 * gradient. Change the two numbers together. The camera badge is positioned against the ring and
 * hangs slightly outside it; its radius of 14 is half of its 28 side, which makes it a circle.
 */
const styles = StyleSheet.create({
  statusBar: { backgroundColor: text.primary },
  header: { gap: 8, paddingTop: 8, paddingHorizontal: 16 },
  persona: { alignItems: 'center', gap: 4 },
  ring: { marginBottom: 6, borderWidth: 3, borderColor: 'rgba(255,255,255,0.3)', borderRadius: 999 },
  camera: {
    ...layout.center,
    position: 'absolute',
    right: -4,
    bottom: -2,
    width: 28,
    height: 28,
    borderRadius: 14,
    backgroundColor: PT.color.primary.main,
  },
  sheet: {
    height: 24,
    marginTop: 12,
    marginHorizontal: -16,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: ground.neutral,
  },
  content: { gap: 16, paddingHorizontal: 16 },
  saved: {
    ...layout.row,
    padding: 12,
    borderWidth: 1,
    borderColor: 'rgba(0,185,55,0.2)',
    borderRadius: 12,
    backgroundColor: status.workingBg,
  },
  section: { gap: 8 },
  locked: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingVertical: 8, opacity: 0.6 },
});
