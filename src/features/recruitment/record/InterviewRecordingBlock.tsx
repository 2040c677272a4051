/*
 * Draws the section for an interviewer's own recording from what useRecording returns; the rules
 * for what is allowed live in that hook, and this code turns its flags into buttons and notes. An
 * existing recording is shown as a card with play, replace and delete, while NewRecording handles
 * consent, the live recorder, picking and upload. Control goes back through the hook's functions,
 * so the components keep no recording state, apart from short guards against misplaced taps.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, PressableView, Text } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { getToastMessage } from '@/services/query/getToastMessage';
import { hrmLayout } from '@/theme/hrmLayout';
import { useForAMoment } from '@/hooks/useForAMoment';
import { fullNameOf } from '../interviewNotes';
import { whenText } from '../interviewTimes';
import { RecruitButton } from '../kit/RecruitButton';
import { RC, RECRUIT_BOX } from '../kit/recruitLook';
import { RecruitNote } from '../kit/RecruitNote';
import { RecruitSection } from '../kit/RecruitSection';
import type { InterviewRecording } from '../recruitmentApi';
import { CheckRow } from '../kit/CheckRow';
import { FailureLine } from '../kit/FailureLine';
import { LiveRecorder } from './LiveRecorder';
import { RECORDING_FORMATS_TEXT, sizeText } from './uploadFiles';
import { type Recording, type RecordingProps, useRecording } from './useRecording';

const TITLE = 'Ghi âm · không bắt buộc';
const CONSENT_HINT =
  'Đánh dấu ứng viên đã đồng ý thì mới ghi âm / tải lên được. Mỗi lần ghi hoặc tải lên là một lần xác nhận.';

/** The interviewer's own recording of an interview: make it or pick a file, then upload, play, replace or delete it. */
export function InterviewRecordingBlock(props: RecordingProps) {
  // Called before the early returns below, because React needs the same hooks in the same order at
  // each render.
  const recording = useRecording(props);
  const { recordings, own, listen, error } = recording;
  // A take that is running or waits to be uploaded stays visible, even if the recordings can't be fetched.
  if (!recordings.data && !recording.isPending) {
    // While the first fetch is running there is no error, so nothing is shown. Nothing is shown
    // for 403 or 404 either, where trying again wouldn't help. Other failures, such as a 500 or a
    // missing answer without a status, get a message and a button to reload.
    const { status } = recordings.error ?? {};
    if (!recordings.isError || status === 403 || status === 404) return null;
    return (
      <RecruitSection title={TITLE}>
        <FailureLine>{getToastMessage(recordings.error)}</FailureLine>
        <RecruitButton look="outlined" onPress={() => void recordings.refetch()}>
          Tải lại
        </RecruitButton>
      </RecruitSection>
    );
  }
  // The play button reads the id of own without a check, so canListen may be true only if there is
  // an own recording. The error of the hook comes last, below the buttons that can cause it.
  return (
    <RecruitSection testID="recording" title={TITLE}>
      <Plain>
        Ghi âm chỉ khi ứng viên đồng ý. Thu trực tiếp bằng nút Bắt đầu ghi, hoặc chọn file ghi âm có sẵn trong máy, rồi
        tải lên.
      </Plain>
      {own && <OwnCard own={own} />}
      {recording.isOver && <RecruitNote tone="neutral">Buổi này không còn nhận ghi âm mới.</RecruitNote>}
      {recording.canListen && (
        <RecruitButton
          testID="recording-listen"
          look="soft"
          icon="play"
          busy={listen.isPending}
          onPress={() => listen.mutate(own!.id)}
        >
          Nghe lại
        </RecruitButton>
      )}
      {listen.isError && <FailureLine>{listenErrorText(listen.error.status)}</FailureLine>}
      {(recording.canReplace || recording.canDelete) && (
        <View style={hrmLayout.row}>
          {recording.canReplace && (
            <View style={hrmLayout.fill}>
              <RecruitButton testID="recording-replace" look="outlined" onPress={recording.replace}>
                Tải file khác
              </RecruitButton>
            </View>
          )}
          {recording.canDelete && (
            <View style={hrmLayout.fill}>
              <RecruitButton
                testID="recording-delete"
                look="dangerOutlined"
                busy={recording.isRemoving}
                onPress={() => void recording.remove()}
              >
                Xoá bản ghi
              </RecruitButton>
            </View>
          )}
        </View>
      )}
      {recording.canAdd && <NewRecording recording={recording} />}
      {!!error && <FailureLine>{error}</FailureLine>}
    </RecruitSection>
  );
}

/**
 * 403, 404 and 409 are final answers, so the text doesn't suggest another attempt. Everything
 * else, including an undefined status when no answer came, asks the person to try later.
 */
const listenErrorText = (status: number | undefined) =>
  status === 403 || status === 404 || status === 409
    ? 'Không nghe lại được bản ghi này.'
    : 'Chưa mở được bản ghi, thử lại sau.';

const Plain = ({ children }: { children: React.ReactNode }) => (
  <Text size={13} narrowSize={12} color={RC.grey.g600}>
    {children}
  </Text>
);

/**
 * The times may be missing, and then their line is left out. The double negation matters: an empty
 * string placed directly in a View would be treated as text outside a Text element.
 */
