import { fireEvent, render, screen } from '@testing-library/react-native';
import { applyEnginePromotion, getEnginePromotions, removeEnginePromotion } from '@/services/apis/orderApi';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { PromotionsModal } from './PromotionsModal';

jest.mock('@/services/apis/orderApi');
jest.mock('expo-router', () => ({
  router: { canGoBack: () => false },
  useFocusEffect: () => {},
  useLocalSearchParams: () => ({ orderId: '7' }),
}));

isolateEachTest();

const tapNow = () => ({ nativeEvent: { timestamp: performance.now() } });

test('the second of two hurried taps on a promotion doesn’t take it off again', async () => {
  const offer = (applied: boolean) => ({
    promotions: [{ promotion_id: 1, name: 'Giảm 10%', state: 'usable', selectable: true, applied }],
  });
  jest.mocked(getEnginePromotions).mockReturnValue(answer(offer(false)));
  jest.mocked(applyEnginePromotion).mockReturnValue(answer(offer(true)));
  jest.mocked(removeEnginePromotion).mockReturnValue(answer(offer(false)));
  render(<PromotionsModal />, { wrapper });
  await wait(1000);
  fireEvent.press(screen.getByLabelText('Dùng Giảm 10%'), tapNow());
  await wait(200);
  fireEvent.press(screen.getByLabelText('Gỡ ưu đãi Giảm 10%'), tapNow());
  await wait(400);
  expect(removeEnginePromotion).not.toHaveBeenCalled();
  fireEvent.press(screen.getByLabelText('Gỡ ưu đãi Giảm 10%'), tapNow());
  await wait(1);
  expect(removeEnginePromotion).toHaveBeenCalledTimes(1);
});
