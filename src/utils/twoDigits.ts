/** "07" for 7, as clocks and dates write it. */
export const twoDigits = (number: number): string => String(number).padStart(2, '0');
