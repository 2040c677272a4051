/*
 * Renders the task row, the filter chips and the picker sheet, and checks what they show and which
 * callbacks they call. The rows read one shared set of seeded tasks, but each case brings its own
 * clock. The picker tests drive the sheet through its `visible` and `selectedId` props and share
 * two mocks.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from '@/components/hrm';
import { buildSeed, findTask } from '..';
import { OpsFilterChips } from './OpsFilterChips';
import { OpsPickerSheet } from './OpsPickerSheet';
import { OpsTaskRow } from './OpsTaskRow';

const data = buildSeed(Date.parse('2026-01-05T05:00:00Z'));
const press = (id: string) => fireEvent.press(screen.getByTestId(id));

type Drawn = ReturnType<typeof screen.toJSON> | string;
/**
 * `toJSON` may give nothing, one node or an array, so the result is wrapped and flattened first.
 * Texts are joined without a separator, which is why an expected text such as "Quá hạn· 25 phút"
 * has no space before its dot.
 */
const textOf = (drawn: Drawn): string =>
  typeof drawn === 'string'
    ? drawn
    : [drawn ?? []]
        .flat()
        .flatMap((node) => node.children ?? [])
        .map(textOf)
        .join('');

// Each case ends with a text that must be absent, so that a row showing every label would fail.
// The overdue task is due at 11:30, hence 25 minutes at 11:55.
test.each<[string, string, string, boolean, string[], string]>([
  [
    'important and unassigned',
    'CV-14',
    '10:30',
    false,
    ['Chưa ai nhận · Bếp chính', 'Cần giao ngay· còn 5 giờ'],
    '· Chưa',
  ],
  ['overdue', 'CV-01', '11:55', false, ['Quá hạn· 25 phút · Đang làm'], 'Sắp'],
  ['finished', 'CV-11', '10:30', false, ['Xong'], 'Quá hạn'],
  ['planned for tomorrow', 'CV-07', '10:30', true, ['Bắt đầu 08:00 06/01 · hạn 09:30 06/01'], 'Đang làm'],
])('a row of a task that is %s', (_, id, clock, upcoming, texts, absent) => {
  const nowIso = `2026-01-05T${clock}:00+07:00`;
  const task = findTask(data, id)!;
  render(<OpsTaskRow {...{ task, nowIso, upcoming }} shiftDayIso={data.shift.startIso} onPress={jest.fn()} />);
  const said = textOf(screen.toJSON());
  for (const text of texts) expect(said).toContain(text);
  expect(said).not.toContain(absent);
});

test('a filter chip counts to 99, and disappears when its count is 0, even while it is active', () => {
  const items = [
    { key: 'all', label: 'Tất cả', count: 120 },
    { key: 'late', label: 'Quá hạn', count: 0, hideWhenEmpty: true },
  ];
  const onChange = jest.fn();
  render(<OpsFilterChips items={items} activeKey="late" onChange={onChange} testIDPrefix="chip" />);
  expect(screen.getByText('99+')).toBeTruthy();
  expect(screen.queryByText('Quá hạn')).toBeNull();
  press('chip-all');
  // Comparing the whole list of calls also proves that the press reported once, with the key
  // alone.
  expect(onChange.mock.calls).toEqual([['all']]);
});

describe('a picker', () => {
  const item = (id: string, name: string) => ({ id, search: name, render: <Text>{name}</Text> });
  const onSelect = jest.fn();
  const onClose = jest.fn();
  const sheet = (visible: boolean, selectedId?: string) => (
    <OpsPickerSheet
      visible={visible}
      title="Chọn người"
      searchPlaceholder="Tìm theo tên"
      items={[item('1', 'Trần Văn Lộc')]}
      more={{ label: 'Hiện cả người khác', groupLabel: 'Chức danh khác', items: [item('2', 'Phạm Thị Mơ')] }}
      selectedId={selectedId}
      onSelect={onSelect}
      onClose={onClose}
      testIDPrefix="pick"
    />
  );
  const search = (text: string) => fireEvent.changeText(screen.getByTestId('pick-search'), text);

  test('the search needs the right accents, and other people are shown only on request', () => {
    render(sheet(true));
    // Spaces around the text and capitals don't matter; the next search shows that accents do.
    search(' TRẦN ');
    expect(screen.getByText('Trần Văn Lộc')).toBeTruthy();
    search('tran');
    expect(screen.getByText('Không tìm thấy mục nào khớp')).toBeTruthy();
    // This name is in `more`, so it can be picked only after `pick-more` has been pressed.
    search('phạm');
    press('pick-more');
    press('pick-item-2');
    expect([onSelect.mock.calls, onClose.mock.calls]).toEqual([[['2']], [[]]]);
  });

  test('each opening clears the search, and shows the other people if one of them is chosen', () => {
    render(sheet(true));
    search('phạm');
    // Rerendering keeps the same instance and its state, so the typed text would survive unless
    // the sheet clears it.
    screen.rerender(sheet(false));
    screen.rerender(sheet(true, '2'));
    expect(screen.getByTestId('pick-search').props.value).toBe('');
    expect(screen.getByTestId('pick-item-2')).toBeTruthy();
  });
});
