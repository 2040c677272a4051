import Ionicons from '@expo/vector-icons/Ionicons';
import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import { router, useNavigation, type Href } from 'expo-router';
import { useState, type ReactNode } from 'react';
import { Alert, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { useTabBarSpace } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { useTabBarAutoHide } from '@/components/layout/tabBarMotion';
import { DarkStatusBar } from '@/components/widgets/StatusBars';
import { useLogoutMutation } from '@/features/auth/useLogoutMutation';
import { useSyncMenuStatus, useSyncProductMenuMutation } from '@/features/orders/useMenuSync';
import { usePendingTransfersQuery } from '@/features/orders/usePaymentQueries';
import { restartApp } from '@/platform/appUpdates';
import { buildSettings } from '@/platform/buildSettings';
import { showToast } from '@/platform/toast';
import { useAuthStore } from '@/stores/useAuthStore';
import { useEnvStore } from '@/stores/useEnvStore';
import { R } from '@/theme/R';
import { PATH } from '@/utils/routePaths';
import { countPendingTransfers, menuUpdateText, visibleReports, type ReportKey } from './accountRules';
import { MenuRow, type GlyphName } from './MenuRow';
import { SpeechPanel } from './SpeechPanel';

const { colors, images, values } = R;

type Look = Pick<Parameters<typeof MenuRow>[0], 'icon' | 'iconBg' | 'iconHex'>;
const orange = (icon: Look['icon']): Look => ({ icon, iconBg: '#FFF0E6', iconHex: colors.primaryStrong });
const teal = (icon: Look['icon']): Look => ({ icon, iconBg: '#E0F5F6', iconHex: '#007A84' });
const grey = (icon: Look['icon']): Look => ({ icon, iconBg: colors.slate100, iconHex: colors.slate600 });

type Report = Look & { label: string; sub: string; route: Href };
const reports: Record<ReportKey, Report> = {
  'my-reports': {
    ...orange(images.icCalendar),
    label: 'Báo cáo của tôi',
    sub: 'Xem báo cáo thu tiền theo ngày',
    route: '/(screens)/my-reports',
  },
  'work-report': {
    ...teal(images.icSend),
    label: 'Báo cáo công việc',
    sub: 'Nhân viên tự báo cáo công việc',
    route: '/(screens)/work-report',
  },
  kpi: {
    ...orange(images.icStatusConfirm),
    label: 'Chỉ số KPI',
    sub: 'Xem chỉ số KPI doanh thu',
    route: '/(screens)/kpi',
  },
  'report-approval': {
    ...teal(images.icConfirm),
    label: 'Phê duyệt báo cáo',
    sub: 'Quản lý phê duyệt báo cáo nhân viên',
    route: '/(screens)/report-approval',
  },
  'overview-report': {
    ...orange('pie-chart-outline'),
    label: 'Báo cáo tổng quan',
    sub: 'Báo cáo tổng quan hệ thống',
    route: '/(screens)/overview-report',
  },
  'handover-info': {
    ...teal(images.icDeposit),
    label: 'Thông tin bàn giao',
    sub: 'Xem thống kê tiền thu và bàn giao',
    route: '/(screens)/handover-info',
  },
  'pending-transfers': {
    ...orange('card-outline'),
    label: 'Chuyển khoản chờ xác nhận',
    sub: 'Đối chiếu tài khoản nhà hàng, ghi kết quả',
    route: '/(screens)/pending-transfers',
  },
};

const SectionLabel = ({ title }: { title: string }) => (
  <CText type="semiBold" size="tiny" color={colors.darkBlue64} accessibilityRole="header" style={styles.caption}>
    {title.toUpperCase()}
  </CText>
);

const Section = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View>
    {title ? <SectionLabel title={title} /> : null}
    <View style={styles.card}>{children}</View>
  </View>
);

function askToRestart() {
  const restart = () => restartApp().catch(() => Alert.alert('Lỗi', 'Không thể khởi động lại. Vui lòng thử lại.'));
  Alert.alert(
    'Khởi động lại',
    'Bạn có muốn khởi động lại ứng dụng?',
    [
      { text: 'Huỷ', style: 'cancel' },
      { text: 'Đồng ý', style: 'destructive', onPress: restart },
    ],
    { cancelable: true },
  );
}

