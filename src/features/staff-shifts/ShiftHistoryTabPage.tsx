/*
 * Lists attendance in sections, taking the kind of row from the section rather than from the
 * selected tab. `SectionList` expects its rows under `data`, so `userList` is copied there.
 */
import { SectionList } from 'react-native';
import { ShiftType } from '@/services/apis/staffShiftApi';
import { ShiftCheckInItem, ShiftNotCheckInItem } from './ShiftHistoryItems';
import { ShiftHistorySectionTitle } from './ShiftSectionTitles';
import type { ShiftCheckInUser, ShiftHistorySection, ShiftNotCheckInUser } from './staffShiftParsers';

/**
 * The casts in `renderItem` rest on `status` matching the rows of its section. The section name
 * must be exactly "Đúng giờ" for a green chip. The index in the key keeps two people of the same
 * name apart.
 */
type User = ShiftCheckInUser | ShiftNotCheckInUser;

/** Each section has its own `status`: while the other tab loads, the rows of the last one are still shown. */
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
