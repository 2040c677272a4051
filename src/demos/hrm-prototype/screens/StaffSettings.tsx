/*
 * Shows the "Khác" tab of the staff prototype: a menu, two switches, two data rows, a logout
 * button and the version lines. The menu comes from a constant table, and pressing one of its rows
 * hands that row's target key to the navigation function. The switches and the loading label live
 * in component state, so they return to their initial values whenever the screen is mounted again.
 * The update button is driven by a timer alone.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  ActionButton,
  Caption,
  Chevron,
  layout,
  Pill,
  ProtoFrame,
  PT,
  Row,
  Rows,
  SignTile,
  StaffBar,
  Switch,
  Text,
} from '../kit';
import { DOMAINS, PROFILE_TONE } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';

const { primary, secondary, info, success, error, grey, text } = PT.color;

/**
 * `hex` colours the icon and `bg` the tile behind it. `badge` is text rather than a number, and a
 * row without one gets no pill. `target` is a plain string, so the compiler doesn't notice a
 * misspelt screen key.
 */
type MenuItem = { label: string; sub: string; badge?: string; icon: string; hex: string; bg: string; target: string };

/**
 * Has just the two colour fields of a `MenuItem`, so that it can be spread into an entry without
 * touching its other fields.
 */
const ORANGE = { hex: primary.main, bg: primary.lighter };
/**
 * Captions are the React keys of the sections and labels those of the rows, so captions must
 * differ from each other, and so must labels within one section. The leave entry spreads its
 * domain first: the label written after it wins over one from the domain. The table is built once,
 * when the module loads, so `PEOPLE[47]` has to exist by then, or the import itself throws.
 */
const MENU: { caption: string; items: MenuItem[] }[] = [
  {
    caption: 'Nhân sự',
    items: [
      {
        label: 'Đơn từ của tôi',
        sub: '1 đơn đang chờ duyệt',
        badge: '1',
        icon: 'solar:document-text-bold-duotone',
        ...ORANGE,
        target: 'STAFF-MY-REQUESTS',
      },
      {
        label: 'Thông báo',
        sub: '3 thông báo chưa đọc',
        badge: '3',
        icon: 'solar:bell-bing-bold-duotone',
        ...ORANGE,
        target: 'STAFF-NOTIFICATIONS',
      },
      {
        label: 'Lịch sử chấm công',
        sub: 'Tháng 5/2026',
        icon: 'solar:clock-circle-bold-duotone',
        ...ORANGE,
        target: 'STAFF-ATTENDANCE-HISTORY',
      },
      {
        ...DOMAINS.leave,
        label: 'Xin nghỉ phép',
        sub: '12 ngày phép còn lại',
        target: 'STAFF-LEAVE-REQUEST',
      },
      {
        label: 'Xin tăng ca',
        sub: '6.5h / 40h tháng này',
        icon: 'solar:clock-square-bold-duotone',
        hex: info.main,
        bg: info.lighter,
        target: 'STAFF-OT-REQUEST',
      },
    ],
  },
  {
    caption: 'Tài khoản',
    items: [
      {
        label: 'Hồ sơ cá nhân',
        sub: `${PEOPLE[47].name} · NV-2024-0142`,
        icon: 'solar:user-circle-bold-duotone',
        ...PROFILE_TONE,
        target: 'STAFF-PROFILE',
      },
      {
        label: 'Bảng công',
        sub: 'Tháng 5/2026 đã thanh toán',
        icon: 'solar:banknote-bold-duotone',
        hex: success.main,
        bg: success.lighter,
        target: 'STAFF-PAYSLIP',
      },
    ],
  },
];

