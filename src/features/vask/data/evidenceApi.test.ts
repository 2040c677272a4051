/*
 * Checks how evidence is handed in: it is announced to the service first, then its file is
 * uploaded to the address in the answer. `post` and `sendFile` are replaced, while the code
 * between them runs for real. Before each test both are set to succeed, and single tests override
 * that.
 */
import { sendFile, type UploadAnswer } from '@/platform/files';
import { vaskApiClient } from '@/services/apis/httpClients';
import { EvidenceUploadError, submitEvidence, submitEvidenceCorrection } from './evidenceApi';

jest.mock('@/platform/files', () => ({ sendFile: jest.fn() }));
const send = jest.mocked(sendFile);
const post = jest.spyOn(vaskApiClient, 'post');
/**
 * The outer `data` is the body of the HTTP answer, the inner one the service's record. Called
 * without an argument, it announces evidence that has no upload address.
 */
const announce = (uploadUrl?: string) => post.mockResolvedValue({ data: { data: { id: 'e1', uploadUrl } } });

const file = { uri: 'file:///photo.jpg', name: 'photo.jpg', mimeType: 'image/jpeg' };
/**
 * The slash in `t/1` shows that ids are encoded: the path must contain `t%2F1`.
 */
const evidence = { taskId: 't/1', checklistItemId: 'i1', type: 'photo', file, actedAt: '2026-06-15T10:00:00.000Z' };
const correction = { evidenceId: 'e0', file, actedAt: evidence.actedAt, reason: 'Ảnh mờ' };

beforeEach(() => {
  send.mockReset().mockResolvedValue({ status: 200, body: '' });
  announce('https://store/e1');
});

test('announces a file to the service, then uploads it with no header but its type', async () => {
  await submitEvidence(evidence);
  const body = { type: 'photo', fileName: 'photo.jpg', mimeType: 'image/jpeg', actedAt: evidence.actedAt };
  expect(post.mock.lastCall?.slice(0, 2)).toEqual(['/v1/cong-viec/t%2F1/dau-viec/i1/bang-chung', body]);
  expect(send).toHaveBeenCalledWith('https://store/e1', file.uri, {
    method: 'PUT',
    headers: { 'Content-Type': 'image/jpeg' },
    signal: expect.anything(),
  });
  // Without an address the submission still resolves, and no upload is tried.
  announce();
  send.mockClear();
  await submitEvidence(evidence);
  expect(send).not.toHaveBeenCalled();
});

test.each<[string, Partial<UploadAnswer> | Error, string]>([
  ['the file storage refuses it', { status: 403 }, 'S3 PUT trả HTTP 403'],
  ['a Wi-Fi’s login page answers', { status: 200, body: '<!DOCTYPE html><HTML>' }, 'S3 PUT trả HTTP 200'],
  ['no readable status', { status: undefined }, 'S3 PUT trả HTTP'],
  ['no network', new Error('Mất mạng'), 'Mất mạng'],
])('submitEvidence rejects when the file isn’t stored: %s', async (_case, answer, cause) => {
  if (answer instanceof Error) send.mockRejectedValue(answer);
  else send.mockResolvedValue({ body: '', ...answer } as UploadAnswer);
  // Turns the rejection into a value to inspect. Had the call resolved, its answer would fail the
  // `toBeInstanceOf` check.
  const error = await submitEvidence(evidence).catch((reason: unknown) => reason);
  expect(error).toBeInstanceOf(EvidenceUploadError);
  // The bracket stays open because without a status more text follows the cause.
  expect(error).toMatchObject({ evidenceId: 'e1', message: expect.stringContaining(`(${cause}`) });
  await expect(submitEvidenceCorrection(correction)).rejects.toThrow(cause);
  // A failed correction rejects with the upload's own error, not wrapped with an evidence id.
  await expect(submitEvidenceCorrection(correction)).rejects.not.toBeInstanceOf(EvidenceUploadError);
});

test('nothing is sent without a file', async () => {
  // `beforeEach` resets `send`, but for `post` it only sets the answer, so earlier calls would
  // still be counted.
  post.mockClear();
  await expect(submitEvidence({ ...evidence, file: undefined })).rejects.toThrow('submitEvidence cần file');
  await expect(submitEvidenceCorrection({ ...correction, file: undefined })).rejects.toThrow('đính chính');
  expect(post).not.toHaveBeenCalled();
});
