/*
 * Lets a manager fill in and send a single shift assignment. The useShiftAssign hook holds the
 * choices, the verdict and the sending, while the screen itself only remembers which picker sheet
 * is open. Without team access the form gives way to a denial page, and once `form.sent` is set it
 * gives way to a result page that leaves by itself. The approval dialog edits the same reason text
 * as the form's own reason field, so text typed in one shows up in the other.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { FormScrollView } from '@/components/FormScrollView';
import {
  FieldFrame,
  HrmActionBar,
  HrmCallout,
  HrmDateField,
  HrmFormSkeleton,
  HrmHeader,
  HrmIcon,
  HrmScreenState,
  HrmSelectField,
  HrmSelectSheet,
  Text,
} from '@/components/hrm';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { useBackOnce } from '@/hooks/useBackOnce';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import { givenNameOf } from '../../shifts/rosterCells';
import { useTeamAccess } from '../../useTeamAccess';
import { RosterReasonField } from '../RosterReasonField';
import { EXCEPTION_REQUEST_SENT_HINT, EXCEPTION_REQUEST_SENT_TITLE } from '../shiftCompliance';
import { ShiftTemplatePickerField } from '../ShiftTemplatePickerField';
import { ShiftTemplatePickerSheet } from '../ShiftTemplatePickerSheet';
import { assignNotice } from './assignRules';
import { ExceptionApprovalDialog } from './ExceptionApprovalDialog';
import { useShiftAssign, type ShiftAssign } from './useShiftAssign';

const TITLE = 'Xếp ca thủ công';

/** Assigns one shift to one employee on one day. */
export function ManagerShiftAssignScreen() {
  const { allowed } = useTeamAccess();
  const form = useShiftAssign();
  // One value serves both sheets, so they can't be visible together. Null hides both.
  const [picking, setPicking] = useState<'employee' | 'template' | null>(null);
  // The early returns come after the hooks above, because React needs the same hooks in the same
  // order on each render, and `allowed` or `form.sent` can change between renders.
  if (!allowed) return <HrmTeamAccessDenied title={TITLE} />;
  // The hook sets `sent` but doesn't clear it, so the form doesn't come back while this screen
  // stays mounted. Another assignment starts from a fresh mount.
  if (form.sent) return <SentView {...form.sent} />;

  const { scope, employee, template, templates, dialog } = form;
  const close = () => setPicking(null);
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title={TITLE} subtitle={scope.subtitle} />
      <HrmScreenState {...form.state} skeleton={<HrmFormSkeleton sections={2} fields={3} />}>
        <KeyboardArea>
          <FormScrollView room={40} contentContainerStyle={hrmLayout.form}>
            <HrmSelectField
              testID="ManagerShiftAssign#employee"
              label="Nhân viên"
              required
              leadingIcon="person-outline"
              placeholder="Chọn nhân viên"
              value={employee && { title: employee.fullName }}
              onPress={() => setPicking('employee')}
            />
            <HrmDateField
              testID="ManagerShiftAssign#date"
              label="Ngày làm việc"
              required
              value={form.date}
              placeholder="Chọn ngày"
              minimumDate={new Date()}
              onChange={form.setDate}
              style={hrmLayout.field}
            />
            <TemplateField form={form} onOpen={() => setPicking('template')} />
            <Verdict form={form} />
            {!!form.blocked && (
              <HrmCallout tone="danger" title="Xếp ca bị chặn">
                {form.blocked}
              </HrmCallout>
            )}
            {form.isWarned && (
              <RosterReasonField
                testID="ManagerShiftAssign#exceptionReason"
                label="Lý do xin phê chuẩn"
                value={form.reason}
                onChange={form.setReason}
                placeholder={`VD: ${givenNameOf(employee?.fullName) ?? 'Nhân viên'} đồng ý, hôm sau vào trễ một giờ.`}
              />
            )}
          </FormScrollView>
          <HrmActionBar
            primary={{
              testID: 'ManagerShiftAssign#submit',
              label: form.isWarned ? 'Gửi xin phê chuẩn' : 'Tạo ca làm việc',
              loading: form.isBusy,
              disabled: !form.canSend,
              onPress: form.send,
            }}
          />
        </KeyboardArea>
      </HrmScreenState>
      <HrmSelectSheet
        visible={picking === 'employee'}
        title="Chọn nhân viên"
        items={form.employeeItems}
        selectedId={employee?.id}
        searchable
        searchPlaceholder="Tìm theo tên hoặc mã NV"
        emptyText={scope.orgUnitId ? 'Không có nhân viên nào trong phạm vi này' : 'Không có nhân viên cấp dưới'}
        onSelect={form.chooseEmployee}
        onClose={close}
      />
      <ShiftTemplatePickerSheet
        visible={picking === 'template'}
        title="Chọn ca mẫu"
        context={form.context}
        templates={templates.list}
        loading={templates.isLoading}
        error={templates.isError}
        onRetry={templates.onRetry}
        preferredJobTitles={employee?.jobTitleName ? [{ name: employee.jobTitleName }] : []}
        headcount={form.headcount}
        selectedId={template?.id}
        onSelect={form.setTemplate}
        onClose={close}
      />
      {dialog && (
        <ExceptionApprovalDialog
          reason={form.reason}
          onChangeReason={form.setReason}
          violations={dialog.violations}
          error={dialog.error}
          loading={form.isBusy}
          onCancel={form.closeDialog}
          onConfirm={form.confirmApproval}
        />
      )}
    </Page>
  );
}

