/*
 * Builds the demo's fixed task templates and the event bundles that schedule them. `template`
 * derives a template's importance and its finished steps from one closing mode, so the two can't
 * disagree. `seedEventTemplates` then takes a list of templates, looks up each bundle item by
 * template id and copies the role and importance it finds. The templates must therefore be built
 * first, and the ids written in the bundles must match theirs.
 */
import type { OpsAnchor, OpsCloseMode, OpsEventTemplate, OpsTemplate } from '../opsTypes';
import { kitchenPowerGuide } from './seedGuides';
import { closing, markStep, measureStep } from './seedParts';
import type { SeedTitle } from './seedPeople';

/**
 * Taken from `markStep`, so what `measureStep` returns must fit this type too, because both kinds
 * stand in the same step lists.
 */
type Step = ReturnType<typeof markStep>;

/**
 * Without the last argument the mode is 'tu-dong' and the template isn't important, as with
 * MAU-02. MAU-01 passes 'nghiem-thu', which sets `important` to true and also reaches `closing`
 * along with the steps.
 */
const template = (
  id: string,
  version: number,
  name: string,
  roleTitle: SeedTitle,
  steps: readonly Step[],
  closeMode: OpsCloseMode = 'tu-dong',
): OpsTemplate => ({
  id,
  version,
  name,
  roleTitle,
  // Important templates are reviewed, all others aren't.
  important: closeMode === 'nghiem-thu',
  closeMode,
  steps: closing(steps, closeMode),
});

/**
 * Options for a single step, separate from the template's own flag: MAU-04 is important as a
 * whole, yet its temperature step is given no such option.
 */
const important = { important: true };

/**
 * A function rather than a constant, so that each call builds new template objects. Ids must stay
 * unique, because the bundles look templates up by id and take the first match.
 */
export const seedTemplates = (): OpsTemplate[] => [
  template(
    'MAU-01',
    3,
    'Xử lý sự cố thiết bị bếp',
    'Bếp chính',
    [
      markStep('Ngắt nguồn và cô lập thiết bị', 'Thiết bị đã ngắt nguồn và có biển cảnh báo', 'anh', {
        ...important,
        guide: kitchenPowerGuide(),
      }),
      markStep('Báo bộ phận bảo trì và ghi nhận hiện trạng', 'Đã báo bảo trì và có ảnh hiện trạng'),
    ],
    'nghiem-thu',
  ),
  template('MAU-02', 1, 'Vệ sinh đột xuất khu vệ sinh khách', 'Tạp vụ', [
    markStep('Lau sàn, bồn rửa và gương', 'Sàn khô, bồn và gương sạch'),
    markStep('Bổ sung giấy và nước rửa tay', 'Đã bổ sung đủ vật tư', 'danh-dau'),
  ]),
  template(
    'MAU-03',
    2,
    'Đón đoàn kiểm tra an toàn thực phẩm',
    'Quản lý ca',
    [
      markStep('Xuất trình hồ sơ nguồn gốc hàng hoá', 'Đã xuất trình đủ ba loại hồ sơ', 'anh', important),
      markStep('Ghi biên bản làm việc', 'Biên bản có đủ chữ ký', 'anh', important),
    ],
    'nghiem-thu',
  ),
  template(
    'MAU-04',
    4,
    'Chuẩn bị hải sản tươi cho tiệc',
    'Bếp chính',
    [
      markStep('Kiểm tra hàng sống còn khoẻ theo danh mục tiệc', 'Đủ số lượng và hàng còn khoẻ', 'anh', important),
      measureStep('Nhiệt độ bể chứa khi vận chuyển', [4, 10, '°C']),
    ],
    'nghiem-thu',
  ),
  template('MAU-05', 2, 'Set-up bàn tiệc', 'Phục vụ', [
    markStep('Trải khăn, xếp ghế và bộ đồ ăn theo sơ đồ', 'Bàn đã set-up đúng sơ đồ'),
  ]),
  template('MAU-06', 1, 'Kiểm tra âm thanh ánh sáng', 'Nhân viên bảo trì', [
    markStep('Chạy thử micro, loa và đèn sân khấu', 'Mọi kênh chạy được', 'danh-dau'),
  ]),
  template('MAU-07', 1, 'In và dán thực đơn tiệc', 'Thu ngân', [
    markStep('In thực đơn theo số bàn và dán tại từng bàn', 'Đủ thực đơn tại mọi bàn'),
  ]),
  template('MAU-08', 2, 'Vệ sinh bể hải sản sống', 'Tạp vụ', [
    markStep('Hút cặn đáy bể và lau thành kính', 'Đáy sạch cặn, kính trong'),
  ]),
  template('MAU-09', 1, 'Kiểm kê rượu và đồ uống quầy bar', 'Thu ngân', [
    measureStep('Đếm tồn từng nhóm và ghi số', [0, 500, 'chai'], 'danh-dau'),
  ]),
  template(
    'MAU-10',
    5,
    'Xử lý khách phàn nàn tại bàn',
    'Quản lý ca',
    [markStep('Nghe khách, ghi lại sự việc và hướng xử', 'Khách đồng ý với hướng xử đã đưa', 'danh-dau', important)],
    'nghiem-thu',
  ),
  template('MAU-11', 1, 'Bảo dưỡng máy hút mùi khu bếp', 'Nhân viên bảo trì', [
    markStep('Tháo lưới, ngâm tẩy mỡ và lắp lại', 'Lưới sạch mỡ, máy chạy êm'),
  ]),
  template('MAU-12', 3, 'Chuẩn bị than và bếp nướng', 'Phụ bếp', [
    measureStep('Nhóm than và kiểm nhiệt mặt vỉ', [180, 260, '°C']),
  ]),
];

