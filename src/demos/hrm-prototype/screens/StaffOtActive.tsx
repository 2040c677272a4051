/*
 * Shows one overtime order and walks the employee through it: approved, then working, then
 * completed. A single phase value decides which footer button, cards and gradient are drawn, so
 * these can't disagree on the stage. Starting takes a detour: the button only opens a warning
 * sheet, and the sheet's confirm moves the phase on. Ending moves it at once, and no path leads
 * back to an earlier phase. The order and its times are module constants, while phase and sheet
 * visibility are component state.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import Clock from 'lucide-react-native/icons/clock';
import Play from 'lucide-react-native/icons/play';
import Square from 'lucide-react-native/icons/square';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  ActionButton,
  Caption,
  Fact,
  Figure,
  filled,
  Footer,
  Gradient,
  layout,
  Note,
  OutlineButton,
  Panel,
  ProtoFrame,
  ProtoHeader,
  ProtoSheet,
  PShadow,
  PT,
  Rows,
  Sign,
  Text,
} from '../kit';
import { useProtoNav } from '../protoNavigation';

const { status, domain, warning, error, grey, info, text } = PT.color;

/**
 * Both are made once at module level, so each keeps one identity; calling filled during render
 * could hand React a new component type each time and remount the icon.
 */
const PlaySign = filled(Play);
const StopSign = filled(Square);

/**
 * plannedHours is typed in, not computed, so it has to follow the two times: 14:00 to 16:00 gives
 * 2.
 */
const ORDER = {
  id: 'OT-2026-0523',
  date: '26/05/2026',
  type: 'Sau ca',
  shift: 'Ca sáng (06:00–14:00)',
  plannedStart: '14:00',
  plannedEnd: '16:00',
  plannedHours: 2,
  reason: 'Phục vụ sự kiện tối',
};

/**
 * Labels double as React keys in OrderCard, so no two may match. The times row comes out as “14:00
 * — 16:00 (2h)”.
 */
const DETAILS = [
  { label: 'Ngày', value: ORDER.date },
  { label: 'Loại', value: ORDER.type },
  { label: 'Ca chính', value: ORDER.shift },
  { label: 'Giờ dự kiến', value: `${ORDER.plannedStart} — ${ORDER.plannedEnd} (${ORDER.plannedHours}h)` },
  { label: 'Lý do', value: ORDER.reason },
];

/**
 * as const turns the keys into the Phase union and keeps each band a fixed pair of colours. A
 * stage added here widens Phase, but the conditions in StaffOtActive must be extended by hand, or
 * the new stage gets an empty footer.
 */
const PHASES = {
  approved: { label: 'Đã duyệt', band: [info.dark, domain.overtime] },
  working: { label: 'Đang làm', band: [status.working, '#00D846'] },
  completed: { label: 'Hoàn thành', band: ['#007A24', status.completed] },
} as const;
type Phase = keyof typeof PHASES;

export default function StaffOtActive() {
  const goProto = useProtoNav();
  const [phase, setPhase] = useState<Phase>('approved');
  // Kept apart from phase: while the sheet is open the order is still approved, so cancelling
  // needs only to close it.
  const [isWarning, setIsWarning] = useState(false);
  const toRequests = () => goProto('STAFF-MY-REQUESTS');

  return (
    <ProtoFrame
      header={<ProtoHeader centred icon={ArrowLeft} onBack={toRequests} title="Chi tiết tăng ca" />}
      footer={
        <Footer atLeast={12}>
          {phase === 'approved' && (
            <ActionButton
              share={1}
              icon={PlaySign}
              label="Bắt đầu tăng ca"
              bg={status.working}
              onPress={() => setIsWarning(true)}
            />
          )}
          {phase === 'working' && (
            <ActionButton
              share={1}
              icon={StopSign}
              label="Kết thúc tăng ca"
              bg={error.main}
              onPress={() => setPhase('completed')}
            />
          )}
          {phase === 'completed' && <ActionButton share={1} label="Về danh sách đơn" onPress={toRequests} />}
        </Footer>
      }
      over={
        <EarlyWarnSheet
          visible={isWarning}
          onCancel={() => setIsWarning(false)}
          onConfirm={() => {
            // The sheet's visibility hangs on isWarning alone, so without this it would stay open
            // over the working stage. React batches both updates into one render.
            setIsWarning(false);
            setPhase('working');
          }}
        />
      }
    >
      <OrderCard phase={phase} />
      {phase === 'working' && (
        <>
          <ActualTimeCard />
          <Note tone="warning" icon={Clock} iconColor={status.pending}>
            Nhớ bấm “Kết thúc” khi xong. Sau 12 giờ hệ thống sẽ gửi nhắc nhở và cảnh báo Quản lý.
          </Note>
        </>
      )}
      {phase === 'completed' && <SnapshotCard />}
    </ProtoFrame>
  );
}

