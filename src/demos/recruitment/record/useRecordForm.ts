/*
 * Holds the input of the record form and turns a save into store writes. The fields and the
 * meeting are filled in at the first render and stay local until a save. A new walk-in then goes
 * to the store in one call together with its held recording, while an existing interview gets its
 * meeting change first and its record second. A refusal keeps the form open with the error; a
 * success cleans up photo files, shows a toast and goes back. Recordings of an existing interview
 * don't wait for a save but reach the store at once.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useBackOnce } from '@/hooks/useBackOnce';
import { showToast } from '@/platform/toast';
import { deleteTempFile } from '@/features/recruitment/record/uploadFiles';
import type {
  MockApplication,
  MockInterview,
  MockRecordFields,
  MockRecordStatus,
  MockRuleResult,
  MockResult,
  RecruitMockData,
} from '../demoModel';
import { candidateName, canEditWalkInMeta, myRecord, myRecording, RESULT_LABEL } from '../mockInterviews';
import { useRecruitStore } from '../useRecruitStore';
import { hasMeetingChanged, newMeetingEdit, startOf } from './meetingEdit';

export type RecordFormProps = {
  data: RecruitMockData;
  meId: string;
  /** Without one the form records a new walk-in. */
  interview: MockInterview | undefined;
  application: MockApplication;
};

type Photos = MockRecordFields['photos'];

/** Deletes the files of photos that no record shows any more. */
function dropFiles(photos: Photos = [], kept: Photos = []) {
  // Photos whose uri starts with 'demo:' are skipped, and so are those in the kept list, matched
  // by uri.
  for (const { uri } of photos)
    if (!uri.startsWith('demo:') && !kept.some((photo) => photo.uri === uri)) deleteTempFile(uri);
}

const TAKE_RUNS = 'Đang ghi âm — bấm Dừng và lưu ở thẻ Ghi âm trước.';

/** The fields of the record form, and how they are saved. */
export function useRecordForm({ data, meId, interview, application }: RecordFormProps) {
  const store = useRecruitStore.getState();
  const mine = interview && myRecord(interview, meId);
  const canEditMeeting = !interview || canEditWalkInMeta(interview, meId);
  // Read from the record once, so later changes in the store don't overwrite what is being typed.
  const [fields, setFields] = useState<MockRecordFields>(() => ({
    result: mine?.result,
    reason: mine?.reason ?? '',
    comment: mine?.comment ?? '',
    content: mine?.content ?? '',
    nextStep: mine?.nextStep ?? '',
    photos: mine?.photos ?? [],
  }));
  const [meeting, setMeeting] = useState(() => newMeetingEdit(data, meId, interview));
  /** The recording of a walk-in that isn't saved yet. */
  const [heldRecording, setHeldRecording] = useState<{ durationSec: number; recordedIso: string }>();
  const [isTaking, setIsTaking] = useState(false);
  const [error, setError] = useState<string>();
  const [lacksResult, setLacksResult] = useState(false);
  const back = useBackOnce();
  // A ref and not state, because a second tap in the same render has to see the new value at once.
  const isSaved = useRef(false);

  // An effect event sees the newest fields at unmount, although the effect below runs only once.
  // After a save the record owns the photos, so nothing is deleted.
  const leave = useEffectEvent(() => {
    if (!isSaved.current) dropFiles(fields.photos, mine?.photos);
  });
  useEffect(() => () => leave(), []);

  const startIso = startOf(data.nowIso, meeting);
  const { durationMin, place } = meeting;

  function write(status: MockRecordStatus): MockRuleResult {
    // The consent can be a fixed true because onSave holds no recording without it.
    if (!interview)
      return store.recordWalkIn({
        applicationId: application.id,
        startIso,
        durationMin,
        place,
        fields,
        status,
        ...(heldRecording && { recording: { durationSec: heldRecording.durationSec, consent: true } }),
      });
    // If the move is refused, the record isn't written. If the record is refused afterwards, the
    // move stays saved, and the next try finds no difference and goes straight to the record.
    if (canEditMeeting && hasMeetingChanged(interview, data.nowIso, meeting)) {
      const moved = store.updateWalkInMeta(interview.id, startIso, place, durationMin);
      if (!moved.ok) return moved;
    }
    return store.saveRecord(interview.id, fields, status);
  }

  function save(isDraft: boolean) {
    // A second tap before the screen has closed must not save again.
    if (isSaved.current) return;
    setLacksResult(false);
    if (isTaking) return setError(TAKE_RUNS);
    const result = write(isDraft ? 'nhap' : 'da-ghi');
    // The success toast below reads the result without a check, so it relies on the store refusing
    // a final save that has none.
    if (!result.ok) {
      setError(result.error);
      // A draft may lack a result, so only a refused final save marks it as missing.
      setLacksResult(!isDraft && !fields.result);
      return;
    }
    // Set before leaving, so that neither another tap saves again nor the unmount deletes photos
    // just saved.
    isSaved.current = true;
    // Here mine is still the record from before the save, so this deletes the files of photos that
    // the save took off it.
    dropFiles(mine?.photos, fields.photos);
    const candidate = candidateName(data, application);
    if (isDraft)
      showToast({ type: 'info', message: `Đã lưu nháp buổi với ${candidate} — buổi nằm ở ngăn Cần ghi kết quả.` });
    else
      showToast({
        type: 'success',
        message: `Đã ghi kết quả buổi với ${candidate}: ${RESULT_LABEL[fields.result!]}.`,
      });
    back();
  }

  return {
    mine,
    fields,
    change: (changed: Partial<MockRecordFields>) => setFields((before) => ({ ...before, ...changed })),
    chooseResult: (result: MockResult) => {
      // Choosing the chosen result again clears it.
      setFields((before) => ({ ...before, result: before.result === result ? undefined : result }));
      setError(undefined);
      setLacksResult(false);
    },
    lacksResult,
    canEditMeeting,
    meeting,
    changeMeeting: (changed: Partial<typeof meeting>) => setMeeting((before) => ({ ...before, ...changed })),
    error,
    save,
    recording: {
      mine: interview ? myRecording(interview, meId) : heldRecording,
      // Returns the text of the refusal, or undefined once the recording is stored or held.
      onSave: (durationSec: number, consent: boolean) => {
        if (interview) {
          const result = store.saveRecording(interview.id, durationSec, consent);
          return result.ok ? undefined : result.error;
        }
        if (!consent) return 'Đánh dấu ứng viên đã đồng ý trước khi ghi âm.';
        // Written as a negated comparison so that NaN is refused as well as zero and negative
        // lengths.
        if (!(durationSec > 0)) return 'Bản ghi chưa có nội dung — ghi ít nhất một giây.';
        setHeldRecording({ durationSec, recordedIso: data.nowIso });
      },
      onDelete: () => {
        if (!interview) return setHeldRecording(undefined);
        const result = store.deleteRecording(interview.id);
        if (!result.ok) setError(result.error);
      },
      onActiveChange: (isActive: boolean) => {
        setIsTaking(isActive);
        // Only the message about the running recording is cleared; an error from a save stays.
        if (!isActive) setError((before) => (before === TAKE_RUNS ? undefined : before));
      },
    },
  };
}
