/*
 * Assembles the skeleton parts into placeholders for whole screens, and for lists within a screen.
 * The screen variants go through `Screen`, which adds the pulse, the background and an optional
 * foot; the picker and the two plain lists use the pulse directly, so that they fit inside a
 * container. Each variant should get just one pulse, as nested ones would multiply their
 * opacities. Much of the rest is spacing: `Gap` makes up for parts that have no outer margin of
 * their own.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import {
  HrmBoneCircle,
  FormSection,
  HrmBone,
  HrmSkeletonActionBar,
  HrmSkeletonChipBar,
  HrmSkeletonHero,
  HrmSkeletonPeriodNav,
  HrmSkeletonPickerRows,
  HrmSkeletonPulse,
  HrmSkeletonQuotaCard,
  HrmSkeletonRequestCard,
  HrmSkeletonSection,
  HrmSkeletonSectionLabel,
  HrmSkeletonSegments,
  HrmSkeletonStatTiles,
  HrmSkeletonTimeline,
  HrmBonePill,
  HrmBoneCard,
  drawTimes,
  HrmBonePair,
} from './HrmSkeletonParts';

/** What stands above a list: filter chips, segments or the period. */
type ListHeader = 'none' | 'chips' | 'segments' | 'period';

/**
 * The elements take no props, so they are created once and shared by the screens. The `Record`
 * type makes the compiler demand an entry for each new kind of header.
 */
const LIST_HEADER: Record<ListHeader, ReactNode> = {
  none: null,
  chips: <HrmSkeletonChipBar />,
  segments: <HrmSkeletonSegments />,
  period: <HrmSkeletonPeriodNav />,
};

/** `foot` stays at the bottom of the screen, however much stands above it. */
const Screen = ({ children, foot }: { children: ReactNode; foot?: ReactNode }) => (
  <HrmSkeletonPulse style={styles.screen}>
    <View style={styles.content}>{children}</View>
    {foot}
  </HrmSkeletonPulse>
);

/**
 * A spacer instead of a margin, since the distance depends on which parts are shown and not on one
 * part alone.
 */
const Gap = ({ height }: { height: number }) => <View style={{ height }} />;

/**
 * `avatar`, `metaLines` and `withPill` describe the single card and are passed on to it untouched;
 * the others shape the screen.
 */
type CardListProps = {
  rows?: number;
  header?: ListHeader;
  avatar?: boolean;
  metaLines?: number;
  withPill?: boolean;
  withHero?: boolean;
  tiles?: number;
};

/**
 * `card` collects the props that aren't named here, and those left out fall back to the defaults
 * of the request card. The gap before the cards is 12 if they come first, but 4 after another
 * part: chips, for example, already bring a margin of 12, which makes 16.
 */
export const HrmCardListSkeleton = ({
  rows = 4,
  header = 'none',
  withHero = false,
  tiles = 0,
  ...card
}: CardListProps) => (
  <Screen>
    {withHero && <HrmSkeletonHero />}
    {LIST_HEADER[header]}
    {tiles > 0 && (
      <>
        <Gap height={12} />
        <HrmSkeletonStatTiles count={tiles} />
      </>
    )}
    <Gap height={withHero || header !== 'none' || tiles > 0 ? 4 : 12} />
    {drawTimes(rows, () => (
      <HrmSkeletonRequestCard {...card} />
    ))}
  </Screen>
);

type SectionedListProps = { groups?: number; rows?: number; avatar?: boolean };

/**
 * The calls are nested, yet the keys don't clash: each group is a fragment of its own, and keys
 * need to be unique only among siblings. The defaults give 2 labels with 2 cards each.
 */
export const HrmSectionedListSkeleton = ({ groups = 2, rows = 2, avatar = true }: SectionedListProps) => (
  <Screen>
    {drawTimes(groups, () => (
      <>
        <HrmSkeletonSectionLabel />
        {drawTimes(rows, () => (
          <HrmSkeletonRequestCard avatar={avatar} metaLines={1} />
        ))}
      </>
    ))}
  </Screen>
);

/**
 * The three tiles have no width and share the row evenly, after the 10 between them is taken off.
 */
const SummaryCard = () => (
  <HrmBoneCard>
    <View style={styles.row}>
      <HrmBoneCircle size={48} />
      <HrmBonePair upper={{ height: 16, width: '50%' }} lower={{ height: 10, width: '33.3%' }} />
      <HrmBonePill height={24} width={64} />
    </View>
    <View style={[styles.row, styles.summaryTiles]}>
      {drawTimes(3, () => (
        <HrmBone height={48} radius={12} style={styles.equal} />
      ))}
    </View>
  </HrmBoneCard>
);

type DetailProps = {
  sections?: number;
  sectionRows?: number;
  withHero?: boolean;
  withTimeline?: boolean;
  withActionBar?: boolean;
};

/**
 * Without the action bar `foot` is `false`, which React renders as nothing. The gap is needed even
 * below a hero, because a card has no top margin.
 */
