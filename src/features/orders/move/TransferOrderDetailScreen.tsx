/*
 * Runs the move of dishes as three steps, with one footer button leading from each to the next.
 * The screen keeps the picks, table, reason and text, so going back loses nothing, and the step
 * components just display them and report changes. On every render the picked lines, totals and
 * finished move are derived anew from the latest order and tables. Confirming hands the move to
 * useMove, which calls back here when the order has become stale or has to be compared with what
 * the person saw.
 */
import { type ReactNode, useCallback, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { goBack } from '@/components/goBack';
import { HrmHeader, useBottomSpace } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout/Page';
import { LoadFailure } from '@/components/widgets/LoadFailure';
import NumberFormat from '@/components/widgets/NumberFormat';
import { RetryRow } from '@/components/widgets/RetryRow';
import { unwrapData } from '@/services/apis/httpClients';
import { getTransferReasons, type TransferReason } from '@/services/apis/orderApi';
import { useAppQuery } from '@/services/query/useAppQuery';
import { R } from '@/theme/R';
import { formatMoney } from '@/utils/money';
import type { SavedOrderProduct } from '@/utils/transform/transformOrderProduct';
import type { PickedTable } from '@/utils/transform/transformTable';
import { useRouteParam } from '@/hooks/useRouteParam';
import { orderQueryKeys } from '../data/orderQueryKeys';
import { useOrderDetailQuery } from '../data/useOrderQueries';
import { bumped, pickableLines, pickedLines, type Picks, takenSince, toggled, toMove, moveTotals } from './moveRules';
import { StepPickItems } from './StepPickItems';
import { StepPickTable } from './StepPickTable';
import { StepReason, tableNames } from './StepReason';
import { useMove } from './useMove';
import { useMoveTables } from './useMoveTables';

const { colors, values } = R;

/**
 * Serves as both first and reset value, so no code may change it in place. toggled and bumped have
 * to return a new map, also because React skips the update when it gets the same object.
 */
const nothingPicked: Picks = new Map();
type Step = 1 | 2 | 3;

/**
 * With these options the reasons are requested again at each mount, even if some are cached. The
 * screen reports a failure only while it has no reasons at all, so earlier ones stay usable when a
 * reload fails.
 */
const useTransferReasons = () =>
  useAppQuery(
    orderQueryKeys.transferReasons(),
    async () => {
      const reasons = unwrapData<TransferReason[]>(await getTransferReasons());
      // Callers use find and map on the result, so an answer that is not a list becomes an empty
      // one.
      return Array.isArray(reasons) ? reasons : [];
    },
    { staleTime: 0, refetchOnMount: 'always' },
  );

/** Moves dishes of one order onto the order of another table, in three steps. */
export function TransferOrderDetailScreen() {
  const idText = useRouteParam('orderId');
  // Number('') is 0, a finite number that would pass the check below. A missing or empty id
  // therefore becomes NaN explicitly.
  const orderId = idText ? Number(idText) : NaN;
  const isNumber = Number.isFinite(orderId);
  const { data: order, isLoading, isError, isFetching, refetch } = useOrderDetailQuery({ id: idText }, isNumber);
  const reasons = useTransferReasons();

  const [step, setStep] = useState<Step>(1);
  // The buttons of all steps are in the same place, and the last one moves the dishes: a second tap must not hit it.
  useTapGuard(step);
  const [picks, setPicks] = useState(nothingPicked);
  // A snapshot from the moment of the tap. What the move uses is destTable below.
  const [selected, setSelected] = useState<PickedTable>();
  const [reasonCode, setReasonCode] = useState<string>();
  const [text, setText] = useState('');
  /** The lines by id, as they were when the person last picked them or was shown what others had taken. */
  const pickedFrom = useRef(new Map<number, SavedOrderProduct>());
  // The change is applied through React's updater, so quick taps build on each other: two taps on
  // plus from 1 give 3, where a value captured at render could give 2. The empty dependency list
  // keeps pick stable, and with it the two callbacks below that the memoised rows rely on.
  const pick = useCallback((line: SavedOrderProduct, change: (known: Picks) => Picks) => {
    pickedFrom.current.set(line.id, line);
    setPicks(change);
  }, []);
  const toggle = useCallback((line: SavedOrderProduct) => pick(line, (known) => toggled(known, line)), [pick]);
  const bump = useCallback(
    (line: SavedOrderProduct, by: 1 | -1) => pick(line, (known) => bumped(known, line, by)),
    [pick],
  );

  // The hook runs here and not inside the second step because its tables are also needed in the
  // third. The flag is true during step 2 alone.
  const map = useMoveTables(order?.restaurant?.id, step === 2);
  // From the latest list: the table may have got another order since it was chosen.
  const destTable = map.tables.find(({ id }) => id === selected?.id) ?? selected;
  // Undefined until a table with an open order is chosen, and again if the latest list shows that
  // table without one. The button of step 2 is disabled then.
  const toId = destTable?.order_table?.id;

  const items = pickableLines(order?.orderProducts);
  const picked = pickedLines(items, picks);
  const totals = moveTotals(picked);
  const money = formatMoney({ num: totals.money, currency: 'đ' });
  // Looked up by code in the latest list, so a reason that a reload no longer contains counts as
  // not chosen.
  const reason = reasons.data?.find(({ code }) => code === reasonCode);
  // Has no value while something is missing, and the confirm button is disabled for that time. An
  // unsettled earlier move gets the button in step 3 only while there is no complete new one.
  const move = toMove({ fromId: orderId, picked, toId, reason, text });
  const { isMoving, unsettled, confirm } = useMove({
    // The picks refer to lines that may have changed, so they are dropped and the person starts at
    // the dishes. The table, reason and text are kept.
    onStale: () => {
      setPicks(nothingPicked);
      setStep(1);
    },
    takenSince: ({ orderProducts }) => {
      // pickedFrom also holds lines that were picked and then cleared again. The filter leaves
      // those out, since a loss there doesn't affect the move.
      const taken = takenSince(
        [...pickedFrom.current.values()].filter(({ id }) => picks.get(id)),
        orderProducts,
      );
      // Must come after the comparison, or the new lines would be compared with themselves. If a
      // picked line went from 5 to 3, the first check compares 5 with 3 and the next one 3 with 3,
      // so the same loss isn't found twice.
      pickedFrom.current = new Map(orderProducts.map((line) => [line.id, line]));
      return taken;
    },
  });

  // Placed below all hooks, which have to run on each render, also while the order loads.
  if (isLoading)
    return (
      <Page>
        <ActivityIndicator size="large" color={colors.primary} style={styles.fill} />
      </Page>
    );

  const subtitles = {
    1: `Từ bàn: ${order ? tableNames(order) : '—'}`,
    2: 'Chọn bàn nhận',
    3: 'Lý do & xác nhận',
  };
  // The header's back button goes from step 3 to 2 to 1 and leaves the screen from there. When a
  // reload fails but an order is present, the steps stay usable under a retry row, which is hidden
  // during the next attempt. The full failure view is for when there is no order.
  return (
    <Page edges={[]}>
      <HrmHeader
        title={`Chuyển món · Bước ${step}/3`}
        subtitle={subtitles[step]}
        subtitleTone="brand"
        onBack={step === 1 ? goBack : () => setStep(step === 3 ? 2 : 1)}
      />
      <KeyboardArea>
        {order && isError && !isFetching && (
          <RetryRow text="Chưa cập nhật được đơn, món có thể đã thay đổi." onRetry={() => void refetch()} />
        )}
        <View style={styles.fill}>
          {isError && !order ? (
            <LoadFailure title="Chưa tải được đơn hàng" onRetry={() => void refetch()} />
          ) : step === 1 || !order ? (
            <StepPickItems items={items} picks={picks} onToggle={toggle} onBump={bump} />
          ) : step === 2 ? (
            <StepPickTable map={map} currentOrderId={orderId} selected={selected} onSelect={setSelected} />
          ) : (
            <StepReason
              order={order}
              destTable={destTable}
              picked={picked}
              reasons={{
                list: reasons.data ?? [],
                isLoading: reasons.isLoading,
                hasFailed: reasons.isError && !reasons.data,
                // The promise is dropped on purpose: the outcome shows up in the state of the
                // query.
                onRetry: () => void reasons.refetch(),
              }}
              reason={reason}
              onPickReason={(code) => setReasonCode(code === reasonCode ? undefined : code)}
              text={text}
              onChangeText={setText}
            />
          )}
        </View>
        <Footer>
          {step === 1 && (
            <>
              <View style={styles.totals}>
                <CText size="small" style={styles.shrink}>
                  Đã chọn {totals.dishes} món · <NumberFormat value={totals.portions} /> phần
                </CText>
                <CText type="semiBold">{money}</CText>
              </View>
              <CButton title="Chọn bàn nhận" fullWidth disabled={!picked.length} onPress={() => setStep(2)} />
            </>
          )}
          {step === 2 && (
            <CButton
              title={destTable ? `Chọn bàn ${destTable.name}` : 'Chọn một bàn nhận'}
              fullWidth
              disabled={!toId}
              onPress={() => setStep(3)}
            />
          )}
          {step === 3 &&
            (unsettled && !move ? (
              <CButton
                title="Kiểm tra lần chuyển trước"
                fullWidth
                loading={isMoving}
                onPress={() => confirm(unsettled.move, unsettled.tableName)}
              />
            ) : (
              <CButton
                title={move ? `Xác nhận chuyển ${money}` : 'Chọn lý do để tiếp tục'}
                fullWidth
                loading={isMoving}
                disabled={!move}
                onPress={() => move && confirm(move, destTable?.name ?? '')}
              />
            ))}
        </Footer>
      </KeyboardArea>
    </Page>
  );
}

/**
 * A component and not a plain wrapper, because useBottomSpace is a hook.
 */
const Footer = ({ children }: { children: ReactNode }) => (
  <View style={[styles.footer, { paddingBottom: useBottomSpace(values.paddingNormal) }]}>{children}</View>
);

/**
 * The shrink style lets the count of dishes wrap in a narrow row, so that it doesn't push the
 * money out of view.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
  footer: {
    gap: values.paddingSmall,
    paddingHorizontal: values.padding,
    paddingTop: values.paddingNormal,
    borderTopWidth: 1,
    borderTopColor: colors.darkBlue08,
  },
  totals: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: values.padding },
});
