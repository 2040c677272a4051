/*
 * Asks the person to confirm a QR login and then approves it. On opening, it looks up the device
 * behind `qrId`; a press on confirm fetches a ticket for `codeChallenge` and sends it to the chat
 * server with the same `qrId`. The states are tried in a fixed order: load error, done, spinner,
 * confirmation. A failed confirmation keeps its screen, so the person can press again.
 */
import { useEffect, useState } from 'react';
import { useBusy } from '@/hooks/useBusy';
import { useLatestRequest } from '@/hooks/useLatestRequest';
import {
  ChatLoginAccount,
  ChatLoginActions,
  ChatLoginMiddle,
  ChatLoginNotice,
  ChatLoginPrimaryButton,
  ChatLoginSecondaryButton,
  ChatLoginSpinner,
  ChatLoginTitle,
} from './ChatLoginParts';
import { ChatLoginBrokenMark, ChatLoginHandoff } from './ChatLoginPictures';
import { fetchQrDevice, sendQrTicket } from './chatServer';
import { chatTicketErrorMessage, fetchChatTicket } from './chatTicket';
import type { ChatLoginRequest } from './pendingChatLogin';

type Props = { request: Extract<ChatLoginRequest, { kind: 'qr' }>; accountName: string; onDone: () => void };

/**
 * Expects an `Error`; `confirm` wraps ticket failures in one so that their text can be read here.
 */
const messageOf = (error: unknown) => (error as Error).message;

/** Signs a computer in to the chat app, after the person has confirmed that it is theirs. */
export function ChatLoginQr({ request: { qrId, codeChallenge }, accountName, onDone }: Props) {
  const [device, setDevice] = useState<string>();
  const [loadError, setLoadError] = useState<string>();
  // Kept apart from `loadError`, which replaces the whole screen; this one appears above the
  // buttons.
  const [confirmError, setConfirmError] = useState<string>();
  const { isBusy, run } = useBusy();
  const begin = useLatestRequest();
  const [done, setDone] = useState(false);

  useEffect(() => {
    // Belongs to one run of the effect. An answer that comes after leaving, or for an earlier
    // `qrId`, is dropped.
    let isShown = true;
    fetchQrDevice(qrId).then(
      (found) => isShown && setDevice(found),
      (error) => isShown && setLoadError(messageOf(error)),
    );
    return () => void (isShown = false);
  }, [qrId]);

  async function confirm(): Promise<void> {
    const isStillHere = begin();
    // Removes the message of the last attempt, so it doesn't stand beside a new one in progress.
    setConfirmError(undefined);
    try {
      // This inner `catch` covers the ticket alone. An error from `sendQrTicket` keeps its own
      // message.
      const ticket = await fetchChatTicket(codeChallenge).catch((error) => {
        throw new Error(chatTicketErrorMessage(error));
      });
      // If the person has gone back by now, do not approve the login.
      if (!isStillHere()) return;
      // The approval itself: after this call, going back no longer stops the login.
      await sendQrTicket(qrId, ticket);
      setDone(true);
    } catch (error) {
      setConfirmError(messageOf(error));
    }
  }

  if (loadError)
    return (
      <>
        <ChatLoginMiddle>
          <ChatLoginBrokenMark />
          <ChatLoginTitle title="Không dùng được mã QR này" subtitle={loadError} />
        </ChatLoginMiddle>
        <ChatLoginSecondaryButton outlined label="Về trang chủ" onPress={onDone} />
      </>
    );
  if (done)
    return (
      <>
        <ChatLoginMiddle>
          <ChatLoginHandoff />
          <ChatLoginTitle
            title="Đã đăng nhập VELM Chat"
            subtitle={`${device ?? 'Máy tính'} đã vào VELM Chat. Bạn quay lại máy tính để dùng tiếp nhé.`}
          />
        </ChatLoginMiddle>
        <ChatLoginPrimaryButton label="Về trang chủ" onPress={onDone} />
      </>
    );
  // Confirming is not offered until the device is known, since its name is what the person has to
  // judge.
  if (!device) return <ChatLoginSpinner />;
  return (
    <>
      <ChatLoginMiddle>
        <ChatLoginHandoff />
        <ChatLoginTitle title="Đăng nhập VELM Chat trên máy tính?" subtitle={device} />
        <ChatLoginAccount name={accountName} />
        <ChatLoginNotice
          tone="warning"
          title="Chỉ xác nhận khi mã QR hiện trên máy tính của chính bạn"
          hint="Đừng quét mã người khác gửi cho bạn: họ sẽ vào được VELM Chat bằng tài khoản của bạn."
        />
      </ChatLoginMiddle>
      {!!confirmError && <ChatLoginNotice tone="danger" title={confirmError} />}
      <ChatLoginActions
        label="Đăng nhập trên máy tính"
        busyLabel="Đang đăng nhập…"
        busy={isBusy}
        onPress={() => run(confirm)}
        onCancel={onDone}
      />
    </>
  );
}
