/*
 * Pins down how the walk-in form reads phone numbers, which fields it reports, and what it sends.
 */
import {
  EMPTY_WALK_IN,
  isValidVnMobile,
  normalizeVnPhone,
  toCreateApplicationBody,
  validateWalkIn,
} from './walkInForm';

// "84 (0) 901 234 567" closes up to "840901234567", loses "840" and gets one "0" in front.
// "0212345678" has the right shape too, but its 2 after the zero is no mobile prefix.
test.each([
  ['+84 901-234-567', '0901234567', true],
  ['0084901234567', '0901234567', true],
  ['84 (0) 901 234 567', '0901234567', true],
  ['0901.234.567', '0901234567', true],
  ['0901–234\u00a0567', '0901234567', true],
  ['0123456789', '0123456789', false],
  ['0212345678', '0212345678', false],
  ['901234567', '901234567', false],
  ['09012345678', '09012345678', false],
  ['090123456a', '090123456a', false],
])('the phone number %s is read as %s, and is a valid mobile number: %s', (typed, phone, isMobile) => {
  expect(normalizeVnPhone(typed)).toBe(phone);
  expect(isValidVnMobile(typed)).toBe(isMobile);
});

const filled = {
  fullName: '  Lê  Thị Mai ',
  phone: '+84 901 234 567',
  jobTitleId: 'waiter',
  consentUse: true,
  consentMethod: 'message' as const,
  consentKeep: false,
};

// The empty form has no `consentMethod` error, because the method is asked for only once consent
// is given. The phone ".-" isn't blank, yet fails as a number.
test.each([
  [EMPTY_WALK_IN, ['fullName', 'phone', 'jobTitle', 'consentUse']],
  [{ ...filled, fullName: ' ', phone: '.-' }, ['fullName', 'phone']],
  [{ ...filled, consentMethod: null }, ['consentMethod']],
  [filled, []],
])('the form %j has errors in %j', (form, keys) => {
  // The order counts too: it is the order in which `validateWalkIn` adds its errors.
  expect(Object.keys(validateWalkIn(form))).toEqual(keys);
});

test('the request has the phone number as phone and as contact, and says how the candidate agreed', () => {
  expect(toCreateApplicationBody(filled)).toEqual({
    candidate: { fullName: 'Lê  Thị Mai', contact: '0901234567', phone: '0901234567' },
    consent: { use: { method: 'message' }, keep: false },
    jobTitleId: 'waiter',
  });
});
