/*
 * Holds the instruction text for the scenario's steps, keyed by the step's full Vietnamese name,
 * and wraps it as an `OpsGuide`. `guideOf` is the plain lookup, which `markStep` and `measureStep`
 * call while they build a step. The two named guides start from the same lookup and add material
 * such as links or pictures. The step name is therefore the link between a step and its text:
 * renaming a step means renaming its key here in the same change.
 */
import type { OpsGuide } from '../opsTypes';
import { SEED_GUIDE_PICTURE } from './seedPictures';

/** How to do each step of the scenario, and how to check it. */
const GUIDES: Readonly<Record<string, string>> = {
  'Nhiệt độ tủ mát khu hải sản sống':
    'Đặt đầu đo vào giữa tủ, đóng cửa và chờ 40 giây rồi đọc số. Đo xa quạt gió để số không bị lệch.',
  'Kiểm tra nắp đậy và nhãn ngày nhập': 'Xem từng khay một: nắp phải kín, nhãn phải ghi rõ ngày nhập.',
  'Rửa và khử trùng mặt bàn sơ chế': 'Rửa bằng nước rửa bát, tráng sạch rồi xịt dung dịch khử trùng. Để khô 5 phút.',
  'Vệ sinh rãnh thoát sàn khu sơ chế': 'Nhấc nắp rãnh, vớt cặn và xả nước nóng. Nước phải rút hết trong 1 phút.',
  'Đối chiếu phiếu giao với hàng thực nhận': 'Cân lại từng loại và so với phiếu giao. Chỗ lệch thì ghi ngay lên phiếu.',
  'Nhiệt độ thùng vận chuyển khi nhận': 'Đo ngay khi mở thùng, trước khi bốc hàng ra.',
  'Lau kính mặt tiền hai mặt': 'Lau từ trên xuống bằng khăn không xơ, mặt trong trước. Đứng chếch để soi vệt nước.',
  'Đếm ly thuỷ tinh khu quầy bar': 'Đếm theo từng khay 12 chiếc, bỏ riêng ly mẻ và không tính vào số đếm.',
  'Đếm tách sứ khu phục vụ': 'Đếm cả tách đang trên kệ lẫn tách vừa rửa xong.',
  'Súc rửa lõi lọc thô': 'Khoá van, tháo lõi và súc ngược dòng đến khi nước xả trong.',
  'Lưu lượng nước hồi về bể': 'Đọc đồng hồ sau khi bơm chạy đều 2 phút.',
  'Pha ba loại nước chấm theo định lượng': 'Cân theo bảng định lượng dán ở khu pha chế, nếm trước khi chiết chai.',
  'Xả cạn và lau khoang chứa đá': 'Tắt máy, xả hết đá cũ rồi lau khoang bằng khăn sạch và nước ấm.',
  'Nhiệt độ khoang sau khi chạy lại': 'Chờ máy chạy lại 10 phút rồi đọc đồng hồ trên khoang.',
  'Kiểm tra kim đồng hồ áp suất và niêm phong từng bình':
    'Xem ba điểm trên mỗi bình: kim nằm trong vạch xanh, còn niêm phong, còn hạn kiểm định.',
  'Trải khăn và xếp bộ đồ ăn bàn VIP 1-4': 'Trải khăn phẳng, mép rủ đều bốn phía. Xếp đồ ăn theo sơ đồ treo ở quầy.',
  'Chuẩn bị ly và khăn lạnh': 'Mỗi khách một ly và một khăn lạnh, thêm hai bộ dự phòng cho mỗi bàn.',
  'Kiểm tra van gas và đường ống': 'Quét nước xà phòng lên từng khớp nối. Có bọt thì khoá van tổng và báo quản lý ca.',
  'Kiểm tra sàn, bàn ghế và khu vệ sinh khách': 'Đi một vòng theo lối khách vào, lau ngay chỗ còn bẩn.',
  'Đổ đầy khay đá và đánh bóng ly': 'Đổ đá ngang vạch khay. Đánh bóng ly bằng khăn khô rồi soi dưới đèn.',
  'Kiểm tra hàng sống còn khoẻ theo danh mục tiệc':
    'Gõ nhẹ vào từng con để xem phản xạ, loại con yếu. Đếm lại theo danh mục tiệc.',
  'Trải khăn, xếp ghế và bộ đồ ăn theo sơ đồ': 'Làm xong từng dãy bàn một. Đứng cuối dãy ngắm lại cho thẳng hàng.',
  'Chạy thử micro, loa và đèn sân khấu': 'Bật từng kênh một và đi đến cuối sảnh để nghe.',
  'In thực đơn theo số bàn và dán tại từng bàn': 'In dư hai bản. Dán ở góc phải mỗi bàn, mặt chữ quay về phía khách.',
  'Tháo và thay lưới lọc mỡ': 'Tắt quạt hút, tháo lưới cũ rồi lắp lưới mới đúng chiều mũi tên.',
  'Đối chiếu hạn dùng từng hũ gia vị': 'Đọc hạn in trên từng hũ. Hũ quá hạn thì để riêng và chụp lại.',
  'Sơ chế rau củ cho ca chiều': 'Rửa ba nước, cắt theo định lượng, bọc kín và ghi nhãn giờ sơ chế.',
  'Rã đông hải sản theo định lượng ca chiều': 'Rã đông trong ngăn mát, không ngâm nước ấm.',
  'Châm đủ ba loại gia vị cho từng bàn khu A': 'Châm đến vạch trên lọ và lau sạch miệng lọ trước khi đặt lại bàn.',
  'Gấp 120 khăn ăn kiểu quạt và xếp vào khay dự phòng': 'Gấp theo mẫu treo ở quầy, mỗi khay 40 chiếc, phủ khăn sạch.',
  'Loại bỏ hũ quá hạn và ghi phiếu bổ sung':
    'Chạy theo công việc mẫu khắc phục đã chỉ định tại đầu việc gốc “Đối chiếu hạn dùng từng hũ gia vị”.',
  'Ngắt nguồn và cô lập thiết bị': 'Ngắt cầu dao của riêng thiết bị rồi treo biển cảnh báo. Không tự tháo máy.',
  'Báo bộ phận bảo trì và ghi nhận hiện trạng': 'Gọi bảo trì trực, chụp toàn cảnh và chỗ hỏng.',
  'Lau sàn, bồn rửa và gương': 'Đặt biển sàn ướt, lau từ trong ra ngoài. Sàn phải khô trước khi cất biển.',
  'Bổ sung giấy và nước rửa tay': 'Thay cuộn giấy còn dưới một phần tư và châm đầy bình nước rửa tay.',
  'Xuất trình hồ sơ nguồn gốc hàng hoá': 'Hồ sơ nằm ở ngăn đầu tủ quản lý: hợp đồng, phiếu giao và giấy kiểm dịch.',
  'Ghi biên bản làm việc': 'Đọc lại biên bản trước khi ký, xin một bản lưu tại cửa hàng.',
  'Nhiệt độ bể chứa khi vận chuyển': 'Đo lúc xe đến, đầu đo nhúng sâu 20 cm.',
  'Hút cặn đáy bể và lau thành kính': 'Chuyển hải sản sang bể phụ trước, hút cặn rồi mới lau kính.',
  'Đếm tồn từng nhóm và ghi số': 'Đếm chai còn nguyên, chai đã mở thì ghi riêng.',
  'Nghe khách, ghi lại sự việc và hướng xử': 'Nghe hết câu rồi mới nói. Nêu hướng xử và hỏi khách có đồng ý không.',
  'Tháo lưới, ngâm tẩy mỡ và lắp lại': 'Ngâm lưới 20 phút trong nước tẩy mỡ nóng, để ráo rồi lắp lại.',
  'Nhóm than và kiểm nhiệt mặt vỉ': 'Chờ than đỏ đều, đo ở giữa vỉ nướng.',
};