const OwnCard = ({ own: { recorder, recordedAt, consentConfirmedAt } }: { own: InterviewRecording }) => (
  <View style={[RECRUIT_BOX, styles.card]}>
    <Text weight="bold" size={14} color={RC.text.primary}>
      Bản ghi âm của bạn
    </Text>
    <Plain>{`Người ghi: ${fullNameOf(recorder)}`}</Plain>
    {!!recordedAt && <Plain>{`Ghi lúc: ${whenText(recordedAt)}`}</Plain>}
    {!!consentConfirmedAt && <Plain>{`Ứng viên đồng ý lúc: ${whenText(consentConfirmedAt)}`}</Plain>}
  </View>
);

/**
 * Covers both ways to get a file, a live take and the picker, which end in the same upload button.
 * That button says "Thử lại" only after an error with a file and consent still present; if the
 * consent has been unticked since, it says "Tải lên" again. The props after the spread recorder
 * win over equal names in it. "Không thay nữa" gives up a replacement and is off during an upload.
 */
function NewRecording({ recording }: { recording: Recording }) {
  const { replaces, consent, isUploading, hasPicker, audio, recorder, phase, hasTake, file, canPick, canUpload } =
    recording;
  // A hurried second tap on "Dừng" could open the file picker, and a picked file would replace the take.
  useTapGuard(hasTake, 600);
  // When the interview closes, new notices push the buttons down: a tap meant for "Dừng" must not delete the take.
  const hasJustClosed = useForAMoment(recording.isOver, 600);
  const pickLabel = file ? 'Chọn file khác' : 'Chọn file ghi âm';
  return (
    <>
      {replaces && <RecruitNote tone="warning">Bản mới chỉ thay bản cũ khi tải lên thành công.</RecruitNote>}
      <CheckRow
        testID="recording-consent"
        checked={consent}
        title="Ứng viên đã đồng ý ghi âm"
        hint={consent ? undefined : CONSENT_HINT}
        disabled={isUploading}
        onPress={() => {
          // Unticking the consent deletes a running or waiting take, so this tap needs the same
          // protection as the drop button. The row still looks enabled in that moment; the tap
          // just has no effect.
          if (!hasJustClosed) recording.toggleConsent();
        }}
      />
      {!hasPicker && <RecruitNote tone="warning">Cần cập nhật ứng dụng lên bản mới để tải file ghi âm.</RecruitNote>}
      {audio ? (
        <LiveRecorder
          {...recorder}
          audio={audio}
          consent={consent}
          phase={phase}
          disabled={isUploading}
          hasTake={hasTake}
        />
      ) : (
        <RecruitNote tone="warning">Cần cập nhật ứng dụng lên bản mới để thu âm trực tiếp.</RecruitNote>
      )}
      <PressableView
        testID="recording-pick"
        aria-disabled={!canPick}
        disabled={!canPick}
        onPress={recording.pick}
        style={[RECRUIT_BOX, hrmLayout.row, styles.pick, !canPick && styles.off]}
      >
        <HrmIcon name="folder-open-outline" size={20} color={RC.primary.dark} />
        <View style={hrmLayout.fill}>
          <Text weight="bold" size={14} color={RC.text.primary}>
            {pickLabel}
          </Text>
          <Text size={12} color={RC.grey.g600}>
            {`${RECORDING_FORMATS_TEXT} · tối đa 100 MB`}
          </Text>
        </View>
      </PressableView>
      {file && (
        <View testID="recording-file" style={hrmLayout.row}>
          <HrmIcon name="musical-notes" size={18} color={RC.grey.g600} />
          <Text size={13} color={RC.text.primary} numberOfLines={2} style={hrmLayout.fill}>
            {file.name}
          </Text>
          <Text size={12} color={RC.grey.g600}>
            {sizeText(file.sizeBytes)}
          </Text>
        </View>
      )}
      {hasTake && (
        <RecruitButton
          testID="recording-drop"
          look="dangerOutlined"
          disabled={isUploading}
          onPress={() => {
            // Without this check, a tap that lands here because the buttons have moved would
            // delete a take that can't be made again.
            if (!hasJustClosed) recording.dropTake();
          }}
        >
          Bỏ bản vừa ghi
        </RecruitButton>
      )}
      <RecruitButton
        testID="recording-upload"
        look={canUpload || isUploading ? 'primary' : 'neutral'}
        busy={isUploading}
        disabled={!canUpload}
        onPress={() => void recording.upload()}
      >
        {isUploading ? 'Đang tải lên…' : recording.error && file && consent ? 'Thử lại' : 'Tải lên'}
      </RecruitButton>
      {replaces && (
        <RecruitButton testID="recording-keep" look="outlined" disabled={isUploading} onPress={recording.reset}>
          Không thay nữa
        </RecruitButton>
      )}
    </>
  );
}

/**
 * The style "off" dims the pick row while no file may be chosen. The row keeps its place, so the
 * buttons below it don't shift.
 */
const styles = StyleSheet.create({
  card: { gap: 2, padding: 12 },
  pick: { minHeight: 56, paddingHorizontal: 12, paddingVertical: 8 },
  off: { opacity: 0.48 },
});
