/*
 * Shows a scrollable catalogue of PROTO_SCREENS, grouped by actor and then by section, with a row
 * for each screen. A screen counts as built if PROTO_COMPONENTS has an entry under its short. The
 * same test gives the total in the introduction and the badge on the row, so the two agree.
 * Pressing a row hands its short to goProto, whether the screen is built or not.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { HrmIcon, HrmIconChip, PressableView, Text } from '@/components/hrm';
import { Header, Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { PT } from '@/theme/PT';
import { R } from '@/theme/R';
import { PROTO_COMPONENTS } from './protoComponents';
import { goProto } from './protoNavigation';
import { PROTO_SCREENS, type ProtoScreenEntry } from './protoScreens';

/**
 * The order here is the order on the screen. The names must equal the actor of the entries
 * exactly: an entry with another actor would count towards the total but appear nowhere.
 */
const ACTORS = [
  { actor: 'Nhân viên', icon: 'person-outline' },
  { actor: 'Quản lý', icon: 'people-outline' },
] as const;

/** An actor's sections in the order in which they first occur. */
export function sectionsOf(actor: string) {
  // A Map keeps its keys in the order of their first insertion, and setting an existing key again
  // doesn't move it.
  const sections = new Map<string, ProtoScreenEntry[]>();
  // Entries 1, 2 and 3 in sections A, B and A give A with 1 and 3, then B with 2. A section
  // needn't be contiguous in the source list.
  for (const entry of PROTO_SCREENS)
    if (entry.actor === actor) sections.set(entry.section, [...(sections.get(entry.section) ?? []), entry]);
  // Pairs of a section and its entries, ready for map. An actor without entries gives an empty
  // array.
  return [...sections];
}

/**
 * Counts all entries, not just those of the listed actors. It is computed once, when the module
 * loads.
 */
const total = PROTO_SCREENS.length;

export function ProtoGalleryScreen() {
  // filter keeps the entries whose lookup gives something truthy, so a short without a component
  // simply isn't counted.
  const built = PROTO_SCREENS.filter(({ short }) => PROTO_COMPONENTS[short]).length;
  return (
    <Page>
      <Header title="Prototype HRM (Kelvaro)" />
      <ScrollView style={hrmLayout.screen} contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <View style={styles.intro}>
          <Text size={18} weight="semibold">
            Thư viện prototype
          </Text>
          <Text size={13} color="on-surface-variant">
            {`${total} màn (Nhân viên + Quản lý) port từ Kelvaro để xem trước layout/flow. Đã dựng trong ứng dụng: ${built}/${total}. Bản HTML gốc: thư mục prototypes/.`}
          </Text>
        </View>
        {ACTORS.map(({ actor, icon }) => (
          <View key={actor} style={hrmLayout.stack}>
            <View style={hrmLayout.row}>
              <HrmIcon name={icon} color={R.colors.primary} />
              <Text accessibilityRole="header" weight="bold" color="primary">
                {actor.toUpperCase()}
              </Text>
            </View>
            {sectionsOf(actor).map(([section, entries]) => (
              <View key={section} style={styles.card}>
                <Text size={11} weight="bold" color="on-surface-variant" style={styles.section}>
                  {section.toUpperCase()}
                </Text>
                {entries.map((entry) => (
                  <Row key={entry.short} {...entry} first={entry === entries[0]} />
                ))}
              </View>
            ))}
          </View>
        ))}
      </ScrollView>
    </Page>
  );
}

/**
 * The caller sets first by comparing the entry with the first one of its section. That row leaves
 * out the dividing line, which would otherwise stand right below the section title.
 */
const Row = ({ short, title, icon, first }: ProtoScreenEntry & { first: boolean }) => {
  // Turned into a boolean, because only the existence of the component matters here. The row never
  // renders it.
  const built = !!PROTO_COMPONENTS[short];
  return (
    <PressableView onPress={() => goProto(short)} style={styles.row} pressedStyle={styles.pressed}>
      <HrmIconChip icon={icon} color={PT.color.primary.dark} background="primary-container" />
      <View style={[styles.texts, !first && styles.line]}>
        <View style={hrmLayout.fill}>
          <Text size={14} weight="semibold">
            {title}
          </Text>
          <Text size={11} color="on-surface-variant">
            {short}
          </Text>
        </View>
        <View style={[styles.badge, built && styles.built]}>
          <Text size={11} weight="semibold" color={built ? 'success-strong' : 'on-surface-variant'}>
            {built ? 'Đã dựng' : 'HTML'}
          </Text>
        </View>
        <HrmIcon name="chevron-forward" size={18} color={PT.color.grey.g400} />
      </View>
    </PressableView>
  );
};

/**
 * The dividing line belongs to the texts and not to the row, so it starts after the icon and runs
 * to the edge of the card. That is why the row has padding only on the left and the texts have
 * their own on the right. The hidden overflow of the card cuts the background of a pressed row to
 * the rounded corners.
 */
const styles = StyleSheet.create({
  content: { gap: 20, padding: 16, paddingBottom: 32 },
  intro: { gap: 4 },
  card: { overflow: 'hidden', borderRadius: 12, backgroundColor: hrmPalette['surface-container-lowest'] },
  section: { paddingHorizontal: 12, paddingTop: 12, paddingBottom: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: 12 },
  pressed: { backgroundColor: hrmPalette['surface-container'] },
  texts: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 10, paddingRight: 12 },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: hrmPalette['outline-variant'] },
  badge: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 999,
    backgroundColor: hrmPalette['surface-container'],
  },
  built: { backgroundColor: hrmPalette['success-container'] },
});