/**
 * The anchor holds only the lead in minutes and no event time: `before(90)` gives `{ mode:
 * 'truoc', minutes: 90 }`. `at` below gives a clock time instead and has no lead.
 */
const before = (minutes: number): OpsAnchor => ({ mode: 'truoc', minutes });
const at = (fixedTime: string): OpsAnchor => ({ mode: 'co-dinh', fixedTime });

/**
 * The name belongs to the item and may differ from the template's: MAU-05 is 'Set-up bàn tiệc' on
 * its own but 'Set-up quầy buffet' in BMAU-04.
 */
type Item = readonly [templateId: string, name: string, anchor: OpsAnchor];

/**
 * The list passed in must contain every template id used below, or building the bundles throws.
 */
export function seedEventTemplates(templates: readonly OpsTemplate[]): OpsEventTemplate[] {
  const event = (id: string, name: string, items: readonly Item[]): OpsEventTemplate => ({
    id,
    name,
    items: items.map(([templateId, itemName, anchor]) => {
      // The `!` only quiets the type check. For an unknown id `find` gives undefined and the
      // destructuring throws, so a mistyped id shows as soon as the seed is built.
      const { roleTitle, important: isImportant } = templates.find((each) => each.id === templateId)!;
      // Role and importance are copied, so a template replaced later doesn't change the bundle. An
      // item of MAU-04 gets 'Bếp chính' and true, one of MAU-05 'Phục vụ' and false.
      return { templateId, name: itemName, roleTitle, important: isImportant, anchor };
    }),
  });
  // Items keep the order written here, which isn't always by time: BMAU-04 lists the task 60
  // minutes ahead before the one 120 minutes ahead.
  return [
    event('BMAU-01', 'Bộ tiệc ngoài 100 khách', [
      ['MAU-04', 'Chuẩn bị hải sản tươi cho tiệc', before(120)],
      ['MAU-05', 'Set-up bàn tiệc 100 khách', before(90)],
      ['MAU-06', 'Kiểm tra âm thanh ánh sáng', before(60)],
      ['MAU-07', 'In và dán thực đơn tiệc', before(45)],
    ]),
    event('BMAU-02', 'Bộ tiệc sinh nhật tại cửa hàng', [
      ['MAU-05', 'Set-up bàn tiệc sinh nhật', before(60)],
      ['MAU-06', 'Kiểm tra âm thanh ánh sáng', before(45)],
      ['MAU-07', 'In và dán thực đơn tiệc', at('16:30')],
    ]),
    event('BMAU-03', 'Bộ tiệc công ty 50 khách', [
      ['MAU-04', 'Chuẩn bị hải sản tươi cho tiệc', before(150)],
      ['MAU-05', 'Set-up bàn tiệc công ty', before(90)],
      ['MAU-09', 'Kiểm kê rượu và đồ uống quầy bar', before(60)],
      ['MAU-06', 'Kiểm tra âm thanh ánh sáng', before(45)],
    ]),
    event('BMAU-04', 'Bộ buffet cuối tuần', [
      ['MAU-12', 'Chuẩn bị than và bếp nướng', before(60)],
      ['MAU-08', 'Vệ sinh bể hải sản sống', before(120)],
      ['MAU-05', 'Set-up quầy buffet', before(75)],
    ]),
    event('BMAU-05', 'Bộ set menu đoàn khách', [
      ['MAU-07', 'In và dán thực đơn set menu', before(90)],
      ['MAU-04', 'Chuẩn bị hải sản tươi cho tiệc', before(120)],
      ['MAU-05', 'Set-up bàn đoàn', before(60)],
    ]),
    event('BMAU-06', 'Bộ quay nướng lưu động', [
      ['MAU-12', 'Chuẩn bị than và bếp nướng lưu động', before(120)],
      ['MAU-01', 'Kiểm tra thiết bị bếp mang theo', before(180)],
      ['MAU-06', 'Kiểm tra điện và ánh sáng tại điểm', before(90)],
    ]),
    event('BMAU-07', 'Bộ tiệc trẻ em', [
      ['MAU-05', 'Set-up bàn tiệc trẻ em', before(60)],
      ['MAU-06', 'Kiểm tra âm thanh ánh sáng', before(45)],
      ['MAU-02', 'Vệ sinh khu vệ sinh khách trước tiệc', at('15:00')],
    ]),
  ];
}
