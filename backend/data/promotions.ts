/** A discount that the promotion engine can apply to an order. */
export type Promotion = {
  id: number;
  name: string;
  /** Has to be typed in; null if the promotion needs no code. */
  code: string | null;
  amount: number;
  /** The least that the dishes must cost. */
  from: number;
  /** The promotion that it can't be combined with. */
  excludes?: number;
};

export const promotions: Promotion[] = [
  { id: 1, name: 'Giảm 50.000đ cho hoá đơn từ 500.000đ', code: null, amount: 50000, from: 500000, excludes: 3 },
  { id: 2, name: 'Giảm 100.000đ cho khách thân thiết', code: 'VELM100', amount: 100000, from: 0 },
  { id: 3, name: 'Tặng ly trà đào cho bàn có trẻ em', code: null, amount: 49000, from: 100000, excludes: 1 },
];
