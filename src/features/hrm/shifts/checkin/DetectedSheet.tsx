/*
 * Renders the bottom sheet that follows a read QR code. With an `offer` from `shifts`, it shows
 * the place, the shift part and the banners, and the footer gets a start button and a bypass
 * button. Without one, a notice takes the place of the plan, and the footer keeps only the rescan
 * button. The code holds no state of its own: presses go straight to `checkin`, whose
 * `state.waitsFor` in turn disables the start and bypass buttons of the footer.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { HrmIcon, HrmStatusPill, Text, useBottomSpace } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_GRADIENT, TONE_CHIP_BG, TONE_ICON_COLOR, TONE_TEXT } from '@/theme/hrmTones';
import { joinWithDots } from '@/utils/joinWithDots';
import { formatShiftWindow } from '@/utils/vietnamTime';
import type { ActionableShift } from '../checkinWindow';
import { ATTENDANCE_KIND_LABEL, SHIFT_FLAG_META } from '../shiftLabels';
import type { Shift } from '../shiftsApi';
import { canStart } from './checkinPhases';
import { bannersOf, expiredTitle, partText, staleTitle, windowText } from './checkinTexts';
import { ExpiredShiftNotice, ShiftsNotice, StaleShiftNotice } from './ShiftNotices';
import type { Checkin } from './useCheckin';
import type { CheckinShifts } from './useCheckinShifts';

type Props = { checkin: Checkin; shifts: CheckinShifts };

/** Shown once a QR code has been read: the shift that it counts for, and the button that starts the attendance. */
export function DetectedSheet({ checkin, shifts }: Props) {
  // `offer` is tested three times below, for the plan, the main button and the bypass button, so
  // these conditions must stay alike. `place` may be missing, hence the optional name for `Plan`.
  // The banner texts serve as React keys, so `bannersOf` must not yield the same text twice.
  const { offer, place, signal } = shifts;
  // Goes to the footer, not to the scrolled content, because the footer stays at the bottom while
  // the content scrolls above it.
  const paddingBottom = useBottomSpace(12);
  return (
    <View style={styles.place}>
      <View style={styles.sheet}>
        <ScrollView style={hrmLayout.shrink} contentContainerStyle={styles.content}>
          <View style={hrmLayout.row}>
            <HrmIcon name="checkmark-circle" size={20} color={TONE_ICON_COLOR.success} />
            <Text accessibilityRole="header" weight="bold" size={16} narrowSize={15} style={hrmLayout.fill}>
              Đã nhận diện QR chấm công
            </Text>
          </View>
          {offer ? (
            <>
              <Plan {...offer} placeName={place?.name} />
              {bannersOf(offer, signal).map((text) => (
                <SheetBanner key={text}>{text}</SheetBanner>
              ))}
            </>
          ) : (
            <NothingToDo checkin={checkin} shifts={shifts} />
          )}
        </ScrollView>
        <View style={[styles.footer, { paddingBottom }]}>
          {offer && <MainButton offer={offer} isBusy={!!checkin.state.waitsFor} onPress={checkin.start} />}
          <View style={styles.pair}>
            <CButton flex={1} variant="ghost" title="Quét lại" onPress={checkin.rescan} />
            {offer && (
              <CButton
                flex={1}
                variant="ghost"
                title="Không chấm được?"
                disabled={!!checkin.state.waitsFor}
                onPress={checkin.startBypass}
              />
            )}
          </View>
        </View>
      </View>
    </View>
  );
}

/**
 * Picks a single notice for a sheet without an offer. The order of the tests matters: the last
 * text claims that there is no shift today, which can't be said before the shifts are known.
 */
function NothingToDo({ checkin, shifts }: Props) {
  const { expired, stale } = shifts;
  if (!shifts.isKnown) return <ShiftsNotice shifts={shifts} color={hrmPalette['on-surface']} />;
  // An expired shift goes before a stale one if both are set. Titles are passed because the sheet,
  // unlike the scan area, has no guide text that already shows them.
  if (expired) return <ExpiredShiftNotice title={expiredTitle(expired)} checkin={checkin} />;
  if (stale) return <StaleShiftNotice title={staleTitle(stale)} />;
  return (
    <Text size={14} color="on-surface-variant">
      Hôm nay bạn chưa có ca nào cần chấm công.
    </Text>
  );
}

/**
 * Receives the offer spread into its props. Without a snapshot the break line and the split parts
 * are left out, and an empty or missing place name is shown as a dash.
 */
function Plan({ shift, window: { part }, placeName }: ActionableShift & { placeName?: string }) {
  const { snapshot, flags } = shift;
  // A paid break of 30 minutes reads "Nghỉ giữa ca 30 phút · có lương"; an unpaid one ends after
  // "phút".
  const pause = snapshot?.breakConfig;
  // Filters the meta list instead of the shift's own flags, so the pills keep the order of that
  // list and a flag without an entry there isn't shown.
  const shown = SHIFT_FLAG_META.filter(({ key }) => flags?.[key]);
  return (
    <View style={styles.plan}>
      <Text weight="medium" size={14}>
        {placeName || '—'}
      </Text>
      <Text size={13} color="on-surface-variant">
        {joinWithDots(snapshot?.name, partText(part), windowText(part))}
      </Text>
      {pause && (
        <Text size={13} color="on-surface-variant">
          {`Nghỉ giữa ca ${pause.durationMinutes} phút${pause.isPaid ? ' · có lương' : ''}`}
        </Text>
      )}
      {shown.length > 0 && (
        <View style={hrmLayout.wrap}>
          {shown.map(({ key, label, tone }) => (
            <HrmStatusPill key={key} label={label} tone={tone} />
          ))}
        </View>
      )}
      <SplitParts snapshot={snapshot} activeIndex={part.index} />
    </View>
  );
}

