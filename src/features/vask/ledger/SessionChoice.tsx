/*
 * Lets the person choose a shift session when none is open yet. The state of the underlying
 * queries goes to `HrmScreenState`, which wraps the list and gets a skeleton to show. Within it,
 * the sessions become cards with name, hours and a status pill, or a callout explains that no
 * session was found. A tap hands the session's code to the caller.
 */
import { ScrollView, View } from 'react-native';
import { HrmCallout, HrmIcon, HrmScreenState, Text } from '@/components/hrm';
import { VaskCardFrame, VaskSectionHeader, VaskTaskListSkeleton } from '@/components/vask';
import type { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import type { VaskShiftSession } from '@/utils/vask/operationRecords';
import { sessionHours } from './ledgerView';
import { SessionPill } from './SessionPill';

type Props = {
  /**
   * The cards keep this order. The codes serve as React keys and in the test ids, so they must be
   * unique within the list.
   */
  sessions: readonly VaskShiftSession[];
  /**
   * The joined state of the queries that the list depends on. An empty `sessions` array alone
   * doesn't tell a failed fetch from a day without sessions, so this must be passed along with it.
   */
  state: ReturnType<typeof joinQueries>;
  onPick: (code: string) => void;
};

/** Shown while no session is chosen: the day's sessions to choose from. */
export const SessionChoice = ({ sessions, state, onPick }: Props) => (
  <HrmScreenState {...state} skeleton={<VaskTaskListSkeleton />}>
    <ScrollView contentContainerStyle={hrmLayout.content}>
      {sessions.length ? (
        <>
          <VaskSectionHeader title="Chọn phiên" />
          {sessions.map((session) => (
            <VaskCardFrame
              key={session.code}
              testID={`ShiftClosingLedger#session-${session.code}`}
              onPress={() => onPick(session.code)}
            >
              <View style={[hrmLayout.row, hrmLayout.fill]}>
                <View style={hrmLayout.texts}>
                  <Text weight="bold" size={14} color={NC.text.primary} numberOfLines={2}>
                    {session.groupName}
                  </Text>
                  <Text size={13} color={NC.grey.g600}>
                    {sessionHours(session)}
                  </Text>
                </View>
                <SessionPill session={session} />
                <HrmIcon name="chevron-forward" size={16} color={NC.grey.g500} />
              </View>
            </VaskCardFrame>
          ))}
        </>
      ) : (
        <HrmCallout tone="warning">
          Chưa xác định được phiên ca cần xem sổ kết ca. Mở lại từ tab Điều phối ca khi phiên đã có dữ liệu công việc.
        </HrmCallout>
      )}
    </ScrollView>
  </HrmScreenState>
);