/**
 * Offers the template picker only when a location is known, because templates are loaded for one
 * location. If the route names a location, the picker is there before an employee is chosen. If
 * the route names a unit, the location comes from the employee, so the field first asks for one.
 */
function TemplateField({ form, onOpen }: { form: ShiftAssign; onOpen: () => void }) {
  const { employee, template, headcount, locationId } = form;
  // A template that is absent from a loaded headcount map counts as 0 people. Null is passed while
  // there is no template or no map, which keeps "nobody yet" apart from "not known".
  let content: ReactNode = (
    <ShiftTemplatePickerField
      value={template}
      headcount={template && headcount ? (headcount.get(template.id) ?? 0) : null}
      onPress={onOpen}
    />
  );
  // Two cases end up here: no employee yet, which gets a neutral hint, and an employee without a
  // location, which gets an amber warning with the name because the manager can't solve it in this
  // form.
  if (!locationId)
    content = (
      <Text size={13} color={employee ? 'warning-amber-strong' : 'on-surface-variant'}>
        {employee
          ? `${employee.fullName} chưa có địa điểm làm việc nên chưa xếp ca được. Liên hệ bộ phận nhân sự để gán địa điểm.`
          : 'Chọn nhân viên trước để xem ca mẫu phù hợp.'}
      </Text>
    );
  return (
    <FieldFrame label="Ca mẫu" required>
      {content}
    </FieldFrame>
  );
}

/**
 * Shows the compliance verdict, or a spinner row while the first answer is awaited. It draws
 * nothing when there is neither an answer nor a check under way, as with an incomplete plan. If an
 * answer is present while `isChecking` is true, the answer is what shows.
 */
function Verdict({ form: { precheck, isChecking } }: { form: ShiftAssign }) {
  if (!precheck && !isChecking) return null;
  const notice = precheck && assignNotice(precheck);
  return (
    <>
      <Text weight="medium" size={13} narrowSize={12} style={styles.caption}>
        Kiểm tra tuân thủ
      </Text>
      {notice ? (
        <HrmCallout tone={notice.tone} title={notice.title}>
          {notice.text}
        </HrmCallout>
      ) : (
        <View style={styles.checking}>
          <ActivityIndicator size="small" color={hrmPalette.primary} />
          <Text size={13} color="on-surface-variant" style={hrmLayout.fill}>
            Đang kiểm tra trùng lịch / rule bảo vệ NV / giới hạn giờ tuần...
          </Text>
        </View>
      )}
    </>
  );
}

/**
 * In milliseconds, as setTimeout takes it: the result stays for 1.2 seconds.
 */
const STAYS = 1200;

/** Shows the result, then goes back by itself. */
function SentView({ employeeName, isPending }: NonNullable<ShiftAssign['sent']>) {
  const leave = useBackOnce();
  // The cleanup cancels the timer on unmount, so a manager who goes back by hand isn't taken back
  // a second time by a late timer. The wait starts again if `leave` changes identity, so it has to
  // be stable between renders for the delay to hold.
  useEffect(() => {
    const timer = setTimeout(leave, STAYS);
    return () => clearTimeout(timer);
  }, [leave]);
  // `isPending` means that a request for approval was recorded and the shift doesn't exist yet.
  // Hence the clock and the info colour instead of the tick, and a text that doesn't claim that
  // the roster has changed.
  return (
    <Page style={[hrmLayout.screen, hrmLayout.center, styles.sent]}>
      <HrmIcon
        name={isPending ? 'time' : 'checkmark-circle'}
        size={80}
        color={TONE_ICON_COLOR[isPending ? 'info' : 'success']}
      />
      <Text accessibilityRole="header" weight="bold" size={19} style={hrmLayout.textCenter}>
        {isPending ? EXCEPTION_REQUEST_SENT_TITLE : 'Đã xếp ca thành công'}
      </Text>
      <Text size={14} color="on-surface-variant" style={hrmLayout.textCenter}>
        {isPending ? EXCEPTION_REQUEST_SENT_HINT : `${employeeName} đã được thêm vào lịch.`}
      </Text>
    </Page>
  );
}

const styles = StyleSheet.create({
  caption: { marginHorizontal: 16, marginTop: 10, marginBottom: 6 },
  checking: { ...hrmLayout.row, marginHorizontal: 16, marginBottom: 12 },
  sent: { gap: 10, paddingHorizontal: 24 },
});