/**
 * Base for the sample addresses below. It has no trailing slash, so each path appended to it
 * begins with one. The domain is reserved for examples, so these entries show how a guide lists
 * its material and do not lead to real documents.
 */
const FORM_SITE = 'https://example.com/ops-demo';

/**
 * `step` must equal a key of `GUIDES` character for character, accents and punctuation included.
 * The table is typed with plain string keys, so the compiler accepts a misspelt name, and `!` only
 * silences the type: the lookup would give `text: undefined` at run time without an error. For
 * example, 'Súc rửa lõi lọc thô' finds its text, while the same words with a capital L in “Lõi”
 * would not. Add the table entry before using a new step name.
 */
export const guideOf = (step: string): OpsGuide => ({ text: GUIDES[step]! });

/** An example with every kind of material. */
export const fridgeGuide = (): OpsGuide => ({
  ...guideOf('Nhiệt độ tủ mát khu hải sản sống'),
  images: [SEED_GUIDE_PICTURE],
  videos: [{ label: 'Xem 40 giây thao tác đo đúng', url: `${FORM_SITE}/do-nhiet-do.mp4` }],
  files: [{ label: 'Biểu mẫu nhật ký nhiệt độ (PDF)', url: `${FORM_SITE}/nhat-ky-nhiet-do.pdf` }],
  links: [{ label: 'Quy trình bảo quản hải sản sống', url: `${FORM_SITE}/bao-quan-hai-san` }],
});

/**
 * Takes its text from the table and adds one link, so an edit to the table entry reaches this
 * guide as well. Being a function, it returns a new object with a new `links` array on each call,
 * and steps built from separate calls do not share them. A guide like this goes in through the
 * `guide` option of a step maker, where it replaces the plain one.
 */
export const kitchenPowerGuide = (): OpsGuide => ({
  ...guideOf('Ngắt nguồn và cô lập thiết bị'),
  links: [{ label: 'Quy trình an toàn điện bếp', url: `${FORM_SITE}/an-toan-dien-bep` }],
});
