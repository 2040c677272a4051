export const QUICK_NOTES = [
  'Ít cay',
  'Không cay',
  'Không hành',
  'Không ngò',
  'Ít ngọt',
  'Thêm đá',
  'Không đá',
  'Ít đường',
  'Đóng gói riêng',
  'Chín kỹ',
] as const;

/** Adds the quick note, or removes it if it is already there. As part of a longer phrase it stays. */
export function toggleQuickNote(note: string, quickNote: string): string {
  const text = note.trim();
  if (text.includes(quickNote))
    return text
      .split(', ')
      .filter((piece) => piece !== quickNote)
      .join(', ');
  return text ? `${text}, ${quickNote}` : quickNote;
}
