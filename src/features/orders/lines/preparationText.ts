/** Warns that the dish takes this long to cook, which delays the order. Null without a preparation time. */
export function preparationText(minutes: number | undefined): string | null {
  if (!minutes || minutes <= 0) return null;
  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  const time = [hours > 0 && `${hours} giờ`, rest > 0 && `${rest} phút`].filter(Boolean).join(' ');
  return `Món ăn cần ${time} để chế biến, sẽ ảnh hưởng đến thời gian giao/nhận/phục vụ.`;
}
