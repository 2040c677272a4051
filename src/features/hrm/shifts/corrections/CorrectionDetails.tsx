/*
 * Shows the input fields that belong to the chosen type of attendance request. `CorrectionDetails`
 * picks one block by `form.values.type`; the blocks keep no state of their own, but read the form
 * and send every edit back through its `change`. Fields that depend on a shift are disabled until
 * one is chosen, and notes tell the person what to do. The texts differ in places if a manager
 * files the request for an employee.
 */
import { StyleSheet, View } from 'react-native';
import { HrmChipGroup, HrmDateField, HrmSectionCard, HrmSelectField, HrmTimeField, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { formatClock } from '@/utils/calendarDays';
import { dateAsWritten, formatVnTime } from '@/utils/vietnamTime';
import { correctableTimes, requestedCheckInIso, requestedCheckOutIso } from './correctionRequests';
import type { Shift } from '../shiftsApi';
import type { CorrectionForm } from './useCorrectionForm';

type Props = {
  form: CorrectionForm;
  /** A manager files the request: the texts speak of the employee, not of "you". */
  isOnBehalf?: boolean;
  /** The place of a business trip. */
  place?: { name: string; onPress: () => void };
};

/** The fields of the chosen type of request. */
export function CorrectionDetails({ form, isOnBehalf = false, place }: Props) {
  // The time fix leaves early because it brings its own card, whose title depends on the shift.
  // The other types share the card below, which has only its title if none of the conditions
  // match.
  if (form.values.type === 'time_fix') return <TimeFix form={form} />;
  return (
    <HrmSectionCard title="Chi tiết điều chỉnh" icon="create-outline">
      {form.values.type === 'absent_to_present' && <Presence form={form} isOnBehalf={isOnBehalf} />}
      {form.values.type === 'half_day_convert' && <HalfDay form={form} />}
      {form.values.type === 'full_day_business_trip' && <BusinessTrip form={form} place={place} />}
      {form.values.type === 'incomplete_validation' && (
        <Note>
          {isOnBehalf
            ? 'Hệ thống ghi nhận theo loại đã chọn cho ca này. Vui lòng nêu rõ lý do và đính kèm minh chứng bên dưới.'
            : 'Chọn ca đã chấm vào ca thành công nhưng thiếu lớp xác thực để yêu cầu bổ sung, tránh bị đánh dấu cần xem xét.'}
        </Note>
      )}
      {form.values.type === 'incomplete_validation' && !isOnBehalf && <MissingLayers shift={form.shift} />}
    </HrmSectionCard>
  );
}

/** The day of a picked time; undefined if it is the shift's own day. */
const otherDay = (iso: string | undefined, shift: Shift) =>
  iso && iso.slice(0, 10) !== shift.date.slice(0, 10) ? `Ngày ${dateAsWritten(iso)}` : undefined;

/**
 * Unlike the other blocks, it takes the picked times from `times` rather than `values`. The
 * helpers under the fields use `shift!`, so they count on `times` having a time only while there
 * is a shift.
 */
function TimeFix({ form: { shift, times, change } }: Props) {
  // For a split shift this form corrects part 1 only, so the title and labels name that part and a
  // note asks for a separate request for part 2.
  const isSplit = shift?.snapshot?.type === 'split';
  // Undefined without a shift; otherwise the recorded times that this request can correct, shown
  // above the fields for comparison.
  const recorded = shift && correctableTimes(shift);
  // One recorded time is enough to show the pair, with "--" for the missing one, as in "08:02 →
  // --". With neither, a single dash appears. TypeScript also relies on this constant to know that
  // `recorded` is defined where its times are formatted.
  const wasRecorded = !!recorded && (!!recorded.checkIn || !!recorded.checkOut);
  return (
    <HrmSectionCard title={isSplit ? 'Sửa giờ · Phần 1' : 'Sửa giờ'} icon="time-outline">
      <View style={[hrmLayout.spread, styles.recorded]}>
        <Text size={13} color="on-surface-variant">
          Giờ gốc
        </Text>
        <Text weight="medium" size={14}>
          {wasRecorded ? `${formatVnTime(recorded.checkIn) || '--'} → ${formatVnTime(recorded.checkOut) || '--'}` : '—'}
        </Text>
      </View>
      <View style={hrmLayout.fieldPair}>
        <HrmTimeField
          testID="CorrectionForm#checkIn"
          style={hrmLayout.fill}
          label={isSplit ? 'Vào phần 1' : 'Giờ vào ca mới'}
          placeholder="Chọn giờ vào"
          disabled={!shift}
          value={times?.checkIn}
          helper={times?.checkIn && otherDay(requestedCheckInIso(shift!, formatClock(times.checkIn)), shift!)}
          onChange={(checkIn) => change({ checkIn })}
        />
        <HrmTimeField
          testID="CorrectionForm#checkOut"
          style={hrmLayout.fill}
          label={isSplit ? 'Ra phần 1' : 'Giờ ra ca mới'}
          placeholder="Chọn giờ ra"
          disabled={!shift}
          value={times?.checkOut}
          helper={times?.checkOut && otherDay(requestedCheckOutIso(shift!, formatClock(times.checkOut)), shift!)}
          onChange={(checkOut) => change({ checkOut })}
        />
      </View>
      {isSplit && <Note>Ca gãy — gửi đơn riêng để chỉnh công phần 2.</Note>}
      {!shift && <Note>Chọn ca ở trên để nhập giờ đề xuất.</Note>}
    </HrmSectionCard>
  );
}

/**
 * Both times go to the form's `values` as picked. No day is shown under them, unlike in the time
 * fix.
 */
const Presence = ({ form: { shift, values, change }, isOnBehalf }: Props) => (
  <>
    <Note>
      {`Nhập giờ vào ca và ra ca thực tế ${isOnBehalf ? 'NV ' : ''}đã đi làm để hệ thống ghi nhận có mặt cho ca này.`}
    </Note>
    <View style={hrmLayout.fieldPair}>
      <HrmTimeField
        testID="CorrectionForm#actualCheckIn"
        style={hrmLayout.fill}
        label="Giờ vào ca thực tế"
        placeholder="Chọn giờ vào"
        disabled={!shift}
        value={values.actualCheckIn}
        onChange={(actualCheckIn) => change({ actualCheckIn })}
      />
      <HrmTimeField
        testID="CorrectionForm#actualCheckOut"
        style={hrmLayout.fill}
        label="Giờ ra ca thực tế"
        placeholder="Chọn giờ ra"
        disabled={!shift}
        value={values.actualCheckOut}
        onChange={(actualCheckOut) => change({ actualCheckOut })}
      />
    </View>
  </>
);

/**
 * The half of the day can be chosen before there is a shift; only the time that divides the day
 * waits for one.
 */
const HalfDay = ({ form: { shift, values, change } }: Props) => (
  <>
    <View style={styles.half}>
      <Text weight="medium" size={13} narrowSize={12}>
        Buổi nghỉ
      </Text>
      <HrmChipGroup
        items={[
          { value: 'morning', label: 'Buổi sáng' },
          { value: 'afternoon', label: 'Buổi chiều' },
        ]}
        value={values.halfDayPeriod}
        onChange={(halfDayPeriod) => change({ halfDayPeriod })}
      />
    </View>
    <HrmTimeField
      label="Mốc chia nửa ngày"
      placeholder="Chọn mốc giờ"
      disabled={!shift}
      value={values.splitAt}
      onChange={(splitAt) => change({ splitAt })}
    />
  </>
);

/**
 * Nothing is disabled here, as a trip has no shift to wait for. The list of places belongs to the
 * screen: this block gets only the name to show and the action that opens the list, and without
 * `place` the field stays empty and does nothing.
 */
const BusinessTrip = ({ form: { values, change }, place }: Props) => (
  <>
    <Note>
      Không có Ca xếp lịch cho ngày công tác — nhập địa điểm và giờ làm dự kiến để hệ thống ghi nhận (duyệt sẽ tạo Ca
      tương ứng).
    </Note>
    <HrmSelectField
      testID="CorrectionForm#place"
      label="Địa điểm công tác"
      required
      leadingIcon="location-outline"
      placeholder="Chọn địa điểm"
      value={{ title: place?.name }}
      onPress={place?.onPress}
    />
    <HrmDateField label="Ngày công tác" value={values.tripDay} onChange={(tripDay) => change({ tripDay })} />
    <View style={hrmLayout.fieldPair}>
      <HrmTimeField
        testID="CorrectionForm#tripCheckIn"
        style={hrmLayout.fill}
        label="Giờ vào dự kiến"
        placeholder="Chọn giờ vào"
        value={values.tripCheckIn}
        onChange={(tripCheckIn) => change({ tripCheckIn })}
      />
      <HrmTimeField
        testID="CorrectionForm#tripCheckOut"
        style={hrmLayout.fill}
        label="Giờ ra dự kiến"
        placeholder="Chọn giờ ra"
        value={values.tripCheckOut}
        onChange={(tripCheckOut) => change({ tripCheckOut })}
      />
    </View>
  </>
);

/**
 * Each entry pairs a key of `attendanceLayers` with its label, and `as const` keeps the keys
 * literal so that they can index that object. The order is that of the list on the screen. The
 * text for a complete shift says "3", so it has to change along with the number of entries.
 */
const LAYERS = [
  ['gps', 'GPS (vị trí)'],
  ['qr', 'Mã QR'],
  ['selfie', 'Ảnh selfie'],
] as const;

/**
 * Three situations come before the list, each with its own note: no shift chosen, a shift without
 * data on its layers, and a shift that lacks nothing.
 */
function MissingLayers({ shift }: { shift: Shift | undefined }) {
  if (!shift) return <Note>Chọn ca ở trên để xem lớp xác thực còn thiếu.</Note>;
  const { attendanceLayers: layers } = shift;
  // Without this case, missing data would have to pass for missing layers, and the person would be
  // told something that isn't known.
  if (!layers) return <Note>Chưa có dữ liệu lớp xác thực cho ca này.</Note>;
  // A layer counts as missing if its value is false or absent. With `gps` true and the other two
  // false, the QR code and the selfie are listed.
  const missing = LAYERS.filter(([layer]) => !layers[layer]);
  if (!missing.length) return <Note>Ca này đã đủ 3 lớp xác thực.</Note>;
  // The heading and the bullets form one string with line breaks, which `Text` shows as separate
  // lines.
  return <Note>{['Lớp xác thực còn thiếu:', ...missing.map(([, label]) => `• ${label}`)].join('\n')}</Note>;
}

/**
 * The blocks above use this constant although it is defined below them. That works because they
 * read it only when they render, after the whole module has been evaluated.
 */
const Note = ({ children }: { children: React.ReactNode }) => (
  <Text size={13} narrowSize={12} color="on-surface-variant" style={styles.note}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  recorded: { paddingHorizontal: 16, paddingTop: 4 },
  half: { paddingHorizontal: 16, paddingTop: 6 },
  note: { paddingHorizontal: 16, paddingTop: 4, paddingBottom: 12 },
});
