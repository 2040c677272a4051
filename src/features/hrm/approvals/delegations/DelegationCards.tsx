/*
 * Draws the signed-in person's delegations in three forms: a full card for an active one, a dashed
 * card for when there is none, and a compact row for the history. The small helpers at the top
 * turn a delegation into its name, dates and type labels, so card and row word them alike. Nothing
 * here loads or changes data; editing, cancelling and creating are handed to the caller's
 * callbacks.
 */
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import {
  HrmAvatarInitials,
  HrmIcon,
  HrmIconChip,
  type HrmIconName,
  HrmListRow,
  HrmStatusPill,
  PressableView,
  Text,
  TitleAndNote,
} from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_CHIP_BG, TONE_ICON_COLOR, TONE_SOLID, TONE_TEXT } from '@/theme/hrmTones';
import { formatVnDate, relativeDeadline } from '@/utils/vietnamTime';
import { DELEGATION_SCOPE_LABEL, DELEGATION_STATUS_LABEL, DELEGATION_STATUS_TONE } from '../approvalLabels';
import type { Delegation } from '../approvalsApi';
import { requestTypeLabel } from '../requestTypes';

/**
 * Covers a missing name as well as an empty one, so the title and the initials have text to work
 * with.
 */
const nameOf = ({ delegateeName }: Delegation) => delegateeName || '(chưa rõ)';
const datesOf = ({ startAt, endAt }: Delegation) => `${formatVnDate(startAt)} → ${formatVnDate(endAt)}`;
/**
 * Gives an empty list for a delegation of all types, and also for a specific one that came without
 * codes. Callers read an empty list as “no types to name”.
 */
const typesOf = ({ scope, requestTypeCodes }: Delegation) =>
  scope === 'specific_types' ? (requestTypeCodes ?? []).map(requestTypeLabel) : [];

/**
 * Takes the delegation's fields as props, so it is used as `<StatusPill {...delegation} />`. A
 * status that the table lacks gives an empty label instead of `undefined`.
 */
const StatusPill = ({ status }: Delegation) => (
  <HrmStatusPill label={DELEGATION_STATUS_LABEL[status] ?? ''} tone={DELEGATION_STATUS_TONE[status]} />
);

/**
 * The card only reports the two presses; confirming and sending are up to the caller.
 */
type ActiveProps = { delegation: Delegation; onEdit: () => void; onCancel: () => void };

export function ActiveDelegationCard({ delegation, onEdit, onCancel }: ActiveProps) {
  // The time left depends on the clock, so compute it on every render.
  'use no memo';
  const { scope, reason, createdByAdmin, onBehalfOfName, endAt } = delegation;
  // The labels also serve as React keys below, so those of one delegation have to differ.
  const types = typesOf(delegation);
  // An empty label is filtered out where it is joined to the dates, so no “·” is left hanging at
  // the end.
  const left = relativeDeadline(endAt).label;
  return (
    <View style={[hrmLayout.card, styles.active]}>
      <View style={styles.head}>
        <View>
          <HrmAvatarInitials name={nameOf(delegation)} size={44} />
          <View style={styles.check}>
            <HrmIcon name="checkmark" size={11} color="on-primary" />
          </View>
        </View>
        <TitleAndNote note={DELEGATION_SCOPE_LABEL[scope]}>{nameOf(delegation)}</TitleAndNote>
        <StatusPill {...delegation} />
      </View>
      <View style={styles.details}>
        <Detail icon="calendar-outline">{[datesOf(delegation), left].filter(Boolean).join(' · ')}</Detail>
        {types.length > 0 && (
          <View style={hrmLayout.wrap}>
            {types.map((type) => (
              <HrmStatusPill key={type} label={type} tone="neutral" />
            ))}
          </View>
        )}
        {!!reason && (
          <Detail icon="chatbox-ellipses-outline" italic>
            {reason}
          </Detail>
        )}
        {(createdByAdmin || !!onBehalfOfName) && (
          <Detail icon="shield-outline" info>
            {onBehalfOfName ? `Thay mặt: ${onBehalfOfName}` : 'HR Admin tạo thay'}
          </Detail>
        )}
      </View>
      <View style={styles.foot}>
        <View style={hrmLayout.fill}>
          <HrmListRow
            card={false}
            leading={<HrmIcon name="create-outline" color={TONE_ICON_COLOR.brand} />}
            title="Sửa / Gia hạn uỷ quyền"
            titleSize="sm"
            subtitle="Đổi ngày kết thúc hiệu lực"
            onPress={onEdit}
          />
        </View>
        <PressableView
          accessibilityLabel="Huỷ uỷ quyền"
          style={styles.cancel}
          pressedStyle={hrmLayout.pressedLight}
          onPress={onCancel}
        >
          <HrmIcon name="close" size={16} color={TONE_ICON_COLOR.danger} />
          <Text weight="medium" size={13} color={TONE_TEXT.danger}>
            Huỷ
          </Text>
        </PressableView>
      </View>
    </View>
  );
}

