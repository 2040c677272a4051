/*
 * Provides the rows of the attendance history: one for a person who has checked in, one for a
 * person who hasn't. Both fill the same card with a name and a note, and the first adds a chip
 * with the time.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { TONE_SOLID } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import type { ShiftCheckInUser, ShiftNotCheckInUser } from './staffShiftParsers';

const { colors, values } = R;

/**
 * The texts take the width that `children` leave, which pushes a chip to the right edge. Long
 * names and notes are cut after two lines.
 */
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

/**
 * The first five characters turn "08:05:30" into "08:05", so `checkInTime` must be a string that
 * starts with two-digit hours and minutes.
 */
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

/**
 * `minHeight` rather than a fixed height lets a card grow when its texts need two lines.
 */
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
