/*
 * Runs this route group as one stack sharing the `rising` options.
 */
import { Stack } from 'expo-router';
import { rising } from '@/app/screenTransitions';

export default function ScreensLayout() {
  return <Stack screenOptions={rising} />;
}
