/*
 * Takes a person from the totals of their collected cash to a handover request, and then to its
 * confirmation or cancellation. handoverView chooses what to show from three things: the loaded
 * info, the request just created on this screen and whether the person may confirm handovers. Its
 * kind selects the content and its buttons list selects the footer. Pressing a button runs a step
 * of useHandoverSteps, whose callback changes the created request or reloads the query, and the
 * next render chooses the view anew.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import QRCode from 'react-native-qrcode-svg';
import { CText } from '@/components/CText';
import { HrmIcon } from '@/components/hrm';
import { besideBackButton, FloatingBackPage } from '@/components/layout/FloatingBackPage';
import { useBackOnce } from '@/hooks/useBackOnce';
import FooterButton from '@/components/widgets/FooterButton';
import { OutdatedRow } from '@/components/widgets/OutdatedRow';
import type { HandoverInfo } from '@/services/apis/paymentApi';
import { TONE_CHIP_BG, TONE_TEXT } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import { toMoneyNumber } from '@/utils/money';
import {
  type CreatedHandover,
  handoverAmounts,
  handoverCode,
  type HandoverRequest,
  handoverView,
  netAmount,
  stillCreated,
} from './handoverRules';
import { amountText } from './handoverTexts';
import { MoneyRow, Notice, RowsCard, MoneySection } from './MoneyRows';
import { UnloadedPage } from './UnloadedPage';
import { useCodeTime } from './useCodeTime';
import { type CancelTexts, useHandoverSteps } from './useHandoverSteps';
import { useMayConfirmHandover } from './useMayConfirmHandover';
import { useOwnHandover } from './useOwnHandover';

const { colors, values } = R;

/**
 * The wording for steps.cancel: the question to ask first, then the message for success or
 * failure.
 */
const cancelTexts: CancelTexts = {
  title: 'Xác nhận',
  question: 'Bạn có chắc muốn hủy yêu cầu bàn giao? Bạn có thể tiếp tục thu tiền sau khi hủy.',
  yes: 'Hủy bàn giao',
  done: 'Đã hủy yêu cầu bàn giao. Bạn có thể tiếp tục thu tiền.',
  failure: 'Không thể hủy bàn giao. Vui lòng thử lại.',
};

/** Requests the handover of the session's cash, then shows the QR code that a manager scans to confirm it. */
export function HandoverCashScreen() {
  // Affects three things below: the view with its buttons, the time for the code, and whether a QR
  // code is shown at all.
  const isManager = useMayConfirmHandover();
  // Holds the request made from this screen, so that it can be shown without waiting for the query
  // to return it. It is let go after a confirmation or cancellation, or when stillCreated no
  // longer upholds it against the query.
  const [created, setCreated] = useState<CreatedHandover>();
  const drop = () => setCreated(undefined);
  const backOnce = useBackOnce();
  // The callback forgets the created request before going back, so the screen doesn't keep showing
  // a handover that useOwnHandover has reported as over.
  const query = useOwnHandover(() => {
    drop();
    backOnce();
  });
  const steps = useHandoverSteps(query);

  const info = query.data;
  // Undefined if nothing was created, or if stillCreated gives the request up. The rest of this
  // render uses current, not created, which may be out of date.
  const current = created && stillCreated(created, query);
  // Setting state while rendering makes React run this component again at once, before its
  // children. The comparison ends the repetition, so stillCreated has to return the very same
  // object as long as the request holds: a copy would differ every time and loop.
  if (current !== created) setCreated(current);
  const view = handoverView(info, current, isManager);
  // This time goes into the QR text along with the request's code. A manager gets no QR code, so
  // for them it isn't used.
  const codeTime = useCodeTime(view, isManager);
  // Stands after all hooks, as their order must not change between renders. Missing info alone
  // isn't enough to stop here: a request that was just created can be shown without it.
  if (!info && !current) return <UnloadedPage query={query} failure="Chưa tải được thông tin bàn giao" />;

  if (view.kind === 'pending' || view.kind === 'created') {
    // Only these two kinds of view carry a request, so the kind has to be checked before it is
    // read.
    const { request, buttons } = view;
    return (
      <FloatingBackPage>
        <ScrollView contentContainerStyle={styles.content}>
          <RequestContent
            request={request}
            isCreated={view.kind === 'created'}
            code={isManager ? undefined : handoverCode(request.code, codeTime)}
          />
        </ScrollView>
        <OutdatedRow query={query} />
        {buttons.includes('confirm') && (
          <FooterButton
            title={`Xác nhận nhận ${amountText(request.cash)}`}
            style={styles.footer}
            isRequesting={steps.sending === 'confirm'}
            onPress={() =>
              steps.confirm(request.code, request.cash, () => {
                // Dropped before the reload, so that the page follows the query again and doesn't
                // hold on to a request that has been confirmed.
                drop();
                void query.refetch();
              })
            }
          />
        )}
        {buttons.includes('cancel') && (
          <FooterButton
            title="Hủy yêu cầu bàn giao"
            style={styles.footer}
            buttonStyle={styles.danger}
            isRequesting={steps.sending === 'cancel'}
            onPress={() => steps.cancel(request.code, cancelTexts, drop)}
          />
        )}
      </FloatingBackPage>
    );
  }

  // The same amount stands in the button's title and is sent with the request, so the person hands
  // over the figure they have read. On success setCreated receives the new request, which switches
  // the page to it.
  const { cash } = handoverAmounts(info);
  return (
    <FloatingBackPage>
      <ScrollView contentContainerStyle={styles.content}>
        {view.kind === 'nothing' ? <NothingContent info={info} /> : <CollectingContent info={info} />}
      </ScrollView>
      <OutdatedRow query={query} />
      {view.buttons.includes('request') && (
        <FooterButton
          title={`Bàn giao ${amountText(cash)}`}
          style={styles.footer}
          isRequesting={steps.sending === 'request'}
          onPress={() => steps.request(cash, setCreated)}
        />
      )}
    </FloatingBackPage>
  );
}

