/*
 * Turns a compact table of six staff entries into full sign-in records, and answers questions
 * about the restaurants those records carry. The permission lists are building blocks that the
 * table spreads together by role. `people` then expands each entry and gives that person a deep
 * copy of their restaurants, so a configuration flag exists once per person and not once overall.
 * `restaurantNow` returns the first matching copy in list order, and `isOn` reads its flag there.
 * A change to a flag therefore has to reach all the copies, or two people will see different
 * settings.
 */
import { held } from '../held';

/** A staff member as the profile request returns them, with what the sign-in needs. */
export type Person = {
  id: number;
  /**
   * The last word of `full_name`, which is the given name in Vietnamese order: "Trần Quốc Bảo"
   * becomes "Bảo".
   */
  name: string;
  full_name: string;
  avatar: string | null;
  /**
   * Text and not a number, because the leading zero would be lost.
   */
  phoneNumber: string;
  password: string;
  need_to_checkin: boolean;
  /**
   * The initial data has one role per person and uses the department's number for both `id` and
   * `responsible_department`.
   */
  roleList: { id: number; title: string; responsible_department: number }[];
  /**
   * Each person owns these objects. Editing a configuration here changes neither the `restaurant`
   * constant nor another person's copy.
   */
  restaurantList: { id: number; name: string; configuration: Record<string, unknown> }[];
  permission: string[];
  /** The person's id in the HRM services. */
  employeeId: string;
};

/** Where everybody works; the services' files add tables, menu, orders and shifts to it. */
export const restaurant = {
  id: 1,
  name: 'Velm Nguyễn Huệ',
  address: '68 Nguyễn Huệ, Phường Sài Gòn, TP. Hồ Chí Minh',
  latitude: 10.7745,
  longitude: 106.7037,
  province_id: 1,
  // A test changes these with PATCH /local/restaurant.
  configuration: {
    code: 'NH01',
    name: 'Velm Nguyễn Huệ',
    address: '68 Nguyễn Huệ, Phường Sài Gòn, TP. Hồ Chí Minh',
    enable_kitchen: 0,
    enable_staff_collect_money: 1,
    enable_transfer_reconciliation: 1,
    prepaid_mode_enabled: 0,
    export_vat_by_default: 0,
    enable_auto_print_bill: 0,
    enable_auto_print_receipt: 0,
    enable_sepay_payment: 1,
    include_amount_in_sepay_payment_qr_code: 1,
    bank_account_number: '0123456789',
    bank_account_holder_name: 'CONG TY VELM',
    bank_name: 'VCB',
    receipt_note: '<p>Cảm ơn quý khách!</p><p>Hẹn gặp lại.</p>',
    require_receipt_picture_when_complete_order_for_delivery_and_take_away_service: 0,
  },
};

/** The manager looks after this one too. */
const secondRestaurant: typeof restaurant = {
  id: 2,
  name: 'Velm Thảo Điền',
  address: '21 Xuân Thuỷ, Phường An Khánh, TP. Hồ Chí Minh',
  latitude: 10.8031,
  longitude: 106.7365,
  province_id: 1,
  configuration: {
    ...restaurant.configuration,
    code: 'NH02',
    name: 'Velm Thảo Điền',
    address: '21 Xuân Thuỷ, Phường An Khánh, TP. Hồ Chí Minh',
  },
};
/**
 * The main restaurant comes first, so it is also the first one in the manager's list.
 */
const restaurants = [restaurant, secondRestaurant];

/**
 * The base that all entries include. Some entries pass this very array without spreading it, which
 * is why `people` copies the permissions.
 */
const everyone = [
  'staff.hrm.profile.view',
  'staff.hrm.approval.my_requests.view',
  'staff.hrm.shift.view',
  'staff.hrm.attendance.checkin',
  'staff.hrm.shift.swap',
  'staff.hrm.attendance.correction',
  'staff.hrm.leave.request',
  'staff.hrm.leave.balance.view',
  'staff.hrm.overtime.request',
  'staff.hrm.payslip.view',
  'staff.vask.task',
];
/**
 * Also spread into the cashier's and the manager's entries, so a permission added here reaches
 * three people.
 */
