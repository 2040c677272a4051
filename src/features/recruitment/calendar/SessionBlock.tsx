/*
 * Draws one interview as a column with its start and end beside a card. The status picks the
 * colours and the special looks for a cancelled or waiting session, while the view supplies texts
 * that are ready to show. The card holds one press area that opens the session and, if the view
 * names an action, a second one below it for the result. Optional details go through Extra, which
 * draws nothing without a text.
 */
import { type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native';
import { PShadow } from '@/components/design';
import { HrmIcon, type HrmIconName, Text } from '@/components/hrm';
import { RC, STATUS_VIS, TIME_COLUMN } from '../kit/recruitLook';
import { RecruitPill } from '../kit/RecruitPill';
import type { SessionView } from '../liveCalendar';

/**
 * The Record type demands an icon for each place in SessionView, so a new place doesn't compile
 * until it has one here.
 */
export const PLACE_ICON: Record<SessionView['placeIcon'], HrmIconName> = {
  'cua-hang': 'storefront-outline',
  'van-phong': 'business-outline',
  'truc-tuyen': 'videocam-outline',
  'khong-hen': 'flash-outline',
};

type Press = (event: GestureResponderEvent) => void;
type Props = { view: SessionView; onOpen: Press; /** Records the result. */ onAction: Press };

/** One interview of a day: its times, and a card. */
export function SessionBlock({ view, onOpen, onAction }: Props) {
  const { status, start, end, candidate, pillLabel, position, placeIcon, placeText, hasRecording, meta } = view;
  // The pill uses fg and bg; bar colours the left edge and, for a waiting session, the dashed
  // border.
  const { fg, bg, bar } = STATUS_VIS[status];
  const isCancelled = status === 'da-huy';
  // False unless the session is cancelled, and React Native skips false in a style list.
  const struck = isCancelled && styles.struck;
  // The action button is a sibling of the card body, not its child, so pressing it doesn't open
  // the session as well. The bar comes last to lie on top of both, and ignores touches so that the
  // left edge of the card can still be pressed.
  return (
    <View style={styles.row}>
      <View style={styles.times}>
        <Text weight="bold" size={13} color={isCancelled ? RC.grey.g500 : RC.text.primary} style={struck}>
          {start}
        </Text>
        <Text size={12} color={RC.grey.g500}>
          {end}
        </Text>
      </View>
      <View
        style={[
          styles.card,
          status === 'can-ghi' && [styles.waiting, { borderColor: bar }],
          (isCancelled || !!view.closed) && styles.dimmed,
        ]}
      >
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${start} đến ${end}, ${candidate}, ${pillLabel}`}
          onPress={onOpen}
          style={styles.body}
        >
          <View style={styles.head}>
            <Text
              weight="bold"
              size={14}
              color={isCancelled ? RC.grey.g500 : RC.text.primary}
              numberOfLines={2}
              style={[styles.name, struck]}
            >
              {candidate}
            </Text>
            <RecruitPill color={fg} background={bg}>
              {pillLabel}
            </RecruitPill>
          </View>
          <Text size={13} narrowSize={12} color={RC.grey.g600} numberOfLines={2}>
            {position}
          </Text>
          <View style={styles.line}>
            <HrmIcon name={PLACE_ICON[placeIcon]} size={14} color={RC.info.main} />
            <Text size={13} narrowSize={12} color={RC.info.main} numberOfLines={1} style={styles.fill}>
              {placeText}
            </Text>
            {hasRecording && (
              <View accessible accessibilityLabel="Có bản ghi âm">
                <HrmIcon name="mic-outline" size={14} color={RC.grey.g500} />
              </View>
            )}
          </View>
          <Text size={12} color={RC.grey.g600}>
            {meta}
          </Text>
          <Extra text={view.moved} icon="refresh" color={RC.info.main} />
          <Extra text={view.draftSaved} color={RC.warning.dark} />
          <Extra text={view.othersDone} />
          <Extra text={view.enteredBy} />
          <Extra text={view.cancelReason} />
          <Extra text={view.closed} icon="lock-closed-outline" />
        </Pressable>
        {!!view.action && (
          <Pressable accessibilityRole="button" onPress={onAction} style={styles.action}>
            <HrmIcon name="create-outline" size={16} color={RC.primary.dark} />
            <Text weight="bold" size={13} color={RC.primary.dark}>
              {view.action}
            </Text>
          </Pressable>
        )}
        {/* Not a border of the card: Android draws dashed borders only if all four sides are the same. */}
        <View style={[styles.bar, { backgroundColor: bar }]} />
      </View>
    </View>
  );
}

/**
 * The text is optional because the view may lack it; the caller needn't check first.
 */
type ExtraProps = { text?: string; icon?: HrmIconName; color?: string };

/**
 * The double negation turns an empty string into false. A bare string returned here would stand
 * outside a Text, which React Native doesn't allow.
 */
const Extra = ({ text, icon, color = RC.grey.g600 }: ExtraProps) =>
  !!text && (
    <View style={styles.line}>
      {icon && <HrmIcon name={icon} size={12} color={color} />}
      <Text size={12} color={color} style={styles.fill}>
        {text}
      </Text>
    </View>
  );

/**
 * The left padding of 14 is the 4 of the bar plus the usual 10. Hidden overflow cuts the bar and
 * the action button to the rounded corners. The name asks for 150 before it grows: in a head 230
 * wide, a pill of 90 needs 150 + 8 + 90 = 248, so it wraps below, while at 260 it stays beside the
 * name.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  times: { width: TIME_COLUMN, alignItems: 'flex-end', paddingTop: 10 },
  card: {
    flex: 1,
    borderRadius: 12,
    backgroundColor: RC.bg.paper,
    overflow: 'hidden',
    ...PShadow.z1,
  },
  waiting: { borderWidth: 1.5, borderStyle: 'dashed' },
  bar: { position: 'absolute', left: 0, top: 0, bottom: 0, width: 4, pointerEvents: 'none' },
  dimmed: { opacity: 0.72 },
  body: { gap: 3, padding: 10, paddingLeft: 14 },
  // On a small phone the pill goes below: two lines beside it are too short for a long name.
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', columnGap: 8, rowGap: 2 },
  name: { flexGrow: 1, flexShrink: 1, flexBasis: 150 },
  fill: { flex: 1 },
  struck: { textDecorationLine: 'line-through' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  action: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: RC.primary.light,
    backgroundColor: RC.primary.lighter,
  },
});
