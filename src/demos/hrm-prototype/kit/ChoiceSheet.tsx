/*
 * Two halves of a picker: a card that shows the current choice, and a sheet that lists all choices
 * with the current one marked. Neither keeps state, so the caller holds the chosen id and the
 * visibility. A press on the card should make the caller set `visible`; a press on a row reports
 * its id through `onChoose`.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';
import { ProtoSheet } from './ProtoSheet';
import { Sign, type SignOf, SignTile } from './Sign';

/**
 * `hex` has to be a colour of the form `#RRGGBB`, because the sheet appends two digits for the
 * opacity: `26` is 38 of 255, about 15%. A short form or an `rgba()` text would give an invalid
 * colour there.
 */
type Tone = { hex: string; bg: string };
/**
 * `Id` keeps the caller's union of ids, so `chosen` and `onChoose` are checked against the same
 * ids as the list.
 */
type Choice<Id extends string> = { id: Id; icon: string; label: string; text: string };

type CardProps = Pick<Choice<string>, 'icon' | 'label' | 'text'> & { tone: Tone; end: SignOf; onPress: () => void };

/** Shows what is chosen. A press opens the `ChoiceSheet`. */
export const ChosenCard = ({ icon, label, text, tone, end, onPress }: CardProps) => (
  <Pressable
    accessibilityRole="button"
    onPress={onPress}
    style={[styles.card, { borderColor: tone.hex, backgroundColor: tone.bg }]}
  >
    <Sign icon={icon} color={tone.hex} />
    <View style={styles.texts}>
      <Text size={14} weight="bold" color={tone.hex}>
        {label}
      </Text>
      <Text size={12} color={PT.color.grey.g600}>
        {text}
      </Text>
    </View>
    <Sign icon={end} size={16} color={PT.color.grey.g500} />
  </Pressable>
);

type Props<Id extends string> = {
  title: string;
  visible: boolean;
  choices: readonly Choice<Id>[];
  chosen: Id;
  tone: Tone;
  /** The icon at the right of the chosen row. */
  tick: SignOf;
  /**
   * Also called for the row that is already chosen. The press doesn't call `onClose`, so the
   * caller has to hide the sheet here if a choice should end it.
   */
  onChoose: (id: Id) => void;
  onClose: () => void;
  modal?: boolean;
};

/**
 * Title, visibility, `onClose` and `modal` go on to `ProtoSheet` unchanged through `sheet`.
 */
export const ChoiceSheet = <Id extends string>({ choices, chosen, tone, tick, onChoose, ...sheet }: Props<Id>) => (
  <ProtoSheet veil="rgba(0,0,0,0.4)" {...sheet}>
    <View>
      {choices.map(({ id, icon, label, text }) => {
        // If `chosen` matches no id, all rows stay grey and no tick appears.
        const isChosen = id === chosen;
        return (
          <Pressable
            key={id}
            accessibilityRole="button"
            aria-selected={isChosen}
            onPress={() => onChoose(id)}
            style={[styles.row, isChosen && { backgroundColor: tone.bg }]}
          >
            <SignTile
              icon={icon}
              tile={36}
              size={18}
              color={isChosen ? tone.hex : PT.color.grey.g500}
              bg={isChosen ? `${tone.hex}26` : PT.color.grey.g200}
            />
            <View style={styles.texts}>
              <Text size={14} weight="semibold" color={isChosen ? tone.hex : PT.color.text.primary}>
                {label}
              </Text>
              <Text size={12} color={PT.color.grey.g500}>
                {text}
              </Text>
            </View>
            {isChosen && <Sign icon={tick} size={18} color={tone.hex} />}
          </Pressable>
        );
      })}
    </View>
  </ProtoSheet>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderWidth: 1.5,
    borderRadius: 14,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingHorizontal: 8,
    paddingVertical: 8,
    borderRadius: 12,
  },
  texts: { flex: 1 },
});
