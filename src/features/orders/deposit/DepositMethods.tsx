/*
 * Lists payment methods as cards in the order given. A method that the person may use becomes a
 * selectable `ChoiceCard` and reports its id when pressed; any other is a plain grey box that
 * can't be pressed and carries a note about the cashier. The choice itself is kept by the parent.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';
import { cardStyles, ChoiceCard } from './ChoiceCard';

const { colors } = R;

type Props = {
  /**
   * Decides what is shown; a method that is only in `usable` doesn't appear.
   */
  methods: PaymentMethod[];
  /** The methods that this person may use; the cashier handles the others. */
  usable: PaymentMethod[];
  /**
   * While undefined, no card is marked as chosen.
   */
  chosenId?: number;
  onChoose: (methodId: number) => void;
};

export const DepositMethods = ({ methods, usable, chosenId, onChoose }: Props) => (
  <View style={cardStyles.cards}>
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
        <View key={id} style={[cardStyles.card, styles.method, styles.unusable]}>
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

/**
 * `method` follows `cardStyles.card` in both kinds of box, so its padding of 18 replaces the 12
 * there.
 */
const styles = StyleSheet.create({
  method: { minHeight: 48, alignItems: 'center', paddingHorizontal: 18 },
  name: { textAlign: 'center' },
  unusable: { borderColor: colors.darkBlue08, backgroundColor: colors.darkBlue08 },
});
