/*
 * Gives the app's modal routes one shared stack, so that they all open the same way over the
 * current screen. The options are set once on the stack and no screen overrides them.
 */
import { Stack } from 'expo-router';

/** Each modal renders its own backdrop, and the screen that opened it stays visible behind. */
export default function ModalLayout() {
  // The options depend on each other: `transparentModal` keeps the screen below rendered, and the
  // transparent `contentStyle` stops the navigator's own background from covering it. Fading lets
  // a backdrop appear in place instead of sliding in with its content.
  return (
    <Stack
      screenOptions={{
        headerShown: false,
        presentation: 'transparentModal',
        animation: 'fade',
        contentStyle: { backgroundColor: 'transparent' },
      }}
    >
      <Stack.Screen name="date-picker-modal" />
      <Stack.Screen name="gender-picker" />
      <Stack.Screen name="deposit-modal" />
      <Stack.Screen name="complete-order-modal" />
      <Stack.Screen name="charge-modal" />
      <Stack.Screen name="order-date-picker" />
      <Stack.Screen name="order-edit-info-modal" />
      <Stack.Screen name="order-product-more-action" />
      <Stack.Screen name="cancel-product-reason-modal" />
      <Stack.Screen name="cancel-order-detail-warning-modal" />
      <Stack.Screen name="cancel-order-modal" />
      <Stack.Screen name="order-product-note" />
      <Stack.Screen name="order-type-picker" />
      <Stack.Screen name="restaurant-picker" />
      <Stack.Screen name="process-product-cancel-reason" />
      <Stack.Screen name="promotions-modal" />
      <Stack.Screen name="preview-bill-modal" />
      <Stack.Screen name="env-picker" />
    </Stack>
  );
}
