/*
 * Draws the form for changing a shift: who works it, the template before and after, the day, the
 * result of the compliance check and the reasons. It keeps no state of its own. Values and setters
 * come from `form`, while the two pickers belong to the parent and are opened through callbacks.
 * `ChangeCard` compares the two sides and draws each with `Side`.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import {
  HrmAvatarInitials,
  HrmCallout,
  HrmChipGroup,
  HrmCodeBadge,
  HrmIcon,
  HrmStatusPill,
  Text,
  TitleAndNote,
} from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_REASON_MIN } from '@/utils/hrm/hrmReasonRules';
import { formatShiftWindow } from '@/utils/vietnamTime';
import { givenNameOf } from '../../shifts/rosterCells';
import type { RosterShift } from '../../shifts/rostersApi';
import { templateTimeLabel } from '../../shifts/shiftTemplateGroups';
import { RosterReasonField } from '../RosterReasonField';
import { describeEditPrecheck, SHIFT_EDIT_REASON_PRESETS } from '../shiftCompliance';
import { changesSomething, longDayLabel, type ShiftChange } from './shiftEditRules';
import type { ShiftChangeForm } from './useShiftChange';

/**
 * `change` is also a field of the form, but there it can be empty. The parent renders this section
 * only once it is set and passes it separately, so no check is needed here.
 */
type Props = {
  shift: RosterShift;
  form: ShiftChangeForm;
  change: ShiftChange;
  onPickTemplate: () => void;
  onPickDay: () => void;
};

export function ShiftChangeSection({ shift, form, change, onPickTemplate, onPickDay }: Props) {
  const { employeeName, position, employeeCode } = shift;
  const { precheck, isChecking, isWarned, recent } = form;
  // A notice is shown for a warning or a refusal only; after a check that found nothing, or before
  // any result, it stays null. `isWarned` also decides the tone: warning if true, else danger.
  const notice = precheck && (isWarned || precheck.status === 'blocked') ? describeEditPrecheck(precheck) : null;
  // Recent reasons come first, and a preset that is among them is left out. With recent [B, X] and
  // presets [A, B] the list is [B, X, A]. The text serves as the chip's value, so a repeated one
  // would give two chips that are selected together.
  const suggestions = [...recent, ...SHIFT_EDIT_REASON_PRESETS.filter((preset) => !recent.includes(preset))];
  // A warned change has two separate reasons: one for the approver, shown only then, and one for
  // the change itself, shown in all cases. The chips and the text field below share `form.reason`,
  // so a tapped chip fills the field, and its text can still be edited there.
  return (
    <>
      <View style={[hrmLayout.row, styles.person]}>
        <HrmAvatarInitials name={employeeName || '?'} size={32} />
        <TitleAndNote size={14} note={`${position || '—'} · ${employeeCode || '—'}`}>
          {employeeName || '—'}
        </TitleAndNote>
      </View>
      <ChangeCard {...{ shift, change, onPickTemplate, onPickDay }} day={form.day} />
      {isChecking && (
        <View style={[hrmLayout.row, styles.checking]}>
          <ActivityIndicator size="small" color={hrmPalette.primary} />
          <Text size={13} color="on-surface-variant">
            Đang kiểm tra tuân thủ…
          </Text>
        </View>
      )}
      {notice && (
        <HrmCallout tone={isWarned ? 'warning' : 'danger'} title={notice.title}>
          {notice.body}
        </HrmCallout>
      )}
      {isWarned && (
        <RosterReasonField
          testID="RosterShiftEdit#exceptionReason"
          label="Lý do phê chuẩn ngoại lệ"
          value={form.exceptionReason}
          onChange={form.setExceptionReason}
          placeholder={`VD: ${givenNameOf(employeeName) ?? 'Nhân viên'} đồng ý, hôm sau vào trễ một giờ.`}
        />
      )}
      <RosterReasonField
        testID="RosterShiftEdit#reason"
        label="Lý do thay đổi"
        value={form.reason}
        onChange={form.setReason}
        placeholder="Hoặc tự nhập lý do…"
        hints={{ short: `Chạm một gợi ý hoặc nhập ít nhất ${HRM_REASON_MIN} ký tự`, enough: 'Đủ điều kiện gửi' }}
      >
        <HrmChipGroup
          testID="RosterShiftEdit#suggestion"
          items={suggestions.map((text) => ({
            value: text,
            label: text,
            icon: recent.includes(text) ? 'time-outline' : undefined,
          }))}
          value={form.reason}
          onChange={form.setReason}
        />
      </RosterReasonField>
      <View style={[hrmLayout.row, hrmLayout.inset]}>
        <HrmIcon name="information-circle-outline" size={16} />
        <Text size={12} color="on-surface-variant" style={hrmLayout.fill}>
          Hệ thống tạo ca mới thay ca cũ và báo cho nhân viên.
        </Text>
      </View>
    </>
  );
}

