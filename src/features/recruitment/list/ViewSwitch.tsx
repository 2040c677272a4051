/*
 * Turns a press on a two-part control into one of two callbacks; the active view is held by the
 * parent.
 */
import { View } from 'react-native';
import { SegmentedControl } from '@/components/design';
import { RECRUIT_BAND } from '../kit/recruitLook';

/**
 * `as const` keeps the keys literal, so `InterviewView` is derived as 'ds' | 'lich' and not as
 * string.
 */
const VIEWS = [
  { key: 'ds', label: 'Danh sách' },
  { key: 'lich', label: 'Lịch' },
] as const;

export type InterviewView = (typeof VIEWS)[number]['key'];

type Props = { view: InterviewView; onShowList: () => void; onShowCalendar: () => void };

/** Switches between the list and the calendar. */
export const ViewSwitch = ({ view, onShowList, onShowCalendar }: Props) => (
  <View style={RECRUIT_BAND}>
    <SegmentedControl
      items={VIEWS}
      activeKey={view}
      onChange={(key) => (key === 'ds' ? onShowList() : onShowCalendar())}
    />
  </View>
);
