import { isUploadAccepted, sendToStore } from '@/services/hrm/uploadViaPresigned';
import { pathSegment } from '@/utils/pathSegment';
import { itemPath } from './tasksApi';
import { taskService } from './vaskServices';

export type EvidenceFile = { uri: string; name: string; mimeType: string };
/** The service's record of the evidence, and the address for uploading its file. */
type Announced = { id: string; uploadUrl?: string | null };

/** The service has created the evidence, but its file wasn't uploaded. */
export class EvidenceUploadError extends Error {
  override name = 'EvidenceUploadError';
  constructor(
    readonly evidenceId: string,
    cause: unknown,
  ) {
    const why = cause instanceof Error && cause.message ? ` (${cause.message})` : '';
    super(`Chưa tải được ảnh/video lên máy chủ — đầu việc chưa tính là đủ bằng chứng, hãy chụp và nộp lại.${why}`);
  }
}

async function putFileToS3(address: string, { uri, mimeType }: EvidenceFile): Promise<void> {
  const answer = await sendToStore(address, uri, { method: 'PUT', headers: { 'Content-Type': mimeType } });
  if (!isUploadAccepted(answer)) throw new Error(`S3 PUT trả HTTP ${answer.status}`);
}

/** Sends a photo or video. Ticks and measurements are results: see `recordChecklistItemResult`. */
export async function submitEvidence({
  taskId,
  checklistItemId,
  type,
  file,
  actedAt,
}: {
  taskId: string;
  checklistItemId: string;
  type: string;
  file?: EvidenceFile;
  actedAt: string;
}) {
  if (!file)
    throw new Error('submitEvidence cần file ảnh/video — đầu việc dạng đánh dấu/số đo dùng recordChecklistItemResult');
  const answer = await taskService.post<Announced>(`${itemPath(taskId, checklistItemId)}/bang-chung`, {
    type,
    fileName: file.name,
    mimeType: file.mimeType,
    actedAt,
  });
  const evidence = answer.data.data;
  if (evidence?.uploadUrl)
    await putFileToS3(evidence.uploadUrl, file).catch((error: unknown) => {
      throw new EvidenceUploadError(evidence.id, error);
    });
  return answer;
}

/** Sends another photo or video that corrects an earlier one. Both are kept. */
export async function submitEvidenceCorrection({
  evidenceId,
  file,
  actedAt,
  reason,
}: {
  evidenceId: string;
  file?: EvidenceFile;
  actedAt: string;
  reason: string;
}) {
  if (!file) throw new Error('submitEvidenceCorrection cần file ảnh/video của bản đính chính');
  const answer = await taskService.post<Announced>(`/bang-chung/${pathSegment(evidenceId)}/dinh-chinh`, {
    fileName: file.name,
    mimeType: file.mimeType,
    actedAt,
    reason,
  });
  const address = answer.data.data?.uploadUrl;
  if (address) await putFileToS3(address, file);
  return answer;
}
