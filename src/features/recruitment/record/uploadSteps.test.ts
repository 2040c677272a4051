/*
 * Checks that both uploads stop before their last request if the session changes while the file is
 * being sent.
 */
import { sendFile } from '@/platform/files';
import { useAuthStore } from '@/stores/useAuthStore';
import * as api from '../recruitmentApi';
import { uploadEvaluationSheet, uploadRecording } from './uploadSteps';

jest.mock('@/platform/files', () => ({ deleteFile: jest.fn(), sendFile: jest.fn() }));
jest.mock('../recruitmentApi');

const file = { uri: 'file:///1', name: '1', contentType: 'audio/mp4', sizeBytes: 1 };

test.each([
  ['recording', () => uploadRecording({ interviewId: '7', file, replace: false })],
  ['sheet', () => uploadEvaluationSheet({ interviewId: '7', authorEmployeeId: '4', file })],
])('a %s that is stored after its session has ended is not registered in the next person’s name', async (_, upload) => {
  // One answer serves both requests: the start of a recording reads `recordingId` from it, the
  // upload ticket the other fields.
  const answer = { data: { data: { recordingId: '1', uploadUrl: 'https://store/1', method: 'PUT', s3Key: '1' } } };
  jest.mocked(api.startInterviewRecording).mockResolvedValue(answer as never);
  jest.mocked(api.presignRecruitUpload).mockResolvedValue(answer as never);
  // The session changes during the sending, which itself succeeds, so only the check after it can
  // reject. The new token contains the old one and therefore differs from it in the second case,
  // too.
  jest.mocked(sendFile).mockImplementation(async () => {
    useAuthStore.setState({ accessToken: `of somebody else than ${useAuthStore.getState().accessToken}` });
    return { status: 200, body: '' };
  });
  await expect(upload()).rejects.toThrow('Phiên đăng nhập đã hết hạn');
  expect(sendFile).toHaveBeenCalled();
  expect(api.completeInterviewRecording).not.toHaveBeenCalled();
  expect(api.attachInterviewNoteSheet).not.toHaveBeenCalled();
});
