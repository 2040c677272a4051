import { isRecord } from '@/utils/isRecord';
import { formatMoney, toMoneyNumber } from '@/utils/money';

// The promotion engine may leave out fields or send them in another form: nothing here may throw because of that.

const STATES = ['usable', 'needs_code', 'switchable', 'unusable'] as const;
type PromotionState = (typeof STATES)[number];

/** One promotion as screens list it. */
export type PromotionRow = {
  key: string;
  promotionId: number | null;
  code: string | null;
  /** Applied by typing its code; null when the engine doesn't say. */
  codeEntered: boolean | null;
  name: string;
  description: string;
  state: PromotionState;
  applied: boolean;
  /** May be applied from the list. */
  actionable: boolean;
  removable: boolean;
  estimatedDiscount: number | null;
  rewardText: string;
  reasonMessage: string;
  /** Applied promotions that it can't be combined with. */
  blockedBy: number[];
};

/** What an apply or remove request names: a code or an id, never both. */
export type PromotionTarget = { code: string } | { promotion_id: number };

type Fields = Record<string, unknown>;

const integer = (value: unknown) => (Number.isInteger(value) ? (value as number) : null);
const text = (value: unknown) => (typeof value === 'string' ? value : '');

export const normalizeCode = (value: unknown): string => text(value).trim().toUpperCase();

const REWARD_KIND_LABEL: ReadonlyMap<unknown, string> = new Map([
  ['fee_waive', 'Miễn phụ phí'],
  ['gift', 'Tặng món'],
  ['bogo', 'Mua kèm tặng món'],
  ['combo', 'Giá combo'],
  ['tiered', 'Giảm theo bậc'],
]);

function moneyText(money: unknown): string {
  const num = toMoneyNumber(isRecord(money) ? money.amount : 0);
  return num > 0 ? formatMoney({ num, currency: 'đ' }) : '';
}

/** What a promotion gives, in one line. Empty if the summary can't be read. */
export function rewardSummaryText(summary: unknown): string {
  if (!isRecord(summary)) return '';
  const { kind, scope, percent, amount, max_discount } = summary;
  const where = scope === 'item' ? ' trên món' : '';
  if (kind === 'percent') {
    if (!Number.isFinite(percent) || (percent as number) <= 0) return '';
    const cap = moneyText(max_discount);
    return `Giảm ${percent as number}%${where}${cap && `, tối đa ${cap}`}`;
  }
  if (kind !== 'fixed') return REWARD_KIND_LABEL.get(kind) ?? '';
  const money = moneyText(amount);
  return money && `Giảm ${money}${where}`;
}

function toRow(promotion: Fields, key: string): PromotionRow {
  const applied = promotion.applied === true;
  return {
    key,
    promotionId: integer(promotion.promotion_id),
    code: text(promotion.code).trim() || null,
    codeEntered: typeof promotion.code_entered === 'boolean' ? promotion.code_entered : null,
    name: text(promotion.name).trim() || 'Ưu đãi',
    description: text(promotion.description),
    state: STATES.find((state) => state === promotion.state) ?? 'unusable',
    applied,
    actionable: promotion.selectable === true && !applied,
    removable: applied,
    estimatedDiscount: Number.isFinite(promotion.estimated_discount) ? (promotion.estimated_discount as number) : null,
    rewardText: rewardSummaryText(promotion.reward_summary),
    reasonMessage: text(promotion.reason_message),
    blockedBy: Array.isArray(promotion.blocked_by) ? promotion.blocked_by.filter((id) => integer(id) !== null) : [],
  };
}

export function toPromotionRows(promotions: unknown): PromotionRow[] {
  if (!Array.isArray(promotions)) return [];
  const keys = new Set<string>();
  return promotions.flatMap((promotion: unknown, position) => {
    if (!isRecord(promotion)) return [];
    const id = integer(promotion.promotion_id);
    const code = text(promotion.code).trim();
    let key = id !== null ? `p${id}` : code ? `c${code}` : `i${position}`;
    while (keys.has(key)) key += `~${position}`;
    keys.add(key);
    return [toRow(promotion, key)];
  });
}

/** A row is applied by its id, else by its code. */
export function applyTargetOf({ code, promotionId }: PromotionRow): PromotionTarget | null {
  if (promotionId !== null) return { promotion_id: promotionId };
  return code ? { code } : null;
}

/** A promotion whose code was typed is removed by that code, one picked from the list by its id. */
export function removeTargetOf({ code, codeEntered, promotionId }: PromotionRow): PromotionTarget | null {
  if (code?.trim() && (codeEntered !== false || promotionId === null)) return { code };
  return promotionId === null ? null : { promotion_id: promotionId };
}

/** Why a row can't be combined with the applied promotions. Empty if it can. */
export function blockedByLabel({ blockedBy }: PromotionRow, rows: readonly PromotionRow[]): string {
  if (!blockedBy.length) return '';
  const names = [...new Set(blockedBy)].flatMap((id) => {
    const row = rows.find(({ promotionId }) => promotionId === id);
    return row ? [`«${row.name}»`] : [];
  });
  if (!names.length) return 'Không dùng chung với ưu đãi đang áp trên đơn';
  const removal = names.length > 1 ? 'gỡ các ưu đãi đó' : 'gỡ ưu đãi đó';
  return `Không dùng chung với ${names.join(', ')} — ${removal} để dùng`;
}

export const isBlockedByApplied = ({ blockedBy }: PromotionRow): boolean => blockedBy.length > 0;

/** Whether the promotion is applied to the order, according to the engine's list. */
export const isOnOrder = (target: PromotionTarget, promotions: unknown): boolean =>
  Array.isArray(promotions) &&
  promotions.some(
    (promotion: unknown) =>
      isRecord(promotion) &&
      promotion.applied === true &&
      ('code' in target
        ? normalizeCode(promotion.code) === normalizeCode(target.code)
        : promotion.promotion_id === target.promotion_id),
  );

/** The error text if a removal was accepted but the promotion is still on the order. Otherwise empty. */
export const removeNoopMessage = (target: PromotionTarget, promotions: unknown): string =>
  isOnOrder(target, promotions)
    ? 'Chưa gỡ được ưu đãi này — nó vẫn đang áp trên đơn. Bấm lại vẫn vậy thì báo quản lý.'
    : '';
