/*
 * Lets a manager hand approval of requests to someone else for a period, cancel that arrangement,
 * and look at past ones. The screen owns all the state: one flag decides between the active card
 * and the empty panel, two more open the create sheet and the cancel dialog, and the form draft is
 * passed down to the sheet. The sheet reports edits as partial changes that the screen merges into
 * the draft. Submitting shows a busy state for a second, then closes the sheet, turns the active
 * card on and clears the draft.
 */
import Check from 'lucide-react-native/icons/check';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { withToggled } from '@/utils/withToggled';
import {
  ActionButton,
  Caption,
  Choices,
  Face,
  Field,
  layout,
  Lines,
  OutlineButton,
  Panel,
  Pill,
  ProtoFrame,
  ProtoHeader,
  ProtoSheet,
  PT,
  ReasonField,
  Sign,
  SignTile,
  Text,
} from '../kit';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';

const { primary, status, error, grey, text } = PT.color;
/**
 * Shared by the sheet and the dialog so that both dim the screen behind them equally.
 */
const VEIL = 'rgba(0,31,63,0.48)';

const DELEGATE_CANDIDATES = [PEOPLE[29], PEOPLE[42], PEOPLE[17]];
/**
 * Derived from the candidates, so the form accepts the same kind of record that the list offers.
 */
type Delegate = (typeof DELEGATE_CANDIDATES)[number];

/**
 * These strings serve as keys, labels and stored values at once, so they must stay distinct. The
 * length of this list is also how the sheet recognises that everything is selected.
 */
const DELEGATION_TYPES = ['Nghỉ phép', 'Tăng ca', 'Chỉnh công', 'Đổi ca'];
/**
 * A shortcut in the chip row and not a type of its own: choosing it stores the four real types,
 * and its key "all" never enters the form.
 */
const ALL_TYPES = { key: 'all', label: 'Tất cả', color: text.primary };

/**
 * Both the active card and the text of the cancel dialog read this record, which keeps the name in
 * the two places the same. Whether it is shown at all depends on hasActive.
 */
const ACTIVE_DELEGATION = {
  delegate: PEOPLE[29],
  types: ['Nghỉ phép', 'Tăng ca'],
  from: '20/05/2026',
  to: '25/05/2026',
  reason: 'Đi công tác Hà Nội 5 ngày',
};

/**
 * Entries hold the delegate's name as text, unlike the active record, which holds the whole
 * person. The types are display text too, so "Tất cả" is written out here and has no link to the
 * "all" key.
 */
const DELEGATION_HISTORY = [
  { id: 'h1', delegate: PEOPLE[42].name, from: '01/04/2026', to: '03/04/2026', types: ['Tất cả'] },
  { id: 'h2', delegate: PEOPLE[17].name, from: '12/03/2026', to: '14/03/2026', types: ['Nghỉ phép'] },
];

/**
 * The list of types is readonly because the form may hold DELEGATION_TYPES itself; changing it in
 * place would alter the choices on offer.
 */
type Form = { delegate: Delegate | null; types: readonly string[]; from: string; to: string; reason: string };
/**
 * Serves as both the first draft and the value restored after submitting. Edits build a new object
 * by spreading, so this one stays empty.
 */
const EMPTY: Form = { delegate: null, types: [], from: '', to: '', reason: '' };

