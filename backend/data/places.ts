/** Ho Chi Minh City as a whole; elsewhere only the towns that the chain delivers to. */
export const provinces = [
  { id: 1, name: 'Thành phố Hồ Chí Minh' },
  { id: 2, name: 'Biên Hòa' },
  { id: 3, name: 'Thủ Dầu Một' },
  { id: 4, name: 'Vũng Tàu' },
];

/** Addresses that customers have saved, by the customer's id. */
export const addresses: Record<number, object[]> = {
  1: [
    {
      id: 1,
      name: 'Nhà riêng',
      address: '208 Nguyễn Hữu Cảnh, phường 22, quận Bình Thạnh, Thành phố Hồ Chí Minh',
      latitude: 10.7917,
      longitude: 106.7194,
      province_id: 1,
    },
    {
      id: 2,
      name: 'Nhà bố mẹ',
      address: '12 Hùng Vương, Biên Hòa, Đồng Nai',
      latitude: null,
      longitude: null,
      province_id: 2,
    },
  ],
  6: [
    {
      id: 3,
      name: 'Văn phòng',
      address: '15/7 Lê Thánh Tôn, phường Bến Nghé, quận 1, Thành phố Hồ Chí Minh',
      latitude: null,
      longitude: null,
      province_id: 1,
    },
  ],
};
