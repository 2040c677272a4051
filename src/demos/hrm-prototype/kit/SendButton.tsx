/*
 * Draws a form's send button from what `useSending` returns: while `isSending`, it shows a loader
 * and another label and is marked as busy.
 */
import Loader from 'lucide-react-native/icons/loader';
import { ActionButton } from './ActionButton';
import type { useSending } from './useSending';

type Props = { sending: ReturnType<typeof useSending>; bg: string; disabled: boolean };

export const SendButton = ({ sending: { isSending, send }, ...look }: Props) => (
  <ActionButton
    {...look}
    share={1}
    icon={isSending ? Loader : undefined}
    label={isSending ? 'Đang gửi...' : 'Gửi đơn'}
    busy={isSending}
    onPress={send}
  />
);
