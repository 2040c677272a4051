/** What the code printed on a table says. It travels as `qr_code_data` with the order that is taken there. */
export type TableQrData = {
  tableId: number;
  restaurantId: number;
  tableName: string;
  /** Not-a-number where the code has none. */
  timestamp: number;
  rawData: string;
  /** The text as scanned, where it can go back to the service as it is. */
  originalQRData: string | null;
};
