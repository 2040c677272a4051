/*
 * Supplies the job titles and the interview guides written for them, each guide being one HTML
 * string. Small helpers build the repeated lists and labels, and the two guides are joined once
 * when the module loads. The functions wrap them in new objects at each call, so changing a
 * returned object doesn't alter the next seed.
 */
import type { MockGuide } from '../demoModel';
import { GUIDE_EDITOR, RECRUITER } from './seedPeople';

/**
 * The first two ids are also the keys of the guides below; 'thu-ngan' has no guide.
 */
export const seedTitles = () => [
  { id: 'phuc-vu-ban', name: 'Phục vụ bàn' },
  { id: 'phu-bep-nuong', name: 'Phụ bếp nướng' },
  { id: 'thu-ngan', name: 'Thu ngân' },
];

/**
 * Texts go into the markup as written, so a '<' or '&' in one would be read as HTML.
 */
const items = (...texts: string[]) => texts.map((text) => `<li>${text}</li>`).join('\n');
const bullets = (...texts: string[]) => `<ul>\n${items(...texts)}\n</ul>`;
/**
 * The start number lets the numbering run on across separate lists.
 */
const numbered = (start: number, ...texts: string[]) => `<ol start="${start}">\n${items(...texts)}\n</ol>`;
const label = (text: string) => `<p><b>${text}</b></p>`;

/**
 * The questions are numbered 1–2, 3–4 and 5–6 under three labels. Adding one to an early list
 * means raising the start of the lists after it.
 */
const grillGuide = [
  '<h3>Mô tả công việc</h3>',
  '<p><b>Ca làm:</b> xoay ca 9:00–17:00 và 15:00–23:00, nghỉ một ngày mỗi tuần.</p>',
  label('Việc chính'),
  bullets(
    'Nhóm than, giữ lửa và vệ sinh vỉ nướng.',
    'Ướp, xiên và chia phần theo định lượng.',
    'Nướng theo phiếu của bếp trưởng.',
    'Dọn khu nướng và kiểm tủ mát cuối ca.',
  ),
  label('Yêu cầu'),
  bullets('Đứng bếp nóng được cả ca.', 'Làm được cuối tuần và ngày lễ.', 'Có giấy khám sức khoẻ còn hạn.'),
  '<h3>Câu hỏi gợi ý</h3>',
  label('Kinh nghiệm'),
  numbered(1, 'Bạn từng đứng bếp nướng ở đâu, bao lâu?', 'Bạn canh độ chín của thịt và hải sản thế nào?'),
  label('Tình huống'),
  numbered(3, 'Khách trả món vì còn sống, bạn làm gì?', 'Đang đông khách mà hết than, bạn xử lý ra sao?'),
  label('Ca làm và đi lại'),
  numbered(5, 'Bạn về nhà bằng gì sau 23:00?', 'Ngày nào trong tuần bạn không làm được?'),
  '<h3>Lưu ý khi phỏng vấn</h3>',
  bullets('Không hỏi chuyện hôn nhân, con cái.', 'Không hứa mức lương; người phụ trách tuyển trao đổi sau.'),
].join('\n');

/**
 * Unlike the other guide it contains a table, so the two together cover more kinds of markup.
 */
const waiterGuide = [
  '<h3>Mô tả công việc</h3>',
  '<p><b>Ca làm:</b> ca sáng 8:00–16:00, ca tối 16:00–23:00.</p>',
  bullets('Đón khách, xếp bàn và ghi món.', 'Bưng món, dọn bàn, tính tiền.', 'Giữ khu vực phục vụ sạch sẽ.'),
  '<table>',
  '<tr><th>Việc</th><th>Mức cần</th></tr>',
  '<tr><td>Giao tiếp với khách</td><td>Tốt</td></tr>',
  '<tr><td>Tiếng Anh</td><td>Câu chào, tên món</td></tr>',
  '</table>',
  '<h3>Câu hỏi gợi ý</h3>',
  numbered(
    1,
    'Bạn từng phục vụ ở quán nào?',
    'Khách chờ món lâu và nổi nóng, bạn nói gì?',
    'Bạn làm được những ca nào?',
  ),
  '<h3>Lưu ý khi phỏng vấn</h3>',
  bullets('Để ứng viên nói ít nhất nửa thời gian.'),
].join('\n');

/**
 * Each key repeats the titleId inside its guide, and the two have to stay equal.
 */
export const seedGuides = (): Record<string, MockGuide> => ({
  'phu-bep-nuong': {
    titleId: 'phu-bep-nuong',
    html: grillGuide,
    updatedById: RECRUITER,
    updatedIso: '2026-09-12T09:20:00.000Z',
  },
  'phuc-vu-ban': {
    titleId: 'phuc-vu-ban',
    html: waiterGuide,
    updatedById: GUIDE_EDITOR,
    updatedIso: '2026-09-18T03:05:00.000Z',
  },
});
