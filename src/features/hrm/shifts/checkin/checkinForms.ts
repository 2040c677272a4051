import { z } from 'zod';
import { HRM_REASON_MIN } from '@/utils/hrm/hrmReasonRules';

const selfieFile = z.object({ uri: z.string().min(1), name: z.string().min(1), type: z.string().min(1) });

/** The three proofs of a check-in or check-out. */
export const checkinSchema = z.object({
  latitude: z.number(),
  longitude: z.number(),
  qrCode: z.string().min(1),
  selfie: selfieFile,
  gpsAccuracyMeters: z.number().optional(),
});

/** A bypass. Only the first problem is shown: the order of the fields decides which. */
export const bypassSchema = z
  .object({
    kind: z.enum(['check-in', 'check-out'], 'Thiếu loại chấm công'),
    reasonCode: z.enum(['QR_BROKEN', 'BUSINESS_TRIP', 'OTHER'], 'Thiếu lý do chấm công ngoài luồng'),
    reason: z.string().trim().min(HRM_REASON_MIN, 'Lý do tối thiểu 10 ký tự').optional(),
    latitude: z.number().optional(),
    longitude: z.number().optional(),
    qrCode: z.string().optional(),
    selfie: selfieFile,
  })
  .refine(({ reasonCode, reason }) => reasonCode !== 'OTHER' || !!reason, {
    path: ['reason'],
    message: "Lý do tối thiểu 10 ký tự khi chọn 'Lý do khác'",
  });