function ReportSection({ inKitchen }: { inKitchen: boolean }) {
  const permissions = useAuthStore((state) => state.permissions);
  const restaurants = useAuthStore((state) => state.restaurantList);
  const keys = visibleReports({ permissions, restaurants, inKitchen });
  const pending = usePendingTransfersQuery(undefined, keys.includes('pending-transfers'));
  const count = countPendingTransfers(pending.data?.items, restaurants);
  if (!keys.length) return null;
  return (
    <Section title="Báo cáo">
      {keys.map((key) => {
        const { route, ...row } = reports[key];
        return (
          <MenuRow
            key={key}
            {...row}
            badge={key === 'pending-transfers' && count ? String(count) : undefined}
            onPress={() => router.push(route)}
            last={key === keys.at(-1)}
          />
        );
      })}
    </Section>
  );
}

function MenuDataRow({ last }: { last: boolean }) {
  const { syncing, lastUpdate } = useSyncMenuStatus();
  const sync = useSyncProductMenuMutation();
  const sub = `Cập nhật lần cuối: ${menuUpdateText(lastUpdate)}`;
  const update = () =>
    syncing
      ? showToast({ type: 'warning', message: 'Đang đồng bộ dữ liệu. Vui lòng thử lại sau!' })
      : sync.mutate({ force: true });
  const ask = () =>
    Alert.alert(
      'Dữ liệu món ăn',
      sub,
      [{ text: 'Cập nhật', style: 'destructive', onPress: update }, { text: 'Đóng' }],
      { cancelable: true },
    );
  return <MenuRow {...orange(images.icNote)} label="Dữ liệu món ăn" sub={sub} onPress={ask} last={last} />;
}

const tool = (icon: Look['icon'], label: string, sub: string, onPress: () => void) => ({
  ...grey(icon),
  label,
  sub,
  onPress,
});
const tools = [
  tool(
    'clipboard-outline',
    'Công việc vận hành (mockup)',
    'Bộ màn Thực hiện công việc — dữ liệu giả, không gọi API',
    () => goHrm(PATH.OPS_TASKS.HOME),
  ),
  tool(
    'chatbubbles-outline',
    'Phỏng vấn của tôi (mockup)',
    'Tuyển chọn — người phỏng vấn ghi buổi gặp, dữ liệu giả',
    () => goHrm(PATH.HRM_RECRUIT.MY_INTERVIEWS),
  ),
  tool('color-palette-outline', 'Prototype HRM (bản vẽ)', 'Xem trước 41 màn port từ prototype (bản vẽ)', () =>
    goHrm(PATH.HRM_PROTO.HUB),
  ),
  tool(images.IC_SMARTPHONE, 'Debug Expo Updates', 'Kiểm tra và quản lý bản cập nhật Expo Updates', () =>
    router.push('/(screens)/update-debug'),
  ),
  tool(images.IC_SMARTPHONE, 'Bắn cập nhật OTA cho Bếp', 'Ép máy bếp tải bản OTA mới và khởi động lại', () =>
    router.push('/(screens)/push-ota-update'),
  ),
];

function DrawerButton() {
  const navigation = useNavigation<{ toggleDrawer?: () => void }>();
  return (
    <CTouchable
      accessibilityRole="button"
      accessibilityLabel="Mở menu"
      style={styles.drawerButton}
      onPress={() => navigation.toggleDrawer?.()}
    >
      <Ionicons name="menu-outline" size={28} color={colors.textDefault} />
    </CTouchable>
  );
}

