/*
 * Edits an employee's own profile while something else happens: HR changes the record, a save
 * fails or an upload is cancelled. Each test starts signed in as the waiter with the form open,
 * which the shared setup takes care of. The screen is checked first and then the record at the
 * back end, since the two can disagree after a lost answer.
 */
import type { EmployeeProfile, ProfileAuditEntry } from '@/features/hrm/employees/employeesApi';
import { type BackEnd, expect, holdRequests, leaveAndComeBack, openScreen, signIn, test } from './fixtures';

const PROFILE = '/hrm-employees/v1/me/profile';
const STORE = '/public/store/';
const photo = { name: 'toi.png', mimeType: 'image/png', buffer: Buffer.from('ảnh') };

const read = async <T>(backEnd: BackEnd, path = PROFILE) =>
  (await backEnd.request<{ data: T }>('waiter', 'GET', path)).data;
const recordOf = (backEnd: BackEnd) => read<EmployeeProfile>(backEnd);

test.beforeEach(async ({ page }) => {
  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/hrm/profile');
  await page.getByTestId('ProfileScreen#btnEdit').click();
});

test('an employee’s new phone number and the address that HR corrects at the same time are both kept', async ({
  page,
  backEnd,
}) => {
  await page.getByTestId('ProfileForm#phone').fill('0987654321');
  // HR changes the record while the form holds an unsaved phone number. On return, the form must
  // take over the new address without dropping what was typed.
  await backEnd.correctRecord('waiter', { permanentAddress: '12 Lê Lai', email: 'thao@velm.example' });
  await leaveAndComeBack(page);
  await expect(page.getByTestId('ProfileForm#permanentAddress')).toHaveValue('12 Lê Lai');
  await expect(page.getByTestId('ProfileForm#phone')).toHaveValue('0987654321');
  // HR corrects the address once more, and the app doesn't refetch it before the employee saves.
  await backEnd.correctRecord('waiter', { permanentAddress: '14 Lê Lai' });
  await page.getByTestId('ProfileForm#save').dblclick();
  await expect(page.getByText('Đã lưu thành công.')).toBeVisible();
  await expect(page.getByTestId('ProfileScreen#btnEdit')).toHaveText('Chỉnh sửa');
  await expect(page.getByText('0987654321 · thao@velm.example')).toBeVisible();
  await expect(page.getByText('14 Lê Lai')).toBeVisible();

  expect(await recordOf(backEnd)).toMatchObject({ phone: '0987654321', permanentAddress: '14 Lê Lai' });
  // The newest entry comes first: the employee's own save, followed by the two corrections by HR.
  const [own, ...byHr] = await read<ProfileAuditEntry[]>(backEnd, `${PROFILE}/audit-log`);
  // Only the phone number may be listed. An address here would mean that the save had written the
  // form's outdated "12 Lê Lai" over the correction.
  expect(own!.fieldChanges).toEqual([{ field: 'phone', oldValue: '0900000001', newValue: '0987654321' }]);
  expect(byHr).toHaveLength(2);
});

test('an emptied required field is restored, a refused save keeps the input, and an unanswered one is found', async ({
  page,
  backEnd,
}) => {
  const [phone, save] = [page.getByTestId('ProfileForm#phone'), page.getByTestId('ProfileForm#save')];
  await phone.fill('');
  await save.click();
  await expect(page.getByText('Không xoá được số điện thoại').last()).toBeVisible();
  // The stored number returns to the field, so the next save carries the address without an empty
  // phone number.
  await expect(phone).toHaveValue('0900000001');

  const address = page.getByTestId('ProfileForm#temporaryAddress');
  await address.fill('Phòng 4, 9 Hồ Tùng Mậu');
  await backEnd.fault({ method: 'PATCH', path: PROFILE, kind: 'refused' });
  await save.click();
  await expect(page.getByText('Yêu cầu bị từ chối')).toBeVisible();
  await expect(address).toHaveValue('Phòng 4, 9 Hồ Tùng Mậu');

  // The change is recorded but its answer never arrives, so the app has to find out by itself that
  // the save succeeded.
  await backEnd.fault({ method: 'PATCH', path: PROFILE, kind: 'lost' });
  await save.click();
  await expect(page.getByText('Đã lưu thành công.')).toBeVisible();
  // The message speaks of the saved state and must go once something new is typed. The unfinished
  // number stays in the form, as the record below shows.
  await phone.fill('0987');
  await expect(page.getByText('Đã lưu thành công.')).toBeHidden();
  expect(await recordOf(backEnd)).toMatchObject({ phone: '0900000001', temporaryAddress: 'Phòng 4, 9 Hồ Tùng Mậu' });
});

test('cancelling during the upload keeps the old picture, and the next picture is saved', async ({ page, backEnd }) => {
  const choose = async () => {
    const choosing = page.waitForEvent('filechooser');
    await page.getByTestId('ProfileScreen#btnAvatar').click();
    await (await choosing).setFiles([photo]);
  };
  // Holds the upload so that the edit can be cancelled while it is still running.
  const store = await holdRequests(page, `**${STORE}**`);
  // Set up before the upload starts so as not to miss it, and limited to PUT because the same
  // address may also be used with other methods.
  const stored = page.waitForResponse((answer) => answer.url().includes(STORE) && answer.request().method() === 'PUT');
  await choose();
  await expect(page.getByText('Đang tải ảnh đại diện…')).toBeVisible();
  // While editing, this button cancels.
  await page.getByTestId('ProfileScreen#btnEdit').click();
  store();
  // Without this wait, the picture could be missing from the record merely because the upload
  // hadn't finished yet.
  await stored;
  await page.getByTestId('ProfileScreen#btnEdit').click();
  expect((await recordOf(backEnd)).avatarUrl).toBeNull();
  await choose();
  // Polled because the record changes only some time after the file was chosen.
  await expect.poll(async () => (await recordOf(backEnd)).avatarUrl).toContain('/avatars/');
});
