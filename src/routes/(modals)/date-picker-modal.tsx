/*
 * Shows the date picker in a bottom sheet whose closing takes the router back one route.
 */
import { router } from 'expo-router';
import { CommonBottomSheet } from '@/components/CommonBottomSheet';
import { DatePickerModal } from '@/components/widgets/DatePickerModal';

export default function DatePickerModalScreen() {
  return (
    <CommonBottomSheet snapPoint={60} onClose={() => router.back()}>
      <DatePickerModal />
    </CommonBottomSheet>
  );
}