/** Managers get no code: they confirm their own handover. */
function RequestContent({ request, isCreated, code }: { request: HandoverRequest; isCreated: boolean; code?: string }) {
  // A request just created here is announced in green as a success; one that was found already
  // waiting gets the warning colours.
  const tone = isCreated ? 'success' : 'warning';
  // Used only when there is a code to scan. Otherwise the banner says that the person can confirm
  // the handover themselves.
  const scanText = isCreated
    ? 'Vui lòng để quản lý quét QR code để xác nhận'
    : 'Quản lý cần quét QR để xác nhận nhận tiền';
  // A missing code changes two places: the text of the banner, and the section at the bottom,
  // where a notice takes the place of the QR code. The non-cash amount is shown only for a request
  // that was already waiting, and only above zero.
  return (
    <>
      <View style={besideBackButton}>
        <Notice
          icon={isCreated ? 'checkmark-circle' : 'time-outline'}
          color={TONE_TEXT[tone]}
          background={TONE_CHIP_BG[tone]}
          title={isCreated ? 'Yêu cầu bàn giao đã tạo' : 'Đang chờ xác nhận'}
          text={code ? scanText : 'Bạn có thể tự xác nhận nhận tiền bàn giao'}
        />
      </View>
      <MoneySection title="Thông tin bàn giao">
        <View style={styles.rows}>
          <MoneyRow label="Mã bàn giao:" value={request.code} type="bold" isText />
          <MoneyRow label="Tiền mặt:" value={amountText(request.cash)} type="bold" color={TONE_TEXT.brand} />
          {!isCreated && request.nonCash > 0 && (
            <MoneyRow label="Không tiền mặt:" value={amountText(request.nonCash)} />
          )}
        </View>
      </MoneySection>
      {code ? (
        <View style={styles.codeSection}>
          <CText type="bold" accessibilityRole="header">
            Mã QR bàn giao
          </CText>
          {isCreated && (
            <CText size="small" color={colors.slate600} style={styles.centred}>
              Quản lý quét mã này để xác nhận bàn giao
            </CText>
          )}
          <View accessible accessibilityRole="image" accessibilityLabel={code} style={styles.code}>
            <QRCode value={code} size={200} color="black" backgroundColor="white" />
          </View>
        </View>
      ) : (
        <Notice
          icon="information-circle-outline"
          color={TONE_TEXT.info}
          text="Vì bạn có quyền quản lý, bạn có thể tự xác nhận nhận tiền bàn giao của chính mình mà không cần quét QR code."
        />
      )}
    </>
  );
}

/**
 * Shown when there is nothing to hand over, yet it still lists the totals, because card payments
 * or tips may have been collected. info may be undefined; the line under the heading then says
 * that there is no session, as it does when info holds none.
 */
function NothingContent({ info }: { info?: HandoverInfo }) {
  const { cash, nonCash, change, tips, total } = handoverAmounts(info);
  return (
    <>
      <View style={styles.nothing}>
        <HrmIcon name="cash-outline" size={48} color={colors.slate400} />
        <CText type="bold" size="large" accessibilityRole="header" style={styles.centred}>
          Không có tiền mặt để bàn giao
        </CText>
        <CText color={colors.slate600}>{info?.session ? 'Phiên thu tiền hiện tại' : 'Chưa có phiên thu tiền'}</CText>
      </View>
      <RowsCard>
        <MoneyRow label="Tổng đã thu:" value={amountText(total)} />
        <MoneyRow label="Tiền mặt cần bàn giao:" value={amountText(cash)} />
        <MoneyRow label="Không tiền mặt (audit):" value={amountText(nonCash)} />
        {change > 0 && <MoneyRow label="Tiền thối:" value={amountText(change)} color={TONE_TEXT.warning} />}
        <MoneyRow label="Tips (bạn giữ):" value={amountText(tips)} />
      </RowsCard>
    </>
  );
}

