import { LinearGradient } from 'expo-linear-gradient';
import { router } from 'expo-router';
import * as SplashScreen from 'expo-splash-screen';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { CImage } from '@/components/CImage';
import { Page } from '@/components/layout/Page';
import { DarkStatusBar } from '@/components/widgets/StatusBars';
import { accents } from '@/theme/accents';
import { R } from '@/theme/R';

/** Shows the logo until the app knows who is signed in. */
export function StartScreen() {
  useEffect(() => {
    SplashScreen.hide();
    // A link to the app's root or to an unknown address opens this screen: go back to the one that was in use.
    if (router.canGoBack()) router.back();
  }, []);
  return (
    <LinearGradient colors={accents.startGradient} style={styles.fill}>
      <DarkStatusBar />
      <Page style={styles.page}>
        <CImage source={R.images.logo} style={styles.logo} contentFit="contain" />
      </Page>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'transparent' },
  logo: { width: 200, height: 200 },
});