export const HrmDetailSkeleton = ({
  sections = 2,
  sectionRows = 3,
  withHero = false,
  withTimeline = false,
  withActionBar = false,
}: DetailProps) => (
  <Screen foot={withActionBar && <HrmSkeletonActionBar />}>
    {withHero && <HrmSkeletonHero tiles={2} />}
    <Gap height={12} />
    <SummaryCard />
    {drawTimes(sections, () => (
      <HrmSkeletonSection rows={sectionRows} />
    ))}
    {withTimeline && <HrmSkeletonTimeline />}
  </Screen>
);

type FormProps = { sections?: number; fields?: number; header?: ListHeader; withActionBar?: boolean };

/**
 * Here the gap replaces the header instead of adding to it: the chips, segments and period bring
 * vertical space of their own, while a card at the very top would touch the edge.
 */
export const HrmFormSkeleton = ({ sections = 2, fields = 3, header = 'none', withActionBar = true }: FormProps) => (
  <Screen foot={withActionBar && <HrmSkeletonActionBar buttons={1} />}>
    {LIST_HEADER[header]}
    {header === 'none' && <Gap height={12} />}
    {drawTimes(sections, () => (
      <FormSection fields={fields} />
    ))}
  </Screen>
);

type BoardProps = { withHero?: boolean; tiles?: number; sections?: number; sectionRows?: number };

/**
 * The second gap belongs to the tiles, whose grid has no bottom margin, so both go together when
 * `tiles` is 0. The sections then follow the first gap directly.
 */
export const HrmBoardSkeleton = ({ withHero = true, tiles = 4, sections = 2, sectionRows = 3 }: BoardProps) => (
  <Screen>
    {withHero && <HrmSkeletonHero />}
    <Gap height={12} />
    {tiles > 0 && (
      <>
        <HrmSkeletonStatTiles count={tiles} />
        <Gap height={10} />
      </>
    )}
    {drawTimes(sections, () => (
      <HrmSkeletonSection rows={sectionRows} />
    ))}
  </Screen>
);

type QuotaProps = { withHero?: boolean; header?: ListHeader; cards?: number };

/**
 * The gap looks at the header alone, so a hero without a header is still followed by the full 12.
 */
export const HrmQuotaSkeleton = ({ withHero = true, header = 'none', cards = 3 }: QuotaProps) => (
  <Screen>
    {withHero && <HrmSkeletonHero />}
    {LIST_HEADER[header]}
    <Gap height={header === 'none' ? 12 : 4} />
    {drawTimes(cards, () => (
      <HrmSkeletonQuotaCard />
    ))}
  </Screen>
);

/**
 * Takes only the height of its rows and paints no background, unlike the screens above, so it can
 * stand in a sheet or a list.
 */
export const HrmPickerSkeleton = ({ rows = 5, avatar = true }: { rows?: number; avatar?: boolean }) => (
  <HrmSkeletonPulse>
    <HrmSkeletonPickerRows rows={rows} avatar={avatar} />
  </HrmSkeletonPulse>
);

type InlineListProps = { rows?: number; avatar?: boolean; withPill?: boolean };

/** Fills the width of the section that it stands in. */
export const HrmInlineListSkeleton = ({ rows = 3, avatar = true, withPill = true }: InlineListProps) => (
  <HrmSkeletonPulse style={styles.inlineList}>
    {drawTimes(rows, () => (
      <HrmBoneCard style={[styles.row, styles.inlineCard]}>
        {avatar && <HrmBoneCircle size={36} />}
        <HrmBonePair upper={{ height: 12, width: '50%' }} lower={{ height: 10, width: '33.3%' }} />
        {withPill && <HrmBonePill height={20} width={56} />}
      </HrmBoneCard>
    ))}
  </HrmSkeletonPulse>
);

/**
 * Each row is a card with tighter padding than usual. `withDayStrip` adds a line of six small
 * squares under the texts and so makes every card higher.
 */
export const HrmListSkeleton = ({ rows = 5, withDayStrip = false }: { rows?: number; withDayStrip?: boolean }) => (
  <HrmSkeletonPulse style={styles.list}>
    {drawTimes(rows, () => (
      <HrmBoneCard style={styles.listCard}>
        <View style={styles.row}>
          <HrmBoneCircle size={36} />
          <HrmBonePair upper={{ height: 14, width: '50%' }} lower={{ height: 12, width: '75%' }} />
          <HrmBonePill height={20} width={56} />
        </View>
        {withDayStrip && (
          <View style={styles.days}>
            {drawTimes(6, () => (
              <HrmBone height={26} width={26} />
            ))}
          </View>
        )}
      </HrmBoneCard>
    ))}
  </HrmSkeletonPulse>
);

/**
 * The foot depends on `content`: it may shrink and hides what sticks out, so a long skeleton is
 * cut at its lower end and the foot keeps its full height. `inlineCard` drops the card's outer
 * margins, as the surrounding section sets the width and the list's `gap` the distance.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: hrmPalette.surface },
  content: { flexShrink: 1, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  equal: { flex: 1 },
  summaryTiles: { marginTop: 12 },
  inlineList: { gap: 8 },
  inlineCard: { marginHorizontal: 0, marginBottom: 0 },
  list: { paddingTop: 4 },
  listCard: { marginBottom: 6, paddingVertical: 8 },
  days: { flexDirection: 'row', gap: 4, marginTop: 8 },
});
