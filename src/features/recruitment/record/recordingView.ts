import type { HrmApiError } from '@/services/apis/apiErrors';
import { getToastMessage } from '@/services/query/getToastMessage';
import type { InterviewRecording } from '../recruitmentApi';

type Facts = {
  own: InterviewRecording | undefined;
  /** The interview still accepts new recordings. */
  editable: boolean;
  /** The application is closed, or the candidate's data erased. */
  closed: boolean;
  isReplacing: boolean;
  /**
   * A take is running or waits to be uploaded. It stays until the person drops it, even if their recording has arrived
   * from another phone or the interview is over.
   */
  hasTake: boolean;
  isUploading: boolean;
};

/** What the recording section offers. */
export function recordingView({ own, editable, closed, isReplacing, hasTake, isUploading }: Facts) {
  // A recording that appears during the first upload is the one being uploaded.
  const isArriving = !!own && isUploading && !isReplacing;
  const canAdd = (hasTake && !isArriving) || (editable && (!own || isReplacing));
  const isSettled = !!own && !canAdd;
  return {
    canAdd,
    replaces: !!own && canAdd,
    canListen: isSettled,
    canReplace: isSettled && editable,
    canDelete: isSettled && !closed,
    isOver: !editable && (!own || canAdd),
  };
}

/** For an upload or a deletion that failed. */
export function recordingErrorText(error: Partial<HrmApiError> | null | undefined, hasTake: boolean): string {
  if (error?.status === 403 || error?.status === 404)
    return 'Bạn không thực hiện được thao tác này với ghi âm của buổi.';
  if (error?.code === 'RECRUIT_RECORDING_EXISTS')
    return `Bạn đã có bản ghi âm cho buổi này. ${hasTake ? 'Bấm Thử lại' : 'Chọn “Tải file khác”'} để thay bản cũ.`;
  if (error?.code === 'RECRUIT_RECORDING_NOT_PENDING') return 'Lượt tải lên này đã hết hạn. Bấm Thử lại để tải lại.';
  return getToastMessage(error);
}
