import type { ReactNode, Ref } from 'react';
import { type StyleProp, StyleSheet, type TextInput, View, type ViewStyle } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CInput } from '@/components/CInput';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';
import { DEPOSIT_OPTION, type DepositOption } from './depositRules';

const { colors, images, values } = R;
const { HALF, FULL, OTHER, NONE } = DEPOSIT_OPTION;

type Props = {
  price: number;
  /** Missing while it has to be chosen anew. */
  option?: DepositOption;
  onChoose: (option: DepositOption) => void;
  /** The other amount, as typed. */
  typed: string;
  onType: (text: string) => void;
  inputRef: Ref<TextInput>;
};

/** How much the guest pays in advance. */
export function DepositOptions({ price, option, onChoose, typed, onType, inputRef }: Props) {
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
  return (
    <View style={styles.cards}>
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

type ChoiceCardProps = {
  isChosen: boolean;
  /** Fills the chosen card. */
  color: string;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
  children: ReactNode;
};

/** One of several choices, two of which share a row. */
const ChoiceCard = ({ isChosen, color, style, onPress, children }: ChoiceCardProps) => (
  <CTouchable
    accessibilityRole="radio"
    aria-checked={isChosen}
    onPress={onPress}
    style={[styles.choice, style, isChosen && { backgroundColor: color, borderColor: color }]}
  >
    {children}
    {isChosen && (
      <View style={styles.check}>
        <CIcon source={images.icCheck} size={12} tintColor={colors.white()} />
      </View>
    )}
  </CTouchable>
);

type DepositMethodsProps = {
  methods: PaymentMethod[];
  /** The cashier takes the money of the others. */
  usable: PaymentMethod[];
  chosenId?: number;
  onChoose: (methodId: number) => void;
};

export const DepositMethods = ({ methods, usable, chosenId, onChoose }: DepositMethodsProps) => (
  <View style={styles.cards}>
    {methods.map(({ id, name }) =>
      usable.some((each) => each.id === id) ? (
        <ChoiceCard
          key={id}
          isChosen={id === chosenId}
          color={colors.primary}
          style={styles.method}
          onPress={() => onChoose(id)}
        >
          <CText
            type="medium"
            size="small"
            numberOfLines={2}
            color={id === chosenId ? colors.white() : undefined}
            style={styles.name}
          >
            {name.toUpperCase()}
          </CText>
        </ChoiceCard>
      ) : (
        <View key={id} style={[styles.choice, styles.method, styles.unusable]}>
          <CText size="tiny" numberOfLines={1} color={colors.slate500}>
            {name.toUpperCase()}
          </CText>
          <CText size="micro" color={colors.slate500}>
            Thu ngân thu
          </CText>
        </View>
      ),
    )}
  </View>
);

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  choice: {
    flexGrow: 1,
    flexBasis: '45%',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.slate300,
    borderRadius: values.borderRadiusLarge,
  },
  check: { position: 'absolute', top: 6, right: 6 },
  card: { height: 80, gap: 4 },
  typed: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  input: { flex: 1, minWidth: 0 },
  method: { minHeight: 48, alignItems: 'center', paddingHorizontal: 18 },
  name: { textAlign: 'center' },
  unusable: { borderColor: colors.darkBlue08, backgroundColor: colors.darkBlue08 },
});
