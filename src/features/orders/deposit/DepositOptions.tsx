/*
 * Draws the four choices of a deposit as cards, each with its amount, the third with a field to
 * type in. It keeps no state: the chosen option and the typed text come in as props, and taps,
 * focus and typing go back through the callbacks. The amounts shown for half and full follow the
 * same arithmetic as `depositAmount`, so a change to one has to be made in both.
 */
import type { ReactNode, Ref } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { CInput } from '@/components/CInput';
import { CText } from '@/components/CText';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import { cardStyles, ChoiceCard } from './ChoiceCard';
import { DEPOSIT_OPTION, type DepositOption } from './depositRules';

const { colors } = R;
const { HALF, FULL, OTHER, NONE } = DEPOSIT_OPTION;

type Props = {
  /**
   * The order's total, from which the half and full amounts are worked out.
   */
  price: number;
  /** Undefined if the person has to choose again. */
  option?: DepositOption;
  onChoose: (option: DepositOption) => void;
  /** The text typed for "Số tiền khác". */
  typed: string;
  onType: (text: string) => void;
  /**
   * Lets the owner of the form focus the field when its card is tapped, and blur it when another
   * option is chosen.
   */
  inputRef: Ref<TextInput>;
};

/** How much the guest pays in advance. */
export function DepositOptions({ price, option, onChoose, typed, onType, inputRef }: Props) {
  // Has to compare strictly: HALF is 0, so a test for truthiness would confuse it with undefined,
  // which matches no card and leaves all four unmarked.
  const colorOf = (value: DepositOption) => (value === option ? colors.white() : colors.textDefault);
  const card = (value: DepositOption, title: string, amount: ReactNode) => (
    <ChoiceCard
      isChosen={value === option}
      color={colors.secondary}
      style={styles.card}
      onPress={() => onChoose(value)}
    >
      <CText size="small" color={colorOf(value)} numberOfLines={2}>
        {title}
      </CText>
      {amount}
    </ChoiceCard>
  );
  // Focusing the field also chooses OTHER, so that a touch on the field counts like a touch on its
  // card. The typed text stays when another card is chosen.
  return (
    <View style={cardStyles.cards}>
      {card(HALF, '50% giá trị đơn hàng', <Money value={price / 2} color={colorOf(HALF)} />)}
      {card(FULL, 'Toàn bộ giá trị đơn hàng', <Money value={price} color={colorOf(FULL)} />)}
      {card(
        OTHER,
        'Số tiền khác',
        <View style={styles.typed}>
          <CInput
            ref={inputRef}
            accessibilityLabel="Số tiền khác"
            placeholder="Nhập số tiền"
            placeholderTextColor={option === OTHER ? colors.white07 : colors.slate500}
            keyboardType="numeric"
            autoComplete="off"
            value={typed}
            onChangeText={onType}
            onFocus={() => onChoose(OTHER)}
            type={typed ? 'bold' : 'regular'}
            size={typed ? 'medium' : 'small'}
            color={colorOf(OTHER)}
            style={styles.input}
          />
          <CText color={colorOf(OTHER)}>đ</CText>
        </View>,
      )}
      {card(NONE, 'Không đặt cọc', <Money value={0} color={colorOf(NONE)} />)}
    </View>
  );
}

const Money = ({ value, color }: { value: number; color: string }) => (
  <CText type="bold" color={color}>
    <NumberFormat isMoney value={value} />
  </CText>
);

const styles = StyleSheet.create({
  card: { height: 80, gap: 4 },
  typed: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  input: { flex: 1, minWidth: 0 },
});
