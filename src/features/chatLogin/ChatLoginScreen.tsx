import { router, useLocalSearchParams, useNavigation } from 'expo-router';
import { useEffect, useState } from 'react';
import { Linking } from 'react-native';
import { showToast } from '@/platform/toast';
import { useAuthStore } from '@/stores/useAuthStore';
import { useBusy } from '@/hooks/useBusy';
import { buildErrorCallbackUrl, buildTicketCallbackUrl, parseChatLoginRequest } from './chatLoginLink';
import {
  ChatAppMissingAlert,
  ChatLoginAccount,
  ChatLoginActions,
  ChatLoginMiddle,
  ChatLoginSecondaryButton,
  ChatLoginShell,
  ChatLoginSpinner,
  ChatLoginTitle,
} from './ChatLoginParts';
import { ChatLoginBrokenMark, ChatLoginHandoff } from './ChatLoginPictures';
import { ChatLoginQr } from './ChatLoginQr';
import { chatTicketErrorMessage, fetchChatTicket } from './chatTicket';
import { pendingChatLogin, type ChatLoginRequest } from './pendingChatLogin';

function goHome(): void {
  pendingChatLogin.clear();
  // The scanner may be beneath this screen. Replacing only this one would leave the camera on, beneath a second home.
  router.dismissTo('/(tabs)/hrm-home');
}

type AppRequest = Extract<ChatLoginRequest, { kind: 'app' }>;

/** Signs the person in to the chat app on this phone. */
function ChatLoginApp({
  request,
  accountName,
  onFailed,
}: {
  request: AppRequest;
  accountName: string;
  onFailed: () => void;
}) {
  const { isBusy, run } = useBusy();
  const [isAppMissing, setIsAppMissing] = useState(false);
  const navigation = useNavigation();

  // After the person has left the screen, a late answer must not open anything.
  const hasLeft = () => !navigation.isFocused();

  async function handOff({ codeChallenge, state }: AppRequest): Promise<void> {
    let ticket;
    try {
      ticket = await fetchChatTicket(codeChallenge);
      if (hasLeft()) return;
    } catch (error) {
      if (hasLeft()) return;
      const message = chatTicketErrorMessage(error);
      showToast({ type: 'danger', message });
      onFailed();
      Linking.openURL(buildErrorCallbackUrl(state, message)).catch(() => {});
      return;
    }
    // Opening the link fails if the chat app isn't installed.
    await Linking.openURL(buildTicketCallbackUrl(ticket, state)).then(goHome, () => setIsAppMissing(true));
  }

  const confirm = () =>
    run(() => {
      setIsAppMissing(false);
      return handOff(request);
    });

  return (
    <>
      <ChatLoginMiddle>
        <ChatLoginHandoff />
        <ChatLoginTitle
          title="Đăng nhập VELM Chat"
          subtitle="VELM Zuzer đăng nhập giúp bạn, không cần nhập mật khẩu."
        />
        <ChatLoginAccount name={accountName} />
      </ChatLoginMiddle>
      {isAppMissing && <ChatAppMissingAlert />}
      <ChatLoginActions
        label={isAppMissing ? 'Thử lại' : 'Mở VELM Chat'}
        busyLabel="Đang mở VELM Chat…"
        busy={isBusy}
        onPress={confirm}
        onCancel={goHome}
      />
    </>
  );
}

const ChatLoginInvalid = () => (
  <>
    <ChatLoginMiddle>
      <ChatLoginBrokenMark />
      <ChatLoginTitle
        title="Đường dẫn không hợp lệ"
        subtitle="Đường dẫn hoặc mã QR đăng nhập VELM Chat không hợp lệ. Bạn mở lại từ VELM Chat nhé."
      />
    </ChatLoginMiddle>
    <ChatLoginSecondaryButton outlined label="Về trang chủ" onPress={goHome} />
  </>
);

/** Signs the person in to the chat app, here or on a computer. */
export function ChatLoginScreen() {
  const linked = parseChatLoginRequest(useLocalSearchParams());
  // After a sign-in the screen opens without parameters, and goes on with the pending request.
  const [request, setRequest] = useState(() => linked ?? pendingChatLogin.get());
  if (linked && JSON.stringify(linked) !== JSON.stringify(request)) setRequest(linked);
  useEffect(() => {
    if (request) pendingChatLogin.set(request);
  }, [request]);

  const user = useAuthStore((state) => (state.isLoggedIn ? state.user : null));
  const accountName = user?.name || user?.phone || '';

  function fail(): void {
    pendingChatLogin.clear();
    if (!linked) setRequest(undefined);
  }

  return (
    <ChatLoginShell>
      {!request ? (
        <ChatLoginInvalid />
      ) : !user ? (
        <ChatLoginSpinner />
      ) : request.kind === 'qr' ? (
        <ChatLoginQr key={request.qrId} request={request} accountName={accountName} onDone={goHome} />
      ) : (
        <ChatLoginApp request={request} accountName={accountName} onFailed={fail} />
      )}
    </ChatLoginShell>
  );
}