/**
 * Shows what the session has collected so far, with the cash to hand over standing out from the
 * amounts that are only recorded or that the person keeps. Change given to customers has its row
 * only above zero.
 */
function CollectingContent({ info }: { info?: HandoverInfo }) {
  const { cash, nonCash, change, tips, total } = handoverAmounts(info);
  // The fallback covers both missing info and missing breakdown. With an empty list the whole
  // section is left out, heading included. The rows are keyed by position, which suits them as
  // they hold no state of their own.
  const methods = info?.payment_breakdown ?? [];
  return (
    <>
      <View style={[besideBackButton, styles.heading]}>
        <CText type="bold" size="x-large" accessibilityRole="header">
          Tiền mặt cần bàn giao
        </CText>
      </View>
      <MoneySection title="Thông tin tổng hợp">
        <RowsCard>
          <MoneyRow label="Tổng đã thu:" value={amountText(total)} />
          <MoneyRow
            label="Tiền mặt (bàn giao):"
            value={amountText(cash)}
            type="bold"
            size="large"
            color={TONE_TEXT.brand}
          />
          <MoneyRow label="Không tiền mặt (audit):" value={amountText(nonCash)} />
          {change > 0 && <MoneyRow label="Tiền thối:" value={amountText(change)} color={TONE_TEXT.warning} />}
          <MoneyRow label="Tips (bạn giữ):" value={amountText(tips)} color={TONE_TEXT.success} />
        </RowsCard>
      </MoneySection>
      {methods.length > 0 && (
        <MoneySection title="Chi tiết theo PTTT">
          <RowsCard>
            {methods.map((row, index) => (
              <MethodRow key={index} row={row} />
            ))}
          </RowsCard>
        </MoneySection>
      )}
      <Notice
        icon="information-circle-outline"
        color={TONE_TEXT.info}
        text="Chỉ tiền mặt cần bàn giao cho quản lý. Thanh toán không tiền mặt chỉ ghi nhận để audit. Tips bạn được giữ lại. Tiền thối cho khách đã được trừ khỏi số tiền bàn giao."
      />
    </>
  );
}

/**
 * Shows the result of netAmount for one payment method, with tips and change as indented rows
 * below if they are above zero. A method without a name gets a dash. The amounts pass through
 * toMoneyNumber before they are compared, as the raw fields may not be numbers.
 */
function MethodRow({ row }: { row: NonNullable<HandoverInfo['payment_breakdown']>[number] }) {
  const { payment_method_name, is_cash, tip_amount, returned_amount } = row;
  return (
    <View style={styles.rows}>
      <View style={styles.method}>
        <HrmIcon name={is_cash ? 'cash-outline' : 'card-outline'} size={20} color={colors.slate600} />
        <View style={styles.fill}>
          <MoneyRow label={`${payment_method_name || '—'}:`} value={amountText(netAmount(row))} />
        </View>
      </View>
      {toMoneyNumber(tip_amount) > 0 && (
        <MoneyRow label="- Tips:" value={amountText(tip_amount)} color={TONE_TEXT.success} isIndented />
      )}
      {toMoneyNumber(returned_amount) > 0 && (
        <MoneyRow label="- Tiền thối:" value={amountText(returned_amount)} color={TONE_TEXT.warning} isIndented />
      )}
    </View>
  );
}

/**
 * The padding and white background of code leave a blank margin around the QR pattern, which
 * scanners need to tell it from its surroundings. danger is given as buttonStyle, so it recolours
 * the cancel button itself and not the footer around it.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { gap: 12, paddingHorizontal: values.padding, paddingTop: 8, paddingBottom: 16 },
  heading: { justifyContent: 'center' },
  rows: { gap: 4 },
  method: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  centred: { textAlign: 'center' },
  codeSection: { alignItems: 'center', gap: 6 },
  code: {
    padding: 13,
    borderRadius: 5,
    borderWidth: 1,
    borderColor: colors.slate300,
    backgroundColor: 'white',
  },
  nothing: { alignItems: 'center', gap: 8, paddingTop: 48, paddingBottom: 12 },
  footer: { paddingVertical: 6 },
  danger: { backgroundColor: colors.red },
});
