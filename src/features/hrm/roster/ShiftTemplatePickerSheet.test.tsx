/*
 * Checks the template sheet from the outside: which rows it offers, what it reports after a pick
 * and which message replaces an empty list. Each test renders `picker` with a few props changed,
 * and both callbacks write to the shared `said` log, which is emptied before each test.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import type { ShiftTemplate } from '../shifts/rostersApi';
import { ShiftTemplatePickerSheet } from './ShiftTemplatePickerSheet';

const template = (code: string, name: string, jobTitleName: string | null) =>
  ({ id: code, code, name, type: 'regular', jobTitleName }) as ShiftTemplate;
const templates = [
  template('PV', 'Ca phục vụ', 'Phục vụ'),
  template('BEP', 'Ca bếp', 'Bếp'),
  template('DT', 'Đào tạo', null),
];

/**
 * One log for both callbacks, so that a test can check their order as well as their arguments.
 */
const said: string[] = [];
const picker = (more: Partial<ComponentProps<typeof ShiftTemplatePickerSheet>> = {}) => (
  <ShiftTemplatePickerSheet
    visible
    title="Chọn ca"
    templates={templates}
    loading={false}
    error={false}
    preferredJobTitles={[{ name: 'phục vụ' }]}
    onSelect={({ id }) => said.push(id)}
    onClose={() => said.push('closed')}
    {...more}
  />
);
/**
 * The ids of the rows on screen, from top to bottom. `getAllByTestId` throws if there is no row,
 * so an empty list has to be checked by its message.
 */
const shown = () => screen.getAllByTestId(/#item-/).map(({ props }) => String(props.testID).split('#item-')[1]);
const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText(/Tìm theo tên/), text);

beforeEach(() => {
  // The sheet reports its closing with a delay, which the tests skip by advancing the clock 600
  // ms.
  jest.useFakeTimers();
  said.length = 0;
});
afterEach(() => jest.useRealTimers());

test('a pick is reported after the sheet has closed, before onClose; a reopened sheet has no search or filter left', () => {
  render(picker());
  // The preferred title “phục vụ” matches “Phục vụ” despite the capital, and DT is kept because it
  // has no job title.
  expect(shown()).toEqual(['PV', 'DT']);
  search('dao');
  expect(shown()).toEqual(['DT']);
  // BEP matches this text but belongs to another job title, so it appears only after the filter is
  // widened.
  search('bep');
  expect(screen.getByText('Không có ca mẫu khớp “bep”. Thử chọn “Mọi chức danh”.')).toBeTruthy();
  fireEvent.press(screen.getByText('Mọi chức danh'));
  fireEvent.press(screen.getByTestId('ShiftTemplatePickerSheet#item-BEP'));
  expect(said).toEqual([]);
  act(() => jest.advanceTimersByTime(600));
  expect(said).toEqual(['BEP', 'closed']);
  // Hiding the sheet unmounts its content, which is what drops the search text and the chosen
  // filter.
  screen.rerender(picker({ visible: false }));
  screen.rerender(picker());
  expect(shown()).toEqual(['PV', 'DT']);
});

test.each([
  ['does nothing', {}, []],
  ['picks it if the shift can be moved to another day', { currentSelectable: true }, ['PV', 'closed']],
])('a tap on the template that the shift already has %s', (_case, more, expected) => {
  render(picker({ currentTemplateId: 'PV', ...more }));
  fireEvent.press(screen.getByTestId('ShiftTemplatePickerSheet#item-PV'));
  act(() => jest.advanceTimersByTime(600));
  expect(said).toEqual(expected);
});

test.each([
  [{ onlyPreferred: true, preferredJobTitles: [] }, 'Chưa xác định được ca cùng vị trí.'],
  [
    { onlyPreferred: true, preferredJobTitles: [{ name: 'Kho' }] },
    'Chưa có ca mẫu nào cho chức danh Kho tại địa điểm này.',
  ],
  [{ templates: [] }, 'Chưa có ca mẫu đang hoạt động cho địa điểm này.'],
  [{ error: true }, 'Không tải được danh sách ca mẫu.'],
  [{ headcount: new Map([['PV', 2]]) }, '2 người đang làm ca này hôm đó'],
])('the sheet says why it has no templates, or how many people work a shift: %j', (more, text) => {
  render(picker(more));
  expect(screen.getByText(text)).toBeTruthy();
});
