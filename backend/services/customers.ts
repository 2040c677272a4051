import type { Hono } from 'hono';
import { z } from 'zod';
import { ok } from '../answers';
import { customers } from '../data/orders';
import { addresses } from '../data/places';
import { fields, idField, queryOf } from '../requests';

export default function customersService(app: Hono) {
  const path = '/fnb/v1/staff/customer';
  app.get(`${path}/searchCustomerList`, (c) => {
    const keyword = queryOf(c, fields({ keyword: z.string() }))
      .keyword.trim()
      .toLowerCase();
    return ok(
      c,
      customers.value.filter(({ full_name, phone }) => `${full_name} ${phone}`.toLowerCase().includes(keyword)),
    );
  });
  app.get(`${path}/getCustomerAddressList`, (c) =>
    ok(c, addresses[queryOf(c, fields({ customerId: idField })).customerId] ?? []),
  );
}
