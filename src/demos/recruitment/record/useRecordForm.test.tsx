/*
 * Drives the record form's hook against the demo store and checks what ends up saved, shown as an
 * error or deleted. The outcomes are read from the store, while files, toasts and the router are
 * replaced by fakes. Each test starts from reset demo data, whose now is 11:00 on 25 September
 * 2026 in Vietnam (04:00 UTC), and the expected instants follow from that.
 */
import { act, renderHook } from '@testing-library/react-native';
import { router } from 'expo-router';
import { files } from '../../../../test/fakeFiles';
import type { MockInterview } from '../demoModel';
import { useRecruitStore } from '../useRecruitStore';
import { useRecordForm } from './useRecordForm';

// Jest hoists this call above the imports, so the factory has to fetch the fake itself and can't
// use the imported one.
jest.mock('@/platform/files', () => jest.requireActual('../../../../test/fakeFiles').filesModule);
jest.mock('@/platform/toast');
jest.mock('expo-router', () => ({
  router: { back: jest.fn() },
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));

const state = () => useRecruitStore.getState();
const interviewOf = (id: string) => state().data.interviews.find((each) => each.id === id);
const ids = () => new Set(state().data.interviews.map(({ id }) => id));

/** Calls the hook with the store's newest data, as the screen does. */
function open(applicationId: string, interviewId?: string) {
  const { result, unmount } = renderHook(() => {
    const { data, meId } = useRecruitStore();
    const application = data.applications.find(({ id }) => id === applicationId)!;
    const interview = data.interviews.find(({ id }) => id === interviewId);
    return useRecordForm({ data, meId, interview, application });
  });
  // The form is handed out as a function because each render replaces result.current, and a form
  // kept from before a change would save the old fields. Running a change in act leaves a fresh
  // render for the next call.
  return { unmount, form: () => result.current, does: (change: () => unknown) => act(() => void change()) };
}

beforeEach(async () => {
  await act(async () => state().resetDemo());
  jest.mocked(router.back).mockClear();
});

/** Records a walk-in with a photo, and returns it. */
function recordWalkIn(uri: string): MockInterview {
  // save returns nothing, so the new walk-in is found as the id that wasn't there before.
  const before = ids();
  const { form, does, unmount } = open('a-nam');
  does(() => form().change({ photos: [{ uri, name: 'Phiếu' }] }));
  does(() => form().save(true));
  unmount();
  return state().data.interviews.find(({ id }) => !before.has(id))!;
}

test('two hurried taps record one walk-in with its recording, and go back once', () => {
  const { form, does } = open('a-nam');
  const { length } = state().data.interviews;
  does(() => expect(form().recording.onSave(0, true)).toContain('ít nhất một giây'));
  does(() => form().recording.onSave(13, true));
  // 23:00 today lies after the demo's now, so this save is refused. A day earlier the same time
  // passes, as 16:00 UTC on the 24th.
  does(() => form().changeMeeting({ minuteOfDay: 23 * 60 }));
  does(() => form().save(true));
  expect([form().error, state().data.interviews.length]).toEqual([
    'Giờ gặp không được ở sau thời điểm hiện tại.',
    length,
  ]);
  does(() => form().changeMeeting({ dayOffset: -1 }));
  // Both calls use the same render, where state set by the first would still look unset to the
  // second. The hook's ref is what stops the second.
  does(() => {
    form().save(true);
    form().save(true);
  });
  expect(state().data.interviews).toHaveLength(length + 1);
  expect(state().data.interviews.at(-1)).toMatchObject({
    startIso: '2026-09-24T16:00:00.000Z',
    recordings: [{ durationSec: 13 }],
    records: [{ status: 'nhap' }],
  });
  expect(router.back).toHaveBeenCalledTimes(1);
});

test('the changed time of a walk-in stays saved when its record is refused', () => {
  const { id, applicationId } = recordWalkIn('demo:1');
  const { form, does } = open(applicationId, id);
  does(() => form().changeMeeting({ dayOffset: -2, durationMin: 45 }));
  // The meeting is written before the record, so refusing the record for its lack of a result
  // leaves the new time in place: two days back, still 04:00 UTC.
  does(() => form().save(false));
  expect([form().error, form().lacksResult]).toEqual(['Chọn kết quả của buổi trước khi ghi.', true]);
  expect(interviewOf(id)).toMatchObject({ startIso: '2026-09-23T04:00:00.000Z', durationMin: 45 });
  does(() => form().chooseResult('dat'));
  expect([form().error, form().lacksResult]).toEqual([undefined, false]);
});

test('the file of a photo stays as long as a saved record shows it', () => {
  const [one, two] = ['file:///cache/1.jpg', 'file:///cache/2.jpg'];
  files.clear();
  for (const uri of [one, two]) files.set(uri, 10);
  const { id, applicationId } = recordWalkIn(one);
  const left = open(applicationId, id);
  left.does(() => left.form().change({ photos: [{ uri: two, name: 'Phiếu' }] }));
  // Leaving without saving deletes the second file and spares the first, which the saved record
  // still shows.
  left.unmount();
  expect([...files.keys()]).toEqual([one]);

  const { form, does } = open(applicationId, id);
  does(() => form().change({ photos: [] }));
  // Only this save takes the photo off the record, so its file goes now and not at the change
  // before.
  does(() => form().save(true));
  expect(files.size).toBe(0);
});
