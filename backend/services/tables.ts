/*
 * Lists a restaurant's table areas, the tables of one area, and the details of one table. Tables
 * pass through tableRecord before they are sent, so both table routes build on the same shape.
 */
import type { Hono } from 'hono';
import { ok, refuse } from '../answers';
import { tableRecord } from '../orderAnswers';
import { areas, tables } from '../data/orders';
import { worksAt } from '../data/people';
import { fields, idField, queryOf } from '../requests';
import { me } from '../session';

export default function tablesService(app: Hono) {
  app.get('/fnb/v1/staff/table/getTableAreaList', (c) => {
    const { restaurant_id } = queryOf(c, fields({ restaurant_id: idField }));
    if (!worksAt(me(c), restaurant_id)) return refuse(c, 'Bạn không làm việc ở nhà hàng này', 403);
    return ok(
      c,
      areas.filter((area) => area.restaurant_id === restaurant_id),
    );
  });
  app.get('/fnb/v1/staff/table/getTableList', (c) => {
    const { table_area_id } = queryOf(c, fields({ table_area_id: idField }));
    // An area id that matches no table gives an empty tableList, not a refusal.
    return ok(c, { tableList: tables.value.filter((table) => table.table_area_id === table_area_id).map(tableRecord) });
  });
  app.get('/fnb/v1/staff/table/getTableDetail', (c) => {
    const { table_id } = queryOf(c, fields({ table_id: idField }));
    const table = tables.value.find((each) => each.id === table_id);
    if (!table) return refuse(c, 'Không tìm thấy bàn', 404);
    // The detail answer carries the order under current_order. Taking order_table out of the rest
    // keeps it from being sent twice under two names.
    const { order_table: current_order, ...facts } = tableRecord(table);
    return ok(c, { ...facts, current_order });
  });
}
