/*
 * Text inputs for an interview note, with all values held by the parent. The reason for a result
 * is a field of its own, apart from the section with the other three, so a screen can place it
 * elsewhere or leave it out.
 */
import { RecruitField, RecruitInput } from './RecruitField';
import { RecruitSection } from './RecruitSection';

/**
 * Spread straight into `RecruitInput`, so these names must match that component's props.
 */
type FieldProps = { value: string; onChange: (value: string) => void; editable: boolean };

export const ResultReasonField = (field: FieldProps) => (
  <RecruitField label="Lý do">
    <RecruitInput {...field} testID="note-reason" placeholder="Vì sao ra kết quả này" />
  </RecruitField>
);

/**
 * An empty field is an empty string, not null.
 */
type Texts = { comment: string; content: string; nextStep: string };
/**
 * Each edit reports just the field that changed, such as `{ comment: "abc" }`. The parent must
 * merge it into its values; replacing them with it would lose the other two. `editable` applies to
 * all three fields at once.
 */
type Props = { values: Texts; onChange: (changed: Partial<Texts>) => void; editable: boolean };

/** What an interviewer writes down. */
export const NoteFields = ({ values: { comment, content, nextStep }, onChange, editable }: Props) => (
  <RecruitSection title="Ghi chép">
    <RecruitField label="Nhận xét của tôi" helper="Nhận xét mang tên bạn là tác giả.">
      <RecruitInput
        testID="note-comment"
        multiline
        value={comment}
        onChange={(text) => onChange({ comment: text })}
        editable={editable}
        placeholder="Điều bạn thấy ở ứng viên"
      />
    </RecruitField>
    <RecruitField label="Nội dung trao đổi">
      <RecruitInput
        testID="note-content"
        multiline
        value={content}
        onChange={(text) => onChange({ content: text })}
        editable={editable}
        placeholder="Đã hỏi gì, ứng viên trả lời gì"
      />
    </RecruitField>
    <RecruitField label="Việc tiếp theo">
      <RecruitInput
        testID="note-next-step"
        value={nextStep}
        onChange={(text) => onChange({ nextStep: text })}
        editable={editable}
        placeholder="Vd: hẹn gặp thêm, chờ người phụ trách liên hệ"
      />
    </RecruitField>
  </RecruitSection>
);