export default function ManagerDelegation() {
  const goProto = useProtoNav();
  const [hasActive, setHasActive] = useState(true);
  const [isCreating, setIsCreating] = useState(false);
  // The dialog is given no close handler, unlike the create sheet, so the screen closes it only
  // through its two buttons.
  const [isCancelling, setIsCancelling] = useState(false);
  const [isSubmitted, setIsSubmitted] = useState(false);
  // Closing the sheet leaves the draft alone: a manager who backs out and opens it again finds the
  // same entries. Only a completed submit resets it.
  const [form, setForm] = useState(EMPTY);
  const create = () => setIsCreating(true);

  // The busy flag is set before the timer so that the button changes at once. The remaining
  // updates wait 1000 ms and belong together: clearing the draft earlier would empty the fields
  // while the sheet is still open.
  const submit = () => {
    setIsSubmitted(true);
    setTimeout(() => {
      setIsCreating(false);
      setHasActive(true);
      setIsSubmitted(false);
      setForm(EMPTY);
    }, 1000);
  };

  // Each edit is merged over the draft of the current render, so untouched fields survive. Two
  // fields that change in the same event should go into one call, since a second call would start
  // from the same old draft and undo the first.
  return (
    <ProtoFrame
      header={
        <ProtoHeader
          boxed
          icon="solar:arrow-left-bold-duotone"
          onBack={() => goProto('MANAGER-HOME')}
          title="Ủy quyền duyệt đơn"
          text="Khi bạn vắng mặt"
        />
      }
      over={
        <>
          <CreateSheet
            visible={isCreating}
            isSubmitted={isSubmitted}
            form={form}
            onChange={(change) => setForm({ ...form, ...change })}
            onClose={() => setIsCreating(false)}
            onSubmit={submit}
          />
          <ProtoSheet dialog visible={isCancelling} veil={VEIL}>
            <Lines
              size={17}
              title="Hủy ủy quyền?"
              text={`${ACTIVE_DELEGATION.delegate.name} sẽ không còn nhận đơn thay bạn sau khi xác nhận.`}
            />
            <View style={layout.columns}>
              <OutlineButton share={1} label="Giữ lại" color={grey.g700} onPress={() => setIsCancelling(false)} />
              <ActionButton
                share={1}
                label="Xác nhận hủy"
                bg={error.dark}
                onPress={() => {
                  // Cancelling hides the card and leaves the record as it is; a later submit sets
                  // the flag again.
                  setHasActive(false);
                  setIsCancelling(false);
                }}
              />
            </View>
          </ProtoSheet>
        </>
      }
    >
      {hasActive ? (
        <>
          <ActiveCard onCancel={() => setIsCancelling(true)} />
          <ActionButton
            icon="solar:add-bold-duotone"
            label="Tạo ủy quyền mới"
            color={primary.dark}
            bg={primary.lighter}
            border={primary.main}
            onPress={create}
          />
        </>
      ) : (
        <Panel style={styles.empty}>
          <SignTile round icon="solar:user-check-bold-duotone" color={primary.main} bg={primary.lighter} tile={64} />
          <Text size={16} weight="bold" color={text.primary}>
            Không có ủy quyền nào
          </Text>
          <Text size={13} color={grey.g600} style={layout.textCenter}>
            Thiết lập ủy quyền khi bạn nghỉ phép hoặc đi công tác
          </Text>
          <ActionButton label="Tạo ủy quyền mới" onPress={create} />
        </Panel>
      )}
      <Caption color={grey.g500}>Lịch sử ủy quyền</Caption>
      {DELEGATION_HISTORY.map(({ id, delegate, from, to, types }) => (
        <Panel key={id} row>
          <SignTile round icon="solar:user-bold-duotone" color={grey.g500} bg={grey.g200} />
          <Lines
            title={delegate}
            titleColor={grey.g600}
            text={`${from} → ${to} · ${types.join(', ')}`}
            textColor={grey.g500}
          />
          <Pill text="Hết hạn" color={status.dayoff} bg={status.dayoffBg} />
        </Panel>
      ))}
    </ProtoFrame>
  );
}

/**
 * Only asks for cancellation. The press opens the confirmation dialog, and the flag changes after
 * the manager confirms there.
 */
function ActiveCard({ onCancel }: { onCancel: () => void }) {
  const { delegate, types, from, to, reason } = ACTIVE_DELEGATION;
  return (
    <>
      <Caption color={grey.g500}>Đang ủy quyền</Caption>
      <Panel border={status.working} shadow="card">
        <View style={layout.row}>
          <View>
            <Face size="lg" img={delegate.img} />
            <View style={styles.tick}>
              <Sign icon={Check} size={8} color="#FFFFFF" strokeWidth={3} />
            </View>
          </View>
          <Lines size={15} title={delegate.name} text={delegate.role} />
          <Pill text="Đang hiệu lực" color={status.working} bg={status.workingBg} />
        </View>
        <View style={layout.row}>
          <Sign icon="solar:calendar-bold-duotone" size={16} color={grey.g500} />
          <Text size={13} color={text.primary}>{`${from} → ${to}`}</Text>
        </View>
        <View style={layout.row}>
          <Sign icon="solar:document-text-bold-duotone" size={16} color={grey.g500} />
          <View style={[layout.wrap, layout.shrink]}>
            {types.map((type) => (
              <Pill key={type} text={type} color={primary.dark} bg={primary.lighter} />
            ))}
          </View>
        </View>
        <View style={layout.row}>
          <Sign icon="solar:chat-round-dots-bold-duotone" size={16} color={grey.g500} />
          <Text size={13} color={grey.g600} style={[layout.shrink, styles.quote]}>{`"${reason}"`}</Text>
        </View>
        <ActionButton
          icon="solar:close-circle-bold-duotone"
          label="Hủy ủy quyền"
          color={error.dark}
          bg={error.lighter}
          border={error.main}
          onPress={onCancel}
        />
      </Panel>
    </>
  );
}

