/*
 * Loads the promotions of the order named in the route, turns them into rows and sends each change
 * through `usePromotionChange`. Its `isBusy` locks the rows' buttons and the code field together,
 * so a change begun in one place blocks the other. The body is a spinner, a failure with a retry,
 * or the list; if a reload fails with a list already there, a retry row appears above it.
 */
import { Fragment, type ReactNode, useMemo, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CInput } from '@/components/CInput';
import { CText } from '@/components/CText';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Header } from '@/components/layout/Header';
import { Page } from '@/components/layout/Page';
import { SteadyRows } from '@/components/SteadyRows';
import ItemSeparatorComponent from '@/components/widgets/ItemSeparatorComponent';
import { LoadFailure } from '@/components/widgets/LoadFailure';
import { RetryRow } from '@/components/widgets/RetryRow';
import { RefreshControl } from '@/platform/RefreshControl';
import { joinQueries } from '@/services/query/joinQueries';
import { R } from '@/theme/R';
import { useOnRefocus } from '@/hooks/useOnRefocus';
import { useRouteParam } from '@/hooks/useRouteParam';
import { PromotionItem } from './PromotionItem';
import { applyTargetOf, normalizeCode, removeTargetOf, toPromotionRows } from './promotionRows';
import { showPromotionError, useEnginePromotionsQuery } from './useEnginePromotions';
import { usePromotionChange } from './usePromotionChange';

const { colors, values } = R;

/** Applies and removes an order's promotions: those of a list, or one by its typed code. */
export function PromotionsModal() {
  const orderId = useRouteParam('orderId');
  const query = useEnginePromotionsQuery(orderId);
  const { data, isRefetching } = query;
  const { isLoading, isError, hasFailed, onRetry, refresh } = joinQueries(query);
  // Without an order there is nothing to reload. The outcome is ignored here, whereas `pull`
  // reports a failure, because there the user asked for the reload.
  useOnRefocus(() => orderId && void refresh());
  // Depends on the list alone, so other changes in the answer don't rebuild the rows. Before the
  // first answer it yields an empty array.
  const rows = useMemo(() => toPromotionRows(data?.promotions), [data?.promotions]);
  const { isBusy, apply, remove } = usePromotionChange(orderId);

  const pull = async () => {
    if (!(await refresh())) showPromotionError('Chưa tải lại được ưu đãi. Kiểm tra kết nối mạng rồi thử lại.');
  };

  // Loading is tested before failure. A failure without an order id falls through to the list and
  // its empty text, as a retry would have no order to ask for. That text is the engine's own
  // reason if it sent one; `||` also replaces an empty reason. With `keyboardShouldPersistTaps`, a
  // tap on a row's button works while the keyboard is open instead of only closing it. When
  // promotion 5 is applied, its key goes from `p5 false` to `p5 true`.
  return (
    <Page>
      <Header title="Chương trình ưu đãi" isWhite bottomLine />
      <KeyboardArea>
        <CodeRow isBusy={isBusy} canApply={!!orderId} onApply={(code) => apply({ code })} />
        {!!data && hasFailed && !isRefetching && <RetryRow text="Danh sách ưu đãi có thể đã cũ." onRetry={onRetry} />}
        {isLoading ? (
          <Centre>
            <ActivityIndicator size="large" color={colors.primary} />
            <CText>Đang tải...</CText>
          </Centre>
        ) : isError && orderId ? (
          <LoadFailure title="Chưa tải được ưu đãi" onRetry={onRetry} />
        ) : (
          <ScrollView
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.list}
            refreshControl={
              <RefreshControl refreshing={isRefetching} onRefresh={() => void pull()} colors={[colors.primary]} />
            }
          >
            <SteadyRows>
              {rows.map((row) => (
                // A new key when it is applied: "remove" then replaces "apply", and `SteadyRows` ignores a second tap.
                <Fragment key={`${row.key} ${row.applied}`}>
                  <PromotionItem
                    row={row}
                    rows={rows}
                    isBusy={isBusy}
                    onApply={() => void apply(applyTargetOf(row))}
                    onRemove={() => void remove(removeTargetOf(row))}
                  />
                  <ItemSeparatorComponent />
                </Fragment>
              ))}
            </SteadyRows>
            {!rows.length && (
              <Centre>
                <CText lineHeight="medium" color={colors.darkBlue64} style={styles.centred}>
                  {data?.reason_message || 'Hiện chưa có ưu đãi nào áp được cho đơn này.'}
                </CText>
              </Centre>
            )}
          </ScrollView>
        )}
      </KeyboardArea>
    </Page>
  );
}

/**
 * The result of `onApply` decides what happens to the typed code: true clears the field, false
 * leaves it to be corrected.
 */
type CodeProps = { isBusy: boolean; canApply: boolean; onApply: (code: string) => Promise<boolean> };

function CodeRow({ isBusy, canApply, onApply }: CodeProps) {
  const [text, setText] = useState('');
  // The field keeps the text as typed, while the normalized form is sent: " velm " goes out as
  // "VELM". Blanks alone give an empty string, which counts as no code.
  const code = normalizeCode(text);
  const isReady = !!code && canApply && !isBusy;
  const apply = async () => {
    // The keyboard's submit key doesn't pass through the button and its `disabled`, so readiness
    // has to be checked here as well.
    if (isReady && (await onApply(code))) setText('');
  };
  // The field is locked during a change, so that clearing it afterwards can't wipe out something
  // typed in the meantime.
  return (
    <View style={styles.codeRow}>
      <CInput
        placeholder="Nhập mã khuyến mãi"
        autoCapitalize="characters"
        returnKeyType="done"
        editable={!isBusy}
        value={text}
        onChangeText={setText}
        onSubmitEditing={() => void apply()}
        style={styles.code}
        focusStyle={styles.focused}
      />
      <CButton title="Áp mã" disabled={!isReady} onPress={() => void apply()} />
    </View>
  );
}

const Centre = ({ children }: { children: ReactNode }) => <View style={styles.centre}>{children}</View>;

/**
 * `list` stretches the scroll content to at least the height of the view and `centre` fills it,
 * which puts the empty text in the middle; without the first, it would sit at the top. `minWidth:
 * 0` lets the code field shrink and leave room for its button.
 */
const styles = StyleSheet.create({
  codeRow: { flexDirection: 'row', gap: values.paddingSmall, padding: values.padding },
  code: {
    flex: 1,
    minWidth: 0,
    height: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.darkBlue16,
    borderRadius: values.borderRadius,
  },
  focused: { borderColor: colors.primary },
  list: { flexGrow: 1 },
  centre: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: values.padding, padding: 24 },
  centred: { textAlign: 'center' },
});
