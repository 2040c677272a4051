import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import type { ReactNode } from 'react';
import { PT } from '@/theme/PT';
import { DOMAINS } from '../protoDomains';
import { Caption } from './Caption';
import { Choices } from './Choices';
import { ChoiceSheet, ChosenCard } from './ChoiceSheet';
import { type Evidence, EvidenceBox } from './EvidenceBox';
import { Field } from './Field';
import { Note } from './Note';
import { Panel } from './Panel';
import type { useCorrection } from './useCorrection';

const { hex, bg } = DOMAINS.correction;

const HALVES = [
  { key: 'morning', label: 'Nghỉ buổi sáng' },
  { key: 'afternoon', label: 'Nghỉ buổi chiều' },
];

type Correction = { correction: ReturnType<typeof useCorrection> };

type Props = Correction & {
  /** Renders the two clock times of the correction, with these labels. */
  times: (first: string, second: string) => ReactNode;
  /** The invented file that a press on the button attaches. */
  sample: Evidence;
  /** The corrected check-out is so late that it could be overtime. */
  isLate: boolean;
  /** The field for the reason, and whatever else the screen asks for. */
  children: ReactNode;
};

/** The fields for correcting the attendance of a shift. They depend on the type of the correction. */
export function CorrectionForm({ correction, times, sample, isLate, children }: Props) {
  const { type, half, place, evidence, setEvidence } = correction;
  return (
    <>
      <Caption color={PT.color.grey.g500}>Loại đơn</Caption>
      <ChosenCard
        icon={type.icon}
        label={type.label}
        text={type.description}
        tone={DOMAINS.correction}
        end={ChevronDown}
        onPress={() => correction.setIsChoosing(true)}
      />
      {type.id === 'time_fix' && <Panel caption="Sửa giờ">{times('Check-in mới', 'Check-out mới')}</Panel>}
      {type.id === 'absent_to_present' && <Panel caption="Giờ làm thực tế">{times('Check-in', 'Check-out')}</Panel>}
      {type.id === 'business_trip' && (
        <Panel caption="Thông tin công tác">
          <Field
            label="Địa điểm công tác"
            placeholder="VD: Văn phòng chi nhánh Quận 7"
            value={place}
            onChange={correction.setPlace}
          />
          {times('Giờ bắt đầu', 'Giờ kết thúc')}
        </Panel>
      )}
      {type.id === 'half_day_convert' && (
        <Panel caption="Nửa ngày nghỉ">
          <Choices choices={HALVES} chosen={half} onChoose={correction.setHalf} color={hex} tint={bg} />
        </Panel>
      )}
      {children}
      <EvidenceBox
        caption="Bằng chứng"
        required={type.evidenceRequired}
        evidence={evidence}
        addText={type.evidenceRequired ? 'Bắt buộc đính kèm bằng chứng' : 'Thêm ảnh / tài liệu'}
        onAdd={() => setEvidence(sample)}
        onRemove={() => setEvidence(null)}
      />
      {type.id === 'time_fix' && isLate && (
        <Note tone="warning" icon={TriangleAlert}>
          Giờ làm sau chỉnh vượt ngưỡng tăng ca. Nếu cần ghi nhận OT, vui lòng tạo Đơn tăng ca riêng.
        </Note>
      )}
    </>
  );
}

/** Goes into the `over` of the form's `ProtoFrame`. */
export const CorrectionTypeSheet = ({
  correction: { types, type, isChoosing, setIsChoosing, chooseType },
}: Correction) => (
  <ChoiceSheet
    title="Chọn loại đơn"
    visible={isChoosing}
    choices={types.map(({ description, evidenceRequired, ...choice }) => ({
      ...choice,
      text: evidenceRequired ? `${description} · Cần bằng chứng` : description,
    }))}
    chosen={type.id}
    tone={DOMAINS.correction}
    tick={Check}
    onChoose={chooseType}
    onClose={() => setIsChoosing(false)}
  />
);
