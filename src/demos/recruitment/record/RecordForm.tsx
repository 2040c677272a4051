/*
 * Lays out the interview form and decides which parts of it are shown and which can be changed.
 * The useRecordForm hook owns the field values, the meeting edit, the recording and saving; this
 * component combines them with the stored interview into a few flags and hands values and
 * callbacks to the cards. A missing interview means a new walk-in, for which the header is built
 * from the edit alone. A cancelled interview keeps its header and the notes of others but loses
 * the recording card and the input fields.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Text } from '@/components/hrm';
import { KeyboardArea } from '@/components/KeyboardArea';
import { joinWithDots } from '@/utils/joinWithDots';
import { parseInstant } from '@/utils/vietnamTime';
import { whenText } from '@/features/recruitment/interviewTimes';
import { NOTE_RESULTS } from '@/features/recruitment/interviewNotes';
import { NoteCard } from '@/features/recruitment/kit/NoteCard';
import { NoteFields, ResultReasonField } from '@/features/recruitment/kit/NoteFields';
import { RecruitFormScroll } from '@/features/recruitment/kit/RecruitFormScroll';
import { RecruitGroupLabel } from '@/features/recruitment/kit/RecruitGroupLabel';
import { RC, RESULT_VIS } from '@/features/recruitment/kit/recruitLook';
import { RecruitNote } from '@/features/recruitment/kit/RecruitNote';
import { RecruitSection } from '@/features/recruitment/kit/RecruitSection';
import { ResultBoxes } from '@/features/recruitment/kit/ResultBoxes';
import { SaveBar } from '@/features/recruitment/kit/SaveBar';
import { PaperFormCapture } from '@/features/recruitment/record/PaperFormCapture';
import type { MockRecord, RecruitMockData } from '../demoModel';
import { MockGuideSheet } from '../MockGuideSheet';
import { canEditRecord, guideFor, interviewHeader, personName, RESULT_LABEL } from '../mockInterviews';
import { Hint } from './Hint';
import { InterviewHeaderCard } from './InterviewHeaderCard';
import { editedMeeting } from './meetingEdit';
import { MeetingEditor } from './MeetingEditor';
import { RecordingCard } from './RecordingCard';
import { type RecordFormProps, useRecordForm } from './useRecordForm';

/**
 * Built once, as it depends on no props. The visKey serves both as the identity of a choice and as
 * the key to its look.
 */
const RESULT_CHOICES = NOTE_RESULTS.map(({ visKey, label, icon }) => ({ key: visKey, visKey, label, icon }));

