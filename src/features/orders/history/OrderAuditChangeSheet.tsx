/*
 * Lays out one history entry as a sheet of cards: who did it and when, the dishes, the order's own
 * fields, and a remaining detail or reason. `auditSheetSections` splits the entry into grouped
 * differences and plain items or fields, and both kinds share a card when both are present. Small
 * row helpers turn each value into text or status pills. Cards with nothing to show are left out,
 * and a `last` flag is passed down so that each card has one closing row.
 */
import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommonBottomSheet } from '@/components/CommonBottomSheet';
import {
  HrmIconChip,
  type HrmIconName,
  HrmInfoRow,
  HrmListRow,
  HrmSectionCard,
  HrmSheetOverlay,
  HrmStatusPill,
  Text,
} from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import type { HrmTone } from '@/theme/hrmTones';
import type {
  OrderAuditDiffGroup,
  OrderAuditDiffRow,
  OrderAuditEntry,
  OrderAuditField,
  OrderAuditItem,
} from './orderAuditEntry';
import { auditSheetSections } from './orderAudits';
import { diffText, fieldValue, itemValue } from './orderAuditValues';

/** Everything that is recorded about one action of an order's history. */
export default function OrderAuditChangeSheet({ entry, onClose }: { entry: OrderAuditEntry; onClose: () => void }) {
  const { itemGroups, items, orderGroup, fields } = auditSheetSections(entry);
  // Plain rows follow the grouped ones in the same card, so a group may be last only if no plain
  // rows come after it. With two dish groups and one item, neither group is last and the item is.
  // The order card does the same with `orderGroup` and `fields`.
  return (
    <HrmSheetOverlay>
      <CommonBottomSheet title={entry.label} fitContent enableScroll onClose={onClose}>
        <View style={styles.content}>
          <HrmSectionCard>
            <HrmListRow
              card={false}
              leading={<HrmIconChip icon={entry.icon as HrmIconName} tone={entry.tone} size={40} iconSize={18} />}
              title={entry.actor}
              subtitle={entry.time}
            />
          </HrmSectionCard>
          {(itemGroups.length > 0 || items.length > 0) && (
            <HrmSectionCard title="Món">
              {itemGroups.map((group, i) => (
                <DishGroup key={group.key} group={group} isLast={i === itemGroups.length - 1 && !items.length} />
              ))}
              {items.map((item, i) => (
                <Fragment key={`legacy-${i}`}>{itemRow(item, i === items.length - 1)}</Fragment>
              ))}
            </HrmSectionCard>
          )}
          {(orderGroup || fields.length > 0) && (
            <HrmSectionCard title={orderGroup ? 'Đơn hàng' : 'Thông tin'}>
              {orderGroup?.rows.map((row, i) => (
                <Fragment key={row.field}>{diffRow(row, i === orderGroup.rows.length - 1 && !fields.length)}</Fragment>
              ))}
              {fields.map((field, i) => (
                <Fragment key={`legacy-${i}`}>{fieldRow(field, i === fields.length - 1)}</Fragment>
              ))}
            </HrmSectionCard>
          )}
          <DetailCard entry={entry} />
        </View>
      </CommonBottomSheet>
    </HrmSheetOverlay>
  );
}

/**
 * One dish with its differences. Its final row is marked last only if the whole group is last, so
 * the line between two dishes comes from that row.
 */
function DishGroup({ group, isLast }: { group: OrderAuditDiffGroup; isLast: boolean }) {
  const { name, pill, rows } = group;
  // Without rows there is nothing below the name to give space or a dividing line, so the outer
  // `View` supplies both. The line is dropped for the last group.
  return (
    <View style={!rows.length && [styles.noRows, !isLast && styles.line]}>
      <View style={styles.dish}>
        <Text weight="medium" size={15} narrowSize={14} numberOfLines={2} style={styles.shrink}>
          {name}
        </Text>
        {pill && <HrmStatusPill {...pill} />}
      </View>
      {rows.map((row, i) => (
        <Fragment key={row.field}>{diffRow(row, isLast && i === rows.length - 1)}</Fragment>
      ))}
    </View>
  );
}

function DetailCard({ entry }: { entry: OrderAuditEntry }) {
  // Reads `items` and `fields` from the entry itself, not the lists that `auditSheetSections`
  // returned.
  const { detail, detailLines = [], detailCovered, reason, items, fields } = entry;
  // The detail is shown only if nothing else tells the same: an item, a field or `detailCovered`
  // is enough to hide it. The reason does not depend on this and is shown whenever there is one.
  const showsDetail = !!detail && !items.length && !fields.length && !detailCovered;
  if (!showsDetail && !reason) return null;
  // A single line stays inline and uses `detail`. Two lines such as 'A' and 'B' are stacked as "-
  // A" and "- B", each on its own line.
  const isList = detailLines.length > 1;
  return (
    <HrmSectionCard>
      {showsDetail && (
        <HrmInfoRow
          label="Chi tiết"
          layout={isList ? 'stacked' : 'inline'}
          value={isList ? detailLines.map((line) => `- ${line}`).join('\n') : detail}
          last={!reason}
        />
      )}
      {!!reason && <HrmInfoRow label="Lý do" layout="stacked" value={reason} last />}
    </HrmSectionCard>
  );
}

/**
 * Only a missing text gives the dash. A change that has a `to` but no `from` thus reads as a dash,
 * the arrow and one pill.
 */
const StatusSide = ({ text, tone }: { text?: string; tone?: HrmTone }) =>
  text === undefined ? <Text size={14}>—</Text> : <HrmStatusPill label={text} tone={tone} />;

/**
 * Pills need a tone on at least one side and no ready `value`. If `value` is set, it wins even
 * over tones, and the row falls back to plain text.
 */
const diffValue = (row: OrderAuditDiffRow): ReactNode =>
  row.value === undefined && (row.fromTone || row.toTone) ? (
    <View style={styles.pills}>
      <StatusSide text={row.from} tone={row.fromTone} />
      <Text size={14}>→</Text>
      <StatusSide text={row.to} tone={row.toTone} />
    </View>
  ) : (
    diffText(row)
  );

/**
 * Used for dish groups and the order group alike, so a change to its layout shows in both cards.
 */
const diffRow = (row: OrderAuditDiffRow, last: boolean) => (
  <HrmInfoRow label={row.label} layout={row.stacked ? 'stacked' : 'inline'} value={diffValue(row)} last={last} />
);

/** The empty `View` keeps the row from showing a dash for an empty value. */
const itemRow = (item: OrderAuditItem, last: boolean) => (
  <HrmInfoRow
    label={item.name}
    value={itemValue(item) || <View />}
    trailing={item.removed && item.returned === undefined && <HrmStatusPill tone="danger" label="Bỏ" />}
    last={last}
  />
);

/**
 * Unlike `itemRow`, it passes the value on as it is, so an empty one would get the row's dash.
 */
const fieldRow = (field: OrderAuditField, last: boolean) => (
  <HrmInfoRow label={field.label} value={fieldValue(field)} last={last} />
);

const styles = StyleSheet.create({
  content: { paddingTop: 12, paddingBottom: 12, backgroundColor: hrmPalette.surface },
  dish: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 16,
    paddingTop: 12,
  },
  shrink: { flexShrink: 1 },
  noRows: { paddingBottom: 12 },
  line: { borderBottomWidth: 1, borderBottomColor: hrmPalette['surface-variant'] },
  pills: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', gap: 6 },
});
