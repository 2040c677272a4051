/*
 * Holds the names, texts and colours of the ledger's groups. The list of groups is the source: the
 * type is derived from it, and each record must have an entry for every group, so a new group
 * doesn't compile until it has a label, a hint and a colour.
 */
import { NC } from '@/theme/NC';

/** In the order in which the ledger shows them. */
export const LEDGER_GROUPS = [
  'closed',
  'missedInShift',
  'handedOver',
  'pendingApproval',
  'stillOpenNotByShift',
] as const;
/**
 * The union of the names above, which `as const` keeps as literals instead of plain strings.
 */
export type LedgerGroup = (typeof LEDGER_GROUPS)[number];

export const LEDGER_INTRO =
  'Tổng kết ca để bàn giao: ca sau biết việc nào xong, việc nào chuyển sang, việc nào còn treo.';
export const TOMORROW_GROUP_LABEL = 'Ngày mai';
export const WAITING_AT_STORE_LABEL = 'Chờ ở cửa hàng — ngày mai chưa có lịch ca';
export const GIAO_TRUOC_LABEL = 'Giao trước';

export const LEDGER_GROUP_LABEL: Readonly<Record<LedgerGroup, string>> = {
  closed: 'Đã đóng',
  missedInShift: 'Không kịp trong ca',
  handedOver: 'Bàn giao',
  pendingApproval: 'Chờ duyệt',
  stillOpenNotByShift: 'Còn mở không theo ca',
};

export const LEDGER_GROUP_HINT: Readonly<Record<LedgerGroup, string>> = {
  closed: 'Việc đã có kết quả trong ca: Đạt, Không đạt hoặc đã huỷ.',
  missedInShift: 'Việc riêng của ca này, hết ca chưa báo xong. Vẫn tính vào tỉ lệ đúng hạn của cửa hàng.',
  handedOver: 'Việc chưa xong chuyển sang ca kế, kèm phần đã làm và hạn còn lại.',
  pendingApproval: 'Việc đã báo xong, đang chờ người nghiệm thu kết luận.',
  stillOpenNotByShift:
    'Việc không gắn với ca (theo ngày, giao đích danh, phát sinh, khắc phục). Hết ca vẫn mở tới hạn của việc.',
};

/**
 * `missedInShift` and `pendingApproval` share a colour, so colour alone doesn't tell the groups
 * apart.
 */
export const LEDGER_GROUP_COLOR: Readonly<Record<LedgerGroup, string>> = {
  closed: NC.status.approved,
  missedInShift: NC.status.pending,
  handedOver: NC.info.main,
  pendingApproval: NC.status.pending,
  stillOpenNotByShift: NC.status.rejected,
};
