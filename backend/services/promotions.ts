/*
 * Lists the promotions for an order and applies or removes them. An order holds the ids of its
 * applied promotions, and its coupon discount is derived from them after each change. Every
 * successful route answers with the full set of offers, so the caller sees at once how one change
 * affects the others.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { EngineErrorCode } from '@/features/orders/promotions/engineErrors';
import { ok } from '../answers';
import { amounts, order as findOrder, type OrderRecord, record } from '../data/orders';
import { type Promotion, promotions } from '../data/promotions';
import { bodyOf, fields, idField, queryOf } from '../requests';
import { me } from '../session';

const id = z.number().int();
const promoted = z.union([
  fields({ order_id: id, code: z.string().min(1) }),
  fields({ order_id: id, promotion_id: id }),
]);

const isApplied = (order: OrderRecord, promotion: Promotion) => order.promotion_ids.includes(promotion.id);
/** The applied promotion that this one can't be combined with. */
const rival = (order: OrderRecord, promotion: Promotion) =>
  promotions.find((each) => each.id === promotion.excludes && isApplied(order, each));

/**
 * A promotion with a code is never `selectable`: it shows `needs_code` until it is applied by code
 * or id. One that is blocked by another keeps the state `usable` but can't be selected.
 */
function offer(order: OrderRecord, promotion: Promotion) {
  const { id: promotion_id, name, code, amount, from } = promotion;
  const applied = isApplied(order, promotion);
  // An applied promotion stays usable even if the order's price has since dropped below `from`.
  const usable = applied || amounts(order).price_original >= from;
  // Looks only at what this promotion itself excludes, so two promotions must name each other to
  // be blocked in both directions.
  const blocking = rival(order, promotion);
  return {
    promotion_id,
    code,
    code_entered: applied && !!code,
    name,
    description: name,
    state: !usable ? 'unusable' : code && !applied ? 'needs_code' : 'usable',
    applied,
    selectable: usable && !code && !blocking,
    estimated_discount: amount,
    reward_summary: { kind: 'fixed', scope: 'order', amount: { amount } },
    reason_message: usable ? null : 'Đơn chưa đủ giá trị',
    blocked_by: blocking ? [blocking.id] : [],
  };
}

const offers = (order: OrderRecord) => ({
  order_id: order.id,
  stage: 'ordering',
  reason: order.customer_id ? null : 'NO_CUSTOMER',
  reason_message: order.customer_id ? null : 'Chọn khách cho đơn để xem ưu đãi.',
  promotions: order.customer_id ? promotions.map((promotion) => offer(order, promotion)) : [],
});

export default function promotionsService(app: Hono) {
  const refuse = (
    c: Context,
    code: EngineErrorCode | 'PROMO_NOT_APPLICABLE',
    message: string,
    status: 400 | 404 | 409 = 409,
  ) => c.json({ code, message }, status);
  const missing = (c: Context) => refuse(c, 'ORDER_NOT_FOUND', 'Không tìm thấy đơn hàng', 404);

  app.get('/fnb/v1/staff/customer/enginePromotions', (c) => {
    const order = findOrder(queryOf(c, fields({ order_id: idField })).order_id);
    return order ? ok(c, offers(order)) : missing(c);
  });
  // Both actions share the checks on the order and the lookup. The minimum price and the conflict
  // are tested only when applying, so a promotion that no longer qualifies can still be removed.
  for (const action of ['apply', 'remove'] as const)
    app.post(`/fnb/v1/staff/customer/${action}EnginePromotion`, async (c) => {
      const body = await bodyOf(c, promoted);
      const order = findOrder(body.order_id);
      if (!order) return missing(c);
      if (order.receipt || [5, 6, 10].includes(order.status_id)) return refuse(c, 'ORDER_CLOSED', 'Đơn đã chốt');
      if (!order.customer_id) return refuse(c, 'ORDER_NO_CUSTOMER', 'Đơn chưa có khách hàng');
      const promotion = promotions.find((each) =>
        'code' in body ? each.code === body.code : each.id === body.promotion_id,
      );
      if (!promotion) return refuse(c, 'INVALID_CODE', 'Mã ưu đãi không đúng', 400);
      if (action === 'apply') {
        if (amounts(order).price_original < promotion.from)
          return refuse(c, 'PROMO_NOT_APPLICABLE', 'Đơn chưa đủ giá trị');
        const blocking = rival(order, promotion);
        if (blocking) return refuse(c, 'PROMO_NOT_APPLICABLE', `Không dùng chung với ${blocking.name}`);
      }
      // Taking the id out first keeps it unique when a promotion is applied twice, and makes
      // removing one that isn't applied harmless to the list.
      const others = order.promotion_ids.filter((each) => each !== promotion.id);
      order.promotion_ids = action === 'apply' ? [...others, promotion.id] : others;
      // Summed afresh from the ids set just above, so it can't drift: 20,000 and 10,000 give
      // 30,000, and removing the second gives 20,000.
      order.discount_coupon = promotions
        .filter((each) => isApplied(order, each))
        .reduce((total, { amount }) => total + amount, 0);
      record(order, me(c), action === 'apply' ? 'APPLY_VOUCHER' : 'REMOVE_VOUCHER', {
        voucher_code: promotion.code ?? promotion.name,
        amount: promotion.amount,
      });
      return ok(c, offers(order));
    });
}
