import type { ComponentProps } from 'react';
import type { Stack } from 'expo-router';

/** A new screen fades in while rising from the bottom. Every screen renders its own header. */
export const rising = {
  headerShown: false,
  animation: 'fade_from_bottom',
  animationDuration: 200,
} satisfies ComponentProps<typeof Stack>['screenOptions'];