function AppInfo() {
  const env = useEnvStore((state) => state.env);
  const prefix = env === 'PRODUCTION' ? '' : `${env.toLowerCase()} · `;
  return (
    <View style={styles.info}>
      <View style={styles.appChip}>
        <Ionicons name={'apps-outline' satisfies GlyphName} size={24} color={colors.primary} />
      </View>
      <CText type="semiBold">VELM Zuzer</CText>
      <CText size="small" color={colors.darkBlue64}>
        {`${prefix}Phiên bản ${nativeApplicationVersion ?? ''} (${nativeBuildVersion ?? ''})`}
      </CText>
      <CText size="tiny" color={colors.darkBlue64}>{`js · ${values.jsBundleVersion}`}</CText>
    </View>
  );
}

/** Everything that is not a daily work screen. */
export default function AccountScreen() {
  const inKitchen = useAuthStore((state) => state.canAccessProductProcessor());
  const [speechOpen, setSpeechOpen] = useState(false);
  const logout = useLogoutMutation();
  const { top } = useSafeAreaInsets();
  const barSpace = useTabBarSpace();
  const onScroll = useTabBarAutoHide();

  const askToSignOut = () =>
    Alert.alert(
      'Đăng xuất',
      'Bạn có chắc muốn đăng xuất không?',
      [{ text: 'Đăng xuất', style: 'destructive', onPress: () => logout.mutate() }, { text: 'Huỷ' }],
      { cancelable: true },
    );

  return (
    <View style={styles.screen} testID="AccountScreen">
      <DarkStatusBar />
      <View style={[styles.header, { paddingTop: top + 12 }]}>
        <CText type="bold" size="xx-large" accessibilityRole="header">
          Tài khoản
        </CText>
        {inKitchen ? <DrawerButton /> : null}
      </View>
      <Animated.ScrollView
        onScroll={onScroll}
        scrollEventThrottle={16}
        contentContainerStyle={[styles.body, { paddingBottom: barSpace + 32 }]}
      >
        <ReportSection inKitchen={inKitchen} />
        <Section title="Cài đặt">
          <MenuDataRow last={!inKitchen} />
          {inKitchen ? (
            <MenuRow
              {...teal(images.icSettings)}
              label="Cài đặt đọc món"
              sub="Cài đặt giọng đọc và tốc độ"
              onPress={() => setSpeechOpen(true)}
              last
            />
          ) : null}
        </Section>
        <Section title="Hỗ trợ">
          <MenuRow
            {...teal('book-outline')}
            label="Cẩm nang VELM"
            sub="Hướng dẫn nghiệp vụ thu ngân"
            onPress={() => router.push('/(screens)/staff-handbook')}
            last
          />
        </Section>
        {buildSettings.isDevelopment ? (
          <Section title="Công cụ">
            {tools.map((row) => (
              <MenuRow key={row.label} {...row} last={row === tools.at(-1)} />
            ))}
          </Section>
        ) : null}
        <Section>
          <MenuRow {...grey(images.icChange)} label="Khởi động lại" onPress={askToRestart} last />
        </Section>
        <AppInfo />
        <CTouchable
          accessibilityRole="button"
          testID="AccountScreen#signOut"
          style={styles.signOut}
          onPress={askToSignOut}
        >
          <Ionicons name="log-out-outline" size={22} color={colors.red} />
          <CText type="semiBold" color={colors.red}>
            Đăng xuất
          </CText>
        </CTouchable>
      </Animated.ScrollView>
      {speechOpen ? <SpeechPanel onClose={() => setSpeechOpen(false)} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.slate100 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 60,
    paddingHorizontal: 16,
    paddingBottom: 12,
    backgroundColor: 'white',
  },
  drawerButton: { width: 48, height: 48, marginVertical: -8, alignItems: 'center', justifyContent: 'center' },
  body: { padding: 16, gap: 20, width: '100%', maxWidth: 640, alignSelf: 'center' },
  caption: { marginLeft: 4, marginBottom: 8, letterSpacing: 0.6 },
  card: { borderRadius: 14, backgroundColor: 'white', overflow: 'hidden' },
  info: { alignItems: 'center', gap: 4 },
  appChip: {
    width: 48,
    height: 48,
    marginBottom: 4,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFF0E6',
  },
  signOut: {
    minHeight: 52,
    flexDirection: 'row',
    gap: 8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: 'white',
  },
});
