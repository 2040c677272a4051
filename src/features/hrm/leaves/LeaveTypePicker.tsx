/*
 * Shows a sheet where the user either picks a leave type for the form or goes on to the calendar
 * of a monthly type. A press doesn't act at once: it records the choice in a ref and asks the
 * sheet to close, and the sheet's close callback then carries it out. Dismissing the sheet without
 * a choice runs the same callback with an empty record, so only `onClose` is called.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { HrmIcon, HrmRetryRow, HrmSheet, PressableView, Text } from '@/components/hrm';
import { joinQueries, type JoinableQuery } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { entitlementOf, freeOf } from './balanceRules';
import { PAY_SOURCE_LABEL } from './leaveLabels';
import type { LeaveBalance, LeaveType, MonthlyLeaveQuota } from './leavesApi';
import { MonthlyQuotaCard, openMonthlyLeave } from './MonthlyQuotaCard';

type Props = {
  types: readonly LeaveType[];
  /**
   * The query comes along with its data because the retry row needs its error state. While `data`
   * is undefined no monthly cards are drawn, but the yearly types can still be chosen.
   */
  monthlyQuotas: JoinableQuery & { data: readonly MonthlyLeaveQuota[] | undefined };
  balanceOf: (typeId: string) => LeaveBalance | undefined;
  chosenId: string;
  onChoose: (typeId: string) => void;
  onClose: () => void;
};

/** Yearly leave types to choose from, and links to the calendars of monthly ones. */
export function LeaveTypePicker({ types, monthlyQuotas, balanceOf, chosenId, onChoose, onClose }: Props) {
  const monthly = joinQueries(monthlyQuotas);
  // Lets `choose` close the sheet from code, which ends in the same callback as a dismissal by the
  // user.
  const sheet = useRef<CommonBottomSheetRef>(null);
  // Act on the choice only once the sheet has closed: opening a screen or rerendering the form would stop its closing.
  const choice = useRef<{ typeId?: string; monthlyCode?: string }>({});
  // The choice must be stored before `close()`, since the close callback reads it. A ref is used
  // rather than state so that storing it causes no render. Callers set just one of the two keys.
  const choose = (chosen: typeof choice.current) => {
    choice.current = chosen;
    sheet.current?.close();
  };
  // The order matters: the form gets its type first, then `onClose` lets the parent remove the
  // picker, and navigation comes last. For `{ typeId: 'a' }` this calls `onChoose('a')` and
  // `onClose()`. For `{ monthlyCode: 'b' }` it calls `onClose()` and opens the calendar, leaving
  // the form's type as it was.
  const actOnChoice = () => {
    const { typeId, monthlyCode } = choice.current;
    if (typeId) onChoose(typeId);
    onClose();
    if (monthlyCode) openMonthlyLeave(monthlyCode);
  };
  return (
    <HrmSheet ref={sheet} title="Chọn loại nghỉ phép" snapPoint={85} onClose={actOnChoice}>
      <View style={styles.content}>
        {monthly.isError && <HrmRetryRow text="Chưa tải được các loại nghỉ theo tháng" onRetry={monthly.onRetry} />}
        {monthlyQuotas.data?.map((quota) => (
          <MonthlyQuotaCard
            key={quota.leaveTypeCode}
            compact
            quota={quota}
            onOpen={() => choose({ monthlyCode: quota.leaveTypeCode })}
          />
        ))}
        {types.map((type) => {
          const isChosen = type.id === chosenId;
          // A falsy result, as for a type with no usable balance, makes the line fall back to the
          // type's entitlement. `filter(Boolean)` drops the parts that don't apply, so no stray
          // separator is left.
          const free = freeOf(balanceOf(type.id));
          return (
            <PressableView
              key={type.id}
              testID={`LeaveTypePicker#${type.id}`}
              accessibilityRole="radio"
              aria-checked={isChosen}
              onPress={() => choose({ typeId: type.id })}
              style={[styles.type, isChosen && styles.chosen]}
              pressedStyle={hrmLayout.pressedRow}
            >
              <View style={hrmLayout.fill}>
                <Text weight="medium" size={15} narrowSize={14}>
                  {type.name}
                </Text>
                <Text size={12} color="on-surface-variant">
                  {[free ? `Khả dụng ${free}` : entitlementOf(type), type.evidenceRequired && 'Cần chứng từ']
                    .filter(Boolean)
                    .join(' · ')}
                </Text>
                {!!type.paySource && (
                  <Text size={12} color="on-surface-variant">
                    {PAY_SOURCE_LABEL[type.paySource]}
                  </Text>
                )}
              </View>
              {isChosen && <HrmIcon name="checkmark-circle" size={22} color="primary" />}
            </PressableView>
          );
        })}
      </View>
    </HrmSheet>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 8 },
  type: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 16,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 10,
  },
  chosen: { backgroundColor: hrmPalette['primary-container'] },
});
