/*
 * Shows one shift, found by the id in the route, and runs three ways to alter it: change,
 * substitution and cancelling. The screen component settles access and loading, then hands the
 * shift to `ShiftEditor`, which keeps the mode, the open sheet and the last refusal, while three
 * hooks hold the form data and send it. A refusal that needs an approval comes back through
 * `refused` and opens a modal that sends the same change again with a reason. A substitution or
 * cancelling ends in `DoneView`; a saved change leaves the screen.
 */
import { useState } from 'react';
import { FormScrollView } from '@/components/FormScrollView';
import { goBack } from '@/components/goBack';
import {
  DecisionReasonModal,
  HrmActionBar,
  HrmDateTimePickerSheet,
  HrmDetailSkeleton,
  HrmHeader,
  HrmScreenState,
  HrmSelectSheet,
  HrmSentPanel,
  HrmStatusPill,
  Text,
} from '@/components/hrm';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { useBackButton } from '@/hooks/useBackButton';
import { useBackOnce } from '@/hooks/useBackOnce';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { fromIsoDay, isCalendarDay } from '@/utils/calendarDays';
import { useRouteParam } from '@/hooks/useRouteParam';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import type { RosterShift } from '../../shifts/rostersApi';
import { useRosterShiftQuery } from '../../shifts/useRostersQueries';
import { useTeamAccess } from '../../useTeamAccess';
import { isWarningNeedsApproverCode, SHIFT_HARD_VIOLATION } from '../shiftCompliance';
import { ShiftTemplatePickerSheet } from '../ShiftTemplatePickerSheet';
import { ShiftViolationList } from '../ShiftViolationList';
import { ShiftChangeSection } from './ShiftChangeSection';
import { CancelSection, personNotes, SubstituteSection } from './ShiftEditSections';
import { longDayLabel, shiftDayOf, shortDayLabel } from './shiftEditRules';
import { ShiftCard, ShiftMenu } from './ShiftMenu';
import type { Refused } from './shiftWrites';
import { useShiftCancelling } from './useShiftCancelling';
import { useShiftChange } from './useShiftChange';
import { useSubstitution } from './useSubstitution';

/** One shift of the roster. The manager can change its template or day, give it to somebody else, or cancel it. */
export function RosterShiftEditScreen() {
  const { allowed } = useTeamAccess();
  // `'always'` asks for a new fetch at each mount, even if a cached shift still counts as fresh,
  // so that editing doesn't start from an old state.
  const query = useRosterShiftQuery(useRouteParam('id'), { refetchOnMount: 'always', keepData: false });
  // Both the flag and the title of the final view. It is kept here and not in `ShiftEditor`,
  // because setting it removes that component.
  const [done, setDone] = useState<string | null>(null);
  // The access check comes after the hooks, since React needs the same hooks in the same order at
  // each render.
  if (!allowed) return <HrmTeamAccessDenied title="Chi tiết ca" />;

  const shift = query.data;
  // Data is looked at before any error, so a failed refetch that still has its earlier shift
  // doesn't throw away a form that is being filled in.
  if (shift) return done ? <DoneView title={done} shift={shift} /> : <ShiftEditor shift={shift} onDone={setDone} />;
  // Reached only without a shift. `isError` stands after the spread and wins over a value from
  // `joinQueries`, so a query that ends without data is passed on as an error too.
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title="Chi tiết ca" />
      <HrmScreenState
        {...joinQueries(query)}
        isError
        errorText="Không tải được chi tiết ca. Vui lòng thử lại."
        skeleton={<HrmDetailSkeleton sections={2} withActionBar />}
      />
    </Page>
  );
}

const TITLES = {
  menu: 'Chi tiết ca',
  edit: 'Đổi ca mẫu',
  substitute: 'Gán NV thay thế',
  cancel: 'Xác nhận huỷ ca',
};
/**
 * Taken from the keys of `TITLES`, so a new mode can't be added without a title.
 */
type Mode = keyof typeof TITLES;
/**
 * One value for four sheets, so two of them can't be open at once. The modal for an exception is
 * not among them: it depends on `exception`.
 */
type Sheet = 'template' | 'day' | 'person' | 'reason' | null;