/**
 * `day` is passed on its own because the card shows the form's current day, whether or not a new
 * one has been picked.
 */
type CardProps = Pick<Props, 'shift' | 'change' | 'onPickTemplate' | 'onPickDay'> & { day: string };

function ChangeCard({ shift, change, day, onPickTemplate, onPickDay }: CardProps) {
  const { template, isDayOnly } = change;
  // True while the change would leave the shift as it is, for example right after the manager
  // picks the template that it already has. The day button then becomes the primary one and a hint
  // asks for a new day.
  const lacksDay = !changesSomething(change);
  // The upper side reads the snapshot stored with the shift, not the current template, so it shows
  // the name and hours that the shift itself carries. The snapshot can be missing, hence the
  // dashes. The lower side reads the chosen template and turns grey, with a tag, if only the day
  // changes.
  return (
    <View style={[hrmLayout.card, hrmLayout.stack]}>
      <Side
        title="TRƯỚC"
        code={shift.shiftTemplateCode || '—'}
        name={shift.snapshot?.name || '—'}
        hours={formatShiftWindow(shift.snapshot?.timeMarkers)}
        isGrey
      />
      <View style={styles.arrow}>
        <HrmIcon name="arrow-down" size={18} />
      </View>
      <View style={hrmLayout.row}>
        <View style={hrmLayout.fill}>
          <Side
            title="SAU"
            code={template.code}
            name={template.name}
            hours={templateTimeLabel(template)}
            isGrey={isDayOnly}
          />
          {isDayOnly && (
            <View style={styles.tag}>
              <HrmStatusPill label="Giữ ca mẫu" />
            </View>
          )}
        </View>
        <CButton
          testID="RosterShiftEdit#btnChangeTemplate"
          title="Đổi"
          variant="ghost"
          style={styles.button}
          onPress={onPickTemplate}
        />
      </View>
      <View style={hrmLayout.divider} />
      <View style={hrmLayout.row}>
        <HrmIcon name="calendar-outline" size={18} />
        <Text weight="medium" size={14} style={hrmLayout.fill}>
          {longDayLabel(day)}
        </Text>
        <CButton
          testID="RosterShiftEdit#btnChangeDate"
          title="Đổi ngày"
          variant={lacksDay ? 'primary' : 'ghost'}
          style={styles.button}
          onPress={onPickDay}
        />
      </View>
      {lacksDay && (
        <Text size={12} color="on-surface-variant">
          Chọn ngày mới để lưu
        </Text>
      )}
    </View>
  );
}

type SideProps = { title: string; code: string; name: string; hours: string; isGrey: boolean };

/**
 * Grey marks a side that brings nothing new: the upper one in all cases, the lower one if the
 * template is kept. `!!hours` turns an empty text into false, because React Native accepts strings
 * only inside a `Text`, not directly in a `View`.
 */
const Side = ({ title, code, name, hours, isGrey }: SideProps) => (
  <View style={hrmLayout.row}>
    <HrmCodeBadge code={code} background={isGrey ? 'outline' : 'primary'} />
    <View style={hrmLayout.fill}>
      <Text weight="semibold" size={11} color="on-surface-variant">
        {title}
      </Text>
      <Text weight="semibold" size={14}>
        {name}
      </Text>
      {!!hours && (
        <Text size={12} color="on-surface-variant">
          {hours}
        </Text>
      )}
    </View>
  </View>
);

/**
 * Created once when the module loads. The components above may refer to it although it stands
 * last, because they read it only when they render.
 */
const styles = StyleSheet.create({
  person: { marginHorizontal: 16, marginBottom: 12 },
  checking: { marginHorizontal: 16, marginBottom: 12 },
  arrow: { width: 40, alignItems: 'center' },
  tag: { marginLeft: 48, marginTop: 4 },
  button: { height: 48, paddingHorizontal: 12 },
});
