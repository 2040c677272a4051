/*
 * Holds the fixed cast of the demo (stores, staff, requisitions and applicants) and expands the
 * compact applicant table into full rows. Each applicant's key yields both the candidate id and
 * the application id, so seedCandidates and seedApplications fit together because they read the
 * same table. Shared fields come from small presets that are spread into the applicants, and job
 * titles are looked up by position when the applications are built.
 */
import type { MockApplication, RecruitMockData } from '../demoModel';

/** Friday, 25 September 2026, 11:00 in Vietnam. */
export const DEMO_NOW_ISO = '2026-09-25T04:00:00.000Z';

/** The store managers who can count as signed in to the demo. */
export const ME_MANAGER_A = 'huong';
export const ME_MANAGER_B = 'dung';
/** In charge of every application, and the creator of every interview. */
export const RECRUITER = 'mai';
export const GUIDE_EDITOR = 'khanh';

const SEAFOOD = 'hs-td';
const GRILL = 'nu-pn';
const HARBOUR = 'hs-td2';
const OFFICE = 'vp';

export const units: RecruitMockData['units'] = [
  { id: SEAFOOD, name: 'VELM Hải sản Thảo Điền' },
  { id: GRILL, name: 'VELM Nướng Phú Nhuận' },
  { id: HARBOUR, name: 'VELM Hải sản Tân Định' },
  { id: OFFICE, name: 'Văn phòng VELM' },
];

export const people: RecruitMockData['people'] = [
  { id: ME_MANAGER_A, name: 'Nguyễn Thu Hương', title: 'Quản lý cửa hàng', unitId: SEAFOOD },
  { id: ME_MANAGER_B, name: 'Trần Quốc Dũng', title: 'Quản lý cửa hàng', unitId: GRILL },
  { id: RECRUITER, name: 'Lê Ngọc Mai', title: 'Chuyên viên nhân sự', unitId: OFFICE },
  { id: GUIDE_EDITOR, name: 'Phạm Gia Khánh', title: 'Chuyên viên nhân sự', unitId: OFFICE },
];

const WAITER = 'Phục vụ bàn';
const GRILL_HAND = 'Phụ bếp nướng';
const CASHIER = 'Thu ngân';

export const requisitions: RecruitMockData['requisitions'] = [
  { id: 'r-pvb', unitId: SEAFOOD, position: WAITER, headcount: 3, status: 'dang-tuyen' },
  { id: 'r-pbn', unitId: GRILL, position: GRILL_HAND, headcount: 2, status: 'dang-tuyen' },
  { id: 'r-tn', unitId: HARBOUR, position: CASHIER, headcount: 1, status: 'da-dung' },
];

/** The job titles by position. A position that isn't listed here has none, and so no guide. */
export const TITLE_BY_POSITION: Readonly<Record<string, string>> = {
  [WAITER]: 'phuc-vu-ban',
  'Phục vụ bàn ca tối': 'phuc-vu-ban',
  [GRILL_HAND]: 'phu-bep-nuong',
  'Phụ bếp nướng kiêm sơ chế hải sản': 'phu-bep-nuong',
  [CASHIER]: 'thu-ngan',
};

/**
 * Presets for applicants who answer a requisition. They are spread before an applicant's own
 * fields, so a later position replaces the preset's: son keeps the grill store and r-pbn but gets
 * a longer position.
 */
const ofSeafood = { unitId: SEAFOOD, position: WAITER, requisitionId: 'r-pvb' };
const ofGrill = { unitId: GRILL, position: GRILL_HAND, requisitionId: 'r-pbn' };
/**
 * An applicant with no requisition: requisitionId is left out, and the store is the seafood one.
 */
const unasked = (position: string) => ({ unitId: SEAFOOD, position });
const closed = (closedOutcome: string) => ({ open: false, closedOutcome });

/**
 * The store and position must be given. Other application fields are optional here because
 * seedApplications supplies defaults for the required ones.
 */
type Applicant = Pick<MockApplication, 'unitId' | 'position'> &
  Partial<MockApplication> & { key: string; name: string };

/**
 * Keys must be unique, and renaming one changes both ids. An upgrade matches rows by id, so stored
 * data would then keep the old person and gain the new one as well.
 */
const applicants: readonly Applicant[] = [
  { key: 'an', name: 'Nguyễn Hoài An', ...ofSeafood },
  { key: 'binh', name: 'Trần Thanh Bình', ...ofGrill },
  { key: 'chau', name: 'Lê Minh Châu', ...ofSeafood },
  { key: 'dat', name: 'Phạm Tiến Đạt', ...ofGrill, ...closed('Không đạt') },
  { key: 'duyen', name: 'Võ Mỹ Duyên', ...ofSeafood },
  {
    key: 'giang',
    name: 'Đỗ Hương Giang',
    unitId: HARBOUR,
    position: CASHIER,
    requisitionId: 'r-tn',
    ...closed('Nhu cầu dừng'),
  },
  { key: 'hai', name: 'Bùi Đức Hải', ...ofSeafood },
  { key: 'hoa', name: 'Ngô Thị Hoa', ...ofSeafood },
  { key: 'khoa', name: 'Đặng Anh Khoa', ...ofSeafood },
  { key: 'lan', name: 'Hoàng Ngọc Lan', ...ofSeafood },
  { key: 'long', name: 'Phan Hữu Long', ...ofSeafood },
  { key: 'my', name: 'Dương Trà My', ...ofSeafood },
  { key: 'nam', name: 'Lý Hoài Nam', ...ofSeafood },
  { key: 'nga', name: 'Trương Thuý Nga', ...unasked('Phụ bếp') },
  { key: 'phuc', name: 'Huỳnh Hồng Phúc', ...ofGrill },
  { key: 'quan', name: 'Mai Anh Quân', ...ofGrill },
  { key: 'son', name: 'Vũ Thái Sơn', ...ofGrill, position: 'Phụ bếp nướng kiêm sơ chế hải sản' },
  { key: 'thao', name: 'Công Tằng Tôn Nữ Phương Thảo', ...unasked('Quản lý ca') },
  { key: 'tin', name: 'Lâm Trung Tín', ...ofSeafood, position: 'Phục vụ bàn ca tối' },
  { key: 'trang', name: 'Hồ Thuỳ Trang', ...ofSeafood },
  { key: 'viet', name: 'Cao Quốc Việt', ...unasked('Bếp chính hải sản') },
  { key: 'yen', name: 'Tạ Hải Yến', ...ofSeafood, ...closed('Đã nhận việc') },
];

/**
 * Gives an object to spread instead of a bare id, so a position without a title adds no titleId
 * field at all. 'Thu ngân' gives { titleId: 'thu-ngan' }, while 'Phụ bếp' gives {}. The match is
 * on the exact text.
 */
export const titleIdFor = (position: string) => {
  const titleId = TITLE_BY_POSITION[position];
  return titleId ? { titleId } : {};
};

export const seedCandidates = () => applicants.map(({ key, name }) => ({ id: `c-${key}`, name }));
/**
 * The order of the spreads matters: defaults come first, the applicant's own fields last. For dat,
 * open starts as true and is then replaced by the false from closed. The name is taken out because
 * it belongs to the candidate row. The key an becomes a-an, linked to c-an, with mai as owner and
 * phuc-vu-ban as title.
 */
export const seedApplications = () =>
  applicants.map(({ key, name: _name, ...application }): MockApplication => ({
    id: `a-${key}`,
    candidateId: `c-${key}`,
    ownerId: RECRUITER,
    open: true,
    ...titleIdFor(application.position),
    ...application,
  }));
