/*
 * Shows a search screen for colleagues with basic, read-only information. The typed text is
 * debounced and trimmed into a search term, which drives the query and also decides between the
 * result list and a prompt to type something. Each result is drawn by `ColleagueRow`.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  HrmAvatarInitials,
  HrmHeader,
  HrmList,
  HrmListRow,
  HrmListSkeleton,
  HrmScreenState,
  HrmStatusPill,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import SearchBar from '@/components/widgets/SearchBar';
import { hrmLayout } from '@/theme/hrmLayout';
import { joinWithDots } from '@/utils/joinWithDots';
import { useDebounce } from '@/hooks/useDebounce';
import { EmployeeStatusPill } from './EmployeeStatusPill';
import type { EmployeeListItem } from './employeesApi';
import { useColleagueSearchQuery } from './useEmployeesQueries';

/**
 * Also the accessibility label of the search field, so that it keeps a name once text replaces the
 * placeholder.
 */
const PLACEHOLDER = 'Tìm theo tên hoặc mã nhân viên';

export function ColleagueLookupScreen() {
  const [text, setText] = useState('');
  // The field shows `text` at once, while the query follows the debounced `term`. Trimming makes
  // input of only spaces count as empty, so the prompt stays and no results are shown for it.
  const term = useDebounce(text, 400).trim();
  // Called for an empty term too, because hooks must run on each render; the list is then simply
  // not drawn.
  const list = useHrmList(useColleagueSearchQuery(term));
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Tra cứu đồng nghiệp" subtitle="Thông tin cơ bản · Chỉ đọc" />
      <SearchBar
        testID="ColleagueLookupScreen#search"
        value={text}
        onChangeText={setText}
        placeholder={PLACEHOLDER}
        accessibilityLabel={PLACEHOLDER}
        showClearButton
        onClear={() => setText('')}
        containerStyle={{ marginHorizontal: 16, marginTop: 12 }}
      />
      {term ? (
        <HrmList
          name="hrm-colleagues"
          list={list}
          renderRow={(colleague) => <ColleagueRow colleague={colleague} />}
          skeleton={<HrmListSkeleton rows={4} />}
          emptyIcon="search-outline"
          emptyTitle="Không tìm thấy đồng nghiệp"
          emptyHint="Thử tên khác hoặc nhập đúng mã nhân viên."
        />
      ) : (
        <HrmScreenState
          isEmpty
          emptyIcon="search-outline"
          emptyTitle="Nhập tên hoặc mã nhân viên"
          emptyHint="Kết quả chỉ gồm thông tin cơ bản của đồng nghiệp."
        />
      )}
    </Page>
  );
}

/**
 * The status pill appears only for a status other than "active", so the usual case adds nothing to
 * the row. The place and the manager get their Vietnamese prefix only if there is a name to follow
 * it.
 */
function ColleagueRow({ colleague }: { colleague: EmployeeListItem }) {
  const { fullName, avatarUrl, employeeCode, status, jobTitleName, orgUnit, location, directManager } = colleague;
  return (
    <HrmListRow
      leading={<HrmAvatarInitials name={fullName} uri={avatarUrl} />}
      title={fullName}
      trailing={
        <View style={{ alignItems: 'flex-end', gap: 4 }}>
          {!!employeeCode && <HrmStatusPill label={employeeCode} />}
          {!!status && status !== 'active' && <EmployeeStatusPill status={status} />}
        </View>
      }
      subtitle={joinWithDots(jobTitleName, orgUnit?.name)}
      meta={joinWithDots(
        location?.name && `Địa điểm: ${location.name}`,
        directManager?.fullName && `Quản lý trực tiếp: ${directManager.fullName}`,
      )}
    />
  );
}