const waiter = [
  'staff.order.create',
  'staff.order.advanced.order_edit_after_comfirmed',
  'staff.order.common.view_temporary_bill',
  'staff.order.common.record_transfer',
  'staff.order.common.cancel_new_order_detail',
  'staff.order.common.cancel_waiting_order_detail',
];
const cashier = [
  'staff.order.common.collect_money',
  'staff.order.common.order_collect_and_confirm_deposit',
  'staff.financial.staff.cash_handover',
];
/**
 * Comes on top of the three lists above, so only what waiters and cashiers lack belongs here.
 */
const manager = [
  'staff.order.advanced',
  'staff.order.advanced.transfer_order_detail',
  'staff.order.advanced.return_products_while_billing',
  'staff.order.advanced.edit_order_detail_after_request_process',
  'staff.order.advanced.cancel_order',
  'staff.order.advanced.remove_order_customer',
  'staff.order.common.cancel_processed_order_detail',
  'staff.order.edit_booking_time_after_confirmed',
  'staff.financial.management.verify_transfer',
  'staff.financial.management.confirm_cash_handover',
  'staff.report.kpi',
  'admin.system',
  'staff.hrm.approval.inbox',
  'staff.hrm.team',
  'staff.hrm.recruitment.interview',
  'manager.hrm.team_attendance.view',
  'staff.manager.vask.dispatch',
  'staff.manager.vask.adhoc',
  'staff.manager.vask.approve',
  'staff.manager.vask.cancel',
  'staff.manager.vask.bulkcancel.request',
  'staff.manager.vask.deadline',
  'staff.manager.vask.escalation',
  'staff.manager.vask.event',
  'staff.manager.vask.shiftledger',
  'staff.manager.vask_advanced.bulkcancel.decide',
  'staff.manager.vask_advanced.deadline_important',
];

/**
 * The order of the tuple matters: `people` destructures it by position, and swapping two strings
 * such as name and title would still compile.
 */
type Entry = [id: number, name: string, phone: string, title: string, department: number, permission: string[]];
/**
 * Ids have to stay single digits: `people` appends the id to eleven zeros to fill the twelve
 * characters of the last UUID group, and 10 would make thirteen. Id 4 is also the one that
 * `people` gives both restaurants.
 */
const entries: Entry[] = [
  [1, 'Nguyễn Thị Phương Thảo', '0900000001', 'Phục vụ', 2, [...everyone, ...waiter]],
  [2, 'Trần Quốc Bảo', '0900000002', 'Thu ngân', 3, [...everyone, ...waiter, ...cashier]],
  [3, 'Lê Văn Hùng', '0900000003', 'Bếp chính', 1, everyone],
  [4, 'Phạm Hoàng Ngọc Anh', '0900000004', 'Quản lý nhà hàng', 4, [...everyone, ...waiter, ...cashier, ...manager]],
  [5, 'Đỗ Minh Khôi', '0900000005', 'Nhân viên kho', 5, everyone],
  [6, 'Vũ Thị Mai Hương', '0900000006', 'Tuyển dụng', 6, [...everyone, 'staff.hrm.recruitment.interview']],
];

/** Everybody signs in with the same password: it opens nothing but this stand-in. */
const demoPassword = 'velm1234';

/**
 * `structuredClone` is needed because the configuration is nested: a spread would copy the outer
 * object and leave all people sharing one set of flags. The permissions are flat strings, so a
 * spread is enough for them.
 */
export const people = held<Person[]>(() =>
  entries.map(([id, name, phoneNumber, title, responsible_department, permission]) => ({
    id,
    name: name.split(' ').at(-1)!,
    full_name: name,
    avatar: null,
    phoneNumber,
    password: demoPassword,
    need_to_checkin: false,
    roleList: [{ id: responsible_department, title, responsible_department }],
    restaurantList: structuredClone(id === 4 ? restaurants : [restaurant]),
    permission: [...permission],
    employeeId: `00000000-0000-0000-0000-00000000000${id}`,
  })),
);

/** A restaurant with the flags that a test may have changed. */
export const restaurantNow = (id = restaurant.id) =>
  people.value.flatMap(({ restaurantList }) => restaurantList).find((each) => each.id === id)!;
/**
 * Looks at the person's own list, so in the initial data restaurant 2 gives true for the manager
 * alone.
 */
export const worksAt = ({ restaurantList }: Person, id: number) => restaurantList.some((each) => each.id === id);
/** Whether a flag is on in the first restaurant's configuration. */
export const isOn = (flag: keyof typeof restaurant.configuration) => Number(restaurantNow().configuration[flag]) === 1;
