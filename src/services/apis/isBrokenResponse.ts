/**
 * Whether a text that isn't valid JSON can't be the service's answer: it is the login page of a Wi-Fi, or JSON that was
 * cut off on its way. An empty text or a plain word can be an answer.
 */
export const isBrokenResponse = (text: string): boolean => /^\s*[<{["]/.test(text);