function ShiftEditor({ shift, onDone }: { shift: RosterShift; onDone: (title: string) => void }) {
  const leaveOnce = useBackOnce();
  // Fixed at the first render. It is the earliest day that the picker offers, and must not move
  // while the screen stays open.
  const [openedAt] = useState(() => new Date());
  const [mode, setMode] = useState<Mode>('menu');
  const [sheet, setSheet] = useState<Sheet>(null);
  /** A change that the service refused because it needs an approval: the manager is asked for a reason. */
  const [exception, setException] = useState<(Refused & { kind: 'edit' | 'substitute' }) | null>(null);
  // Called once per form, to remember which one was refused: the modal needs `kind` to choose
  // between `change.save` and `substitution.sendForApproval`. A hard violation closes the modal,
  // since a reason is no way round it. Any other code leaves `exception` as it is, so a modal that
  // is already open stays open and the manager can send again.
  const refused = (kind: 'edit' | 'substitute') => (answer: Refused) => {
    if (isWarningNeedsApproverCode(answer.code)) setException({ ...answer, kind });
    else if (answer.code === SHIFT_HARD_VIOLATION) setException(null);
  };
  // A saved change leaves at once, without the final view that the other two actions show.
  const change = useShiftChange(shift, { onSaved: leaveOnce, onRefused: refused('edit') });
  const substitution = useSubstitution(shift, {
    onReplaced: () => onDone('Đã gán NV thay thế'),
    onOver: leaveOnce,
    onRefused: refused('substitute'),
  });
  const cancelling = useShiftCancelling(shift, () => onDone('Đã huỷ ca'));

  // The hooks live in this component and not in the sections, so their input would survive a
  // change of mode. All three are cleared here, and the next visit to a mode starts empty.
  const backToMenu = () => {
    change.reset();
    substitution.reset();
    cancelling.setReason('');
    setMode('menu');
  };
  // True means that the press has been dealt with. Edit mode returns to the menu, just like the
  // header's button; in the other modes false passes the press on.
  useBackButton(() => {
    if (mode !== 'edit') return false;
    backToMenu();
    return true;
  });
  const close = () => setSheet(null);
  const secondary = { label: 'Quay lại', onPress: backToMenu };
  // The shift has only the id of its place, so the name is looked up in the places of the
  // templates. It is undefined until the templates have loaded, or if none of them lists the
  // place.
  const placeName = change.templates.data
    ?.flatMap(({ locations }) => locations ?? [])
    .find(({ id }) => id === shift.locationId)?.name;
  // Where the day picker starts if no new day is chosen. The value is tested with `isCalendarDay`
  // before it is converted, and `openedAt` takes over if it fails.
  const ownDay = shiftDayOf(shift.date);
  // `key={mode}` mounts a new scroll view for each mode, so a mode doesn't inherit the scroll
  // position of the one before. The shift card is left out in edit mode, where the section itself
  // shows the shift before and after.
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title={TITLES[mode]} onBack={mode === 'edit' ? backToMenu : undefined} />
      <KeyboardArea>
        <FormScrollView key={mode} room={40} contentContainerStyle={hrmLayout.form}>
          {mode !== 'edit' && <ShiftCard shift={shift} />}
          {mode === 'menu' && (
            <ShiftMenu
              shift={shift}
              onChange={() => setSheet('template')}
              onSubstitute={() => setMode('substitute')}
              onCancel={() => setMode('cancel')}
            />
          )}
          {mode === 'edit' && change.change && (
            <ShiftChangeSection
              shift={shift}
              form={change}
              change={change.change}
              onPickTemplate={() => setSheet('template')}
              onPickDay={() => setSheet('day')}
            />
          )}
          {mode === 'substitute' && <SubstituteSection form={substitution} onPick={() => setSheet('person')} />}
          {mode === 'cancel' && <CancelSection form={cancelling} />}
        </FormScrollView>
        {mode === 'edit' && (
          <HrmActionBar
            secondary={secondary}
            primary={{
              testID: 'RosterShiftEdit#btnSave',
              label: change.isWarned ? 'Gửi xin phê chuẩn' : 'Lưu thay đổi',
              loading: change.isBusy,
              disabled: !change.canSave,
              onPress: change.saveChecked,
            }}
          />
        )}
        {mode === 'substitute' && (
          <HrmActionBar
            secondary={secondary}
            primary={{
              testID: 'RosterShiftEdit#btnSubstitute',
              label: 'Gán NV thay thế',
              loading: substitution.isBusy,
              disabled: !substitution.chosen,
              // Nothing is sent yet: the reason is asked for first, and the modal's `onSubmit`
              // does the sending.
              onPress: () => setSheet('reason'),
            }}
          />
        )}
        {mode === 'cancel' && (
          <HrmActionBar
            secondary={secondary}
            primary={{
              testID: 'RosterShiftEdit#btnCancel',
              label: 'Xác nhận huỷ ca',
              tone: 'danger',
              loading: cancelling.isBusy,
              disabled: !cancelling.canSend,
              // `send` gets no reason here because the form in `cancelling` already holds it;
              // `canSend` keeps the button disabled until the form allows it.
              onPress: () => void cancelling.send(),
              confirm: {
                title: 'Huỷ ca này?',
                message: 'Ca sẽ bị huỷ và nhân viên nhận thông báo kèm lý do. Không thể hoàn tác.',
                confirmLabel: 'Huỷ ca',
              },
            }}
          />
        )}
      </KeyboardArea>
      <ShiftTemplatePickerSheet
        visible={sheet === 'template'}
        title="Chọn ca mẫu mới"
        context={personNotes(shift.employeeName, shortDayLabel(change.day), placeName)}
        templates={change.templates.data ?? []}
        loading={change.templates.isLoading}
        error={change.templates.isError}
        onRetry={() => void change.templates.refetch()}
        preferredJobTitles={[{ id: shift.jobTitleId, name: shift.position }]}
        headcount={change.headcount}
        currentTemplateId={shift.shiftTemplateId}
        currentSelectable
        selectedId={change.change?.template.id}
        onSelect={(template) => {
          change.setTemplate(template);
          // Edit mode starts here and not at the press in the menu, so the edit section has a
          // template to show. Closing the sheet without a choice leaves the mode as it was.
          setMode('edit');
        }}
        onClose={close}
      />
      <HrmDateTimePickerSheet
        visible={sheet === 'day'}
        mode="date"
        value={change.date ?? (isCalendarDay(ownDay) ? fromIsoDay(ownDay) : openedAt)}
        minimumDate={openedAt}
        onConfirm={change.setDate}
        onClose={close}
      />
      <HrmSelectSheet
        visible={sheet === 'person'}
        title="Chọn nhân viên thay thế"
        items={substitution.people.map(({ id, fullName, jobTitleName, employeeCode }) => ({
          id,
          title: fullName,
          subtitle: personNotes(jobTitleName, employeeCode),
        }))}
        selectedId={substitution.chosen?.id}
        searchable
        searchPlaceholder="Tìm theo tên hoặc mã NV"
        emptyText="Không có nhân viên cấp dưới"
        state={substitution.peopleState}
        onSelect={substitution.choose}
        onClose={close}
      />
      <DecisionReasonModal
        visible={sheet === 'reason'}
        title="Lý do gán NV thay thế"
        subtitle="Nêu rõ vì sao cần thay người cho ca này (vd NV xin nghỉ đột xuất)."
        requireReason
        maxLength={500}
        initialReason={substitution.reason}
        submitting={substitution.isBusy}
        onSubmit={(reason) => {
          // Closed before sending, because a refusal may open the modal for the exception, and the
          // two should not be open together.
          close();
          void substitution.send(reason);
        }}
        onClose={close}
      />
      <DecisionReasonModal
        visible={!!exception}
        title="Ca chạm giới hạn luật"
        subtitle="Ca chưa được đổi. Nhập lý do để xin người đứng đầu phê chuẩn; ca sẽ đổi khi được duyệt."
        extra={<ShiftViolationList items={exception?.violations ?? []} />}
        dangerNote="Lý do được lưu vĩnh viễn cùng bản ghi phê chuẩn để phục vụ thanh tra."
        requireReason
        maxLength={500}
        submitLabel="Xin phê chuẩn"
        submitting={change.isBusy || substitution.isBusy}
        onSubmit={(reason) =>
          void (exception?.kind === 'edit' ? change.save(reason) : substitution.sendForApproval(reason))
        }
        onClose={() => setException(null)}
      />
    </Page>
  );
}

/**
 * `title` says which action has succeeded. The shift is the one from the query, so the name and
 * day are those of the shift that was opened, not of the substitute.
 */
const DoneView = ({ title, shift }: { title: string; shift: RosterShift }) => (
  <Page style={hrmLayout.screen}>
    <HrmHeader title="Chi tiết ca" onBack={goBack} />
    <HrmSentPanel title={title} buttonLabel="Về lịch ca">
      <Text size={14} color="on-surface-variant" style={hrmLayout.textCenter}>
        {`${shift.employeeName || 'Nhân viên'} · ${longDayLabel(shiftDayOf(shift.date))}`}
      </Text>
      <HrmStatusPill size="md" tone="success" label="Nhân viên đã được thông báo" />
    </HrmSentPanel>
  </Page>
);
