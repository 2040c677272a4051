import type { ReactNode } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { ShiftType } from '@/services/apis/staffShiftApi';
import { TONE_SOLID } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import { ShiftHistorySectionTitle } from './ShiftSectionTitles';
import type { ShiftCheckInUser, ShiftHistorySection, ShiftNotCheckInUser } from './staffShiftParsers';

const { colors, values } = R;

type User = ShiftCheckInUser | ShiftNotCheckInUser;

/** Each section says itself which kind it holds: while the other tab loads, the last one's rows still show. */
export const ShiftHistoryTabPage = ({ historySectionList }: { historySectionList: ShiftHistorySection[] }) => (
  <SectionList
    stickySectionHeadersEnabled={false}
    sections={historySectionList.map((section) => ({ ...section, data: section.userList as User[] }))}
    keyExtractor={({ userName }, index) => `${userName} ${index}`}
    renderSectionHeader={({ section: { name, total } }) => <ShiftHistorySectionTitle title={name} badge={total} />}
    renderItem={({ item, section: { status, name } }) =>
      status === ShiftType.checkedIn ? (
        <ShiftCheckInItem item={item as ShiftCheckInUser} isOnTime={name === 'Đúng giờ'} />
      ) : (
        <ShiftNotCheckInItem item={item as ShiftNotCheckInUser} />
      )
    }
  />
);

const UserCard = ({ name, note, children }: { name: string; note: string; children?: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.texts}>
      <CText type="medium" numberOfLines={2}>
        {name}
      </CText>
      <CText size="small" color={colors.slate600} numberOfLines={2}>
        {note}
      </CText>
    </View>
    {children}
  </View>
);

export const ShiftCheckInItem = ({ item, isOnTime }: { item: ShiftCheckInUser; isOnTime: boolean }) => (
  <UserCard name={item.userName} note={item.departmentName}>
    <View style={[styles.chip, { backgroundColor: TONE_SOLID[isOnTime ? 'success' : 'danger'] }]}>
      <CText size="small" color={colors.white()}>
        Vào: {item.checkInTime.slice(0, 5)}
      </CText>
    </View>
  </UserCard>
);

export const ShiftNotCheckInItem = ({ item }: { item: ShiftNotCheckInUser }) => (
  <UserCard name={item.userName} note={`${item.shiftName}: ${item.shiftStart} - ${item.shiftEnd}`} />
);

const styles = StyleSheet.create({
  card: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
    marginHorizontal: values.padding,
    marginBottom: 8,
    paddingHorizontal: values.padding,
    borderRadius: values.borderRadiusLarge,
    borderWidth: 1,
    borderColor: colors.slate200,
    backgroundColor: colors.white(),
  },
  texts: { flex: 1, gap: 4 },
  chip: { height: 24, justifyContent: 'center', paddingHorizontal: 10, borderRadius: 12 },
});
