/*
 * Lists the sheet photos attached to the interviewer's own note and uploads a new one as soon as
 * it has been picked. A photo from PaperFormCapture goes through attach: it is checked, sent by
 * press and its temporary file deleted, and the result ends as a toast, as a failure line in the
 * section or as a call of onClosed. While isBusy is true, the capture buttons give way to a
 * spinner and the device is kept awake. The list is drawn from `mine`, so a new photo appears once
 * the parent passes a newer note.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { HrmIcon, PressableView, Text } from '@/components/hrm';
import { showToast } from '@/platform/toast';
import { useStaysAwake } from '@/platform/useStaysAwake';
import type { HrmApiError } from '@/services/apis/apiErrors';
import { getToastMessage } from '@/services/query/getToastMessage';
import { MAY_HAVE_ARRIVED } from '@/services/query/lostAnswer';
import { hrmLayout } from '@/theme/hrmLayout';
import { closedKindOf, type ClosedKind } from '../interviewNotes';
import { RC, RECRUIT_BOX } from '../kit/recruitLook';
import { RecruitNote } from '../kit/RecruitNote';
import { RecruitSection } from '../kit/RecruitSection';
import type { InterviewNote } from '../recruitmentApi';
import { FailureLine } from '../kit/FailureLine';
import { useFailure } from '../useFailure';
import { PaperFormCapture, type PaperFormPhoto } from './PaperFormCapture';
import { checkPickedSheet, deleteTempFile, SHEET_FORMATS_TEXT, sizeText } from './uploadFiles';
import { useOpenSheetMutation } from './useUploadQueries';
import { useSureSheet } from './useSureSheet';

type Props = {
  interviewId: string;
  /** The interviewer's own note, to which the photos are attached. Undefined until it has been saved. */
  mine: InterviewNote | undefined;
  /** The interview still accepts new photos. */
  editable: boolean;
  /** Called when a photo is refused because the application is closed or the candidate's data erased. */
  onClosed: (kind: ClosedKind) => void;
};

/**
 * Only 403 and 404 get a text of their own, because here they mean that this person cannot attach
 * to this note. Other errors, and also null or undefined, go on to getToastMessage.
 */
export const sheetErrorText = (error: Partial<HrmApiError> | null | undefined): string =>
  error?.status === 403 || error?.status === 404
    ? 'Bạn không đính được phiếu vào nhận xét này.'
    : getToastMessage(error);

