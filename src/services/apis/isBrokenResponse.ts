/**
 * Whether a text that isn't valid JSON is the login page of a Wi-Fi, or JSON that was cut off on its way, instead of the
 * service's answer. An empty text or a plain word can be an answer.
 */
export const isBrokenResponse = (text: string): boolean => /^\s*[<{["]/.test(text);
