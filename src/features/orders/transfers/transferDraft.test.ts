/*
 * Checks how a transfer's reading becomes a draft of strings, how typing changes the amount, and
 * which fields a correction then sends.
 */
import { correctionOf, draftFrom, typedAmount, writtenAmount } from './transferDraft';

const info = { amount: '500000.00', receiver_bank: 'VCB', sender_name: null };

test('only what was changed is sent, and an amount can’t be emptied', () => {
  const draft = draftFrom(info);
  expect(draft).toMatchObject({ amount: '500000', sender_name: '', transaction_code: '' });
  expect(correctionOf(draft, draft)).toEqual({});
  expect(correctionOf({ ...draft, receiver_bank: ' ACB ', amount: '450000' }, draft)).toEqual({
    receiver_bank: 'ACB',
    amount: 450_000,
  });
  expect(correctionOf({ ...draft, receiver_bank: '' }, draft)).toEqual({ receiver_bank: '' });
  // `undefined` forbids sending, unlike `{}`, which means that nothing was changed.
  expect(correctionOf({ ...draft, amount: '' }, draft)).toBeUndefined();
  expect(correctionOf(draftFrom({}), draftFrom({}))).toEqual({});
});

test('fields that an unanswered correction may have changed are sent again, but never an empty amount', () => {
  const draft = draftFrom(info);
  // Without a base amount the draft's amount always differs, so 500000 is sent although nobody
  // retyped it.
  const base = { ...draft, amount: undefined };
  expect(correctionOf(draft, base)).toEqual({ amount: 500_000 });
  expect(correctionOf({ ...draft, amount: '' }, base)).toBeUndefined();
});

test('the formatted amount can be edited: backspace removes its last digit', () => {
  expect(writtenAmount('500000')).toBe('500.000 đ');
  expect(typedAmount('500000', '500.000 ')).toBe('50000');
  expect(typedAmount('5', '5 ')).toBe('');
  expect(typedAmount('', '7')).toBe('7');
  // A digit after the "đ" is no backspace: stripping all but digits leaves 5000003.
  expect(typedAmount('500000', '500.000 đ3')).toBe('5000003');
  expect(typedAmount('500000', '500.00 đ')).toBe('50000');
});
