/*
 * Checks, with a mocked order API, that the button which replaces a pressed one ignores touches
 * for a moment. One tap applies the offered promotion, and the "remove" button that takes its
 * place is examined 200 ms and again 600 ms after that tap.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { applyEnginePromotion, getEnginePromotions } from '@/services/apis/orderApi';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { isHeldBack } from '../../../../test/touch';
import { PromotionsModal } from './PromotionsModal';

jest.mock('@/services/apis/orderApi');
jest.mock('expo-router', () => ({
  router: { canGoBack: () => false },
  useFocusEffect: () => {},
  useLocalSearchParams: () => ({ orderId: '7' }),
}));

isolateEachTest();

test('a second hurried tap on a promotion doesn’t remove it again', async () => {
  // Both answers are the same but for `applied`, the field that swaps "apply" for "remove".
  const offer = (applied: boolean) => ({
    promotions: [{ promotion_id: 1, name: 'Giảm 10%', state: 'usable', selectable: true, applied }],
  });
  jest.mocked(getEnginePromotions).mockReturnValue(answer(offer(false)));
  jest.mocked(applyEnginePromotion).mockReturnValue(answer(offer(true)));
  render(<PromotionsModal />, { wrapper });
  await wait(1000);
  fireEvent.press(screen.getByLabelText('Dùng Giảm 10%'));
  await wait(200);
  const remove = screen.getByLabelText('Gỡ ưu đãi Giảm 10%');
  expect(isHeldBack(remove)).toBe(true);
  await wait(400);
  expect(isHeldBack(remove)).toBe(false);
});
