/*
 * Stacks the sign-in and password screens with a shared transition. `gestureEnabled` comes after
 * the spread, so swiping back stays off whatever `rising` sets.
 */
import { Stack } from 'expo-router';
import { rising } from '@/app/screenTransitions';

export default function AuthLayout() {
  return (
    <Stack screenOptions={{ ...rising, gestureEnabled: false }}>
      <Stack.Screen name="check-staff" />
      <Stack.Screen name="login" />
      <Stack.Screen name="forgot-password" />
      <Stack.Screen name="forgot-password-step2" />
      <Stack.Screen name="forgot-password-step3" />
    </Stack>
  );
}