const OrderCard = ({ phase }: { phase: Phase }) => (
  <View style={styles.card}>
    <Gradient colors={PHASES[phase].band} style={styles.band}>
      <View style={layout.fill}>
        <Text size={12} color="rgba(255,255,255,0.7)">
          {ORDER.id}
        </Text>
        <Text size={18} weight="bold" color="#FFFFFF">
          {PHASES[phase].label}
        </Text>
      </View>
      {phase === 'working' && (
        <>
          <View style={styles.dot} />
          <Text size={16} weight="bold" color="#FFFFFF">
            01:23:45
          </Text>
        </>
      )}
    </Gradient>
    <View style={styles.details}>
      <Rows bare>
        {DETAILS.map((detail) => (
          <Fact key={detail.label} width={90} {...detail} />
        ))}
      </Rows>
    </View>
  </View>
);

const ActualTimeCard = () => (
  <Panel shadow="none" bg={status.workingBg} border="rgba(0,185,55,0.2)">
    <Caption color={status.working}>Thời gian thực tế</Caption>
    <View style={layout.row}>
      <Figure labelFirst plain label="Bắt đầu lúc" labelColor={grey.g600} value="13:25" />
      <Sign icon={ArrowRight} color={status.working} strokeWidth={2} />
      <Figure labelFirst plain label="Đang chạy" labelColor={grey.g600} value="..." color={status.working} />
    </View>
  </Panel>
);

/**
 * The figures are fixed text that must agree with each other and with ActualTimeCard: 13:25 to
 * 15:50 is 2 h 25 min, or 2.4h to a tenth. Both ends fall inside 06:00–22:00, so the whole 2.4h
 * stands on the day line at × 1.5 and the night line reads 0h.
 */
const SnapshotCard = () => (
  <View style={styles.card}>
    <View style={styles.title}>
      <Caption color={domain.overtime}>Kết quả Snapshot</Caption>
    </View>
    <View style={styles.snapshot}>
      <View style={[layout.columns, styles.results]}>
        <Figure labelFirst plain size={18} label="Bắt đầu thực tế" labelColor={grey.g600} value="13:25" />
        <Figure labelFirst plain size={18} label="Kết thúc thực tế" labelColor={grey.g600} value="15:50" />
        <Figure
          labelFirst
          plain
          size={18}
          label="Tổng thực tế"
          labelColor={grey.g600}
          value="2.4h"
          color={domain.overtime}
        />
      </View>
      <View style={[layout.ruled, styles.split]}>
        <Caption plain>PHÂN TÁCH GIỜ</Caption>
        <SplitLine label="Giờ ban ngày (06:00–22:00)" value="2.4h × 1.5" color={domain.overtime} />
        <SplitLine label="Giờ ban đêm (22:00–06:00)" value="0h" color={grey.g500} />
      </View>
      <View style={layout.box}>
        <Text size={12} color={grey.g600}>
          {'Loại ngày: '}
          <Text weight="bold">Ngày thường</Text>
          {' · Hệ số đã snapshot'}
        </Text>
      </View>
    </View>
  </View>
);

const SplitLine = ({ label, value, color }: { label: string; value: string; color: string }) => (
  <View style={layout.spread}>
    <Text size={13} color={text.primary} style={layout.shrink}>
      {label}
    </Text>
    <Text size={13} weight="bold" color={color}>
      {value}
    </Text>
  </View>
);

type WarnProps = { visible: boolean; onCancel: () => void; onConfirm: () => void };

/**
 * The numbers in the message belong together: 13:25, the start shown later by ActualTimeCard, is
 * 35 minutes before 14:00 and so beyond the 30-minute threshold. Closing the sheet and pressing
 * “Huỷ” both end in onCancel, which leaves the phase untouched.
 */
const EarlyWarnSheet = ({ visible, onCancel, onConfirm }: WarnProps) => (
  <ProtoSheet dialog visible={visible} veil="rgba(0,0,0,0.4)" onClose={onCancel}>
    <View style={layout.row}>
      <Sign icon={TriangleAlert} color={status.pending} strokeWidth={2} />
      <Text accessibilityRole="header" size={16} weight="bold" color={warning.dark}>
        Chưa đến giờ
      </Text>
    </View>
    <Text size={14} color={grey.g600}>
      {'Giờ dự kiến bắt đầu: '}
      <Text weight="bold" color={text.primary}>
        14:00
      </Text>
      . Hiện tại sớm hơn 35 phút (vượt ngưỡng 30 phút). Bạn vẫn muốn bắt đầu?
    </Text>
    <View style={layout.columns}>
      <OutlineButton share={1} label="Huỷ" onPress={onCancel} />
      <ActionButton share={1} label="Bắt đầu ngay" bg={status.working} onPress={onConfirm} />
    </View>
  </ProtoSheet>
);

/**
 * card rounds its corners but doesn't clip its children, so band and title repeat the radius of 16
 * on their top corners. Change the three together, or the backgrounds stick out at the corners.
 */
const styles = StyleSheet.create({
  card: { borderRadius: 16, backgroundColor: PT.color.bg.paper, ...PShadow.z1 },
  band: { ...layout.row, padding: 14, borderTopLeftRadius: 16, borderTopRightRadius: 16 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: '#FFFFFF' },
  details: { paddingHorizontal: 14, paddingVertical: 4 },
  title: {
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: domain.overtimeBg,
  },
  snapshot: { gap: 12, padding: 14 },
  results: { alignItems: 'flex-end' },
  split: { gap: 8 },
});
