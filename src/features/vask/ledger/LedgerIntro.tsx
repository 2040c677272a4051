/*
 * Draws the upper part of the ledger screen: chips to switch between sessions, and an introduction
 * with a notice, the count of each group and some facts about the shift. Nothing here holds state.
 * The figures come ready-made in `view`, and taps go back to the caller as a session code or a
 * ledger group.
 */
import { HrmCallout, HrmChipGroup, HrmInfoRow, Text } from '@/components/hrm';
import { VaskCountStrip, VaskMoreInfo } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import type { VaskShiftSession } from '@/utils/vask/operationRecords';
import { LEDGER_GROUP_COLOR, LEDGER_GROUP_LABEL, LEDGER_INTRO, type LedgerGroup } from './ledgerLabels';
import { type LedgerView, sessionHours, sessionName } from './ledgerView';

/**
 * With one session or none, the chips component returns `false`, which React draws as nothing. The
 * comparison matters: a bare `length` could return 0, and React Native can't draw a number outside
 * a text element.
 */
type ChipsProps = { sessions: readonly VaskShiftSession[]; chosen?: string; onPick: (code: string) => void };

/** The day's sessions to choose from, if there are several. */
export const SessionChips = ({ sessions, chosen, onPick }: ChipsProps) =>
  sessions.length > 1 && (
    <HrmChipGroup
      scroll
      testID="ShiftClosingLedger#chip"
      items={sessions.map((session) => ({ value: session.code, label: sessionName(session) }))}
      value={chosen}
      onChange={onPick}
    />
  );

type Props = {
  view: LedgerView;
  /**
   * If this is missing, the row with the shift's hours is left out.
   */
  session?: VaskShiftSession;
  storeName?: string;
  onPickGroup: (group: LedgerGroup) => void;
};

/** What is shown above the ledger's groups. */
export function LedgerIntro({ view, session, storeName, onPickGroup }: Props) {
  // Facts without a value are removed before drawing, so that `last` below marks the last row
  // really shown. If just the store name is known, its row has index 0 of 1 and is the last one;
  // with no facts, the whole block is left out.
  const facts = [
    { label: 'Cửa hàng', value: storeName },
    { label: 'Khung giờ ca', value: session && sessionHours(session) },
    { label: 'Quản lý trực', value: view.manager },
  ].filter(({ value }) => value);
  return (
    <>
      <Text size={13} narrowSize={12} color={NC.grey.g500} style={[hrmLayout.inset, { marginBottom: 8 }]}>
        {LEDGER_INTRO}
      </Text>
      {view.isProvisional && (
        <HrmCallout tone="warning" icon="time">
          Ca chưa kết thúc — số liệu đang tạm tính. Sổ chốt khi ca đóng.
        </HrmCallout>
      )}
      <VaskCountStrip
        cells={view.counts.map(({ group, count }) => ({
          key: group,
          label: LEDGER_GROUP_LABEL[group],
          value: count,
          hex: LEDGER_GROUP_COLOR[group],
          onPress: () => onPickGroup(group),
          testID: `ShiftClosingLedger#count-${group}`,
        }))}
      />
      {facts.length > 0 && (
        <VaskMoreInfo testID="ShiftClosingLedger#moreInfo">
          {facts.map(({ label, value }, index) => (
            <HrmInfoRow key={label} label={label} value={value} last={index === facts.length - 1} />
          ))}
        </VaskMoreInfo>
      )}
    </>
  );
}
