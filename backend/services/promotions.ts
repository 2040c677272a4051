import type { Context, Hono } from 'hono';
import { z } from 'zod';
import { ok, refuse } from '../answers';
import { promotions } from '../orderAnswers';
import { amounts, order as findOrder, type OrderRecord, record } from '../data/orders';
import { bodyOf, fields, idField, queryOf } from '../requests';
import { me } from '../session';

const id = z.number().int();
const promoted = z.union([
  fields({ order_id: id, code: z.string().min(1) }),
  fields({ order_id: id, promotion_id: id }),
]);

const offers = (order: OrderRecord) => ({
  order_id: order.id,
  stage: 'ordering',
  reason: null,
  reason_message: null,
  promotions: promotions.map(({ id: promotion_id, name, code, amount, from }) => {
    const applied = order.promotion_ids.includes(promotion_id);
    const usable = amounts(order).price_original >= from;
    return {
      promotion_id,
      code,
      code_entered: applied && !!code,
      name,
      description: name,
      state: !usable ? 'unusable' : code && !applied ? 'needs_code' : 'usable',
      applied,
      selectable: usable && !code,
      estimated_discount: amount,
      reward_summary: { kind: 'fixed', scope: 'order', amount: { amount } },
      reason_message: usable ? null : 'Đơn chưa đủ giá trị',
      blocked_by: [],
    };
  }),
});

export default function promotionsService(app: Hono) {
  const missing = (c: Context) => refuse(c, 'Không tìm thấy đơn hàng', 404);

  app.get('/fnb/v1/staff/customer/enginePromotions', (c) => {
    const order = findOrder(queryOf(c, fields({ order_id: idField })).order_id);
    return order ? ok(c, offers(order)) : missing(c);
  });
  for (const action of ['apply', 'remove'] as const)
    app.post(`/fnb/v1/staff/customer/${action}EnginePromotion`, async (c) => {
      const body = await bodyOf(c, promoted);
      const order = findOrder(body.order_id);
      if (!order) return missing(c);
      const promotion = promotions.find((each) =>
        'code' in body ? each.code === body.code : each.id === body.promotion_id,
      );
      if (!promotion) return c.json({ code: 'INVALID_CODE', message: 'Mã ưu đãi không đúng' }, 400);
      if (action === 'apply' && amounts(order).price_original < promotion.from) return refuse(c, 'Đơn chưa đủ giá trị');
      const others = order.promotion_ids.filter((each) => each !== promotion.id);
      order.promotion_ids = action === 'apply' ? [...others, promotion.id] : others;
      order.discount_coupon = promotions
        .filter((each) => order.promotion_ids.includes(each.id))
        .reduce((total, { amount }) => total + amount, 0);
      record(order, me(c), action === 'apply' ? 'APPLY_VOUCHER' : 'REMOVE_VOUCHER', {
        voucher_code: promotion.code ?? promotion.name,
        amount: promotion.amount,
      });
      return ok(c, offers(order));
    });
}
