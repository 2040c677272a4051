/*
 * Checks what the plan says of a day and of a single item. The builders `item` and `day` give a
 * plain case, and each row changes only what matters to it. `seen` puts badge, marker and staffing
 * lines side by side, because the three apply the filter, the suspension and the state of the
 * roster differently.
 */
import type { VaskPlanDay, VaskPlanItem } from '@/utils/vask/operationRecords';
import * as plan from './planRules';

/**
 * By default a forecast for one job title, with no time, no cycle and no creation date.
 */
const item = (changed: Partial<VaskPlanItem> = {}): VaskPlanItem => ({
  loai: 'du_kien',
  ten: 'Vệ sinh bếp nướng',
  chucDanhIds: ['bep'],
  ...changed,
});
const lan = { employeeId: 'lan', ten: 'Lan', ca: [{ batDau: '06:00', ketThuc: '14:00' }] };
/**
 * Two shifts, the second past midnight, to cover the joining of shifts and the "(+1)".
 */
const minh = {
  employeeId: 'minh',
  ten: 'Minh',
  ca: [
    { batDau: '10:00', ketThuc: '14:00' },
    { batDau: '22:00', ketThuc: '06:00', quaDem: true },
  ],
};
const day = (changed: Partial<VaskPlanDay> = {}): VaskPlanDay => ({
  ngay: '2026-12-17',
  coLichCa: true,
  viec: [item()],
  nguoiCoCa: [{ chucDanhId: 'bep', nguoi: [lan] }],
  ...changed,
});
/**
 * Staffing lines follow this order, and "kho", which no item needs, must never get one.
 */
const titles = [
  { id: 'phuc-vu', ten: 'Phục vụ' },
  { id: 'bep', ten: 'Bếp' },
  { id: 'kho', ten: 'Kho' },
];
const both = item({ chucDanhIds: ['bep', 'phuc-vu'] });
/**
 * An empty list means that no job title is required. Such an item is never short of people, but
 * any job title filter hides it.
 */
const anybody = item({ chucDanhIds: [] });
const stopped = { ngung: { lyDo: 'Sửa nhà' } };

/** Badge, marker and red staffing lines of a day. */
function seen(of: VaskPlanDay, title?: string, lichCa?: string) {
  // Only the marker is computed without the roster's state, so it stays the same when the roster
  // can't be read.
  const badge = plan.planDayBadge(of, title, lichCa);
  const marker = plan.planDayMarker(of, title);
  const lines = plan.planStaffingLines(of, plan.filterPlanItems(of, title), titles, lichCa);
  return [
    badge && `${badge.tone}: ${badge.text}`,
    marker && `${marker.kind} ${marker.text}`,
    lines.map(({ text, red }) => (red ? `! ${text}` : text)),
  ];
}
const LAN = 'Bếp: Lan 06:00–14:00';

