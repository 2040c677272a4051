import type { TableQrData } from '@/utils/orders/tableQrData';

const hasRandomEnd = (text: string) => text.includes('=') && text.length > 20;

/** The fields of a restaurant's own code: base64, one character per byte. Anything else is read as plain text. */
export function qrFields(text: string): string[] {
  let decoded = text;
  try {
    // Four random characters follow the padding.
    decoded = atob(hasRandomEnd(text) ? text.slice(0, -4) : text);
  } catch {
    // Plain text, such as a handover code.
  }
  return decoded.split('%');
}

const leadingNumber = (text: string) => parseInt(/^\d+/.exec(text)?.[0] ?? '', 10);

/** Undefined unless the text names a table and its restaurant. */
export function parseTableQr(text: string): TableQrData | undefined {
  const fields = qrFields(text);
  const [table = '', restaurant = '', tableName = '', time = ''] = fields;
  const tableId = leadingNumber(table);
  if (fields.length !== 4 || !tableId || !restaurant || !tableName) return undefined;
  return {
    tableId,
    restaurantId: leadingNumber(restaurant),
    tableName,
    timestamp: leadingNumber(time),
    rawData: fields.join('%'),
    originalQRData: hasRandomEnd(text) && /^[A-Za-z0-9+/=]+$/.test(text) ? text : null,
  };
}
