/*
 * Shows the last step before a move: source and target, the picked dishes with their quantities
 * and money, the choice of a reason, and notes on the consequences. The reason and the typed text
 * are controlled by the caller, so a choice goes out through a callback and returns as a prop. The
 * rules in moveRules decide from the picked lines which notes appear. Exactly one of the two
 * kitchen notes is shown, the one on served dishes is added when it applies, and the one on
 * recalculation is fixed.
 */
import { type ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { CInput } from '@/components/CInput';
import { CText } from '@/components/CText';
import { FormScrollView } from '@/components/FormScrollView';
import { HrmChipGroup } from '@/components/hrm';
import { RetryRow } from '@/components/widgets/RetryRow';
import { useNumbSeparator } from '@/components/widgets/useNumbSeparator';
import type { TransferReason } from '@/services/apis/orderApi';
import { R } from '@/theme/R';
import { formatMoney } from '@/utils/money';
import { formatNumber } from '@/utils/numberTexts';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { PickedTable } from '@/utils/transform/transformTable';
import { hasServed, moneyOf, type PickedLine, willPrintKitchenTicket } from './moveRules';
import { StatusChip } from './StatusChip';

const { colors, values } = R;

/**
 * The fallback uses || and not ??, because an empty list joins to an empty string, which must
 * become the dash too. Tables A1 and A2 give "A1, A2".
 */
export const tableNames = ({ tables }: OrderDetail): string => tables?.map(({ name }) => name).join(', ') || '—';

type Props = {
  order: OrderDetail;
  destTable?: PickedTable;
  /**
   * Each entry pairs a line with the quantity to move, which may be less than the line holds.
   */
  picked: readonly PickedLine[];
  /**
   * The list can be empty while loading or after a failure. The chip group is then drawn without
   * chips, below the spinner or the retry row.
   */
  reasons: { list: readonly TransferReason[]; isLoading: boolean; hasFailed: boolean; onRetry: () => void };
  /**
   * The full reason and not just its code, since is_free_text decides whether the input is shown.
   */
  reason?: TransferReason;
  onPickReason: (code: string) => void;
  /**
   * Hiding the input doesn't clear this text, so it is there again when the person returns to a
   * reason with free text.
   */
  text: string;
  onChangeText: (text: string) => void;
};

/** Sums up what was chosen, asks for the reason, and says what the move will cause. */
export const StepReason = ({ order, destTable, picked, reasons, reason, onPickReason, text, onChangeText }: Props) => (
  <FormScrollView contentContainerStyle={styles.content}>
    <View style={styles.band}>
      <Place label="TỪ" name={`Bàn ${tableNames(order)}`} code={order.code} />
      <CText size="x-large">→</CText>
      <Place label="ĐẾN" name={`Bàn ${destTable?.name ?? '—'}`} />
    </View>
    {picked.map((each) => (
      <MovedDish key={each.line.id} {...each} />
    ))}
    <CText type="semiBold" size="tiny" color={colors.slate600}>
      LÝ DO CHUYỂN *
    </CText>
    {reasons.isLoading && <ActivityIndicator color={colors.primary} />}
    {reasons.hasFailed && <RetryRow text="Chưa tải được lý do chuyển món." onRetry={reasons.onRetry} />}
    <HrmChipGroup
      items={reasons.list.map(({ code, name }) => ({ value: code, label: name }))}
      value={reason?.code}
      onChange={onPickReason}
    />
    {!!reason?.is_free_text && (
      <CInput
        multiline
        accessibilityLabel="Lý do chuyển món"
        placeholder="Nhập lý do chuyển món…"
        value={text}
        onChangeText={onChangeText}
        style={styles.input}
      />
    )}
    {willPrintKitchenTicket(picked) ? (
      <Note tone="warning">
        Sẽ in phiếu chuyển tại bếp — có món đã gửi bếp, bếp cần biết món ra bàn mới và KHÔNG chế biến lại.
      </Note>
    ) : (
      <Note>
        Không món nào đã gửi bếp — không in phiếu chuyển. Bàn nhận bấm “Gửi bếp” thì phiếu chế biến in thẳng tên bàn
        mới.
      </Note>
    )}
    {hasServed(picked) && (
      <Note tone="danger">
        Có món “Đã lên món” — món đang ở trên bàn cũ. Lượt chuyển này được đánh dấu trong báo cáo.
      </Note>
    )}
    <Note>Cả hai đơn sẽ được tính lại tiền và khuyến mãi ngay sau khi chuyển.</Note>
  </FormScrollView>
);

/**
 * The target is drawn without a code. The double negation keeps an empty code from becoming a bare
 * string inside the View, as React Native wants text inside a text component.
 */
const Place = ({ label, name, code }: { label: string; name: string; code?: string }) => (
  <View style={styles.fill}>
    <CText size={11} color={colors.slate600}>
      {label}
    </CText>
    <CText type="semiBold">{name}</CText>
    {!!code && (
      <CText size="tiny" color={colors.slate600}>
        {code}
      </CText>
    )}
  </View>
);

function MovedDish({ line, quantity }: PickedLine) {
  // Calling a hook for each dish is allowed because every dish is a component of its own.
  // formatNumber is a plain function and has to be given the separators.
  const separators = useNumbSeparator();
  const written = (count: number) => formatNumber(count, separators);
  // Moving 2 of 5 gives "×2 / 5", and moving all 5 gives just "×5". The money is for the quantity
  // that moves, not for the whole line.
  const facts = [
    `×${written(quantity)}${quantity < line.quantity ? ` / ${written(line.quantity)}` : ''}`,
    line.product.unitName,
    formatMoney({ num: moneyOf({ line, quantity }), currency: 'đ' }),
  ];
  return (
    <View style={styles.dish}>
      <View style={styles.fill}>
        <CText type="medium" size="small" lineHeight="medium">
          {line.name}
        </CText>
        <CText size="tiny" color={colors.slate600}>
          {facts.filter(Boolean).join(' · ')}
        </CText>
      </View>
      <StatusChip status={line.statusId} />
    </View>
  );
}

/**
 * The keys are also the type of Note's tone, so an entry added here can be used as a tone at once.
 */
const tones = {
  info: { background: colors.slate100, text: colors.slate700 },
  warning: { background: colors.primary50, text: colors.primaryStrong },
  danger: { background: colors.slate100, text: colors.red },
};

const Note = ({ tone = 'info', children }: { tone?: keyof typeof tones; children: ReactNode }) => (
  <View style={[styles.note, { backgroundColor: tones[tone].background }]}>
    <CText size="small" lineHeight="medium" color={tones[tone].text}>
      {children}
    </CText>
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { gap: values.paddingNormal, padding: values.padding },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.padding,
    padding: values.padding,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.slate100,
  },
  dish: { flexDirection: 'row', alignItems: 'center', gap: values.paddingSmall },
  input: {
    minHeight: 88,
    padding: values.paddingNormal,
    borderWidth: 1,
    borderColor: colors.darkBlue32,
    borderRadius: values.borderRadiusLarge,
  },
  note: { padding: values.paddingNormal, borderRadius: values.borderRadiusLarge },
});