// Lan is listed under both job titles, so three entries give 2 people. The item for two titles is
// fine while a cook is there, yet turns red when filtered by "phuc-vu", since then only that title
// counts; the line for Bếp is still shown. An item for anybody gives "ok" with 0 people, as no
// title is there to count. Suspension outranks the rest in badge and marker, even without items,
// but leaves the staffing line of Lan.
test.each<[string, VaskPlanDay, string | undefined, string | undefined, unknown[]]>([
  ['somebody on shift', day(), undefined, undefined, ['ok: 1 người có ca', 'plan 1', [LAN]]],
  [
    'a person with two job titles, who counts once',
    day({
      viec: [both, item({ loai: 'da_sinh' })],
      nguoiCoCa: [
        { chucDanhId: 'bep', nguoi: [lan, minh] },
        { chucDanhId: 'phuc-vu', nguoi: [lan] },
      ],
    }),
    undefined,
    undefined,
    ['ok: 2 người có ca', 'real 2', ['Phục vụ: Lan 06:00–14:00', `${LAN}, Minh 10:00–14:00, 22:00–06:00 (+1)`]],
  ],
  [
    'nobody on shift',
    day({ nguoiCoCa: [] }),
    undefined,
    undefined,
    ['red: Chưa ai có ca', 'plan 1', ['! Chưa ai Bếp có ca']],
  ],
  [
    'an item for two job titles, one of them on shift',
    day({ viec: [both] }),
    undefined,
    undefined,
    ['ok: 1 người có ca', 'plan 1', ['! Chưa ai Phục vụ có ca', LAN]],
  ],
  [
    'filtered by job title, with the lines of the item’s other job titles',
    day({ viec: [both, item()] }),
    'phuc-vu',
    undefined,
    ['red: Chưa ai có ca', 'plan 1', ['! Chưa ai Phục vụ có ca', LAN]],
  ],
  [
    'an item for anybody',
    day({ viec: [anybody], nguoiCoCa: [] }),
    undefined,
    undefined,
    ['ok: 0 người có ca', 'plan 1', []],
  ],
  [
    'an item for anybody, filtered by job title',
    day({ viec: [anybody] }),
    'bep',
    undefined,
    [undefined, undefined, []],
  ],
  [
    'no roster yet',
    day({ coLichCa: false }),
    undefined,
    undefined,
    ['grey: Nhân sự chưa xếp ca', 'plan 1', ['Nhân sự chưa xếp lịch ca ngày này']],
  ],
  ['an unreadable roster', day(), undefined, 'loi', [undefined, 'plan 1', ['Chưa đọc được lịch ca']]],
  ['suspended work', day(stopped), undefined, undefined, ['grey: Ngưng việc vận hành', 'ngung ngưng', [LAN]]],
  [
    'suspended work without items',
    day({ ...stopped, viec: [] }),
    undefined,
    undefined,
    ['grey: Ngưng việc vận hành', 'ngung ngưng', []],
  ],
])('a day in the plan: %s', (_case, of, title, lichCa, expected) => expect(seen(of, title, lichCa)).toEqual(expected));

const made = { loai: 'da_sinh' } as const;
const toLan = { ...made, nguoiNhan: { ten: 'Lan' } };

// An assignee without a name still counts as assigned. The statuses "unassigned" and "upcoming"
// add no words of their own, while others come before the assignee. Only "in_progress" turns the
// tone to success; "passed" keeps the info tone of an assigned task.
test.each<[Partial<VaskPlanItem>, string, string]>([
  [{}, 'Cả ngày', 'forecast: Dự kiến'],
  [
    { chuKy: 'Hằng ngày', moc: '09:00', sinhVao: '2026-12-16' },
    'Hằng ngày · 09:00',
    'forecast: Dự kiến — tạo vào 16/12',
  ],
  [{ ...made, trangThai: 'unassigned' }, 'Cả ngày', 'neutral: Việc chung'],
  [{ ...made, nguoiNhan: {} }, 'Cả ngày', 'info: Đã giao'],
  [{ ...toLan, trangThai: 'upcoming' }, 'Cả ngày', 'info: Đã giao: Lan'],
  [{ ...toLan, trangThai: 'in_progress' }, 'Cả ngày', 'success: Đang làm · Đã giao: Lan'],
  [{ ...toLan, trangThai: 'passed' }, 'Cả ngày', 'info: Đạt · Đã giao: Lan'],
])('an item with %j shows %s and %s', (changed, time, state) => {
  const of = item(changed);
  const { tone, text } = plan.stateChip(of, false);
  expect([plan.planItemTimeLabel(of), `${tone}: ${text}`]).toEqual([time, state]);
});

// The creation date is set on purpose: it must not show up in the text.
test('a task forecast for a day without work is marked as “Không tạo”', () =>
  expect(plan.stateChip(item({ sinhVao: '2026-12-16' }), true).text).toBe('Không tạo'));
