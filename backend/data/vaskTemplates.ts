/*
 * Expands a compact list of checklists into the template records that recurring store tasks refer
 * to. At load, and again whenever the back end's memory is reset, the rows of `entries` run
 * through one factory, which numbers each template by its position and has `planItem` build its
 * checklist. Both steps set defaults first and spread the row's own extras last, so a row can
 * override them. One item counter runs through all templates, so moving or inserting a row changes
 * the ids after it.
 */
import type { EvidenceType, TaskClosingMethod } from '@/utils/vask/taskCodes';
import type { VaskAcceptableRange, VaskChecklistItem } from '@/utils/vask/taskRecords';
import { held } from '../held';
import { jobTitles, uuid } from './hrmEmployees';
import { storeNumber } from './vaskStores';

/** A checklist item of a template. All tasks made from the template share it and its id. */
export type PlannedItem = Omit<VaskChecklistItem, 'outcome' | 'evidences' | 'openRemediationTaskId'>;

export type TemplateRecord = {
  id: string;
  name: string;
  locationIds: string[];
  /** Ids of job titles; one template has a name instead. */
  eligibleJobTitles: string[];
  /**
   * The rows for the till and the rubbish set `auto`; the others keep the default, `approval`.
   */
  closingMethod: TaskClosingMethod;
  /** Between the report and the acceptance deadline. */
  approvalMinutes: number;
  /** Done in each shift, or once a day. */
  rhythm: 'session' | 'daily';
  items: PlannedItem[];
};

type Evidence = EvidenceType | VaskAcceptableRange;
type ItemEntry = [name: string, evidence: Evidence | Evidence[], more?: Partial<PlannedItem>];

/**
 * Runs on from one template to the next, so no two items share a number: the first template's
 * three items get 1 to 3, the second's start at 4.
 */
let lastItem = 0;
/** Makes a checklist item. If its evidence is a range, it asks for a measurement within that range. */
export function planItem([name, evidence, more]: ItemEntry, index: number): PlannedItem {
  const kinds = [evidence].flat();
  // An item holds a single range, so a second one in the same entry would be dropped.
  const range = kinds.find((each): each is VaskAcceptableRange => typeof each === 'object');
  const types = kinds.map((each) => (typeof each === 'object' ? 'measurement' : each));
  // `Kho mát` lists a range of 0 to 4 °C and a photo: its evidence types become measurement and
  // photo, its type is measurement, and the range is kept. An item with only a photo or a video
  // counts as a checkbox, with a null range.
  return {
    id: uuid(++lastItem, 41),
    name,
    order: index + 1,
    type: types.includes('measurement') ? 'measurement' : 'checkbox',
    requiredEvidenceTypes: types,
    acceptableRange: range ?? null,
    ...more,
  };
}

const important = { important: true };
/**
 * Counts from 1: `titles(3, 7)` reads `jobTitles[2]` and `jobTitles[6]`. A number past the end
 * throws while the module loads.
 */
const titles = (...numbers: number[]) => numbers.map((number) => jobTitles[number - 1]!.id);
const KITCHEN = titles(3, 7);
const FLOOR = titles(1, 8);

type Entry = [name: string, titles: string[], items: ItemEntry[], more?: Partial<TemplateRecord>];
/**
 * Built once, so a reset doesn't renew the arrays in it. Templates even share `KITCHEN` and
 * `FLOOR`: to change a record's titles, assign a new array.
 */
const entries: Entry[] = [
  [
    'Vệ sinh bếp nướng',
    KITCHEN,
    [
      [
        'Vỉ và mặt bếp nướng sạch dầu mỡ',
        'photo',
        { ...important, acceptableCondition: 'Không còn mảng bám, sờ không dính tay' },
      ],
      ['Khay hứng mỡ đã thay giấy lót', 'checkbox'],
      ['Van gas tổng đã khoá', ['checkbox', 'photo'], important],
    ],
  ],
  [
    'Kiểm tra nhiệt độ kho lạnh',
    [...KITCHEN, ...titles(5)],
    [
      ['Kho mát', [{ min: 0, max: 4, unit: '°C' }, 'photo'], important],
      ['Tủ đông hải sản', [{ max: -18, unit: '°C' }, 'photo']],
      [
        'Cửa kho đóng kín, không đọng tuyết',
        'checkbox',
        { instruction: { text: 'Kéo thử gioăng cao su quanh cửa; có tuyết thì gạt sạch trước khi đóng.' } },
      ],
    ],
  ],
  [
    'Lau sàn và xếp lại bàn ghế khu A',
    FLOOR,
    [
      ['Sàn khô, không còn vết nước', 'photo'],
      ['Bàn ghế thẳng hàng, đủ khăn giấy', 'checkbox'],
    ],
  ],
  [
    'Khử khuẩn nhà vệ sinh khách',
    FLOOR,
    [
      ['Bồn rửa, gương và tay nắm cửa', 'photo'],
      ['Đủ giấy và xà phòng', 'checkbox'],
    ],
    { rhythm: 'daily' },
  ],
  [
    'Kiểm quỹ tiền lẻ cuối ca',
    ['Nhân viên thu ngân'],
    [['Tiền lẻ trong két', { min: 500_000, unit: 'đ' }]],
    { closingMethod: 'auto' },
  ],
  [
    'Đổ rác và phân loại',
    [...FLOOR, ...KITCHEN],
    [['Thùng rác sạch, đã thay túi', 'photo']],
    { closingMethod: 'auto' },
  ],
  [
    'Nhận hàng và kiểm hạn sử dụng',
    titles(5, 3),
    [
      ['Hàng tươi đúng cân', { min: 10, unit: 'Kg' }],
      ['Không có hàng quá hạn', 'photo', important],
    ],
    { rhythm: 'daily', locationIds: [storeNumber(1)] },
  ],
  [
    'Quay lại toàn cảnh lối thoát hiểm và tủ báo cháy',
    titles(4, 8),
    [['Lối thoát hiểm thông thoáng', 'video', important]],
    { rhythm: 'daily', locationIds: [storeNumber(2)] },
  ],
  [
    'Kiểm tra toàn bộ khu bếp trước khi đóng cửa hàng',
    KITCHEN,
    [
      'Bếp chiên',
      'Bếp hầm',
      'Bếp nướng',
      'Máy hút mùi',
      'Bồn rửa',
      'Máy rửa chén',
      'Thớt và dao',
      'Tủ mát bếp',
      'Kệ gia vị',
      'Sàn bếp',
      'Thùng dầu thải',
      'Cầu dao điện',
    ].map((name, index): ItemEntry => [name, 'photo', { important: index > 10 }]),
    { rhythm: 'daily' },
  ],
];

export const templates = held<TemplateRecord[]>(() => {
  // Without this, a reset would count on and give the same items new ids.
  lastItem = 0;
  return entries.map(([name, eligibleJobTitles, items, more], index) => ({
    id: uuid(index + 1, 42),
    name,
    locationIds: [storeNumber(1), storeNumber(2)],
    eligibleJobTitles,
    closingMethod: 'approval',
    approvalMinutes: 120,
    rhythm: 'session',
    items: items.map(planItem),
    ...more,
  }));
});
export const templateOf = (id: string) => templates.value.find((each) => each.id === id);