/** Photos of the interviewer's paper evaluation sheet: each is sent as soon as it is taken. */
export function InterviewSheetBlock({ interviewId, mine, editable, onClosed }: Props) {
  const authorId = mine?.author?.employeeId ?? '';
  const attachments = mine?.attachments ?? [];
  // Two conditions: the interview still accepts photos, and the note has an author to attach them
  // to. If only the second fails, the section asks the person to save first. The hooks below run
  // in either case, since React needs the same hooks on each render.
  const canAttach = editable && !!authorId;
  // One mutation serves the whole list: while a sheet is being opened, every "Xem" button is
  // disabled and dimmed, and an error appears once, below the list, not beside its row.
  const open = useOpenSheetMutation(interviewId, authorId);
  const { isBusy, press } = useSureSheet(interviewId, authorId, attachments);
  const { failure, clear, tell, hasLeft } = useFailure();
  const say = (text: string) => tell(text, 'ảnh phiếu đánh giá');
  useStaysAwake(isBusy);

  // PaperFormCapture reports a whole list, but it is given `photos={[]}` here, so after one
  // picture the list is just that picture and the first element is enough. An empty list is
  // ignored.
  async function attach([photo]: readonly PaperFormPhoto[]) {
    if (!photo || isBusy) return;
    // Removes the message of the previous attempt, so that it does not stand there beside the
    // progress or the success of this one.
    clear();
    const checked = checkPickedSheet(photo);
    // A photo that fails the check never reaches press: outcome stays undefined, and the message
    // of the check is shown after the file has been deleted. The deletion has to wait for press,
    // which works with the checked file.
    const outcome = checked.ok ? await press(checked.file) : undefined;
    // The upload deletes its photo; a photo that was never sent is deleted here.
    deleteTempFile(photo.uri);
    if (!checked.ok) return say(checked.message);
    switch (outcome?.kind) {
      // In both cases the photo is attached to the note, so the person sees the same success
      // toast.
      case 'done':
      case 'found':
        return showToast({ type: 'success', message: 'Đã đính phiếu đánh giá.' });
      // The current photo has not been sent and its file is already deleted above, so a different
      // page can only be sent by taking a new picture, as the text says.
      case 'earlierInstead':
        return say('Ảnh gửi lần trước đã đính được. Ảnh vừa rồi chưa gửi: nếu là trang khác, hãy chụp lại.');
      case 'unknown':
        return say(MAY_HAVE_ARRIVED);
      case 'refused':
      case 'notDone': {
        const refusal = outcome.error as HrmApiError;
        const kind = closedKindOf(refusal);
        // A refusal that closedKindOf recognises goes to the parent, which keeps it and locks the
        // whole form, not just this section. This happens only while hasLeft() is false; after
        // that, or with any other error, the refusal becomes a message.
        return kind && !hasLeft() ? onClosed(kind) : say(sheetErrorText(refusal));
      }
    }
  }

  return (
    <RecruitSection testID="sheet" title="Phiếu đánh giá giấy · không bắt buộc">
      <Text size={13} narrowSize={12} color={RC.grey.g600}>
        Có phiếu đánh giá riêng trên giấy thì chụp ảnh đính kèm. Kết quả của buổi vẫn là lựa chọn riêng ở trên.
      </Text>
      {attachments.map(({ id, fileName, sizeBytes }) => (
        <View key={id} style={[RECRUIT_BOX, hrmLayout.row, styles.row]}>
          <HrmIcon name="image-outline" size={20} color={RC.grey.g600} />
          <View style={hrmLayout.fill}>
            <Text size={13} color={RC.text.primary} numberOfLines={2}>
              {fileName}
            </Text>
            {!!sizeBytes && (
              <Text size={12} color={RC.grey.g600}>
                {sizeText(sizeBytes)}
              </Text>
            )}
          </View>
          <PressableView
            accessibilityLabel={`Xem ${fileName}`}
            disabled={open.isPending}
            onPress={() => open.mutate(id)}
            style={[styles.open, open.isPending && styles.off]}
          >
            <Text weight="bold" size={14} color={RC.primary.dark}>
              Xem
            </Text>
          </PressableView>
        </View>
      ))}
      {open.isError && (
        <FailureLine>
          {open.error.status === 403 || open.error.status === 404
            ? 'Không xem được phiếu này.'
            : 'Chưa mở được phiếu, thử lại sau.'}
        </FailureLine>
      )}
      {canAttach && (
        <>
          {/* Hidden during an upload: without its buttons this component would say that there is no photo. */}
          {!isBusy && <PaperFormCapture photos={[]} editable onChange={attach} />}
          <Text size={12} color={RC.grey.g600}>
            {`Ảnh ${SHEET_FORMATS_TEXT}, tối đa 10 MB. Đính xong chưa gỡ được trên app.`}
          </Text>
        </>
      )}
      {isBusy && (
        <View style={hrmLayout.row}>
          <ActivityIndicator size="small" color={RC.primary.main} />
          <Text size={13} color={RC.grey.g600}>
            Đang tải phiếu lên…
          </Text>
        </View>
      )}
      {editable && !canAttach && (
        <RecruitNote tone="neutral">Lưu nháp hoặc ghi kết quả trước, rồi mới đính được phiếu giấy.</RecruitNote>
      )}
      {!editable && !attachments.length && <RecruitNote tone="neutral">Buổi này không còn nhận phiếu mới.</RecruitNote>}
      {!!failure && <FailureLine>{failure}</FailureLine>}
    </RecruitSection>
  );
}

const styles = StyleSheet.create({
  row: { paddingLeft: 12 },
  open: { minWidth: 48, minHeight: 48, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12 },
  off: { opacity: 0.48 },
});