type SheetProps = {
  visible: boolean;
  isSubmitted: boolean;
  form: Form;
  /**
   * Takes just the fields that changed, for example a new start date alone; the parent keeps the
   * rest.
   */
  onChange: (change: Partial<Form>) => void;
  onClose: () => void;
  onSubmit: () => void;
};

/**
 * Keeps no state of its own, so what it shows is the parent's draft. When all four types are
 * selected, "all" is added to the highlighted keys, so five chips light up; removing one type
 * brings the count to three and turns that chip off as well. Pressing "all" selects the full list
 * and does not clear it when everything is already chosen.
 */
function CreateSheet({ visible, isSubmitted, form, onChange, onClose, onSubmit }: SheetProps) {
  const { delegate, types, from, to, reason } = form;
  // Requires a delegate, at least one type, some text in both date fields and a reason of 5
  // characters or more. With a reason of 4 characters the button stays disabled; there is no hint,
  // so this line is where the limit lives.
  const canSubmit = !!delegate && types.length > 0 && !!from && !!to && reason.length >= 5;

  return (
    <ProtoSheet
      visible={visible}
      veil={VEIL}
      onClose={onClose}
      footer={
        <>
          <OutlineButton share={1} label="Hủy" onPress={onClose} />
          <ActionButton
            share={1}
            label={isSubmitted ? 'Đang kích hoạt...' : 'Kích hoạt ủy quyền'}
            disabled={!canSubmit}
            busy={isSubmitted}
            onPress={onSubmit}
          />
        </>
      }
    >
      <Lines size={18} title="Tạo ủy quyền mới" text="Không transitive — người được ủy quyền không thể ủy tiếp" />
      <Caption>Người nhận ủy quyền</Caption>
      {DELEGATE_CANDIDATES.map((candidate) => {
        // Compares by identity, which works because the draft stores the very object taken from
        // this list. A copied person with equal fields would not be highlighted.
        const isChosen = candidate === delegate;
        // Pressing the chosen person again selects them again, so a delegate can be replaced but
        // not cleared here. The portrait number is the key and must differ between candidates. The
        // selected state is also exposed to assistive technology, as colour and tick are visual
        // only.
        return (
          <Pressable
            key={candidate.img}
            accessibilityRole="button"
            aria-selected={isChosen}
            onPress={() => onChange({ delegate: candidate })}
            style={[layout.row, styles.candidate, isChosen && styles.chosen]}
          >
            <Face size="sm" img={candidate.img} />
            <Lines title={candidate.name} text={candidate.role} />
            {isChosen && <Sign icon={Check} size={18} color={primary.main} />}
          </Pressable>
        );
      })}
      <Caption>Loại đơn được ủy quyền</Caption>
      <Choices
        wrap
        choices={[...DELEGATION_TYPES.map((type) => ({ key: type, label: type })), ALL_TYPES]}
        chosen={types.length === DELEGATION_TYPES.length ? [...types, ALL_TYPES.key] : types}
        onChoose={(type) => onChange({ types: type === ALL_TYPES.key ? DELEGATION_TYPES : withToggled(types, type) })}
      />
      <Caption>Khoảng thời gian</Caption>
      <View style={layout.columns}>
        <Field half label="Từ ngày" placeholder="dd/mm/yyyy" value={from} onChange={(day) => onChange({ from: day })} />
        <Field half label="Đến ngày" placeholder="dd/mm/yyyy" value={to} onChange={(day) => onChange({ to: day })} />
      </View>
      <Caption>Lý do đi vắng</Caption>
      <ReasonField
        lines={3}
        value={reason}
        onChange={(typed) => onChange({ reason: typed })}
        placeholder="VD: Đi công tác Hà Nội 5 ngày từ 20/05 đến 25/05..."
      />
    </ProtoSheet>
  );
}

/**
 * The tick is positioned against the view around the portrait, at its lower right corner. A radius
 * of 9 on a size of 18 makes it round, and the border in the paper colour separates it from the
 * photo.
 */
const styles = StyleSheet.create({
  empty: {
    alignItems: 'center',
    paddingVertical: 24,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: grey.g300,
  },
  tick: {
    ...layout.center,
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 18,
    height: 18,
    borderWidth: 2,
    borderColor: PT.color.bg.paper,
    borderRadius: 9,
    backgroundColor: status.working,
  },
  quote: { fontStyle: 'italic' },
  candidate: {
    minHeight: 52,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 1.5,
    borderColor: grey.g200,
    borderRadius: 12,
    backgroundColor: grey.g200,
  },
  chosen: { borderColor: primary.main, backgroundColor: primary.lighter },
});
