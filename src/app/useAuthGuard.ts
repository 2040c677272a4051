import { router, useNavigationContainerRef, usePathname, useRootNavigationState } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { BackHandler } from 'react-native';
import { pendingChatLogin } from '@/features/chatLogin/pendingChatLogin';
import { showToast } from '@/platform/toast';
import { setUnauthorizedCallback } from '@/services/apis/clientSettings';
import { isValidToken } from '@/services/apis/token';
import { useAuthStore } from '@/stores/useAuthStore';
import { useAppState } from '@/utils/useAppState';
import { useInterval } from '@/utils/useInterval';
import { backClosesApp, landingPlace, landingSignature, SIGN_IN } from './landing';
import { landOn, type RootNavigation } from './landOn';

const SIGNED_OUT = landingSignature({ isLoggedIn: false, user: null });

/** For whom the app was last sent to a first screen. */
type LandedFor = { current: string | undefined };

function endSession(navigation: RootNavigation, landedFor: LandedFor): void {
  void useAuthStore.getState().logout();
  showToast({ type: 'warning', message: 'Phiên đăng nhập đã hết hạn. Vui lòng đăng nhập lại.', duration: 3000 });
  setTimeout(() => {
    // Clearing the device takes a while: its end must not take away what somebody types by then.
    landedFor.current = SIGNED_OUT;
    landOn(navigation, SIGN_IN);
  }, 0);
}

function recheckExpiry(navigation: RootNavigation, landedFor: LandedFor): void {
  const { accessToken } = useAuthStore.getState();
  if (accessToken && !isValidToken(accessToken)) endSession(navigation, landedFor);
}

/**
 * Keeps the session valid while the app runs and sends each person to the screen where their work starts. Answers
 * whether the first of these landings is over.
 */
export function useAuthGuard(): boolean {
  const path = usePathname();
  const navigation = useNavigationContainerRef();
  const navigationKey = useRootNavigationState()?.key;
  const isInitialized = useAuthStore((state) => state.isInitialized);
  const signature = useAuthStore(landingSignature);
  const started = useRef(false);
  const rechecking = useRef(false);
  const landedFor = useRef<string | undefined>(undefined);
  const [hasLanded, setHasLanded] = useState(false);

  useEffect(() => setUnauthorizedCallback(() => endSession(navigation, landedFor)), [navigation]);

  useEffect(() => {
    if (!navigationKey || started.current) return;
    started.current = true;
    void useAuthStore.getState().checkAuth();
  }, [navigationKey]);

  useInterval(() => recheckExpiry(navigation, landedFor), 60_000);
  useAppState({
    onGoForeground: () => {
      recheckExpiry(navigation, landedFor);
      if (rechecking.current || !useAuthStore.getState().isLoggedIn) return;
      rechecking.current = true;
      void useAuthStore
        .getState()
        .checkAuth()
        .finally(() => (rechecking.current = false));
    },
  });

  useEffect(() => {
    if (!navigationKey || !isInitialized || signature === landedFor.current) return;
    const before = landedFor.current;
    landedFor.current = signature;
    let landed = false;
    const timer = setTimeout(() => {
      landed = true;
      const session = useAuthStore.getState();
      landOn(
        navigation,
        landingPlace(signature !== SIGNED_OUT, !!pendingChatLogin.get(), session.canAccessProductProcessor()),
      );
      setHasLanded(true);
    }, 0);
    return () => {
      clearTimeout(timer);
      // A landing that never happened must not count, or the person would stay where they are.
      if (!landed) landedFor.current = before;
    };
  }, [navigationKey, isInitialized, signature, navigation]);

  const onBack = useEffectEvent(() => {
    const closes = backClosesApp(signature !== SIGNED_OUT, router.canGoBack(), path);
    if (closes) BackHandler.exitApp();
    return closes;
  });
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => onBack());
    return () => subscription.remove();
  }, [signature]);

  return hasLanded;
}