/**
 * `children` is a plain string because the row wraps it in a single Text.
 */
type DetailProps = { icon: HrmIconName; italic?: boolean; info?: boolean; children: string };

/**
 * One line of the active card: a small icon and its text. `info` recolours both together, and
 * without it the icon gets no colour here and keeps its own default. The text may shrink, so a
 * long reason wraps beside the icon instead of pushing past the card's edge.
 */
const Detail = ({ icon, italic = false, info = false, children }: DetailProps) => (
  <View style={hrmLayout.row}>
    <HrmIcon name={icon} size={14} color={info ? TONE_ICON_COLOR.info : undefined} />
    <Text
      size={13}
      narrowSize={12}
      color={info ? TONE_TEXT.info : 'on-surface-variant'}
      style={[hrmLayout.shrink, italic && styles.italic]}
    >
      {children}
    </Text>
  </View>
);

/**
 * Shown in place of the active card; its button is the way to a new delegation.
 */
export const EmptyDelegationCard = ({ onCreate }: { onCreate: () => void }) => (
  <View style={[hrmLayout.card, styles.empty]}>
    <HrmIconChip round icon="person-add-outline" tone="brand" size={48} />
    <Text weight="semibold" size={15}>
      Không có uỷ quyền nào
    </Text>
    <Text size={13} narrowSize={12} color="on-surface-variant" style={hrmLayout.textCenter}>
      Thiết lập uỷ quyền khi bạn nghỉ phép hoặc đi công tác.
    </Text>
    <CButton title="Tạo uỷ quyền mới" onPress={onCreate} />
  </View>
);

/**
 * One line for a past delegation. The type labels come first in the choice after the dates: two
 * types give “A, B”, while an empty list falls back to the scope's label, such as “Tất cả loại
 * đơn”. So a specific delegation without codes still reads “Loại đơn cụ thể”.
 */
export const HistoryRow = ({ delegation }: { delegation: Delegation }) => (
  <HrmListRow
    leadingIcon="person-outline"
    leadingTone="neutral"
    title={nameOf(delegation)}
    meta={`${datesOf(delegation)} · ${typesOf(delegation).join(', ') || (DELEGATION_SCOPE_LABEL[delegation.scope] ?? '')}`}
    trailing={<StatusPill {...delegation} />}
  />
);

/**
 * The active card sets its own padding to 0 and leaves the spacing to `head`, `details` and
 * `foot`, so the foot's dividing line can span the card. `check` is an 18-point box with radius 9,
 * hence a circle; its offsets of -3 let it overlap the avatar's corner, and its border in the
 * surface colour separates the two. `active` and `empty` must stay after `hrmLayout.card` in the
 * style arrays to override it.
 */
const styles = StyleSheet.create({
  active: { padding: 0, borderWidth: 1, borderColor: hrmPalette.success },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14, paddingBottom: 8 },
  check: {
    position: 'absolute',
    right: -3,
    bottom: -3,
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    borderWidth: 2,
    borderColor: hrmPalette['surface-container-lowest'],
    backgroundColor: TONE_SOLID.success,
  },
  details: { gap: 8, paddingHorizontal: 14, paddingBottom: 12 },
  italic: { fontStyle: 'italic' },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 12,
    borderTopWidth: 1,
    borderTopColor: hrmPalette['surface-variant'],
  },
  cancel: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 12,
    borderRadius: 10,
    backgroundColor: TONE_CHIP_BG.danger,
  },
  empty: { alignItems: 'center', gap: 8, borderWidth: 1, borderStyle: 'dashed', borderColor: hrmPalette.outline },
});
