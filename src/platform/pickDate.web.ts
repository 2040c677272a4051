/*
 * Asks for a date or a time in a browser with a modal dialog around a native input. The promise
 * settles only in the dialog's close handler, so the button, the Escape key and `dismissPicker`
 * all end there.
 */
import type { PickDate } from './pickDate';

const pad = (n: number) => String(n).padStart(2, '0');
/**
 * Uses local time, as the input shows it; `getMonth` counts from 0.
 */
const day = (d: Date) => `${d.getFullYear()}-${pad(d.getMonth() + 1)}-${pad(d.getDate())}`;
const time = (d: Date) => `${pad(d.getHours())}:${pad(d.getMinutes())}`;

let last: HTMLDialogElement | undefined;

export const pickDate = ({ value, mode, minimumDate, maximumDate, minuteInterval }: PickDate) =>
  new Promise<Date | null>((resolve) => {
    const dialog = document.body.appendChild(document.createElement('dialog'));
    last = dialog;
    dialog.innerHTML = `<form method="dialog"><input type="${mode}" aria-label="${mode}"> <button value="ok">OK</button></form>`;
    const input = dialog.querySelector('input')!;
    const text = mode === 'date' ? day : time;
    input.value = text(value);
    // Only for dates: Android's time picker ignores the bounds, too.
    if (minimumDate && mode === 'date') input.min = day(minimumDate);
    if (maximumDate && mode === 'date') input.max = day(maximumDate);
    // A time input counts its steps in seconds, so 15 minutes become 900.
    if (minuteInterval) input.step = String(minuteInterval * 60);
    dialog.onclose = () => {
      dialog.remove();
      if (dialog.returnValue !== 'ok' || !input.value) return resolve(null);
      // Keeps the half that wasn't asked for: picking 2024-03-05 for a value at 14:30 gives
      // 2024-03-05T14:30. Without a zone the text is read as local time. Seconds are dropped.
      resolve(new Date(mode === 'date' ? `${input.value}T${time(value)}` : `${day(value)}T${input.value}`));
    };
    dialog.showModal();
  });

/**
 * Closing without a return value makes the pending promise resolve to null. On a dialog already
 * closed this does nothing.
 */
export const dismissPicker = () => last?.close();
