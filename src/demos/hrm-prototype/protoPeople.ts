const person = <const Img extends number>(img: Img, name: string, role: string, photo: number) => ({
  img,
  name,
  role,
  photo,
});

/** The sample people by the number of their portrait. They are the same on every screen. */
export const PEOPLE = {
  12: person(12, 'Đặng Văn Khoa', 'Phục vụ', require('./portraits/p12.png')),
  15: person(15, 'Trần Thu Hà', 'Thu ngân', require('./portraits/p15.png')),
  17: person(17, 'Võ Thành Trung', 'Quản lý CN Thủ Đức', require('./portraits/p17.png')),
  19: person(19, 'Bùi Ngọc Lan', 'Phục vụ', require('./portraits/p19.png')),
  21: person(21, 'Nguyễn Thị Mai', 'Phục vụ', require('./portraits/p21.png')),
  28: person(28, 'Phan Gia Bảo', 'Pha chế', require('./portraits/p28.png')),
  29: person(29, 'Lê Thị Hồng', 'Quản lý CN Quận 3', require('./portraits/p29.png')),
  33: person(33, 'Lê Văn Tùng', 'Phục vụ', require('./portraits/p33.png')),
  37: person(37, 'Hồ Bích Ngọc', 'Phục vụ', require('./portraits/p37.png')),
  42: person(42, 'Đỗ Quang Huy', 'Quản lý CN Bình Thạnh', require('./portraits/p42.png')),
  44: person(44, 'Phạm Minh Anh', 'Pha chế', require('./portraits/p44.png')),
  45: person(45, 'Trịnh Xuân Nam', 'Phục vụ', require('./portraits/p45.png')),
  /** The person signed in on the staff's screens. */
  47: person(47, 'Nguyễn Hoàng Long', 'Phục vụ', require('./portraits/p47.png')),
  51: person(51, 'Vũ Thị Thảo', 'Thu ngân', require('./portraits/p51.png')),
  52: person(52, 'Hoàng Đức Thắng', 'Bếp chính', require('./portraits/p52.png')),
  55: person(55, 'Mai Phương Linh', 'Thu ngân', require('./portraits/p55.png')),
  61: person(61, 'Ngô Tấn Phát', 'Bếp phụ', require('./portraits/p61.png')),
  70: person(70, 'Lý Hải Đăng', 'Phục vụ', require('./portraits/p70.png')),
} as const;

/** The employees for whom the manager can file requests. */
export const TEAM = [PEOPLE[21], PEOPLE[15], PEOPLE[33], PEOPLE[52], PEOPLE[44]];
export type Teammate = (typeof TEAM)[number];

/** The person signed in on the managers' screens. */
export const MANAGER = 'Phạm Thanh Bình';
export const BRANCH = 'Velm Hai Bà Trưng';
