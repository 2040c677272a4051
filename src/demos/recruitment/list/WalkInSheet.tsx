/*
 * Lets the person pick the application of someone met without an appointment. The outer component
 * owns the search text and the inner one exists only while the sheet is visible. `walkInRows`
 * works out the rows from the data, the person and the text on each render. A tap on a row passes
 * the application's id to `onPick` by way of `useSheetChoice`, which also handles the closing.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/design';
import { HrmIcon, HrmSheet, Text, useSheetChoice } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RC, SHEET_PAD } from '@/features/recruitment/kit/recruitLook';
import { RecruitNote } from '@/features/recruitment/kit/RecruitNote';
import { RecruitSearch } from '@/features/recruitment/kit/RecruitSearch';
import type { RecruitMockData } from '../demoModel';
import { personName, unitName } from '../mockInterviews';
import { RECRUITER } from '../seed/seedPeople';
import { walkInRows } from './walkInRows';

type Props = {
  visible: boolean;
  onClose: () => void;
  data: RecruitMockData;
  meId: string;
  onPick: (applicationId: string) => void;
};

/** Asks whom the person has met without an appointment. Keeps the search text while it is closed. */
export function WalkInSheet({ visible, ...sheet }: Props) {
  // Kept here because `OpenSheet` is unmounted on closing and would lose it. For the same reason,
  // this component must stay mounted and be hidden through `visible`.
  const [query, setQuery] = useState('');
  // When `visible` is false this returns false, which React renders as nothing.
  return visible && <OpenSheet {...sheet} query={query} onSearch={setQuery} />;
}

/**
 * The inner sheet has no `visible`, since being mounted means being open. The search text comes in
 * from outside instead.
 */
type OpenProps = Omit<Props, 'visible'> & { query: string; onSearch: (query: string) => void };

function OpenSheet({ onClose, data, meId, onPick, query, onSearch }: OpenProps) {
  // The parent's `onClose` goes to the hook, and the sheet reports to the hook's `onClosed`. Picks
  // run through `choose` for the same reason: closing and choosing are then handled in one place,
  // so neither callback should be called directly from a row.
  const { sheet, choose, onClosed } = useSheetChoice(onClose);
  // An empty result has two meanings, and the trimmed query tells them apart: with text, nothing
  // matches it, and without, the person has no open applications to choose from.
  const rows = walkInRows(data, meId, query);
  // Names the unit in the hint above the search, so that the person knows where the listed
  // applications come from.
  const unit = unitName(data, data.people.find(({ id }) => id === meId)?.unitId);
  return (
    <HrmSheet ref={sheet} title="Ghi buổi gặp không hẹn trước" snapPoint="85%" onClose={onClosed}>
      <View style={[SHEET_PAD, hrmLayout.stack]}>
        <Text size={13} color={RC.grey.g600}>
          {`Chọn lần ứng tuyển của người đang gặp. Danh sách gồm các lần ứng tuyển đang mở ở ${unit}.`}
        </Text>
        <RecruitSearch
          testID="walk-in-search"
          value={query}
          onChange={onSearch}
          placeholder="Tìm tên ứng viên hoặc vị trí"
        />
        <View>
          {rows.map(({ id, name, text }) => (
            <Pressable
              key={id}
              testID={`walk-in-${id}`}
              accessibilityRole="button"
              onPress={() => choose(() => onPick(id))}
              style={[hrmLayout.row, styles.row]}
            >
              <Avatar size="sm" name={name} />
              <View style={hrmLayout.fill}>
                <Text weight="bold" size={14} color={RC.text.primary} numberOfLines={2}>
                  {name}
                </Text>
                <Text size={12} color={RC.grey.g600} numberOfLines={1}>
                  {text}
                </Text>
              </View>
              <HrmIcon name="chevron-forward" size={18} color={RC.grey.g500} />
            </Pressable>
          ))}
          {!rows.length && (
            <Text size={13} color={RC.grey.g600} style={styles.none}>
              {query.trim()
                ? `Không có lần ứng tuyển nào khớp “${query.trim()}”.`
                : 'Chưa có lần ứng tuyển nào đang mở trong phạm vi của bạn.'}
            </Text>
          )}
        </View>
        <RecruitNote tone="neutral" title="Ứng viên chưa có trong danh sách?">
          {`App không tạo được ứng viên mới. Bạn vẫn gặp bình thường, rồi gửi họ tên, số điện thoại, vị trí và ghi chép của buổi cho ${personName(data, RECRUITER)} qua kênh đang dùng. Người phụ trách tuyển tạo lần ứng tuyển và ghi thay — nhận xét vẫn mang tên bạn là tác giả.`}
        </RecruitNote>
      </View>
    </HrmSheet>
  );
}

/**
 * Rows have a minimum height, not a fixed one, because a name may take two lines.
 */
const styles = StyleSheet.create({
  row: { minHeight: 60, paddingVertical: 8, borderBottomWidth: 1, borderBottomColor: RC.divider },
  none: { paddingVertical: 24, textAlign: 'center' },
});
