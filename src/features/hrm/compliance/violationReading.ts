import { codeTable } from '@/utils/codeTable';

// The list and the detail read the same texts differently, as their own designs want it.

const RELATED_ENTITY_SHORT = codeTable({
  shift: 'Ca làm',
  overtime_request: 'Đơn tăng ca',
  leave_request: 'Đơn nghỉ phép',
  adjustment: 'Đơn chỉnh công',
  finalize_job: 'Chốt công',
});

const RELATED_ENTITY_LABEL = codeTable({
  shift: 'Ca làm việc',
  overtime_request: 'Đơn tăng ca',
  leave_request: 'Đơn nghỉ phép',
  adjustment: 'Bút toán điều chỉnh',
  finalize_job: 'Tác vụ chốt công',
});

const CALLER_BC_LABEL = codeTable({
  vhc: 'Vận hành cửa hàng',
  dn: 'Định ngạch',
  tc: 'Chấm công',
  vm: 'Vận mệnh ca',
  kl: 'Kiểm soát luật',
  pdd: 'Phê duyệt đơn',
  hsns: 'Hồ sơ nhân sự',
});

type Code = string | null | undefined;

const firstNumber = (text: string): number | undefined => {
  const [digits] = /-?\d+(\.\d+)?/.exec(text) ?? [];
  return digits === undefined ? undefined : Number(digits);
};

/** Cards read a comma as a decimal point, the detail doesn't. */
export const cardNumber = (text: Code) => firstNumber((text ?? '').replace(',', '.'));
export const detailNumber = (text: Code) => firstNumber(text ?? '');

/** Cards show no label for an unknown type. */
export const cardRelatedLabel = (type: Code) => RELATED_ENTITY_SHORT[type ?? ''];

export function relatedEntityLabel(type: Code): string | undefined {
  const words = (type ?? '').replaceAll('_', ' ').trim();
  return RELATED_ENTITY_LABEL[type ?? ''] ?? (words ? words[0]!.toUpperCase() + words.slice(1) : undefined);
}

export const callerBcLabel = (code: Code): string | undefined =>
  CALLER_BC_LABEL[code ?? ''] ?? (code ? code.toUpperCase() : undefined);

/** The props of a progress bar; undefined if the value can't be compared with a limit. */
export function barOf(actual: number | undefined, limit: number | undefined) {
  if (actual === undefined || limit === undefined || limit <= 0) return undefined;
  return { value: actual, max: Math.max(actual, limit) };
}
