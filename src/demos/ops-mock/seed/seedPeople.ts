/*
 * Lists the scenario's people and derives from that list the ids and titles that other seed code
 * may use.
 */
import type { OpsPerson } from '../opsTypes';

/**
 * `as const` keeps the literal ids and titles for the types below, while `satisfies` still checks
 * each entry.
 */
export const SEED_PEOPLE = [
  { id: 'NV-01', name: 'Bùi Thanh Hằng', title: 'Quản lý ca', inShift: true },
  { id: 'NV-02', name: 'Trần Văn Lộc', title: 'Phụ bếp', inShift: true },
  { id: 'NV-03', name: 'Lê Quốc Dũng', title: 'Bếp chính', inShift: true },
  { id: 'NV-04', name: 'Phạm Thị Mơ', title: 'Tạp vụ', inShift: true },
  { id: 'NV-05', name: 'Hoàng Ngọc Ánh', title: 'Thu ngân', inShift: true },
  { id: 'NV-06', name: 'Vũ Đình Khải', title: 'Nhân viên bảo trì', inShift: false },
  { id: 'NV-07', name: 'Đỗ Khánh Linh', title: 'Phục vụ', inShift: false },
] as const satisfies readonly OpsPerson[];

export type SeedPersonId = (typeof SEED_PEOPLE)[number]['id'];
export type SeedTitle = (typeof SEED_PEOPLE)[number]['title'];

/**
 * The `!` holds because `SeedPersonId` admits only ids from this list.
 */
export const seedName = (personId: SeedPersonId): string => SEED_PEOPLE.find(({ id }) => id === personId)!.name;
