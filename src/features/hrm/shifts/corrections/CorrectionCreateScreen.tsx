/*
 * Lets an employee fill in and send a request to correct attendance. The queries supply shifts,
 * places and leave, `useCorrectionForm` holds the values, and the fields write back to it through
 * `change` and `chooseShift`. Fields that need a choice open a sheet, whose selection goes into
 * the same form. Once the form has a sent request, a view of that request takes the place of the
 * whole form.
 */
import { useState } from 'react';
import { HrmAccessDenied, HrmCallout, HrmHeader, HrmSelectSheet } from '@/components/hrm';
import { Page } from '@/components/layout';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useIctToday } from '@/hooks/useIctToday';
import { useRouteParam } from '@/hooks/useRouteParam';
import { useMyProfileQuery, useWorkLocationsQuery } from '../../employees/useEmployeesQueries';
import { isAnnualLeave, leaveTotals } from '../../leaves/balanceRules';
import { useMyLeaveBalancesQuery } from '../../leaves/useLeavesQueries';
import { useHrmPermission } from '../../useHrmPermission';
import { useMyShiftsQuery } from '../useShiftsQueries';
import { CorrectionDetails } from './CorrectionDetails';
import { correctableRange } from './correctionForm';
import { CorrectionFormArea, ReasonAndEvidence, CorrectionTypeField, UnpaidHalfNotice } from './CorrectionFormParts';
import { CORRECTION_ERROR_TEXT, CORRECTION_TYPE_OPTIONS, OPTIONS_OF_FIXED_SHIFT } from './correctionTypes';
import { CorrectionSentView } from './CorrectionSentView';
import { CorrectionTypeSheet } from './CorrectionTypeSheet';
import { ShiftField } from './ShiftField';
import { ShiftPickerSheet } from './ShiftPickerSheet';
import { useCorrectionForm } from './useCorrectionForm';

/** Only a business trip can't be sent without a photo. For other types `evidenceRequired` only marks the field. */
const needsEvidence = ({ id }: { id: string }) => id === 'full_day_business_trip';

/** The remaining annual leave in days; undefined until it is known. */
function useAnnualLeave(): number | undefined {
  // The balances are asked for with the id from the profile, so the two answers arrive one after
  // the other.
  const me = useMyProfileQuery();
  const own = useMyLeaveBalancesQuery(me.data?.id).data?.filter(isAnnualLeave);
  // An empty list is truthy, so someone without annual leave entries still gets a total; only
  // missing data gives undefined.
  return own && leaveTotals(own).free;
}

export function CorrectionCreateScreen() {
  // The hooks below run even without the permission, because React needs the same hooks in the
  // same order on every render. A new hook must therefore go above the first early return.
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.ATTENDANCE_CORRECTION);
  const fixedShiftId = useRouteParam('shiftId');
  const range = correctableRange(useIctToday());
  // The shifts are fetched again each time the screen mounts, even if the cache has an answer for
  // this range.
  const shifts = useMyShiftsQuery(range, { refetchOnMount: 'always' });
  const places = useWorkLocationsQuery();
  // While the places load, the list is empty: the place field shows no name. The search box of the
  // place sheet appears from 9 places on.
  const locations = places.data ?? [];
  // The notice about an unpaid half day needs a known number below 0.5: 0 shows it, while 0.5 or
  // undefined doesn't.
  const annualLeave = useAnnualLeave();
  const form = useCorrectionForm({
    shifts: shifts.data,
    types: CORRECTION_TYPE_OPTIONS,
    fixedShiftId,
    needsEvidence,
    errorTexts: CORRECTION_ERROR_TEXT,
  });
  // One state for the three sheets means that two can't be open at once. The type and shift sheets
  // are mounted only while open; the place sheet stays mounted and is switched by `visible`.
  const [sheet, setSheet] = useState<'type' | 'shift' | 'place' | null>(null);
  if (!allowed) return <HrmAccessDenied title="Đơn chỉnh công" />;
  if (form.sent) return <CorrectionSentView sent={form.sent} types={form.types} shifts={shifts.data} />;

  const { values, change, shift, isFixed } = form;
  // A trip has no scheduled shift, so an explanation replaces the shift field.
  const isTrip = values.type === 'full_day_business_trip';
  const close = () => setSheet(null);
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title="Chỉnh công" />
      <CorrectionFormArea form={form}>
        {isTrip ? (
          <HrmCallout tone="info">
            Loại đơn này KHÔNG cần chọn Ca — dùng cho ngày công tác KHÔNG có lịch xếp trước (US-05). Nhập địa điểm, ngày
            và giờ làm dự kiến bên dưới.
          </HrmCallout>
        ) : (
          <ShiftField
            shift={shift}
            title={fixedShiftId && shifts.isPending ? 'Đang tải ca đã chọn...' : 'Chọn ca cần chỉnh công'}
            hint="Bấm để chọn ca trong tháng cần điều chỉnh giờ"
            fixedNote={isFixed ? 'Đơn gắn cố định với ca đã chọn ở Lịch làm việc.' : undefined}
            onPress={() => setSheet('shift')}
          />
        )}
        <CorrectionTypeField form={form} onPress={() => setSheet('type')} />
        <CorrectionDetails
          form={form}
          place={{
            name: locations.find(({ id }) => id === values.locationId)?.name ?? '',
            onPress: () => setSheet('place'),
          }}
        />
        {values.type === 'half_day_convert' && annualLeave !== undefined && annualLeave < 0.5 && (
          <UnpaidHalfNotice available={annualLeave} />
        )}
        <ReasonAndEvidence
          form={form}
          placeholder="Mô tả lý do chỉnh công (tối thiểu 10 ký tự)..."
          hint="Đính kèm ảnh/tài liệu minh chứng (nếu có). Tối đa 5 tệp."
        />
      </CorrectionFormArea>
      {sheet === 'type' && (
        <CorrectionTypeSheet
          types={isFixed ? OPTIONS_OF_FIXED_SHIFT : form.types}
          current={values.type}
          onSelect={(type) => {
            change({ type });
            // The shift field is hidden for a trip, so the person couldn't remove a shift chosen
            // earlier. It is replaced by an empty id here.
            if (type === 'full_day_business_trip') form.chooseShift('');
          }}
          onClose={close}
        />
      )}
      {sheet === 'shift' && (
        <ShiftPickerSheet
          shifts={shifts.data ?? []}
          state={joinQueries(shifts)}
          errorText="Không tải được lịch ca. Vui lòng thử lại."
          emptyHint="Lịch ca tháng này trống nên chưa có ca để chỉnh công."
          selectedId={shift?.id}
          onSelect={({ id }) => form.chooseShift(id)}
          onClose={close}
        />
      )}
      <HrmSelectSheet
        visible={sheet === 'place'}
        title="Chọn địa điểm công tác"
        items={locations.map(({ id, name, address, code }) => ({ id, title: name, subtitle: address, meta: code }))}
        selectedId={values.locationId}
        searchable={locations.length > 8}
        searchPlaceholder="Tìm địa điểm"
        emptyText="Chưa có địa điểm"
        state={joinQueries(places)}
        onSelect={(locationId) => change({ locationId })}
        onClose={close}
      />
    </Page>
  );
}
