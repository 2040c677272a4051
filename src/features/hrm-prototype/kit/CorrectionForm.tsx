/*
 * Draws the fields of a correction form and holds no state: values come in as props and changes go
 * out through the callbacks. The `id` of the chosen type selects the panel in the middle, while
 * the type's card, the reason and the evidence box appear for each type. An `id` that matches no
 * panel, such as `missing_validation`, simply gets none.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import type { ReactNode } from 'react';
import { PT } from '@/theme/PT';
import { DOMAINS } from '../protoDomains';
import { Caption } from './Caption';
import { Choices } from './Choices';
import { ChosenCard } from './ChoiceSheet';
import { type Evidence, EvidenceBox } from './EvidenceBox';
import { Field } from './Field';
import { Note } from './Note';
import { Panel } from './Panel';

const { hex, bg } = DOMAINS.correction;

/**
 * The keys are what `onHalf` reports and what `half` must hold for a choice to appear chosen.
 */
const HALVES = [
  { key: 'morning', label: 'Nghỉ buổi sáng' },
  { key: 'afternoon', label: 'Nghỉ buổi chiều' },
];

type Props = {
  /**
   * `evidenceRequired` only changes the marking and the text of the evidence box here. Holding
   * back an incomplete form is up to the caller.
   */
  type: { id: string; icon: string; label: string; desc: string; evidenceRequired: boolean };
  /**
   * Only asks for the list of types to open; the new choice arrives through `type`.
   */
  onOpenTypes: () => void;
  /** Draws two times under these labels. */
  times: (first: string, second: string) => ReactNode;
  half: string;
  onHalf: (half: string) => void;
  /**
   * Shown only for `business_trip`, so the caller shouldn't demand it for another type.
   */
  place: string;
  onPlace: (place: string) => void;
  /**
   * Null while nothing is attached.
   */
  evidence: Evidence | null;
  onAttach: () => void;
  onRemove: () => void;
  /** The corrected check-out lies so late that it could be overtime. */
  isLate: boolean;
  /** The reason. */
  children: ReactNode;
};

/** What somebody fills in to have a shift's attendance corrected, by the kind of the correction. */
export const CorrectionForm = ({ type, times, half, onHalf, place, onPlace, children, ...props }: Props) => (
  <>
    <Caption color={PT.color.grey.g500}>Loại đơn</Caption>
    <ChosenCard
      icon={type.icon}
      label={type.label}
      text={type.desc}
      tone={DOMAINS.correction}
      end={ChevronDown}
      onPress={props.onOpenTypes}
    />
    {type.id === 'time_fix' && <Panel caption="Sửa giờ">{times('Check-in mới', 'Check-out mới')}</Panel>}
    {type.id === 'absent_to_present' && <Panel caption="Giờ làm thực tế">{times('Check-in', 'Check-out')}</Panel>}
    {type.id === 'business_trip' && (
      <Panel caption="Thông tin công tác">
        <Field
          label="Địa điểm công tác"
          placeholder="VD: Văn phòng chi nhánh Quận 7"
          value={place}
          onChange={onPlace}
        />
        {times('Giờ bắt đầu', 'Giờ kết thúc')}
      </Panel>
    )}
    {type.id === 'half_day_convert' && (
      <Panel caption="Nửa ngày nghỉ">
        <Choices choices={HALVES} chosen={half} onChoose={onHalf} color={hex} tint={bg} />
      </Panel>
    )}
    {children}
    <EvidenceBox
      caption="Bằng chứng"
      required={type.evidenceRequired}
      evidence={props.evidence}
      addText={type.evidenceRequired ? 'Bắt buộc đính kèm bằng chứng' : 'Thêm ảnh / tài liệu'}
      onAdd={props.onAttach}
      onRemove={props.onRemove}
    />
    {type.id === 'time_fix' && props.isLate && (
      <Note tone="warning" icon={TriangleAlert}>
        Giờ làm sau chỉnh vượt ngưỡng tăng ca. Nếu cần ghi nhận OT, vui lòng tạo Đơn tăng ca riêng.
      </Note>
    )}
  </>
);