/**
 * Lists the parts of a split shift and marks the one that the offer is for. Other shift types
 * yield `false` and missing parts `undefined`, neither of which React renders. An `activeIndex` of
 * null marks no part.
 */
const SplitParts = ({ snapshot, activeIndex }: Pick<Shift, 'snapshot'> & { activeIndex: number | null }) =>
  snapshot?.type === 'split' &&
  snapshot.splitParts?.map((markers, index) => {
    // The array counts from 0 but `activeIndex` from 1: with an `activeIndex` of 2, the element at
    // index 1 is marked.
    const isActive = index + 1 === activeIndex;
    // An empty text leaves out the colon as well, so the row reads just "Phần 2". This relies on a
    // string: null or undefined would be printed as a word.
    const window = formatShiftWindow(markers);
    return (
      <View key={index} style={[styles.part, isActive && styles.active]}>
        <Text weight={isActive ? 'semibold' : 'regular'} size={13} style={hrmLayout.fill}>
          {`Phần ${index + 1}${window && `: ${window}`}`}
        </Text>
        {isActive && (
          <Text weight="semibold" size={12} color="primary">
            Đang xử lý
          </Text>
        )}
      </View>
    );
  });

const SheetBanner = ({ children }: { children: ReactNode }) => (
  <View style={styles.banner}>
    <HrmIcon name="alert-circle-outline" size={16} color={TONE_ICON_COLOR.warning} />
    <Text size={13} color={TONE_TEXT.warning} style={hrmLayout.fill}>
      {children}
    </Text>
  </View>
);

/**
 * Used for a check-in, while a check-out gets the primary gradient. `as const` makes this a tuple
 * of two colours, a length that a plain array type wouldn't guarantee.
 */
const GREEN = [hrmPalette['success-strong'], hrmPalette.success] as const;

type MainButtonProps = { offer: ActionableShift; isBusy: boolean; onPress: () => void };

/**
 * Names the attendance in a line above the button and starts it on a press. If the offer can't
 * start, the button stays in place, dimmed and disabled.
 */
function MainButton({ offer, isBusy, onPress }: MainButtonProps) {
  const action = ATTENDANCE_KIND_LABEL[offer.mode];
  const isOpen = canStart(offer);
  // Both conditions block the press, but only an offer that `canStart` refuses dims the button for
  // good. While busy it keeps its full colour and shows a spinner.
  const isOff = !isOpen || isBusy;
  return (
    <>
      <Text weight="semibold" size={14} numberOfLines={1} style={hrmLayout.textCenter}>
        {joinWithDots(action, offer.shift.snapshot?.name, partText(offer.window.part))}
      </Text>
      <Pressable
        testID="CheckinScreen#btnStart"
        accessibilityRole="button"
        accessibilityState={{ disabled: isOff, busy: isBusy }}
        disabled={isOff}
        style={({ pressed }) => [(pressed || !isOpen) && styles.dimmed]}
        onPress={onPress}
      >
        <LinearGradient
          colors={offer.mode === 'check-out' ? HRM_GRADIENT.primary : GREEN}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={styles.main}
        >
          {isBusy && <ActivityIndicator color="white" />}
          <Text weight="bold" size={16} color="white">
            {`Bắt đầu xác thực ${action.toLowerCase()}`}
          </Text>
        </LinearGradient>
      </Pressable>
    </>
  );
}

/**
 * `place` pushes the sheet down, and its `maxHeight` keeps it within the screen area, so a long
 * plan scrolls while the footer stays visible. In `main` the shared button style is spread first,
 * so that the values after it win.
 */
const styles = StyleSheet.create({
  place: { flex: 1, justifyContent: 'flex-end' },
  sheet: {
    width: '100%',
    maxWidth: 560,
    maxHeight: '100%',
    alignSelf: 'center',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  content: { gap: 10, padding: 16, paddingBottom: 8 },
  plan: { gap: 4 },
  part: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 4,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: hrmPalette['surface-variant'],
  },
  active: { borderColor: hrmPalette.primary, backgroundColor: TONE_CHIP_BG.brand },
  banner: { flexDirection: 'row', gap: 8, padding: 10, borderRadius: 10, backgroundColor: TONE_CHIP_BG.warning },
  footer: { gap: 8, paddingHorizontal: 16, paddingTop: 8 },
  pair: { flexDirection: 'row', gap: 8 },
  dimmed: { opacity: 0.5 },
  main: { ...hrmLayout.button, minHeight: 56, borderRadius: 16, paddingHorizontal: 12 },
});
