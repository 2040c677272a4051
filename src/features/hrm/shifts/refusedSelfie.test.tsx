/*
 * Runs the real check-in mutation from a small component, with the API client and the file upload
 * replaced, to see what happens when the upload is turned down.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { HrmCallout, Text } from '@/components/hrm';
import { sendFile } from '@/platform/files';
import { hrmApiClient } from '@/services/apis/httpClients';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import { isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { useCheckInMutation } from './useShiftsQueries';

// The file size is faked as well, as the selfie's path leads to no real file.
jest.mock('@/platform/files', () => ({ fileSize: () => 2048, sendFile: jest.fn() }));

const input = {
  latitude: 10.77,
  longitude: 106.7,
  qrCode: 'QR',
  clientTimestamp: '2024-05-01T00:30:00.000Z',
  selfie: { uri: 'file:///selfie.jpg', name: 'selfie.jpg', type: 'image/jpeg' },
};

function CheckIn() {
  const { mutate, error } = useCheckInMutation();
  return (
    <>
      {error && <HrmCallout tone="danger">{readHrmError(error).message}</HrmCallout>}
      <Text onPress={() => mutate(input)}>Chấm công</Text>
    </>
  );
}

isolateEachTest();

test('if the file storage refuses the selfie, no check-in is sent and the person is shown why', async () => {
  const asked: (string | undefined)[] = [];
  // Stands in for the network: it notes each address asked for and gives the same upload target as
  // the answer.
  hrmApiClient.defaults.adapter = async (config) => {
    asked.push(config.url);
    const data = { data: { uploadUrl: 'https://store/1', method: 'PUT', s3Key: 'selfies/1' } };
    return { status: 200, statusText: '', headers: {}, config, data };
  };
  // The promise resolves despite the 403, so the mutation has to look at the status itself.
  jest.mocked(sendFile).mockResolvedValue({ status: 403, body: '' });
  render(<CheckIn />, { wrapper });
  fireEvent.press(screen.getByText('Chấm công'));
  await wait();
  expect(screen.getByText('Không tải lên được tệp “selfie.jpg”. Vui lòng thử lại.')).toBeTruthy();
  // Comparing the whole list proves that nothing was requested after the upload address.
  expect(asked).toEqual(['/hrm-shifts/v1/attendance/upload-url']);
});
