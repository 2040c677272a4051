/*
 * Assembles the check-in: a permission gate, then a screen that lays the view of the current phase
 * over a full-screen camera. `useCheckin` holds the phase and `useCheckinShifts` the offered
 * shift; both are handed down to the views. Kept here are only the torch and the lens that last
 * reported ready. The camera runs while scanning, on the detected code and for the selfie, and
 * gives way to the still once there is one.
 */
import { Stack } from 'expo-router';
import { memo, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { goBack } from '@/components/goBack';
import { HrmAccessDenied } from '@/components/hrm';
import { goHomeAfterDone } from '@/components/layout/navigation';
import { QrCamera } from '@/components/QrCamera';
import { useBackButton } from '@/hooks/useBackButton';
import { LightStatusBar } from '@/components/widgets/StatusBars';
import { showToast } from '@/platform/toast';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useHrmPermission } from '../../useHrmPermission';
import { BypassReasons } from './BypassReasons';
import { CheckinHeader } from './CheckinHeader';
import { CheckinSuccess } from './CheckinSuccess';
import { DetectedSheet } from './DetectedSheet';
import { ScanArea } from './ScanArea';
import { SelfieArea } from './SelfieArea';
import { useCheckin } from './useCheckin';
import { useCheckinShifts } from './useCheckinShifts';
import { BusyLayer, Verifying } from './Verifying';

/** Staff check in to and out of shifts with the QR code at the entrance, the phone's position and a selfie. */
export function CheckinScreen() {
  // The hooks of the check-in live in `Checkin`, so none of them runs without the permission.
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.ATTENDANCE_CHECKIN);
  return allowed ? <Checkin /> : <HrmAccessDenied title="Quét QR chấm công" />;
}

/**
 * Defined outside the component to stay the same function: a new one at each render would defeat
 * the memoized camera.
 */
const tellOfFailedStart = () =>
  showToast({ type: 'warning', message: 'Không mở được camera. Đóng màn chấm công rồi mở lại.' });

/** Memoized, since the clock rerenders the screen every 30 seconds. */
const Camera = memo(QrCamera);

function Checkin() {
  const shifts = useCheckinShifts();
  const checkin = useCheckin(shifts);
  const { state, permission, camera, isFocused, onCode } = checkin;
  const { phase, still, waitsFor } = state;
  const [torch, setTorch] = useState(false);
  // Holds the name of the lens and not just a flag. After the switch to the selfie it is still
  // 'back', which differs from 'front', so `SelfieArea` waits until the new camera reports.
  const [readyLens, setReadyLens] = useState<string>();

  const isDone = phase === 'success';
  // After success, back leads home, as the close button does, and the swipe gesture is off. Before
  // that, the handler does nothing and returns false.
  useBackButton(() => {
    if (isDone) goHomeAfterDone();
    return isDone;
  });

  // Also the camera's key: changing the lens mounts a new camera, while going from 'scan' to
  // 'detected' keeps the running one and only takes away its `onCode`.
  const lens = phase === 'selfie' ? 'front' : 'back';
  // The camera is unmounted when the screen loses focus, when a still exists and from 'verifying'
  // on. A phase that needs a live picture has to be added to this list.
  const hasCamera = permission === 'granted' && isFocused && !still && ['scan', 'detected', 'selfie'].includes(phase);
  return (
    <View style={styles.screen}>
      <Stack.Screen options={{ gestureEnabled: !isDone }} />
      <LightStatusBar />
      {hasCamera && (
        <Camera
          key={lens}
          ref={camera}
          lens={lens}
          torch={torch}
          onCode={phase === 'scan' ? onCode : undefined}
          onReady={setReadyLens}
          onStartFailed={tellOfFailedStart}
        />
      )}
      {still && <Image source={{ uri: still }} resizeMode="cover" style={StyleSheet.absoluteFill} />}
      <CheckinHeader
        title={phase === 'selfie' ? 'Ảnh xác thực' : 'Quét QR chấm công'}
        offer={shifts.offer}
        torch={phase === 'scan' ? { isOn: torch, onToggle: () => setTorch(!torch) } : undefined}
        onClose={isDone ? goHomeAfterDone : goBack}
      />
      {phase === 'scan' && <ScanArea checkin={checkin} shifts={shifts} />}
      {phase === 'detected' && <DetectedSheet checkin={checkin} shifts={shifts} />}
      {phase === 'selfie' && <SelfieArea checkin={checkin} isCameraReady={readyLens === lens || !!still} />}
      {phase === 'verifying' && <Verifying state={state} />}
      {isDone && <CheckinSuccess state={state} />}
      {phase !== 'verifying' && (waitsFor === 'photo' || waitsFor === 'answer') && <BusyLayer />}
      <BypassReasons checkin={checkin} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: 'black' } });