export default function StaffSettings() {
  const goProto = useProtoNav();
  // Independent of the sound switch: turning notifications off leaves `hasSound` as it was.
  const [isNotified, setIsNotified] = useState(true);
  const [hasSound, setHasSound] = useState(false);
  // Changes only the label of the update button. The button isn't disabled meanwhile, so it can be
  // pressed again during loading.
  const [isLoading, setIsLoading] = useState(false);

  // Each press starts its own timer of two seconds, and whichever fires first ends the loading.
  // With presses at 0 and 1500 ms, the label changes back at 2000 ms, just 500 ms after the second
  // press. The settings test in staffScreens.test.tsx expects exactly this.
  const updateMenu = () => {
    setIsLoading(true);
    // The waits in the settings test are worked out from these 2000 ms, so a different delay means
    // new numbers there.
    setTimeout(() => setIsLoading(false), 2000);
  };

  return (
    <ProtoFrame
      header={
        <View style={styles.title}>
          <Text accessibilityRole="header" size={22} weight="bold" color={text.primary}>
            Khác
          </Text>
        </View>
      }
      footer={<StaffBar plain active="more" />}
    >
      {MENU.map(({ caption, items }) => (
        <View key={caption} style={styles.section}>
          <Caption>{caption}</Caption>
          <Rows>
            {items.map(({ label, sub, badge, icon, hex, bg, target }) => (
              <Row
                key={label}
                left={<SignTile icon={icon} color={hex} bg={bg} />}
                title={label}
                badge={badge && <Pill text={badge} color={error.main} bg={error.lighter} />}
                text={sub}
                textColor={grey.g500}
                right={<Chevron size={16} />}
                onPress={() => goProto(target)}
              />
            ))}
          </Rows>
        </View>
      ))}

      <View style={styles.section}>
        <Caption>Cài đặt</Caption>
        <Rows>
          <Row
            left={<SignTile icon="solar:bell-bing-bold-duotone" color={grey.g600} bg={grey.g200} />}
            title="Nhận thông báo"
            text="Push notifications"
            textColor={grey.g500}
            right={<Switch accessibilityLabel="Nhận thông báo" value={isNotified} onValueChange={setIsNotified} />}
          />
          <Row
            left={<SignTile icon="solar:volume-loud-bold-duotone" color={grey.g600} bg={grey.g200} />}
            title="Âm thanh thông báo"
            text="Phát âm khi có đơn mới"
            textColor={grey.g500}
            right={<Switch accessibilityLabel="Âm thanh thông báo" value={hasSound} onValueChange={setHasSound} />}
          />
        </Rows>
      </View>

      <View style={styles.section}>
        <Caption>Dữ liệu</Caption>
        <Rows>
          <Row
            left={<SignTile icon="solar:refresh-circle-bold-duotone" color={secondary.main} bg={secondary.lighter} />}
            title="Cập nhật thực đơn"
            text="Lần cuối: hôm nay 07:30"
            textColor={grey.g500}
            right={
              <ActionButton
                small
                label={isLoading ? 'Đang tải...' : 'Cập nhật'}
                color={secondary.main}
                bg={secondary.lighter}
                onPress={updateMenu}
              />
            }
          />
          <Row
            left={<SignTile icon="solar:trash-bin-minimalistic-bold-duotone" color={error.main} bg={error.lighter} />}
            title="Xoá cache"
            text="Giải phóng 24MB bộ nhớ"
            textColor={grey.g500}
            right={<ActionButton small label="Xoá" color={error.main} bg={error.lighter} />}
          />
        </Rows>
      </View>

      <ActionButton icon="solar:logout-bold-duotone" label="Đăng xuất" color={error.main} bg={error.lighter} />
      <View style={styles.about}>
        <Text size={13} weight="bold" color={text.primary}>
          Velm Zuzer
        </Text>
        <Text size={12} color={grey.g500}>
          Phiên bản 1.0.0 · 20/05/2026
        </Text>
        <Text size={11} color={grey.g400}>
          © 2026 Velm
        </Text>
      </View>
    </ProtoFrame>
  );
}

/**
 * `layout.band` is spread first, so the alignment and paddings after it take precedence.
 */
const styles = StyleSheet.create({
  title: { ...layout.band, alignItems: 'center', paddingHorizontal: 16, paddingVertical: 12 },
  section: { gap: 8, paddingBottom: 4 },
  about: { alignItems: 'center', gap: 2, paddingVertical: 8 },
});
