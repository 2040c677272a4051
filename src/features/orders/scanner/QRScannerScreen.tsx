/*
 * Shows the camera with a frame and passes what it reads to useScannedCode, which opens the
 * matching screen. A code can also arrive as a route parameter; it takes the same path, once, when
 * the screen mounts. What is drawn depends on three states in order: a table being checked, camera
 * permission not granted, and scanning. The small components below share the dark background,
 * header and notice between these states.
 */
import { useLocalSearchParams } from 'expo-router';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CButton } from '@/components/CButton';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { goBack } from '@/components/goBack';
import { QrCamera } from '@/components/QrCamera';
import { useCameraPermission } from '@/hooks/useCameraPermission';
import { LightStatusBar } from '@/components/widgets/StatusBars';
import { showToast } from '@/platform/toast';
import { R } from '@/theme/R';
import { fromRouteParam } from '@/utils/routeParams';
import { createTranslator } from '@/utils/translations';
import { useMayHoldCamera } from '@/hooks/useScreenFocused';
import { useScannedCode } from './useScannedCode';

const { colors, images, values } = R;
const t = createTranslator('permission');

const tellOfFailedStart = () =>
  showToast({ type: 'warning', message: 'Không mở được camera. Đóng màn quét rồi mở lại.' });

export function QRScannerScreen() {
  /** A code that another screen has read. */
  const given = fromRouteParam<string>(useLocalSearchParams<{ qr?: string }>().qr);
  // isChecking covers the table request and stays true behind an error alert until the person
  // confirms it.
  const { isChecking, handle } = useScannedCode();
  // permission is falsy until it is known, which the notice below shows as busy.
  const { permission, ensure } = useCameraPermission('quét mã QR');
  // The camera is mounted only while this is true. The torch state lives in the screen, so it
  // outlasts the camera.
  const isFocused = useMayHoldCamera();
  const [torch, setTorch] = useState(false);

  // Permission is requested even if a code was given, so that the camera can start when the person
  // comes back from the screen that the code opened.
  const onOpen = useEffectEvent(() => {
    if (given) handle(given);
    void ensure();
  });
  // Runs on mount only: a qr parameter that changes later isn't handled.
  useEffect(() => onOpen(), []);

  // Comes before the permission check, so that a code from another screen shows its progress even
  // without camera access. Returning here also unmounts the camera during the request.
  if (isChecking)
    return (
      <Dark>
        <ScannerHeader title="Quét QR Code" />
        <Notice isBusy title="Đang kiểm tra..." message="Đang kiểm tra thông tin bàn..." />
      </Dark>
    );
  // While the permission is unknown there is a spinner and no button. Once there is an answer
  // other than "granted", the button calls ensure again.
  if (permission !== 'granted')
    return (
      <Dark>
        <ScannerHeader />
        <Notice isBusy={!permission} title={t('camera.title')} message={t('camera.message')}>
          {!!permission && <CButton title={t('camera.required')} onPress={() => void ensure()} />}
        </Notice>
      </Dark>
    );
  // The camera must come before the veil, since later siblings are drawn on top. It may call
  // handle many times for one code; handle ignores the repeats itself.
  return (
    <Dark>
      {isFocused && <QrCamera torch={torch} onCode={handle} onStartFailed={tellOfFailedStart} />}
      <View style={styles.veil}>
        <ScannerHeader title="Quét QR Code">
          <CTouchable
            accessibilityRole="switch"
            accessibilityLabel="Đèn pin"
            aria-checked={torch}
            style={[styles.round, torch && styles.lit]}
            onPress={() => setTorch(!torch)}
          >
            <CText size="x-large">💡</CText>
          </CTouchable>
        </ScannerHeader>
        <Frame />
        <View style={styles.guide}>
          <CText type="medium" size="large" color={colors.white()}>
            Hướng dẫn
          </CText>
          <CText color={colors.white()} style={styles.centred}>
            Đặt camera vào QR code trên bàn để tự động điền thông tin bàn
          </CText>
        </View>
      </View>
    </Dark>
  );
}

const Dark = ({ children }: { children: ReactNode }) => (
  <View style={styles.screen}>
    <LightStatusBar />
    {children}
  </View>
);

/**
 * The box on the right is as wide as the back button, even when empty, so the title stays in the
 * middle. The top inset keeps the row below the status bar.
 */
function ScannerHeader({ title, children }: { title?: string; children?: ReactNode }) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.header, { paddingTop: top + values.paddingSmall }]}>
      <CTouchable accessibilityRole="button" accessibilityLabel="Quay lại" style={styles.round} onPress={goBack}>
        <CIcon source={images.icArrowLeft} tintColor={colors.white()} />
      </CTouchable>
      <CText type="medium" size="x-large" color={colors.white()} accessibilityRole="header">
        {title}
      </CText>
      <View style={styles.side}>{children}</View>
    </View>
  );
}

type NoticeProps = { isBusy: boolean; title: string; message: string; children?: ReactNode };

/**
 * Fills the space under the header. The children come last, such as the button that asks for
 * permission.
 */
const Notice = ({ isBusy, title, message, children }: NoticeProps) => (
  <View style={styles.notice}>
    {isBusy && <ActivityIndicator size="large" color={colors.primary} />}
    <CText type="medium" size="x-large" color={colors.white()} style={styles.centred}>
      {title}
    </CText>
    <CText color={colors.white()} style={styles.centred}>
      {message}
    </CText>
    {children}
  </View>
);

/** Shows where to hold the code. Codes outside the frame are read, too. */
function Frame() {
  const { width, height } = useWindowDimensions();
  // At most 70% of the width and half of the height, so the guide still fits below. A 400 × 800
  // window gives min(280, 400) = 280; turned on its side it gives min(560, 200) = 200.
  const side = Math.min(width * 0.7, height * 0.5);
  return (
    <View style={styles.middle}>
      <View style={{ width: side, height: side }}>
        {[styles.topLeft, styles.topRight, styles.bottomLeft, styles.bottomRight].map((corner, index) => (
          <View key={index} style={[styles.corner, corner]} />
        ))}
      </View>
    </View>
  );
}

/**
 * Thickness of the frame's corners. Each corner draws just the two borders that meet at its edge
 * of the square.
 */
const LINE = 4;
/**
 * Size of the round buttons and width of the header's right side. Both must use it, or the title
 * moves off centre.
 */
const ROUND = 48;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'black' },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: colors.overlay03 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: values.padding,
  },
  round: {
    width: ROUND,
    height: ROUND,
    borderRadius: ROUND / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white02,
  },
  lit: { backgroundColor: colors.primary },
  side: { width: ROUND },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  corner: { position: 'absolute', width: 30, height: 30, borderColor: colors.primary },
  topLeft: { top: 0, left: 0, borderTopWidth: LINE, borderLeftWidth: LINE },
  topRight: { top: 0, right: 0, borderTopWidth: LINE, borderRightWidth: LINE },
  bottomLeft: { bottom: 0, left: 0, borderBottomWidth: LINE, borderLeftWidth: LINE },
  bottomRight: { bottom: 0, right: 0, borderBottomWidth: LINE, borderRightWidth: LINE },
  guide: { alignItems: 'center', gap: values.paddingSmall, padding: 32, paddingBottom: 48 },
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 32 },
  centred: { textAlign: 'center' },
});
