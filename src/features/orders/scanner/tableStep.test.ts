/*
 * Runs tableStep for each table state against one restaurant, number 3, and compares the whole
 * step.
 */
import type { TableDetail } from '@/services/apis/tableApi';
import { tableStep } from './tableStep';

/**
 * The id is text despite its type, so a match shows that tableStep converts it before comparing.
 */
const restaurants = [{ id: '3' as unknown as number, name: 'Velm' }];
const order = { id: 57 };

// The restaurant matters just for a free table: a served one opens its order even for restaurant
// 4, which isn't in the list.
test.each<[string, Partial<TableDetail>, number, object]>([
  ['free', { status: 1 }, 3, { kind: 'newOrder', restaurant: restaurants[0] }],
  ['free, in another restaurant', { status: 1 }, 4, { kind: 'foreign' }],
  ['served', { status: 3, current_order: order }, 3, { kind: 'openOrder', orderId: 57 }],
  ['served, in another restaurant', { status: 3, current_order: order }, 4, { kind: 'openOrder', orderId: 57 }],
  ['served without an order', { status: 3, current_order: null }, 3, { kind: 'unavailable' }],
  ['out of use', { status: 2 }, 3, { kind: 'unavailable' }],
  ['left, but not cleared', { status: 4, current_order: order }, 3, { kind: 'unavailable' }],
])('what a scan opens for a table that is %s', (_, table, restaurantId, step) => {
  expect(tableStep({ id: 1, name: 'A1', ...table }, restaurantId, restaurants)).toEqual(step);
});
