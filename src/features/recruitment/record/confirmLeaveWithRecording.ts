import { askInAlert } from '@/platform/askInAlert';

/** Asks before the person leaves the screen, since a take that hasn't been uploaded would be lost. */
export async function confirmLeaveWithRecording(leave: () => void): Promise<void> {
  const leaves = await askInAlert({
    title: 'Bản ghi âm chưa tải lên',
    message: 'Bản ghi âm chưa tải lên sẽ mất nếu bạn rời màn này. Rời màn?',
    yes: 'Rời màn',
    no: 'Ở lại',
    isDestructive: true,
  });
  if (leaves) leave();
}
