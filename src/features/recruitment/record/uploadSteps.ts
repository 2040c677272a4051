import { sendFile } from '@/platform/files';
import { toHrmApiError } from '@/services/apis/apiErrors';
import { isUploadAccepted } from '@/services/hrm/uploadViaPresigned';
import { currentSession } from '@/stores/useAuthStore';
import { unwrapHrmDetail, type HrmDetailEnvelope } from '@/utils/hrm/hrmEnvelope';
import * as api from '../recruitmentApi';
import { deleteTempFile, type PickedUploadFile } from './uploadFiles';

/** An answer without its data, such as a proxy's, is a failure like any other. */
const answerOf = async <T>(request: Promise<{ data: HrmDetailEnvelope<T> }>): Promise<T> =>
  unwrapHrmDetail((await request).data) ?? Promise.reject(toHrmApiError());

/**
 * Sends the file as the ticket says, with its headers alone: the address is signed for them. Without a limit: an hour and
 * a half of sound takes long on a slow line, and a dead one ends by itself.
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
  /** The reader has a recording, whose place this one takes. */
  replace: boolean;
  /** Gives it up, as long as the store hasn't got the file. */
  signal?: AbortSignal;
  /** The store has the file; what is left is to register it as this recording. */
  onStored?: (recordingId: string) => void;
};

/** Whatever fails, the file stays: the next try begins at the first request again. */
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
  /** The store has the file; what is left is to attach it. */
  onStored?: () => void;
};

/** The photo is gone afterwards, also when it failed: the next try takes a new one. */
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
