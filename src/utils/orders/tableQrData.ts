/** The content of the QR code on a table. Sent as `qr_code_data` with the order that is taken there. */
export type TableQrData = {
  tableId: number;
  restaurantId: number;
  tableName: string;
  /** NaN if the code has none. */
  timestamp: number;
  rawData: string;
  /** The scanned text if it can be sent to the service unchanged; otherwise null. */
  originalQRData: string | null;
};
