/*
 * Confirms a sent request, naming its type and its day or shift. The request carries only ids, so
 * the texts are looked up in the `types` and `shifts` passed in. An `employeeName` selects the
 * wording for a request filed on behalf of someone else.
 */
import { HrmHeader, HrmSentPanel, Text } from '@/components/hrm';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import type { Shift } from '../shiftsApi';
import type { CorrectionTypeOption } from './correctionTypes';
import { dayOfShift } from './ShiftField';
import type { FiledRequest } from './useCorrectionForm';

type Props = {
  sent: FiledRequest;
  types: readonly CorrectionTypeOption[];
  shifts: readonly Shift[] | undefined;
};

/** Shows the request that was sent; after a lost answer it may be that of an earlier press. */
export function CorrectionSentView({ sent: { kind, body, employeeName }, types, shifts = [] }: Props) {
  // A correction is always shown as 'time_fix'; other kinds name their type in the body.
  const type = types.find(({ id }) => id === (kind === 'correction' ? 'time_fix' : body.type));
  const shift = 'shiftId' in body ? shifts.find(({ id }) => id === body.shiftId) : undefined;
  // A body with a date needs no lookup. Otherwise the day comes from the shift, and a shift that
  // isn't in the list gives "Ca —".
  const day = 'date' in body ? `Ngày ${dayOfShift(body)}` : `Ca ${shift ? dayOfShift(shift) : '—'}`;
  // The shift line is left out if the shift wasn't found; a shift without a name shows just its
  // day, with no stray separator.
  if (employeeName)
    return (
      <Panel title="Tạo đơn chỉnh công" waitsFor="Đang chờ phê duyệt (Four-Eyes)" buttonLabel="Về Trang chủ">
        <Text size={14} style={hrmLayout.textCenter}>
          {`${type?.label} thay `}
          <Text weight="bold">{employeeName}</Text>
        </Text>
        {shift && <Line>{[day, shift.snapshot?.name].filter(Boolean).join(' · ')}</Line>}
        <Line>
          Đơn tạo thay đã gửi đến cấp trên để duyệt (Four-Eyes: bạn là người tạo nên không nằm trong nhóm duyệt).
        </Line>
      </Panel>
    );
  return (
    <Panel title="Chỉnh công" waitsFor="Đang chờ phê duyệt" buttonLabel="Về Lịch làm việc">
      <Line>{`${type?.label} · ${day}`}</Line>
    </Panel>
  );
}

type PanelProps = { title: string; waitsFor: string; buttonLabel: string; children: React.ReactNode };

/**
 * The given title goes to the header only. It is taken out of the rest so that the spread can't
 * overwrite the panel's own fixed title.
 */
const Panel = ({ title, ...panel }: PanelProps) => (
  <Page style={hrmLayout.screen}>
    <HrmHeader title={title} />
    <HrmSentPanel title="Đã gửi đơn!" {...panel} />
  </Page>
);

const Line = ({ children }: { children: React.ReactNode }) => (
  <Text size={14} color="on-surface-variant" style={hrmLayout.textCenter}>
    {children}
  </Text>
);
