/**
 * Whether a text that can't be read as JSON is no service's: the login page of a Wi-Fi, or JSON that was cut off on its
 * way. Nothing and a plain word can be answers.
 */
export const isBrokenResponse = (text: string): boolean => /^\s*[<{["]/.test(text);
