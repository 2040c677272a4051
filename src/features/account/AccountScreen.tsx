/*
 * Shows the account tab: reports, settings, help, restart, version details and signing out.
 * Restarting, updating the menu and signing out each ask first through an alert, and the work
 * starts in the handler of the confirming button. Kitchen access is read once in the screen and
 * decides about the drawer button, the speech settings and the report section. The speech panel
 * lies outside the scrolling part and is mounted while its flag is set.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import { router, useNavigation } from 'expo-router';
import { useState } from 'react';
import { Alert, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { useTabBarSpace } from '@/components/layout';
import { Header } from '@/components/layout/Header';
import { useTabBarAutoHide } from '@/components/layout/tabBarMotion';
import { DarkStatusBar } from '@/components/widgets/StatusBars';
import { useLogoutMutation } from '@/features/auth/useLogoutMutation';
import { menuSyncState } from '@/features/orders/menu/menuSync';
import { useSyncMenuStatus, useSyncProductMenuMutation } from '@/features/orders/menu/useMenuSync';
import { unsavedInterviewTexts } from '@/features/recruitment/record/unsavedInterviewTexts';
import { buildConstants, restartApp } from '@/platform/appUpdates';
import { buildSettings } from '@/platform/buildSettings';
import { showToast } from '@/platform/toast';
import { useAuthStore } from '@/stores/useAuthStore';
import { useEnvStore } from '@/stores/useEnvStore';
import { accents } from '@/theme/accents';
import { R } from '@/theme/R';
import { menuUpdateText } from './accountRules';
import { grey, orange, teal } from './menuLooks';
import { MenuRow } from './MenuRow';
import { ReportSection } from './ReportSection';
import { Section } from './Section';
import { SpeechPanel } from './SpeechPanel';
import { ToolSection } from './ToolSection';

const { colors, images, values } = R;

/**
 * The restart runs only from the confirming button. If its promise rejects, a second alert says so
 * and the app stays open.
 */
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

/**
 * The row's position depends on the kitchen access: the speech settings follow it for kitchen
 * staff, so the screen passes in whether it is the last.
 */
function MenuDataRow({ last }: { last: boolean }) {
  const { lastUpdate } = useSyncMenuStatus();
  const sync = useSyncProductMenuMutation();
  // Used twice, under the label and as the text of the question. The open question keeps the time
  // it was created with, even if the row is drawn again.
  const sub = `Cập nhật lần cuối: ${menuUpdateText(lastUpdate)}`;
  // A download may have begun or ended while the question was open.
  const update = () =>
    menuSyncState.getState().syncing
      ? showToast({ type: 'warning', message: 'Đang đồng bộ dữ liệu. Vui lòng thử lại sau!' })
      : sync.mutate({ force: true });
  // The button 'Đóng' has no handler, so it just closes the question. Confirming calls update,
  // which reads the store directly: a value from a hook would be as old as the render in which the
  // question was opened.
  const ask = () =>
    Alert.alert(
      'Dữ liệu món ăn',
      sub,
      [{ text: 'Cập nhật', style: 'destructive', onPress: update }, { text: 'Đóng' }],
      { cancelable: true },
    );
  return <MenuRow {...orange(images.icNote)} label="Dữ liệu món ăn" sub={sub} onPress={ask} last={last} />;
}

/**
 * toggleDrawer is optional in the type because the surrounding navigator may not have a drawer.
 * The press then does nothing.
 */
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
  // Production shows no prefix. Other environments put their name in lower case and a dot before
  // the version, so testers can tell builds apart.
  const prefix = env === 'PRODUCTION' ? '' : `${env.toLowerCase()} · `;
  // A browser has no installed package.
  const version = nativeApplicationVersion ?? buildConstants().config?.version;
  // Two versions appear because they can differ: the first belongs to the installed package, the
  // second to the JavaScript bundle. Without a native build number the brackets read 'web'.
  return (
    <View style={styles.info}>
      <View style={styles.appChip}>
        <Ionicons name="apps-outline" size={24} color={colors.primary} />
      </View>
      <CText type="semiBold">VELM Zuzer</CText>
      <CText size="small" color={colors.darkBlue64}>
        {`${prefix}Phiên bản ${version} (${nativeBuildVersion ?? 'web'})`}
      </CText>
      <CText size="tiny" color={colors.darkBlue64}>{`js · ${values.jsBundleVersion}`}</CText>
    </View>
  );
}

/** Everything that is not a daily work screen. */
export default function AccountScreen() {
  // The check is called inside the selector, so the screen subscribes to its result and is drawn
  // again when that changes, not on every change of the store.
  const inKitchen = useAuthStore((state) => state.canAccessProductProcessor());
  // The panel is unmounted on closing, so state held inside it starts anew the next time.
  const [speechOpen, setSpeechOpen] = useState(false);
  const logout = useLogoutMutation();
  // Added to the bottom padding with another 32, so that the sign-out button can be scrolled clear
  // of this space.
  const barSpace = useTabBarSpace();
  const onScroll = useTabBarAutoHide();

  // The unsaved texts are collected on the press, so the warning fits what is open at that moment.
  // With none, the message is the question alone; with one, a blank line and that text follow it.
  const askToSignOut = () =>
    Alert.alert(
      'Đăng xuất',
      ['Bạn có chắc muốn đăng xuất không?', ...unsavedInterviewTexts()].join('\n\n'),
      [{ text: 'Đăng xuất', style: 'destructive', onPress: () => logout.mutate() }, { text: 'Huỷ' }],
      { cancelable: true },
    );

  // Each section's final row gets last, which removes its dividing line. In the settings this
  // moves with the kitchen access: the speech row is last when present, otherwise the menu data
  // row. The tools appear in development builds only.
  return (
    <View style={styles.screen} testID="AccountScreen">
      <DarkStatusBar />
      <Header
        title="Tài khoản"
        centerTitle={false}
        backgroundColor={colors.white()}
        tintColor={colors.textDefault}
        canGoBack={false}
        rightComponent={inKitchen ? <DrawerButton /> : undefined}
      />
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
        {buildSettings.isDevelopment ? <ToolSection /> : null}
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

/**
 * The drawer button is 48 high for easy pressing, but its margins of -4 above and below make it
 * count as 40 in the header's layout. The body fills the width up to 640 and is centred beyond
 * that: on a screen 1000 wide, 180 stay free on each side.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.slate100 },
  drawerButton: { width: 48, height: 48, marginVertical: -4, alignItems: 'center', justifyContent: 'center' },
  body: { padding: 16, gap: 20, width: '100%', maxWidth: 640, alignSelf: 'center' },
  info: { alignItems: 'center', gap: 4 },
  appChip: {
    width: 48,
    height: 48,
    marginBottom: 4,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: accents.menuOrange,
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
