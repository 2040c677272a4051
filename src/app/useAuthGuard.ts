import { router, useNavigationContainerRef, usePathname, useRootNavigationState, useSegments } from 'expo-router';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { BackHandler } from 'react-native';
import { pendingChatLogin } from '@/features/chatLogin/pendingChatLogin';
import { showToast } from '@/platform/toast';
import { setUnauthorizedCallback } from '@/services/apis/clientSettings';
import { isValidToken } from '@/services/apis/token';
import { useAuthStore } from '@/stores/useAuthStore';
import { useAppState } from '@/hooks/useAppState';
import { useInterval } from '@/hooks/useInterval';
import { backClosesApp, landingPlace, landingSignature, SIGN_IN } from './landing';
import { landOn } from './landOn';

const SIGNED_OUT = landingSignature({ isLoggedIn: false, user: null });

/** Opens a first screen and remembers for whom, by their `landingSignature`. */
type Land = (signature: string, way: readonly string[]) => void;

function endSession(land: Land): void {
  void useAuthStore.getState().logout();
  setTimeout(() => {
    // Shown after the refused request's own toast, which says less.
    showToast({ type: 'warning', message: 'Phiên đăng nhập đã hết hạn. Vui lòng đăng nhập lại.', duration: 3000 });
    // Open the sign-in now, not when the device has been cleared: by then somebody may be typing there.
    land(SIGNED_OUT, SIGN_IN);
  }, 0);
}

function recheckExpiry(land: Land): void {
  const { accessToken } = useAuthStore.getState();
  if (accessToken && !isValidToken(accessToken)) endSession(land);
}

/**
 * Keeps the session valid while the app runs, and sends each person to their first screen. Returns whether the first of
 * these landings is done.
 */
export function useAuthGuard(): boolean {
  const path = usePathname();
  const [group] = useSegments();
  const navigation = useNavigationContainerRef();
  const navigationKey = useRootNavigationState()?.key;
  const isInitialized = useAuthStore((state) => state.isInitialized);
  const signature = useAuthStore(landingSignature);
  const started = useRef(false);
  const rechecking = useRef(false);
  /** `landingFor`: for whom a landing has begun. `landedFor`: for whom the last one is done. */
  const landingFor = useRef<string | undefined>(undefined);
  const [landedFor, setLandedFor] = useState<string>();

  const land = useCallback<Land>(
    (whom, way) => {
      landingFor.current = whom;
      landOn(navigation, way);
      setLandedFor(whom);
    },
    [navigation],
  );

  useEffect(() => setUnauthorizedCallback(() => endSession(land)), [land]);

  useEffect(() => {
    if (!navigationKey || started.current) return;
    started.current = true;
    void useAuthStore.getState().checkAuth();
  }, [navigationKey]);

  const recheckSession = () => {
    const { user, checkAuth } = useAuthStore.getState();
    // If nobody is signed in, there is no session to check.
    if (rechecking.current || !user) return;
    rechecking.current = true;
    void checkAuth().finally(() => (rechecking.current = false));
  };
  useInterval(() => recheckExpiry(land), 60_000);
  useAppState({
    onGoForeground: () => {
      recheckExpiry(land);
      recheckSession();
    },
  });

  useEffect(() => {
    if (!navigationKey || !isInitialized || signature === landingFor.current) return;
    const before = landingFor.current;
    landingFor.current = signature;
    let landed = false;
    const timer = setTimeout(() => {
      landed = true;
      const worksInKitchen = useAuthStore.getState().canAccessProductProcessor();
      land(signature, landingPlace(signature !== SIGNED_OUT, !!pendingChatLogin.get(), worksInKitchen));
    }, 0);
    return () => {
      clearTimeout(timer);
      // Forget a cancelled landing: it must be repeated, or the person would stay on the old screen.
      if (!landed) landingFor.current = before;
    };
  }, [navigationKey, isInitialized, signature, land]);

  // A link can open any screen over the sign-in: go back to it. A chat login has saved its request by then.
  const isAstray = signature === SIGNED_OUT && landedFor === SIGNED_OUT && group !== SIGN_IN[0];
  useEffect(() => {
    if (!isAstray) return;
    const timer = setTimeout(() => {
      if (router.canGoBack()) router.back();
      else land(SIGNED_OUT, SIGN_IN);
    }, 0);
    return () => clearTimeout(timer);
  }, [isAstray, path, land]);

  const onBack = useEffectEvent(() => {
    const closes = backClosesApp(signature !== SIGNED_OUT, router.canGoBack(), path);
    if (closes) BackHandler.exitApp();
    return closes;
  });
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => onBack());
    return () => subscription.remove();
  }, [signature]);

  return landedFor !== undefined;
}
