/*
 * Draws a card with a tinted head and, below it, a row with two times. The head puts a calendar
 * tile, the `Lines` of title and text, and `right` side by side. The row appears as soon as one of
 * the times is given, and `Time` draws each half of it, also the one whose time is missing.
 */
import Calendar from 'lucide-react-native/icons/calendar';
import LogIn from 'lucide-react-native/icons/log-in';
import LogOut from 'lucide-react-native/icons/log-out';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PShadow, PT } from '@/theme/PT';
import { Gradient } from './Gradient';
import { Lines } from './Row';
import { Sign, type SignOf, SignTile } from './Sign';

const { domain, status, grey } = PT.color;

type Props = {
  /** The day. */
  title: string;
  text: string;
  right?: ReactNode;
  /** The recorded times. If both are missing, the card has no second row. */
  checkIn?: string;
  checkOut?: string;
};

/** The shift that a correction is about. */
export const ShiftCard = ({ title, text, right, checkIn, checkOut }: Props) => (
  <View style={styles.card}>
    <Gradient colors={[domain.correctionBg, '#F5F7F8']} style={styles.head}>
      <SignTile icon={Calendar} color="#FFFFFF" bg={domain.correction} size={18} />
      <Lines title={title} text={text} />
      {right}
    </Gradient>
    {(checkIn || checkOut) && (
      <View style={styles.times}>
        <Time icon={LogIn} color={status.completed} label="Check-in" time={checkIn} />
        <View style={styles.parting} />
        <Time icon={LogOut} color={status.late} label="Check-out" time={checkOut} />
      </View>
    )}
  </View>
);

/**
 * The default stands in for undefined: with `checkIn` '07:02' and no `checkOut`, the card shows
 * '07:02' on the left and '—' on the right.
 */
const Time = ({ icon, color, label, time = '—' }: { icon: SignOf; color: string; label: string; time?: string }) => (
  <View style={styles.time}>
    <Sign icon={icon} size={14} color={color} strokeWidth={2} />
    <View>
      <Text size={11} color={grey.g500}>
        {label}
      </Text>
      <Text size={14} weight="bold" color={PT.color.text.primary}>
        {time}
      </Text>
    </View>
  </View>
);

/**
 * `parting` has no height of its own: `times` is a row, which stretches it to the height of its
 * halves. As both halves have `flex: 1`, the line stays in the middle.
 */
const styles = StyleSheet.create({
  card: { borderRadius: 16, backgroundColor: PT.color.bg.paper, ...PShadow.z1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderRadius: 16 },
  times: { flexDirection: 'row', paddingVertical: 10 },
  time: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  parting: { width: 1, backgroundColor: PT.color.divider },
});