/** The form in which the person records an interview or a new walk-in. */
export function RecordForm(props: RecordFormProps) {
  const { data, meId, interview, application } = props;
  const form = useRecordForm(props);
  const [isGuideOpen, setIsGuideOpen] = useState(false);
  const { mine, fields, change, meeting } = form;
  const { nowIso } = data;
  const isCancelled = !!interview?.cancelled;
  // A new walk-in can always be edited. For a stored interview canEditRecord decides, and mine may
  // still be undefined there if the person has written nothing yet.
  const isEditable = !interview || canEditRecord(interview, mine, meId);
  // Both conditions count: the notes may be editable while the time and place of the meeting are
  // fixed.
  const hasEditor = isEditable && form.canEditMeeting;
  // While the meeting can be edited, the header shows the edit and not the stored interview, so a
  // new time or place appears there before it is saved. The second condition covers a walk-in,
  // which has no stored interview to fall back on.
  const shown = hasEditor || !interview ? editedMeeting(nowIso, meId, application, interview, meeting) : interview;
  const header = interviewHeader(data, shown, application, meId);
  // Leads only to a note and locks nothing, because a meeting may have taken place before its
  // appointment. It is false for a walk-in and for a start exactly at the current time.
  const isAhead = !!interview && parseInstant(interview.startIso) > parseInstant(nowIso);
  // The person's own record is left out since the form itself shows it. For a walk-in the list is
  // empty and its whole section disappears.
  const others = interview?.records.filter(({ authorId }) => authorId !== meId) ?? [];
  const hasGuide = !!guideFor(data, application);

  // The guide prop has three outcomes: undefined for a cancelled interview hides the row, an
  // object without onOpen shows it disabled, and one with onOpen opens the sheet. In RecordingCard
  // the props after the spread win over equally named ones from the form. The pending note appears
  // only for a walk-in, whose recording has no stored interview to go into until the form is
  // saved. The sheet is mounted only while it is open.
  return (
    <>
      <KeyboardArea>
        <RecruitFormScroll>
          <InterviewHeaderCard
            header={hasEditor ? { ...header, whenSub: 'Sửa được khi ghi bù' } : header}
            hideRowKeys={hasEditor ? ['place'] : undefined}
            editor={hasEditor && <MeetingEditor nowIso={nowIso} value={meeting} onChange={form.changeMeeting} />}
            guide={isCancelled ? undefined : { onOpen: hasGuide ? () => setIsGuideOpen(true) : undefined }}
          />
          {isCancelled && (
            <RecruitNote tone="neutral" title="Buổi đã huỷ">
              Buổi này chỉ còn trong lịch sử, không ghi kết quả.
            </RecruitNote>
          )}
          {isAhead && !isCancelled && (
            <RecruitNote>Buổi hẹn chưa tới giờ. Ghi được nếu buổi gặp đã diễn ra sớm hơn lịch.</RecruitNote>
          )}
          {!isCancelled && (
            <>
              <RecordingCard
                {...form.recording}
                nowIso={nowIso}
                others={(interview?.recordings ?? [])
                  .filter(({ recordedById }) => recordedById !== meId)
                  .map((recording) => ({ ...recording, name: personName(data, recording.recordedById) }))}
                pendingNote={interview ? undefined : 'Bản ghi lưu vào buổi khi bạn bấm Lưu nháp hoặc Ghi kết quả.'}
              />
              <RecruitSection title="Kết quả của buổi">
                <ResultBoxes
                  choices={RESULT_CHOICES}
                  value={fields.result}
                  onPress={form.chooseResult}
                  disabled={!isEditable}
                  isMissing={form.lacksResult}
                />
                <ResultReasonField
                  value={fields.reason}
                  onChange={(reason) => change({ reason })}
                  editable={isEditable}
                />
              </RecruitSection>
              <NoteFields values={fields} onChange={change} editable={isEditable} />
              <RecruitSection title="Phiếu đánh giá giấy">
                <PaperFormCapture
                  photos={fields.photos}
                  spared={mine?.photos}
                  editable={isEditable}
                  onChange={(photos) => change({ photos })}
                />
                <Hint>Kết quả của buổi vẫn là lựa chọn ở trên, không lấy từ phiếu.</Hint>
              </RecruitSection>
              {mine && <Hint>{attribution(data, mine)}</Hint>}
            </>
          )}
          {others.length > 0 && (
            <>
              <RecruitGroupLabel title="Nhận xét của người khác trong buổi" count={others.length} />
              {others.map((record) => (
                <OtherRecord key={record.authorId} data={data} record={record} />
              ))}
            </>
          )}
        </RecruitFormScroll>
        {isEditable && (
          <SaveBar error={form.error} isRecorded={mine?.status === 'da-ghi'} onSave={form.save}>
            <Text size={12} color={RC.grey.g600} style={styles.owner}>
              {`${personName(data, application.ownerId)}, người phụ trách tuyển, sẽ kết luận.`}
            </Text>
          </SaveBar>
        )}
      </KeyboardArea>
      {isGuideOpen && <MockGuideSheet data={data} application={application} onClose={() => setIsGuideOpen(false)} />}
    </>
  );
}

/**
 * Builds the line on who wrote, entered and last changed the person's own record. If the last
 * change came from whoever entered it, the third part is false and not a text, so the same name
 * isn't given twice. The verb before the time tells a draft from a recorded result.
 */
function attribution(data: RecruitMockData, record: MockRecord): string {
  const { authorId, enteredById, updatedById, status, updatedIso } = record;
  return joinWithDots(
    `Tác giả: ${personName(data, authorId)}`,
    `Người nhập: ${personName(data, enteredById)}`,
    updatedById !== enteredById && `sửa gần nhất: ${personName(data, updatedById)}`,
    `${status === 'nhap' ? 'lưu nháp' : 'ghi'} ${whenText(updatedIso)}`,
  );
}

/**
 * Shows another participant's record for reading only. Draft status goes before the result: a
 * draft that already has a result still gets the "Nháp" badge. A recorded note without a result
 * gets no badge, as look is then undefined.
 */
function OtherRecord({ data, record }: { data: RecruitMockData; record: MockRecord }) {
  const { result, status } = record;
  const name = personName(data, record.authorId);
  const look = result && RESULT_VIS[result];
  return (
    <NoteCard
      author={name}
      badge={
        status === 'nhap'
          ? { label: 'Nháp', color: RC.grey.g600, background: RC.grey.g200 }
          : look && { label: RESULT_LABEL[result], color: look.fg, background: look.bg }
      }
      rows={[
        ['Lý do', record.reason],
        ['Nhận xét', record.comment],
        ['Nội dung trao đổi', record.content],
        ['Việc tiếp theo', record.nextStep],
      ]}
      footer={`Chỉ ${name} sửa được nhận xét này · ${whenText(record.updatedIso)}`}
    />
  );
}

const styles = StyleSheet.create({ owner: { textAlign: 'center' } });
