/** The data that a push brings for the app. It comes from outside: each reader checks the type of what it uses. */
export type PushAdditionalData = Partial<
  Record<
    | 'target_type'
    | 'target_id'
    | 'order_detail_status'
    | 'order_detail_id'
    | 'type'
    | 'order_id'
    | 'payment_id'
    | 'locationId'
    | 'operatingDate'
    | 'shiftSessionId'
    | 'taskId'
    | 'velm',
    unknown
  >
>;

export type PushNotification = {
  notificationId: string;
  title?: string;
  body?: string;
  /** The file name of one of the app's sound effects. */
  sound?: string;
  additionalData?: PushAdditionalData;
};

/** The fields by which the app tells pushes apart. */
export type NotificationData = { title?: string; subTitle?: string; targetType: unknown; targetId: unknown };

export const getNotificationData = ({ title, body, additionalData }: PushNotification): NotificationData => ({
  title,
  subTitle: body,
  targetType: additionalData?.target_type,
  targetId: additionalData?.target_id,
});

/** Reads a number, also from a text: "9" and "9a" give 9. */
export function wholeNumber(value: unknown): number | undefined {
  if (typeof value === 'number') return value;
  const number = typeof value === 'string' ? parseInt(value, 10) : NaN;
  return Number.isNaN(number) ? undefined : number;
}
