import { sendFile } from '@/platform/files';
import { toHrmApiError } from '@/services/apis/apiErrors';
import { isUploadAccepted } from '@/services/hrm/uploadViaPresigned';
import { currentSession } from '@/stores/useAuthStore';
import { unwrapHrmDetail, type HrmDetailEnvelope } from '@/utils/hrm/hrmEnvelope';
import * as api from '../recruitmentApi';
import { deleteTempFile, type PickedUploadFile } from './uploadFiles';

/** Rejects if the answer has no data, for example because a proxy has answered. */
const answerOf = async <T>(request: Promise<{ data: HrmDetailEnvelope<T> }>): Promise<T> =>
  unwrapHrmDetail((await request).data) ?? Promise.reject(toHrmApiError());

/**
 * Uploads the file as the ticket says, with no other headers: the address is signed for exactly these. There is no
 * timeout: 90 minutes of sound take long on a slow connection, and a dead connection ends by itself.
 */
export async function putToS3(
  { uploadUrl, method, headers }: api.RecruitUploadTicket,
  { uri }: PickedUploadFile,
  signal?: AbortSignal,
) {
  const answer = await sendFile(uploadUrl, uri, { method, headers: headers ?? {}, signal }).catch(() => undefined);
  if (!answer || !isUploadAccepted(answer)) throw new Error('Không tải được file lên. Kiểm tra mạng rồi thử lại.');
}

const announced = ({ name, contentType, sizeBytes }: PickedUploadFile) => ({ fileName: name, contentType, sizeBytes });

export type RecordingUpload = {
  interviewId: string;
  file: PickedUploadFile;
  /** The person already has a recording, which this one replaces. */
  replace: boolean;
  /** Cancels the upload of the file. Has no effect once that is complete. */
  signal?: AbortSignal;
  /** Called when the file has been uploaded, and only has to be registered as this recording. */
  onStored?: (recordingId: string) => void;
};

/** If a step fails, the local file is kept, and the next try starts again at the first request. */
export async function uploadRecording({ interviewId, file, replace, signal, onStored }: RecordingUpload) {
  const { throwIfEnded } = currentSession();
  const { recordingId } = await answerOf(
    api.startInterviewRecording(interviewId, { consentConfirmed: true, ...(replace && { replace }) }),
  );
  const facts = announced(file);
  throwIfEnded();
  const ticket = await answerOf(
    api.presignRecruitUpload({ kind: 'recording', ownerType: 'interview_session', ...facts }),
  );
  await putToS3(ticket, file, signal);
  throwIfEnded();
  onStored?.(recordingId);
  const { durationSeconds } = file;
  const registered = { s3Key: ticket.s3Key, ...facts, ...(durationSeconds && { durationSeconds }) };
  return unwrapHrmDetail((await api.completeInterviewRecording(interviewId, recordingId, registered)).data);
}

export type SheetUpload = {
  interviewId: string;
  authorEmployeeId: string;
  file: PickedUploadFile;
  /** Called when the file has been uploaded, and only has to be attached to the note. */
  onStored?: () => void;
};

/** Deletes the local photo even if the upload fails: the next try needs a new photo. */
export async function uploadEvaluationSheet({ interviewId, authorEmployeeId, file, onStored }: SheetUpload) {
  const { throwIfEnded } = currentSession();
  const facts = announced(file);
  try {
    const ticket = await answerOf(
      api.presignRecruitUpload({ kind: 'evaluation_sheet', ownerType: 'interview_note', ...facts }),
    );
    await putToS3(ticket, file);
    throwIfEnded();
    onStored?.();
    const registered = { s3Key: ticket.s3Key, ...facts };
    return unwrapHrmDetail((await api.attachInterviewNoteSheet(interviewId, authorEmployeeId, registered)).data);
  } finally {
    deleteTempFile(file.uri);
  }
}
