// Four ways to remove Vietnamese marks. They treat "đ", capitals and other signs differently: don't merge them.

const LETTERS = {
  a: 'àáảãạăằắẳẵặâầấẩẫậ',
  d: 'đ',
  e: 'èéẻẽẹêềếểễệ',
  i: 'ìíỉĩị',
  o: 'òóỏõọôồốổỗộơờớởỡợ',
  u: 'ùúủũụưừứửữự',
  y: 'ỳýỷỹỵ',
};

const BASE_LETTER = new Map(
  Object.entries(LETTERS).flatMap(([base, forms]) =>
    [...forms].flatMap((form) => [[form, base] as const, [form.toUpperCase(), base.toUpperCase()] as const]),
  ),
);

const FOREIGN_LETTER = new Map(
  Object.entries({ ä: 'a', ë: 'e', ï: 'i', î: 'i', ö: 'o', ü: 'u', û: 'u', ñ: 'n', ç: 'c' }),
);

/** The product search's form of a name: "Phở Bò Tái" gives "pho-bo-tai". Stored with every product. */
export function removeVNSign(text: unknown): string {
  if (typeof text !== 'string') return '';
  return text
    .toLowerCase()
    .replace(/[^\0-\x7f]/g, (letter) => BASE_LETTER.get(letter) ?? FOREIGN_LETTER.get(letter) ?? letter)
    .trim()
    .replace(/[^a-z0-9]+/g, '-');
}

/** "Đồ uống" gives "Do uong". Only precomposed Vietnamese letters are replaced. */
export const removeAccents = (text: string): string =>
  text.replace(/[^\0-\x7f]/g, (letter) => BASE_LETTER.get(letter) ?? letter);

/** Lower case without marks, for searches in lists. "đ" has no mark and stays: "do" doesn't find "Đồ uống". */
export const foldMarks = (text: string): string =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '');

/** As `foldMarks`, with "đ" as "d": "do" finds "Đồ uống". */
export const normalizeVi = (text: string): string => foldMarks(text).replace(/đ/g, 'd');

let collator: Intl.Collator | undefined;
/** Compares names for a list in Vietnamese order. `localeCompare` would create a collator for each pair. */
export const compareVi = (one: string, other: string): number =>
  (collator ??= new Intl.Collator('vi')).compare(one, other);

/** A server's HTML note as plain text. Only for display: references such as "&amp;" stay as they are. */
export function htmlToText(html: string | null | undefined): string | null {
  if (!html) return null;
  return html
    .replace(/&nbsp;/g, ' ')
    .replace(/<br\s*\/?>/gi, '\n')
    .replace(/<\/p\s*>/gi, '\n')
    .replace(/<[^>]+>/g, '')
    .replace(/\n{3,}/g, '\n\n')
    .trim();
}
