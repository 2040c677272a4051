import '@/platform/webShims';
import './crashReports';
import '@/services/query/unansweredStore';
import './pastSessions';
import { QueryClientProvider } from '@tanstack/react-query';
import { router, Stack, useNavigationContainerRef } from 'expo-router';
import { DarkTheme, DefaultTheme, ThemeProvider } from 'expo-router/react-navigation';
import * as SplashScreen from 'expo-splash-screen';
import { useEffect } from 'react';
import { StatusBar, StyleSheet, useColorScheme } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ToastHost } from '@/components/ToastHost';
import { forgetAlerts } from '@/platform/alertQueue';
import { takeNewerScripts } from '@/platform/appUpdates';
import { recordScreenChanges, withCrashReports } from '@/platform/crashReporter';
import { dismissPicker } from '@/platform/pickDate';
import { forgetNews } from '@/platform/toast';
import { useFontFiles } from '@/platform/useFontFiles';
import { queryClient } from '@/services/query/queryClient';
import { goneWithSession } from '@/stores/sessionData';
import { FONT_ASSETS } from '@/theme/fontAssets';
import { addJourneyHooks } from './journeyHooks';
import { LoadingOverlay } from './LoadingOverlay';
import { openOnce } from './openOnce';
import { HurriedTapGuard } from './HurriedTapGuard';
import Pushes from './push/Pushes';
import { rising } from './screenTransitions';
import { useAuthGuard } from './useAuthGuard';
import { useNativeUpdateGate } from './useNativeUpdateGate';

void SplashScreen.preventAutoHideAsync();
openOnce(router);
goneWithSession(forgetAlerts);
goneWithSession(dismissPicker);
goneWithSession(forgetNews);

let isInUse = false;

function AuthGuard() {
  const hasLanded = useAuthGuard();
  useEffect(() => {
    if (!hasLanded) return;
    // Journeys must not open a screen sooner: the landing would replace it.
    addJourneyHooks();
    // Load the menu only now: the first screen doesn't need it and must not wait for it.
    import('@/services/database/productDatabase').then((menu) => menu.initializeDatabase()).catch(() => {});
  }, [hasLanded]);
  // Mounted only after the landing, which would otherwise replace the screen that a tapped push opens. The push service
  // keeps the tap until there is a listener.
  return hasLanded && <Pushes />;
}

function Toasts() {
  return <ToastHost statusBarHeight={useSafeAreaInsets().top} />;
}

function RootLayout() {
  const dark = useColorScheme() === 'dark';
  const settled = useFontFiles(FONT_ASSETS);
  const navigation = useNavigationContainerRef();

  useEffect(() => recordScreenChanges(navigation), [navigation]);
  useEffect(() => {
    // Newer scripts restart the app. Don't restart it once the person has touched it, or if a tapped push has opened a
    // screen, which they may be reading.
    takeNewerScripts(() => isInUse || router.canGoBack()).catch(() => {}); // the app then keeps its old scripts
  }, []);
  useNativeUpdateGate();
  useEffect(() => {
    if (settled) SplashScreen.hide();
  }, [settled]);

  if (!settled) return null;
  return (
    <QueryClientProvider client={queryClient}>
      <AuthGuard />
      <GestureHandlerRootView style={styles.fill} onTouchStart={() => (isInUse = true)}>
        <ThemeProvider value={dark ? DarkTheme : DefaultTheme}>
          <HurriedTapGuard>
            <Stack screenOptions={rising}>
              <Stack.Screen name="index" />
              <Stack.Screen name="(auth)" options={{ gestureEnabled: false }} />
              <Stack.Screen name="(tabs)" />
              <Stack.Screen name="(drawer)" />
              <Stack.Screen
                name="(modals)"
                options={{
                  presentation: 'transparentModal',
                  animation: 'fade',
                  contentStyle: { backgroundColor: 'transparent' },
                }}
              />
              <Stack.Screen name="(screens)" />
            </Stack>
          </HurriedTapGuard>
          <LoadingOverlay />
          {/* The app has a light design only. */}
          <StatusBar barStyle="dark-content" />
          <Toasts />
        </ThemeProvider>
      </GestureHandlerRootView>
    </QueryClientProvider>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });

export default withCrashReports(RootLayout);
